import { QUICK_MS, steadyTime } from '@/engine';

const WAIT_SECONDS = 10;

interface Asked {
  route: string;
  /** The route with what is asked for. */
  wish: string;
  /** When it was last wished for, be it sent or not. */
  wishedAt: number;
  waited: number;
  isOpen: boolean;
  onEnd?: () => void;
}

/** What has been asked for and is not to be asked for again yet. */
export class OpenRequests {
  private asked: Asked[] = [];

  get isEmpty(): boolean {
    return !this.asked.some(({ isOpen }) => isOpen);
  }

  has(route: string): boolean {
    return this.asked.some((other) => other.isOpen && other.route === route);
  }

  /** Whether the same is under way, or was asked for within the same double tap. */
  hasWish(wish: string): boolean {
    const now = steadyTime();
    const same = this.asked.find((other) => other.wish === wish && (other.isOpen || now - other.wishedAt < QUICK_MS));
    if (same) same.wishedAt = now;
    return same !== undefined;
  }

  add(route: string, wish: string, onEnd?: () => void): void {
    const now = steadyTime();
    this.asked = this.asked.filter((other) => other.isOpen || now - other.wishedAt < QUICK_MS);
    this.asked.push({ route, wish, wishedAt: now, waited: 0, isOpen: true, onEnd });
  }

  /** Answers come in the order of the requests. */
  end(route: string): void {
    this.close(this.asked.find((other) => other.isOpen && other.route === route));
  }

  endAll(): void {
    for (const request of this.asked.splice(0)) this.close(request);
  }

  update(dt: number): void {
    for (const request of this.asked) if (request.isOpen && (request.waited += dt) > WAIT_SECONDS) this.close(request);
  }

  private close(request: Asked | undefined): void {
    if (!request?.isOpen) return;
    request.isOpen = false;
    request.onEnd?.();
  }
}
