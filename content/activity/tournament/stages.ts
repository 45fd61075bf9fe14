/*
 * Defines the tournament: its stages, the support prices, the final places with their rewards, and
 * the texts and drops that these refer to. Stage tuples become rows and name texts, and places
 * become ranking rows, name texts and drops, joined in each case by a base number plus the stage
 * or ranking id. The guide and the letters tell players the same times and sizes, so a change here
 * reaches into them.
 */
import type { TournamentRow } from '@/activity/tournament/tables';
import {
  IntegralType,
  MailTemplateId as Letter,
  MarqueeTemplateId as News,
  RewardType,
  TournamentStageType as Stage,
} from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { HOUR_MS, MINUTE_MS } from '@/runtime/rules/time';
import { constants, keyed, listed, texts } from '@content/define';
import { blueGems, drop, goodsText, item, material } from '@content/goods/notation';
import { references, to } from '@content/references';

/**
 * The four add up to seven minutes for a fight: 3 + 2 + 1 + 1.
 */
const PHASES = {
  adjustTime: 3 * MINUTE_MS,
  prepareTime: 2 * MINUTE_MS,
  battleTime: MINUTE_MS,
  clearingTime: MINUTE_MS,
};
/**
 * Registration has no fights, so its phases take no time.
 */
const NO_PHASES = { adjustTime: 0, prepareTime: 0, battleTime: 0, clearingTime: 0 };

/**
 * A list with a single triple inside, as JSON text: the kind of reward, the integral type and the
 * amount.
 */
const points = (num: number) => JSON.stringify([[RewardType.ACTIVITY_INTEGRAL, IntegralType.TOURNAMENT, num]]);

// prettier-ignore
const stages: [Stage, name: string, hours: number, members: number, type: number, integral: string, News, Letter][] = [
  [Stage.APPLY, '报名', 0, 16384, 0, '', News.TOURNAMENT_APPLY, Letter.TOURNAMENT_APPLY_MAIL],
  [Stage.AUDITION, '海选', 24, 1024, 1, points(300), News.TOURNAMENT_AUDITION, Letter.TOURNAMENT_AUDITION_MAIL],
  [Stage.SECOND, '十六强', 28, 16, 2, points(500), News.TOURNAMENT_SECOND, Letter.TOURNAMENT_SECOND_MAIL],
  [Stage.QFL, '八强', 50, 8, 2, points(800), News.TOURNAMENT_QFL, Letter.TOURNAMENT_QFL_MAIL],
  [Stage.SFL, '半决赛', 52, 4, 2, points(1000), News.TOURNAMENT_SFL, Letter.TOURNAMENT_SFL_MAIL],
  [Stage.FNL, '决赛', 58, 2, 3, points(2000), News.TOURNAMENT_FNL, Letter.TOURNAMENT_FNL_MAIL],
];

/**
 * The stage id is added to this. The six places take 593031 to 593036 from the base below, so a
 * stage with id 0 would claim the text id of the last place.
 */
const STAGE_NAMES = 593036;
const PLACE_NAMES = 593030;
/**
 * Yields drop ids 70401 to 70406, one for each place, used both by the ranking rows and by the
 * drops themselves.
 */
const PLACE_REWARDS = 70400;

/**
 * Hours are counted from the opening of registration: from Friday at ten, 58 hours lead to the
 * final on Sunday at eight in the evening. The sizes depend on each other too: 16384 entrants make
 * 16 groups of 1024, and one survivor of each fills the 16 places of the next stage.
 */
const rows = stages.map(([tournamentId, , hours, maxMember, type, integral, marqueeId, mailId]): TournamentRow => ({
  ...{ tournamentId, maxMember, type, integral, marqueeId, mailId },
  ...(tournamentId === Stage.APPLY ? NO_PHASES : PHASES),
  name: STAGE_NAMES + tournamentId,
  timeParameter: hours * HOUR_MS,
}));

const [SEASON_BOX, STABILISER, ORIGIN_FLUID, PURE_FLUID, CHIP] = [201, 1009, 105, 104, 114];

// prettier-ignore
const places = [
  { name: '冠军', last: 1, goods: [blueGems(2000), item(SEASON_BOX, 5), material(ORIGIN_FLUID, 10), material(STABILISER, 10)] },
  { name: '亚军', last: 2, goods: [blueGems(1500), item(SEASON_BOX, 3), material(ORIGIN_FLUID, 6), material(STABILISER, 6)] },
  { name: '四强', last: 4, goods: [blueGems(1000), item(SEASON_BOX, 2), material(PURE_FLUID, 10), material(STABILISER, 4)] },
  { name: '八强', last: 8, goods: [blueGems(800), item(SEASON_BOX), material(PURE_FLUID, 6), material(STABILISER, 3)] },
  { name: '十六强', last: 16, goods: [blueGems(500), material(PURE_FLUID, 4), material(STABILISER, 2)] },
  { name: '海选', last: 20000, goods: [blueGems(200), material(CHIP, 2)] },
].map((place, index) => ({ ...place, rankingId: index + 1 }));

/**
 * A place begins one rank after the last of the place before it, so the third covers 3 to 4 and
 * the fourth 5 to 8. For this, places must stay in ascending order of last. The final one runs
 * from 17 to 20000, beyond the 16384 who can enter, so no entrant falls outside.
 */
export default [
  keyed(ResTableNames.tournamentCfg, 'tournamentId', rows),
  texts(Object.fromEntries(stages.map(([id, name]) => [STAGE_NAMES + id, name]))),
  keyed(
    ResTableNames.tournamentSupportCfg,
    'supportId',
    [100, 200, 300, 400, 500].map((gems, index) => ({ supportId: index + 1, cost: goodsText(blueGems(gems)) })),
  ),
  keyed(
    ResTableNames.tournamentRewardsCfg,
    'rankingId',
    places.map(({ rankingId, last }, index) => ({
      rankingId,
      startRanking: (places[index - 1]?.last ?? 0) + 1,
      destinationRanking: last,
      rankingReward: PLACE_REWARDS + rankingId,
      rankingName: PLACE_NAMES + rankingId,
    })),
  ),
  texts(Object.fromEntries(places.map(({ rankingId, name }) => [PLACE_NAMES + rankingId, name]))),
  listed(
    ResTableNames.dropCfg,
    places.flatMap(({ rankingId, goods }) => drop(PLACE_REWARDS + rankingId, goods)),
  ),
  constants({ RewardShow: goodsText(blueGems(0), item(SEASON_BOX, 0)) }),
  references(ResTableNames.tournamentCfg, {
    name: to.text,
    integral: to.goods,
    marqueeId: to.row(ResTableNames.marqueeTemplateCfg),
  }),
  references(ResTableNames.tournamentSupportCfg, { cost: to.goods }),
  references(ResTableNames.tournamentRewardsCfg, {
    rankingReward: to.row(ResTableNames.dropCfg, 'dropId'),
    rankingName: to.text,
  }),
];
