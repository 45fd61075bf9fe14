/*
 * An event's optional fields, the same at login and when it opens.
 */
import type { LeanArea } from '@testing/lean/LeanArea';

/**
 * At login they sit under 'strategyInfos.*.events.*.'.
 */
const EVENT = ['endTime', 'targets', 'contributionReward'] as const;

export default {
  missing: {
    ActorLogin: [...EVENT.map((field) => `strategyInfos.*.events.*.${field}` as const), 'redDotHide'],
    StrategyPushEventOpen: EVENT,
  },
} satisfies LeanArea;
