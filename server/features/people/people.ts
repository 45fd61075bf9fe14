import type { PlayerData } from '@/player/messages';
import { heroIdsOf } from '@/player/rules/lineup';
import { LineupType } from '@/runtime/config/CommonEnum';
import { playerArmy, type Army } from '@server/battle/armies';
import { feature, type PlayerStep, type Step } from '@server/core';
import { lineupOf } from '@server/features/crew/lineups';
import { botArmy, botCard, isBot } from './bots';

/** What others see of a commander, be he a person or a bot. */
export type Card = Pick<PlayerData['basicInfo'], 'uid' | 'name' | 'headId' | 'level' | 'militaryRank'>;

declare module '@server/core/registries' {
  interface Records {
    /** The people's, by uid: a board reads these, not whole players. */
    cards: Card;
  }
}

function cardFrom({ player }: PlayerStep): Card {
  const { uid, name, headId, level, militaryRank } = player.basicInfo;
  return { uid, name, headId, level, militaryRank };
}

/** Refuses a uid that nobody has. */
export function cardOf(step: Step, uid: number): Readonly<Card> {
  if (isBot(uid)) return botCard(step, uid);
  const stored = step.loadedPlayer(uid) ? undefined : step.records('cards').get(uid);
  return stored ?? cardFrom(step.player(uid));
}

/** While the lineup is empty, the normal one stands in. A bot has one army for all. */
export function armyOf(step: Step, uid: number, lineupId = LineupType.NORMAL): Army {
  if (isBot(uid)) return botArmy(step, botCard(step, uid));
  const ctx = step.player(uid);
  const named = lineupOf(ctx, lineupId);
  const { cells } = heroIdsOf(named).length > 0 ? named : lineupOf(ctx, LineupType.NORMAL);
  return playerArmy(step.tables, ctx.player.basicInfo, cells, ctx.player.heroInfos);
}

export default feature({
  on: { storing: (ctx) => void ctx.step.records('cards').set(ctx.player.uid, cardFrom(ctx)) },
});
