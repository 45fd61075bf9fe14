import { keyed, listed, texts, type Rows } from '@content/define';
import { alloy, drop, energy, type Triple } from '@content/goods/notation';
import { references, to } from '@content/references';
import { neat, shipAlloy, shipEnergy } from '@content/starship/curves';
import type { MainPlanRow } from '@/plans/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { plan, PLAN_POINTERS, PLANS_ICON } from './notation';
import type { Chapter } from './road/Chapter';
import { LANDING } from './road/landing';
import { NIGHT } from './road/night';
import { NORTH } from './road/north';
import { TOWER } from './road/tower';

const CHAPTERS: Chapter[] = [...LANDING, ...NORTH, ...TOWER, ...NIGHT];

const FIRST_PLAN = 10000;
const IDS_PER_CHAPTER = 100;
const TITLES = 9850900;
const PRIZES = 9850900;
const [CHAPTER_TARGET, ABOUT_CHAPTERS] = [9850998, 9850999];
const PLANS = 9851000;

/** What a plan pays in stores, of what the ship's next level costs then. */
const STORES_SHARE = 0.15;

const storesOf = ({ ship }: Chapter): Triple[] => [
  alloy(neat(STORES_SHARE * shipAlloy(ship + 1))),
  energy(neat(STORES_SHARE * shipEnergy(ship + 1))),
];

/** The plans of all chapters in their order. None stands for the chapter's own. */
const entries = CHAPTERS.flatMap((chapter, index) =>
  [...chapter.plans, null].map((content, place) => ({ chapter, planGroup: index + 1, index: place + 1, content })),
);

function rowsOf({ chapter, planGroup, index, content }: (typeof entries)[number], n: number): Rows[] {
  const [title, prize] = [TITLES + planGroup, PRIZES + planGroup];
  const place = {
    planId: FIRST_PLAN + planGroup * IDS_PER_CHAPTER + index,
    suggestIndex: n + 1,
    planGroupName: title,
    planGroup,
    dependGroupId: planGroup - 1,
  };
  const filed = (row: MainPlanRow) => keyed(ResTableNames.mainPlanCfg, 'planId', [row]);
  if (content) {
    const [name, goal, about, ...goods] = content;
    const { rows, link, targetStr, columns } = plan([name, goal, about, ...storesOf(chapter), ...goods], PLANS, n);
    return [filed({ ...place, ...columns, targetStr, isGroupRewardPlan: 0, skipId: String(link.id), index }), ...rows];
  }
  return [
    filed({
      ...place,
      name: title,
      targetStr: CHAPTER_TARGET,
      describe: ABOUT_CHAPTERS,
      dropId: prize,
      isShowProcess: 1,
      icon: PLANS_ICON,
      isGroupRewardPlan: 1,
      skipId: planGroup < CHAPTERS.length ? '0' : '',
      index: 0,
    }),
    texts({ [title]: `第${planGroup}阶段 ${chapter.title}` }),
    listed(ResTableNames.dropCfg, drop(prize, chapter.prize)),
  ];
}

export default [
  ...entries.flatMap(rowsOf),
  texts({
    [CHAPTER_TARGET]: '领取本阶段的奖励',
    [ABOUT_CHAPTERS]: '这一阶段的计划全部完成，舰上给你留了一份。',
  }),
  references(ResTableNames.mainPlanCfg, { ...PLAN_POINTERS, targetStr: to.text, planGroupName: to.text }),
];
