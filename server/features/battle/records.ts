import type { BattleRecord } from '@/battle/messages';
import type { TeamBattleRecord } from '@/battle/team/messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { Army } from '@server/battle/armies';
import { generateBattle, type BattleOutcome, type BattleSetup } from '@server/battle/generateBattle';
import { feature, handle, refuse, valueBody, type Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { BattleError } from './BattleError';

declare module '@server/core/registries' {
  interface Records {
    /** By `battleUuid`. */
    battles: BattleRecord | TeamBattleRecord;
    /** One list: the battles that nothing pointed at when this day began. */
    expiringBattles: string[];
  }
}

declare module '@server/core/feature' {
  interface Feature {
    /** The battles that its lists and letters point at. Others expire. */
    videos?(step: Step): readonly number[];
  }
}

/** What a feature adds to the generator's report. */
type Aftermath = Omit<BattleRecord, keyof BattleOutcome | 'isPlayback'>;

/** The `battleUuid` is the seed. Bots count their own, so that no player's luck hangs on when they fight. */
const BOT_BATTLES = 1_000_000_000;
const TODAY = 'today';

export const nextBattleUuid = (step: Step, attackers: readonly Army[]): number =>
  attackers.every(({ owner }) => isBot(owner.uid)) ? BOT_BATTLES + step.nextId('botBattle') : step.nextId('battle');

/** Fights under the next `battleUuid`, lets `settle` draw the consequences, and keeps the record for replays. */
export function recordBattle(
  step: Step,
  setup: Omit<BattleSetup, 'seed'>,
  settle: (outcome: BattleOutcome) => Aftermath,
): BattleRecord {
  const seed = nextBattleUuid(step, [setup.left]);
  const outcome = generateBattle(step.tables, { ...setup, seed });
  const { battleReport, atkTroopsResult, defTroopsResult } = outcome;
  const record = { battleReport, atkTroopsResult, defTroopsResult, ...settle(outcome) };
  step.records('battles').set(seed, record);
  return record;
}

/** A battle gets a day's grace, for whoever has an old list on his screen. */
function expireBattles(step: Step): void {
  const battles = step.records('battles');
  const expiring = new Set(step.records('expiringBattles').get(TODAY));
  const wanted = new Set(step.world.features.flatMap(({ videos }) => videos?.(step) ?? []));
  const unwanted = battles.keys().filter((key) => !wanted.has(Number(key)));
  for (const key of unwanted) if (expiring.has(key)) battles.delete(key);
  step.records('expiringBattles').set(
    TODAY,
    unwanted.filter((key) => !expiring.has(key)),
  );
}

export default feature({
  world: { on: { newDay: expireBattles } },
  routes: [
    handle(RoutoType.GetVideo, valueBody, ({ step }, { value }) => ({
      value: JSON.stringify(step.records('battles').get(value) ?? refuse(BattleError.UnknownVideo)),
    })),
  ],
});
