/*
 * Fights out a battle between two teams and writes the report on it. The armies of both teams
 * become one flat list of members, left before right, and the battle works on that list. The
 * report is then read from the same member objects, so their wins and kills count only once the
 * fight is over. The seed feeds the dice and also serves as the battle's id in the report.
 */
import type { CampResult, TeamBattleReport, TeamCampInfo } from '@/battle/team/messages';
import { BattleCamp, WinLevel } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { Dice } from '@/runtime/rules/Dice';
import { sumOf } from '@/runtime/rules/lists';
import { numberOf } from '@/runtime/rules/lookUps';
import type { Team } from './armies';
import type { BattleSetup } from './generateBattle';
import { Member } from './Member';
import { Rulebook, type RuleTables } from './Rulebook';
import { TeamBattle } from './TeamBattle';

const { LEFT, RIGHT } = BattleCamp;

export interface TeamBattleSetup extends Omit<BattleSetup, 'left' | 'right'> {
  /** The attacker. */
  left: Team;
  right: Team;
}

export interface TeamBattleOutcome {
  battleReport: TeamBattleReport;
  /** Of both camps, as the battle has left them. */
  members: Member[];
}

/** An army that comes a second time gets a uid below all others. */
function enlist({ left, right }: TeamBattleSetup): Member[] {
  // The left armies must come first: the camp is told by comparing the index with
  // left.armies.length, and the position in the battle is index + 1.
  const armies = [...left.armies, ...right.armies];
  const uids = armies.map(({ owner }) => owner.uid);
  // Starting from the lowest uid, or 0 if all are positive, keeps spare uids clear of real ones.
  // With uids 7, 7 and -2 it starts at -2, and the second 7 becomes -3.
  let spareUid = Math.min(0, ...uids);
  return armies.map((army, index) => {
    // indexOf finds the first army with this uid, so that one keeps it and later ones get a spare.
    const uid = uids.indexOf(army.owner.uid) === index ? army.owner.uid : --spareUid;
    return new Member(army, index < left.armies.length ? LEFT : RIGHT, uid, index + 1);
  });
}

const campInfo = ({ maxMembers }: Team, members: readonly Member[], isAttacker: boolean): TeamCampInfo => ({
  isAttacker,
  maxMembers: maxMembers ?? members.length,
  battleMembers: members.map((member) => member.toBattleMember()),
});

/**
 * The kills are keyed by uid, which is why enlist makes the uids unique: with a shared key, the
 * later member would overwrite the earlier one.
 */
const campResult = ({ name, badgeId = 0 }: Team, members: readonly Member[], win: boolean): CampResult => ({
  badgeId,
  teamName: name,
  win,
  repelMembers: sumOf(members, (member) => member.wins),
  memberKills: Object.fromEntries(members.map((member) => [member.uid, member.toKillInfo()])),
});

/** Works a team battle out. The same setup gives the same outcome, and the armies stay as they are. */
export function generateTeamBattle(
  tables: RuleTables & Pick<AllTables, 'constValueCfg'>,
  setup: TeamBattleSetup,
): TeamBattleOutcome {
  const { left, right, battleType, seed, openingBuffs = [] } = setup;
  const streakCap = numberOf(tables, 'StreakingNum');
  const members = enlist(setup);
  const battle = new TeamBattle(
    { rules: new Rulebook(tables), dice: new Dice(seed), openingBuffs, streakCap },
    members,
  );
  // Has to run before result and duels are taken from the battle below.
  battle.fight();

  const { result, duels } = battle;
  const camp = (wanted: BattleCamp) => members.filter((member) => member.camp === wanted);
  return {
    members,
    battleReport: {
      battleType,
      battleUuid: seed,
      result,
      campInfos: [campInfo(left, camp(LEFT), true), campInfo(right, camp(RIGHT), false)],
      battles: duels,
      campResults: [
        campResult(left, camp(LEFT), result === WinLevel.LEFT_VICTORY),
        campResult(right, camp(RIGHT), result === WinLevel.LEFT_FAIL),
      ],
    },
  };
}
