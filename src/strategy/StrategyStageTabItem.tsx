/*
 * Draws the tab of one phase and reports a tap on it. setData keeps what it was given, because the
 * tap needs the phase id and the lock later on. The tap goes out as a custom event and does not
 * move the selection mark: that follows when the list is filled again with a new IsSelected.
 */
import { Component, NineSlice, prefab, type Label, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Frozen } from '@/runtime/rules/records';
import { caption } from '@/runtime/text';
import { Chosen, Pressable, RedPointView, Sign, Title, type RedPoint } from '@/ui/kit';
import type { StrategyPhaseRow } from './tables';

export interface StrategyStageTabData {
  Config: Frozen<StrategyPhaseRow>;
  /** The phase has not opened. */
  IsLock: boolean;
  IsSelected: boolean;
  IsUnGetReward: boolean;
}

/** The tab of a phase. */
class StrategyStageTabItem extends Component {
  ground!: NineSlice;
  LabTitle!: Label;
  ImgLock!: Node;
  ImgSelected!: Node;
  ImgRedPoint!: RedPoint;
  private data!: StrategyStageTabData;

  setData(data: StrategyStageTabData): void {
    this.data = data;
    this.ground.frame = `Strategy/${ResTableMgr.GetResourceNameByID(data.Config.bg)}`;
    this.LabTitle.text = caption(data.Config.phaseName);
    // One flag drives three things: the title and the ground turn grey and the lock appears.
    this.LabTitle.node.gray = this.ground.node.gray = this.ImgLock.active = data.IsLock;
    this.ImgSelected.active = data.IsSelected;
    // True becomes 1, so the point tells that something waits but not how much.
    this.ImgRedPoint.count = Number(data.IsUnGetReward);
  }

  onBtnEventSelected(): void {
    const { IsLock, Config } = this.data;
    // A locked tab still takes the press, but no selection goes out.
    if (!IsLock) EventMgr.emit(CustomEvents.StrategySelectedStageTab, Config.phaseId);
  }
}

export const stageTabPrefab = prefab(StrategyStageTabItem, (tab) => (
  <Pressable width={200} height={72} sound={EffectType.switch} onClick={() => tab.onBtnEventSelected()}>
    <NineSlice ref={(ground) => (tab.ground = ground)} fill />
    <Title ref={(label) => (tab.LabTitle = label)} size={28} />
    <Sign ref={({ node }) => (tab.ImgLock = node)} sign="lock" size={24} tone="muted" right={12} />
    <Chosen ref={({ node }) => (tab.ImgSelected = node)} />
    <RedPointView ref={(point) => (tab.ImgRedPoint = point)} plain right={0} top={0} />
  </Pressable>
));
