import { between } from '@/runtime/rules/numbers';
import type { Step } from '@server/core';
import { isBot, peopleOf } from '@server/features/people/bots';
import type { AnyTeam } from './TeamKind';

/** In seconds, at least and at most. */
type Span = readonly [number, number];

/** Until the bots' next move in a team. */
const PACE = {
  /** The other seats are the people's for as long as it takes to be invited, to read it and to come. */
  further: [40, 60],
  underBot: [6, 10],
  /** Then a team of bots alone has left without anybody. */
  idle: [300, 600],
} as const;

export const timeIn = (step: Step, span: Span): number => step.now + 1000 * between(step, ...span);

/** When the bots do something in the team. A person who leads it soon has `enough` to start. */
export function nextMove(step: Step, team: AnyTeam, enough: number, soon: Span): number {
  if (isBot(team.leaderUid)) return timeIn(step, peopleOf(team).length > 0 ? PACE.underBot : PACE.idle);
  return timeIn(step, team.uids.length < enough ? soon : PACE.further);
}
