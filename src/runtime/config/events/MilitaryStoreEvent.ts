/**
 * Military store event names, one for stock and one for purchases.
 */
export const MilitaryStoreEvent = ['MilitaryStoreGetRandomStore', 'MilitaryStoreBuySupplies'] as const;
