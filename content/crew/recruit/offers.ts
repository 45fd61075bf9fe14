/*
 * Builds the recruiting tables: two random offers, one offer for each rank hero, and the limited
 * offers of squads and visitors. Each builder derives the ids of its pool, conditions, poster and
 * texts from the offer's number or rank, then returns the offer together with the rows it points
 * to. The default export joins them in an order that help.ts depends on, and adds the references
 * that describe which columns point to other tables.
 */
import { RecruitText } from '@/crew/recruit/RecruitText';
import { Pull } from '@/crew/recruit/rules/pulls';
import type { RecruitRow } from '@/crew/recruit/tables';
import { FacilityType, HeroQuality, RecruitType, UnlockConditionType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { DAY, HOUR } from '@/runtime/rules/time';
import { GENE_MATERIALS } from '@content/crew/growth';
import { constants, keyed, listed, pictures, texts, type Rows } from '@content/define';
import { gemPrices, goodsText, material } from '@content/goods/notation';
import { known } from '@content/help/notation';
import { assemble } from '@content/load';
import ranks from '@content/rank/ranks';
import { references, to } from '@content/references';
import { ALWAYS, BY_RANK, castMember, heroLot, RANDOM_LOTS, RANDOM_POOLS, squadLots, SQUADS, VISITORS } from './pools';

const PRICE = 100;
/**
 * Pool ids are a base plus the offer's number: rank offers use 201 to 209 and limited ones 301 to
 * 320, clear of the random pools 101 to 103.
 */
const FIXED_POOLS = 200;
const LIMITED_POOLS = 300;
const RANK_CONDITIONS = 400;
const POSTERS = 3000;
const POSTER_TEXTS = 3130000;
const RANK_TEXTS = 9720100;
/**
 * Equal to RANK_TEXTS without a clash, since these ids go into unlockCfg and those into textCfg.
 * Opening conditions run from 9720101 to 9720120 and following ones start at 9720202, so about a
 * hundred limited offers fit before the two ranges meet.
 */
const OPENING_CONDITIONS = 9720100;
const FOLLOWING_CONDITIONS = 9720200;

/**
 * Assembled only to look up the name of each rank for the captions below.
 */
const { militaryRankCfg, textCfg } = assemble({ ranks });

const condition = (id: number, unlockCondition: UnlockConditionType, parameter: number[], text = 0) =>
  keyed(ResTableNames.unlockCfg, 'id', [{ id, unlockCondition, parameter, text }]);

/**
 * Fills a whole row with neutral defaults, then lets the terms override them. The terms must be
 * spread last, or the defaults would wipe them out.
 */
function offer(recruitType: RecruitType, number: number, terms: Partial<RecruitRow>): Rows {
  const pools = { recruitPoolId: 0, recruitPoolId2: 0, recruitPoolId3: 0 };
  const limits = { limit: 0, timeLimit: 0, unlockId: [], prompt: 0 };
  const plain = { cost: gemPrices(0), bg: 0, name: 0, count: 1, discount: 0 };
  return listed(ResTableNames.recruitCfg, [{ recruitType, number, ...plain, ...pools, ...limits, ...terms }]);
}

/**
 * The rank condition sits on the pool's single lot rather than on the offer, whose own unlockId
 * stays empty. Condition and text ids come from the rank, so two heroes at one rank would produce
 * rows with the same ids.
 */
const fixed = BY_RANK.flatMap(({ heroId, rank }, index) => {
  const number = index + 1;
  // The first hero, with rank 3, gets pool 201, condition 403 and text 9720103.
  const [recruitPoolId, unlockId, text] = [FIXED_POOLS + number, RANK_CONDITIONS + rank, RANK_TEXTS + rank];
  // Only S-class heroes cost gems here; the others come free.
  const cost = gemPrices(castMember(heroId).quality === HeroQuality.LEGEND ? PRICE : 0);
  return [
    offer(RecruitType.FIX, number, { cost, recruitPoolId, limit: 1 }),
    listed(ResTableNames.recruitPoolCfg, [{ ...heroLot(recruitPoolId, heroId), unlockId: [unlockId], text }]),
    condition(unlockId, UnlockConditionType.MILITARY_RANK, [rank], text),
    texts({ [text]: `军衔达到${known(textCfg[known(militaryRankCfg[rank]).rankName]).text}` }),
  ];
});

/**
 * Shared by squads and visitors, which count on in one series of numbers. Offer 5 gets pool 305,
 * poster 3005 and title text 3130005. The caller's terms come last and must bring limit, timeLimit
 * and unlockId, which otherwise stay at their empty defaults.
 */
function limited(number: number, name: string, picture: string, heroIds: number[], terms: Partial<RecruitRow>) {
  const poster = { bg: POSTERS + number, name: POSTER_TEXTS + number };
  const recruitPoolId = LIMITED_POOLS + number;
  return [
    offer(RecruitType.PROMPT, number, { ...poster, recruitPoolId, prompt: RecruitText.TimeLeft, ...terms }),
    listed(ResTableNames.recruitPoolCfg, squadLots(recruitPoolId, heroIds)),
    pictures({ [poster.bg]: `Atlas/BigTextures/${picture}` }),
    texts({ [poster.name]: name }),
  ];
}

/** Each waits until the one before it has closed. */
const squads = SQUADS.flatMap(({ name, dungeonId, heroIds }, index) => {
  const number = index + 1;
  // Squad 2 needs both 9720102, its dungeon won, and 9720202, whose parameter names offer 1 as the
  // one that must be over. The first squad has nobody to wait for and gets only the opening
  // condition.
  const [opening, following] = [OPENING_CONDITIONS + number, FOLLOWING_CONDITIONS + number];
  return [
    ...limited(number, name, `Recruit/poster${number}`, heroIds, {
      cost: gemPrices(0, 0, 0, PRICE),
      limit: 20,
      timeLimit: 3 * HOUR,
      unlockId: index > 0 ? [opening, following] : [opening],
    }),
    condition(opening, UnlockConditionType.DUNGEON_PASS, [dungeonId]),
    ...(index > 0 ? [condition(following, UnlockConditionType.PROMPT_RECRUIT_OVER, [number - 1])] : []),
  ];
});

const visitors = VISITORS.flatMap(({ heroId, shipLevel }, index) => {
  // Numbering goes on after the squads, so the first visitor is offer 5. Adding a squad shifts the
  // number and all derived ids of every visitor.
  const number = SQUADS.length + index + 1;
  const opening = OPENING_CONDITIONS + number;
  return [
    ...limited(number, `${castMember(heroId).post}请求登舰`, `HeroCard/${heroId}`, [heroId], {
      limit: 1,
      timeLimit: 3 * DAY,
      unlockId: [opening],
    }),
    condition(opening, UnlockConditionType.FACILITY_LEVEL, [FacilityType.STAR_SHIP, shipLevel]),
  ];
});

/**
 * The single pull must stay first and squads before visitors, because help.ts picks them by
 * position. Within each type the numbers must also rise from 1 in this order, as the test demands.
 * Only the single pull has a discount; five pulls cost the full 500.
 */
export default [
  offer(RecruitType.RANDOM, Pull.Single, { ...RANDOM_POOLS, cost: gemPrices(PRICE), discount: 50 }),
  offer(RecruitType.RANDOM, Pull.Five, { ...RANDOM_POOLS, cost: gemPrices(5 * PRICE), count: 5 }),
  listed(ResTableNames.recruitPoolCfg, RANDOM_LOTS),
  condition(ALWAYS, UnlockConditionType.NONE, []),
  ...fixed,
  ...squads,
  ...visitors,
  constants({
    HeroDoubleGoods: goodsText(...GENE_MATERIALS.map((id) => material(id, 5))),
    RecruitShownHeroes: JSON.stringify([1046, 1011, 1052]),
  }),
  references(ResTableNames.recruitCfg, {
    cost: to.goods,
    bg: to.pictureOf(to.asset()),
    name: to.text,
    recruitPoolId: to.row(ResTableNames.recruitPoolCfg, 'poolId'),
    recruitPoolId2: to.row(ResTableNames.recruitPoolCfg, 'poolId'),
    recruitPoolId3: to.row(ResTableNames.recruitPoolCfg, 'poolId'),
    unlockId: to.row(ResTableNames.unlockCfg),
    prompt: to.text,
  }),
  references(ResTableNames.recruitPoolCfg, {
    unlockId: to.row(ResTableNames.unlockCfg),
    text: to.text,
    reward: to.goods,
  }),
];
