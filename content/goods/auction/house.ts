/*
 * Sets the numbers of the auction house and the words that players read about them. HOUSE is the
 * common source: its values go as strings into the constants and as figures into the captions, and
 * the auction help and the price test import it too. A new fee or minimum rise therefore reaches
 * them together. Only the 86400 of AuctionTrusteeshipTime stands apart as a literal.
 */
import { AuctionText } from '@/goods/auction/AuctionText';
import { constants, errorCodes, texts } from '@content/define';
import { AuctionError } from '@server/features/goods/auction/AuctionError';

/** Times are in seconds, the fee per ten thousand. */
export const HOUSE = { minRise: 10, shortest: 3600, longest: 14400, fee: 1500, historyLength: 100 };

/**
 * The fee is per ten thousand, so dividing it by 100 words it as a percentage: 1500 / 100 shows
 * 15%. Braced numbers such as {0} are placeholders to be filled in later, and their order is part
 * of the text's contract: WrongUnits has the sale unit as {0} and the largest count as {1}.
 * errorCodes is spread because it returns a list of its own, while the results of the two calls
 * before it go in whole.
 */
export default [
  constants({
    AuctionMinRisePrice: String(HOUSE.minRise),
    AuctionItemExistMinTime: String(HOUSE.shortest),
    AuctionItemExistMaxTime: String(HOUSE.longest),
    AuctionTrusteeshipTime: '86400',
    AuctionIntermediaryPrice: String(HOUSE.fee),
    AuctionHistoryNumberMax: String(HOUSE.historyLength),
  }),
  texts({
    [AuctionText.Title]: '拍卖行',
    [AuctionText.Sell]: '出售',
    [AuctionText.Goods]: '拍品',
    [AuctionText.Count]: '数量',

    [AuctionText.AllGoods]: '全部',
    [AuctionText.MyBids]: '我的竞拍',
    [AuctionText.Equipment]: '装备',
    [AuctionText.Materials]: '材料',
    [AuctionText.Items]: '物品',
    [AuctionText.TimeLeft]: '剩余时间',
    [AuctionText.Price]: '当前价格',
    [AuctionText.MyBid]: '我的出价',
    [AuctionText.Bid]: '出价',
    [AuctionText.SearchHint]: '拍品名称',
    [AuctionText.Levels]: '等级范围',
    [AuctionText.Search]: '搜索',
    [AuctionText.Reset]: '重置',
    [AuctionText.Leading]: '出价领先',
    [AuctionText.Outbid]: '已被超过',
    [AuctionText.NothingFound]: '没有符合条件的拍品，放宽条件再找找',
    [AuctionText.NoBids]: '出过价的拍品，结拍前都会列在这里',

    [AuctionText.BidTitle]: '参与竞拍',
    [AuctionText.YourBid]: '我的出价',
    [AuctionText.CurrentPrice]: '当前价格',
    [AuctionText.ConfirmBid]: '确定出价',
    [AuctionText.BidTerms]: `每次至少加价 ${HOUSE.minRise} 蓝晶。出价时扣款，被超过立即退回；\n结拍时仍然领先，拍品就送进你的背包。`,
    [AuctionText.TooFewGems]: { title: '蓝晶不足', text: '蓝晶不够最低出价，要用红晶兑换一些吗？' },
    [AuctionText.BidPlaced]: '出价成功，你暂时领先',

    [AuctionText.Sellable]: '可以拍卖的东西',
    [AuctionText.Listings]: '我的货架',
    [AuctionText.ListingCount]: '已上架',
    [AuctionText.OnSale]: '拍卖中',
    [AuctionText.NothingToSell]: '没有可上架的东西，去作战室找些战利品吧',
    [AuctionText.NoListings]: '从左边选一件东西上架',

    [AuctionText.SellTitle]: '上架拍卖',
    [AuctionText.ConfirmSale]: '确定上架',
    [AuctionText.SaleUnit]: '每 {0} 个一组',
    [AuctionText.SaleTerms]: `起拍价由拍卖行评定，上架后不能撤回。\n成交收取 ${HOUSE.fee / 100}% 的佣金，流拍则原物退回。`,
    [AuctionText.BelowSaleUnit]: '数量不足一组，无法上架',
    [AuctionText.Listed]: '上架成功',

    [AuctionText.Time]: '结拍时间',
    [AuctionText.LastPrice]: '结拍价格',
    [AuctionText.Result]: '结果',
    [AuctionText.Succeeded]: '成交',
    [AuctionText.Failed]: '未成交',
    [AuctionText.HistoryNote]: `保留最近 ${HOUSE.historyLength} 条记录。出售所得为结拍价格扣除 ${HOUSE.fee / 100}% 的佣金。`,
    [AuctionText.NoHistory]: '你出价或上架的拍品结拍后，会记在这里',
  }),
  ...errorCodes({
    [AuctionError.Ended]: '这件拍品已经结拍了',
    [AuctionError.OwnAuction]: '不能竞拍自己上架的东西',
    [AuctionError.BidTooLow]: '出价太低，至少要 {0} 蓝晶',
    [AuctionError.Barred]: '这件东西不能拍卖',
    [AuctionError.Identified]: '鉴定过的装备不能拍卖',
    [AuctionError.WrongUnits]: '须按每 {0} 个一组上架，一次最多 {1} 个',
    [AuctionError.TooManyListings]: '最多同时上架 {0} 件，升级物流舱可以增加',
  }),
];
