import { QUICK_MS, steadyTime } from '@/engine';
import { RoutoType } from './RoutoType';

const WAIT_SECONDS = 10;

interface Asked {
  route: string;
  /** The route with what is asked for. */
  wish: string;
  /** Each time is meant, so that it keeps nobody from asking for the same. */
  mayRepeat?: boolean;
  /** When it was sent, or when it ended if that took longer than a double tap. */
  since: number;
  waited: number;
  isOpen: boolean;
  /** Without an answer it counts as refused. */
  onEnd?: (isAccepted: boolean) => void;
}

/** After ten seconds whoever waits is free to do other things, though a link that stands still may yet carry it. */
const isAwaited = ({ isOpen, waited }: Asked) => isOpen && waited <= WAIT_SECONDS;

/** What has been asked for and is not to be asked for again yet. */
export class OpenRequests {
  private asked: Asked[] = [];

  get isEmpty(): boolean {
    return !this.asked.some(isAwaited);
  }

  /** Of several under one route, the latest: what the player waits for. */
  latestOf(route: string): string | undefined {
    return this.asked.findLast((other) => isAwaited(other) && other.route === route)?.wish;
  }

  /** Whether the same is under way, or a tap would still belong to that wish. */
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
    this.asked.push({ ...request, since: steadyTime(), waited: 0, isOpen: true });
  }

  /** Answers come in the order of the requests. */
  end(route: string, isAccepted: boolean): void {
    const request = this.asked.find((other) => other.isOpen && other.route === route);
    if (request) this.close(request, isAccepted);
    // No heartbeat is waited for so long: this one was sent later than these, whose answers would have come first.
    if (route === RoutoType.Heartbeat)
      for (const lost of this.asked.filter((each) => !isAwaited(each))) this.close(lost);
  }

  endAll(): void {
    for (const request of this.asked.splice(0)) this.close(request);
  }

  update(dt: number): void {
    for (const request of this.asked) {
      // Whoever may ask on meanwhile can wait for his answer, however late.
      const isPatient = request.mayRepeat && request.onEnd;
      if (!isPatient) request.waited += dt;
      if (!isAwaited(request)) this.free(request);
    }
  }

  private forget(): void {
    const now = steadyTime();
    this.asked = this.asked.filter(({ isOpen, since }) => isOpen || now - since < QUICK_MS);
  }

  private close(request: Asked, isAccepted = false): void {
    if (!request.isOpen) return;
    request.isOpen = false;
    const now = steadyTime();
    if (now - request.since > QUICK_MS) request.since = now;
    this.free(request, isAccepted);
  }

  private free(request: Asked, isAccepted = false): void {
    const { onEnd } = request;
    request.onEnd = undefined;
    onEnd?.(isAccepted);
  }
}
