type Job = () => void;

/** Everybody has one thing done in each round. Then the event loop takes in what has come meanwhile. */
export class Rounds {
  private readonly queues = new Map<unknown, Job[]>();

  /** `together` runs the jobs of a round, and fails when their outcome cannot be kept. */
  constructor(private readonly together: (jobs: Job) => void) {}

  add(asker: unknown, job: Job): void {
    const queue = this.queues.get(asker);
    if (queue) return void queue.push(job);
    if (this.queues.size === 0) setImmediate(() => this.run());
    this.queues.set(asker, [job]);
  }

  private run(): void {
    const jobs = [...this.queues.values()].flatMap((queue) => queue.shift() ?? []);
    try {
      this.together(() => jobs.forEach((job) => job()));
    } catch {
      // One by one, those that have nothing to store still succeed, and each of the others hears why it does not.
      for (const job of jobs) job();
    }
    for (const [asker, queue] of this.queues) if (queue.length === 0) this.queues.delete(asker);
    if (this.queues.size > 0) setImmediate(() => this.run());
  }
}
