import { ModelMgr } from '@/runtime/ModelMgr';

/** Whether the player has joined a legion war that is counting down. */
export function isInLegionWar(): boolean {
  const { legionWarId, legionWarCountDownTime } = ModelMgr.PlayerModel.getBattleIdInfo();
  return legionWarId > 0 && legionWarCountDownTime > 0;
}

/** Whether the player has joined a camp war that is counting down. */
export function isInCampWar(): boolean {
  const { campWarId, campWarCountDownTime } = ModelMgr.PlayerModel.getBattleIdInfo();
  return campWarId > 0 && campWarCountDownTime > 0;
}
