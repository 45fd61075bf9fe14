import type { WebSocket } from 'ws';
import type { Link } from './Link';

type Job = () => void;

/** So many may wait on one link before the next are left in the network. */
const MAX_WAITING = 32;
/** What came in one piece with them waits too, but no piece holds so many requests. */
const MOST_WAITING = 2000;

/** What waits on one link. Only the first of it stands in line, so that nothing is left there of one who is cut off. */
export class Backlog {
  private readonly jobs: Job[] = [];

  constructor(
    private readonly link: Link,
    private readonly socket: WebSocket,
    private readonly lineUp: (job: Job) => void,
  ) {
    // What a player has asked for just before he leaves is still done, and before his next link lets him in.
    socket.on('close', () => link.uid && this.jobs.splice(1).forEach((job) => lineUp(job)));
  }

  add(job: Job): void {
    if (this.jobs.length >= MOST_WAITING) {
      this.jobs.length = 0;
      return this.link.drop();
    }
    if (this.jobs.push(job) === 1) this.lineUpFirst();
    if (this.jobs.length >= MAX_WAITING) this.socket.pause();
  }

  private lineUpFirst(): void {
    const [job] = this.jobs;
    // Nothing more is done for a stranger who has gone.
    if (!job || !(this.link.isOpen || this.link.uid)) return;
    this.lineUp(() => {
      // A round that can't be stored runs its jobs once more.
      if (this.jobs[0] === job) this.moveUp();
      job();
    });
  }

  private moveUp(): void {
    this.jobs.shift();
    if (this.jobs.length < MAX_WAITING) this.socket.resume();
    this.lineUpFirst();
  }
}
