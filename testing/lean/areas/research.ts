/*
 * A technology without a running queue may come without `queueInfo`, at login or later.
 */
import type { LeanArea } from '@testing/lean/LeanArea';

export default {
  missing: {
    ActorLogin: ['technologyInfos.*.queueInfo'],
    ResearchTechonlogy: ['queueInfo'],
    PushTechonlogyChange: ['queueInfo'],
  },
  collections: { ActorLogin: ['technologyInfos'] },
} satisfies LeanArea;
