/*
 * Handles the request to raise a skill for use in a war. The route finds the war by the kind of id
 * it was sent, raiseSkill checks that the player is in it and may raise this skill, and attempt
 * takes the price and rolls. A personal skill is kept in the war under the player's uid, a
 * legion's skill on its side, where it is shared.
 */
import * as v from 'valibot';
import type { OutBattleSkillRow } from '@/player/tables';
import { BattleWarType, LegionAuthType, OutBattleSkillType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import type { OutBattleSkillInfo } from '@/war/messages';
import { feature, GeneralError, handle, integer, refuse, type PlayerStep, type Step } from '@server/core';
import { requireAuthority } from '@server/features/legion/legions';
import { takePrice } from '@server/features/player/goods';
import { pushLegionWar } from './news';
import { namedWar, NO_SKILL, peopleOn, requireSide, type War } from './wars';
import { WarError } from './WarError';

const OFFERED = {
  [BattleWarType.LEGION_WAR]: [OutBattleSkillType.LEGION_WAR, OutBattleSkillType.LEGION_WAR_ACTOR],
  [BattleWarType.CAMP_WAR]: [OutBattleSkillType.CAMP_WAR_ACTOR],
};

export const skillRow = ({ tables }: Step, { skillId, level }: OutBattleSkillInfo): OutBattleSkillRow | undefined =>
  tables.outBattleSkillCfg.find((row) => row.id === skillId && row.level === level);

/** Pays for one try at the next level, and returns the skill as that leaves it. */
function attempt(ctx: PlayerStep, held: OutBattleSkillInfo, skillId: number): OutBattleSkillInfo {
  // From level 1 on the holder is bound to his skill; at level 0 any offered one may be chosen.
  if (held.level > 0 && held.skillId !== skillId) refuse(WarError.OtherSkill);
  const raised = { skillId, level: held.level + 1 };
  // The top has no number of its own here: it is reached when the table has no row for the next
  // level.
  const { cost, probability } = skillRow(ctx.step, raised) ?? refuse(WarError.SkillAtTop);
  // The price is taken before the roll, so a failed try costs the same as a successful one.
  takePrice(ctx, paresGameGoods(cost));
  const [chances, outOf] = probability;
  // The first level comes without a roll. After that, with a probability of 30 out of 100, a
  // random 0.25 gives 25 and succeeds, while 0.3 gives 30 and fails.
  return held.level === 0 || ctx.random() * Number(outOf) < Number(chances) ? raised : held;
}

function raiseSkill(ctx: PlayerStep, war: War, skillId: number): OutBattleSkillInfo {
  const { step, player } = ctx;
  const side = requireSide(ctx, war);
  // Level 1 is looked up just to learn the skill's type, whatever level is held now.
  const { type } = skillRow(step, { skillId, level: 1 }) ?? refuse(GeneralError.NotFound);
  if (!OFFERED[war.kind].includes(type)) refuse(GeneralError.NotAllowed);
  if (type !== OutBattleSkillType.LEGION_WAR)
    return (war.skills[player.uid] = attempt(ctx, war.skills[player.uid] ?? NO_SKILL, skillId));

  // A personal skill has returned by now, so the authority is asked for the legion's skill alone.
  requireAuthority(ctx, LegionAuthType.CREATE_LEGION_BATTLE);
  side.skill = attempt(ctx, side.skill, skillId);
  // A room that had the new level ahead of the reply would take the success for a failure.
  const others = peopleOn(side).filter((uid) => uid !== player.uid);
  pushLegionWar(step, war, others);
  return side.skill;
}

const levelUpBody = v.object({
  skillId: integer,
  typeValue: v.union([v.object({ legionWarId: integer }), v.object({ campWarId: integer })]),
});

export default feature({
  routes: [
    handle(RoutoType.OutBattleSkillLevelUp, levelUpBody, (ctx, { skillId, typeValue }) => {
      const war =
        'campWarId' in typeValue
          ? namedWar(ctx.step, BattleWarType.CAMP_WAR, typeValue.campWarId)
          : namedWar(ctx.step, BattleWarType.LEGION_WAR, typeValue.legionWarId);
      return raiseSkill(ctx, war, skillId);
    }),
  ],
});
