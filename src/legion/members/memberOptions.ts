/*
 * Builds the entries of a member's menu: the general player actions first, then handing over,
 * appointing and kicking, each if the viewer's authorities allow it. The rights are read once,
 * when the menu is built.
 */
import { LegionText } from '@/legion/LegionText';
import type { PlayerBrief } from '@/player/messages';
import { LegionAuthType, LegionPositionType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { askToConfirm } from '@/ui/dialog/confirm';
import { actionsOn, perform } from '@/ui/player/playerActions';

export interface MemberOption {
  text: number;
  isHarsh?: boolean;
  act(): void;
}

/** What anybody can do about a player, then what the viewer's position allows him. */
export function optionsFor(member: PlayerBrief, bar: { close: () => void; designate: () => void }): MemberOption[] {
  const { uid, name, legionPosition } = member;
  const model = ModelMgr.LegionModel;
  // Returns the option's act() without running it. The request goes out, and the menu closes, only
  // once the player confirms; otherwise the menu stays.
  const asking = (text: LegionText, values: string[], send: () => void) => () =>
    askToConfirm({
      text,
      values,
      onConfirm() {
        send();
        bar.close();
      },
    });
  const options: MemberOption[] = actionsOn(member).map((action) => ({
    text: action.text,
    act: () => perform(action, member, bar.close),
  }));
  if (model.getMyAuthByType(LegionAuthType.CHANGE_LEADER)) {
    const values = [model.getLegionPositionName(LegionPositionType.LEADER), name];
    const act = asking(LegionText.ConfirmHandOver, values, () => model.onReqMsgLegionLeaderTransfer(uid));
    options.push({ text: LegionText.HandOver, act });
  }
  if (model.getMyAuthByType(LegionAuthType.JOB_DISTRIBUTION))
    options.push({ text: LegionText.Appoint, act: bar.designate });
  // The authority alone is not enough: the viewer's number must also be lower. Position 2 may kick
  // 3, but not another 2.
  if (model.getMyAuthByType(LegionAuthType.KICK) && (model.getSelfLegionPositionID() ?? Infinity) < legionPosition) {
    const act = asking(LegionText.ConfirmKick, [name], () => model.onReqMsgLegionKickMember(uid));
    options.push({ text: LegionText.Kick, isHarsh: true, act });
  }
  return options;
}
