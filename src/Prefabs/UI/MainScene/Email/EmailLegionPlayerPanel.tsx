import { prefab } from '@/engine';
import { MailText } from '@/social/mail/MailText';
import { EmailLegionPlayerPanel } from '@/social/mail/writing/EmailLegionPlayerPanel';
import { PickerFrame } from '@/social/mail/writing/ReceiverPicker';
import { UIText } from '@/ui/UIText';

export default prefab(EmailLegionPlayerPanel, (panel) => (
  <PickerFrame panel={panel} title={UIText.Legion} emptyText={MailText.NoMembers} />
));
