import { statSync } from 'node:fs';
import { join } from 'node:path';
import { DungeonDifficultyType } from '@/runtime/config/ClientEnum';
import { ActorStaticsType, FunctionUnlockType, ParticipateType, ResourceId } from '@/runtime/config/CommonEnum';
import { HOUR, MINUTE } from '@/runtime/rules/time';
import type { DungeonRow } from '@/warroom/tables';
import type { PlayerStep } from '@server/core';
import { roadOf } from '@server/features/warroom/encounter';
import { TEST_START } from '../TestServer';
import { dress, strengthenWorn, unpack } from '@server/career/bag';
import { campaign } from './campaigns';
import { Career } from './Career';
import { improveGenes, train } from '@server/career/college';
import { drawFreeCards, duel, joinLegion, joinTeam, recruit } from '@server/career/company';
import { collect, hunt, repair } from '@server/career/field';
import { lacks } from './lacks';
import { attack, levelOf, strongest } from '@server/career/lineup';
import { amountOf } from '@server/career/means';
import { readMail, takeActivityRewards, takePlanRewards, takeStrategyRewards } from './rewards';
import { build, buyBuildSlot, explore, hurry, moveOn, raiseTroops, research } from '@server/career/ship';

/** Two a day. He stays for longer when the game is new to him. */
const VISITS = { everyHours: 12, minutes: 20, firstMinutes: 60 };
/** Seconds that a battle, and a round through the ship, take him. */
const PACE = { battle: 40, round: 60 };
const BATTLES_PER_ROUND = 6;
const TRIES_PER_VISIT = 2;

const HELD = [ResourceId.ALLOY, ResourceId.ENERGY, ResourceId.BLUE_GEM, ResourceId.PHYSICAL];

const CHORES = [
  readMail,
  takePlanRewards,
  takeActivityRewards,
  takeStrategyRewards,
  unpack,
  drawFreeCards,
  recruit,
  buyBuildSlot,
  moveOn,
  build,
  hurry,
  build,
  research,
  raiseTroops,
  joinLegion,
  improveGenes,
  dress,
  strengthenWorn,
  train,
  explore,
  repair,
  collect,
  hunt,
  campaign,
  duel,
  joinTeam,
  takePlanRewards,
];

/** How a day has ended. */
export interface DayReport {
  day: number;
  shipLevel: number;
  crewLevel: number;
  /** Of the last dungeon won. */
  chapter: number;
  /** The chapter of the main plans; beyond the last when all are done. */
  plan: number;
  campaigns: number;
  opened: string[];
  /** What he was short of, the most frequent first. */
  lacked: string[];
  /** What lies in his stores. */
  held: string[];
  /** Visits that brought neither a start nor a victory. */
  vainVisits: number;
  /** Megabytes that the server's data takes up. */
  stored: number;
}

/** A commander who follows the plans, looks in twice a day and buys nothing. */
export class Life {
  readonly reports: DayReport[] = [];
  /** The minutes of the first hour in which he could neither start nor win anything. */
  idleMinutes = 0;
  private readonly opened = new Set<string>();
  private today = { lacked: new Map<string, number>(), vainVisits: 0 };
  /** Defeats of this visit, by dungeon. */
  private lost = new Map<number, number>();

  private constructor(private readonly career: Career) {}

  static async begin(heroId = 1018, luck = 1): Promise<Life> {
    return new Life(await Career.begin(heroId, luck));
  }

  end(): Promise<void> {
    return this.career.server.dispose();
  }

  /** The report tells how he stands when he leaves for the night. */
  async liveDay(): Promise<DayReport> {
    this.today = { lacked: new Map(), vainVisits: 0 };
    await this.comeAboard();
    const report = await this.comeAboard();
    for (const name of report.opened) this.opened.add(name);
    this.reports.push(report);
    return report;
  }

  private async comeAboard(): Promise<DayReport> {
    const { server, player } = this.career;
    const { lacked } = this.today;
    const begun = server.now();
    const isFirst = begun === TEST_START;
    if (!isFirst) await player.reconnect();
    if (!this.visit(isFirst ? VISITS.firstMinutes : VISITS.minutes)) this.today.vainVisits++;
    for (const lack of this.career.step(lacks)) lacked.set(lack, (lacked.get(lack) ?? 0) + 1);
    const report = this.career.step((ctx) => this.takeStock(ctx));
    await player.link.close();
    server.switches.turnClock(begun + VISITS.everyHours * HOUR * 1000 - server.now());
    return report;
  }

