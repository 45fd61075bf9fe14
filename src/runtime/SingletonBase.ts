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

  /** `dt` is the frame's real time in seconds, whatever the time scale. */
  onUpdate?(dt: number): void;

  onLateUpdate?(): void;

  /** Leaves the manager as it was before its start. */
  onDestroy(): void {}
}
