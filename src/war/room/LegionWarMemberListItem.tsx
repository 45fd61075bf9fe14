/*
 * Draws one row of the member list: place, name, troops and, where allowed, a button for removal.
 * setData decides about the button and remembers the uid, which the button's handler then sends to
 * the server. The row does not remove itself; the list is redrawn when the answer arrives as an
 * event.
 */
import { Component, prefab, type Label, type Node } from '@/engine';
import { BattleWarType, LegionAuthType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { Body, ListRow, Name, QuietButton } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import type { MultiBattlePreviewMember } from '@/war/messages';
import { WarText } from '@/war/WarText';

export interface MemberEntry {
  member: MultiBattlePreviewMember;
  warType: BattleWarType;
}

class LegionWarMemberListItem extends Component {
  ground!: ListRow;
  LabSort!: Label;
  playerName!: Label;
  troops!: Label;
  BtnRemoveNode!: Node;
  private uid = 0;

  setData({ member: { uid, name, troops }, warType }: MemberEntry, index: number): void {
    const own = ModelMgr.PlayerModel.isMe(uid);
    // Camp wars never offer removal. In other wars it takes the right to create a legion battle.
    const mayRemove =
      warType !== BattleWarType.CAMP_WAR && ModelMgr.LegionModel.getMyAuthByType(LegionAuthType.CREATE_LEGION_BATTLE);
    // Kept for the button, which has no other way to know whose row it stands in.
    this.uid = this.node.dataId = uid;
    this.ground.draw(index, { own });
    // Places are counted from 1 for the reader, so index 0 shows as 1.
    this.LabSort.text = String(index + 1);
    this.playerName.text = name;
    this.troops.text = caption(UIText.TotalTroops, troops);
    // The player's own row has no button, even if he may remove others.
    this.BtnRemoveNode.active = mayRemove && !own;
  }

  onBtnEventRemove(): void {
    ModelMgr.LegionModel.onReqMsgLegionWarKickWar(this.uid);
  }
}

export const legionWarMemberListItemPrefab = prefab(LegionWarMemberListItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0}>
    <Name ref={(label) => (item.LabSort = label)} tone="soft" width={56} left={0} bold />
    <Name ref={(label) => (item.playerName = label)} left={64} maxWidth={200} overflow="shrink" />
    <Body ref={(label) => (item.troops = label)} tone="soft" left={280} />
    <QuietButton
      ref={(key) => (item.BtnRemoveNode = key.node)}
      text={caption(WarText.Remove)}
      textSize={22}
      width={104}
      height={56}
      right={8}
      onClick={() => item.onBtnEventRemove()}
    />
  </ListRow>
));
