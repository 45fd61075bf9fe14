export { feature, integerArg } from './feature';
export { emptyBody, handle, handleLink, integer, noBody, valueBody } from './handle';
export type { PlayerStep } from './PlayerStep';
export { GeneralError, refuse } from './Refusal';
export type { Player } from './registries';
export type { Step } from './Step';
