import type { BattleSite } from '@/battle/messages';
import type { ActorReward, TeamBattleRecord } from '@/battle/team/messages';
import { heroIdsOf } from '@/player/rules/lineup';
import { BattleCamp, LineupType } from '@/runtime/config/CommonEnum';
import type { Army, Team } from '@server/battle/armies';
import { noGainsOf } from '@server/battle/exhibitionRecord';
import { generateTeamBattle, type TeamBattleSetup } from '@server/battle/generateTeamBattle';
import type { Member } from '@server/battle/Member';
import type { PlayerStep, Step } from '@server/core';
import { ownedHero } from '@server/features/crew/heroes';
import { lineupOf } from '@server/features/crew/lineups';
import { greatestMight, LEAST_PART, mightOf } from '@server/features/crew/might';
import { isBot } from '@server/features/people/bots';
import { armyOf, cardOf } from '@server/features/people/people';
import { NO_SPOILS, settleFor, type Spoils } from './fightBattle';
import { nextBattleUuid } from './records';

const { LEFT } = BattleCamp;

/** People and bots, in the order of their queue. Each comes with his normal lineup; one without troops only watches. */
export interface Party extends Omit<Team, 'armies'> {
  uids: readonly number[];
}

export interface TeamEncounter extends Pick<TeamBattleSetup, 'battleType' | 'openingBuffs'> {
  /** The attacker. A `Team` is the server's own: nothing is settled for it. */
  left: Party | Team;
  right: Party | Team;
  site?: BattleSite & Pick<TeamBattleRecord, 'battleLegions'>;
  /** Asked once for each person who has done his part, after the battle. */
  spoils(ctx: PlayerStep, won: boolean): Spoils;
}

export interface FoughtTeamBattle {
  /** As it is kept for replays: with the rewards of the left camp. */
  record: TeamBattleRecord;
  /** By uid, what each person is to be sent: with the rewards of his camp, and his own first rewards. */
  recordsByUid: Map<number, TeamBattleRecord>;
  /** The people who have won it. Who only watched has not. */
  victors: number[];
}

const uidsOf = (side: Party | Team) => ('uids' in side ? side.uids : []);

const teamOf = (step: Step, side: Party | Team): Team =>
  'uids' in side ? { ...side, armies: side.uids.map((uid) => armyOf(step, uid)) } : side;

/** A whole camp as the one enemy that a deed tells of. */
function asOneArmy({ name, armies }: Team): Army {
  const level = Math.max(0, ...armies.map(({ owner }) => owner.level));
  return { owner: { uid: 0, name, level }, fighters: armies.flatMap((army) => army.fighters), deadRate: 1 };
}

/** For every person in either camp, troops, experience and goods are changed and pushed as after a battle of his own. */
export function fightTeamBattle(step: Step, encounter: TeamEncounter): FoughtTeamBattle {
  const { battleType, openingBuffs, site } = encounter;
  const [left, right] = [teamOf(step, encounter.left), teamOf(step, encounter.right)];
  const seed = nextBattleUuid(step, left.armies);
  const { battleReport, members } = generateTeamBattle(step.tables, { left, right, battleType, openingBuffs, seed });

  function personGains({ uid, army, camp, casualties, kills }: Member) {
    const ctx = step.player(uid);
    const heroes = heroIdsOf(lineupOf(ctx, LineupType.NORMAL)).map((heroId) => ownedHero(ctx, heroId));
    const onlyWatched = mightOf(heroes) < LEAST_PART * greatestMight(ctx);
    if (onlyWatched || army.fighters.length === 0)
      return { ...settleFor(ctx, { heroes, casualties, spoils: NO_SPOILS }), won: false, onlyWatched };
    const won = battleReport.campResults[camp].win;
    const enemy = asOneArmy(camp === LEFT ? right : left);
    const share = { heroes, casualties, spoils: encounter.spoils(ctx, won) };
    return { ...settleFor(ctx, share, { battleType, won, enemy, kills }), won };
  }

  const commanders = [...uidsOf(encounter.left), ...uidsOf(encounter.right)];
  const settled = members
    .filter(({ uid }) => commanders.includes(uid))
    .map((member) => {
      const { uid, name, level, headId } = cardOf(step, member.uid);
      const { firstRewards, won, ...gains } = isBot(uid)
        ? { ...noGainsOf(member), firstRewards: undefined, won: false }
        : personGains(member);
      const reward: ActorReward = { uid, name, level, headId, ...gains };
      return { uid, camp: member.camp, reward, firstRewards, won };
    });

  const recordOf = (camp: BattleCamp): TeamBattleRecord => ({
    ...site,
    battleType,
    result: battleReport.result,
    battleReport,
    actorRewards: Object.fromEntries(
      settled.filter((each) => each.camp === camp).map(({ uid, reward }) => [uid, reward]),
    ),
  });
  const record = recordOf(LEFT);
  step.records('battles').set(seed, record);
  const people = settled.filter(({ uid }) => !isBot(uid));
  return {
    record,
    victors: people.filter(({ won }) => won).map(({ uid }) => uid),
    recordsByUid: new Map(people.map(({ uid, camp, firstRewards }) => [uid, { ...recordOf(camp), firstRewards }])),
  };
}
