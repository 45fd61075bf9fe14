import type { PlayerBrief } from '@/player/messages';
import { heroIdsOf } from '@/player/rules/lineup';
import { LineupType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { playerArmy, type Army } from '@server/battle/armies';
import { feature, type PlayerStep, type Step } from '@server/core';
import { lineupOf } from '@server/features/crew/lineups';
import { uidNamed, uidsNamedLike } from '@server/features/login/names';
import { botArmy, botCard, botCards, isBot } from './bots';

/** What others see of a commander, be he a person or a bot. */
export type Card = PlayerBrief;

declare module '@server/core/registries' {
  interface Glimpses {
    card: Card;
  }
  interface WorldHappenings {
    /** Of a person or a bot. */
    cardChanged: { uid: number };
  }
}

function cardFrom({ player }: PlayerStep): Card {
  const { passLevel: _level, passExp: _exp, ...card } = player.basicInfo;
  return card;
}

/** Refuses a uid that nobody has. */
export function cardOf(step: Step, uid: number): Readonly<Card> {
  return isBot(uid) ? botCard(step, uid) : step.glimpse('card', uid);
}

/** A person is told of it. */
export function changeCard(step: Step, uid: number, change: Partial<Omit<Card, 'uid' | 'name'>>): void {
  if (isBot(uid)) Object.assign(botCard(step, uid), change);
  else step.pushTo([uid], RoutoType.PushActorBasicInfo, Object.assign(step.player(uid).player.basicInfo, change));
  step.emit('cardChanged', { uid });
}

/** Who has a name but has not chosen his first officer yet is not aboard. */
const aboard = (step: Step, uids: readonly number[]) =>
  uids.map((uid) => cardOf(step, uid)).filter(({ headId }) => headId > 0);

/** The people's, then the bots'. */
export const allCards = (step: Step): Readonly<Card>[] => [
  ...aboard(step, step.records('players').keys().map(Number)),
  ...botCards(step),
];

export function cardNamed(step: Step, name: string): Readonly<Card> | undefined {
  const uid = uidNamed(step, name.trim());
  return uid === undefined ? undefined : aboard(step, [uid])[0];
}

/** By a whole uid or a part of the name; the shortest names, which fit best, come first. */
export function searchCards(step: Step, typed: string): Readonly<Card>[] {
  const text = typed.trim();
  if (text === '') return [];
  const uid = /^\d+$/.test(text) ? Number(text) : 0;
  const byUid = isBot(uid) || step.records('players').get(uid) ? aboard(step, [uid]) : [];
  const byName = aboard(step, uidsNamedLike(step, text)).filter((card) => card.uid !== uid);
  return [...byUid, ...byName.sort((a, b) => a.name.length - b.name.length)];
}

/** While the lineup is empty, the normal one stands in. A bot has one army for all. */
export function armyOf(step: Step, uid: number, lineupId = LineupType.NORMAL): Army {
  if (isBot(uid)) return botArmy(step, botCard(step, uid));
  const ctx = step.player(uid);
  const named = lineupOf(ctx, lineupId);
  const { cells } = heroIdsOf(named).length > 0 ? named : lineupOf(ctx, LineupType.NORMAL);
  return playerArmy(step.tables, ctx.player.basicInfo, cells, ctx.player.heroInfos);
}

export default feature({ glimpses: { card: cardFrom } });
