export { DAY_MS, dayStart, WEEK_MS, weekStart } from '@/runtime/rules/calendar';
export { feature, integerArg } from './feature';
export { fillMissing } from './fillMissing';
export { emptyBody, handle, handleLink, integer, noBody, shortList, shortText, valueBody } from './handle';
export type { PlayerStep } from './PlayerStep';
export { GeneralError, refuse } from './Refusal';
export type { Deed, Player } from './registries';
export type { Step } from './Step';
