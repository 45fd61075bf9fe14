import { sumOf } from '@/runtime/rules/lists';
import { MINUTE_MS } from '@/runtime/rules/time';
import { feature, type Step } from '@server/core';
import { addLegionExp, changeFund, findLegion, type Legion } from '@server/features/legion/legions';
import { holdingsOf } from '@server/features/world/items';

declare module '@server/features/legion/Legion' {
  interface Legion {
    /** What its holdings bring a minute, and up to when that is in the fund. */
    revenue?: { perMinute: number; paidUntil: number };
  }
}

/** For each unit that the holdings bring into the fund. */
const EXP_PER_FUND = 2;

const revenueOf = ({ tables }: Step, id: number): number =>
  (tables.mapFortressCfg[id] ?? tables.mapLodeCfg[id])?.legionRevenues ?? 0;

/** Pays the whole minutes that have passed. Whoever spends from the fund calls it first. */
export function collectRevenues(step: Step, legion: Legion): void {
  const { revenue } = legion;
  const minutes = revenue ? Math.floor((step.now - revenue.paidUntil) / MINUTE_MS) : 0;
  if (!revenue || minutes === 0) return;
  revenue.paidUntil += minutes * MINUTE_MS;
  changeFund(step, legion, minutes * revenue.perMinute);
  addLegionExp(step, legion, EXP_PER_FUND * minutes * revenue.perMinute);
}

/** What the former holdings have earned is paid first. */
function reassess(step: Step, legionId: number): void {
  const legion = findLegion(step, legionId);
  if (!legion) return;
  collectRevenues(step, legion);
  const perMinute = sumOf(holdingsOf(step, legionId), ({ id }) => revenueOf(step, id));
  legion.revenue = perMinute > 0 ? { perMinute, paidUntil: legion.revenue?.paidUntil ?? step.now } : undefined;
}

export default feature({
  world: {
    on: {
      itemChangedHands(step, { from, to }) {
        for (const { legionId } of [from, to]) reassess(step, legionId);
      },
      // The fortresses that bots' legions have from the start have never changed hands.
      legionJoined: (step, { legionId }) => reassess(step, legionId),
    },
  },
});
