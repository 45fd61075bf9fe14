/*
 * Turns the present rank's bonuses into properties of the heroes. The rank's row pairs each bonus
 * with a size, and the table below spreads a bonus over one or more property types. Both events
 * that change the outcome, the opening of the ranks and a promotion, call for the heroes to be
 * raised again.
 */
import type { PropMap } from '@/player/messages';
import { RankBonus } from '@/rank/MilitaryRankText';
import { FunctionUnlockType, PropType } from '@/runtime/config/CommonEnum';
import { feature, type PlayerStep } from '@server/core';
import { raiseHeroes } from '@server/features/crew/heroes';
import { rankRow } from './ranks';

const RAISED: Record<string, PropType[]> = {
  [RankBonus.Kinetic]: [PropType.KINETIC_SCIENCE],
  [RankBonus.Energy]: [PropType.ENERGY_SCIENCE],
  [RankBonus.Psionic]: [PropType.PSIONIC_SCIENCE],
  [RankBonus.Command]: [PropType.COMMAND_SCIENCE],
  [RankBonus.Attack]: [PropType.KINETIC_ATTACK_PER, PropType.ENERGY_ATTACK_PER, PropType.PSIONIC_ATTACK_PER],
  [RankBonus.Defence]: [PropType.KINETIC_DEFENSE_PER, PropType.ENERGY_DEFENSE_PER],
};

/** Shares count in ten-thousandths. */
const amountOf = (size: string) => parseFloat(size) * (size.endsWith('%') ? 100 : 1);

/** A rank counts from the moment at which the player can see it. */
function rankBonuses(ctx: PlayerStep): PropMap[] {
  // A player can be promoted before the function opens; until then his rank adds nothing.
  if (!ctx.player.functionIds[FunctionUnlockType.MILITARY_RANK]) return [];
  // A size of '5%' becomes 500 and a plain '25' stays 25. A bonus without an entry in RAISED is
  // passed over.
  return Object.entries(rankRow(ctx).property).flatMap(([bonus, size]) =>
    (RAISED[bonus] ?? []).map((type) => ({ [type]: amountOf(size) })),
  );
}

export default feature({
  heroBonuses: rankBonuses,
  on: {
    functionOpened(ctx, id) {
      if (id === FunctionUnlockType.MILITARY_RANK) raiseHeroes(ctx);
    },
    deed(ctx, { kind }) {
      if (kind === 'promoted') raiseHeroes(ctx);
    },
  },
});
