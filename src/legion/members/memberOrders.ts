/*
 * Holds the comparison behind each way to sort the members. They are built from rising(), and
 * swapping the arguments makes one falling.
 */
import type { LegionMemberInfo } from '@/legion/messages';
import { ModelMgr } from '@/runtime/ModelMgr';

export enum LegionMemberSortType {
  Default = 0,
  Position = 1,
  Level = 2,
  WeekActivity = 3,
  State = 4,
}

type Order = (a: LegionMemberInfo, b: LegionMemberInfo) => number;

const rising =
  (valueOf: (member: LegionMemberInfo) => number): Order =>
  (a, b) =>
    valueOf(a) - valueOf(b);

const byPosition = rising(({ basicInfo }) => basicInfo.legionPosition);
const byLevel = rising(({ basicInfo }) => basicInfo.level);
const byActivity = rising(({ activityValue }) => activityValue);
/**
 * Online members have 0 and count as the latest of all, so they end a rising order and lead a
 * falling one.
 */
const byLastSeen = rising(({ lastLogoutTime }) => lastLogoutTime || Number.MAX_SAFE_INTEGER);
const byBeingMe = rising(({ basicInfo }) => Number(ModelMgr.PlayerModel.isMe(basicInfo.uid)));

export const MEMBER_ORDERS: Record<LegionMemberSortType, Order> = {
  // Puts the player first, then those online, then the last seen. A 0 from one comparison passes
  // the decision to the next.
  [LegionMemberSortType.Default]: (a, b) =>
    byBeingMe(b, a) || byLastSeen(b, a) || byActivity(b, a) || byLevel(b, a) || byPosition(b, a),
  [LegionMemberSortType.Position]: byPosition,
  [LegionMemberSortType.Level]: byLevel,
  [LegionMemberSortType.WeekActivity]: byActivity,
  [LegionMemberSortType.State]: byLastSeen,
};
