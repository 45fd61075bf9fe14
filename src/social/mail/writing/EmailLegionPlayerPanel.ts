import { LegionPositionType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { MailText } from '@/social/mail/MailText';
import { UIText } from '@/ui/UIText';
import { groupOf, type PlayerGroup } from './pickerRows';
import { ReceiverPicker } from './ReceiverPicker';

function titleOf(position: LegionPositionType): number {
  if (position === LegionPositionType.LEADER) return UIText.LegionLeader;
  return position === LegionPositionType.MEMBER ? MailText.Members : MailText.Managers;
}

export class EmailLegionPlayerPanel extends ReceiverPicker {
  protected gatherGroups(): PlayerGroup[] {
    const others = Object.values(ModelMgr.LegionModel.MyLegionData?.memberList ?? {})
      .map(({ basicInfo }) => basicInfo)
      .filter(({ uid }) => !ModelMgr.PlayerModel.isMe(uid));
    return [UIText.LegionLeader, MailText.Managers, MailText.Members].map((title) =>
      groupOf(
        title,
        others.filter(({ legionPosition }) => titleOf(legionPosition) === title),
      ),
    );
  }
}
