/*
 * Moves equipment on and off heroes, swaps it between two heroes and works out the bonuses that
 * worn pieces give. What is worn is recorded twice, as the piece's uuid in the hero's slot and as
 * the hero's id on the piece, and a change has to touch both. The small helpers write these two
 * records but leave the hero's refresh to their callers, which do it once after the last slot is
 * changed. Requests come in through the routes, while a hero leaving the lineup sets off the same
 * helpers through an event.
 */
import * as v from 'valibot';
import { EquipText } from '@/goods/equipment/EquipText';
import type { EquipInfo } from '@/goods/messages';
import { isWearable, SLOTS, stepOf } from '@/goods/rules/equipment';
import type { HeroInfo, PropMap } from '@/player/messages';
import { cellOfHero } from '@/player/rules/lineup';
import { EquipStatus, EquipWearType, TipsMsgType, type EquipType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { listOf } from '@/runtime/rules/bodies';
import { strengthenBonus } from '@/runtime/rules/goods';
import { feature, GeneralError, handle, integer, refuse, type PlayerStep } from '@server/core';
import { ownedHero, refreshHero } from '@server/features/crew/heroes';
import { pieceOf, rowOf } from './equipment';
import { GoodsError } from './GoodsError';

declare module '@server/core/registries' {
  interface Deeds {
    equipped: { heroId: number; equipId: number };
  }
}

const wearBody = v.object({ equipUuid: integer, heroId: integer, wearType: v.enum(EquipWearType) });
const exchangeBody = v.object({ values: v.tuple([integer, integer]) });

/**
 * Slots start at 0, which stands for nothing worn.
 */
const EMPTY_SLOTS = Object.fromEntries(SLOTS.map((type) => [type, 0]));

/**
 * A slot missing from the hero's map is looked up like an empty one, under uuid 0.
 */
export const pieceIn = ({ player }: PlayerStep, hero: HeroInfo, slot: EquipType): EquipInfo | undefined =>
  player.equips[hero.equips[slot] ?? 0];

/**
 * An empty slot suits anyone. The limit itself is enough: with a levelLimit of 20, a hero of level
 * 20 passes and one of 19 doesn't.
 */
const fits = (ctx: PlayerStep, piece: EquipInfo | undefined, hero: HeroInfo) =>
  !piece || hero.level >= rowOf(ctx, piece.equipId).levelLimit;

/** The client shows the slots by their place in the map, so it holds all of them. */
function fill(hero: HeroInfo, slot: EquipType, piece: EquipInfo | undefined): void {
  // Later spreads win: zeros first, then what the hero wears, then the slot being changed.
  hero.equips = { ...EMPTY_SLOTS, ...hero.equips, [slot]: piece?.equipUuid ?? 0 };
  // Marks the incoming piece alone. The one that leaves the slot keeps its old heroId until the
  // caller changes it.
  if (piece) piece.heroId = hero.heroId;
}

function empty(ctx: PlayerStep, hero: HeroInfo, slot: EquipType): void {
  // Looked up before the slot is cleared, since afterwards the slot no longer leads to the piece.
  const piece = pieceIn(ctx, hero, slot);
  if (!piece) return;
  fill(hero, slot, undefined);
  piece.heroId = 0;
  ctx.push(RoutoType.PushEquipInfo, piece);
}

/** The piece itself goes back in the reply. */
function wear(ctx: PlayerStep, piece: EquipInfo, hero: HeroInfo): void {
  const { equipId, equipType, levelLimit } = rowOf(ctx, piece.equipId);
  if (!isWearable(equipType)) refuse(GeneralError.NotAllowed);
  if (piece.status === EquipStatus.ORIGINAL) refuse(GoodsError.NotIdentified);
  // Wearing it again on the same hero changes nothing and counts as no new deed.
  if (piece.heroId === hero.heroId) return;
  if (piece.heroId !== 0) refuse(GoodsError.WornByAnother);
  if (!fits(ctx, piece, hero)) refuse(GoodsError.WearerTooLow, levelLimit);
  // Frees the old piece first. If fill merely overwrote the slot, that piece would still name this
  // hero as its wearer.
  empty(ctx, hero, equipType);
  fill(hero, equipType, piece);
  refreshHero(ctx, hero);
  ctx.emit('deed', { kind: 'equipped', heroId: hero.heroId, equipId });
}

function takeOff(ctx: PlayerStep, piece: EquipInfo, hero: HeroInfo): void {
  if (piece.heroId === 0) return;
  if (piece.heroId !== hero.heroId) refuse(GoodsError.WornByAnother);
  fill(hero, rowOf(ctx, piece.equipId).equipType, undefined);
  piece.heroId = 0;
  refreshHero(ctx, hero);
}

const slotsThatFit = (ctx: PlayerStep, a: HeroInfo, b: HeroInfo) =>
  SLOTS.filter((slot) => fits(ctx, pieceIn(ctx, a, slot), b) && fits(ctx, pieceIn(ctx, b, slot), a));

function swap(ctx: PlayerStep, a: HeroInfo, b: HeroInfo, slots: readonly EquipType[]): void {
  for (const slot of slots) {
    // Both are read before either slot is filled, or the second lookup would find the piece just
    // moved. If a wears 11 and b wears 12, a ends with 12 and b with 11; if b wears nothing, a's
    // slot becomes 0.
    const [ofA, ofB] = [pieceIn(ctx, a, slot), pieceIn(ctx, b, slot)];
    fill(a, slot, ofB);
    fill(b, slot, ofA);
    for (const piece of [ofA, ofB]) if (piece) ctx.push(RoutoType.PushEquipInfo, piece);
  }
  for (const hero of [a, b]) refreshHero(ctx, hero);
}

/** Tells of what the successor has put on, since nobody has asked for these pieces by name. */
function handDown(ctx: PlayerStep, hero: HeroInfo, successor: HeroInfo): void {
  // Slots where either piece is too high for its new wearer are left out, and the rest still
  // change hands.
  const slots = slotsThatFit(ctx, hero, successor);
  swap(ctx, hero, successor, slots);
  // Read after the swap, so these are the pieces that came from the hero. Slots left empty drop
  // out.
  for (const { equipId } of slots.flatMap((slot) => pieceIn(ctx, successor, slot) ?? [])) {
    const param = [successor.heroId, equipId].map(String);
    ctx.push(RoutoType.PushTipsMsg, { textId: EquipText.HandedDown, type: TipsMsgType.EXCHANGE_EQUIP_MSG, param });
  }
}

function bonusesOf({ tables }: PlayerStep, piece: EquipInfo): PropMap[] {
  const { mainProp, secondaryProps } = piece;
  const bonus = strengthenBonus(mainProp.propValue, stepOf(tables, piece)?.strengthenRatio ?? 0);
  // The main property goes in twice, as its base value and as the strengthening bonus. They stay
  // separate maps, because in one object the second would overwrite the first.
  const props = [mainProp, { ...mainProp, propValue: bonus }, ...listOf(secondaryProps)];
  return props.map(({ propType, propValue }) => ({ [propType]: propValue }));
}

export default feature({
  heroBonuses: (ctx, hero) =>
    SLOTS.flatMap((slot) => pieceIn(ctx, hero, slot) ?? []).flatMap((piece) => bonusesOf(ctx, piece)),
  on: {
    leftLineup(ctx, { hero, successor }) {
      // This takeOff is the player's own flag and hides the function of the same name.
      const { exchange, takeOff, lineupInfos } = ctx.player;
      if (exchange && successor) handDown(ctx, hero, successor);
      // Comes after the handing down, so what is taken off is what the hero holds by then. A hero
      // who still stands in another lineup keeps his pieces.
      if (!takeOff || Object.values(lineupInfos).some((lineup) => cellOfHero(lineup, hero.heroId))) return;
      for (const slot of SLOTS) empty(ctx, hero, slot);
      refreshHero(ctx, hero);
    },
  },
  routes: [
    handle(RoutoType.EquipWear, wearBody, (ctx, { equipUuid, heroId, wearType }) => {
      const piece = pieceOf(ctx, equipUuid);
      (wearType === EquipWearType.WEAR_ON ? wear : takeOff)(ctx, piece, ownedHero(ctx, heroId));
      // Read after the change, so it is 0 once the piece is off.
      return { equipUuid, heroId: piece.heroId };
    }),
    handle(RoutoType.ExchangeHeroEquips, exchangeBody, (ctx, { values }) => {
      const [a, b] = [ownedHero(ctx, values[0]), ownedHero(ctx, values[1])];
      if (a === b) refuse(GeneralError.BadRequest);
      // All or nothing, unlike the handing down: one slot that doesn't fit refuses the whole
      // exchange.
      if (slotsThatFit(ctx, a, b).length < SLOTS.length) refuse(GoodsError.SwapTooLow);
      swap(ctx, a, b, SLOTS);
    }),
  ],
});
