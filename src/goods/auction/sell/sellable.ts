/*
 * Gathers the backpack entries that may be put up for auction under the player's filter.
 * SELL_KINDS ties the value of each kind to its name and to a function that reads the model at the
 * time of the call; sellableGoods joins the chosen kinds in that table's order.
 */
import { isPiece, pieceRow, type BackpackEntry } from '@/goods/backpack/entries';
import { AuctionText } from '@/goods/auction/AuctionText';
import { EquipStatus } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';

export interface SellFilter {
  /** Values of `SELL_KINDS`. */
  kinds: readonly number[];
  qualities: readonly number[];
}

const backpack = () => ModelMgr.BackpackModel;

/**
 * filter makes a new array, so reverse leaves the model's own list alone. The reversed order shows
 * among pieces of equal quality, since the later sort is stable.
 */
const unusedPieces = () =>
  backpack()
    .getEquipmentData()
    .filter(({ heroId, status }) => heroId === 0 && status !== EquipStatus.UNLOCK)
    .reverse();

export const SELL_KINDS: readonly { value: number; name: AuctionText; entries(): readonly BackpackEntry[] }[] = [
  { value: 1, name: AuctionText.Equipment, entries: unusedPieces },
  { value: 2, name: AuctionText.Materials, entries: () => backpack().getMaterialData() },
  { value: 3, name: AuctionText.Items, entries: () => backpack().getItemData() },
];

const rowOf = (entry: BackpackEntry) => (isPiece(entry) ? pieceRow(entry) : entry.cfg);
/**
 * An entry without a config row counts as quality 0.
 */
const qualityOf = (entry: BackpackEntry) => rowOf(entry)?.quality ?? 0;

/** Kind by kind, the best first. */
export const sellableGoods = ({ kinds, qualities }: SellFilter): BackpackEntry[] =>
  SELL_KINDS.filter(({ value }) => kinds.includes(value)).flatMap(({ entries }) =>
    entries()
      .filter((entry) => rowOf(entry)?.ifAuction && qualities.includes(qualityOf(entry)))
      .sort((a, b) => qualityOf(b) - qualityOf(a)),
  );
