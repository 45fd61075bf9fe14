import { QUICK_MS, steadyTime } from '@/engine';

const WAIT_SECONDS = 10;

interface Asked {
  route: string;
  /** The route with what is asked for. */
  wish: string;
  /** Each time is meant, so that it keeps nobody from asking for the same. */
  mayRepeat?: boolean;
  sentAt: number;
  waited: number;
  isOpen: boolean;
  /** Without an answer it counts as refused. */
  onEnd?: (isAccepted: boolean) => void;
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
    this.forget();
    return this.asked.some((other) => other.wish === wish && !other.mayRepeat);
  }

  /** How often the same is under way. */
  countOf(wish: string): number {
    return this.asked.filter((other) => other.isOpen && other.wish === wish).length;
  }

  add(request: Pick<Asked, 'route' | 'wish' | 'mayRepeat' | 'onEnd'>): void {
    this.forget();
    this.asked.push({ ...request, sentAt: steadyTime(), waited: 0, isOpen: true });
  }

  /** Answers come in the order of the requests. */
  end(route: string, isAccepted: boolean): void {
    const request = this.asked.find((other) => other.isOpen && other.route === route);
    if (request) this.close(request, isAccepted);
  }

  endAll(): void {
    for (const request of this.asked.splice(0)) this.close(request);
  }

  update(dt: number): void {
    for (const request of this.asked) {
      // Whoever may ask on meanwhile can wait for his answer, however late.
      const isPatient = request.mayRepeat && request.onEnd;
      if (request.isOpen && !isPatient && (request.waited += dt) > WAIT_SECONDS) this.close(request);
    }
  }

  private forget(): void {
    const now = steadyTime();
    this.asked = this.asked.filter(({ isOpen, sentAt }) => isOpen || now - sentAt < QUICK_MS);
  }

  private close(request: Asked, isAccepted = false): void {
    if (!request.isOpen) return;
    request.isOpen = false;
    request.onEnd?.(isAccepted);
  }
}
