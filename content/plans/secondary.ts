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

// The order makes the ids, and players' records hold them: a new chain follows all these, whatever its level.
const CHAINS = [...CREW, ...SHIP, ...FIELD, ...ONCE].toSorted((a, b) => a.from - b.from);

const steps = CHAINS.flatMap((chain, index) => chain.steps.map((step, place) => ({ chain, index, step, place })));

export default [
  ...steps.flatMap(({ chain, index, step: [words, goal], place }, n) => {
    const name = `${words}：${describe(goal).words}`;
    const { rows, link, columns } = plan([name, goal, '', ...chain.pays(place + 1)], TEXTS, n);
    const row: SecondaryPlanRow = {
      ...columns,
      planId: FIRST_PLAN + n,
      skipId: String(link.id),
      shipLevel: chain.from,
      planGroup: index + 1,
      index: place + 1,
    };
    return [keyed(ResTableNames.secondaryPlanCfg, 'planId', [row]), ...rows];
  }),
  references(ResTableNames.secondaryPlanCfg, PLAN_POINTERS),
];
