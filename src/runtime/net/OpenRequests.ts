const WAIT_SECONDS = 10;

/** The requests that are not to be sent again yet, by route. */
export class OpenRequests {
  private readonly open = new Map<string, { waited: number; onEnd?: () => void }>();

  get isEmpty(): boolean {
    return this.open.size === 0;
  }

  has(route: string): boolean {
    return this.open.has(route);
  }

  add(route: string, onEnd?: () => void): void {
    this.open.set(route, { waited: 0, onEnd });
  }

  end(route: string): void {
    this.open.get(route)?.onEnd?.();
    this.open.delete(route);
  }

  endAll(): void {
    for (const route of this.open.keys()) this.end(route);
  }

  update(dt: number): void {
    for (const [route, request] of this.open) if ((request.waited += dt) > WAIT_SECONDS) this.end(route);
  }
}
