import type { TriggerGuideType } from '@/runtime/config/ClientEnum';
import type {
  ApertureType,
  BgAnimationType,
  ClickIncidentType,
  DialoguePositionType,
  DialogueType,
  GuideExpressionType,
  GuideSaveType,
  PanelTriggerState,
  SpecialStepType,
} from './rules/guideEnums';

export interface GuideGroupRow {
  guideGroupId: number;
  condition: TriggerGuideType;
  /** By `condition`: the `AccurateGuideType` awaited, or the `ActorStaticsType` that must equal 1. */
  value: number;
  /** The groups that come before and after it; 0 for none. */
  frontId: number;
  followId: number;
  /** The number of steps. */
  guideNum: number;
  saveType: GuideSaveType;
  /** 1 shows the skip button. */
  skip: 0 | 1;
  /** 1: its hands only advise. Whoever presses another key may do so, and hears no more of the group. */
  advises: 0 | 1;
}

/** One step. The steps of a group run in the order of their ids. */
export interface GuideStepRow {
  guideId: number;
  guideGroupId: number;
  /** The name of the panel whose event the step waits for. */
  trigger: string;
  /** JSON that the panel's guide value must match; empty for any. */
  parameter: string;
  triggerTime: PanelTriggerState;
  condition: SpecialStepType;
  conditionParameter: string;
  expressionType: GuideExpressionType;
  /** A row of `guideAnimationCfg` for a prologue, else of `guideApertureCfg`. */
  expressionId: number;
  /** Seconds until the step is seen. */
  delayTime: number;
  /** Seconds after which the next step is tried without a touch; 0 for never. */
  time: number;
}

/** What a step shows, and what it does with touches. */
export interface GuideApertureRow {
  id: number;
  /** A picture behind the step: 0 for none, -1 for black. */
  guideBgId: number;
  guideDialogueId: number;
  apertureType: ApertureType;
  /** The node to point at, by the names that lead to it: see `GuideTarget`. */
  target: string;
  /** The node to which it must be dragged, if any. */
  dragTo: string;
  /** Where a frame without a target stands, from the lower left corner of the design size. */
  aperture: readonly [x: string, y: string];
  apertureSize: readonly [width: string, height: string];
  /** 1 mirrors the frame. */
  reversal: 0 | 1;
  /** The turn of the pointing hand, in degrees. */
  clickDirection: number;
  /** Where in the frame it points, from the frame's middle. */
  clickLocation: readonly [x: string, y: string];
  clickIncident: ClickIncidentType;
}

export interface GuideDialogueRow {
  guideDialogueId: number;
  type: DialogueType;
  name: number;
  /** The picture of the speaker in a body box. */
  draw: number;
  positionType: DialoguePositionType;
  position: readonly [x: string, y: string];
  /** The line. It rests at each "|". */
  content: number;
  /** Seconds for a letter, and for a rest. */
  subtitleSpeed: readonly [letter: string, rest: string];
}

export interface GuideAnimationRow {
  id: number;
  bg: number;
  /** `guideBgAnimationCfg` ids, played one after the other. */
  bgAnimation: readonly string[];
  /** 1 puts black behind the picture. */
  black: 0 | 1;
  subtitle: readonly number[];
  clickIncident: number;
}

export interface GuideBgAnimationRow {
  id: number;
  type: BgAnimationType;
  /** Seconds first. */
  value: readonly (number | string)[];
}

export interface GuideSubtitleRow {
  id: number;
  text: number;
  delay: string;
  /** Seconds in full sight. */
  residenceTime: string;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    guideCfg: GuideGroupRow;
    guideContentCfg: GuideStepRow;
    guideApertureCfg: GuideApertureRow;
    guideDialogue: GuideDialogueRow;
    guideAnimationCfg: GuideAnimationRow;
    guideBgAnimationCfg: GuideBgAnimationRow;
    guideSubtitleCfg: GuideSubtitleRow;
  }
}
