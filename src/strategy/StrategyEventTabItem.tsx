/*
 * Draws one entry in the list of events, either an opened event with its title or a lock in its
 * place. The data given to setData decides between the two, and is kept so that a click can name
 * the event. The click goes out as a global event with the event's id; the tab does not select
 * itself, but waits for new data with IsSelected set.
 */
import { Component, NineSlice, prefab, type Label, type Node } from '@/engine';
import { EventState } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import type { Frozen } from '@/runtime/rules/records';
import { caption } from '@/runtime/text';
import { Caption, Column, Name, palette, Pressable, RedPointView, Sign, type RedPoint } from '@/ui/kit';
import type { StrategyEventInfo } from './messages';
import { StrategyText } from './StrategyText';
import type { StrategyEventRow } from './tables';

export interface StrategyEventTabData {
  ServerData: StrategyEventInfo;
  Config: Frozen<StrategyEventRow>;
  IsSelected: boolean;
  IsUnGetReward: boolean;
}

/** The tab of an event, or of those that the phase still has in store. */
class StrategyEventTabItem extends Component {
  ground!: NineSlice;
  Normal!: Node;
  Lock!: Node;
  LabTitle!: Label;
  LabEnd!: Label;
  ImgRedPoint!: RedPoint;
  /**
   * Null both before the first setData and for a lock; a click does nothing in either case.
   */
  private data: StrategyEventTabData | null = null;

  /** Nothing stands for the lock. */
  setData(data: StrategyEventTabData | null): void {
    this.data = data;
    this.Normal.active = data !== null;
    this.Lock.active = data === null;
    // Null data falls to the unselected ground, so a tab reused as a lock loses its highlight.
    this.ground.frame = data?.IsSelected ? 'Kit/side-tab-on' : 'Kit/side-tab';
    // The red point takes a count: true becomes 1, while false or a lock becomes 0.
    this.ImgRedPoint.count = Number(data?.IsUnGetReward ?? false);
    // A lock leaves the old title in place, which does not show because Normal is inactive.
    if (!data) return;
    this.LabTitle.text = caption(data.Config.eventName);
    this.LabTitle.color = data.IsSelected ? palette.text : palette.soft;
    // Every state other than ON_GOING brings up the caption for an ended event.
    this.LabEnd.node.active = data.ServerData.state !== EventState.ON_GOING;
  }

  onBtnEventSelected(): void {
    if (this.data) EventMgr.emit(CustomEvents.StrategySelectedEventTab, this.data.Config.eventId);
  }
}

export const eventTabPrefab = prefab(StrategyEventTabItem, (tab) => (
  <Pressable width={200} height={72} onClick={() => tab.onBtnEventSelected()}>
    <NineSlice ref={(ground) => (tab.ground = ground)} fill />
    <Column ref={(node) => (tab.Normal = node)} align="start" gap={0} left={20}>
      <Name ref={(label) => (tab.LabTitle = label)} maxWidth={168} overflow="shrink" />
      <Caption ref={(label) => (tab.LabEnd = label)} text={caption(StrategyText.Ended)} size={18} />
    </Column>
    <Sign ref={({ node }) => (tab.Lock = node)} name="Lock" sign="lock" tone="muted" />
    <RedPointView ref={(point) => (tab.ImgRedPoint = point)} plain right={0} top={0} />
  </Pressable>
));
