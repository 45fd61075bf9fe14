import { NineSlice, Sprite, type Label, type Node, type NodeProps } from '@/engine';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { TimeMgr } from '@/runtime/TimeMgr';
import { isRunning } from '@/starship/rules/waits';
import { Body, Caption, Chosen, Column, palette, Pressable, Row, SheetEffect, Sign } from '@/ui/kit';
import { CountdownView, type CountdownLabel, type Span } from '@/ui/time';

const ARROWS = {
  ready: { frame: 'Common/Common_icon_tishi_jiantou01', size: 32 },
  waiting: { frame: 'Common/Common_icon_tishi_jiantou02', size: 24 },
};

interface TileLook {
  name: string;
  frame: string;
  level: number;
  maxLv: number;
  /** Whether the next level's prerequisites are met, and whether its cost is. */
  isAllowed: boolean;
  isAffordable: boolean;
  /** Its `endTime` is 0 while nothing runs. */
  build: Span;
}

/** The tile of something that rises level by level: locked, ready to rise, or rising. */
export abstract class UpgradeTile extends Pressable {
  picture!: Sprite;
  nameLabel!: Label;
  levelLabel!: Label;
  lock!: Node;
  arrow!: Sprite;
  build!: CountdownLabel;
  light!: Node;
  levelUp!: Node;

  /** Off, the tile keeps the picture that it was given. */
  showsPicture = true;
  /** Off, it shows name and level alone. */
  showsState = true;

  /** The ground of a tile that can still rise. */
  groundFrame = 'Kit/key';

  /** Reads its model and calls `draw`. */
  abstract refresh(): void;

  isSelected(): boolean {
    return this.light.active;
  }

  setSelected(selected: boolean): void {
    if (selected === this.isSelected()) return;
    this.light.active = selected;
    this.refresh();
  }

  playAnimevelup(): void {
    SoundManager.playEffectByID(EffectType.complete_tip);
    // On a tab that is not shown it would wait, and play long after the event.
    if (!this.isRunning) return;
    this.levelUp.active = false;
    this.levelUp.active = true;
  }

  protected draw(look: TileLook): void {
    this.nameLabel.text = look.name;
    this.levelLabel.text = `${look.level}/${look.maxLv}`;
    if (this.showsPicture) this.picture.frame = look.frame;
    const isFinished = this.showsState && look.level >= look.maxLv;
    this.node.requireComponent(NineSlice).frame = isFinished ? 'Kit/key-quiet' : this.groundFrame;
    this.nameLabel.color = isFinished ? palette.soft : palette.text;
    if (this.showsState) this.drawState(look);
  }

  private drawState({ level, maxLv, isAllowed, isAffordable, build }: TileLook): void {
    const isRising = isRunning(build);
    const isLocked = !isRising && level === 0 && !isAllowed;
    this.node.gray = this.lock.active = isLocked;
    this.levelLabel.node.active = !isLocked;
    this.arrow.node.active = !isLocked && !isRising && level < maxLv;
    const { frame, size } = isAllowed && isAffordable ? ARROWS.ready : ARROWS.waiting;
    this.arrow.frame = frame;
    this.arrow.node.setSize(size, size);
    this.build.node.active = TimeMgr.isTimestampAvailable(build.endTime);
    if (isRising) this.build.countTo(build.endTime, build.seconds);
  }
}

type PartProps = NodeProps & { tile: UpgradeTile };

// The parts that every form of the tile has.

export const TileLevel = ({ tile }: PartProps) => (
  <Row gap={6} height={28}>
    <Sign ref={(sign) => (tile.lock = sign.node)} name="Lock" sign="lock" size={24} tone="muted" active={false} />
    <Caption ref={(label) => (tile.levelLabel = label)} name="Level" tone="soft" />
    <Sprite ref={(arrow) => (tile.arrow = arrow)} name="Arrow" active={false} />
  </Row>
);

export const TileBuild = ({ tile, ...box }: PartProps) => (
  <CountdownView
    ref={(view) => (tile.build = view)}
    name="Build"
    active={false}
    onFinished={() => (tile.build.node.active = false)}
    {...box}
  />
);

/** The rise is shown in the middle of the box that it is given, by default of the whole tile. */
export const TileLights = ({ tile, ...box }: PartProps) => (
  <node fill>
    <Chosen ref={(light) => (tile.light = light.node)} active={false} keepsColour />
    <SheetEffect
      ref={(effect) => (tile.levelUp = effect.node)}
      name="LevelUp"
      sheet="levelUp"
      {...box}
      active={false}
      onFinished={() => (tile.levelUp.active = false)}
    />
  </node>
);

export const TILE_SIZE = { width: 196, height: 100 };

/** The usual form. */
export const TileFace = ({ tile }: PartProps) => (
  <NineSlice {...TILE_SIZE}>
    <Sprite ref={(picture) => (tile.picture = picture)} left={12} width={52} height={52} />
    <Column left={72} right={12} y={3} gap={-4} align="start">
      <Body ref={(label) => (tile.nameLabel = label)} bold />
      <TileLevel tile={tile} />
      <TileBuild tile={tile} width={112} />
    </Column>
    <TileLights tile={tile} left={12} width={52} scale={0.8} />
  </NineSlice>
);
