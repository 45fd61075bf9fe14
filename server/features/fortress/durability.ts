/*
 * Keeps the durability of the player's ship: fights of the kinds in WEARING lower it, repairs
 * raise it, and a new day restores it. The changes go through `setDurability`, which keeps the
 * value within 0 and HULL and pushes the ship only if it differs. At 0 the ship is disabled, and
 * `requireSoundShip` refuses.
 */
import { HULL, WEAR } from '@/fortress/rules/durability';
import { BattleType } from '@/runtime/config/CommonEnum';
import { numberOf } from '@/runtime/rules/lookUps';
import { feature, integerArg, refuse, type PlayerStep } from '@server/core';
import { GoodsError } from '@server/features/goods/GoodsError';
import { FortressError } from './FortressError';
import { ownShip, pushOwnShip } from './residents';

const WEARING = [
  BattleType.FORTRESS_COLLECT,
  BattleType.FORTRESS_SINGLE_MONSTER,
  BattleType.FORTRESS_TEAM_MONSTER,
  BattleType.FORTRESS_ABORIGINES,
];

export function requireSoundShip(ctx: PlayerStep): void {
  if (ownShip(ctx).durability === 0) refuse(FortressError.ShipDisabled);
}

function setDurability(ctx: PlayerStep, durability: number): void {
  const ship = ownShip(ctx);
  const before = ship.durability;
  // What goes beyond the hull is lost: 5 below HULL, a repair of 20 adds only 5.
  ship.durability = Math.max(0, Math.min(HULL, durability));
  if (ship.durability !== before) pushOwnShip(ctx);
}

/** A young ship is never put out of action. */
function wear(ctx: PlayerStep, won: boolean): void {
  const { durability, protectEndTime } = ownShip(ctx);
  if (ctx.now < protectEndTime) return;
  // Below the level from the tables, 1 point is always left: with 3 points and a wear of 5, the
  // ship ends at 1 instead of 0.
  const least = ctx.player.basicInfo.level < numberOf(ctx.tables, 'DefeatedStarshipLevel') ? 1 : 0;
  setDurability(ctx, Math.max(least, durability - (won ? WEAR.won : WEAR.lost)));
}

export default feature({
  on: {
    deed(ctx, deed) {
      if (deed.kind === 'fought' && WEARING.includes(deed.battleType)) wear(ctx, deed.won);
    },
    repairing(ctx, amount) {
      const { durability } = ownShip(ctx);
      // A whole ship is refused, so that a repair is not spent on nothing.
      if (durability >= HULL) refuse(GoodsError.NothingToRepair);
      setDurability(ctx, durability + amount);
    },
    // The kits come from hunts, which a wreck cannot go on.
    newDay: (ctx) => setDurability(ctx, HULL),
  },
  commands: {
    hull: {
      usage: '<durability>',
      about: `set the ship's durability, 0 to ${HULL}`,
      run: (ctx, durability) => setDurability(ctx, integerArg(durability)),
    },
  },
});
