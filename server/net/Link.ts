import type { WebSocket } from 'ws';
import { KickOffType } from '@/runtime/config/CommonEnum';
import { Encode, MAX_MESSAGE_BYTES } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';

/** What waits for a client who does not read fills the server's memory. */
const MOST_UNREAD_BYTES = 4 * MAX_MESSAGE_BYTES;

/** One client's connection to the game. */
export class Link {
  /** The account, whose actor has the same number; 0 until a session has been shown. */
  uid = 0;
  /** The session that was shown. */
  token = '';
  /** Whether the actor has logged in. Pushes come only from then on. */
  inGame = false;
  /** What the player is looking at: see `ctx.watch`. */
  readonly topics = new Set<string>();

  constructor(
    private readonly socket: WebSocket,
    private readonly allLinks: ReadonlySet<Link>,
  ) {}

  get isOpen(): boolean {
    return this.socket.readyState === this.socket.OPEN;
  }

  /** An account has one link, the one that was opened last. The others are sent off. */
  signIn(uid: number, token: string): void {
    const links = [...this.allLinks].filter((link) => link === this || (link.isOpen && link.uid === uid));
    // A weak network may deliver what a lost link carried only after its player has come back on the next.
    if (links.at(-1) !== this) return this.drop();
    for (const other of links.slice(0, -1)) other.kick(KickOffType.KICK_BY_LOGIN);
    this.uid = uid;
    this.token = token;
    this.inGame = false;
    this.topics.clear();
  }

  send(frame: Uint8Array): void {
    if (this.socket.bufferedAmount > MOST_UNREAD_BYTES) this.drop();
    else if (this.isOpen) this.socket.send(frame);
  }

  kick(reason: KickOffType): void {
    this.send(Encode(RoutoType.ActorBeKickOff, { value: reason }));
    this.socket.close();
  }

  /** Without a word, as a lost network does. */
  drop(): void {
    this.socket.terminate();
  }
}
