/*
 * Sends the requests for dungeon fights and battle replays, and turns their answers into a playing
 * scene. Requests leave through askOnce and return nothing; the answers arrive later through the
 * handlers in wiring. A fight's answer goes straight to the single battle scene, while a replay
 * first has its scene chosen by battle type.
 */
import type { AnyBattleRecord } from '@/battle/messages';
import { BattleType, ParticipateType, TeamType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { RoutoType } from '@/runtime/net/RoutoType';
import { withoutNulls } from '@/runtime/rules/bodies';
import { playSingleBattle, playTeamBattle } from '@/runtime/scenes/playBattle';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { onRoute } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';
import type { DungeonRow } from './tables';

declare module '@/runtime/Models' {
  interface Models {
    DungeonModel: DungeonModel;
  }
}

/**
 * Battle types whose replay needs the team scene. A type missing here, such as PVP, is replayed in
 * the single scene, so a new team type has to be added.
 */
const TEAM_BATTLES: ReadonlySet<BattleType> = new Set([
  BattleType.LEGION,
  BattleType.FORTRESS_TEAM_MONSTER,
  BattleType.DUNGEON_TEAM,
  BattleType.LEGION_LODE,
  BattleType.CAMP_WAR_LIGATURES,
  BattleType.FORTRESS_KERNEL,
]);

/** Asks for a dungeon fight, or for the replay of any battle, and opens the scene that plays it. */
export class DungeonModel implements IModel {
  /**
   * A replay arrives as JSON text inside value, so it is parsed here before its battle type can be
   * read.
   */
  readonly wiring = [
    onRoute(RoutoType.DungeonBattle, playSingleBattle),
    onRoute(RoutoType.GetVideo, ({ value }) => this.replay(withoutNulls(JSON.parse(value)))),
  ];

  /** Starts an allowed dungeon: its battle, or for a team dungeon the search for a team. */
  setOut({ dungeonId, participation }: Pick<DungeonRow, 'dungeonId' | 'participation'>): void {
    if (participation === ParticipateType.MULTI) {
      UIManager.showHoverPanel(UIPanelType.TeamListPanel, {
        teamType: TeamType.DUNGEON_TEAM,
        teamTypeValue: { dungeonId },
      });
    } else {
      this.reqDungeonBattle(dungeonId);
      SoundManager.playEffectByID(EffectType.launch);
    }
    EventMgr.emit(CustomEvents.ClosedStartFightPanel);
    // Set in both branches, so for a team dungeon it changes when the team list opens, before
    // there is a battle.
    ModelMgr.WarRoomModel.LastBattleDungeonID = dungeonId;
  }

  reqDungeonBattle(dungeonId: number): void {
    askOnce(RoutoType.DungeonBattle, { dungeonId }, { masked: true });
  }

  reqGetVideo(videoId: number): void {
    askOnce(RoutoType.GetVideo, { value: videoId }, { alone: true });
  }

  /** One that comes when a battle has begun is not wanted any more. */
  private replay(record: AnyBattleRecord): void {
    // The request puts up no mask, so the player can enter another battle before the answer comes.
    if (SceneMgr.isInBattle) return;
    const play = TEAM_BATTLES.has(record.battleReport.battleType) ? playTeamBattle : playSingleBattle;
    play({ ...record, isPlayback: true });
  }
}
