import type { PlayerBrief } from '@/player/messages';
import { FriendType, LegionAuthType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { askToConfirm } from '@/ui/dialog/confirm';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { FriendText } from './FriendText';

export interface PlayerAction {
  name: string;
  text: number;
  /** `relation` is -1 for a stranger. */
  isOffered(relation: FriendType | -1, player: PlayerBrief): boolean;
  run(player: PlayerBrief): void;
}

const { FRIEND, BLACK } = FriendType;

const model = () => ModelMgr.FriendModel;
const unlessBarred: PlayerAction['isOffered'] = (relation) => relation !== BLACK;

/** The keys of the player popup, from the top. */
export const PLAYER_ACTIONS: readonly PlayerAction[] = [
  {
    name: 'BtnPersonalInfo',
    text: UIText.PersonalInfo,
    isOffered: () => true,
    run: (player) => UIManager.showHoverPanel(UIPanelType.PlayerInfoPanel, player),
  },
  {
    name: 'BtnPrivateChat',
    text: FriendText.PrivateChat,
    isOffered: unlessBarred,
    run: ({ uid }) => model().gotoChatPanel(uid),
  },
  {
    name: 'BtnSendEmail',
    text: UIText.SendMail,
    isOffered: unlessBarred,
    run: ({ name }) => UIManager.showHoverPanel(UIPanelType.WriteEmailPanel, { Addressee: name }),
  },
  {
    name: 'BtnInvitationLegion',
    text: FriendText.InviteToLegion,
    isOffered: (_relation, { legionId }) =>
      legionId <= 0 && ModelMgr.LegionModel.getMyAuthByType(LegionAuthType.INVITE),
    run: ({ uid }) => ModelMgr.LegionModel.onReqMsgLegionInviteJoin(uid),
  },
  {
    name: 'BtnApplyFriend',
    text: FriendText.AskFriendship,
    isOffered: (relation) => relation !== FRIEND && relation !== BLACK,
    run: ({ uid }) => model().onReqMsgFriendAddFriend(uid),
  },
  {
    name: 'BtnDeleteFriend',
    text: FriendText.RemoveFriend,
    isOffered: (relation) => relation === FRIEND,
    run: ({ uid, name }) =>
      askToConfirm({
        text: FriendText.AskRemove,
        values: [name],
        onConfirm: () => model().onReqMsgFriendRemoveFriend(uid),
      }),
  },
  {
    name: 'BtnAddBlacklist',
    text: FriendText.Bar,
    isOffered: unlessBarred,
    run: ({ uid, name }) =>
      askToConfirm({ text: FriendText.AskBar, values: [name], onConfirm: () => model().onReqMsgFriendAddBlack(uid) }),
  },
  {
    name: 'BtnRemoveBlacklist',
    text: FriendText.Unbar,
    isOffered: (relation) => relation === BLACK,
    run: ({ uid }) => model().onReqMsgFriendRemoveBlack(uid),
  },
];
