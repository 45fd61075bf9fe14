import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { FriendAddPanel } from '@/social/friends/FriendAddPanel';
import { friendAddPanelItemPrefab } from '@/social/friends/FriendAddPanelItem';
import { FriendText } from '@/social/friends/FriendText';
import { Caption, EmptyHint, grid, HoverFrame, Input, PrimaryButton, SignButton } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

const BAR = { top: 88, height: 64 };

export default prefab(FriendAddPanel, (panel) => (
  <HoverFrame width={640} height={600} title={caption(FriendText.SearchTitle)} onClose={() => panel.close()}>
    <Input
      ref={(box) => (panel.editBox = box)}
      name="EditSearch"
      {...BAR}
      left={grid.padding}
      right={240}
      placeholder={caption(FriendText.SearchHint)}
      maxLength={14}
      onChange={() => panel.onTextChanged()}
      onSubmit={() => panel.onBtnEventSearch()}
    />
    <SignButton
      ref={(button) => (panel.btnClean = button.node)}
      name="BtnClean"
      sign="close"
      size={28}
      tone="soft"
      top={BAR.top}
      right={240}
      onClick={() => panel.onBtnEventClean()}
    />
    <PrimaryButton
      name="BtnSearch"
      sign="search"
      text={caption(FriendText.Search)}
      {...BAR}
      width={192}
      right={grid.padding}
      onClick={() => panel.onBtnEventSearch()}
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
