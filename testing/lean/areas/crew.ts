/*
 * Covers heroes, their genes, training seats and recruiting. The field lists are shared between
 * messages that carry a hero directly and the login, where each name gets a prefix: 'exp' becomes
 * 'heroInfos.*.exp'.
 */
import type { LeanArea } from '@testing/lean/LeanArea';

/**
 * `as const` keeps the literal names, without which the rows would not pass the path check.
 */
const HERO = ['exp', 'new', 'equips', 'heroGene'] as const;
const GROUPS = ['curGroup', 'reservedGroup', 'historyGroup'] as const;

export default {
  missing: {
    ActorLogin: [
      ...HERO.map((field) => `heroInfos.*.${field}` as const),
      ...GROUPS.map((group) => `heroInfos.*.heroGene.${group}` as const),
      'heroTrainInfos',
      'heroTrainInfos.*.queueInfo',
      'recruitInfo',
      'recruitInfo.fixRecruit',
      'recruitInfo.promptRecruitInfos',
      'recruitInfo.promptClosed',
    ],
    HeroInfoChange: HERO,
    SetHeroRead: HERO,
    UpgradeGeneLevel: HERO,
    GenerateGeneGroup: GROUPS,
    ReplaceGeneGroup: GROUPS,
    SetToHistoryGeneGroup: GROUPS,
    TrainHero: ['queueInfo'],
    MCImmediateTrain: ['queueInfo'],
    PushHeroTrainInfo: ['queueInfo'],
    RecruitCrew: ['heroRecruitInfos', 'heroRecruitInfos.*.decomposeRewards'],
  },
} satisfies LeanArea;
