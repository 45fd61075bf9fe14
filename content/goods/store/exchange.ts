import { StoreText } from '@/goods/store/StoreText';
import { constants, texts } from '@content/define';

export default [
  constants({ GemsSubscriptionRatio: '1' }),
  texts({
    [StoreText.ExchangeTitle]: '兑换蓝晶',
    [StoreText.RedGemsHeld]: '现有红晶',
    [StoreText.Rate]: '每 1 颗红晶可兑换 {0} 颗蓝晶',
    [StoreText.Exchange]: '兑换',
    [StoreText.ChooseAmount]: '请先选择要兑换的红晶数量',
    [StoreText.Exchanged]: '兑换成功',
  }),
];
