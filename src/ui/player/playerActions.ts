import type { PlayerBrief } from '@/player/messages';
import { FriendType, LegionAuthType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { askToConfirm } from '@/ui/dialog/confirm';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';

export interface PlayerAction {
  name: string;
  text: number;
  /** `relation` is -1 for a stranger. */
  isOffered(relation: FriendType | -1, player: PlayerBrief): boolean;
  /** Is put first, with the player's name in it. */
  question?: number;
  run(player: PlayerBrief): void;
}

const { FRIEND, BLACK } = FriendType;

const model = () => ModelMgr.FriendModel;
const unlessBarred: PlayerAction['isOffered'] = (relation) => relation !== BLACK;

/** What can be done about another player, in the order of a menu. */
export const PLAYER_ACTIONS: readonly PlayerAction[] = [
  {
    name: 'BtnPersonalInfo',
    text: UIText.PersonalInfo,
    isOffered: () => true,
    run: (player) => UIManager.showHoverPanel(UIPanelType.PlayerInfoPanel, player),
  },
  {
    name: 'BtnPrivateChat',
    text: UIText.PrivateChat,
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
    text: UIText.InviteToLegion,
    isOffered: (_relation, { legionId }) =>
      legionId <= 0 && ModelMgr.LegionModel.getMyAuthByType(LegionAuthType.INVITE),
    run: ({ uid }) => ModelMgr.LegionModel.onReqMsgLegionInviteJoin(uid),
  },
  {
    name: 'BtnApplyFriend',
    text: UIText.AskFriendship,
    isOffered: (relation) => relation !== FRIEND && relation !== BLACK,
    run: ({ uid }) => model().onReqMsgFriendAddFriend(uid),
  },
  {
    name: 'BtnDeleteFriend',
    text: UIText.RemoveFriend,
    isOffered: (relation) => relation === FRIEND,
    question: UIText.AskRemove,
    run: ({ uid }) => model().onReqMsgFriendRemoveFriend(uid),
  },
  {
    name: 'BtnAddBlacklist',
    text: UIText.Bar,
    isOffered: unlessBarred,
    question: UIText.AskBar,
    run: ({ uid }) => model().onReqMsgFriendAddBlack(uid),
  },
  {
    name: 'BtnRemoveBlacklist',
    text: UIText.Unbar,
    isOffered: (relation) => relation === BLACK,
    run: ({ uid }) => model().onReqMsgFriendRemoveBlack(uid),
  },
];

export function actionsOn(player: PlayerBrief): PlayerAction[] {
  const relation = model().checkFriendFrom(player.uid);
  return PLAYER_ACTIONS.filter((action) => action.isOffered(relation, player));
}

/** `onDone` is not called when the question is answered with no. */
export function perform(action: PlayerAction, player: PlayerBrief, onDone?: () => void): void {
  const onConfirm = () => {
    action.run(player);
    onDone?.();
  };
  if (action.question) askToConfirm({ text: action.question, values: [player.name], onConfirm });
  else onConfirm();
}
