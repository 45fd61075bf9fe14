import { RoutoType } from '@/runtime/net/RoutoType';
import { pickOne } from '@/runtime/rules/lists';
import { required } from '@/runtime/rules/records';
import type { DungeonRecords } from '@/warroom/messages';
import { feature, handle, noBody, valueBody, type PlayerStep, type Step } from '@server/core';
import { botArmy, RIVALS } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { fightForTheRecord, historyOf, newsOf } from './chronicle';
import { encounterAt, roadOf } from './encounter';

declare module '@server/core/registries' {
  interface Records {
    /** By the bot's uid. */
    botRoads: { dungeons: DungeonRecords; defeatsInARow: number };
  }
  interface Dues {
    /** The seconds that it was set to wait. */
    botFights: number;
  }
}

/** The n-th bot has fought n times as often when the first player looks in. */
const HEAD_START = 3;
/** Seconds after a look at the news. Bots rest while nobody watches, or they would be done in a night. */
const WAITS = [40, 120, 300];
/** Of the enemy's level: low enough that bots lose now and then. */
const BOT_LEVEL_SHARE = 0.8;

/** The bot tries its next dungeon, and comes back a level stronger after each defeat. */
function fightNext(step: Step, uid: number): void {
  const { tables } = step;
  const bot = cardOf(step, uid);
  const roads = step.records('botRoads');
  const way = roads.get(uid) ?? roads.set(uid, { dungeons: {}, defeatsInARow: 0 });
  const dungeonId = roadOf(step, way.dungeons).progress.Dungeon;
  const dungeon = required(tables.dungeonCfg[dungeonId], `dungeon ${dungeonId}`);
  const { enemy } = encounterAt(tables, dungeon);
  const heroLevel = Math.max(1, Math.floor(enemy.owner.level * BOT_LEVEL_SHARE) + way.defeatsInARow);
  const left = botArmy(step, bot, { size: enemy.fighters.length, heroLevel, grooming: 0 });
  const won = fightForTheRecord(step, dungeon, bot, left);
  way.defeatsInARow = won ? 0 : way.defeatsInARow + 1;
  if (won) way.dungeons[dungeonId] = { dungeonId, pass: true, battleCount: 1, closeTime: 0 };
}

function giveHeadStart(step: Step): void {
  if (step.records('botRoads').keys().length > 0) return;
  for (let round = 0; round < HEAD_START * RIVALS.length; round++) {
    for (const uid of RIVALS.slice(Math.floor(round / HEAD_START))) fightNext(step, uid);
  }
}

function stirBots(ctx: PlayerStep): void {
  for (const wait of WAITS) if (!ctx.dueTime('botFights', wait)) ctx.schedule(ctx.now + wait * 1000, 'botFights', wait);
}

export default feature({
  routes: [
    handle(RoutoType.DungeonHistorys, valueBody, ({ step }, { value }) => {
      giveHeadStart(step);
      return { historys: historyOf(step, value) };
    }),
    handle(RoutoType.DungeonTrackList, noBody, (ctx) => {
      giveHeadStart(ctx.step);
      stirBots(ctx);
      return { trackList: newsOf(ctx.step) };
    }),
  ],
  due: {
    botFights(ctx) {
      fightNext(ctx.step, pickOne(RIVALS, ctx.random));
    },
  },
});
