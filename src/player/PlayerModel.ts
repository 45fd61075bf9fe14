import { PassCheckLevel } from '@/runtime/config/ClientEnum';
import {
  AccountStageType,
  PassExpChangeReasonType,
  type ActorStaticsType,
  type OutBattleSkillType,
} from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { removeFirst, ResetObjAll } from '@/runtime/rules/records';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { showTip } from '@/runtime/text';
import { connect, onMessage, onRoute } from '@/runtime/wiring';
import { UIText } from '@/ui/UIText';
import type {
  ActorFortressInfo,
  BattleIdInfo,
  BuffInfo,
  CollectRecord,
  PassLevelChangeInfo,
  PlayerData,
  PlayerState,
  SentBuff,
  SentFortressInfo,
} from './messages';
import { PlayerCrew } from './model/PlayerCrew';
import { showServerTip } from './model/serverTips';
import { wholeBasicInfo, wholeBuff, wholeFortress, wholeState } from './rules/wholeness';
import type { OutBattleSkillRow, StrategyPassRow } from './tables';

declare module '@/runtime/Models' {
  interface Models {
    PlayerModel: PlayerModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    GetRoleData: PlayerData;
    /** Follows `GetRoleData`, when all models have taken their share. */
    RoleDataTaken: undefined;
    PushActorStaticInfo: PlayerState['statics'];
    GotRandomNickname: string;
  }
}

/** The mirror of the player's own state. Its economy and crew stand in the layers under `model/`. */
export class PlayerModel extends PlayerCrew implements IModel {
  readonly wiring = [
    onRoute(RoutoType.GetRandomNickname, ({ value }) => value, CustomEvents.GotRandomNickname),
    onRoute(RoutoType.Certification, ({ value }) => this.onCertified(value), CustomEvents.GotAccountCertification),
    // The one message that counts whatever its status.
    onMessage(RoutoType.PushTipsMsg, ({ body }) => body && showServerTip(body)),
  ];

  private readonly profileWiring = [
    soundOnRoute(RoutoType.UpgradePassLevel, { refused: EffectType.fail_tip }),

    onRoute(
      RoutoType.PushActorBasicInfo,
      (info) => void ResetObjAll(this.data.basicInfo, wholeBasicInfo(info)),
      CustomEvents.UpdatePlayerBasicInfo,
    ),
    onRoute(
      RoutoType.ActorPushActorLevel,
      ({ value }) => void (this.data.basicInfo.level = value),
      CustomEvents.ActorPushActorLevel,
    ),
    onRoute(
      RoutoType.PushActorStaticInfo,
      (statics) => {
        Object.assign(this.data.statics, statics);
        return statics;
      },
      CustomEvents.PushActorStaticInfo,
    ),
    onRoute(
      RoutoType.ActorPushActorBattleId,
      (wars) => void ResetObjAll(this.data.battleIdInfo, wars),
      CustomEvents.ActorPushActorBattleId,
    ),
    onRoute(RoutoType.ActorSaveGuide, ({ value }) => this.onGuideSaved(value)),
    onRoute(RoutoType.PushPassLevelChange, (change) => this.onPassChange(change), CustomEvents.PushPassLevelChange),
    onRoute(
      RoutoType.GetBuffInfo,
      (buffs = []) => void (this.buffList = buffs.map(wholeBuff)),
      CustomEvents.PlayerBuffChanged,
    ),
    onRoute(RoutoType.PushBuffAdd, (buff) => this.storeBuff(buff), CustomEvents.PlayerBuffChanged),
    onRoute(RoutoType.PushBuffRemove, (buffIds) => this.removeBuffs(buffIds), CustomEvents.PlayerBuffChanged),
  ];

  buffList: BuffInfo[] = [];
  private hasNewCollectRecord = false;
  private isShowPassLevelRedpoint = false;
  private disconnectState?: () => void;

  /** Every login, the one after a lost link too, replaces the whole record. */
  setPlayerData(sent: PlayerData): void {
    const data = { ...sent, ...wholeState(ResTableMgr.tables, sent) };
    this.roleData = data;
    // Connected only now: a change of state that comes before there is a state is dropped.
    this.disconnectState ??= connect([...this.profileWiring, ...this.economyWiring, ...this.crewWiring]);
    ModelMgr.BackpackModel.initBackpackData(data.itemInfos, data.equips);
    ModelMgr.TaskModel.initTaskData(data.mainPlans, data.secondaryPlans, data.dailyPlans);
    this.reqGetBuffInfo();
    EventMgr.emit(CustomEvents.GetRoleData, data);
    EventMgr.emit(CustomEvents.RoleDataTaken);
  }

  onDestroy(): void {
    this.disconnectState?.();
  }

  /** -1 before the first login; nothing where only this one is missing. */
  getStatisticalDataByType(type: ActorStaticsType): number | undefined {
    const statics = this.roleData?.statics;
    return statics ? statics[type] : -1;
  }

  setStatisticalData(type: ActorStaticsType, value: number): void {
    this.data.statics[type] = value;
  }

  getGuideProgress(): number[] | null {
    return this.roleData?.guides ?? null;
  }

  onReqMsgActorSaveGuide(guideGroupId: number): void {
    NetworkMgr.SendSocketMsg(RoutoType.ActorSaveGuide, { value: guideGroupId });
  }

