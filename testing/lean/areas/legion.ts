/*
 * Covers members, applicants, goods and the legion's track. `legionPosition` is optional for
 * applicants but not for members, so the two groups of rows differ; `args` may switch between list
 * and map at the login of the legion page and in later pushes.
 */
import type { LeanArea } from '@testing/lean/LeanArea';

export default {
  missing: {
    GetLegionInfo: [
      'memberList.*.basicInfo.militaryRank',
      'memberList.*.basicInfo.legionId',
      'memberList.*.basicInfo.legionName',
      'memberList.*.basicInfo.legionCodeName',
      'applyList.*.basicInfo.militaryRank',
      'applyList.*.basicInfo.legionId',
      'applyList.*.basicInfo.legionName',
      'applyList.*.basicInfo.legionCodeName',
      'applyList.*.basicInfo.legionPosition',
    ],
    LegionPushMemberChange: ['basicInfo.militaryRank', 'basicInfo.legionName', 'basicInfo.legionCodeName'],
    LegionBuyGoods: [''],
    PostWarGetWarList: ['*.actorSkillInfo'],
  },
  collections: {
    GetLegionInfo: ['trackList.*.args'],
    LegionPushTrack: ['args'],
  },
} satisfies LeanArea;
