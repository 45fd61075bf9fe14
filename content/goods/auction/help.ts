/*
 * Builds the help entries on bidding and selling, with their limits taken from HOUSE, so the help
 * changes along with the rules.
 */
import { HOUR } from '@/runtime/rules/time';
import { Help } from '@content/help/Help';
import { entry, jumps, link, percent, strong } from '@content/help/notation';
import { HOUSE } from './house';

/**
 * The fee of 1500 divided by 10,000 hands percent a share of 0.15. flat() merges the helpers'
 * results by one level.
 */
export default [
  jumps({ 1201: Help.Bidding }),
  entry(
    Help.Bidding,
    '竞拍',
    `建成物流舱后，可以在拍卖行用${link(Help.Gems, '蓝晶')}竞拍其他指挥官的装备和材料，也可以${link(Help.Auctioning, '上架自己的东西')}。`,
    `每次至少比当前价格多出 ${strong(HOUSE.minRise)} 蓝晶。出价时扣款，被别人超过立即退回；领先时再加价，只补差额。`,
    '出过价的拍品列在“我的竞拍”里。时间一到，拍品就送进领先者的背包，离线时也一样。',
  ),
  entry(
    Help.Auctioning,
    '上架拍卖',
    `用不上的材料、部分物品和还没${link(Help.Identifying, '鉴定')}的装备，都能在“出售”页换成蓝晶。材料大多成组出售。`,
    `起拍价由拍卖行评定，拍卖持续 ${strong(HOUSE.shortest / HOUR)} 至 ${strong(HOUSE.longest / HOUR)} 小时，其间不能撤回。`,
    `成交后扣除 ${percent(HOUSE.fee / 10_000)} 的佣金，其余立即到账；没人出价则原物退回。物流舱等级越高，能同时上架的就越多。`,
  ),
].flat();
