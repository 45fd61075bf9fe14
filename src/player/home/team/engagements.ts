import type { Component } from '@/engine';
import { TeamType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { TeamListPanelParam } from '@/team/messages';
import { WarRoomScreen } from '@/ui/home/WarRoomScreen';
import { UIManager } from '@/ui/UIManager';
import { HomeText } from '@/player/home/HomeText';
import { isInCampWar, isInLegionWar } from '@/player/home/wars';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The post's map item. */
    [UIPanelType.OccupyPostPanel]: number;
  }
}

/** A team or a war that the player has joined. */
export interface Engagement {
  /** The text id of what the player goes back to. */
  goal: HomeText;
  /** When it starts or dissolves; 0 where nothing counts down. */
  endTime: number;
  goBack(clock: Component): void;
}

const WAR_ROOM_OPENS_IN = 0.5;

function showDungeon(dungeonId: number): void {
  const panel = UIManager.getPanelNodeInList(UIPanelType.WarRoomPanel)?.getComponent(WarRoomScreen);
  if (panel) panel.gotoTheDungeon(dungeonId);
  else UIManager.showPanel(UIPanelType.WarRoomPanel, dungeonId);
}

function backToTeam(goal: TeamListPanelParam, clock: Component): void {
  const showTeams = () => UIManager.showHoverPanel(UIPanelType.TeamListPanel, goal);
  if (goal.teamType === TeamType.FORTRESS_TEAM) return showTeams();
  showDungeon(goal.teamTypeValue.dungeonId);
  clock.scheduleOnce(showTeams, WAR_ROOM_OPENS_IN);
}

function backToLegionWar(): void {
  UIManager.toHomePanel();
  UIManager.showHoverPanel(UIPanelType.LegionWarPanel);
}

function backToPost(postId: number): void {
  EventMgr.emit(CustomEvents.GotoTheMapItem, postId);
  UIManager.showHoverPanel(UIPanelType.OccupyPostPanel, postId);
}

/** A team goes before a legion war, and that before a camp war. */
export function currentEngagement(): Engagement | null {
  const team = ModelMgr.TeamModel.MyTeamInfo;
  if (team) return { goal: HomeText.ToTeam, endTime: team.dissolveEndTime, goBack: (clock) => backToTeam(team, clock) };
  const wars = ModelMgr.PlayerModel.getBattleIdInfo();
  if (isInLegionWar()) return { goal: HomeText.ToWar, endTime: wars.legionWarCountDownTime, goBack: backToLegionWar };
  if (isInCampWar())
    return {
      goal: HomeText.ToWar,
      endTime: wars.campWarCountDownTime,
      goBack: () => backToPost(wars.campWarLigaturesId),
    };
  return null;
}
