/*
 * Draws one member's row in the legion's member list and offers the way into the menu for that
 * member. setData() takes a LegionMemberInfo, keeps its PlayerBrief and writes the rest into the
 * nodes that the prefab's refs have put into the fields, so the refs must be set before it runs. A
 * press on the row emits ShowLegionMemberManageBar with the kept brief, and whoever listens opens
 * the menu.
 */
import { Component, prefab, type Label, type Node } from '@/engine';
import type { LegionMemberInfo } from '@/legion/messages';
import type { PlayerBrief } from '@/player/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, levelText } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Body, ListRow, Name, palette, Pressable, Sign } from '@/ui/kit';
import { PlayerHead, type CommonHead } from '@/ui/player';
import { UIText } from '@/ui/UIText';
import { PositionTagView, type PositionTag } from './PositionTag';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    /**
     * Merged into the shared Events interface, so that the emit below and the listener in
     * LegionMemberPanel are checked against the same payload.
     */
    ShowLegionMemberManageBar: PlayerBrief;
  }
}

/** Where each column begins; all but the name do so in the part that keeps to the right edge. */
export const MEMBER_COLUMNS = { name: 20, position: 0, level: 200, activity: 340, state: 490 };
/**
 * Spread into the rows here and into the heading strip of LegionMemberPanel; one box for both
 * keeps headings and values in line.
 */
export const RIGHT_COLUMNS = { right: 0, top: 0, bottom: 0, width: 714 };

class LegionMemberListItem extends Component {
  ground!: ListRow;
  head!: CommonHead;
  nameLabel!: Label;
  position!: PositionTag;
  level!: Label;
  activity!: Label;
  state!: Label;
  operateKey!: Node;
  private member: PlayerBrief | null = null;

  /**
   * Both outcomes of each condition are written, so a second call leaves no colour or hidden key
   * behind from the member before.
   */
  setData({ basicInfo, activityValue, lastLogoutTime }: LegionMemberInfo, index: number): void {
    const own = ModelMgr.PlayerModel.isMe(basicInfo.uid);
    this.member = basicInfo;
    this.node.dataId = basicInfo.uid;
    this.ground.draw(index, { own });
    this.head.load({ HeadID: basicInfo.headId, MilitaryRankID: basicInfo.militaryRank });
    this.nameLabel.text = basicInfo.name;
    this.nameLabel.color = own ? palette.warm : palette.text;
    this.position.shown = basicInfo.legionPosition;
    this.level.text = levelText(basicInfo.level);
    this.activity.text = String(activityValue);
    // A time of 0 means online. Any other is divided by 1000 first, so 90000 is passed on as 90.
    this.state.text = lastLogoutTime ? TimeMgr.getPastTimesStr(lastLogoutTime / 1000) : caption(UIText.Online);
    this.state.color = lastLogoutTime ? palette.muted : palette.good;
    // The key fills the row and holds the "more" sign, so on the player's own row both the press
    // and the sign go.
    this.operateKey.active = !own;
  }

  onBtnEventOperate(): void {
    // Until setData() has run there is no member, and a press does nothing.
    if (this.member) EventMgr.emit(CustomEvents.ShowLegionMemberManageBar, this.member);
  }
}

export const legionMemberListItemPrefab = prefab(LegionMemberListItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0}>
    <PlayerHead ref={(head) => (item.head = head)} width={54} height={56} left={MEMBER_COLUMNS.name} />
    <Name ref={(label) => (item.nameLabel = label)} bold maxWidth={272} overflow="shrink" left={92} />
    <node {...RIGHT_COLUMNS}>
      <PositionTagView ref={(tag) => (item.position = tag)} left={MEMBER_COLUMNS.position} />
      <Name ref={(label) => (item.level = label)} left={MEMBER_COLUMNS.level} />
      <Name ref={(label) => (item.activity = label)} left={MEMBER_COLUMNS.activity} />
      <Body ref={(label) => (item.state = label)} left={MEMBER_COLUMNS.state} />
    </node>
    <Pressable
      ref={(key) => (item.operateKey = key.node)}
      name="BtnOperate"
      fill
      onClick={() => item.onBtnEventOperate()}
    >
      <Sign sign="more" tone="soft" right={24} />
    </Pressable>
  </ListRow>
));
