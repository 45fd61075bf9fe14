import type { PlayerData } from '@/player/messages';
import { LegionApplyStatus, LegionProcessType, ReadType } from '@/runtime/config/CommonEnum';
import { CustomEvents, type EventName, type Payload } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import type { IModel } from '@/runtime/Models';
import { explainRefusals } from '@/runtime/net/errorDisplay';
import type { Messages, ServerBody } from '@/runtime/net/Messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { removeFirst } from '@/runtime/rules/records';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { richCaption, showTip } from '@/runtime/text';
import { nothing, onAnyEvent, onEvent, onMessage, onRoute, passOn, type Wire } from '@/runtime/wiring';
import { homeButton, homeRedPoint } from '@/ui/home/HomePlaces';
import { UIManager } from '@/ui/UIManager';
import { LegionText } from './LegionText';
import type {
  ActorLegionInfo,
  LegionApplyInfo,
  LegionInviteAnswer,
  LegionLeaderChange,
  LegionSettings,
  LegionTaskInfo,
  LegionTechnologyInfo,
  MyLegionData,
  SentLegion,
  SentMember,
} from './messages';
import { LegionState } from './model/LegionState';
import { LEGION_WAR_NEWS } from './model/LegionWarRequests';
import { closeList, dropHiddenList, enterOwnPanel, leaveOwnPanels } from './model/ownPanels';
import { FoundingError } from './rules/FoundingError';
import { wholeApplicant, wholeCandidate, wholeLegion, wholeMemberOf } from './rules/wholeness';

declare module '@/runtime/Models' {
  interface Models {
    LegionModel: LegionModel;
  }
}

const [R, E] = [RoutoType, CustomEvents];
const VERDICT = { accepted: EffectType.success_tip, refused: EffectType.fail_tip };

const FOUNDING_REFUSALS = {
  [FoundingError.BadDeclaration]: LegionText.BadDeclaration,
  [FoundingError.BadCode]: LegionText.BadCode,
  [FoundingError.CodeTaken]: LegionText.CodeTaken,
  [FoundingError.BadName]: LegionText.BadName,
  [FoundingError.NameTaken]: LegionText.NameTaken,
  [FoundingError.NameNotAllowed]: LegionText.NameNotAllowed,
};

/** Replies that change nothing themselves: their pushes have come before them. */
const ACKNOWLEDGED = [
  'LegionProcessApply',
  'LegionSetPosition',
  'LegionLeaderTransfer',
  'LegionKickMember',
  'LegionDestroyLegion',
  'LegionLevelUp',
  'LegionUpdateDeclaration',
  'LegionModifyLegionInfo',
] as const;

/** Replies that only their screens read. */
const PASSED_ON = [
  'LegionGetListLegion',
  'LegionSearch',
  'LegionDetailInfo',
  'LegionInviteJoin',
  'LegionShopInfo',
  'LegionBuyGoods',
] as const;

/** After these the applications that the player may review can be others: by their number, or by his position. */
const REVIEW_CHANGES = [
  E.GetLegionInfo,
  E.LegionPushAddApply,
  E.LegionPushApplyRemove,
  E.LegionProcessAllApply,
  E.LegionPushMemberChange,
  E.LegionPushLeaderChange,
];

const INVITATION_CHANGES = [
  E.LegionPushLegionInvite,
  E.LegionProcessInvite,
  E.LegionReadInvite,
  E.LegionPushActorLegion,
];

const isOf = (legionId: number) => (entry: Pick<LegionApplyInfo, 'legionInfo'>) =>
  entry.legionInfo.legionId === legionId;

