/** Makes assets fail or come late. A part of a path names them: "Config/heroCfg", "Prefabs/UI/MainUI". */
export class AssetFaults {
  private readonly faults = new Set<{ part: string; released?: Promise<void> }>();

  /** Every try fails until the returned function is called. */
  fail(part: string): () => void {
    const fault = { part };
    this.faults.add(fault);
    return () => void this.faults.delete(fault);
  }

  /** Loads wait until the returned function is called. */
  hold(part: string): () => void {
    let release = () => {};
    const fault = { part, released: new Promise<void>((resolve) => (release = resolve)) };
    this.faults.add(fault);
    return () => {
      this.faults.delete(fault);
      release();
    };
  }

  isHeld(path: string): boolean {
    return [...this.faults].some(({ part, released }) => released && path.includes(part));
  }

  async beforeRead(file: string): Promise<void> {
    for (const { part, released } of this.faults) {
      if (!file.includes(part)) continue;
      if (!released) throw new Error(`${file} was made to fail`);
      await released;
    }
  }
}
