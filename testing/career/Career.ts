import { DungeonDifficultyType } from '@/runtime/config/ClientEnum';
import { QueueType, ResourceId } from '@/runtime/config/CommonEnum';
import { Dice } from '@/runtime/rules/Dice';
import { DAY, HOUR, MINUTE } from '@/runtime/rules/time';
import type { DungeonRow } from '@/warroom/tables';
import type { PlayerStep } from '@server/core';
import { runningQueues } from '@server/features/starship/queues';
import { TestPlayer } from '../TestPlayer';
import { standingClock, TEST_START, TestServer } from '../TestServer';
import { dress, strengthenWorn, unpack } from '@server/career/bag';
import { improveGenes, train } from '@server/career/college';
import { attack } from '@server/career/lineup';
import { amountOf } from '@server/career/means';
import { build, buyBuildSlot, moveOn, raiseTroops, research } from '@server/career/ship';

/** Seconds between two looks at the game: they grow with his time aboard. */
const PAUSE = { least: 2 * MINUTE, shareOfAge: 1 / 8, most: 3 * HOUR };
/** After a defeat he lets so many looks pass before he tries again. */
const LOOKS_BETWEEN_TRIES = 3;
const REPEATS = 3;
const GIVES_UP_AFTER_DAYS = 150;

/** A sensible player on a server of his own. He lives by its rules and its clock, and is given nothing. */
export class Career {
  private readonly looks = { all: 0, withBuild: 0 };
  private lastElite?: DungeonRow;

  private constructor(
    readonly server: TestServer,
    readonly player: TestPlayer,
  ) {}

  static async begin(heroId: number, luck: number): Promise<Career> {
    const dice = new Dice(luck);
    const server = await TestServer.start({
      realTime: standingClock,
      random: () => dice.next(),
    });
    return new Career(server, await TestPlayer.join(server, { heroId }));
  }

  get days(): number {
    return (this.server.now() - TEST_START) / 1000 / DAY;
  }

  /** How often he has left the ship with a build under way. */
  get shareOfLooksWithBuild(): number {
    return this.looks.withBuild / this.looks.all;
  }

  step<Result>(work: (ctx: PlayerStep) => Result): Result {
    return this.server.withPlayer(this.player.uid, work);
  }

  /** One try, in the best that the bag holds and with a lineup that answers the enemy. */
  fight(dungeon: DungeonRow): boolean {
    const won = this.step((ctx) => {
      unpack(ctx);
      dress(ctx);
      return attack(ctx, dungeon);
    });
    if (won && dungeon.difficulty === DungeonDifficultyType.Elite) this.lastElite = dungeon;
    return won;
  }

  /** Tries twice. If that fails, he goes back to an elite for its gene maps, and sees to the ship for a while. */
  overcome(dungeon: DungeonRow): void {
    while (!this.fightWhenFit(dungeon) && !this.fightWhenFit(dungeon)) {
      if (this.days > GIVES_UP_AFTER_DAYS) throw new Error(`There is no way past ${dungeon.dungeonId}`);
      this.gatherGeneMaps();
      for (let look = 0; look < LOOKS_BETWEEN_TRIES; look++) this.lookAfterShip();
    }
  }

  /** Starts all that he can pay for, and stays away for a while. */
  lookAfterShip(): void {
    // Months of pushes would pile up unread.
    this.player.link.received.length = 0;
    this.step((ctx) => {
      if (this.days >= 1) buyBuildSlot(ctx);
      const chores = [unpack, raiseTroops, moveOn, build, research, improveGenes, dress, strengthenWorn, train];
      for (const chore of chores) chore(ctx);
      this.looks.all++;
      if (runningQueues(ctx, QueueType.FACILITY_QUEUE).length > 0) this.looks.withBuild++;
    });
    const pause = Math.min(PAUSE.most, Math.max(PAUSE.least, this.days * DAY * PAUSE.shareOfAge));
    this.server.switches.turnClock(pause * 1000);
  }

  private gatherGeneMaps(): void {
    const elite = this.lastElite;
    if (!elite) return;
    const fought = this.step(({ player }) => player.dungeons[elite.dungeonId]?.battleCount ?? 0);
    for (let left = Math.min(REPEATS, elite.num - fought); left > 0; left--) this.fightWhenFit(elite);
  }

  private fightWhenFit(dungeon: DungeonRow): boolean {
    const isSpent = (ctx: PlayerStep) =>
      amountOf(ctx, ResourceId.PHYSICAL) === 0 || ctx.player.resources[ResourceId.ENGINE_LOAD].lock;
    while (this.step(isSpent)) this.lookAfterShip();
    return this.fight(dungeon);
  }
}
