export * from './ActorHead';
export * from './CommonHead';
export * from './PlayerLine';
