import { Animation, Component, component, element, prefab, Sprite, trackClip } from '@/engine';

const SIZE = { width: 200, height: 200 };
const EYE = { width: 104, height: 104 };
const SYLLABLES = 4;
const SYLLABLE_SECONDS = 0.09;

// prettier-ignore
const TURN = trackClip('turn', [{ property: 'angle', keys: [[0, 0], [9, -360]] }], { loop: true });

/** The instrument that speaks for the ship. Its eye moves while it does. */
export class ShipVoice extends Component {
  eye!: Sprite;
  private syllablesLeft = 0;

  say(line: string): void {
    this.syllablesLeft = line.length;
  }

  protected override onLoad(): void {
    this.schedule(() => this.move(), SYLLABLE_SECONDS);
  }

  private move(): void {
    this.syllablesLeft = Math.max(0, this.syllablesLeft - 1);
    const shape = this.syllablesLeft > 0 ? 1 + (this.syllablesLeft % SYLLABLES) : 0;
    this.eye.frame = `Guide/voice-${shape}`;
  }
}

export const ShipVoiceView = element(
  prefab(ShipVoice, (voice) => (
    <node {...SIZE}>
      <Sprite picture="Atlas/BigTextures/Guide/voice" fill />
      <Sprite frame="Guide/voice-ring" {...EYE} with={component(Animation, { clips: [TURN], playOnLoad: true })} />
      <Sprite ref={(eye) => (voice.eye = eye)} frame="Guide/voice-0" {...EYE} />
    </node>
  )),
);
