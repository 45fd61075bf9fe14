import { call, changeBy, Component, delay, element, prefab, Solid, tween, type Label, type Node } from '@/engine';
import { Caption, Lead, palette, Row, Sign } from '@/ui/kit';

const SWEEP = { seconds: 1.5, lead: 35, rest: 0.5 };

/** One step of the identity scan: a light sweeps over its words, then its result stands beneath them. */
export class ScanLine extends Component {
  labDesLight!: Label;
  labDesSmall!: Label;
  result!: Node;
  light!: Node;

  set words([running, done]: readonly [string, string]) {
    this.labDesLight.text = running;
    this.labDesSmall.text = done;
  }

  play(onEnd: () => void): void {
    const {
      light,
      labDesLight: { node: words },
    } = this;
    words.active = light.active = true;
    light.x = words.boundingBox.x - SWEEP.lead;
    const showResult = () => {
      this.result.active = true;
      light.visible = false;
    };
    tween(light, changeBy('x', SWEEP.seconds, words.width), call(showResult), delay(SWEEP.rest), call(onEnd));
  }
}

export const ScanLineView = element(
  prefab(ScanLine, (line) => (
    <node width={440} height={80}>
      <Lead ref={(label) => (line.labDesLight = label)} left={SWEEP.lead} top={0} active={false} />
      <Solid
        ref={({ node }) => (line.light = node)}
        color={palette.light}
        anchorX={0}
        width={SWEEP.lead}
        top={-4}
        height={40}
        opacity={70}
        active={false}
      />
      <Row ref={(row) => (line.result = row)} left={SWEEP.lead} top={38} gap={4} active={false}>
        <Sign sign="check" size={24} tone="light" />
        <Caption ref={(label) => (line.labDesSmall = label)} tone="light" />
      </Row>
    </node>
  )),
);
