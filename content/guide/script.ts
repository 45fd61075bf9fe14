import { ApertureType, ClickIncidentType, PanelTriggerState } from '@/login/guide/rules/guideEnums';
import type { GuideStepRow } from '@/login/guide/tables';

type Trigger = Pick<GuideStepRow, 'trigger' | 'parameter' | 'triggerTime'>;

/** One step, as a group's script writes it. */
export interface Step extends Partial<Trigger> {
  /** What the ship's voice says. */
  line?: string;
  target?: string;
  dragTo?: string;
  frame?: ApertureType;
  touch?: ClickIncidentType;
  delayTime?: number;
  /** The edge and the height of the box in which it is said, from the middle of the screen. */
  edge?: string;
  height?: string;
  /** In the story: the prologue's row, or the row of a line that is spoken on the bridge. */
  prologue?: number;
  dialogue?: number;
}

/** Steps by the hundreds of their ids. */
export type Script = Readonly<Record<number, readonly Step[]>>;

/** The frames of what does not look like a key, by its name. */
const FRAMES: readonly [RegExp, ApertureType][] = [
  [/MapItem/, ApertureType.Ellipse],
  [/mainPlanPart|TaskItem/, ApertureType.Rect4],
  [/^MainUI\/|Item|Seat|Unit|BtnBox/, ApertureType.Rect2],
];

const frameOf = (target: string) => FRAMES.find(([name]) => name.test(target))?.[1] ?? ApertureType.Rect;

/** Lights up what the player has to touch. */
export const press = (target: string, line?: string): Step => ({
  line,
  target,
  frame: frameOf(target),
  touch: ClickIncidentType.SwallowTouches,
});

/** Says something, of what it lights up or of the whole screen. Any touch leads on, also one on a lit key. */
export const tell = (line: string, target?: string): Step => ({
  line,
  target,
  frame: target ? ApertureType.Rect3 : ApertureType.None,
  touch: ClickIncidentType.GotoNextStep,
});

/** Says it at this height, from the middle of the screen. */
export const at = (height: number, step: Step): Step => ({ ...step, height: String(height) });

/** Says it at the foot of the screen, beneath what it is about. */
export const low = (step: Step): Step => at(-304, step);

/** The same, off what stands in the corner. */
export const lowOffCorner = (step: Step): Step => ({ ...low(step), edge: '-432' });

/** Says it on the right, beside what it is about. */
export const aside = (step: Step): Step => ({ ...step, edge: '668', height: '0' });

/** Says it in the middle of the screen, above what it is about. */
export const high = (step: Step): Step => at(0, step);

/** Says it at the top, beneath the resources and the key that skips it. */
export const beneathHead = (step: Step): Step => at(224, step);

/** Says it of the plan's line at home, right above it. */
export const abovePlan = (line: string, target?: string): Step => at(-96, tell(line, target));

/** Leaves the screen to the player until what comes next has happened. */
export const leave = (line?: string, target?: string): Step => ({
  line,
  target,
  frame: target ? ApertureType.Rect3 : ApertureType.None,
  touch: ClickIncidentType.Blank,
});

/** The same, with the hand that shows how something is dragged sideways, and where to. */
export const drag = (target: string, dragTo: string, line: string): Step => ({
  ...leave(line, target),
  dragTo,
  frame: frameOf(target),
});

const when =
  (triggerTime: PanelTriggerState) =>
  (trigger: string, step: Step, value?: number | object): Step => ({
    ...step,
    trigger,
    triggerTime,
    parameter: value === undefined ? '' : JSON.stringify(value),
  });

/** The step waits until the panel is shown, with that guide value if one is given. */
export const onShow = when(PanelTriggerState.Open);
export const onClose = when(PanelTriggerState.Closed);
