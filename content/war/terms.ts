import { constants } from '@content/define';

export default [
  constants({
    LodeWaitEndTime: '300000',
    LodeCountDownEndTime: '900000',
    LegionBattlePeopleNum: '50',
    LigaturesWarWaitEndTime: '180000',
    LigaturesWarCountDownEndTime: '900000',
    LigaturesWarMaxMember: '50',
  }),
];
