/*
 * Draws one request for friendship with its two answer keys. `setData` keeps the uid that the keys
 * hand to the model, and the row does not remove itself, because the panel refills its list when
 * the answer has arrived.
 */
import { Component, prefab } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { ListRow, QuietButton, SecondaryButton } from '@/ui/kit';
import { PlayerLineView, type PlayerLine } from '@/ui/player';
import { FriendText } from './FriendText';
import type { FriendAskInfo } from './messages';

/**
 * Both keys spread this, so they stay alike. The width ties in with their offsets: the right key
 * covers 12 to 104, which leaves 8 before the other begins at 112.
 */
const KEY = { width: 92, height: 56, textSize: 24, sound: EffectType.None };

/** Somebody's request for friendship. */
class FriendInvitePanelItem extends Component {
  ground!: ListRow;
  player!: PlayerLine;
  private uid = 0;

  setData({ basicInfo }: FriendAskInfo, index: number): void {
    this.uid = this.node.dataId = basicInfo.uid;
    this.ground.draw(index);
    this.player.showBrief(basicInfo);
  }

  onBtnEventRefuse(): void {
    ModelMgr.FriendModel.onReqMsgFriendRefuse(this.uid);
  }

  onBtnEventAgree(): void {
    ModelMgr.FriendModel.onReqMsgFriendAgree(this.uid);
  }
}

export const friendInvitePanelItemPrefab = prefab(FriendInvitePanelItem, (row) => (
  <ListRow ref={(ground) => (row.ground = ground)} left={0} right={0}>
    <PlayerLineView ref={(line) => (row.player = line)} nameWidth={228} left={12} />
    <QuietButton
      name="BtnRefuse"
      text={caption(FriendText.Refuse)}
      {...KEY}
      right={112}
      onClick={() => row.onBtnEventRefuse()}
    />
    <SecondaryButton
      name="BtnAgree"
      text={caption(FriendText.Agree)}
      {...KEY}
      right={12}
      onClick={() => row.onBtnEventAgree()}
    />
  </ListRow>
));
