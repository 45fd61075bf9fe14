/*
 * Writes the guides to the tournament, to supporting a player and to the point store. Group count,
 * fights, adjustment time and support prices are read from the assembled stage tables, while
 * weekdays and hours are plain prose that must be kept in step with the stage offsets by hand.
 */
import { fightsOf } from '@/activity/tournament/rules/course';
import { ExchangeText } from '@/activity/store/ExchangeText';
import { TournamentStageType as Stage } from '@/runtime/config/CommonEnum';
import { MINUTE_MS } from '@/runtime/rules/time';
import { Help } from '@content/help/Help';
import { amountIn, entry, jumps, known, link, strong, told } from '@content/help/notation';
import { assemble } from '@content/load';
import stages from './stages';

const tables = assemble({ stages });
const stage = (id: Stage) => known(tables.tournamentCfg[id]);
/**
 * The keys are whole numbers, so the values come in ascending order and supports[0] is the first
 * and cheapest support, at 100.
 */
const supports = Object.values(tables.tournamentSupportCfg);
/**
 * The audition can speak for all the fighting stages, since all but registration share the same
 * phases.
 */
const { adjustTime } = stage(Stage.AUDITION);

export default [
  jumps({ 1803: Help.Tournament }),
  entry(
    Help.Tournament,
    '个人争霸赛',
    '每周一次的擂台，谁都可以报名，战斗不损失兵力。每进一个阶段都有积分，名次另有奖励。',
    `周五上午十点开始报名，为期一天；周六海选分 ${strong(stage(Stage.SECOND).maxMember)} 组，一局定胜负，每组只留一人；周日从八强一路打到晚上的决赛。`,
    `十六强到半决赛最多打 ${strong(fightsOf(stage(Stage.SECOND)))} 局，决赛最多 ${strong(fightsOf(stage(Stage.FNL)))} 局，平局算右边获胜。每局之前有 ${strong(adjustTime / MINUTE_MS)} 分钟调整争霸赛的${link(Help.Lineup, '阵容')}。`,
  ),
  entry(
    Help.TournamentSupport,
    '支持选手',
    '十六强以后，每局的准备时间里可以花蓝晶支持一位选手。他赢下这一局，你会收到双倍的蓝晶。',
    `对同一位选手最多支持 ${strong(supports.length)} 次，从 ${strong(amountIn(supports[0]?.cost))} 蓝晶起逐次涨价。自己参加的那一场不能支持。`,
    '调整时间一结束，双方的阵容就定了。谁带来的兵力远不如他能派出的，那一局就不接受支持。',
    '指挥官当天的状态有起有落，卡片上的兵力仅供参考。',
    '在赛程表上点一个名字，可以看他那一轮的每一局。',
  ),
  told(
    Help.PointStore,
    ExchangeText.About,
    '积分兑换',
    '用个人争霸赛的积分换取物资。打进的阶段越深，积分越多；积分属于你自己，不会清零。',
    '限购的货物，每届争霸赛开始报名时补满。',
  ),
].flat();
