import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const model = () => ModelMgr.WorldModel;

export default {
  requests: {
    'mark a place'(draw) {
      const { type, id } = draw.pick(ResTableMgr.rows(ResTableNames.mapCfg).filter(({ area }) => area <= 3));
      model().onReqMsgWorldAddMapTag(type, id);
    },
    'remove a mark': () => model().onReqMsgWorldRemoveMapTag(model().MapItemMarkList[0]?.tagId ?? 0),
  },

  happenings: {},

  routes: [RoutoType.WorldGetMapInfo, RoutoType.WorldAddMapTag, RoutoType.WorldRemoveMapTag],

  mirrored: () => ({
    mapMarks: model().MapItemMarkList,
    openAreas: ResTableMgr.rows(ResTableNames.mapAreaCfg)
      .map(({ id }) => id)
      .filter((id) => model().checkUnlockArea(id)),
  }),
  stored: ({ player: { mapMarks, openAreas } }) => ({ mapMarks, openAreas }),
} satisfies MirrorFeature;
