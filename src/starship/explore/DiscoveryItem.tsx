/*
 * Draws one exploration task as a row and lets the player ask for its start. `setData` looks up
 * the task's table row, fills the labels and stores a `TaskOffer`, then `drawState` switches
 * between the looks of an offer and of a running task. A click emits the stored offer as
 * `DealDiscoveryTask`; the hangar panel listens for it and opens the confirmation.
 */
import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { PropValueShowType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { getItemOrEquipNameColor } from '@/runtime/looks';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { getPropShowValue } from '@/runtime/rules/numbers';
import { MINUTE } from '@/runtime/rules/time';
import { caption, showTip } from '@/runtime/text';
import { chanceOf, isUnderWay, type Odds } from '@/starship/rules/exploration';
import { Body, Fact, grid, Heading, Lead, ListRow, palette, Row, SecondaryButton, Sign } from '@/ui/kit';
import { CountdownView, type CountdownLabel } from '@/ui/time';
import { UIText } from '@/ui/UIText';
import { DiscoveryText } from './DiscoveryText';
import type { ExploreTask } from './messages';

export interface TaskOffer {
  taskId: number;
  name: string;
  /** The frame of its danger marks. */
  icon: string;
  /** In ten-thousandths. */
  succRate: number;
}

/**
 * Declaration merging adds the event to the shared map, so its name is tied to a `TaskOffer`
 * payload.
 */
declare module '@/runtime/config/CustomEvents' {
  interface Events {
    DealDiscoveryTask: TaskOffer;
  }
}

const OFFER_TIME_COLOR = '#6df7fa';
/**
 * Used both for the box at the right edge and for the offset of the countdown beside it, so a new
 * width moves the two together.
 */
const KEY_WIDTH = 136;

/**
 * Takes ten-thousandths: 9750 is shown as 97.5%.
 */
export const chanceText = (chance: number): string => getPropShowValue(chance, PropValueShowType.ExtremeRatio);

export interface DiscoveryItemData {
  task: ExploreTask;
  /** What would be added to its own chance if it began now. */
  odds: Odds;
}

/** A task: on offer until its signal is lost, or under way until its outcome is known. */
class DiscoveryItem extends Component {
  ground!: ListRow;
  picture!: Sprite;
  title!: Label;
  danger!: Sprite;
  duration!: Label;
  chance!: Label;
  chancePart!: Node;
  timeCaption!: Label;
  timeLeft!: CountdownLabel;
  exploringMark!: Node;
  btnExplore!: Node;
  /**
   * Null until a task with a table row was drawn.
   */
  private offer: TaskOffer | null = null;

  setData({ task, odds }: DiscoveryItemData, index: number): void {
    const row = ResTableMgr.row(ResTableNames.exploreTaskCfg, task.id);
    // A task without a table row leaves the row as it was.
    if (!row) return;
    const icon = `Common/Common_icon_landu_0${row.taskQuality}`;
    // `succRate` is the task's own chance here; the hangar's share is added only when the panel
    // handles the event.
    this.offer = { taskId: task.id, name: caption(row.taskName), icon, succRate: row.successRate };
    this.picture.frame = `Explore/${ResTableMgr.GetResourceNameByID(row.taskIcon)}`;
    this.title.text = this.offer.name;
    this.title.color = getItemOrEquipNameColor(row.taskQuality);
    this.danger.frame = icon;
    // Rounded down, so a remainder of less than a minute is not shown.
    this.duration.text = Math.floor(row.exploreTime / MINUTE) + caption(UIText.Minutes);
    // The label shows the whole chance, the hangar's odds together with the task's own rate,
    // unlike the stored offer.
    this.chance.text = chanceText(chanceOf({ ...odds, base: row.successRate }));
    this.drawState(task, index);
  }

  onClickExplore(): void {
    // Checked at the click, so it follows the tasks running at that moment. The button stays
    // visible when the limit is reached, and the tip tells why nothing starts.
    if (!ModelMgr.DiscoveryModel.canDoTask()) showTip(DiscoveryText.TooManyRunning);
    else if (this.offer) EventMgr.emit(CustomEvents.DealDiscoveryTask, this.offer);
  }

  private drawState(task: ExploreTask, index: number): void {
    const isOut = isUnderWay(task);
    this.ground.draw(index, { chosen: isOut });
    this.exploringMark.active = isOut;
    // What counted was settled as the drones set out.
    this.btnExplore.active = this.chancePart.active = !isOut;
    this.btnExplore.dataId = task.id;
    this.timeCaption.text = caption(isOut ? DiscoveryText.BackIn : DiscoveryText.GoneIn);
    this.timeLeft.color = isOut ? palette.good : OFFER_TIME_COLOR;
    // A running task ignores `deleteTime`: one that finishes in five hours, though its offer would
    // have ended in four, counts down from five.
    this.timeLeft.countTo(isOut ? task.finishTime : task.deleteTime);
  }
}

/**
 * The exploring mark and the explore button share one box at the right; `drawState` shows one of
 * them at a time. Both refs keep the node and not the control, because only `active` and `dataId`
 * are set on them.
 */
export const discoveryItemPrefab = prefab(DiscoveryItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0} height={104}>
    <Sprite ref={(picture) => (item.picture = picture)} width={80} height={80} left={grid.gap} />
    <Heading ref={(label) => (item.title = label)} name="Title" left={112} y={20} />
    <Fact text={caption(DiscoveryText.Danger)} left={112} y={-20}>
      <Sprite ref={(marks) => (item.danger = marks)} />
    </Fact>
    <Row left={256} y={-20} gap={4}>
      <Sign sign="time" size={22} tone="muted" />
      <Body ref={(label) => (item.duration = label)} tone="soft" />
    </Row>
    <Fact
      ref={(part) => (item.chancePart = part)}
      left={388}
      y={-20}
      text={caption(DiscoveryText.Chance)}
      valueRef={(label) => (item.chance = label)}
    />
    <Fact textRef={(label) => (item.timeCaption = label)} above align="end" right={KEY_WIDTH + 2 * grid.margin}>
      <CountdownView ref={(time) => (item.timeLeft = time)} endText="" />
    </Fact>
    <node width={KEY_WIDTH} height={64} right={grid.margin}>
      <Lead ref={(label) => (item.exploringMark = label.node)} text={caption(DiscoveryText.Exploring)} tone="light" />
      <SecondaryButton
        ref={(key) => (item.btnExplore = key.node)}
        name="BtnExplore"
        text={caption(DiscoveryText.Explore)}
        fill
        onClick={() => item.onClickExplore()}
      />
    </node>
  </ListRow>
));
