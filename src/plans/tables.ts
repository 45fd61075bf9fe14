import type { Goal } from '@/player/goals';
import type { PlanQuality } from '@/runtime/config/ClientEnum';
import type { FunctionUnlockType } from '@/runtime/config/CommonEnum';

interface PlanRow {
  planId: number;
  name: number;
  describe: number;
  dropId: number;
  /** 1 shows how much of how much is done. */
  isShowProcess: 0 | 1;
  /** A `resourceCfg` id. */
  icon: number;
  /** For the server alone. */
  goal: Goal;
}

/** A plan on the way through the game. The last of each chapter pays for the others. */
export interface MainPlanRow extends Omit<PlanRow, 'goal'> {
  /** The text id of the line that says what to do. */
  targetStr: number;
  /** Of those that are open, the home screen shows the lowest. */
  suggestIndex: number;
  /** The text id of the chapter's title. */
  planGroupName: number;
  isGroupRewardPlan: 0 | 1;
  /** A `skipCfg` id as text; "0" or empty for none. */
  skipId: string;
  /** The chapter, the place in it (0 for the chapter's own plan), and the chapter before. */
  planGroup: number;
  index: number;
  dependGroupId: number;
  /** A chapter's own plan counts the rewards taken in it. */
  goal?: Goal;
}

/** A step of a side chain, of which the first open one is on offer. */
export interface SecondaryPlanRow extends PlanRow {
  skipId: string;
  /** The ship's level from which it is offered; for the server alone. */
  shipLevel: number;
  planGroup: number;
  index: number;
}

export interface DailyPlanRow extends PlanRow {
  targetStr: number;
  skipId: number;
  quality: PlanQuality;
  /** The functions that must be open for it; for the server alone. */
  functions: readonly FunctionUnlockType[];
}

/** The way from a task to the screen where it is done. */
export interface SkipRow {
  id: number;
  /** The name of a panel type, or empty. */
  skipPanel: string;
  skipParam: string;
  /** The function that must be open; 0 for none. */
  functionId: FunctionUnlockType | 0;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    mainPlanCfg: MainPlanRow;
    secondaryPlanCfg: SecondaryPlanRow;
    dailyPlanCfg: DailyPlanRow;
    skipCfg: SkipRow;
  }
}
