/** A price in money. */
export const priceTag = (yuan: number): string => `￥${yuan}`;
