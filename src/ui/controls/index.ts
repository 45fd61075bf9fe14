export * from './Change';
export * from './CountKeys';
export * from './FilterPopup';
export * from './PageKeys';
export * from './QuantityStepper';
export * from './SortBar';
export * from './StarLevelShow';
export * from './StarRow';
