/*
 * Exercises the stacks and the equipment of the backpack. Requests pick from what the client lists
 * at the moment, happenings pick from the server's tables and the player's record. Both sides end
 * in summary, which sets the map of stacks beside the lists. On the client these come from
 * different models, so a list that has fallen behind its map shows up; on the server both are
 * derived from the same record.
 */
import type { EquipInfo, ItemInfo } from '@/goods/messages';
import { EquipWearType, ItemType, OriginType, RewardType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { PlayerStep } from '@server/core';
import { reward } from '@server/features/goods/rewards';
import { takePrice, type Goods } from '@server/features/player/goods';
import type { Draw } from '@testing/Draw';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const backpack = () => ModelMgr.BackpackModel;
/**
 * The client lists items and materials apart, while the server keeps both in itemInfos, so they
 * are joined before the two sides can match.
 */
const listedStacks = () => [...backpack().getItemData(), ...backpack().getMaterialData()];
const anyPiece = (draw: Draw) => draw.pick(backpack().getEquipmentData()).equipUuid;
const anyHero = (draw: Draw) => draw.pick(Object.values(ModelMgr.PlayerModel.getHeroData())).heroId;
const { WEAR_ON, TAKE_OFF } = EquipWearType;
/**
 * Whatever is not a material counts as an item, and so does an undefined type, which a missing
 * table row gives.
 */
const kindOf = (type?: ItemType) => (type === ItemType.MATERIAL ? RewardType.EQUIP_MATERIAL : RewardType.ITEM);

// Nobody is told: the popups are not what is compared here.
const give = (ctx: PlayerStep, goods: Goods) => reward(ctx, [goods], OriginType.ITEM_USE, { popup: false });

/** The lists, which the screens read, must hold what the maps hold. */
const summary = (itemInfos: object | undefined, stacks: readonly ItemInfo[], pieces: readonly EquipInfo[]) => ({
  itemInfos,
  listed: Object.fromEntries(stacks.map(({ uuid, itemId, num }) => [uuid, { itemId, num }])),
  equips: Object.fromEntries(pieces.map((piece) => [piece.equipUuid, piece])),
});

export default {
  requests: {
    'use items'(draw) {
      const { uuid, num } = draw.pick(backpack().getItemData());
      // Asks for one, for the whole stack, or for one more than the client shows: a stack of 5 is
      // asked for 1, 5 or 6. The last covers a request for more than is held.
      backpack().reqUseItems(uuid, draw.pick([1, num, num + 1]), draw.int(0, 3));
    },
    'recycle a stack'(draw) {
      const { uuid, num } = draw.pick(listedStacks());
      backpack().reqRecoveryItem(uuid, draw.pick([1, num]));
    },
    'identify a piece': (draw) => backpack().reqEquipUnlock(null, anyPiece(draw)),
    'wear or take off a piece': (draw) =>
      backpack().reqEquipWear(anyPiece(draw), anyHero(draw), draw.pick([WEAR_ON, WEAR_ON, TAKE_OFF])),
    'swap equipment': (draw) => ModelMgr.PlayerModel.reqExchangeHeroEquips(anyHero(draw), anyHero(draw)),
    'strengthen a piece': (draw) => backpack().reqEquipStrengthen(anyPiece(draw)),
    'sell a piece': (draw) => backpack().reqEquipSell(anyPiece(draw)),
  },

  happenings: {
    'units come'(ctx, draw) {
      // Other types must be filtered out here, because kindOf would pass them off as plain items.
      const rows = Object.values(ctx.tables.itemCfg).filter(
        ({ type }) => type === ItemType.ITEM || type === ItemType.MATERIAL,
      );
      const { type, itemId, pile } = draw.pick(rows);
      // The upper bound for a material is twice its pile, so with a pile of 100 up to 200 may be
      // asked for, more than one pile holds. Items stay within 5.
      give(ctx, { type: kindOf(type), id: itemId, num: draw.int(1, type === ItemType.MATERIAL ? 2 * pile : 5) });
    },
    'a piece comes': (ctx, draw) =>
      give(ctx, { type: RewardType.EQUIP, id: draw.pick(Object.values(ctx.tables.equipCfg)).equipId, num: 1 }),
    'a stack is paid with'(ctx, draw) {
      const { itemId, num } = draw.pick(Object.values(ctx.player.itemInfos));
      // Paying either one or the full num covers both a stack that shrinks and one that is used
      // up.
      takePrice(ctx, [{ type: kindOf(ctx.tables.itemCfg[itemId]?.type), id: itemId, num: draw.pick([1, num]) }]);
    },
  },

  routes: [
    RoutoType.UseItems,
    RoutoType.RecoveryItem,
    RoutoType.PushItems,
    RoutoType.EquipUnlock,
    RoutoType.EquipSell,
    RoutoType.EquipWear,
    RoutoType.PushEquipInfo,
    RoutoType.PushEquipDelete,
  ],

  // Keying the lists by uuid makes their order irrelevant. It also folds entries with the same
  // uuid into one, the last of them winning, so a doubled entry would not show as such.
  mirrored: () =>
    summary(ModelMgr.PlayerModel.getPlayerData()?.itemInfos, listedStacks(), backpack().getEquipmentData()),
  stored: ({ player }) => summary(player.itemInfos, Object.values(player.itemInfos), Object.values(player.equips)),
} satisfies MirrorFeature;
