/*
 * Builds the rows for the activity tabs and the activities under them, together with their icons,
 * names and the rules that tie their number columns to other tables. The activities are written as
 * short tuples, widened into full rows, and exported beside the picture and text entries that
 * their numbers point to. Numbers are the only link between these parts, so a new activity needs
 * its name and icon number added below as well. Banners come from content/activity/pictures.ts,
 * and the fund goods and their task names from the recharge folder.
 */
import type { ActivityRow, ActivityTypeRow } from '@/activity/tables';
import { ActivityAchievementType as Kind, ActivityType as Type } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';

/**
 * The type is the key of this table and groups the activities below. Names 590001 to 590004 are
 * worded at the end of the export, and icons 15001 to 15004 come from the first numbered() call
 * there.
 */
const types: ActivityTypeRow[] = [
  { type: Type.GREEN_HAND, displayOrder: 1, name: 590001, icon: 15001, isRightAnchor: 0, timeDisplay: 1 },
  { type: Type.SERVER_WELFARE, displayOrder: 2, name: 590002, icon: 15002, isRightAnchor: 0, timeDisplay: 0 },
  { type: Type.WELFARE, displayOrder: 3, name: 590003, icon: 15003, isRightAnchor: 1, timeDisplay: 0 },
  { type: Type.DAILY, displayOrder: 4, name: 590004, icon: 15004, isRightAnchor: 1, timeDisplay: 0 },
];

/**
 * View paths leave out the folder UI/MainScene/Activity/, which the viewPath reference below names
 * once for all of them.
 */
const PLANS = 'DailyActivity/ActivityPlanPanel';
/**
 * Both funds share this view and differ by their task name and goods, which is why only their
 * tuples fill the last two places.
 */
const FUND = 'WelfareView/AchieveView';

// Id, type and kind, place among the tabs, name, icon, banner, view; for the funds their task's name and their goods.
// prettier-ignore
const list: [number, Type, Kind, number, number, number, number, string, number?, number?][] = [
  [1, Type.GREEN_HAND, Kind.GREEN_HAND, 0, 592001, 0, 0, ''],
  [2, Type.SERVER_WELFARE, Kind.PlAN_ACHIEVEMENT, 1, 592002, 16001, 17001, PLANS],
  [3, Type.SERVER_WELFARE, Kind.PlAN_ACHIEVEMENT, 2, 592003, 16002, 17002, PLANS],
  [4, Type.SERVER_WELFARE, Kind.PlAN_ACHIEVEMENT, 3, 592004, 16003, 17003, PLANS],
  [101, Type.WELFARE, Kind.TARGET_CHARGE, 1, 592005, 16004, 0, 'WelfareView/RechargeView'],
  [102, Type.WELFARE, Kind.SUPPLY_CHARGE, 2, 592006, 16005, 0, 'WelfareView/ApplyView'],
  [103, Type.WELFARE, Kind.GOODS_PLAN, 3, 592007, 16006, 17004, FUND, 591022, 201],
  [104, Type.WELFARE, Kind.GOODS_PLAN, 4, 592008, 16007, 17005, FUND, 591023, 202],
  [201, Type.DAILY, Kind.TOURNAMENT, 2, 592009, 16008, 17015, 'DailyActivity/PersonalCompetition/PersonalCompetitionView'],
  [301, Type.DAILY, Kind.PlAN_ACHIEVEMENT, 4, 592010, 16009, 17006, PLANS],
  [302, Type.DAILY, Kind.PlAN_ACHIEVEMENT, 5, 592011, 16010, 17007, PLANS],
  [303, Type.DAILY, Kind.PlAN_ACHIEVEMENT, 6, 592012, 16011, 17008, PLANS],
  [304, Type.DAILY, Kind.PlAN_ACHIEVEMENT, 7, 592013, 16012, 17009, PLANS],
  [305, Type.DAILY, Kind.PlAN_ACHIEVEMENT, 7, 592014, 16002, 17002, PLANS],
  [401, Type.DAILY, Kind.BUFF, 8, 592015, 16013, 0, 'DailyActivity/ActivityBuff/ActivityBuffView'],
  [402, Type.DAILY, Kind.EXPEDITION, 9, 592016, 16014, 17016, 'DailyActivity/RelicExploration/RelicExplorationView'],
  [501, Type.DAILY, Kind.PlAN_ACHIEVEMENT, 1, 592018, 16016, 17017, PLANS],
  [601, Type.DAILY, Kind.DOUBLE_COLLECT_RES, 11, 592019, 16017, 17019, 'DailyActivity/CollectRes/CollectResView'],
  [701, Type.DAILY, Kind.WORD_COLLECTION, 12, 592020, 16018, 17018, 'CollectWord/CollectWordView'],
  [1001, Type.DAILY, Kind.SHOP, 3, 592017, 16015, 0, 'DailyActivity/ActivityExchangeStore/ActivityExchangeStorePanel'],
];

