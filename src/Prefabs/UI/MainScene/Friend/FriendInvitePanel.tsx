import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { FriendInvitePanel } from '@/social/friends/FriendInvitePanel';
import { friendInvitePanelItemPrefab } from '@/social/friends/FriendInvitePanelItem';
import { FriendText } from '@/social/friends/FriendText';
import { grid, HoverFrame, KeyLine, PrimaryButton, QuietButton } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

export default prefab(FriendInvitePanel, (panel) => (
  <HoverFrame width={640} height={600} title={caption(FriendText.RequestsTitle)} onClose={() => panel.close()}>
    <ScrollList
      ref={(list) => (panel.list = list)}
      name="Requests"
      row={friendInvitePanelItemPrefab}
      emptyText={caption(FriendText.NoRequests)}
      space={2}
      left={grid.padding}
      right={grid.padding}
      top={88}
      bottom={112}
    />
    <KeyLine>
      <QuietButton text={caption(FriendText.RefuseAll)} onClick={() => panel.onBtnEventAllRefuse()} />
      <PrimaryButton text={caption(FriendText.AgreeAll)} onClick={() => panel.onBtnEventAllAgree()} />
    </KeyLine>
  </HoverFrame>
));
