import { numberOf } from '@/runtime/rules/lookUps';
import type { Step } from '@server/core';
import { isOnline, lastSeen } from '@server/features/people/presence';

/** How long a team keeps the seat of one whose link is lost. */
export const patienceMs = ({ tables }: Step): number => numberOf(tables, 'OrganizeTeamCountdown') * 1000;

/** True also of one whom nobody saw leave, since the server had been stopped. */
export const isAwayTooLong = (step: Step, uid: number): boolean =>
  !isOnline(step, uid) && step.now - lastSeen(step, uid) >= patienceMs(step);
