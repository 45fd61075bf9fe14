import { FriendType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { MailText } from '@/social/mail/MailText';
import { groupOf, type PlayerGroup } from './pickerRows';
import { ReceiverPicker } from './ReceiverPicker';

export class EmailFriendPlayerPanel extends ReceiverPicker {
  protected gatherGroups(): PlayerGroup[] {
    const friends = ModelMgr.FriendModel.getFriendListByType(FriendType.FRIEND).map(
      ({ ServerData }) => ServerData.basicInfo,
    );
    return [groupOf(MailText.AllFriends, friends)];
  }
}
