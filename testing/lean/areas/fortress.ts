/*
 * Lists what fortress messages may lack, and asks for an area page and for statistics through the
 * model, so that those two replies are sent.
 */
import { ModelMgr } from '@/runtime/ModelMgr';
import type { LeanArea } from '@testing/lean/LeanArea';

/**
 * The first is the area whose page is turned, the second the one whose statistics are asked for.
 */
const [HOME, INFESTED] = [101, 105];

/**
 * Each name is put behind 'aboriginesInfos.*.', as in 'aboriginesInfos.*.legionId'.
 */
const RESIDENT = [
  'legionId',
  'legionCodeName',
  'legionName',
  'protectEndTime',
  'cantAttackTime',
  'refreshTime',
  'evolvePoint',
  'aboriginesId',
] as const;

/**
 * The same is done here behind 'alloyResInfos.*.'.
 */
const COLLECTOR = ['actorName', 'legionId', 'endTime', 'selectEndTime', 'buffType'] as const;

export default {
  missing: {
    GetFortressInfo: [
      'areaMaxPage',
      'legionInfo',
      'legionWarList',
      ...RESIDENT.map((field) => `aboriginesInfos.*.${field}` as const),
      ...COLLECTOR.map((field) => `alloyResInfos.*.${field}` as const),
    ],
    GetFortressAreaPageInfo: ['areaActorIndex'],
    GetFortressStatistics: ['statisticsInfos'],
    CancelCollect: ['areaActorIndex'],
    GetMonsterAttackList: ['monsterInfos'],
  },
  errands: {
    'turn a page of the houses': () => ModelMgr.FortressModel.reqFortressAreaPage(HOME, 1),
    'ask who fights the insects': () => ModelMgr.FortressModel.reqFortressStatistics(INFESTED),
  },
} satisfies LeanArea;
