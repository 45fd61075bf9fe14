/*
 * Runs dungeon fights for one player or a team and keeps each player's progress. A solo fight
 * passes checkEntry, pays its price, adds engine load, fights, and only then counts the victory
 * and reports the outcome; a team fight does the same for its members, without entry check or
 * price. The shared state is player.dungeons: spoilsOf reads `pass` there to tell a first clear,
 * and countVictory sets it, so spoils must be drawn before the victory is counted. A first clear
 * also opens timed dungeons and emits the deed. clearRoadThrough reaches the same state without
 * battles.
 */
import * as v from 'valibot';
import type { BattleRecord } from '@/battle/messages';
import { ENGINE_LOAD_PER_FIGHT } from '@/player/rules/economy';
import { DungeonType } from '@/runtime/config/ClientEnum';
import {
  BattleType,
  MarqueeTemplateId,
  ParticipateType,
  ResourceId,
  RewardType,
  UnlockConditionType,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import { sumOf } from '@/runtime/rules/lists';
import { textOf } from '@/runtime/rules/lookUps';
import type { DungeonRecords } from '@/warroom/messages';
import type { DungeonRow } from '@/warroom/tables';
import { monsterTeam } from '@server/battle/armies';
import { feature, GeneralError, handle, integer, integerArg, refuse, type PlayerStep, type Step } from '@server/core';
import { fightBattle, NO_SPOILS, type Spoils } from '@server/features/battle/fightBattle';
import { fightTeamBattle, type FoughtTeamBattle, type Party } from '@server/features/battle/fightTeamBattle';
import { withoutDoubles } from '@server/features/crew/doubles';
import { addHeroExp, lifetimeExp, ownedHero } from '@server/features/crew/heroes';
import { drawDrop } from '@server/features/goods/rewards';
import { cardOf } from '@server/features/people/people';
import { giveGoods, itemName, takePrice } from '@server/features/player/goods';
import { PlayerError } from '@server/features/player/PlayerError';
import { resourceGoods } from '@server/features/player/resources';
import { announceFinds } from '@server/features/social/notices/notices';
import { reportFight } from './chronicle';
import { DungeonError } from './DungeonError';
import { encounterAt, roadOf } from './encounter';

declare module '@server/core/registries' {
  interface Player {
    /**
     * By dungeon id. An entry appears with the first victory, or earlier when a timed dungeon
     * opens; a defeat leaves none.
     */
    dungeons: DungeonRecords;
  }
  interface Deeds {
    /** For the first time. */
    clearedDungeon: { dungeonId: number };
  }
}

export const dungeonRow = ({ tables }: Step | PlayerStep, dungeonId: number): DungeonRow =>
  tables.dungeonCfg[dungeonId] ?? refuse(GeneralError.NotFound);

/**
 * A serial of 0 or less is off the main line. The rows come in the order of the table's keys, not
 * sorted by serial.
 */
const mainLineThrough = ({ tables }: PlayerStep, last: number): DungeonRow[] =>
  Object.values(tables.dungeonCfg).filter(({ serial }) => serial > 0 && serial <= last);

/** A defeat costs the stamina, but none of the dungeon's fights. */
export function fightDungeon(ctx: PlayerStep, dungeonId: number): BattleRecord {
  const dungeon = dungeonRow(ctx, dungeonId);
  checkEntry(ctx, dungeon);
  if (dungeon.participation === ParticipateType.MULTI) refuse(DungeonError.ForTeams);
  // Taken before the battle, so the outcome has no bearing on it.
  takePrice(ctx, paresGameGoods(dungeon.cost));
  loadEngine(ctx);
  const record = fightBattle(ctx, {
    ...encounterAt(ctx.tables, dungeon),
    site: { dungeonId },
    spoils: (won) => (won ? spoilsOf(ctx, dungeon) : NO_SPOILS),
  });
  // spoilsOf sets first rewards only while the dungeon is not passed, so this happens once per
  // dungeon.
  if (record.firstRewards) seasonRecruits(ctx, dungeon);
  // Must follow fightBattle: with `pass` already set, the first clear would get no first rewards.
  if (record.battleReport.result === WinLevel.LEFT_VICTORY) countVictory(ctx, dungeonId);
  reportFight(ctx.step, dungeon, ctx.player.basicInfo, record.battleReport);
  return record;
}

/** Every person of the party has the engine load of a fight of his own, and who fights its spoils and victory. */
export function fightTeamDungeon(step: Step, dungeon: DungeonRow, party: Party, leaderUid: number): FoughtTeamBattle {
  const { dungeonId, monsterArmyId, buff } = dungeon;
  const fought = fightTeamBattle(step, {
    battleType: BattleType.DUNGEON_TEAM,
    left: party,
    right: monsterTeam(step.tables, monsterArmyId),
    openingBuffs: JSON.parse(buff),
    site: { dungeonId },
    spoils: (ctx, won) => (won ? spoilsOf(ctx, dungeon) : NO_SPOILS),
  });
  const { battleReport } = fought.record;
  for (const uid of fought.recordsByUid.keys()) loadEngine(step.player(uid));
  for (const uid of fought.victors) countVictory(step.player(uid), dungeonId);
  // The whole party is named in the chronicle, not just the victors.
  const actors = party.uids.map((uid) => cardOf(step, uid));
  reportFight(step, dungeon, cardOf(step, leaderUid), battleReport, actors);
  return fought;
}

/**
 * The load is given like any goods. checkEntry refuses the next fight while this resource is
 * locked.
 */
const loadEngine = (ctx: PlayerStep) => giveGoods(ctx, [resourceGoods(ResourceId.ENGINE_LOAD, ENGINE_LOAD_PER_FIGHT)]);

export function checkEntry(ctx: PlayerStep, { dungeonId }: DungeonRow): void {
  const { dungeons, resources } = ctx.player;
  const refusal = roadOf(ctx.step, dungeons).refusal(dungeonId);
  // Running out of fights has its own code; whatever else the road objects to is reported as not
  // open.
  if (refusal) refuse(refusal.reason === 'usedUp' ? DungeonError.NoFightsLeft : DungeonError.NotOpen);
  const closeTime = dungeons[dungeonId]?.closeTime;
  // A missing or zero closeTime means no limit. At exactly closeTime the dungeon is already shut.
  if (closeTime && ctx.now >= closeTime) refuse(DungeonError.TimeIsUp);
  if (resources[ResourceId.ENGINE_LOAD].lock) refuse(PlayerError.ResourceLocked, itemName(ctx, ResourceId.ENGINE_LOAD));
}

function spoilsOf(ctx: PlayerStep, { dungeonId, heroExp, drop, dropRandom, dropFirst, name }: DungeonRow): Spoils {
  const spoils: Spoils = { heroExp, rewards: [...drawDrop(ctx, drop), ...drawDrop(ctx, dropRandom)] };
  // Left unset on a repeat, which differs from an empty list: a first clear whose rewards were all
  // doubles still has the field.
  if (!ctx.player.dungeons[dungeonId]?.pass) spoils.firstRewards = withoutDoubles(ctx, drawDrop(ctx, dropFirst));
  const found = [...spoils.rewards, ...(spoils.firstRewards ?? [])];
  announceFinds(ctx, MarqueeTemplateId.DUNGEON_GOT_CHERISH_EQUIP, textOf(ctx.tables, name), found);
  return spoils;
}

/** Heroes met on the road bring its experience so far: at level 1, nobody could afford to field them. */
function seasonRecruits(ctx: PlayerStep, { serial, rewardShow }: DungeonRow): void {
  // Not by the rewards given: they leave out one who was recruited before.
  for (const { id } of paresGameGoods(rewardShow).filter(({ type }) => type === RewardType.HERO)) {
    const hero = ownedHero(ctx, id);
    const roadExp = sumOf(mainLineThrough(ctx, serial), ({ heroExp }) => heroExp);
    // Tops up to the road's total instead of adding it. If the road has brought 500 and the hero
    // has 120, he gets 380; a veteran with 700 gets 0.
    addHeroExp(ctx, hero, Math.max(0, roadExp - lifetimeExp(ctx, hero)));
  }
}

function countVictory(ctx: PlayerStep, dungeonId: number): void {
  const record = ctx.player.dungeons[dungeonId];
  // A repeat changes the stored record in place and sends just the new count; no deed is emitted
  // and no timed dungeon opens again.
  if (record?.pass) return ctx.push(RoutoType.PushDungeonCount, { [dungeonId]: ++record.battleCount });
  // The client takes its "new dungeon" mark from the last record it gets, so the one that moves the main line goes last.
  openTimedDungeons(ctx, dungeonId);
  // A timed dungeon already has a record from its opening, and its closeTime is carried over.
  // Others get 0, no limit.
  const cleared = { dungeonId, pass: true, battleCount: 1, closeTime: record?.closeTime ?? 0 };
  // Stored before the deed is emitted, so that whoever reacts to it, the DUNGEON_PASS condition
  // included, finds the dungeon passed.
  ctx.player.dungeons[dungeonId] = cleared;
  // The deed may open the next chapter's gate, and the client looks through that when the record comes.
  ctx.emit('deed', { kind: 'clearedDungeon', dungeonId });
  ctx.push(RoutoType.PushDungeonChange, cleared);
  ctx.emit('progressed');
}

function openTimedDungeons(ctx: PlayerStep, openerId: number): void {
  for (const { dungeonId, type, unlock, timeLimit } of Object.values(ctx.tables.dungeonCfg)) {
    // The first unlock value is the id of the dungeon whose first clear opens this one.
    if (type !== DungeonType.Dynamic || unlock[0] !== openerId) continue;
    // timeLimit is in seconds and the clock in milliseconds: a limit of 3600 closes the dungeon
    // 3,600,000 after now.
    const opened = { dungeonId, pass: false, battleCount: 0, closeTime: ctx.now + timeLimit * 1000 };
    ctx.player.dungeons[dungeonId] = opened;
    ctx.push(RoutoType.PushDungeonChange, opened);
  }
}

/** Without a battle; every hero aboard gets the experience. */
export function clearRoadThrough(ctx: PlayerStep, dungeonId: number): void {
  // Serial 0 is off the main line, so there is no road to clear up to it.
  const last = dungeonRow(ctx, dungeonId).serial || refuse(GeneralError.NotAllowed);
  for (const dungeon of mainLineThrough(ctx, last)) {
    // Any record is enough to skip, so running the command twice gives nothing twice.
    if (ctx.player.dungeons[dungeon.dungeonId]) continue;
    // Before the rewards: a hero who comes with them is not aboard yet, and seasonRecruits gives
    // him the road's experience, this dungeon's included.
    for (const hero of Object.values(ctx.player.heroInfos)) addHeroExp(ctx, hero, dungeon.heroExp);
    giveGoods(ctx, drawDrop(ctx, dungeon.dropFirst));
    // Needs the rewards handed over first, since it looks the recruits up among the player's own
    // heroes.
    seasonRecruits(ctx, dungeon);
    countVictory(ctx, dungeon.dungeonId);
  }
}

export default feature({
  defaults: () => ({ dungeons: {} }),
  loginData: ({ player }) => ({ dungeons: player.dungeons }),
  conditions: { [UnlockConditionType.DUNGEON_PASS]: ({ player }, id) => player.dungeons[id]?.pass === true },
  routes: [
    handle(RoutoType.DungeonBattle, v.object({ dungeonId: integer }), (ctx, { dungeonId }) =>
      fightDungeon(ctx, dungeonId),
    ),
  ],
  commands: {
    road: {
      usage: '<dungeon id>',
      about: 'clear the main line through a dungeon, with its experience and first rewards',
      run: (ctx, id) => clearRoadThrough(ctx, integerArg(id)),
    },
  },
});
