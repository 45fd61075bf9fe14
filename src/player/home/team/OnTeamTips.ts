import type { Label, Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Piece } from '@/ui/Piece';
import type { CountdownComponent } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { currentEngagement, type Engagement } from './engagements';

/** The screens that the shortcut leads to. */
const HIDDEN_BENEATH = [
  UIPanelType.TeamListPanel,
  UIPanelType.LegionWarPanel,
  UIPanelType.OccupyPostPanel,
  UIPanelType.PostWarPanel,
];

/** The way back to the team or war that the player has joined. It floats over every panel. */
export class OnTeamTips extends Piece {
  body!: Node;
  idlePart!: Node;
  time!: Label;
  countdown!: CountdownComponent;
  goal!: Label;
  protected override readonly refreshOn = [
    CustomEvents.PanelShow,
    CustomEvents.PanelClosed,
    CustomEvents.RunSceneOver,
    CustomEvents.RoleDataTaken,
    CustomEvents.ActorPushActorBattleId,
    CustomEvents.WarRoomCreateTeam,
    CustomEvents.WarRoomJoin,
    CustomEvents.WarRoomPushDestoryTeam,
    CustomEvents.WarRoomPushActorTeamInfo,
    CustomEvents.WarRoomPushTeamInfo,
    CustomEvents.WarRoomPushAutoBattleStartMonitor,
    CustomEvents.WarRoomPushTeamBattleTime,
  ];
  private engagement: Engagement | null = null;

  onBtnEventReturn(): void {
    this.engagement?.goBack(this);
    this.body.active = false;
  }

  protected override refresh(): void {
    const isHidden = SceneMgr.IsBattleScene() || HIDDEN_BENEATH.some((type) => UIManager.getHoverPanelIsInList(type));
    this.engagement = isHidden || !ModelMgr.PlayerModel.getPlayerData() ? null : currentEngagement();
    const endTime = this.engagement?.endTime ?? 0;
    this.body.active = this.engagement !== null;
    this.goal.text = caption(this.engagement?.goal);
    this.idlePart.active = endTime === 0;
    this.time.node.active = endTime > 0;
    this.countdown.drawUntil(endTime, (seconds) => {
      this.time.text = TimeMgr.getTimedurationStr(seconds, 'mm:ss');
    });
  }
}
