import { GuideSaveType } from '@/login/guide/rules/guideEnums';
import type { GuideGroupRow } from '@/login/guide/tables';
import { AccurateGuideType, TriggerGuideType } from '@/runtime/config/ClientEnum';
import { ActorStaticsType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed } from '@content/define';

const group = (guideGroupId: number, guideNum: number, more?: Partial<GuideGroupRow>): GuideGroupRow => ({
  guideGroupId,
  condition: TriggerGuideType.None,
  value: 0,
  frontId: 0,
  followId: 0,
  guideNum,
  saveType: GuideSaveType.OnStart,
  skip: 1,
  advises: 0,
  ...more,
});

const onRequest = (value: AccurateGuideType) => ({ condition: TriggerGuideType.Accurate, value });
const BEFORE_FIGHT = { advises: 1 } as const;
const atFirst = (value: ActorStaticsType) => ({ condition: TriggerGuideType.FirstEventFlag, value });

export default [
  keyed(ResTableNames.guideCfg, 'guideGroupId', [
    group(1, 13, { ...onRequest(AccurateGuideType.ActorFirstLogin), saveType: GuideSaveType.None }),
    group(2, 2, { saveType: GuideSaveType.None, skip: 0 }),
    group(3, 1, { saveType: GuideSaveType.None, skip: 0 }),
    group(11, 50),
    group(103, 5, atFirst(ActorStaticsType.HAD_GOT_EQUIP)),
    group(104, 3),
    group(106, 2, atFirst(ActorStaticsType.HAD_SOLDIER_DAMAGE)),
    group(107, 6, BEFORE_FIGHT),
    group(109, 5),
    group(110, 3),
    group(111, 5),
    group(112, 10),
    group(113, 4, atFirst(ActorStaticsType.HAD_GOT_HERO)),
    group(114, 4),
    group(115, 4),
    group(116, 9),
    group(117, 2),
    group(118, 3),
    group(119, 2, BEFORE_FIGHT),
    group(120, 2, BEFORE_FIGHT),
    group(122, 5),
    group(123, 7),
    group(124, 3, { ...BEFORE_FIGHT, skip: 0 }),
    group(125, 3),
    group(1001, 4, onRequest(AccurateGuideType.FortressMigrate)),
  ]),
];
