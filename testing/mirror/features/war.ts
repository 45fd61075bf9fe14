import { BattleCamp, BattleWarType, CampWarType, OutBattleSkillType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { termsOf } from '@/war/rules/terms';
import type { PlayerStep } from '@server/core';
import { RIVALS } from '@server/features/people/bots';
import { openWar } from '@server/features/war/course';
import { enlist } from '@server/features/war/ranks';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

/** Their garrisons are small, so their battles are short. */
const [POST, LODE] = [302, 203];

const engagement = () => ModelMgr.PlayerModel.getBattleIdInfo();

/** Puts the player into a war that is gathering, unless he is in one. */
function draft({ step, player }: PlayerStep, kind: BattleWarType): void {
  const { legionId } = player.basicInfo;
  const isCampWar = kind === BattleWarType.CAMP_WAR;
  if (player.battleIdInfo.campWarId || player.battleIdInfo.legionWarId || (!isCampWar && legionId === 0)) return;
  const war = openWar(step, {
    kind,
    itemId: isCampWar ? POST : LODE,
    founderUid: RIVALS[0] ?? 0,
    legionId: isCampWar ? 0 : legionId,
    at: step.now - termsOf(step.tables, kind).Wait,
  });
  enlist(step, war, BattleCamp.LEFT, player.uid);
}

export default {
  requests: {
    'look at the camp wars': () => ModelMgr.WorldModel.onReqMsgPostWarGetWarList(CampWarType.LIGATURES, 0),
    'look at the legion wars': () => ModelMgr.LegionModel.onReqMsgLegionWarGetLegionWarList(),
    'leave the camp war': () => ModelMgr.WorldModel.onReqMsgPostWarExitWar(engagement().campWarId),
    'leave the legion war': () => ModelMgr.LegionModel.onReqMsgLegionWarExitWar(engagement().legionWarId),
    'raise a skill': () =>
      ModelMgr.LegionModel.onReqOutBattleSkillLevelUp(6, OutBattleSkillType.CAMP_WAR_ACTOR, engagement().campWarId),
  },

  happenings: {
    'a camp war takes him in': (ctx) => draft(ctx, BattleWarType.CAMP_WAR),
    'a legion war takes him in': (ctx) => draft(ctx, BattleWarType.LEGION_WAR),
  },

  routes: [RoutoType.ActorPushActorBattleId, RoutoType.PostWarGetWarList, RoutoType.PostWarExitWar],

  mirrored: engagement,
  stored: ({ player }) => player.battleIdInfo,
} satisfies MirrorFeature;
