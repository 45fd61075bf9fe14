/*
 * Gives the activity pages their wording, with the numbers in it worked out from the same
 * constants the rules use. The free collections, the minutes for choosing a bonus and the starship
 * level that ends the privileges are filled in when the module loads, so a changed rule rewrites
 * the sentence by itself. Numbers spelled out inside a string, such as the three weeks, have to be
 * edited by hand.
 */
import { ActivityText as T } from '@/activity/ActivityText';
import { FREE_COLLECTIONS } from '@/activity/rules/terms';
import { CHOICE_MS } from '@/fortress/rules/collecting';
import { MINUTE_MS } from '@/runtime/rules/time';
import { texts, titled } from '@content/define';
import { known } from '@content/help/notation';
import { assemble } from '@content/load';
import shipTerms from '@content/starship/console';
import { lit } from '@content/social/mail/notation';

/**
 * Only the ship's terms are assembled, as the level is the one value needed from the tables.
 */
const { constValueCfg } = assemble({ shipTerms });
/** The level at which the ship has outgrown the privileges. */
const SHIP_WITHOUT = Number(known(constValueCfg.NewbieStarshipLevel).value) + 1;

/**
 * Where a text is a template string, a placeholder for run time goes through lit, while the other
 * insertions are settled here.
 */
export default [
  texts({
    [T.DaysLeft]: 'd天h时',
    [T.Over]: '活动已结束，未领的奖励仍可领取',
    [T.Unachieved]: '未达成',

    [T.NoviceAbout1]: '舰队给每位新任指挥官备了见面礼：',
    [T.NoviceAbout2]: '工程队、实验室和后勤都优先为你服务。',
    [T.NoviceAbout3]: `时间一到，或星舰升到${SHIP_WITHOUT}级就结束。`,
    [T.NoviceAbout4]: '趁现在，把星舰建起来。',
    [T.NoviceEnds]: '新手特权结束',
    [T.Effect]: '效果',
    [T.AsNovice]: '新手期',
    [T.Afterwards]: '非新手期',

    [T.StartsSoon]: '即将开始',
    [T.Bonus]: '今日增益',

    [T.DoubleCollectAbout]: '补给船队就停在矿点上空，随时送采集队出发。',
    [T.DoubleCollectRules]: '活动规则',
    [T.DoubleCollectRule1]: `1. 每人${FREE_COLLECTIONS}次免费采集，先于军令使用`,
    [T.DoubleCollectRule2]: `2. 打赢矿点后${CHOICE_MS / MINUTE_MS}分钟内，可以选一种增益`,
    [T.DoubleCollectRule3]: '3. 免费次数用完后，照常消耗军令',
    [T.GoCollecting]: '前往采集',
    [T.FreeCollectionsLeft]: `剩余免费采集：${lit('{0}')} 次`,
    [T.DoubleCollectAwaited]: '双倍采集即将开启',
    [T.DoubleCollectRuns]: '双倍采集进行中',
    [T.StartsIn]: '开启时间：',

    [T.AboutPlans]: titled(
      '启航福利',
      '登舰后的前三周，每周都有一组任务。',
      '任务只在当周计数。做完点“领取”，奖励当场到账。',
      '一周结束后还有一天可以领奖，再晚就由邮件送来。',
    ),

    [T.GiftCodes]: '礼品码',
    [T.AboutTitle]: '说明',
    [T.TypeToGet]: '输入礼品码获得',
    [T.GreatGift]: '超值大礼包',
    [T.HowToClaim]: '在输入框内输入礼品码序列号，点击领取奖励即可领取对应的礼包',
    [T.TypeCode]: '请输入礼品码',
    [T.ClaimGift]: '领取奖励',
    [T.AboutGiftCodes]: [
      '每个礼品码每位指挥官只能使用一次。',
      '字母不分大小写，前后多出的空格也不要紧。',
      '礼品码有使用期限，过期作废。',
      '奖励直接发到舰上：资源入库，物品进背包。',
    ].join('\n'),
  }),
];
