import { ActorStaticsType, MailReportType, ParticipateType, TeamType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { paresGameGoods } from '@/runtime/rules/goods';
import type { MonsterCellTarget, TeamListPanelParam } from '@/team/messages';
import { GeneralError, refuse, type PlayerStep, type Step } from '@server/core';
import type { FoughtTeamBattle, Party } from '@server/features/battle/fightTeamBattle';
import { teamMonsterAt } from '@server/features/fortress/hunting';
import { takePrice } from '@server/features/player/goods';
import { countStatic } from '@server/features/player/statics';
import type { Occasion } from '@server/features/social/mail/reports';
import { checkEntry, dungeonRow, fightTeamDungeon } from '@server/features/warroom/dungeons';

/** What a team is after, whatever its kind. */
interface Quarry {
  forcesId: number;
  report: Pick<Occasion, 'reportType' | 'address'>;
  route: typeof RoutoType.pushDungeonTeamBattleReport | typeof RoutoType.PushFortressMonsterTeamBattleReport;
  /** It stands where the target says. */
  isThere: boolean;
  /** Refuses a player who may not fight it. */
  check(ctx: PlayerStep): void;
  /** Takes the founder's price, and tells whether this is the free first team. */
  charge(ctx: PlayerStep): boolean;
  fight(party: Party, leaderUid: number): FoughtTeamBattle;
}

function teamDungeon(step: Step, dungeonId: number): Quarry {
  const dungeon = dungeonRow(step, dungeonId);
  if (dungeon.participation !== ParticipateType.MULTI) refuse(GeneralError.NotAllowed);
  return {
    forcesId: dungeon.monsterArmyId,
    report: { reportType: MailReportType.DUNGEON_TEAM, address: dungeonId },
    route: RoutoType.pushDungeonTeamBattleReport,
    isThere: true,
    check: (ctx) => checkEntry(ctx, dungeon),
    charge(ctx) {
      const isFirst = !ctx.player.statics[ActorStaticsType.HAD_CREATE_DUNGEON_TEAM];
      if (isFirst) countStatic(ctx, ActorStaticsType.HAD_CREATE_DUNGEON_TEAM);
      else takePrice(ctx, paresGameGoods(dungeon.cost));
      return isFirst;
    },
    fight: (party, leaderUid) => fightTeamDungeon(step, dungeon, party, leaderUid),
  };
}

function teamMonster(step: Step, target: MonsterCellTarget): Quarry {
  const { groundId, ...monster } = teamMonsterAt(step, target);
  return {
    ...monster,
    forcesId: target.monsterForcesId,
    report: { reportType: MailReportType.FORTRESS_MONSTER_TEAM, address: groundId },
    route: RoutoType.PushFortressMonsterTeamBattleReport,
    charge: () => false,
  };
}

/** Refuses a target that no team can have. */
export const quarryOf = (step: Step, { teamType, teamTypeValue }: TeamListPanelParam): Quarry =>
  teamType === TeamType.DUNGEON_TEAM ? teamDungeon(step, teamTypeValue.dungeonId) : teamMonster(step, teamTypeValue);
