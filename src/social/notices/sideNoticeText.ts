import { escapeMarkup, type Markup } from '@/engine';
import { AuctionType, LeftSystemMsgIDType, RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored, fillMarkup, richCaption } from '@/runtime/text';
import { goodsLook } from '@/ui/goods';
import type { LeftSystemMsgInfo } from './messages';

const { ITEM, EQUIP } = RewardType;

const KIND_OF_LOT: Record<number, RewardType> = {
  [AuctionType.ITEM]: ITEM,
  [AuctionType.MATERIAL]: ITEM,
  [AuctionType.EQUIP]: EQUIP,
};

const plain = (...values: (string | number)[]) => values.map(escapeMarkup);
const nameOf = (type: RewardType | undefined, id: number) => (type ? goodsLook({ type, id }).name : '');

function inItsColour(type: RewardType, id: number): Markup {
  const { name, nameColor } = goodsLook({ type, id });
  return colored(name, nameColor);
}

/** A notice's parameters → the values of its text. */
const VALUES: Partial<Record<LeftSystemMsgIDType, (...params: number[]) => Markup[]>> = {
  [LeftSystemMsgIDType.FACILITY_COMPLETE]: (id, level) =>
    plain(caption(ResTableMgr.row(ResTableNames.facilityCfg, id)?.name), level),
  [LeftSystemMsgIDType.TECHNOLOGY_COMPLETE]: (id, level) =>
    plain(caption(ResTableMgr.row(ResTableNames.techCfg, id)?.name), level),
  [LeftSystemMsgIDType.COLLECT_COMPLETE](resId, itemId, amount) {
    const resource = ResTableMgr.row(ResTableNames.fortressResourceCfg, resId);
    return plain(caption(resource?.name), resource?.level ?? '', nameOf(ITEM, itemId), amount);
  },
  [LeftSystemMsgIDType.RECRUIT_COMPLETE]: (troops) => plain(troops),
  [LeftSystemMsgIDType.BIDDING_PRICE_BEYOND]: (id, auctionType) => plain(nameOf(KIND_OF_LOT[auctionType], id)),
  [LeftSystemMsgIDType.GET_PRECIOUS_ITEM]: (id, count) => [inItsColour(ITEM, id), ...plain(count)],
  [LeftSystemMsgIDType.GET_EQUIP]: (id) => [inItsColour(EQUIP, id)],
};

/** Empty for a notice without a row. */
export function sideNoticeText({ id, paramList }: LeftSystemMsgInfo): Markup {
  const row = ResTableMgr.rows(ResTableNames.leftSystemMsgCfg).find((each) => each.id === Number(id));
  return row ? fillMarkup(richCaption(row.text), ...(VALUES[row.type]?.(...paramList) ?? [])) : escapeMarkup('');
}