/** The player's ties to the legions and the record of his own, kept current by the server's replies and pushes. */
export class LegionModel extends LegionState implements IModel {
  readonly wiring = [
    onEvent(E.GetRoleData, (data) => this.takeRoleData(data)),
    onRoute(R.LegionPushActorLegion, (info) => this.takeMembership(info), E.LegionPushActorLegion),
    onRoute(R.LegionPushJoinLegion, ({ value }) => this.join(value), E.LegionPushJoinLegion),
    onRoute(R.GetLegionInfo, (legion) => void this.hold(legion), E.GetLegionInfo),
    onMessage(R.GetLegionInfo, ({ ok }) => this.enterIfAwaited(ok)),
    soundOnRoute(R.CreateLegion, VERDICT),
    explainRefusals(R.CreateLegion, FOUNDING_REFUSALS),
    onRoute(R.CreateLegion, (legion) => this.hold(legion), E.CreateLegion),
    onRoute(R.AutoJoinLegion, () => showTip(LegionText.Joined), E.AutoJoinLegion),
    onRoute(R.LegionExitLegion, () => this.endMembership(), E.LegionExitLegion),
    onRoute(R.LegionPushLegionKick, () => this.endMembership(LegionText.Kicked), E.LegionPushLegionKick),
    onRoute(R.LegionPushDestory, () => this.endMembership(LegionText.Dissolved), E.LegionPushDestory),

    onRoute(R.ApplyJoinLegion, (application) => this.noteApplication(application), E.ApplyJoinLegion),
    onRoute(R.LegionDeleteApply, ({ value }) => removeFirst(this.info.applys, isOf(value)), E.LegionDeleteApply),
    onRoute(R.LegionPushActorApply, (application) => this.replaceApplication(application), E.LegionPushActorApply),
    onRoute(R.LegionPushLegionInvite, (invite) => void this.info.invites.push(invite), E.LegionPushLegionInvite),
    onRoute(R.LegionActorSearch, (found) => found.map(wholeCandidate), E.LegionActorSearch),
    onRoute(R.LegionReadInvite, () => this.markInvitationsRead(), E.LegionReadInvite),
    onRoute(R.LegionProcessInvite, (answer) => this.dropInvitation(answer), E.LegionProcessInvite),

    this.onNews('LegionPushAddApply', ({ applyList }, one) => void (applyList[one.uid] = wholeApplicant(one))),
    this.onNews('LegionPushApplyRemove', (own, { value }) => void delete own.applyList[value]),
    this.onNews('LegionProcessAllApply', (own) => void (own.applyList = {})),
    onRoute(R.LegionPushMemberChange, (member) => this.storeMember(member), E.LegionPushMemberChange),
    this.onNews('LegionPushLeaderChange', (_, change) => void this.changeLeader(change)),
    this.onNews('LegionPushRemoveMember', (own, { value }) => void delete own.memberList[value]),

    this.onNews('LegionPushLegionLevel', (own, { value }) => void (own.level = value)),
    this.onNews('LegionPushLegionExp', (own, { value }) => void (own.exp = value)),
    this.onNews('LegionPushNoticeChange', (own, { value }) => void (own.notice = value)),
    this.onNews('LegionPushDeclarationChange', (own, { value }) => void (own.declaration = value)),
    this.onNews('LegionPushDestoryTime', (own, { value }) => void (own.dissolveEndTime = value)),
    this.onNews('LegionCancelDestroy', (own) => void (own.dissolveEndTime = 0)),
    this.onNews('LegionPushTrack', (own, track) => void own.trackList.push(track)),
    onRoute(R.LegionPushLegionSimpleInfo, (settings) => this.takeSettings(settings), E.LegionPushLegionSimpleInfo),
    onRoute(R.LegionPushLegionFund, ({ value }) => this.change({ fund: value }), E.LegionPushLegionFund),
    onRoute(
      R.LegionPushLegionCoinChange,
      ({ value }) => void (this.info.contribution = value),
      E.LegionPushLegionCoinChange,
    ),
    onRoute(R.LegionTechnologyUpgrade, (technology) => this.storeTechnology(technology), E.LegionTechnologyUpgrade),
    onRoute(R.LegionPushTechnologyInfo, (technology) => this.storeTechnology(technology), E.LegionPushTechnologyInfo),
    this.onNews('LegionPushLegionTaskInfo', (own, tasks) => this.takeTasks(own, tasks)),
    soundOnRoute(R.LegionLevelUp, VERDICT),
    onRoute(R.LegionUpdateNotice, () => void (this.noticeDraft = ''), E.LegionUpdateNotice),
    ...ACKNOWLEDGED.map((name) => onRoute(R[name], nothing, E[name])),
    ...PASSED_ON.map((name) => onRoute(R[name], passOn, E[name])),
    ...LEGION_WAR_NEWS,

    onAnyEvent(REVIEW_CHANGES, () => EventMgr.emit(E.RefreshLegionCheckData)),
    onAnyEvent(INVITATION_CHANGES, () => EventMgr.emit(E.RefreshLegionInvitekData)),
    onEvent(E.OpenMyLegionPanel, () => this.openLegion()),
    onEvent(E.AutoJoinLegion, () => this.enterFrom(UIPanelType.LegionPanel)),
    onEvent(E.CreateLegion, () => enterOwnPanel()),
    homeButton('BtnLegion', () => this.openLegion()),
    homeRedPoint(
      'LegionRedPoint',
      () => this.getInviteListRedPointNum() + this.getLegionCheckDataRedPointNum() + this.getLegionTaskRedPointNum(),
      E.RefreshLegionInvitekData,
      E.RefreshLegionCheckData,
      E.UpdateLegionTaskStage,
    ),
  ];

  /** The screen on which the player waits for his legion's. He may have gone on when the record comes. */
  private entrance?: UIPanelType;

