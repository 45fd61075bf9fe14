export * from './CommonHead';
export * from './PlayerLine';