  /** Tells whether anything was started or won. */
  private visit(minutes: number): boolean {
    const { server } = this.career;
    const end = server.now() + minutes * MINUTE * 1000;
    const isFirst = minutes === VISITS.firstMinutes;
    let deeds = 0;
    this.lost = new Map();
    while (server.now() < end) {
      const round = this.career.step((ctx) => this.lookAround(ctx));
      deeds += round.deeds;
      if (isFirst && round.deeds === 0) this.idleMinutes++;
      server.switches.turnClock((PACE.round + round.battles * PACE.battle) * 1000);
    }
    return deeds > 0;
  }

  /** Sees to all that waits for him, then fights for a while. */
  private lookAround(ctx: PlayerStep): { battles: number; deeds: number } {
    const before = deedsOf(ctx);
    for (const chore of CHORES) chore(ctx);
    let battles = 0;
    while (battles < BATTLES_PER_ROUND && this.fightOn(ctx)) battles++;
    return { battles, deeds: deedsOf(ctx) - before };
  }

  /** The next dungeon of the road; when that is too hard, the best of those behind. */
  private fightOn(ctx: PlayerStep): boolean {
    const { PHYSICAL, ENGINE_LOAD } = ResourceId;
    const isSpent = amountOf(ctx, PHYSICAL) === 0 || ctx.player.resources[ENGINE_LOAD].lock;
    const dungeon = isSpent ? undefined : this.chooseDungeon(ctx);
    if (!dungeon) return false;
    const { dungeonId } = dungeon;
    if (!attack(ctx, dungeon)) this.lost.set(dungeonId, (this.lost.get(dungeonId) ?? 0) + 1);
    return true;
  }

  private chooseDungeon({ step, tables, player, now }: PlayerStep): DungeonRow | undefined {
    const road = roadOf(step, player.dungeons);
    const open = Object.values(tables.dungeonCfg).filter(
      ({ dungeonId, participation }) =>
        participation === ParticipateType.SINGLE &&
        (this.lost.get(dungeonId) ?? 0) < TRIES_PER_VISIT &&
        !road.refusal(dungeonId) &&
        now < (player.dungeons[dungeonId]?.closeTime || Infinity),
    );
    const next = open.find(({ dungeonId }) => dungeonId === road.progress.Dungeon && !road.isPassed(dungeonId));
    const elite = open.findLast(({ difficulty }) => difficulty === DungeonDifficultyType.Elite);
    return next ?? elite ?? open.at(-1);
  }

  private takeStock(ctx: PlayerStep): DayReport {
    const { lacked, vainVisits } = this.today;
    const { basicInfo, planChapter, campaigns, functionIds, dungeons } = ctx.player;
    const opened = Object.keys(functionIds)
      .map((id) => FunctionUnlockType[Number(id)] ?? id)
      .filter((name) => !this.opened.has(name));
    const won = Object.values(ctx.tables.dungeonCfg).filter(
      ({ dungeonId, serial }) => serial > 0 && dungeons[dungeonId]?.pass,
    );
    return {
      day: this.reports.length + 1,
      shipLevel: basicInfo.level,
      crewLevel: Math.round(levelOf(strongest(ctx))),
      chapter: won.at(-1)?.chapter ?? 0,
      plan: planChapter,
      campaigns: Object.values(campaigns).filter(({ winTime }) => winTime > 0).length,
      opened,
      lacked: [...lacked].sort(([, a], [, b]) => b - a).map(([name]) => name),
      held: HELD.map((id) => `${ResourceId[id]} ${amountOf(ctx, id)}`),
      vainVisits,
      stored: Math.round(statSync(join(this.career.server.options.dataDir, 'game.mdb')).size / 1e6),
    };
  }
}

/** Grows with every build, research, conscription and training that starts, and with every victory. */
const deedsOf = ({ step, player }: PlayerStep): number =>
  (step.records('counters').get('queues') ?? 0) + (player.statics[ActorStaticsType.DEFEAT_ZERG_ARMY_COUNT] ?? 0);