  reqRandomNickname(): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetRandomNickname, { value: ModelMgr.LoginModel.getLoginServerId() });
  }

  reqCertification(realName: string, idCard: string): void {
    askOnce(RoutoType.Certification, { realName, idCard });
  }

  reqGetBuffInfo(): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetBuffInfo, {});
  }

  getBattleIdInfo(): BattleIdInfo {
    return this.data.battleIdInfo;
  }

  getMyFortressInfo(): ActorFortressInfo {
    return this.data.fortressInfo;
  }

  getMyFortressId(): number {
    return this.data.fortressInfo.fortressId;
  }

  getFortressCollectRecords(): CollectRecord[] {
    return this.data.fortressInfo.collectRecords;
  }

  getTransferEndTime(): number {
    return this.data.fortressInfo.transferEndTime;
  }

  isMyFortress(fortressId: number): boolean {
    return fortressId !== 0 && fortressId === this.getMyFortressId();
  }

  getPlayerPageInFortress(fortressId: number): number {
    return this.isMyFortress(fortressId) ? this.data.fortressInfo.areaPage : 0;
  }

  isFortressCollecting(): boolean {
    const { alloyCollectEndTime, energyCollectEndTime } = this.data.fortressInfo;
    return alloyCollectEndTime !== 0 || energyCollectEndTime !== 0;
  }

  /** `ActorFortressIdChanged` goes out first, while the old fortress can still be read. */
  setMyFortressInfo(info: SentFortressInfo): void {
    if (info.fortressId !== this.getMyFortressId()) EventMgr.emit(CustomEvents.ActorFortressIdChanged);
    ResetObjAll(this.data.fortressInfo, wholeFortress(info));
    EventMgr.emit(CustomEvents.ActorFortressDataChanged);
  }

  addCollectRecord({ removeRecordId, recordInfo }: { removeRecordId: number; recordInfo: CollectRecord }): void {
    const records = this.getFortressCollectRecords();
    removeFirst(records, (record) => record.recordId === removeRecordId);
    records.push(recordInfo);
    if (!this.hasNewCollectRecord) this.setNewCollectRecord(true);
  }

  getNewCollectRecord(): boolean {
    return this.hasNewCollectRecord;
  }

  clearNewCollectRecord(): void {
    this.setNewCollectRecord(false);
  }

  getPlayerPassLevel(): PassCheckLevel {
    return this.roleData?.basicInfo.passLevel || PassCheckLevel.None;
  }

  getPlayerPassExp(): number {
    return this.roleData?.basicInfo.passExp ?? 0;
  }

  getPlayerPassExpMax(): number {
    return this.passRow?.passExp ?? 1;
  }

  isPassLevelMax(): boolean {
    return !this.passRow || this.passRow.id === PassCheckLevel.Super;
  }

  _onReqUpgradePassLevel(): void {
    askOnce(RoutoType.UpgradePassLevel, undefined);
  }

  getPassLevelRedpoint(): boolean {
    return this.isShowPassLevelRedpoint;
  }

  getPassLevelRedpointCount(): number {
    return this.isShowPassLevelRedpoint ? 1 : 0;
  }

  disappearPassLevelRedpoint(): void {
    this.isShowPassLevelRedpoint = false;
  }

  getOutBattleSkillCfg(skillId: number, level: number): Readonly<OutBattleSkillRow> | null {
    return ResTableMgr.tables.outBattleSkillCfg.find((row) => row.id === skillId && row.level === level) ?? null;
  }

  getOutBattleSkillDefaultCfgs(type: OutBattleSkillType): Readonly<OutBattleSkillRow>[] {
    return ResTableMgr.tables.outBattleSkillCfg.filter((row) => row.type === type && row.level === 1);
  }

  private get passRow(): Readonly<StrategyPassRow> | undefined {
    return ResTableMgr.row(ResTableNames.strategyPassCfg, this.getPlayerPassLevel());
  }

  private onCertified(stage: AccountStageType): void {
    showTip(stage === AccountStageType.DEFAULT ? UIText.NotCertified : UIText.Certified);
    ModelMgr.LoginModel.setCertificationStage(stage);
  }

  private onGuideSaved(guideGroupId: number): void {
    if (!this.data.guides.includes(guideGroupId)) this.data.guides.push(guideGroupId);
  }

  private onPassChange({ reason, passLevel, passExp }: PassLevelChangeInfo): void {
    const earnedALevel = reason === PassExpChangeReasonType.EVENT_REWARD && passLevel > this.getPlayerPassLevel();
    if (earnedALevel) this.isShowPassLevelRedpoint = true;
    if (reason === PassExpChangeReasonType.BUY) SoundManager.playEffectByID(EffectType.success_tip);
    Object.assign(this.data.basicInfo, { passLevel, passExp });
  }

  private storeBuff(sent: SentBuff): void {
    const buff = wholeBuff(sent);
    const stored = this.buffList.filter(({ buffId }) => buffId === buff.buffId);
    for (const record of stored) ResetObjAll(record, buff);
    if (stored.length === 0) this.buffList.push(buff);
  }

  private removeBuffs(buffIds: readonly number[]): void {
    for (const id of buffIds) removeFirst(this.buffList, ({ buffId }) => buffId === id);
  }

  private setNewCollectRecord(isNew: boolean): void {
    this.hasNewCollectRecord = isNew;
    EventMgr.emit(CustomEvents.NewCollectRecordChanged);
  }
}
