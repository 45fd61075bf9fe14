/*
 * Draws one search result and lets the player open a popup about the person or ask for friendship.
 * The prefab's ref callbacks fill the fields that `setData` draws on, and `setData` keeps the
 * record that both button handlers read later. Asking only passes the uid to the model: the row
 * changes when `setData` runs again with the new status.
 */
import { Component, prefab, type Node } from '@/engine';
import { SearchType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { Body, ListRow, SecondaryButton, SignButton } from '@/ui/kit';
import { PlayerLineView, type PlayerLine } from '@/ui/player';
import { UIManager } from '@/ui/UIManager';
import { FriendText } from './FriendText';
import type { FriendSearchInfo } from './messages';

/** Somebody whom a search has found. */
class FriendAddPanelItem extends Component {
  ground!: ListRow;
  player!: PlayerLine;
  btnDetail!: Node;
  btnApply!: Node;
  appliedMark!: Node;
  private found: FriendSearchInfo | null = null;

  setData(found: FriendSearchInfo, index: number): void {
    this.found = found;
    this.node.dataId = found.basicInfo.uid;
    this.ground.draw(index);
    this.player.showBrief(found.basicInfo);
    this.appliedMark.active = found.status === SearchType.APPLIED;
    // The button and the mark share one place, 108 wide and 12 from the right, so just one of them
    // may be active.
    this.btnApply.active = !this.appliedMark.active;
  }

  onBtnEventDetail(): void {
    // A tap before the first `setData` has no record to act on and is ignored.
    if (!this.found) return;
    const WorldPosition = this.btnDetail.toWorld();
    UIManager.CommonTipsManager.showInteractivePanel({ PlayerInfo: this.found.basicInfo, WorldPosition });
  }

  onBtnEventApply(): void {
    if (this.found) ModelMgr.FriendModel.onReqMsgFriendAddFriend(this.found.basicInfo.uid);
  }
}

export const friendAddPanelItemPrefab = prefab(FriendAddPanelItem, (row) => (
  <ListRow ref={(ground) => (row.ground = ground)} left={0} right={0}>
    <PlayerLineView ref={(line) => (row.player = line)} nameWidth={252} left={12} />
    <SignButton
      ref={(button) => (row.btnDetail = button.node)}
      name="BtnDetail"
      sign="more"
      tone="soft"
      right={124}
      onClick={() => row.onBtnEventDetail()}
    />
    <SecondaryButton
      ref={(key) => (row.btnApply = key.node)}
      name="BtnApply"
      text={caption(FriendText.Apply)}
      textSize={24}
      width={108}
      height={56}
      right={12}
      onClick={() => row.onBtnEventApply()}
    />
    <Body
      ref={(label) => (row.appliedMark = label.node)}
      text={caption(FriendText.Applied)}
      tone="light"
      width={108}
      right={12}
    />
  </ListRow>
));
