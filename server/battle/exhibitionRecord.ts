import type { ActorReward, TeamBattleRecord } from '@/battle/team/messages';
import { BattleCamp } from '@/runtime/config/CommonEnum';
import type { TeamBattleOutcome } from './generateTeamBattle';
import type { Member } from './Member';

/** For a member who gains nothing: he is still seen with his heroes. */
export const noGainsOf = ({ army }: Member): Pick<ActorReward, 'heroRewardInfos' | 'rewards'> => ({
  heroRewardInfos: army.fighters.map(({ hero, level }) => ({ heroId: hero.heroId, level, heroExp: 0, addExp: 0 })),
  rewards: [],
});

/** The record of a team battle in which nothing was at stake, as the left camp gets it. */
export function exhibitionRecord({ battleReport, members }: TeamBattleOutcome): TeamBattleRecord {
  const rewards = members
    .filter(({ camp }) => camp === BattleCamp.LEFT)
    .map((member): ActorReward => {
      const { owner, fighters } = member.army;
      return { ...owner, uid: member.uid, headId: fighters[0]?.hero.heroId ?? 0, ...noGainsOf(member) };
    });
  const { battleType, result } = battleReport;
  return {
    battleType,
    result,
    battleReport,
    actorRewards: Object.fromEntries(rewards.map((each) => [each.uid, each])),
  };
}
