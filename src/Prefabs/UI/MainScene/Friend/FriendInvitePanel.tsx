/*
 * Binds the friend requests popup to its panel. ListFrame supplies both the window and the list,
 * so the single ref gives the panel its list and the two keys answer all requests at once.
 */
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { FriendInvitePanel } from '@/social/friends/FriendInvitePanel';
import { friendInvitePanelItemPrefab } from '@/social/friends/FriendInvitePanelItem';
import { FriendText } from '@/social/friends/FriendText';
import { PrimaryButton, QuietButton } from '@/ui/kit';
import { ListFrame } from '@/ui/list';

/**
 * Both keys only call the panel; neither closes the popup nor empties the list here.
 */
export default prefab(FriendInvitePanel, (panel) => (
  <ListFrame
    width={640}
    height={600}
    title={caption(FriendText.RequestsTitle)}
    onClose={() => panel.close()}
    ref={(list) => (panel.list = list)}
    name="Requests"
    row={friendInvitePanelItemPrefab}
    emptyText={caption(FriendText.NoRequests)}
    keys={[
      <QuietButton text={caption(FriendText.RefuseAll)} onClick={() => panel.onBtnEventAllRefuse()} />,
      <PrimaryButton text={caption(FriendText.AgreeAll)} onClick={() => panel.onBtnEventAllAgree()} />,
    ]}
  />
));
