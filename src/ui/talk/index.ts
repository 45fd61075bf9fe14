export * from './TalkItem';
export * from './TalkLooks';
