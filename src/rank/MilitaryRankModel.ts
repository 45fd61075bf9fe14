/*
 * Keeps the player's military rank record and answers questions about it and about the table of
 * ranks. The login data and the pushed records replace the record as a whole through `take`, while
 * the answers to single requests change one part of it. The request methods themselves change
 * nothing: the record follows when the answer arrives through `wiring`. Events then tell the views
 * and the home red point to read the model again.
 */
import { FunctionUnlockType, type SupplyType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { pickOne } from '@/runtime/rules/lists';
import { caption } from '@/runtime/text';
import { onAnyEvent, onEvent, onRoute } from '@/runtime/wiring';
import { homeRedPoint, homeSlot } from '@/ui/home/HomePlaces';
import type { MilitaryRankData, SentRankData, Supply } from './messages';

/**
 * Adds the model to the shared `Models` interface, so that other modules can reach it with its
 * type.
 */
declare module '@/runtime/Models' {
  interface Models {
    MilitaryRankModel: MilitaryRankModel;
  }
}

const { TakeSupply, PushMilitaryRankInfo, RefreshMilitaryRankRedPoint, BattleExploitChanged } = CustomEvents;

const rowOf = (rankId: number) => ResTableMgr.row(ResTableNames.militaryRankCfg, rankId);
const pictureName = (id?: number) => ResTableMgr.GetResourceNameByID(id);

/** The player's rank with its supply boxes, and the pictures of any rank. */
export class MilitaryRankModel implements IModel {
  /**
   * The login counts as a new appraisal, a pushed record only if it is marked as new. A changed
   * record or a taken box also refreshes the red point. That point listens to function unlocks as
   * well, because its count is 0 while the rank function is closed.
   */
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ militaryRankInfo }) => this.take(militaryRankInfo, true)),
    onRoute(RoutoType.PushMilitaryRankInfo, (record) => this.take(record, record.ifNew === true), PushMilitaryRankInfo),
    onRoute(RoutoType.TakeSupply, (supply) => this.markSupply(supply), TakeSupply),
    onAnyEvent([PushMilitaryRankInfo, TakeSupply], () => EventMgr.emit(RefreshMilitaryRankRedPoint)),
    onRoute(
      RoutoType.SetMilitaryRankUpgradeRead,
      ({ value }) => void (this.record.ifNew = value),
      RefreshMilitaryRankRedPoint,
    ),
    onRoute(
      RoutoType.TakeMonsterExploitReward,
      ({ rewardBattleExploit }) => void (this.record.rewardBattleExploit = rewardBattleExploit),
      BattleExploitChanged,
    ),
    onRoute(
      RoutoType.PushMonsterExploit,
      ({ value }) => void (this.record.monsterBattleExploit = value),
      BattleExploitChanged,
    ),
    homeSlot('MilitaryRankUICtrl', 'UI/MainScene/MilitaryRank/MilitaryRankUICtrl'),
    homeRedPoint(
      'MilitaryRankRedPoint',
      () => this.getTotalRedPointNum(),
      RefreshMilitaryRankRedPoint,
      CustomEvents.UpdateFunctionUnlock,
    ),
  ];

  /** The row of `appraiseCfg` that the rank panel shows until the next promotion or login. */
  AppraiseID = 0;
  /**
   * Holds until the login data arrives: rank 0, no boxes and no exploits.
   */
  private record: MilitaryRankData = {
    militaryRankId: 0,
    ifNew: false,
    supplies: [],
    monsterBattleExploit: 0,
    rewardBattleExploit: [],
  };

  /**
   * Read it anew rather than keeping it: `take` puts another object in its place, and a kept one
   * would no longer change.
   */
  get MilitaryRankData(): Readonly<MilitaryRankData> {
    return this.record;
  }

  getMilitaryRankLevel(): number {
    return this.record.militaryRankId;
  }

  getMilitaryRankName(rankId: number): string {
    return caption(rowOf(rankId)?.rankName);
  }

  /**
   * Both pictures come from the rank's row; for an unknown rank the look-up gets undefined as the
   * id.
   */
  getMilitaryRankIcon(rankId: number): { Big: string; Small: string } {
    const row = rowOf(rankId);
    return { Big: pictureName(row?.rankIcon), Small: pictureName(row?.rankSmallIcon) };
  }

  getMilitaryRankHeadFrame(rankId: number): string {
    return pictureName(rowOf(rankId)?.headBorder);
  }

  getMilitaryRankHeadFrameBg(rankId: number): string {
    return pictureName(rowOf(rankId)?.headBg);
  }

  getBattleExploit(): number {
    return this.record.monsterBattleExploit;
  }

  getRewardBattleExploitIds(): readonly number[] {
    return this.record.rewardBattleExploit;
  }

  /** 0 while no stage was taken. */
  getMaxRewardBattleExploitId(): number {
    return this.record.rewardBattleExploit.sort((a, b) => a - b).at(-1) ?? 0;
  }

  /**
   * Covers the boxes of all ranks, not just the current one.
   */
  getUnGetRewardInfos(): Supply[] {
    return this.record.supplies.filter(({ reward }) => !reward);
  }

  isNewPromotion(): boolean {
    return this.record.ifNew;
  }

  /**
   * Two waiting boxes and an unread promotion make 3. While the function is locked nothing is
   * counted, though the record may hold boxes.
   */
  getTotalRedPointNum(): number {
    if (!ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.MILITARY_RANK)) return 0;
    return this.getUnGetRewardInfos().length + Number(this.isNewPromotion());
  }

  /**
   * The box is marked as taken by `markSupply`, once the answer comes.
   */
  onReqMsgTakeSupply(type: SupplyType, militaryRank: number): void {
    askOnce(RoutoType.TakeSupply, { type, militaryRank });
  }

  /**
   * The answer's value becomes `ifNew`, so false clears the mark of a new promotion and lowers the
   * red point by one.
   */
  onReqMsgSetMilitaryRankUpgradeRead(value: boolean): void {
    NetworkMgr.SendSocketMsg(RoutoType.SetMilitaryRankUpgradeRead, { value });
  }

  onReqTakeMonsterExploitReward(): void {
    askOnce(RoutoType.TakeMonsterExploitReward, {});
  }

  private take(record: SentRankData, isAppraisedAnew: boolean): void {
    // A supply sent without `reward` counts as not yet taken. The copies also keep `markSupply`
    // from writing into the received message.
    const supplies = record.supplies.map((supply) => ({ reward: false, ...supply }));
    // The completed supplies must come after the spread record, or the raw ones would replace
    // them. A record without `ifNew` clears an earlier promotion mark.
    this.record = { ifNew: false, ...record, supplies };
    const row = rowOf(record.militaryRankId);
    // Picks one of the rank's appraisals at random. Other pushes keep the present one, so the text
    // does not change with every update, and so does a rank without a row.
    if (row && isAppraisedAnew) this.AppraiseID = Number(pickOne(row.appraiseId, Math.random));
  }

  private markSupply({ type, militaryRank, reward }: Supply): void {
    // A rank can have several boxes, so both the type and the rank must match. An answer for a box
    // that is not held is ignored.
    const supply = this.record.supplies.find((held) => held.type === type && held.militaryRank === militaryRank);
    if (supply) supply.reward = reward;
  }
}
