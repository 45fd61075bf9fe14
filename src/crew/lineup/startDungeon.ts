/*
 * Checks whether a dungeon may be fought and, if so, passes its config to DungeonModel.setOut.
 * mayFight does the checks and gives the feedback on a refusal; startDungeon turns the outcome
 * into the boolean its caller gets.
 */
import { DungeonStateType } from '@/runtime/config/ClientEnum';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { showTip } from '@/runtime/text';
import { GameTools } from '@/ui/GameTools';
import { UIText } from '@/ui/UIText';
import type { DungeonData } from '@/warroom/WarRoomModel';

function mayFight({ State, FightCount }: DungeonData): boolean {
  if (ModelMgr.PlayerModel.getActorResource(ResourceId.ENGINE_LOAD).lock) {
    GameTools.onCleanupEngineLoad();
    return false;
  }
  const isComplete = State === DungeonStateType.Complete;
  // An unlocked dungeon passes whatever its FightCount. A completed one needs a fight left: 2 of 3
  // passes, 3 of 3 goes on to the tip and the sound.
  if (State === DungeonStateType.Unlock || (isComplete && FightCount.cur < FightCount.max)) return true;
  if (isComplete) showTip(UIText.NoFightsLeft);
  SoundManager.playEffectByID(EffectType.fail_tip);
  return false;
}

/** Starts the battle, or opens a team dungeon's teams. Where it can't, it tells the player and returns false. */
export function startDungeon(dungeonId: number): boolean {
  const dungeon = ModelMgr.WarRoomModel.getDungeonDataByDungeonID(dungeonId);
  if (!dungeon || !mayFight(dungeon)) return false;
  ModelMgr.DungeonModel.setOut(dungeon.Config);
  return true;
}
