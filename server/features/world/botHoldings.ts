import { MapCampType, MapItemType } from '@/runtime/config/CommonEnum';
import { Dice } from '@/runtime/rules/Dice';
import { pickOne } from '@/runtime/rules/lists';
import { HOUR_MS } from '@/runtime/rules/time';
import { LODE_TENURE } from '@/world/rules/holdings';
import { feature, type Step } from '@server/core';
import { allLegions, memberUids } from '@server/features/legion/legions';
import { isBot } from '@server/features/people/bots';
import { settleItem } from './holdings';
import { holdingsOf, mapItem, warsOn, type MapItem } from './items';

/** From the weakest legion's to the strongest's. */
const SEATS = [103, 106, 108, 111, 113, 115];
/** The others are left to the computer, for young legions to try their strength on. */
const COVETED_LODES = [202, 204, 206, 207, 210, 211, 212];
const VACANT_FOR_MS = HOUR_MS;

/** What a person's legion holds, it has fought for. The weakest first. */
const botsOnlyLegions = (step: Step) =>
  allLegions(step)
    .filter((legion) => memberUids(legion).every(isBot))
    .reverse();

function takeSeats(step: Step): void {
  const legions = botsOnlyLegions(step);
  for (const [index, id] of SEATS.entries()) {
    const legion = legions[Math.ceil(((index + 1) * legions.length) / SEATS.length) - 1];
    const item = mapItem(step, id);
    if (legion && item.legionId === 0) Object.assign(item, { legionId: legion.legionId, since: step.now });
  }
}

const isVacant = (step: Step, { id, legionId, since }: MapItem) =>
  legionId === 0 && step.now - since >= VACANT_FOR_MS && warsOn(step, id).length === 0;

/** Bots' legions move into the lodes that lie vacant. They do so when somebody looks, as if they had a while ago. */
export function prospect(step: Step): void {
  for (const item of COVETED_LODES.map((id) => mapItem(step, id)).filter((lode) => isVacant(step, lode))) {
    const leastLevel = step.tables.mapLodeCfg[item.id]?.minLegionLevel ?? 0;
    const candidates = botsOnlyLegions(step).filter(
      ({ level, legionId }) =>
        [leastLevel, leastLevel + 1].includes(level) && holdingsOf(step, legionId, MapItemType.MAP_LODE).length === 0,
    );
    if (candidates.length === 0) continue;
    const dice = new Dice(item.id + item.since);
    const { legionId } = pickOne(candidates, () => dice.next());
    const since = Math.max(item.since, step.now - Math.floor((dice.next() * LODE_TENURE * 1000) / 2));
    settleItem(step, item.id, { camp: MapCampType.HUMEN, legionId }, { since, until: since + LODE_TENURE * 1000 });
  }
}

export default feature({ world: { seed: { botHoldings: takeSeats } } });
