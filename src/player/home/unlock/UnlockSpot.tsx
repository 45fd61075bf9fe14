import { Animation, Component, component, ease, element, prefab, trackClip } from '@/engine';
import type { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { Chosen, SheetEffect } from '@/ui/kit';

const SECONDS = 0.8;

/** Where the icons of some functions land: a light closes in on its parent, which holds their button. */
export class UnlockSpot extends Component {
  ring!: Animation;
  functions: readonly FunctionUnlockType[] = [];

  play(onFinished: () => void): void {
    this.node.active = true;
    this.ring.play(undefined, () => {
      this.node.active = false;
      onFinished();
    });
  }
}

// prettier-ignore
const closingRing = trackClip('unlock', [
  { property: 'scale', keys: [[0, 1.7], [0.3, 1]], easing: ease.cubicOut },
  { property: 'opacity', keys: [[0, 0], [0.2, 255], [0.4, 120], [0.55, 255], [SECONDS, 0]] },
]);

export const UnlockSpotView = element(
  prefab(UnlockSpot, (flash) => (
    <node fill active={false}>
      <node fill with={component(Animation, { clips: [closingRing], ref: (ring) => (flash.ring = ring) })}>
        <Chosen />
      </node>
      <SheetEffect sheet="rewardBurst" />
    </node>
  )),
);
