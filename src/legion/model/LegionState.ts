import { LegionText } from '@/legion/LegionText';
import type {
  ActorLegionInfo,
  LegionMemberInfo,
  LegionTaskInfo,
  LegionTechnologyInfo,
  MyLegionData,
} from '@/legion/messages';
import type { LegionLevelRow, LegionTechRow, LegionTechUpRow } from '@/legion/tables';
import { LegionAuthType, LegionPositionType, ReadType, RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { LegionLookUps } from './LegionLookUps';

export interface LegionTechnologyData {
  ServerData: LegionTechnologyInfo;
  LegionTechCfg: LegionTechRow;
  /** Of the present level. */
  LegionTechUpCfg: LegionTechUpRow;
}

const isOfficer = (position: LegionPositionType) =>
  position !== LegionPositionType.NONE && position !== LegionPositionType.MEMBER;

/** What the client knows of the player's own legion, and the questions that this answers. */
export abstract class LegionState extends LegionLookUps {
  protected info: ActorLegionInfo = {
    legionId: 0,
    legionWarId: 0,
    allowJoinLegionTime: 0,
    contribution: 0,
    applys: [],
    invites: [],
  };
  protected legion?: MyLegionData;
  /** A notice that is not published: its writer was cut short, or it was not taken. It outlives its screen. */
  noticeDraft = '';
  private hasNewTaskStage = false;

  get ActorLegionInfo(): Readonly<ActorLegionInfo> {
    return this.info;
  }

  /** None without a legion, and until its record has come. */
  get MyLegionData(): Readonly<MyLegionData> | undefined {
    return this.legion;
  }

  get members(): LegionMemberInfo[] {
    return Object.values(this.legion?.memberList ?? {});
  }

  get levelRow(): LegionLevelRow | undefined {
    return ResTableMgr.row(ResTableNames.legionLevelCfg, this.legion?.level);
  }

  isMyLegion(legionId: number): boolean {
    return legionId !== 0 && legionId === this.info.legionId;
  }

  getSelfLegionPositionID(): LegionPositionType | undefined {
    return this.legion?.memberList[ModelMgr.PlayerModel.getBasicInfo().uid]?.basicInfo.legionPosition;
  }

  getMyAuthByType(authority: LegionAuthType): boolean {
    return this.getAuth(this.getSelfLegionPositionID() ?? LegionPositionType.NONE, authority);
  }

  getMemberListByPositionID(position: LegionPositionType): LegionMemberInfo[] {
    return this.members.filter(({ basicInfo }) => basicInfo.legionPosition === position);
  }

  /** The other officers who can still support an exploration, the highest first. */
  getCanHelpMemberList(): LegionMemberInfo[] {
    return this.members
      .filter(({ basicInfo, canHelpNum }) => canHelpNum !== 0 && isOfficer(basicInfo.legionPosition))
      .filter(({ basicInfo }) => !ModelMgr.PlayerModel.isMe(basicInfo.uid))
      .sort((a, b) => a.basicInfo.legionPosition - b.basicInfo.legionPosition);
  }

  /** In seconds. */
  getTotalDismissLegionTime(): number {
    return this.levelRow?.countDown ?? 0;
  }

  /** While the wait after quitting runs, the player is told how long. */
  hasJoinLegionCD(): boolean {
    const left = this.info.allowJoinLegionTime / 1000 - TimeMgr.now();
    if (left > 0) showTip(LegionText.JoinAgainIn, TimeMgr.getTimedurationStr(Math.ceil(left)));
    return left > 0;
  }

  getLegionCheckDataRedPointNum(): number {
    return this.getMyAuthByType(LegionAuthType.PROCESS_APPLY) ? Object.keys(this.legion?.applyList ?? {}).length : 0;
  }

  getInviteListRedPointNum(): number {
    return this.info.invites.filter(({ readType }) => readType === ReadType.NOT_READ).length;
  }

  getLegionTaskRedPointNum(): number {
    return ModelMgr.RedPointModel.getServerRedDotCount(RedDotType.LEGION_DAILY_TASK) + Number(this.hasNewTaskStage);
  }

  /** By technology id. One that the tables lack is left out. */
  getTotalTechnologyData(): Record<number, LegionTechnologyData> {
    const known = Object.keys(this.legion?.technologies ?? {}).flatMap(
      (id) => this.getTechnologyDataByID(Number(id)) ?? [],
    );
    return Object.fromEntries(known.map((data) => [data.ServerData.technologyId, data]));
  }

  getTechnologyDataByID(technologyId: number): LegionTechnologyData | undefined {
    const ServerData = this.legion?.technologies[technologyId];
    const LegionTechCfg = ResTableMgr.row(ResTableNames.legionTechCfg, technologyId);
    const LegionTechUpCfg = ServerData && this.getLegionTechUpCfg(technologyId, ServerData.level);
    return ServerData && LegionTechCfg && LegionTechUpCfg && { ServerData, LegionTechCfg, LegionTechUpCfg };
  }

  getLegionTaskInfo(): LegionTaskInfo | undefined {
    return this.legion?.taskInfo;
  }

  /** A new stage has begun that the player has not looked at. */
  getUpdateLegionTaskStage(): boolean {
    return this.hasNewTaskStage;
  }

  setUpdateLegionTaskStage(isNew: boolean): void {
    this.hasNewTaskStage = isNew;
    EventMgr.emit(CustomEvents.UpdateLegionTaskStage);
  }
}
