import { ApertureType, ClickIncidentType, PanelTriggerState } from '@/login/guide/rules/guideEnums';
import type { GuideStepRow } from '@/login/guide/tables';

type Trigger = Pick<GuideStepRow, 'trigger' | 'parameter' | 'triggerTime'>;

/** One step, as a group's script writes it. */
export interface Step extends Partial<Trigger> {
  /** What the ship's voice says. */
  line?: string;
  target?: string;
  frame?: ApertureType;
  touch?: ClickIncidentType;
  delayTime?: number;
  /** In the story: the prologue's row, or the row of a line that is spoken on the bridge. */
  prologue?: number;
  dialogue?: number;
}

/** Steps by the hundreds of their ids. */
export type Script = Readonly<Record<number, readonly Step[]>>;

/** Lights up what the player has to touch. */
export const press = (target: string, line?: string): Step => ({
  line,
  target,
  frame: ApertureType.Rect,
  touch: ClickIncidentType.SwallowTouches,
});

/** Says something, of what it lights up or of the whole screen. Any touch leads on. */
export const tell = (line: string, target?: string): Step => ({
  line,
  target,
  frame: target ? ApertureType.Rect2 : ApertureType.None,
  touch: ClickIncidentType.GotoNextStep,
});

/** Leaves the screen to the player until what comes next has happened. */
export const leave = (line?: string, target?: string): Step => ({
  line,
  target,
  frame: target ? ApertureType.Rect : ApertureType.None,
  touch: ClickIncidentType.Blank,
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
