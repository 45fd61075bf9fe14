/*
 * Draws the title row of a group with its arrow, name, counts and unread total. A tap folds
 * nothing by itself: it emits the group as an event, and the arrow turns when `setData` runs again
 * after `IsOpen` has changed.
 */
import { Component, prefab, type Label, type Node } from '@/engine';
import { FriendListTmepType } from '@/runtime/config/ClientEnum';
import { FriendType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { caption } from '@/runtime/text';
import { Body, Pressable, RedPointView, Sign, Well, type RedPoint } from '@/ui/kit';
import type { ContactGroup, LiaisonData } from './ContactGroup';
import { FriendText } from './FriendText';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    ClickFriendListTitle: ContactGroup;
  }
}

/**
 * `setData` looks titles up here without a fallback, so a new kind of group needs an entry.
 */
const TITLES = {
  [FriendType.FRIEND]: FriendText.Friends,
  [FriendType.COMMON]: FriendText.CommonContacts,
  [FriendType.BLACK]: FriendText.BlackList,
};

/** The row that folds and unfolds a group of contacts. */
class FriendListTitle extends Component {
  arrow!: Node;
  label!: Label;
  redPoint!: RedPoint;
  private group: ContactGroup | null = null;

  setData(group: LiaisonData): void {
    if (group.Type !== FriendListTmepType.Title) return;
    const title = caption(TITLES[group.FriendType]);
    this.group = group;
    this.arrow.angle = group.IsOpen ? -90 : 0;
    this.redPoint.count = group.RedPointNum;
    // The black list gives its total alone, as in 黑名单（1）. The others put the number online before
    // the total, as in 我的好友（1/2） for one of two.
    this.label.text =
      group.FriendType === FriendType.BLACK
        ? caption(FriendText.GroupTitle, title, group.TotalNum)
        : caption(FriendText.GroupTitleOnline, title, group.OnlineNum, group.TotalNum);
  }

  onBtnEventOpen(): void {
    if (this.group) EventMgr.emit(CustomEvents.ClickFriendListTitle, this.group);
  }
}

export const friendListTitlePrefab = prefab(FriendListTitle, (row) => (
  <Pressable left={0} right={0} height={64} onClick={() => row.onBtnEventOpen()}>
    <Well fill />
    <Sign ref={(arrow) => (row.arrow = arrow.node)} sign="next" tone="light" left={12} />
    <Body ref={(label) => (row.label = label)} tone="soft" left={52} />
    <RedPointView ref={(point) => (row.redPoint = point)} right={18} top={18} />
  </Pressable>
));
