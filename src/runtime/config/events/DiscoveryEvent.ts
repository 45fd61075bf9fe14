/**
 * Discovery event names, usable both as values and as literal types.
 */
export const DiscoveryEvent = ['RefreshSelectDatas', 'DiscoveryListChange', 'DealDiscoveryTask'] as const;
