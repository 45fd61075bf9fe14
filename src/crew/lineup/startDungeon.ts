import { DungeonStateType } from '@/runtime/config/ClientEnum';
import { ParticipateType, ResourceId, TeamType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { showTip } from '@/runtime/text';
import { GameTools } from '@/ui/GameTools';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import type { DungeonData } from '@/warroom/WarRoomModel';

function mayFight({ State, FightCount }: DungeonData): boolean {
  if (ModelMgr.PlayerModel.getActorResource(ResourceId.ENGINE_LOAD).lock) {
    GameTools.onCleanupEngineLoad();
    return false;
  }
  const isComplete = State === DungeonStateType.Complete;
  if (State === DungeonStateType.Unlock || (isComplete && FightCount.cur < FightCount.max)) return true;
  if (isComplete) showTip(UIText.NoFightsLeft);
  SoundManager.playEffectByID(EffectType.fail_tip);
  return false;
}

/** Starts the battle, or opens a team dungeon's teams. Where it can't, it tells the player and returns false. */
export function startDungeon(dungeonId: number): boolean {
  const dungeon = ModelMgr.WarRoomModel.getDungeonDataByDungeonID(dungeonId);
  if (!dungeon || !mayFight(dungeon)) return false;
  EventMgr.emit(CustomEvents.ClosedStartFightPanel);
  if (dungeon.Config.participation === ParticipateType.MULTI) {
    UIManager.showHoverPanel(UIPanelType.TeamListPanel, {
      teamType: TeamType.DUNGEON_TEAM,
      teamTypeValue: { dungeonId },
    });
  } else {
    ModelMgr.DungeonModel.reqDungeonBattle(dungeonId);
    SoundManager.playEffectByID(EffectType.launch);
  }
  ModelMgr.WarRoomModel.LastBattleDungeonID = dungeonId;
  return true;
}
