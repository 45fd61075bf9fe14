import { clamp, Component, element, prefab, Signal, type Label, type Slider } from '@/engine';
import { caption } from '@/runtime/text';
import { Column, Heading, SliderBar } from '@/ui/kit';
import { WidgetText } from '@/ui/WidgetText';
import { CountField, CountKeys } from './CountKeys';

/** Picks a count from 1 to a maximum. */
export class QuantityStepper extends Component {
  label!: Label;
  slider!: Slider;
  /** The player changed the count. */
  readonly onChange = new Signal<[count: number]>();
  private most = 1;
  private current = 1;

  get count(): number {
    return this.current;
  }

  get max(): number {
    return this.most;
  }

  set withSlider(shown: boolean) {
    this.slider.node.active = shown;
  }

  /** Silent. */
  setRange(max: number, count = 1): void {
    this.most = Math.max(1, max);
    this.current = clamp(count, 1, this.most);
    this.label.text = String(this.current);
    this.slider.progress = this.current / this.most;
  }

  choose(count: number): void {
    const before = this.current;
    this.setRange(this.most, count);
    if (this.current !== before) this.onChange.emit(this.current);
  }
}

export const Stepper = element(
  prefab(QuantityStepper, (stepper) => (
    <Column>
      <CountKeys
        onStep={(direction) => stepper.choose(stepper.count + direction)}
        onMost={() => stepper.choose(stepper.max)}
        mostText={caption(WidgetText.All)}
      >
        <CountField>
          <Heading ref={(label) => (stepper.label = label)} name="Count" text="1" />
        </CountField>
      </CountKeys>
      <SliderBar
        ref={(slider) => (stepper.slider = slider)}
        name="Slider"
        width={344}
        active={false}
        onSlide={(progress) => stepper.choose(Math.floor(progress * stepper.max) + 1)}
      />
    </Column>
  )),
);
