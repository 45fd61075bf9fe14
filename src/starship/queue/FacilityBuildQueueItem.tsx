/*
 * Draws one slot of the build queue as a row with three stacked parts, for a locked, an idle and a
 * busy slot. `setData` shows the part that matches the slot's state and keeps the facility; for a
 * busy slot `drawBuild` then fills in icon, name, level, countdown and both prices. The prefab
 * below wires the nodes to the component's fields and the keys to its handlers. The two finishing
 * handlers act on the facility kept by the last `setData`, so that has to run before they can do
 * anything.
 */
import { Component, prefab, Sprite, type Label, type Node } from '@/engine';
import { QueueState } from '@/runtime/config/ClientEnum';
import { QueueType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, levelText } from '@/runtime/text';
import { askToBuySlot, finishWithParticles } from '@/starship/console/buildActions';
import { buildSpanOf, facilityFrame, type FacilityData } from '@/starship/FacilityData';
import { StarshipText } from '@/starship/StarshipText';
import { gemPriceOf, particlePriceOf } from '@/starship/upgrade/RunningUpgrade';
import { keyPrice } from '@/ui/goods';
import { Body, Column, Name, Row, SecondaryButton, Sign, Well, type Key, type SignName, type Tone } from '@/ui/kit';
import { CountdownView, type CountdownLabel } from '@/ui/time';
import { finishUpgradeForGems } from '@/ui/tools/spending';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';

export interface BuildSlot {
  /**
   * `FacilityBuildQueuePanel` pairs `Busy` with a facility, and gives `Idle` and `Lock` none.
   */
  State: QueueState;
  /** What is being built on a busy slot. */
  FacilityData?: FacilityData;
}

const BUILDS = QueueType.FACILITY_QUEUE;

/** One build slot. */
class FacilityBuildQueueItem extends Component {
  LockPart!: Node;
  IdlePart!: Node;
  BusyPart!: Node;
  BtnUnlock!: Key;
  FacilityIcon!: Sprite;
  LabName!: Label;
  LabLevel!: Label;
  countdown!: CountdownLabel;
  BtnFinish!: Key;
  BtnSuNeng!: Key;
  /**
   * Null on an idle or locked slot, which turns both finishing handlers into no-ops.
   */
  private facility: FacilityData | null = null;

  setData({ State, FacilityData }: BuildSlot): void {
    this.facility = FacilityData ?? null;
    this.LockPart.active = State === QueueState.Lock;
    this.IdlePart.active = State === QueueState.Idle;
    this.BusyPart.active = State === QueueState.Busy;
    // Asked for by the kind of queue and not by slot, so all locked rows of one refresh show the
    // same price. Without a next slot to buy, the key gets no price.
    const price = ModelMgr.QueueModel.getNextUnlockQueueCost(BUILDS);
    this.BtnUnlock.price = price ? keyPrice(price) : null;
    if (FacilityData) this.drawBuild(FacilityData);
  }

  onBtnEventImmediateCompletion(): void {
    if (this.facility) finishUpgradeForGems(this.facility, { alwaysAsks: true });
  }

  onBtnEventSuNeng(): void {
    if (this.facility) finishWithParticles(this.facility);
  }

  onBtnEventGoto(): void {
    UIManager.showPanel(UIPanelType.ConsolePanel);
    UIManager.closeHoverPanelByType(UIPanelType.FacilityBuildQueuePanel);
  }

  onBtnEventUnlock(): void {
    // The request goes in as a callback, so it is sent when `askToBuySlot` calls it and not by the
    // tap itself.
    askToBuySlot(() => ModelMgr.QueueModel.onReqMsgBuyQueue(BUILDS));
  }

  private drawBuild(facility: FacilityData): void {
    const span = buildSpanOf(facility);
    const particles = particlePriceOf(span);
    // Both keys carry the id of the job that they would finish, not that of the facility.
    for (const { node } of [this.BtnFinish, this.BtnSuNeng]) node.dataId = facility.ServerData.queueInfo.queueId;
    this.FacilityIcon.frame = facilityFrame(facility.Config.icon);
    this.LabName.text = caption(facility.Config.name);
    // The record keeps the old level while the build runs, so the row shows the one being built: a
    // first build has level 0 and reads as 1.
    this.LabLevel.text = levelText(facility.ServerData.level + 1);
    this.countdown.countTo(span.endTime, span.seconds);
    this.BtnFinish.price = gemPriceOf(span);
    this.BtnSuNeng.price = particles;
    // Too few particles close this key. The gem key is left open whatever the player holds.
    this.BtnSuNeng.closed = !particles.enough;
  }
}

const SLOT_ROW = { width: 896, height: 112 };
/**
 * Shared by all three parts, so the text stays in place when the state changes. The sign (32 + 48
 * / 2) and the facility's icon (24 + 64 / 2) both have their middle at 56.
 */
const TEXT_LEFT = 112;
/**
 * Spread before a key's own props, so a later prop wins: the particle key is 208 wide, not 248. On
 * a busy row the two keys take 208 + 12 + 248 = 468, and with the margin of 20 they begin at 408,
 * clear of the countdown that ends at 112 + 264 = 376.
 */
const KEY = { width: 248, height: 64, textSize: 24 };

const SlotState = ({ sign, text, tone }: { sign: SignName; text: StarshipText; tone: Tone }) => (
  <node fill>
    <Sign sign={sign} size={48} tone="muted" left={32} />
    <Column left={TEXT_LEFT} gap={2} align="start">
      <Name text={caption(StarshipText.BuildSlot)} bold />
      <Body text={caption(text)} tone={tone} />
    </Column>
  </node>
);

export const buildSlotPrefab = prefab(FacilityBuildQueueItem, (row) => (
  <Well {...SLOT_ROW}>
    <node ref={(part) => (row.LockPart = part)} name="LockPart" fill>
      <SlotState sign="lock" text={StarshipText.SlotLocked} tone="alert" />
      <SecondaryButton
        ref={(key) => (row.BtnUnlock = key)}
        text={caption(StarshipText.RowUnlock)}
        {...KEY}
        right={20}
        onClick={() => row.onBtnEventUnlock()}
      />
    </node>
    <node ref={(part) => (row.IdlePart = part)} name="IdlePart" fill>
      <SlotState sign="time" text={StarshipText.SlotIdle} tone="good" />
      <SecondaryButton text={caption(UIText.GoThere)} {...KEY} right={20} onClick={() => row.onBtnEventGoto()} />
    </node>
    <node ref={(part) => (row.BusyPart = part)} name="BusyPart" fill>
      <Sprite ref={(icon) => (row.FacilityIcon = icon)} left={24} width={64} height={64} />
      <Row left={TEXT_LEFT} top={16} gap={12}>
        <Name ref={(label) => (row.LabName = label)} bold />
        <Name ref={(label) => (row.LabLevel = label)} tone="soft" />
      </Row>
      <CountdownView ref={(view) => (row.countdown = view)} left={TEXT_LEFT} top={52} width={264} />
      <Row right={20} gap={12}>
        <SecondaryButton
          ref={(key) => (row.BtnSuNeng = key)}
          text={caption(StarshipText.RowParticles)}
          {...KEY}
          width={208}
          onClick={() => row.onBtnEventSuNeng()}
        />
        <SecondaryButton
          ref={(key) => (row.BtnFinish = key)}
          text={caption(StarshipText.FinishNow)}
          {...KEY}
          onClick={() => row.onBtnEventImmediateCompletion()}
        />
      </Row>
    </node>
  </Well>
));
