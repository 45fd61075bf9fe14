import type { PlayerBrief } from '@/player/messages';
import { FriendType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';

// Whom a letter or a gift can go to.

export const friends = (): PlayerBrief[] =>
  ModelMgr.FriendModel.getFriendListByType(FriendType.FRIEND).map(({ ServerData }) => ServerData.basicInfo);

/** The others of the player's legion. */
export const legionMates = (): PlayerBrief[] =>
  ModelMgr.LegionModel.members.map(({ basicInfo }) => basicInfo).filter(({ uid }) => !ModelMgr.PlayerModel.isMe(uid));
