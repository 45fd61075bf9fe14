/*
 * Builds a popup for finding players: a search line, a result caption, a result list and a hint.
 * Typed text goes straight to FriendModel, while clearing the line goes to the panel, which also
 * holds the caption, list and hint it has to switch between.
 */
import { prefab } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { FriendAddPanel } from '@/social/friends/FriendAddPanel';
import { friendAddPanelItemPrefab } from '@/social/friends/FriendAddPanelItem';
import { FriendText } from '@/social/friends/FriendText';
import { SearchLineView } from '@/ui/controls';
import { Caption, EmptyHint, grid, HoverFrame } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

/**
 * Clearing passes null to showFound, not an empty list, which keeps "no search made" distinct from
 * a search without results. The hint overlaps the list's area.
 */
export default prefab(FriendAddPanel, (panel) => (
  <HoverFrame width={640} height={600} title={caption(FriendText.SearchTitle)} onClose={() => panel.close()}>
    <SearchLineView
      hint={caption(FriendText.SearchHint)}
      left={grid.padding}
      right={grid.padding}
      top={grid.popupHead}
      onSearch={(text) => ModelMgr.FriendModel.onReqMsgFriendSearchFriend(text)}
      onClean={() => panel.showFound(null)}
    />
    <Caption ref={(label) => (panel.searchTip = label)} left={grid.padding} top={168} />
    <ScrollList
      ref={(list) => (panel.list = list)}
      name="Found"
      row={friendAddPanelItemPrefab}
      space={2}
      left={grid.padding}
      right={grid.padding}
      top={204}
      bottom={grid.margin}
    />
    <EmptyHint ref={(hint) => (panel.hint = hint)} text={caption(FriendText.HowToSearch)} y={-64} />
  </HoverFrame>
));
