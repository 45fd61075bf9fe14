/*
 * Raises a piece of equipment by one level per try, at a price and with a chance to fail or fall
 * back. A try passes its checks, pays, draws the change of level, and then refreshes the hero who
 * wears the piece and emits a deed. Protection can be paid on top, so that a loss leaves the level
 * as it is. The command reaches a level directly, without price or chance.
 */
import * as v from 'valibot';
import type { EquipInfo } from '@/goods/messages';
import { nextStepOf } from '@/goods/rules/equipment';
import type { EquipStrengthenRow } from '@/goods/tables';
import { EquipStatus, FacilityType, InteriorType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { feature, handle, integer, integerArg, refuse, type PlayerStep } from '@server/core';
import { ownedHero, refreshHero } from '@server/features/crew/heroes';
import { takePrice } from '@server/features/player/goods';
import { facilityLevel } from '@server/features/starship/facilities';
import { drawByWeight } from './drawByWeight';
import { pieceOf } from './equipment';
import { GoodsError } from './GoodsError';
import { unitsHeld } from './stacks';

declare module '@server/core/registries' {
  interface Deeds {
    /** A try, whatever came of it. */
    strengthened: { equipId: number; level: number };
  }
}

/** The ship's bonus turns failures that would keep the level into successes. */
function drawLevelChange(ctx: PlayerStep, { strengthenProbability }: EquipStrengthenRow): number {
  // The table lists the weights in this order: success, level kept, level lost. Missing ones count
  // as 0.
  const [success = 0, kept = 0, lost = 0] = strengthenProbability.map(Number);
  // The cap keeps the middle weight from going below 0, and the weight of a loss never changes.
  // From 50, 30 and 20, a bonus of 10 makes 60, 20 and 20; a bonus of 40 counts as 30 and makes
  // 80, 0 and 20.
  const bonus = Math.min(kept, ctx.player.props[InteriorType.EQUIP_STRENGTHEN_SUCCESS_UP] ?? 0);
  // prettier-ignore
  return drawByWeight([[1, success + bonus], [0, kept - bonus], [-1, lost]], ctx.random);
}

/** The piece is not pushed: the client tells the outcome by comparing the reply with the level that it holds. */
function strengthen(ctx: PlayerStep, piece: EquipInfo, safety: boolean): void {
  if (piece.status === EquipStatus.ORIGINAL) refuse(GoodsError.NotIdentified);
  const step = nextStepOf(ctx.tables, piece) ?? refuse(GoodsError.AtStrengthenLimit);
  // The step carries the level it leads to: with the depot at 6, the step to 6 passes and the step
  // to 7 is refused.
  if (step.strengthenLevel > facilityLevel(ctx, FacilityType.DEPOT)) refuse(GoodsError.RoomTooLow);
  const protection = paresGameGoods(step.protectCost);
  // Asking for safety without holding enough protection is no error: the try goes on unprotected,
  // and none of the protection is taken.
  const isProtected = safety && protection.length > 0 && protection.every(({ id, num }) => unitsHeld(ctx, id) >= num);
  // Paid before the draw, so protection is used up even when the try succeeds.
  takePrice(ctx, [...paresGameGoods(step.cost), ...(isProtected ? protection : [])]);

  const change = drawLevelChange(ctx, step);
  // Protection turns -1 into 0 and leaves a success at +1.
  piece.strengthenLevel += isProtected ? Math.max(0, change) : change;
  // A `heroId` of 0 means that nobody wears the piece. A wearer's numbers depend on its level and
  // have to be worked out again.
  if (piece.heroId !== 0) refreshHero(ctx, ownedHero(ctx, piece.heroId));
  ctx.emit('deed', { kind: 'strengthened', equipId: piece.equipId, level: piece.strengthenLevel });
}

export default feature({
  routes: [
    handle(RoutoType.EquipStrengthen, v.object({ equipUuid: integer, safety: v.boolean() }), (ctx, body) => {
      const piece = pieceOf(ctx, body.equipUuid);
      strengthen(ctx, piece, body.safety);
      return { equipUuid: piece.equipUuid, strengthenLevel: piece.strengthenLevel };
    }),
  ],
  commands: {
    strengthen: {
      usage: '<level>',
      about: 'bring all spare, identified equipment to this level, as far as it goes',
      run(ctx, level) {
        for (const piece of Object.values(ctx.player.equips)) {
          if (piece.heroId !== 0 || piece.status === EquipStatus.ORIGINAL) continue;
          // Only ever raises: a piece already above the level stays there, and one that runs out
          // of steps stops at its last.
          while (piece.strengthenLevel < integerArg(level) && nextStepOf(ctx.tables, piece)) piece.strengthenLevel++;
          ctx.push(RoutoType.PushEquipInfo, piece);
        }
      },
    },
  },
});
