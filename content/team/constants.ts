import { constants } from '@content/define';

export default [
  constants({
    GroupBattleNumLimit: '3',
    GroupBattleLevelLimit: '[1,60]',
    OrganizeTeamMaxMember: '6',
    /** Seconds for which a member whose link is lost keeps his place. */
    OrganizeTeamCountdown: '60',
    /** Seconds from a full team to its automatic start. */
    GroupBattleCountdown: '60',
  }),
];
