/** A manager: one instance for the whole run, started, driven and torn down by `GameMgr`. */
export abstract class SingletonBase {
  private onReady?: () => void;

  init(onReady: () => void): void {
    this.onReady = onReady;
    this.onInit();
  }

  /** The manager's set-up. It must lead, now or later and also when its loads fail, to `reportReady`. */
  protected onInit(): void {
    this.reportReady();
  }

  /** Only the first report after a start counts. */
  protected reportReady(): void {
    const report = this.onReady;
    this.onReady = undefined;
    report?.();
  }

  /** A load that answers after this starts nothing any more. */
  tearDown(): void {
    this.onReady = undefined;
    this.onDestroy();
  }

  /** The frame's real time in seconds, and the time that the time scale makes of it. */
  onUpdate?(dt: number, scaledDt: number): void;

  onLateUpdate?(): void;

  /** Leaves the manager as it was before its start. */
  protected onDestroy(): void {}
}
