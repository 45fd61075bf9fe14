import type { LeanArea } from '@testing/lean/LeanArea';

/** With the teams and the ranks that come of its battles. */
export default {
  missing: {
    ActorLogin: ['dungeons', 'dungeons.*.closeTime', 'militaryRankInfo.supplies.*.reward'],
    PushDungeonChange: ['closeTime'],
    DungeonHistorys: ['historys.*.first', 'historys.*.actors'],
    PushMilitaryRankInfo: ['supplies.*.reward'],
  },
  collections: { DungeonHistorys: ['historys.*.actors'] },
} satisfies LeanArea;
