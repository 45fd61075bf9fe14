export * from './CommonGoods';
export * from './CommonGoodsIconAndNum';
export * from './CommonGoodsOfHero';
export * from './goodsLook';
export * from './GoodsRow';
export * from './PriceLine';
export * from './prices';
export * from './PropertyLine';
