/** The view of a step. */
export enum GuideExpressionType {
  None = 0,
  Prologue = 1,
  Guide = 2,
}

/** When a group is saved as finished. */
export enum GuideSaveType {
  None = 0,
  OnStart = 1,
  OnFinish = 2,
}

/** The panel event that a step waits for. */
export enum PanelTriggerState {
  None = 0,
  Closed = 1,
  Open = 2,
}

/** What else must have happened before a step. */
export enum SpecialStepType {
  None = 0,
  /** The lineup in `conditionParameter` has changed. */
  ChangeArray = 1,
}

/** What a touch does to a step. */
export enum ClickIncidentType {
  None = 0,
  /** Any touch ends it. */
  GotoNextStep = 1,
  /** Only a touch on what is lit reaches the screen, and ends it. */
  SwallowTouches = 2,
  /** Every touch reaches the screen, and none ends it. */
  Blank = 3,
}

/** The frame around what a step points at. */
export enum ApertureType {
  None = 0,
  Ellipse = 1,
  Rect = 2,
  Rect2 = 3,
  Rect3 = 4,
  Rect4 = 5,
}

export enum DialogueType {
  None = 0,
  Head = 1,
  Body = 2,
}

export enum DialoguePositionType {
  Left = 0,
  Right = 1,
}

export enum BgAnimationType {
  None = 0,
  FadeIn = 1,
  FadeOut = 2,
  Show = 3,
  Hide = 4,
  MoveTo = 5,
  ScaleTo = 6,
  DelayTime = 7,
}
