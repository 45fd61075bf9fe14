/*
 * Gives a console command for founding or joining a legion and for adding bots, experience or
 * funds to one's own. The first word picks an entry from a table of orders and the second is
 * passed to it as text, with defaults where an order can do without.
 */
import { FunctionUnlockType, LegionJoinType } from '@/runtime/config/CommonEnum';
import { textOf } from '@/runtime/rules/lookUps';
import { feature, integerArg, type PlayerStep } from '@server/core';
import { openFunction } from '@server/features/player/functions';
import { freeBots } from './botLife';
import { namedLegion } from './directory';
import { foundLegion } from './founding';
import { addLegionExp, changeFund, requireLegion } from './legions';
import { admit, requireUnbound } from './membership';

/**
 * Opens the legion function for the player first, so that his progress doesn't stand in the way.
 */
function getReady(ctx: PlayerStep): void {
  openFunction(ctx, FunctionUnlockType.LEGION);
  requireUnbound(ctx);
}

const ORDERS: Record<string, (ctx: PlayerStep, arg?: string) => void> = {
  found(ctx, codeName = 'OWN') {
    const declaration = textOf(ctx.tables, ctx.tables.legionBadgeCfg[1]?.manifesto ?? 0);
    getReady(ctx);
    foundLegion(ctx, { badgeId: 1, codeName, name: `Legion ${codeName}`, declaration, joinType: LegionJoinType.APPLY });
  },
  join(ctx, legionId = '1') {
    getReady(ctx);
    admit(ctx.step, namedLegion(ctx.step, integerArg(legionId)), ctx.player.uid);
  },
  bots(ctx, count = '5') {
    const legion = requireLegion(ctx);
    // Takes the bots nearest to the leader's level; if fewer are free than asked for, all of those
    // join.
    for (const { uid } of freeBots(ctx.step, legion).slice(0, integerArg(count))) admit(ctx.step, legion, uid);
  },
  exp: (ctx, amount) => addLegionExp(ctx.step, requireLegion(ctx), integerArg(amount)),
  fund: (ctx, amount) => changeFund(ctx.step, requireLegion(ctx), integerArg(amount)),
};

export default feature({
  commands: {
    legion: {
      usage: '<found|join|bots|exp|fund> [code|id|count|amount]',
      about: 'found or join a legion, or give the own one members, experience or funds',
      run(ctx, order = '', arg) {
        // Looks at the table's own keys, so an inherited name such as "toString" is not taken for
        // an order.
        if (!Object.hasOwn(ORDERS, order)) throw new Error(`A legion can't "${order}"`);
        ORDERS[order]?.(ctx, arg);
      },
    },
  },
});
