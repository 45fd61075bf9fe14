export enum StateName {
  None = 1,
  Ready,
  BeforeBuff,
  UI,
  Battling,
  BattleResult,
}

export type EnteredState = Exclude<StateName, StateName.None>;

const ENTERED_FROM: Record<EnteredState, readonly StateName[]> = {
  [StateName.Ready]: [StateName.None],
  [StateName.BeforeBuff]: [StateName.Ready],
  [StateName.UI]: [StateName.BeforeBuff],
  [StateName.Battling]: [StateName.UI],
  [StateName.BattleResult]: [StateName.Battling, StateName.UI],
};

/** The flow of a battle, from loading to its result. */
export class Fsm {
  private current = StateName.None;
  private inTransition = false;

  constructor(private readonly hooks: Record<EnteredState, () => void>) {}

  get state(): StateName {
    return this.current;
  }

  /** Refused from any state that does not lead there, and while the hook of another transition runs. */
  tryTo(state: EnteredState): boolean {
    if (this.inTransition || !ENTERED_FROM[state].includes(this.current)) return false;
    this.current = state;
    this.inTransition = true;
    try {
      this.hooks[state]();
    } finally {
      this.inTransition = false;
    }
    return true;
  }
}
