/*
 * Supplies the captions of the recruiting screens and the messages for the server's recruiting
 * errors. Captions are filed under their RecruitText ids, while errorCodes turns each error into a
 * status row plus a text at 900000 above its code.
 */
import { RecruitText } from '@/crew/recruit/RecruitText';
import { errorCodes, texts } from '@content/define';
import { RecruitError } from '@server/features/crew/recruit/RecruitError';

/**
 * Slots are filled by position, so keep their order when rewording: in the guarantee {0} counts
 * towards A or S and {1} towards S alone. The discount slot takes tenths of the price, so 5 means
 * half price. errorCodes returns a list of row sets and therefore has to be spread.
 */
export default [
  texts({
    [RecruitText.Recruit]: '招募',
    [RecruitText.RandomTab]: '随机招募',
    [RecruitText.FixedTab]: '军衔招募',
    [RecruitText.LimitedTab]: '限时招募',

    [RecruitText.RandomTitle]: '唤醒沉睡者',
    [RecruitText.AboutRandom]: '休眠舱里还睡着旧舰队的精锐。\n打开一座，也许是一位新船员，\n也许是前人留下的物资。',
    [RecruitText.Guarantee]:
      '每 {0} 次必得<color=#c481fd>A级</color>或<color=#fbf046>S级</color>船员\n每 {1} 次必得<color=#fbf046>S级</color>船员',
    [RecruitText.CrewList]: '船员一览',
    [RecruitText.PullOne]: '招募一次',
    [RecruitText.PullFive]: '招募五次',
    [RecruitText.Free]: '免费',
    [RecruitText.Discount]: '{0}折',
    [RecruitText.FreeIn]: '{0} 后免费',
    [RecruitText.PoolTitle]: '可能获得',
    [RecruitText.PoolHeroes]: '船员',
    [RecruitText.PoolGoods]: '物品',

    [RecruitText.AboutFixed]: '有些人只肯追随足够出色的指挥官。军衔越高，来的人越了不起。',
    [RecruitText.Progress]: '当前：{0}',
    [RecruitText.Recruited]: '已招募',
    [RecruitText.NoFixedOffers]: '暂时没有人前来投效，晋升军衔后再来看看',

    [RecruitText.PullsLeft]: '剩余次数',
    [RecruitText.FreePulls]: '　免费{0}次',
    [RecruitText.AskToPay]: {
      title: '招募',
      text: '免费次数已经用完。\n花费 <color=#17d7f4>{0}</color> 蓝晶，继续招募？',
    },
    [RecruitText.TimeLeft]: '{0} 后结束',
    [RecruitText.NoLimitedOffers]: '暂无限时招募。推进作战室、升级星舰，就会有人前来联络',

    [RecruitText.ResultTitle]: '招募结果',
    [RecruitText.NewAboard]: '新船员登舰',
    [RecruitText.Converted]: '<color={0}>{1}</color>已在舰上，转化为 {2}',
    [RecruitText.TapToGoOn]: '点击空白处返回',
  }),
  ...errorCodes({
    [RecruitError.NotEarned]: '还没有达到招募条件',
    [RecruitError.AlreadyTaken]: '这名船员已经招募过了',
    [RecruitError.OfferClosed]: '这次限时招募已经结束',
    [RecruitError.NoPullsLeft]: '招募次数已用完',
  }),
];
