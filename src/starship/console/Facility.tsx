import { element, NineSlice, prefab, Sprite, type Label, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { buildSpanOf, facilityFrame, nextLevelOf, type FacilityData } from '@/starship/FacilityData';
import { isRunning } from '@/starship/rules/waits';
import { Body, Caption, Chosen, Column, Pressable, Row, SheetEffect, Sign, type BoxProps } from '@/ui/kit';
import { CountdownView, type CountdownLabel } from '@/ui/time';

const ARROWS = { ready: 'Common/Common_icon_tishi_jiantou01', waiting: 'Common/Common_icon_tishi_jiantou02' };

/** A facility's tile: its name, its level, and whether it is locked, being built or ready to rise. */
export class Facility extends Pressable {
  picture!: Sprite;
  nameLabel!: Label;
  levelLabel!: Label;
  lock!: Node;
  arrow!: Sprite;
  build!: CountdownLabel;
  light!: Node;
  levelUp!: Node;

  /** The facility id. */
  Key = 0;
  /** Off, the tile keeps the picture that it was given. */
  showsPicture = true;
  /** Off, it shows name and level alone. */
  showsState = true;

  isSelected(): boolean {
    return this.light.active;
  }

  setSelected(selected: boolean): void {
    if (selected === this.isSelected()) return;
    this.light.active = selected;
    this.refresh();
  }

  playAnimevelup(): void {
    // On a tab that is not shown it would wait, and play long after the event.
    if (!this.isRunning) return;
    this.levelUp.active = false;
    this.levelUp.active = true;
  }

  refresh(): void {
    const facility = ModelMgr.ConsoleModel.getFacilityDataByID(this.Key);
    this.node.active = facility !== undefined;
    if (!facility) return;
    const { name, icon, selIcon, maxLv } = facility.Config;
    this.nameLabel.text = caption(name);
    this.levelLabel.text = `${facility.ServerData.level}/${maxLv}`;
    if (this.showsPicture) this.picture.frame = facilityFrame(this.isSelected() ? selIcon : icon);
    if (this.showsState) this.drawState(facility);
  }

  protected override click(): void {
    super.click();
    EventMgr.emit(CustomEvents.SelectedFacility, this.Key);
  }

  private drawState(facility: FacilityData): void {
    const { level, queueInfo } = facility.ServerData;
    const isBuilding = isRunning(queueInfo);
    const isAllowed = ModelMgr.ConsoleModel.checkMeetPreconditions(this.Key);
    const isLocked = !isBuilding && level === 0 && !isAllowed;
    this.node.gray = this.lock.active = isLocked;
    this.levelLabel.node.active = !isLocked;
    this.arrow.node.active = !isLocked && !isBuilding && nextLevelOf(facility) !== undefined;
    this.arrow.frame =
      isAllowed && ModelMgr.ConsoleModel.checkAdequateResources(this.Key) ? ARROWS.ready : ARROWS.waiting;
    const { endTime, seconds } = buildSpanOf(facility);
    this.build.node.active = TimeMgr.isTimestampAvailable(endTime);
    if (isBuilding) this.build.countTo(endTime, seconds);
  }
}

// The parts that every form of the tile has.

export const TileLevel = ({ tile }: { tile: Facility }) => (
  <Row gap={6} height={28}>
    <Sign ref={(sign) => (tile.lock = sign.node)} name="Lock" sign="lock" size={24} tone="muted" active={false} />
    <Caption ref={(label) => (tile.levelLabel = label)} name="Level" tone="soft" />
    <Sprite ref={(arrow) => (tile.arrow = arrow)} name="Arrow" width={24} height={24} active={false} />
  </Row>
);

export const TileBuild = ({ tile, ...box }: Omit<BoxProps, 'ref'> & { tile: Facility }) => (
  <CountdownView
    ref={(view) => (tile.build = view)}
    name="Build"
    active={false}
    onFinished={() => (tile.build.node.active = false)}
    {...box}
  />
);

export const TileLights = ({ tile }: { tile: Facility }) => (
  <node fill>
    <Chosen ref={(light) => (tile.light = light.node)} active={false} keepsColour />
    <SheetEffect
      ref={(effect) => (tile.levelUp = effect.node)}
      name="LevelUp"
      sheet="levelUp"
      active={false}
      onFinished={() => (tile.levelUp.active = false)}
    />
  </node>
);

export const facilityPrefab = prefab(Facility, (tile) => (
  <NineSlice frame="Kit/key-quiet" width={200} height={116}>
    <Row gap={10}>
      <Sprite ref={(picture) => (tile.picture = picture)} width={56} height={56} />
      <Column gap={0} width={112} align="start">
        <Body ref={(label) => (tile.nameLabel = label)} bold />
        <TileLevel tile={tile} />
        <TileBuild tile={tile} width={112} />
      </Column>
    </Row>
    <TileLights tile={tile} />
  </NineSlice>
));

export const FacilityView = element(facilityPrefab);
