/*
 * Shows the day's free batches and lets the player take the next one. The element at the end
 * builds the nodes and stores them in the part's fields, which refresh then fills from
 * BarracksModel, so the view has to be built first. The part listens to no events of its own:
 * BarracksPanel calls refresh as part of its own. A tap leads to a request or a tip, and the new
 * state comes back through that refresh.
 */
import { Component, element, prefab, trustMarkup, type Label, type Node, type RichText } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, colored, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import {
  Body,
  Fact,
  grid,
  Heading,
  palette,
  Plate,
  RedPointView,
  RichBody,
  Row,
  SecondaryButton,
  type RedPoint,
} from '@/ui/kit';
import { CountdownView, type CountdownLabel } from '@/ui/time';
import { BarracksText } from './BarracksText';

/** The volunteers, who come in batches and cost nothing. */
export class FreeTroopPart extends Component {
  total!: Label;
  batch!: Label;
  batchesLeft!: RichText;
  nextBatch!: CountdownLabel;
  btnTake!: Node;
  redPoint!: RedPoint;
  noneLeft!: Node;

  refresh(): void {
    const { BarracksModel } = ModelMgr;
    const { freeTroopTime, allocate, count, maxCount } = BarracksModel.FreeTroopInfo;
    this.total.text = String(BarracksModel.freeTroopTotal);
    this.batch.text = String(allocate);
    // The count changes to the alert colour at zero, as in 0/6.
    this.batchesLeft.text = trustMarkup(`${colored(count, count > 0 ? palette.text : palette.alert)}/${maxCount}`);
    // The key and the notice that no batch is left exclude each other, which lets them share a
    // corner of the plate.
    this.btnTake.active = count > 0;
    this.noneLeft.active = count <= 0;
    this.redPoint.count = BarracksModel.getTotalRedPointNum();
    // After the last batch of the day no countdown is shown, even if freeTroopTime still lies
    // ahead.
    const isOnItsWay = count > 0 && TimeMgr.isTimestampAvailable(freeTroopTime);
    // The countdown is visible exactly when the key is gray, so one value sets both.
    this.nextBatch.node.active = this.btnTake.gray = isOnItsWay;
    this.nextBatch.countTo(freeTroopTime);
  }

  /**
   * A gray key still takes taps, so the model is asked here whether the batch is due. A tap that
   * comes too early sends nothing and gets a tip.
   */
  onBtnEvenFreeTroop(): void {
    const { BarracksModel } = ModelMgr;
    if (BarracksModel.checkCanGetFreeTroops()) BarracksModel.onReqMsgRecruitFreeTroop();
    else showTip(BarracksText.NotYet);
  }
}

/**
 * The countdown's onTick clears the gray when its seconds reach zero, so the key lights up at that
 * moment without waiting for a refresh.
 */
export const FreeTroopView = element(
  prefab(FreeTroopPart, (part) => (
    <Plate height={176}>
      <Heading text={caption(BarracksText.FreeTroops)} left={grid.padding} top={20} />
      <Row left={grid.padding} bottom={grid.margin}>
        <Fact
          text={caption(BarracksText.Batch)}
          above
          width={156}
          valueRef={(label) => (part.batch = label)}
          tone="light"
        />
        <Fact text={caption(BarracksText.BatchesLeft)} above width={156}>
          <RichBody ref={(text) => (part.batchesLeft = text)} size={32} bold />
        </Fact>
        <Fact text={caption(BarracksText.DailyTotal)} above valueRef={(label) => (part.total = label)} />
      </Row>
      <CountdownView
        ref={(view) => (part.nextBatch = view)}
        name="NextBatch"
        right={grid.padding}
        bottom={104}
        onTick={(seconds) => (part.btnTake.gray = seconds > 0)}
      />
      <SecondaryButton
        ref={(key) => (part.btnTake = key.node)}
        name="BtnTake"
        text={caption(BarracksText.Take)}
        width={208}
        right={grid.padding}
        bottom={grid.margin}
        onClick={() => part.onBtnEvenFreeTroop()}
      >
        <RedPointView ref={(point) => (part.redPoint = point)} />
      </SecondaryButton>
      <Body
        ref={(label) => (part.noneLeft = label.node)}
        text={caption(BarracksText.NoBatchLeft)}
        tone="muted"
        right={grid.padding}
        bottom={44}
      />
    </Plate>
  )),
);
