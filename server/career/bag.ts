/*
 * Looks after a player's goods: opens packs, takes rank supplies, dresses the lineup and
 * strengthens what is worn. The functions read the player's record, decide, and hand each change
 * to a route's handler through ask. Dressing works in two passes, first freeing the pieces of
 * heroes outside the lineup and then filling the slots from whatever nobody wears. Strengthening
 * goes through the worn pieces and checks the means again before each try, since earlier tries may
 * have used them up.
 */
import type { EquipInfo } from '@/goods/messages';
import { nextStepOf, SLOTS } from '@/goods/rules/equipment';
import type { HeroInfo } from '@/player/messages';
import {
  EquipStatus,
  EquipType,
  EquipWearType,
  FacilityType,
  FunctionUnlockType,
  HurtType,
  ItemEffectType,
  PropType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import type { PlayerStep } from '@server/core';
import { rowOf } from '@server/features/goods/equipment';
import { pieceIn } from '@server/features/goods/wearing';
import { facilityLevel } from '@server/features/starship/facilities';
import { ask } from './ask';
import { strongest } from './lineup';
import { canPay } from './means';
import { plannedGoals } from './ship';

const OPENED = [ItemEffectType.RESOURCE_GOT, ItemEffectType.REWARD_BOX, ItemEffectType.RANDOM_REWARD_BOX];
/** Beyond it a try may lose a level. */
const SAFE_STRENGTHENING = 5;
/**
 * Decides which main property makes a weapon module useful to a hero. Assist heroes share the
 * kinetic one.
 */
const ATTACKS: Record<HurtType, PropType> = {
  [HurtType.KINETIC]: PropType.KINETIC_ATTACK,
  [HurtType.ASSIST]: PropType.KINETIC_ATTACK,
  [HurtType.ENERGY]: PropType.ENERGY_ATTACK,
  [HurtType.PSIONIC]: PropType.PSIONIC_ATTACK,
};

/** Opens the packs and boxes that leave nothing to choose, and takes what his rank is due. */
export function unpack(ctx: PlayerStep): void {
  const { itemInfos, basicInfo, functionIds, militaryRankInfo } = ctx.player;
  // Object.values makes its list before the first request, so a new stack that comes out of a box
  // waits for the next call.
  for (const { uuid: itemUuid, itemId, num } of Object.values(itemInfos)) {
    const row = ctx.tables.itemCfg[itemId];
    // A stack stays closed if its item has no row, has another effect, or asks for a higher level
    // than the player has.
    if (!row || !OPENED.includes(row.effectType) || row.useLevel > basicInfo.level) continue;
    ask(ctx, RoutoType.UseItems, { itemUuid, num, selectIndex: 0 });
  }
  if (!functionIds[FunctionUnlockType.MILITARY_RANK]) return;
  for (const { type, militaryRank, reward } of militaryRankInfo.supplies)
    if (!reward) ask(ctx, RoutoType.TakeSupply, { type, militaryRank });
}

/** By what its card shows: the level it asks for, then its colour. */
function gradeOf(ctx: PlayerStep, piece: EquipInfo | undefined): number {
  // An empty slot grades 0, so a suitable piece with any positive grade beats it.
  if (!piece) return 0;
  const { levelLimit, quality } = rowOf(ctx, piece.equipId);
  // One step of colour weighs as much as five levels: level 20 with quality 3 gives 35, the same
  // as level 30 with quality 1.
  return levelLimit + 5 * quality;
}

function suits(ctx: PlayerStep, { equipId, mainProp }: EquipInfo, hero: HeroInfo, slot: EquipType): boolean {
  const { equipType, levelLimit } = rowOf(ctx, equipId);
  // A hero without a row in the table counts as kinetic.
  const attack = ATTACKS[ctx.tables.heroCfg[hero.heroId]?.atkType ?? HurtType.KINETIC];
  const isOfUse = slot !== EquipType.WEAPON_MODULE || mainProp.propType === attack;
  return equipType === slot && levelLimit <= hero.level && isOfUse;
}

function wearBest(ctx: PlayerStep, hero: HeroInfo, slot: EquipType): void {
  const worn = pieceIn(ctx, hero, slot);
  // Candidates are pieces nobody wears that grade strictly higher than the present one. A piece of
  // equal grade is not swapped in, so repeated calls don't shuffle equals around.
  const [best] = Object.values(ctx.player.equips)
    .filter((piece) => !piece.heroId && suits(ctx, piece, hero, slot) && gradeOf(ctx, piece) > gradeOf(ctx, worn))
    .sort((a, b) => gradeOf(ctx, b) - gradeOf(ctx, a));
  if (!best) return;
  // A piece in its original state is unlocked before it is put on. If the price can't be paid, the
  // slot stays as it is for this call, and the next best piece is not tried.
  if (best.status === EquipStatus.ORIGINAL) {
    if (!canPay(ctx, paresGameGoods(rowOf(ctx, best.equipId).evaluateCost))) return;
    ask(ctx, RoutoType.EquipUnlock, { Value: best.equipUuid });
  }
  ask(ctx, RoutoType.EquipWear, { equipUuid: best.equipUuid, heroId: hero.heroId, wearType: EquipWearType.WEAR_ON });
}

/** The lineup gets the best pieces, also those of heroes who have left it. */
export function dress(ctx: PlayerStep): void {
  // The check with includes below compares objects, which works because strongest returns the very
  // hero objects of the player's record.
  const lineup = strongest(ctx);
  for (const piece of Object.values(ctx.player.equips)) {
    const wearer = ctx.player.heroInfos[piece.heroId];
    if (!wearer || lineup.includes(wearer)) continue;
    const { equipUuid, heroId } = piece;
    ask(ctx, RoutoType.EquipWear, { equipUuid, heroId, wearType: EquipWearType.TAKE_OFF });
  }
  for (const hero of lineup) for (const slot of SLOTS) wearBest(ctx, hero, slot);
}

/** One try for each piece that is worn; beyond the safe levels only as far as the plans ask, and with stabilisers. */
export function strengthenWorn(ctx: PlayerStep): void {
  const asked = plannedGoals(ctx).flatMap(({ kind, of }) => (kind === 'strengthenedTo' && of ? of : []));
  // The plans can raise the limit above the safe level, but the depot's level caps it. If plans
  // ask for 7 and 9 and the depot is at 8, the limit is 8; without such plans it is 5.
  const limit = Math.min(Math.max(SAFE_STRENGTHENING, ...asked), facilityLevel(ctx, FacilityType.DEPOT));
  for (const { equipUuid, heroId, ...piece } of Object.values(ctx.player.equips)) {
    const step = heroId && piece.strengthenLevel < limit && nextStepOf(ctx.tables, piece);
    if (!step) continue;
    // From level 5 on, the protection cost joins the price and the request asks for safety, so a
    // try without the means for both is left out.
    const safety = piece.strengthenLevel >= SAFE_STRENGTHENING;
    const price = [step.cost, safety ? step.protectCost : ''].flatMap((goods) => paresGameGoods(goods));
    if (canPay(ctx, price)) ask(ctx, RoutoType.EquipStrengthen, { equipUuid, safety });
  }
}
