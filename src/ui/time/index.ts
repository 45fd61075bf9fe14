export * from './CountdownComponent';
export * from './CountdownLabel';
