/*
 * Runs the military ranks: victories over monsters give exploit, exploit raises the rank, and each
 * rank brings supply boxes. A fight is honoured with goods, and a deed of kind 'got' then leads to
 * promotion, which emits a deed of its own for other features. Promotion, restocking and opening a
 * box all work on the same list of supplies in the player's record. A new day first takes some
 * exploit away and then restocks; it does not lower the rank. Bots get their ranks once, from
 * their level, when the world is seeded.
 */
import * as v from 'valibot';
import type { MilitaryRankData, Supply } from '@/rank/messages';
import type { MilitaryRankRow } from '@/rank/tables';
import {
  ActorStaticsType,
  FunctionUnlockType,
  OriginType,
  ResourceId,
  SpriteType,
  SupplyType,
  UnlockConditionType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { Dice } from '@/runtime/rules/Dice';
import { removeFirst, required } from '@/runtime/rules/records';
import { feature, handle, integer, refuse, type PlayerStep, type Step } from '@server/core';
import type { Deeds } from '@server/core/registries';
import { goodsOfDrop, reward } from '@server/features/goods/rewards';
import { botCards } from '@server/features/people/bots';
import { changeCard } from '@server/features/people/people';
import { requireFunction } from '@server/features/player/functions';
import { giveGoods, withhold } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { countStatic } from '@server/features/player/statics';
import { RankError } from './RankError';

declare module '@server/core/registries' {
  interface Player {
    militaryRankInfo: MilitaryRankData;
  }
  interface Deeds {
    /**
     * The rank finally reached. A gain that brings several ranks emits one such deed, not one for
     * each.
     */
    promoted: { militaryRank: number };
    tookSupply: Omit<Supply, 'reward'>;
  }
}

/**
 * Where a new player starts, and the lowest rank that a bot can get.
 */
const FIRST_RANK = 1;
/** The first promotion comes in the war room's fourth chapter, by which the ship is large enough to show ranks. */
const EXPLOIT = { perVictory: 80, perEnemyLevel: 7 };
/** Some bots have fought more than others of their level. */
const BOT_RANKS_PER_LEVEL = { least: 0.175, most: 0.32 };

/**
 * Looks the row up anew at each call. The loop in promote relies on this, because the rank rises
 * between two calls.
 */
export const rankRow = ({ tables, player }: PlayerStep): MilitaryRankRow =>
  required(tables.militaryRankCfg[player.militaryRankInfo.militaryRankId], 'the military rank');

const exploitOf = ({ player }: PlayerStep) => player.resources[ResourceId.EXPLOIT].cur;

function honourVictory(ctx: PlayerStep, { won, enemy, kills }: Deeds['fought']): void {
  // One monster among the enemy's fighters is enough.
  if (!won || !enemy.fighters.some(({ spriteType }) => spriteType === SpriteType.MONSTER)) return;
  countStatic(ctx, ActorStaticsType.DEFEAT_ZERG_ARMY_COUNT);
  countStatic(ctx, ActorStaticsType.ZERG_KILL, kills);
  // An enemy of level 10 gives 80 + 7 × 10 = 150.
  giveGoods(ctx, [resourceGoods(ResourceId.EXPLOIT, EXPLOIT.perVictory + EXPLOIT.perEnemyLevel * enemy.owner.level)]);
}

/** Exploit is not spent, so one gain may bring several ranks, each with its box. */
function promote(ctx: PlayerStep): void {
  const { militaryRankInfo: record } = ctx.player;
  const before = record.militaryRankId;
  // A row's number is the exploit needed to leave that rank, not to hold it. With 8800 in the row
  // of rank 1, a total of 8799 stays at rank 1 and 8800 reaches rank 2. The second condition ends
  // the climb at the last rank, which has no next row.
  while (exploitOf(ctx) >= rankRow(ctx).militaryExploitNum && ctx.tables.militaryRankCfg[record.militaryRankId + 1]) {
    // Raised before the box is added, so the box carries the rank just reached.
    const militaryRank = ++record.militaryRankId;
    record.supplies.push({ type: SupplyType.MILITARY_RANK_UPGRADE, militaryRank, reward: false });
  }
  // Gains of any goods lead here, so without a new rank nothing may be pushed or emitted.
  if (record.militaryRankId === before) return;
  record.ifNew = true;
  // The card holds its own copy of the rank and has to follow the record.
  changeCard(ctx.step, ctx.player.uid, { militaryRank: record.militaryRankId });
  ctx.push(RoutoType.PushMilitaryRankInfo, record);
  // Comes after the record is changed: the hero bonuses answer this deed by reading the row of the
  // new rank.
  ctx.emit('deed', { kind: 'promoted', militaryRank: record.militaryRankId });
  ctx.emit('progressed');
}

/** The panel shows one box for each rank, so the day's box takes the place of a claimed one. */
function restock(ctx: PlayerStep): void {
  const record = ctx.player.militaryRankInfo;
  const { militaryRankId: militaryRank, supplies } = record;
  // An unopened box of either type blocks the new one, so boxes do not pile up for a player who
  // stays away.
  if (supplies.some((supply) => supply.militaryRank === militaryRank && !supply.reward)) return;
  // After the check above just an opened box can match, so no unclaimed reward is lost. Boxes of
  // earlier ranks stay as they are.
  removeFirst(supplies, (supply) => supply.militaryRank === militaryRank);
  supplies.push({ type: SupplyType.DAILY, militaryRank, reward: false });
  ctx.push(RoutoType.PushMilitaryRankInfo, record);
}

/**
 * The opened box stays in the list with its mark, which is how a second request for it comes to be
 * refused.
 */
function takeSupply(ctx: PlayerStep, { type, militaryRank }: Omit<Supply, 'reward'>): Supply {
  requireFunction(ctx, FunctionUnlockType.MILITARY_RANK);
  const { supplies } = ctx.player.militaryRankInfo;
  const supply = supplies.find((held) => held.type === type && held.militaryRank === militaryRank);
  if (!supply || supply.reward) refuse(RankError.NoSupply);
  supply.reward = true;
  // The contents follow the rank of the box, not the player's present one, so a box kept through a
  // promotion keeps its worth. Both types of box draw on the same drop.
  const { dailyRewardBox } = required(ctx.tables.militaryRankCfg[militaryRank], `military rank ${militaryRank}`);
  reward(ctx, goodsOfDrop(ctx, dailyRewardBox), OriginType.MILITARY_RANK);
  ctx.emit('deed', { kind: 'tookSupply', type, militaryRank });
  return supply;
}

function rankBots(step: Step): void {
  const dice = new Dice(FIRST_RANK);
  for (const card of botCards(step)) {
    const perLevel = dice.between(BOT_RANKS_PER_LEVEL.least, BOT_RANKS_PER_LEVEL.most);
    // At level 30 the result lies between 5 (5.25 rounded) and 10 (9.6 rounded). At level 1 it
    // would round to 0, hence the lower bound.
    card.militaryRank = Math.max(FIRST_RANK, Math.round(card.level * perLevel));
  }
}

export default feature({
  defaults: () => ({
    militaryRankInfo: {
      militaryRankId: FIRST_RANK,
      ifNew: false,
      supplies: [],
      monsterBattleExploit: 0,
      rewardBattleExploit: [],
    },
  }),
  seed: { firstSupply: restock },
  loginData: ({ player }) => ({ militaryRankInfo: player.militaryRankInfo }),
  conditions: {
    // A higher rank satisfies the condition too: rank 3 meets a demand for 3 but not for 4.
    [UnlockConditionType.MILITARY_RANK]: ({ player }, rankId) => player.militaryRankInfo.militaryRankId >= rankId,
  },
  world: { seed: { botRanks: rankBots } },
  on: {
    deed(ctx, deed) {
      if (deed.kind === 'fought') honourVictory(ctx, deed);
      if (deed.kind === 'got') promote(ctx);
    },
    newDay(ctx) {
      // The minimum keeps the balance from going below zero: a player with 3,000 left and a daily
      // loss of 5,000 gives up 3,000.
      withhold(ctx, [resourceGoods(ResourceId.EXPLOIT, Math.min(exploitOf(ctx), rankRow(ctx).dailyReduce))]);
      restock(ctx);
    },
  },
  routes: [
    handle(RoutoType.TakeSupply, v.object({ type: v.enum(SupplyType), militaryRank: integer }), takeSupply),
    handle(RoutoType.SetMilitaryRankUpgradeRead, v.object({ value: v.boolean() }), ({ player }, { value: isRead }) => {
      // Sending false does not raise the mark again; the answer gives the mark as it now stands.
      if (isRead) player.militaryRankInfo.ifNew = false;
      return { value: player.militaryRankInfo.ifNew };
    }),
  ],
});
