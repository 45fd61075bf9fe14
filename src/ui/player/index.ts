export * from './ActorHead';
export * from './acquaintances';
export * from './CommonHead';
export * from './PlayerLine';
