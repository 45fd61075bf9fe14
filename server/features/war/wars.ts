import { BattleCamp, BattleWarType } from '@/runtime/config/CommonEnum';
import { required } from '@/runtime/rules/records';
import type { OutBattleSkillInfo, WarTimes } from '@/war/messages';
import { termsOf } from '@/war/rules/terms';
import type { MapItemRow } from '@/world/tables';
import { refuse, type PlayerStep, type Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { WarError } from './WarError';

const { LEFT, RIGHT } = BattleCamp;

export interface Side {
  /** 0 for the attackers of a camp war, who come from anywhere, and for the computer's garrison. */
  legionId: number;
  /** People and bots, in the order of their queue. A bot is on the roll before its time has come. */
  roll: { uid: number; since: number }[];
  skill: OutBattleSkillInfo;
}

/** A war for a lode, a core or a post, from its declaration to its battle. Changed in place, it is stored. */
export interface War {
  warId: number;
  kind: BattleWarType;
  itemId: number;
  /** Who declared it. If that is a person, its price has been paid. */
  founderUid: number;
  gathersAt: number;
  battleAt: number;
  /** The attackers stand on the left. */
  sides: [Side, Side];
  /** By uid. One who leaves and comes back still has what he paid for. */
  skills: Record<number, OutBattleSkillInfo>;
}

declare module '@server/core/registries' {
  interface Records {
    wars: War;
  }
}

export const CAMPS = [LEFT, RIGHT] as const;

export const NO_SKILL: Readonly<OutBattleSkillInfo> = { skillId: 0, level: 0 };

export const newSide = (legionId: number): Side => ({ legionId, roll: [], skill: NO_SKILL });

/** The oldest first. */
export const allWars = (step: Step, kind?: BattleWarType): War[] =>
  step
    .records('wars')
    .all()
    .filter((war) => war.kind === (kind ?? war.kind));

export function namedWar(step: Step, kind: BattleWarType, warId: number): War {
  const war = step.records('wars').get(warId);
  return war?.kind === kind ? war : refuse(WarError.Over);
}

export const isCampWar = ({ kind }: War): boolean => kind === BattleWarType.CAMP_WAR;

export const isReady = ({ now }: Step, war: War): boolean => now >= war.gathersAt;

export const timesOf = (step: Step, war: War): WarTimes =>
  isReady(step, war)
    ? { waitEndTime: 0, countDownEndTime: war.battleAt }
    : { waitEndTime: war.gathersAt, countDownEndTime: 0 };

export const maxMembers = ({ tables }: Step, { kind }: War): number => termsOf(tables, kind).maxMembers;

export const rowOfItem = ({ tables }: Step, id: number): MapItemRow =>
  required(tables.mapFortressCfg[id] ?? tables.mapLodeCfg[id] ?? tables.mapPostsCfg[id], `map item ${id}`);

/** Those who have come by now, in the order of their queue. */
export const membersOf = (step: Step, war: War, camp: BattleCamp): number[] =>
  war.sides[camp].roll
    .filter(({ since }) => since <= step.now)
    .slice(0, maxMembers(step, war))
    .map(({ uid }) => uid);

export const peopleOn = ({ roll }: Side): number[] => roll.map(({ uid }) => uid).filter((uid) => !isBot(uid));

export const peopleAtWar = (war: War): number[] => war.sides.flatMap(peopleOn);

/** The side on whose roll he is. */
export const sideOf = (war: War, uid: number): Side | undefined =>
  war.sides.find(({ roll }) => roll.some((member) => member.uid === uid));

export const sideOfLegion = (war: War, legionId: number): Side | undefined =>
  legionId === 0 ? undefined : war.sides.find((side) => side.legionId === legionId);

export const requireSide = ({ player }: PlayerStep, war: War): Side =>
  sideOf(war, player.uid) ?? refuse(WarError.NotInWar);
