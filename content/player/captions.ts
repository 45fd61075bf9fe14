import { PlayerText } from '@/player/PlayerText';
import { texts } from '@content/define';

export default [
  texts({
    [PlayerText.BuyQuestion]: {
      title: '购买',
      text: '<color=#a3bfc2>{5}\n它会随时间恢复，背包里也可能存有补给。</color>\n花费 <color=#17d7f4>{0}</color> {1}，购买 <color=#17d7f4>{2}</color> 点{3}？\n<size=20><color=#84a0a4>今日还可购买 {4} 次</color></size>',
    },
    [PlayerText.NoPurchaseLeft]: '今日的购买次数已用完',
    [PlayerText.StockLeft]: '{0}还剩 {1} 点。',
    [PlayerText.RunOut]: '{0}已经用完了。',
    [PlayerText.Collect]: '采集',
    [PlayerText.Arena]: '竞技场',
    [PlayerText.WorldMap]: '世界地图',
    [PlayerText.DailyPlan]: '每日军务',
    [PlayerText.Strategy]: '战略',
    [PlayerText.Campaign]: '战役',
  }),
];
