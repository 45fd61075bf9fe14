import { Animation, component, ease, Layout, trackClip, type Children, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { caption } from '@/runtime/text';
import { onAnyEvent } from '@/runtime/wiring';
import { Caption, Chosen, Pressable, Row, Tag } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import { CountdownView, type CountdownLabel, type Span } from '@/ui/time';
import { UIText } from '@/ui/UIText';

/** `allDone` is idle without asking for work. */
export type BarLook = 'hidden' | 'idle' | 'allDone' | Span;

/** Seconds. The first call comes at random, so that the rooms don't all blink at once. */
const IDLE_CALL = { earliest: 1, spread: 30, rest: 15 };

/** Beneath a room's name on the ship: what runs there, or that nothing does. */
export abstract class StateBar extends Piece {
  face!: Node;
  BusyPart!: Node;
  IdlePart!: Node;
  countdown!: CountdownLabel;
  AnimIdle!: Animation;

  /** Each bar names the events of its own work in `refreshOn`. */
  protected override readonly wiring = [
    onAnyEvent([CustomEvents.RoleDataTaken, CustomEvents.UpdateFunctionUnlock], () => this.refresh()),
  ];

  private readonly callForWork = () =>
    this.AnimIdle.play(undefined, () => this.scheduleOnce(this.callForWork, IDLE_CALL.rest));

  protected abstract look(): BarLook;

  protected override refresh(): void {
    const look = this.look();
    const isBusy = typeof look === 'object';
    this.face.active = look !== 'hidden';
    this.BusyPart.active = isBusy;
    this.IdlePart.active = !isBusy;
    this.unschedule(this.callForWork);
    this.AnimIdle.stop();
    this.AnimIdle.node.opacity = 0;
    if (isBusy) this.countdown.countTo(look.endTime, look.seconds);
    if (look === 'idle') this.scheduleOnce(this.callForWork, IDLE_CALL.earliest + IDLE_CALL.spread * Math.random());
  }
}

// prettier-ignore
const blinkTwice = trackClip('idle', [
  { property: 'opacity', keys: [[0, 0], [0.3, 255], [0.7, 40], [1, 255], [1.8, 0]], easing: ease.sineInOut },
]);

interface StateBarFrameProps {
  bar: StateBar;
  /** Without it a touch goes to the room. */
  onClick?: () => void;
  /** Stand after the countdown, and after the word "idle". */
  busy?: Children;
  idle?: Children;
}

export function StateBarFrame({ bar, onClick, busy, idle }: StateBarFrameProps): Node {
  return (
    <Layout>
      <Row ref={(face) => (bar.face = face)} paddingX={12} with={onClick ? component(Pressable, { onClick }) : []}>
        <Tag fill />
        <Chosen
          opacity={0}
          with={component(Animation, { clips: [blinkTwice], ref: (animation) => (bar.AnimIdle = animation) })}
        />
        <Row ref={(part) => (bar.BusyPart = part)} name="BusyPart" height={50} paddingY={2} align="start">
          <CountdownView ref={(view) => (bar.countdown = view)} />
          {busy}
        </Row>
        <Row ref={(part) => (bar.IdlePart = part)} name="IdlePart" height={40}>
          <Caption text={caption(UIText.Idle)} tone="soft" />
          {idle}
        </Row>
      </Row>
    </Layout>
  );
}
