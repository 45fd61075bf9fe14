import { BattleWarType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { numberOf } from '@/runtime/rules/lookUps';

const KEYS = {
  [BattleWarType.LEGION_WAR]: ['LodeWaitEndTime', 'LodeCountDownEndTime', 'LegionBattlePeopleNum'],
  [BattleWarType.CAMP_WAR]: ['LigaturesWarWaitEndTime', 'LigaturesWarCountDownEndTime', 'LigaturesWarMaxMember'],
} as const;

/** How many milliseconds each phase lasts in a war of this kind, and how many members a side may send. */
export function termsOf(tables: Pick<AllTables, 'constValueCfg'>, kind: BattleWarType) {
  const [wait, ready, members] = KEYS[kind];
  return { Wait: numberOf(tables, wait), Ready: numberOf(tables, ready), maxMembers: numberOf(tables, members) };
}

/** The durability that one victory takes. */
export const WAR_DAMAGE = { core: 40, post: 100 };
