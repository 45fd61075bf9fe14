import { MailTemplateId } from '@/runtime/config/CommonEnum';
import { constants } from '@content/define';
import { alloy, blueGems, energy, goodsText, item } from '@content/goods/notation';
import { letter, lit } from './notation';

const COFFEE = 133;

export default [
  constants({ WelcomeGift: goodsText(blueGems(100), alloy(5000), energy(3000), item(COFFEE, 2)) }),
  letter(
    MailTemplateId.GREEN_HANDS,
    '欢迎登舰',
    `${lit('{0}')} 指挥官：`,
    '从今天起，这艘星舰和舰上的每一个人都交给你了。后勤处备了一份薄礼，请在下方领取。',
    '往后的战报、奖励和朋友的来信都会送到这里。',
    '“福利”里的东西标着价钱，这台服务器却不收钱：点了支付就送货，不会扣款。',
    '长夜漫漫，愿舰桥的灯一直亮着。',
  ),
  letter(
    MailTemplateId.ARENA_RANKING_REWARD,
    '竞技场排名奖励',
    `第 {0} 赛季已经结算，你的最终排名是第 ${lit('{1}')} 名。`,
    '奖励随信附上。新赛季已经开始，对手们正等着你。',
  ),
  letter(
    MailTemplateId.ARENA_SYMPATHY_REWARD,
    '竞技场参与奖励',
    '第 {0} 赛季已经结算。这一次你没能上榜，竞技场仍为每位参赛者备了一份奖励。',
    '新赛季已经开始，祝你更进一步。',
  ),
  letter(
    MailTemplateId.EXPLORE_TASK_COMPLETED,
    '探索成功',
    `无人机完成了“${lit('{0}')}”。`,
    `找到的物资已入库：${lit('{1}')}。`,
  ),
  letter(
    MailTemplateId.EXPLORE_TASK_FAIL,
    '探索失败',
    `“${lit('{0}')}”没能成功，这一趟一无所获。`,
    '多派几架无人机，或请人支援，都能提高成功率。',
  ),
  letter(
    MailTemplateId.AUCTION_BIDDING_SUCCESS,
    '竞拍成功',
    `你以 ${lit('{1}')} 蓝晶拍得 ${lit('{0}')}，货物已送入背包。`,
  ),
  letter(
    MailTemplateId.AUCTION_SUCCESS,
    '拍品已售出',
    `你寄售的 ${lit('{0}')} 以 ${lit('{1}')} 蓝晶成交。`,
    `扣除佣金后，${lit('{2}')} 蓝晶已经到账。`,
  ),
  letter(
    MailTemplateId.ACTIVITY_UNTAKE_REWARD,
    '活动奖励补发',
    `${lit('{0}')} 已经结束，你还有达成目标的奖励没有领取。`,
    '后勤处替你留了一份，请在下方领取。',
  ),
  letter(
    MailTemplateId.GOODS_DAILY_SUPPLY,
    '今日补给',
    `${lit('{0}')} 今天的物资送到了，请在下方领取。`,
    `往后还有 ${lit('{1}')} 天。`,
  ),
];
