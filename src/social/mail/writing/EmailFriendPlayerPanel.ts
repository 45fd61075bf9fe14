/*
 * Feeds ReceiverPicker a single group, holding whatever friends() gives when the groups are
 * gathered.
 */
import { MailText } from '@/social/mail/MailText';
import { friends } from '@/ui/player';
import { groupOf, type PlayerGroup } from './pickerRows';
import { ReceiverPicker } from './ReceiverPicker';

export class EmailFriendPlayerPanel extends ReceiverPicker {
  protected gatherGroups(): PlayerGroup[] {
    return [groupOf(MailText.AllFriends, friends())];
  }
}
