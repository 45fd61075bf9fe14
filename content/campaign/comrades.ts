/*
 * Builds the campaign's NPC rows and their names out of two lists of names, one list for a group.
 * A name's place in its list decides everything else: its id, its force and badge, and a
 * contribution that shrinks from one place to the next. The references at the end tie the legion,
 * badge and name columns to their tables.
 */
import type { CampaignNpcRow } from '@/campaign/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, texts } from '@content/define';
import { references, to } from '@content/references';
import { inTurn } from '@content/warroom/stops';

const NAME_TEXTS = 9832000;
const BEST = 1800;

/** The west's commanders, and those who went on to the east. The first of each carries the flag. */
// prettier-ignore
const GROUPS = [
  ['沈望舒', '顾长风', '陆晓舟', '白鸿', '祁连', '娜塔莎', '罗百川', '夏至', '莫里森', '阮青',
    '韩拓', '伊莲娜', '杜若', '岳峙', '卡洛斯', '程野', '苏木', '阿依古丽', '冯铁', '黎明远',
    '奥尔加', '唐果', '宋归鸿', '萨米尔', '江雪', '魏无咎', '米娅', '邵东来', '叶落', '石头'],
  ['陆晓舟', '祁连', '霍北辰', '温如玉', '伊万', '钟离', '林深', '艾莎', '孟秋', '段长河',
    '贺兰', '乔安娜', '楚天阔', '谢必安', '马库斯', '柳絮', '燕回', '纪南星', '索菲', '卫青崖',
    '常胜', '丁香', '哈桑', '方舟', '凌霜', '严冬', '露西亚', '许愿', '金戈', '石头'],
];

/** The forces that they serve in, with their badges; the expedition has the most of them. */
const FORCES: [Force, ...Force[]] = [
  [104, 9],
  [102, 2],
  [104, 9],
  [101, 12],
  [103, 5],
];

type Force = [npcLegion: number, badgeId: number];

/**
 * Group 1, place 1 gives 101 and group 2, place 30 gives 230. Places must stay below 100, or they
 * run into the ids of the next group.
 */
export const comradeId = (group: number, place: number): number => group * 100 + place;

export default [
  ...GROUPS.flatMap((names, before) =>
    names.flatMap((name, index) => {
      const id = comradeId(before + 1, index + 1);
      const [npcLegion, badgeId] = inTurn(FORCES, index);
      // Falls by 5.5% a place and is rounded to tens: 1800, then 1701 becomes 1700, then 1607
      // becomes 1610, down to 350 at place 30. The captured blocks follow from the rounded figure,
      // so these four have 12, 12, 11 and 3.
      const contribution = Math.round((BEST * 0.945 ** index) / 10) * 10;
      const row: CampaignNpcRow = {
        id,
        group: before + 1,
        npcLegion,
        badgeId,
        npcName: NAME_TEXTS + id,
        captureBlock: Math.ceil((12 * contribution) / BEST),
        contribution,
      };
      return [keyed(ResTableNames.campaignNpcCfg, 'id', [row]), texts({ [row.npcName]: name })];
    }),
  ),
  references(ResTableNames.campaignNpcCfg, {
    npcLegion: to.row(ResTableNames.npcLegionCfg),
    badgeId: to.row(ResTableNames.legionBadgeCfg),
    npcName: to.text,
  }),
];
