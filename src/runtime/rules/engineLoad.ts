/** The amount of engine load that the constant `EngineLoadPrice` prices. */
export const PRICED_LOAD = 600;

export const priceOfLoad = (load: number, unitPrice: number): number => Math.ceil((load * unitPrice) / PRICED_LOAD);
