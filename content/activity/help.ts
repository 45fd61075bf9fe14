/*
 * Writes the help pages about activities, taking their figures from the rule constants and the
 * assembled tables so that help and game agree. Days, hours and free collections are inserted
 * directly, and the choice time is converted from milliseconds to minutes.
 */
import { BUFF_DELAY_HOURS, FREE_COLLECTIONS, GRACE_DAYS, NOVICE_DAYS } from '@/activity/rules/terms';
import { CHOICE_MS } from '@/fortress/rules/collecting';
import { MINUTE_MS } from '@/runtime/rules/time';
import { Help } from '@content/help/Help';
import { entry, jumps, known, link, strong } from '@content/help/notation';
import { assemble } from '@content/load';
import shipTerms from '@content/starship/console';
import bonuses from './bonuses';

/**
 * The bonuses are assembled just to count the kinds of daily buff: five entries in BUFFS make five
 * keys, and the page says 5.
 */
const { activityBuffCfg, constValueCfg } = assemble({ bonuses, shipTerms });

/**
 * The privileges end above the configured level, so this page names that level itself, whereas
 * captions.ts names the next one.
 */
export default [
  jumps({ 1802: Help.Activities }),
  entry(
    Help.Activities,
    '活动',
    '点主界面右上方的“活动”，左边一栏是眼下开放的每一项。图标上的红点是可以领取的奖励数。',
    `“前往”直达做任务的地方，做完回来领奖。任务只在活动期间计数，结束后还有 ${strong(GRACE_DAYS)} 天可以领奖；忘了领的，由${link(Help.Mail, '邮件')}送来。`,
    '备战、出征、锻造、采集、练兵和每日签到轮流开放，每次两天。',
  ),
  entry(
    Help.DailyBuff,
    '每日增益',
    `每天为所有指挥官提高一项能力，${strong(Object.keys(activityBuffCfg).length)} 种轮换。${link(Help.NewDay, '每日重置')}时预告，${strong(BUFF_DELAY_HOURS)} 小时后生效，持续到当天结束。`,
    `生效期间，主界面头像下方会显示它的${link(Help.Buffs, '图标')}。`,
  ),
  entry(
    Help.DoubleCollect,
    '双倍采集',
    `每个周末开放。每人有 ${strong(FREE_COLLECTIONS)} 次免费${link(Help.Collecting, '采集')}，先于军令使用。`,
    `打赢一处矿点后，${strong(CHOICE_MS / MINUTE_MS)} 分钟内可以为这次采集选一种增益：时间减半、产量翻倍，或者不被人抢走。`,
  ),
  entry(
    Help.NovicePrivileges,
    '新手特权',
    `登舰后的 ${strong(NOVICE_DAYS)} 天里，建造、研究和产量都比别人快，体力也更多。具体的数字点主界面的“新手特权”查看。`,
    `星舰超过 ${strong(known(constValueCfg.NewbieStarshipLevel).value)} 级，特权会提前结束；升级之前会先问你一声。`,
  ),
  entry(Help.FirstWeeks, '启航福利', '登舰后的前三周，每周有一组任务，奖励比平时丰厚。过了当周就不再计数。'),
  entry(
    Help.GiftCodes,
    '礼品码',
    '点主界面下方的“礼品码”，输入后领取。字母不分大小写，每个礼品码每人只能用一次，过期作废。',
  ),
].flat();
