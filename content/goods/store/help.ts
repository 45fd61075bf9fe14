import { DISCOUNTS, OFFER_SIZE } from '@/goods/store/rules/supplies';
import { Help } from '@content/help/Help';
import { entry, link, percent, strong } from '@content/help/notation';

const bestDiscount = Math.max(...DISCOUNTS.map(([discount]) => discount));

export default entry(
  Help.SupplyStore,
  '补给站',
  `点主界面的“补给”，可以用${link(Help.Gems, '蓝晶')}购买资源、培养材料和装备箱。`,
  `补给站${link(Help.NewDay, '每天')}到货 ${strong(OFFER_SIZE)} 种，贴红签的正在打折，最多便宜 ${percent(bestDiscount / 10_000)}。`,
  '多数补给每天限购；新货一到，没卖完的就下架。',
);
