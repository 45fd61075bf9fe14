import type { PlayerState } from '@/player/messages';
import { PropValueShowType } from '@/runtime/config/ClientEnum';
import type { InteriorType, PropType } from '@/runtime/config/CommonEnum';

type Prop = InteriorType | PropType;

/** One line of what a facility does. */
export interface Effect {
  name: string;
  shown(level: number): string;
  props?(level: number): PlayerState['props'];
}

/** What a facility does on top of that, anew at every `every`th level and stronger by `step` each time. */
export interface Extra {
  every: number;
  prop: Prop;
  valueType: PropValueShowType;
  step: number;
  /** The number of a frame in the atlas `Property`. */
  icon: number;
  /** Takes the value as "{0}". */
  words: string;
}

/** Tells of a number that another table holds. */
export const tells = (name: string, valueAt: (level: number) => number): Effect => ({
  name,
  shown: (level) => String(valueAt(level)),
});

const adding =
  (write: (value: number) => string) =>
  (name: string, props: Prop | Prop[], valueAt: (level: number) => number): Effect => ({
    name,
    shown: (level) => write(valueAt(level)),
    props: (level) => Object.fromEntries([props].flat().map((prop) => [prop, valueAt(level)])),
  });

/** For a property that comes from this facility alone. */
export const sets = adding(String);
export const adds = adding((value) => (value < 100_000 ? `+${value}` : `+${value / 10_000}万`));
/** In ten-thousandths. */
export const addsShare = adding((value) => `+${value / 100}%`);

export const perLevel =
  (step: number, base = 0) =>
  (level: number): number =>
    base + step * level;

const extra =
  (valueType: PropValueShowType) =>
  (every: number, prop: Prop, step: number, icon: number, words: string): Extra => ({
    every,
    prop,
    valueType,
    step,
    icon,
    words,
  });

export const extraAmount = extra(PropValueShowType.SingleNumber);
export const extraShare = extra(PropValueShowType.ExtremeRatio);
