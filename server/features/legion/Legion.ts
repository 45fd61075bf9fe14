import type { LegionFounding, LegionTrackInfo } from '@/legion/messages';
import { FunctionUnlockType, type LegionPositionType } from '@/runtime/config/CommonEnum';
import type { Step } from '@server/core';
import { changeCard } from '@server/features/people/people';

export interface Member {
  position: LegionPositionType;
  /** Of this week. */
  activity: number;
  /** The explorations that he has supported today. */
  helpsGiven: number;
}

/** Changed in place, it is stored. */
export interface Legion extends LegionFounding {
  legionId: number;
  level: number;
  exp: number;
  fund: number;
  notice: string;
  leaderUid: number;
  dissolveEndTime: number;
  /** By uid. */
  members: Record<number, Member>;
  applicantUids: number[];
  /** By uid, when the invitation lapses. */
  invitedUntil: Record<number, number>;
  /** They bring no experience a second time, and the bots among them don't come back by themselves. */
  formerUids: number[];
  /** A bot who leads it refuses applicants below this level. */
  leastLevel: number;
}

declare module '@server/core/registries' {
  interface Records {
    legions: Legion;
    /** Each legion's log. */
    legionTracks: LegionTrackInfo;
  }
}

export const LEGION_IDS = 'legion';

/** Still without members, its leader included. */
export function newLegion(step: Step, founding: LegionFounding, leaderUid: number): Legion {
  const legionId = step.nextId(LEGION_IDS);
  return step.records('legions').set(legionId, {
    ...founding,
    legionId,
    level: 1,
    exp: 0,
    fund: 0,
    notice: '',
    leaderUid,
    dissolveEndTime: 0,
    members: {},
    applicantUids: [],
    invitedUntil: {},
    formerUids: [],
    leastLevel: 0,
  });
}

/** Gives a member or a newcomer the position, on the roll and on his card. */
export function seat(step: Step, legion: Legion, uid: number, position: LegionPositionType): Member {
  const { legionId, name: legionName, codeName: legionCodeName } = legion;
  changeCard(step, uid, { legionId, legionName, legionCodeName, legionPosition: position });
  return (legion.members[uid] = { activity: 0, helpsGiven: 0, ...legion.members[uid], position });
}

/** The starship level at which the legions open. */
export function openingLevel({ tables }: Step): number {
  const [unlockId = 0] = tables.functionUnlockCfg[FunctionUnlockType.LEGION]?.unlockId ?? [];
  return Number(tables.unlockCfg[unlockId]?.parameter[1]);
}
