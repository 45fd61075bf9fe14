import type { AccountPath } from '@/login/messages';
import { AccountLoginResultType, KickOffType } from '@/runtime/config/CommonEnum';
import { Encode, type ErrorCodeParams } from '@/runtime/net/codec';
import type { PushRoute, ServerBody } from '@/runtime/net/Messages';
import type { RoutoType } from '@/runtime/net/RoutoType';
import { Refusal } from './core/Refusal';
import type { LocalServer } from './LocalServer';

type PlayLimit = Exclude<AccountLoginResultType, AccountLoginResultType.ERROR>;
type Request = (typeof RoutoType)[keyof typeof RoutoType] | AccountPath;
type Answer = (refusal?: Refusal) => void;

const KICK_FOR_LIMIT: Partial<Record<PlayLimit, KickOffType>> = {
  [AccountLoginResultType.NIGHT_LIMIT]: KickOffType.NIGHT_LIMIT,
  [AccountLoginResultType.OVER_LIMIT]: KickOffType.TIME_LIMIT,
};

/** Makes the server misbehave on purpose. Only tests in the same process and the console can reach this. */
export class Switches {
  /** Outside platforms cannot be asked from here, so their logins are taken on trust or not at all. */
  allowPlatformLogins = false;
  private limit: PlayLimit = AccountLoginResultType.NORMAL;
  private linksRefusedUntil = 0;
  private readonly traps: { request: string; spring: (answer: Answer) => void }[] = [];

  constructor(private readonly server: LocalServer) {}

  get playLimit(): PlayLimit {
    return this.limit;
  }

  get refusesLinks(): boolean {
    return this.server.now() < this.linksRefusedUntil;
  }

  /** Puts every account under a limit and sends off those who are playing; `NORMAL` lifts it. */
  setPlayLimit(limit: PlayLimit): void {
    this.limit = limit;
    this.enforcePlayLimit();
  }

  /** Also for a link that opens later: a session that is held already never asks the account server again. */
  enforcePlayLimit(): void {
    const reason = KICK_FOR_LIMIT[this.limit];
    if (reason) this.kick(reason);
  }

  /** Moves the server's time forward and runs all that falls due on the way. */
  turnClock(ms: number): void {
    this.server.game.turnClock(ms);
  }

  /** Cuts one player's link, or everybody's. */
  dropLinks(uid?: number): void {
    for (const link of this.server.links.of(uid)) link.drop();
  }

  kick(reason: KickOffType, uid?: number): void {
    for (const link of this.server.links.of(uid)) link.kick(reason);
  }

  /** Takes no new link for `ms` of server time; 0 ends that. */
  refuseLinks(ms: number): void {
    this.linksRefusedUntil = this.server.now() + ms;
  }

  /** The next such request gets this status and does nothing. */
  refuse(request: Request, statusCode: number, params?: ErrorCodeParams): void {
    this.traps.push({ request, spring: (answer) => answer(new Refusal(statusCode, params)) });
  }

  /** The next such request waits for `ms`. */
  delay(request: Request, ms: number): void {
    this.traps.push({ request, spring: (answer) => setTimeout(answer, ms).unref() });
  }

  /** The next such request waits until the returned function is called, which may be never. */
  hold(request: Request): () => void {
    let release = () => {};
    const released = new Promise<void>((resolve) => (release = resolve));
    this.traps.push({ request, spring: (answer) => void released.then(() => answer()) });
    return release;
  }

  /** Sends a message to one link or to all, logged in or not, and changes nothing. */
  push<R extends PushRoute>(route: R, body: ServerBody<R>, to: { uid?: number; statusCode?: number } = {}): void {
    this.sendFrame(Encode(route, body, to.statusCode), to.uid);
  }

  sendFrame(frame: Uint8Array, uid?: number): void {
    for (const link of this.server.links.of(uid)) link.send(frame);
  }

  /** Every request comes through here: `answer` runs at once, unless a switch was set for it. */
  pass(request: Request, answer: Answer): void {
    const index = this.traps.findIndex((trap) => trap.request === request);
    const [trap] = index < 0 ? [] : this.traps.splice(index, 1);
    if (trap) trap.spring(answer);
    else answer();
  }
}
