import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { clearRoadThrough } from '@server/features/warroom/dungeons';
import { roadOf } from '@server/features/warroom/encounter';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const model = () => ModelMgr.WarRoomModel;
const dungeonIds = () => ResTableMgr.rows(ResTableNames.dungeonCfg).map(({ dungeonId }) => dungeonId);

/** The model's own request shows a mask, and this client has no screens. */
const fight = (dungeonId: number) => NetworkMgr.SendSocketMsg(RoutoType.DungeonBattle, { dungeonId });

export default {
  requests: {
    'fight the next dungeon': () => fight(model().getDungeonProgress().Dungeon),
    'fight the first dungeon again': () => fight(101),
    'fight any dungeon of the first chapter': (draw) => fight(draw.int(101, 117)),
  },

  happenings: {
    'the road moves on': (ctx) => clearRoadThrough(ctx, roadOf(ctx.step, ctx.player.dungeons).progress.Dungeon),
  },

  routes: [RoutoType.DungeonBattle, RoutoType.PushDungeonChange, RoutoType.PushDungeonCount],

  mirrored: () => ({
    progress: model().getDungeonProgress(),
    records: dungeonIds().flatMap((id) => model().getServerDataByDungeonID(id) ?? []),
    fights: dungeonIds().map((id) => model().getDungeonDataByDungeonID(id)?.FightCount.cur),
  }),

  stored({ step, player: { dungeons } }) {
    const road = roadOf(step, dungeons);
    return {
      progress: road.progress,
      records: Object.values(dungeons),
      fights: dungeonIds().map((id) => road.fightCount(id)),
    };
  },
} satisfies MirrorFeature;
