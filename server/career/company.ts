/*
 * Plays the parts of the game that involve others or chance: recruiting, joining a legion, arena
 * duels and team dungeons. Each function first checks whether the player may act at all and
 * returns quietly if not. What it then does goes through ask, and the loops end because the
 * handlers update the counters, gems and offers that their conditions read again. Objects taken
 * from the player's record are therefore used live, not copied.
 */
import {
  ActorCdType,
  ActorCountType,
  FunctionUnlockType,
  LegionJoinType,
  ParticipateType,
  RecruitType,
  ResourceId,
  TeamType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { hasUsesLeft } from '@/runtime/rules/counters';
import { paresGameGoods } from '@/runtime/rules/goods';
import { Pull, PULL_COUNTERS } from '@/crew/recruit/rules/pulls';
import type { PlayerStep } from '@server/core';
import { Ladder } from '@server/features/arena/Ladder';
import { lotsOf } from '@server/features/crew/recruit/pools';
import { allLegions } from '@server/features/legion/legions';
import { whyClosed } from '@server/features/legion/membership';
import { counterOf } from '@server/features/player/counters';
import { battleTeams, isOpenTo, takesLevel, teamsFor } from '@server/features/team/teams';
import { roadOf } from '@server/features/warroom/encounter';
import { ask } from './ask';
import { amountOf, canPay } from './means';

/** What he keeps for the next slot or emergency. */
const GEMS_KEPT = 1000;
/**
 * Comes on top of the reserve, and the comparison is strict: at 1500 gems nothing is drawn, at
 * 1501 five cards are.
 */
const FIVE_CARDS = 500;

const draw = (ctx: PlayerStep, recruitType: RecruitType, number: number) =>
  ask(ctx, RoutoType.RecruitCrew, { recruitType, number });

/** Spends the gems that he has to spare. */
export function recruit(ctx: PlayerStep): void {
  while (amountOf(ctx, ResourceId.BLUE_GEM) > GEMS_KEPT + FIVE_CARDS) draw(ctx, RecruitType.RANDOM, Pull.Five);
}

/** Also whoever his rank brings, and the first cards of a limited offer. */
export function drawFreeCards(ctx: PlayerStep): void {
  const { recruitInfo } = ctx.player;
  // One single card for each call, as long as the free counter has uses left.
  if (hasUsesLeft(counterOf(ctx, PULL_COUNTERS[Pull.Single].free))) draw(ctx, RecruitType.RANDOM, Pull.Single);
  for (const { recruitType, number, cost, recruitPoolId } of ctx.tables.recruitCfg) {
    const prices = paresGameGoods(cost);
    // A fixed recruit is drawn if it hasn't been drawn before, its pool still has something to
    // give and the price can be met.
    if (recruitType === RecruitType.FIX && !recruitInfo.fixRecruit[number] && lotsOf(ctx, recruitPoolId).length > 0) {
      if (canPay(ctx, prices)) draw(ctx, recruitType, number);
    }
    if (recruitType !== RecruitType.PROMPT) continue;
    // The prices are listed by how many draws have been made. With prices 0, 0 and 100, the loop
    // draws at counts 0 and 1 and stops at 2. It needs the handler to raise the count on this same
    // offer.
    const offer = recruitInfo.promptRecruitInfos.find((open) => open.number === number);
    while (offer && offer.count < offer.maxCount && prices[offer.count]?.num === 0) draw(ctx, recruitType, number);
  }
}

export function joinLegion(ctx: PlayerStep): void {
  const { functionIds, basicInfo, legionTies } = ctx.player;
  if (!functionIds[FunctionUnlockType.LEGION] || basicInfo.legionId > 0) return;
  // Until this time has come, he may not join a legion.
  if (ctx.now < legionTies.allowJoinLegionTime) return;
  // Takes the first legion that lets people in without approval and gives no reason for being
  // closed to him.
  const legion = allLegions(ctx.step).find(
    (each) => each.joinType === LegionJoinType.AUTO_JOIN && !whyClosed(ctx.step, each),
  );
  if (legion) ask(ctx, RoutoType.AutoJoinLegion, { value: legion.legionId });
}

/** Until his challenges are used up, or the arena wants a pause. */
export function duel(ctx: PlayerStep): void {
  const { functionIds, actorCdInfos } = ctx.player;
  if (!functionIds[FunctionUnlockType.ARENA]) return;
  ask(ctx, RoutoType.GetCurrentArena);
  // From the season's clearing time on, no challenges are made.
  if (ctx.now >= new Ladder(ctx.step).season.clearTime) return;
  // Asked again before each duel, as is the pause, because a duel can change both.
  const hasChallenge = () => hasUsesLeft(counterOf(ctx, ActorCountType.ARENA_CHALLENGE_COUNT));
  while (hasChallenge() && !actorCdInfos[ActorCdType.ARENA_CHALLENGE_CD]?.ifLock) ask(ctx, RoutoType.ArenaChallengr);
}

/** Joins others for the latest team dungeon that he may fight. They set out once they are enough. */
export function joinTeam(ctx: PlayerStep): void {
  const { step, player, tables } = ctx;
  // A player who already belongs to a team is left in it.
  if (battleTeams.of(step, player.uid)) return;
  const road = roadOf(step, player.dungeons);
  // Numeric keys are listed in ascending order, so the search from the end finds the dungeon with
  // the highest key that is meant for several and that the road doesn't refuse.
  const dungeon = Object.values(tables.dungeonCfg).findLast(
    ({ dungeonId, participation }) => participation === ParticipateType.MULTI && !road.refusal(dungeonId),
  );
  if (!dungeon) return;
  const target = { teamType: TeamType.DUNGEON_TEAM, teamTypeValue: { dungeonId: dungeon.dungeonId } } as const;
  ask(ctx, RoutoType.WarRoomTeamListInfo, target);
  // The first team that is open to him, accepts his level and still has room. If there is none, he
  // waits for another call and founds no team himself.
  const team = teamsFor(step, target).find(
    (each) =>
      isOpenTo(step, each, player.uid) && takesLevel(each, player.basicInfo.level) && !battleTeams.isFull(step, each),
  );
  if (team) ask(ctx, RoutoType.WarRoomJoin, { value: team.teamId });
}
