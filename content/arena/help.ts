/*
 * Writes the arena guides on titles, challenges and seasons. The numbers come from the ladder
 * rules and from the counter and title tables assembled here, so the text follows when a limit, a
 * price or a duration changes.
 */
import { COOLDOWN_PER_CHALLENGE, SEASON, SETTLEMENT, STARS_PER_TITLE } from '@/arena/rules/ladder';
import { ActorCdType, ActorCountType } from '@/runtime/config/CommonEnum';
import { DAY, HOUR, MINUTE } from '@/runtime/rules/time';
import { Help } from '@content/help/Help';
import { amountIn, entry, jumps, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import counters from '@content/player/counters';
import { FIRST_LISTED_TITLE } from './places';
import titles, { TITLES } from './titles';

const tables = assemble({ counters, titles });
const counter = known(tables.actorCountCfg[ActorCountType.ARENA_CHALLENGE_COUNT]);
/**
 * Its cdMax is divided by MINUTE below, just like COOLDOWN_PER_CHALLENGE, so both must be in the
 * unit of the time rules.
 */
const cooldown = known(tables.actorLockCdCfg[ActorCdType.ARENA_CHALLENGE_CD]);
/**
 * Goes from title to text in two lookups: title 4 has titleName 560005, which reads 精英. The step
 * within the title is not named, which fits only while the first listed title is the lowest step
 * of its name.
 */
const firstListed = known(tables.textCfg[known(tables.arenaCfg[FIRST_LISTED_TITLE]).titleName]).text;

export default [
  jumps({ 701: Help.Arena }),
  entry(
    Help.Arena,
    '竞技场',
    '和其他指挥官在模拟战场上较量，赢取称号和赛季奖励。对手从称号相近的人中随机选出，战斗不损失兵力。',
    `挑战获胜得一颗星，失败扣一颗星，但不会失去称号；被人挑战不影响星数。集满 ${strong(STARS_PER_TITLE)} 颗星即晋升，并领取刚刚完成的那个称号的奖励。称号共 ${strong(TITLES.length)} 级。`,
    `竞技场有专用的${link(Help.Lineup, '阵容')}，进攻和防守都用它；空着的时候由普通阵容代替。`,
  ),
  entry(
    Help.ArenaChallenges,
    '挑战次数与冷却',
    `${link(Help.NewDay, '每天')}可以挑战 ${strong(counter.maxCount)} 次，另可购买 ${strong(counter.buyLimit)} 次，从 ${strong(amountIn(counter.cost))} 蓝晶起逐次涨价。`,
    `每次挑战累积 ${strong(COOLDOWN_PER_CHALLENGE / MINUTE)} 分钟冷却。累积到 ${strong(cooldown.cdMax / MINUTE)} 分钟，冷却条会变红，要等它走完才能再战；也可以点它立即结束，每分钟 ${strong(amountIn(cooldown.clearCost))} 蓝晶。`,
  ),
  entry(
    Help.ArenaSeasons,
    '赛季',
    `每个赛季持续 ${strong(SEASON / DAY)} 天，随后结算 ${strong(SETTLEMENT / HOUR)} 小时，期间不能挑战。`,
    `结算完成后按排名发放奖励，请到${link(Help.Mail, '邮件')}中领取。称号达到${strong(firstListed)}才计排名，未上榜的人也有一份。`,
    '新赛季开始时星数清零，较高的称号会回落，再次晋升可以再领奖励。',
  ),
].flat();
