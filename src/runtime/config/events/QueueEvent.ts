/**
 * Queue event names, from purchase to immediate completion, as literal types.
 */
export const QueueEvent = [
  'PushActorQueueInfo',
  'BuyQueue',
  'CancelQueue',
  'ImmediateCompletionQueue',
  'PushQueuePurchaseInfo',
] as const;
