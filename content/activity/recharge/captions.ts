/*
 * Supplies the wording for recharging, supply packs and funds, and the messages for purchases and
 * claims that are refused. Most entries are plain strings keyed by RechargeText, and those about
 * the two funds pair a title with a text. Marks such as {0} stay in the strings as places for
 * values, so a rewording must keep their numbers.
 */
import { RechargeText as T } from '@/activity/recharge/RechargeText';
import { errorCodes, texts } from '@content/define';
import { RechargeError } from '@server/features/activity/recharge/RechargeError';

/**
 * Joins the lines with line breaks into one text beside its title, the same shape that targets.ts
 * passes to texts.
 */
const about = (title: string, ...lines: string[]) => ({ title, text: lines.join('\n') });

/**
 * The bare keys 591022 and 591023 are the task names of activities 103 and 104 in activities.ts,
 * so they must match the numbers there.
 */
export default [
  texts({
    [T.TierNotReached]: '这一档还没达成',
    [T.BuyFundFirst]: '先购买{0}，才能领取',
    [T.AboutFund]: about(
      '战功基金',
      '购买后立即得到一笔蓝晶，往后每打通一档章节，再领一笔。',
      '购买之前就已打通的章节也算数。战功基金一直有效，只能购买一次。',
    ),
    [T.AboutTimedFund]: about(
      '星舰基金',
      '购买后立即得到一笔蓝晶，往后星舰每升到一档等级，再领一笔。',
      '只在活动期间出售，只能购买一次。买下之后，没达成的档位会留到下一期继续。',
    ),
    [T.FirstTime]: '首次',
    [T.Adds]: '送',
    [T.GemPacks]: '充值',
    [T.Paid]: '已累计 {0} 元',
    [T.RunsFor]: '剩余时间',
    [T.Lasts]: '持续时间',
    [T.AboutPacks]: '买下立得蓝晶，每天再送一份物资到邮箱。每种补给包每周可以购买一次，剩余的天数会累加。',
    [T.AboutDailyGoods]: '购买补给包每日可获得',
    [T.FundRule]: '只需购买一次，长期有效',
    [T.TimedFundRule]: '限时出售，只需购买一次',
    [T.StartsIn]: '距离开始',
    [T.SoldFor]: '距离结束',
    [T.ClosesIn]: '领取截止',
    591022: '打通章节领蓝晶，目前进度',
    591023: '星舰升级领蓝晶，目前等级',
    [T.Daily]: '每天 {0} {1}，共 {2} 天',
    [T.AtOnce]: '立即获得 {0} {1}',
    [T.BestValue]: '超值',
    [T.DailyGoods]: '每日物资',
    [T.Bought]: '已购买',

    [T.FirstTarget]: '首充好礼',
    [T.FirstHint]: '第一次购买补给包或基金，就能领取',
    [T.NextTarget]: '累计充值好礼',
    [T.LastTarget]: '全部领完',
    [T.Missing]: '还差',
    [T.WhatCounts]: '购买补给包和基金都会计入',
    [T.GoRecharge]: '前往充值',
    [T.DailyBox]: '每日礼箱',
    [T.TakeFree]: '免费领取',
    [T.Renew]: '续期',
    [T.Times]: '{0}倍',
    [T.SoldThisWeek]: '这种补给包本周已经买过，下周一再来',
    [T.FundGems]: '总共可得',

    [T.Pay]: '支付',
    [T.ChooseWay]: '请选择付款方式',
    [T.PayNow]: '立即支付',
    [T.WeChat]: '微信支付',
    [T.Cancelled]: '您已取消支付',
  }),
  ...errorCodes({
    [RechargeError.SoldOut]: '已经买过了，暂时不能再买',
    [RechargeError.NotOnOffer]: '现在没有出售',
    [RechargeError.BoxTaken]: '今天的礼箱已经领过了',
    [RechargeError.FundNotBought]: '购买基金后才能领取',
  }),
];
