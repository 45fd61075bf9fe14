import { prefab } from '@/engine';
import { MailText } from '@/social/mail/MailText';
import { EmailFriendPlayerPanel } from '@/social/mail/writing/EmailFriendPlayerPanel';
import { PickerFrame } from '@/social/mail/writing/ReceiverPicker';
import { UIText } from '@/ui/UIText';

export default prefab(EmailFriendPlayerPanel, (panel) => (
  <PickerFrame panel={panel} title={UIText.Friends} emptyText={MailText.NoFriends} />
));
