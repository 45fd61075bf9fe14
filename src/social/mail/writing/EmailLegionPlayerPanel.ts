/*
 * Sorts the player's legion mates into three groups for ReceiverPicker: the leader, the managers
 * and the members, in that order.
 */
import { LegionPositionType } from '@/runtime/config/CommonEnum';
import { MailText } from '@/social/mail/MailText';
import { legionMates } from '@/ui/player';
import { UIText } from '@/ui/UIText';
import { groupOf, type PlayerGroup } from './pickerRows';
import { ReceiverPicker } from './ReceiverPicker';

/**
 * Any position besides LEADER and MEMBER counts as a manager, so no mate is left without a group.
 */
function titleOf(position: LegionPositionType): number {
  if (position === LegionPositionType.LEADER) return UIText.LegionLeader;
  return position === LegionPositionType.MEMBER ? MailText.Members : MailText.Managers;
}

export class EmailLegionPlayerPanel extends ReceiverPicker {
  protected gatherGroups(): PlayerGroup[] {
    const mates = legionMates();
    // These must be the same three ids that titleOf can return; mates whose title is missing here
    // would not be offered.
    return [UIText.LegionLeader, MailText.Managers, MailText.Members].map((title) =>
      groupOf(
        title,
        mates.filter(({ legionPosition }) => titleOf(legionPosition) === title),
      ),
    );
  }
}
