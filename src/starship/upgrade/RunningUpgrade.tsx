/*
 * Shows the countdown of a running job with keys to cancel it or to finish it at once for gems or
 * particles. setData takes the job's span, prices both ways to finish, picks the one key to offer
 * and starts the countdown, whose end closes the keys. Clicks only emit signals: the owner listens
 * to them and does the work.
 */
import { Component, element, prefab, Signal, type Label } from '@/engine';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { StarshipText } from '@/starship/StarshipText';
import { keyPrice, priceIn } from '@/ui/goods';
import { Caption, grid, PrimaryButton, QuietButton, Row, type Key, type KeyPrice } from '@/ui/kit';
import { CountdownView, type CountdownLabel, type Span } from '@/ui/time';
import { UIText } from '@/ui/UIText';
import { DETAIL_FOOT, DETAIL_WIDTH } from './measures';

const CANCEL_WIDTH = 104;
/**
 * The 12 is the gap of the key row, so the cancel key and one main key together fill DETAIL_WIDTH.
 */
const MAIN_KEY = { width: DETAIL_WIDTH - CANCEL_WIDTH - 12, textSize: 24 };

/**
 * A span's endTime is in milliseconds, while the models are given seconds.
 */
export const gemPriceOf = ({ endTime }: Span): KeyPrice =>
  keyPrice(priceIn(ResourceId.BLUE_GEM, ModelMgr.QueueModel.calculationBlueGemPay(endTime / 1000)));

/** Locked particles are never enough. */
export function particlePriceOf({ endTime }: Span): KeyPrice {
  const cost = ModelMgr.ConsoleModel.calculationParticleCost(endTime / 1000);
  const price = keyPrice(priceIn(ResourceId.PARTICLE, cost));
  // The new value of enough must follow the spread to replace the one from keyPrice. A lock
  // thereby also makes setData fall back to the gem key.
  return { ...price, enough: price.enough && !ModelMgr.PlayerModel.getActorResource(ResourceId.PARTICLE).lock };
}

/** An upgrade under way. At zero it stays, with its keys closed, until the server tells of the end. */
export class RunningUpgrade extends Component {
  heading!: Label;
  countdown!: CountdownLabel;
  BtnCancel!: Key;
  BtnFinish!: Key;
  BtnParticles!: Key;
  /** On, particles are offered in place of gems while they suffice. */
  takesParticles = false;
  /**
   * Like takesParticles, it is read only in setData, so a change shows at the next call.
   */
  isCancellable = true;
  readonly onCancel = new Signal();
  readonly onFinish = new Signal();
  readonly onParticles = new Signal();

  set title(title: string) {
    this.heading.text = title;
  }

  /**
   * Prices are worked out at this call and not as the countdown runs, so they follow the time left
   * only as often as the owner calls it again.
   */
  setData(span: Span): void {
    const particles = particlePriceOf(span);
    this.BtnParticles.price = particles;
    this.BtnParticles.node.active = this.takesParticles && particles.enough;
    this.BtnFinish.price = gemPriceOf(span);
    // The opposite of the particle key, so exactly one of the two is shown; the line above must
    // therefore run first.
    this.BtnFinish.node.active = !this.BtnParticles.node.active;
    this.BtnCancel.node.active = this.isCancellable;
    // Without a cancel key beside it, the gem key takes the full width.
    this.BtnFinish.node.width = this.isCancellable ? MAIN_KEY.width : DETAIL_WIDTH;
    this.countdown.countTo(span.endTime, span.seconds);
    // Sets the keys both ways: those closed by an earlier countdown open again when the new end
    // time is still available.
    this.closeKeys(!TimeMgr.isTimestampAvailable(span.endTime));
  }

  /**
   * Includes the hidden keys, so a key that is shown later has the same state as the others.
   */
  closeKeys(closed: boolean): void {
    for (const key of [this.BtnCancel, this.BtnFinish, this.BtnParticles]) key.closed = closed;
  }
}

export const RunningUpgradeView = element(
  prefab(RunningUpgrade, (part) => (
    <node {...DETAIL_FOOT} height={168}>
      <Caption ref={(label) => (part.heading = label)} right={0} top={32} />
      <CountdownView
        ref={(view) => (part.countdown = view)}
        left={0}
        right={0}
        top={30}
        onFinished={() => part.closeKeys(true)}
      />
      <Row left={0} bottom={0} height={grid.keyHeight} gap={12}>
        <QuietButton
          ref={(key) => (part.BtnCancel = key)}
          name="BtnCancel"
          text={caption(UIText.Cancel)}
          width={CANCEL_WIDTH}
          textSize={24}
          onClick={() => part.onCancel.emit()}
        />
        <PrimaryButton
          ref={(key) => (part.BtnFinish = key)}
          name="BtnFinish"
          text={caption(StarshipText.FinishNow)}
          {...MAIN_KEY}
          onClick={() => part.onFinish.emit()}
        />
        <PrimaryButton
          ref={(key) => (part.BtnParticles = key)}
          name="BtnSuNeng"
          text={caption(StarshipText.UseParticles)}
          {...MAIN_KEY}
          onClick={() => part.onParticles.emit()}
        />
      </Row>
    </node>
  )),
);
