import { listed, texts, type Rows } from '@content/define';
import { drop, type Triple } from '@content/goods/notation';
import { to } from '@content/references';
import type { Goal } from '@/player/goals';
import type { FacilityType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { describe } from './tasks';

const IDS_PER_PLAN = 3;

export const PLANS_ICON = 19006;

/** Its name, what it asks for, what that is good for, and what it pays. */
export type Plan = readonly [name: string, goal: Goal, about: string, ...goods: Triple[]];

export const won = (dungeonId: number): Goal => ({ kind: 'dungeon', of: dungeonId, count: 1 });
export const built = (facility: FacilityType, level = 1): Goal => ({ kind: 'facility', of: facility, count: level });

/** What the plans of all kinds have in common. Without a description, the target line stands in for it. */
export function plan([title, goal, about, ...goods]: Plan, firstId: number, n: number) {
  const name = firstId + n * IDS_PER_PLAN;
  const [description, targetStr] = [name + 1, name + 2];
  const { words, link, isShowProcess } = describe(goal);
  const rows: Rows[] = [
    texts({ [name]: title, [targetStr]: words, ...(about && { [description]: about }) }),
    listed(ResTableNames.dropCfg, drop(name, goods)),
  ];
  return {
    rows,
    link,
    targetStr,
    columns: { name, describe: about ? description : targetStr, dropId: name, isShowProcess, icon: PLANS_ICON, goal },
  };
}

export const PLAN_POINTERS = {
  name: to.text,
  describe: to.text,
  dropId: to.row(ResTableNames.dropCfg, 'dropId'),
  icon: to.picture,
  skipId: to.row(ResTableNames.skipCfg),
};
