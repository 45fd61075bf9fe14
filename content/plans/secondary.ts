import { keyed } from '@content/define';
import { references } from '@content/references';
import type { SecondaryPlanRow } from '@/plans/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { plan, PLAN_POINTERS } from './notation';
import { CREW } from './side/crew';
import { FIELD } from './side/field';
import { ONCE } from './side/once';
import { SHIP } from './side/ship';
import { describe } from './tasks';

const FIRST_PLAN = 20002;
const TEXTS = 9852000;

const CHAINS = [...CREW, ...SHIP, ...FIELD, ...ONCE].toSorted((a, b) => a.from - b.from);

const steps = CHAINS.flatMap(({ pays, steps }, chain) =>
  steps.map(([words, goal], index) => ({
    words,
    goal,
    goods: pays(index + 1),
    planGroup: chain + 1,
    index: index + 1,
  })),
);

export default [
  ...steps.flatMap(({ words, goal, goods, planGroup, index }, n) => {
    const { rows, link, columns } = plan([`${words}：${describe(goal).words}`, goal, '', ...goods], TEXTS, n);
    const row: SecondaryPlanRow = { planId: FIRST_PLAN + n, ...columns, skipId: String(link.id), planGroup, index };
    return [keyed(ResTableNames.secondaryPlanCfg, 'planId', [row]), ...rows];
  }),
  references(ResTableNames.secondaryPlanCfg, PLAN_POINTERS),
];
