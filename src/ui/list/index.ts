export * from './ContentItemData';
export * from './ListFrame';
export * from './lists';
export type * from './rows';
export * from './ShortScrollContent';
export * from './TemplateList';
