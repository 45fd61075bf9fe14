/*
 * Keeps the players' pieces of equipment and serves their identifying and selling. A piece does
 * not stack: it is an object of its own in player.equips under its equipUuid, and placePiece and
 * removePiece change that map and tell the client. newPiece builds a piece without giving it to
 * anybody, so give can hand it to a player and the auction's bots can put it into a lot.
 */
import * as v from 'valibot';
import type { EquipInfo } from '@/goods/messages';
import type { EquipPropRow, EquipRow } from '@/goods/tables';
import type { PlayerData } from '@/player/messages';
import { EquipStatus, ItemSaleType, OriginType, RewardType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods, type EquipProp } from '@/runtime/rules/goods';
import { feature, GeneralError, handle, integer, refuse, type PlayerStep, type Step } from '@server/core';
import { takePrice, type Goods } from '@server/features/player/goods';
import { drawByWeight } from './drawByWeight';
import { GoodsError } from './GoodsError';
import { reward } from './rewards';

declare module '@server/core/registries' {
  // The message type may leave equips out. On the server it must be there, and defaults below
  // supplies an empty map.
  interface Player extends Required<Pick<PlayerData, 'equips'>> {}
}

/**
 * Requests spell this key Value, whereas PushEquipDelete carries it as value.
 */
const pieceBody = v.object({ Value: integer });

export const rowOf = ({ tables }: PlayerStep, equipId: number) =>
  tables.equipCfg[equipId] ?? refuse(GeneralError.NotFound);
export const pieceOf = ({ player }: PlayerStep, uuid: number) =>
  player.equips[uuid] ?? refuse(GoodsError.NotInBackpack);
const propOf = ({ propType, value }: EquipPropRow): EquipProp => ({ propType, propValue: value });

/**
 * A row with evaluate starts as ORIGINAL, and identify draws its secondary properties later. Other
 * pieces start as UNLOCK and get none, since identify refuses them. A heroId of 0 means that
 * nobody wears the piece.
 */
export const newPiece = (step: Step, { equipId, evaluate, mainPropId }: EquipRow): EquipInfo => ({
  equipUuid: step.nextId('equips'),
  equipId,
  heroId: 0,
  strengthenLevel: 0,
  status: evaluate ? EquipStatus.ORIGINAL : EquipStatus.UNLOCK,
  mainProp: propOf(step.tables.equipPropCfg[mainPropId] ?? refuse(GeneralError.NotFound)),
  secondaryProps: {},
});

export function placePiece(ctx: PlayerStep, piece: EquipInfo): void {
  ctx.player.equips[piece.equipUuid] = piece;
  ctx.push(RoutoType.PushEquipInfo, piece);
}

export function removePiece(ctx: PlayerStep, { equipUuid, heroId }: EquipInfo): void {
  // Selling and consigning to the auction both rely on this to keep a worn piece with its hero.
  if (heroId !== 0) refuse(GoodsError.PieceIsWorn);
  delete ctx.player.equips[equipUuid];
  ctx.push(RoutoType.PushEquipDelete, { value: equipUuid });
}

/**
 * A num of 3 makes three pieces, with three uuids and three pushes.
 */
function give(ctx: PlayerStep, goods: readonly Goods[]): void {
  for (const { id, num } of goods) {
    for (let made = 0; made < num; made++) placePiece(ctx, newPiece(ctx.step, rowOf(ctx, id)));
  }
}

/** No property comes twice on a piece, nor repeats its main one. */
function drawSecondaryProps({ tables, random }: PlayerStep, row: EquipRow, mainProp: EquipProp): EquipProp[] {
  // The keys of extraPropNum are counts and its values weights: with 3 for a count of 2 and 1 for
  // a count of 3, two properties come in three cases out of four.
  const count = Number(drawByWeight(Object.entries(row.extraPropNum), random));
  const pool = Object.values(tables.equipPropCfg).filter(({ poolId }) => poolId === row.extraPropPoolId);
  const drawn: EquipProp[] = [];
  // Each round drops all rows whose type is already taken. The pool must offer at least count
  // types besides the main one, or unused runs empty and drawByWeight throws.
  while (drawn.length < count) {
    const unused = pool.filter(({ propType }) => [mainProp, ...drawn].every((prop) => prop.propType !== propType));
    drawn.push(
      propOf(
        drawByWeight(
          unused.map((prop) => [prop, 1]),
          random,
        ),
      ),
    );
  }
  return drawn;
}

function identify(ctx: PlayerStep, piece: EquipInfo): void {
  if (piece.status !== EquipStatus.ORIGINAL) refuse(GoodsError.AlreadyIdentified);
  const row = rowOf(ctx, piece.equipId);
  // The price comes first, so a player who cannot pay is refused before anything is drawn.
  takePrice(ctx, paresGameGoods(row.evaluateCost));
  piece.status = EquipStatus.UNLOCK;
  piece.secondaryProps = Object.fromEntries(drawSecondaryProps(ctx, row, piece.mainProp).entries());
  ctx.push(RoutoType.PushEquipInfo, piece);
}

function sell(ctx: PlayerStep, piece: EquipInfo): void {
  const { equipId, strengthenLevel } = piece;
  removePiece(ctx, piece);
  // The column depends on the level: a piece strengthened 3 times is sold at price3.
  const price = ctx.tables.equipPriceCfg[equipId]?.[`price${strengthenLevel}`];
  if (!price || rowOf(ctx, equipId).saleType === ItemSaleType.CAN_NOT_SALE) refuse(GoodsError.NotForSale);
  reward(ctx, paresGameGoods(price), OriginType.EQUIP_SELL);
}

export default feature({
  defaults: () => ({ equips: {} }),
  loginData: ({ player }) => ({ equips: player.equips }),
  goods: { [RewardType.EQUIP]: { give } },
  routes: [
    handle(RoutoType.EquipUnlock, pieceBody, (ctx, { Value }) => identify(ctx, pieceOf(ctx, Value))),
    handle(RoutoType.EquipSell, pieceBody, (ctx, { Value }) => sell(ctx, pieceOf(ctx, Value))),
  ],
});
