/*
 * Turns each thing the player can do with a legion into a message to the server. The methods
 * return nothing, so results have to be picked up from replies and pushes. Founding, joining,
 * managing and buying go through askOnce(), the list and the search through ask(), and the
 * remaining queries straight to NetworkMgr. The class holds no state and is the layer below
 * LegionLookUps.
 */
import type { LegionFounding } from '@/legion/messages';
import type { LegionJoinType, LegionPositionType, LegionProcessType } from '@/runtime/config/CommonEnum';
import { ask, askOnce, isAsked } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { LegionWarRequests } from './LegionWarRequests';

/** What the legion's screens can ask of the server. */
export abstract class LegionRequests extends LegionWarRequests {
  /** A page of the list or of a search is on its way. */
  get isPageAsked(): boolean {
    // Covers both messages because either one delivers a LegionListPage; a screen can thus wait
    // for a page without knowing which was asked for.
    return isAsked(RoutoType.LegionGetListLegion) || isAsked(RoutoType.LegionSearch);
  }

  onReqMsgGetLegionInfo(): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetLegionInfo);
  }

  onReqMsgCreateLegion(founding: LegionFounding): void {
    askOnce(RoutoType.CreateLegion, founding);
  }

  /**
   * Pages count from 1, as in the reply.
   */
  onReqMsgLegionGetListLegion(page: number): void {
    ask(RoutoType.LegionGetListLegion, { value: page });
  }

  onReqMsgLegionSearch(page: number, searchValue = ''): void {
    ask(RoutoType.LegionSearch, { page, searchValue });
  }

  onReqMsgLegionDetailInfo(legionId: number): void {
    NetworkMgr.SendSocketMsg(RoutoType.LegionDetailInfo, { value: legionId });
  }

  onReqMsgApplyJoinLegion(legionId: number): void {
    askOnce(RoutoType.ApplyJoinLegion, { value: legionId });
  }

  onReqMsgLegionDeleteApply(legionId: number): void {
    askOnce(RoutoType.LegionDeleteApply, { value: legionId });
  }

  onReqMsgAutoJoinLegion(legionId: number): void {
    askOnce(RoutoType.AutoJoinLegion, { value: legionId });
  }

  /**
   * Accepting and refusing share this one message; processType tells them apart.
   */
  onReqMsgLegionProcessApply(applyUid: number, processType: LegionProcessType): void {
    askOnce(RoutoType.LegionProcessApply, { applyUid, processType });
  }

  onReqMsgLegionProcessAllApply(processType: LegionProcessType): void {
    askOnce(RoutoType.LegionProcessAllApply, { value: processType });
  }

  onReqMsgLegionInviteJoin(uid: number): void {
    askOnce(RoutoType.LegionInviteJoin, { value: uid });
  }

  /**
   * An invitation has no id of its own and is named by the legion it came from.
   */
  onReqMsgLegionProcessInvite(legionId: number, processType: LegionProcessType): void {
    askOnce(RoutoType.LegionProcessInvite, { legionId, processType });
  }

  onReqMsgLegionReadInvite(): void {
    NetworkMgr.SendSocketMsg(RoutoType.LegionReadInvite);
  }

  onReqMsgLegionActorSearchh(text: string): void {
    NetworkMgr.SendSocketMsg(RoutoType.LegionActorSearch, { value: text });
  }

  /**
   * MemberManageBar calls this on saving; the position goes out as its number.
   */
  onReqMsgLegionSetPosition(memberUid: number, positionId: LegionPositionType): void {
    askOnce(RoutoType.LegionSetPosition, { memberUid, positionId });
  }

  /**
   * The uid is that of the member who is to become leader.
   */
  onReqMsgLegionLeaderTransfer(uid: number): void {
    askOnce(RoutoType.LegionLeaderTransfer, { value: uid });
  }

  onReqMsgLegionKickMember(uid: number): void {
    askOnce(RoutoType.LegionKickMember, { value: uid });
  }

  onReqMsgLegionExitLegion(): void {
    // askOnce() takes the body as an argument, so a message without one passes undefined.
    askOnce(RoutoType.LegionExitLegion, undefined);
  }

  onReqMsgLegionDestroyLegion(): void {
    askOnce(RoutoType.LegionDestroyLegion, undefined);
  }

  onReqMsgLegionCancelDestroy(): void {
    askOnce(RoutoType.LegionCancelDestroy, undefined);
  }

  onReqMsgLegionLevelUp(): void {
    // This message's type asks for an empty object, not for undefined.
    askOnce(RoutoType.LegionLevelUp, {});
  }

  onReqMsgLegionUpdateNotice(text: string): void {
    askOnce(RoutoType.LegionUpdateNotice, { value: text });
  }

  onReqMsgLegionUpdateDeclaration(text: string): void {
    askOnce(RoutoType.LegionUpdateDeclaration, { value: text });
  }

  /**
   * Sends the three settings together, so a caller who changes one must pass the present values of
   * the other two.
   */
  onReqMsgLegionModifyLegionInfo(badgeId: number, declaration: string, joinType: LegionJoinType): void {
    askOnce(RoutoType.LegionModifyLegionInfo, { badgeId, declaration, joinType });
  }

  onReqMsgLegionShopInfo(): void {
    NetworkMgr.SendSocketMsg(RoutoType.LegionShopInfo);
  }

  /**
   * Buys a single piece unless a count is given; `id` is the row in the legion's shop.
   */
  onReqMsgLegionBuyGoods(id: number, buyCount = 1): void {
    askOnce(RoutoType.LegionBuyGoods, { id, buyCount });
  }

  onReqMsgLegionTechnologyUpgrade(technologyId: number): void {
    // Only the technology is named, not the level wanted; the reply brings the level.
    askOnce(RoutoType.LegionTechnologyUpgrade, { value: technologyId });
  }
}
