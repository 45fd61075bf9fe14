import { Component, element, prefab, Signal, type Label, type Slider } from '@/engine';
import { Heading, SliderBar, Switch, Value, Well, type Choice } from '@/ui/kit';

/** The next whole percent upward. Rounded first, or 0.07 would show as 8. */
export const percentOf = (volume: number): string => `${Math.ceil(Number((volume * 100).toFixed(6)))}%`;

/** The switch and the slider of one kind of sound. */
export class VolumeControl extends Component {
  labTitle!: Label;
  toggle!: Choice;
  slider!: Slider;
  labValue!: Label;
  readonly onSwitch = new Signal<[on: boolean]>();
  readonly onSlide = new Signal<[volume: number]>();
  readonly onRelease = new Signal();

  set title(title: string) {
    this.labTitle.text = title;
  }

  show(on: boolean, volume: number): void {
    this.toggle.isChecked = on;
    this.slider.progress = volume;
    this.slider.node.gray = !on;
    this.labValue.text = percentOf(volume);
  }
}

export const VolumeView = element(
  prefab(VolumeControl, (control) => (
    <Well height={212}>
      <Heading ref={(label) => (control.labTitle = label)} left={32} y={48} />
      <Switch
        name="Switch"
        ref={(toggle) => (control.toggle = toggle)}
        right={32}
        y={48}
        onToggle={(on) => control.onSwitch.emit(on)}
      />
      <SliderBar
        name="Slider"
        ref={(slider) => (control.slider = slider)}
        left={36}
        right={144}
        y={-40}
        onSlide={(volume) => control.onSlide.emit(volume)}
        onRelease={() => control.onRelease.emit()}
      />
      <Value ref={(label) => (control.labValue = label)} right={32} y={-40} />
    </Well>
  )),
);
