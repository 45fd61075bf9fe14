/**
 * Conscription and free-troop event names, each typed as its literal.
 */
export const BarracksEvent = [
  'StartConscription',
  'CompleteConscription',
  'CancelPayConscription',
  'UpdateFreeTroopInfo',
] as const;