/**
 * The destructuring must keep the order of the tuple. Place, name, icon and banner are all plain
 * numbers, so the compiler would not notice two of them swapped. Tuples that stop at the view get
 * 0 for taskName and goodsId, as activity 301 does, while 103 ends up with 591022 and 201.
 */
const activities = list.map(
  ([activityId, activityType, subType, displayOrder, name, icon, image, viewPath, taskName = 0, goodsId = 0]) =>
    ({
      activityId,
      activityType,
      subType,
      displayOrder,
      name,
      icon,
      image,
      viewPath,
      taskName,
      goodsId,
    }) satisfies ActivityRow,
);

/**
 * Maps consecutive ids to names that count from 01, so numbered(15001, 'Activity_icon_type', 4)
 * runs from 15001, Activity_icon_type01, to 15004, Activity_icon_type04. The count has to grow
 * with the icons used above.
 */
const numbered = (firstId: number, name: string, count: number) =>
  Object.fromEntries(
    Array.from({ length: count }, (_, index) => [firstId + index, `${name}${String(index + 1).padStart(2, '0')}`]),
  );

/**
 * The references for activityTargetCfg stand here although its rows are built in plans.ts and
 * recharge/targets.ts, so they are declared once for both.
 */
export default [
  keyed(ResTableNames.activityType, 'type', types),
  keyed(ResTableNames.activityCfg, 'activityId', activities),
  pictures({ ...numbered(15001, 'Activity_icon_type', 4), ...numbered(16001, 'Activity_icon_', 18) }),
  references(ResTableNames.activityType, { name: to.text, icon: to.pictureOf(to.frame('Atlas/Activity')) }),
  references(ResTableNames.activityCfg, {
    name: to.text,
    icon: to.pictureOf(to.frame('Atlas/Activity')),
    image: to.pictureOf(to.asset()),
    viewPath: to.prefab('UI/MainScene/Activity/'),
    taskName: to.text,
    goodsId: to.row(ResTableNames.goodsCfg),
  }),
  references(ResTableNames.activityTargetCfg, {
    dropId: to.row(ResTableNames.dropCfg, 'dropId'),
    describe: to.text,
    skipId: to.row(ResTableNames.skipCfg),
  }),
  texts({
    590001: '新手特权',
    590002: '启航福利',
    590003: '福利',
    590004: '活动',
    592001: '新手特权',
    592002: '第一周',
    592003: '第二周',
    592004: '第三周',
    592005: '累计充值',
    592006: '补给包',
    592007: '征程基金',
    592008: '星舰基金',
    592009: '个人争霸赛',
    592010: '备战',
    592011: '出征',
    592012: '锻造',
    592013: '采集',
    592014: '练兵',
    592015: '每日增益',
    592016: '遗迹探险',
    592017: '积分兑换',
    592018: '每日签到',
    592019: '双倍采集',
    592020: '拾字寻踪',
  }),
];