  /** The list for a player without a legion, else his own with a fresh record. */
  openLegion(): void {
    if (this.info.legionId === 0) UIManager.showPanel(UIPanelType.LegionPanel);
    else this.enterFrom(UIManager.uiPanelManager.full.top);
  }

  private enterFrom(screen: UIPanelType | undefined): void {
    this.entrance = screen;
    this.onReqMsgGetLegionInfo();
  }

  /** News of the own legion, and then the event of the same name. Both pass unheard while its record is not held. */
  private onNews<N extends EventName & keyof Messages>(
    name: N,
    apply: (legion: MyLegionData, body: ServerBody<(typeof R)[N]>) => Payload<N>,
  ): Wire {
    return onRoute(R[name], (body) => this.legion && EventMgr.emit<EventName>(E[name], apply(this.legion, body)));
  }

  private takeRoleData({ uid, legionInfo }: PlayerData): void {
    const wasMember = this.legion?.memberList[uid] !== undefined;
    if (legionInfo.legionId !== this.info.legionId)
      this.endMembership(wasMember ? LegionText.NoLongerMember : undefined);
    this.info = legionInfo;
    this.entrance = undefined;
    if (legionInfo.legionId !== 0) this.onReqMsgGetLegionInfo();
  }

  private hold(legion: SentLegion): MyLegionData {
    return (this.legion = wholeLegion(this.info.legionId, legion));
  }

  /** An application is granted without a request of the player's, so no reply will greet him. */
  private join(legionId: number): void {
    this.info.legionId = legionId;
    dropHiddenList();
    if (this.info.applys.find(isOf(legionId))?.status !== LegionApplyStatus.APPLYING) return;
    UIManager.CommonTipsManager.showNews(richCaption(LegionText.Joined));
    this.entrance = UIPanelType.LegionPanel;
  }

  private takeMembership(info: ActorLegionInfo): void {
    if (info.legionId === 0) this.endMembership();
    else if (info.legionWarId === this.info.legionWarId) this.onReqMsgGetLegionInfo();
    this.info = info;
  }

  /** However it was lost. Several messages tell of one loss, and only the first counts. */
  private endMembership(reason?: LegionText): void {
    if (this.info.legionId === 0) return;
    this.info.legionId = 0;
    this.legion = undefined;
    this.noticeDraft = '';
    if (reason) showTip(reason);
    leaveOwnPanels();
    this.setUpdateLegionTaskStage(false);
    EventMgr.emit(E.RefreshLegionCheckData);
  }

  private enterIfAwaited(hasRecord: boolean): void {
    if (this.entrance !== undefined && hasRecord) enterOwnPanel(this.entrance);
    this.entrance = undefined;
  }

  private noteApplication(application: LegionApplyInfo): void {
    showTip(LegionText.Applied);
    this.info.applys.push(application);
  }

  private replaceApplication({ legionId, ...application }: LegionApplyInfo & { legionId: number }): void {
    Object.assign(this.info.applys.find(isOf(legionId)) ?? {}, application);
  }

  private markInvitationsRead(): void {
    for (const invite of this.info.invites) invite.readType = ReadType.READ;
  }

  /** Whoever accepts one goes on where he was before the list, even if he had applied there too. */
  private dropInvitation({ legionId, processType }: LegionInviteAnswer): void {
    removeFirst(this.info.invites, isOf(legionId));
    if (processType !== LegionProcessType.AGREE) return;
    closeList();
    this.entrance = undefined;
    this.onReqMsgGetLegionInfo();
  }

  private change(fields: Partial<MyLegionData>): void {
    if (this.legion) Object.assign(this.legion, fields);
  }

  private takeSettings({ badgeId, declaration, joinType }: LegionSettings): void {
    this.change({ badgeId, declaration, joinType });
  }

  private storeMember(member: SentMember): void {
    if (!this.legion) return;
    this.legion.memberList[member.basicInfo.uid] = wholeMemberOf(this.info.legionId, this.legion)(member);
  }

  private changeLeader({ leaderUid, oldLeaderMember, newLeaderMember }: LegionLeaderChange): void {
    this.change({ leaderUid, leaderName: newLeaderMember.basicInfo.name });
    this.storeMember(oldLeaderMember);
    this.storeMember(newLeaderMember);
  }

  private storeTechnology(technology: LegionTechnologyInfo): LegionTechnologyInfo {
    if (this.legion) this.legion.technologies[technology.technologyId] = technology;
    return technology;
  }

  private takeTasks(legion: MyLegionData, tasks: LegionTaskInfo): LegionTaskInfo {
    const isNewStage = tasks.currentStage !== legion.taskInfo.currentStage;
    legion.taskInfo = tasks;
    if (isNewStage) this.setUpdateLegionTaskStage(true);
    return tasks;
  }
}
