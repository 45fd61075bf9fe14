import type { ErrorCodeParams } from '@/runtime/net/codec';

/** The status codes that any route may answer with. */
export enum GeneralError {
  ServerFault = 2,
  BadRequest = 3,
  NotLoggedIn = 4,
  NotFound = 5,
  NotAllowed = 6,
  NotOpenYet = 7,
  NotStored = 8,
}

/** Ends a step without a trace: nothing is stored, nothing is pushed, and the request is answered with the status. */
export class Refusal extends Error {
  constructor(
    readonly statusCode: number,
    readonly errorCodeParams?: ErrorCodeParams,
  ) {
    super(`Refused with status ${statusCode}`);
  }
}

/** Throws a `Refusal`; as an expression it fits behind `??`. */
export function refuse(statusCode: number, ...params: (string | number)[]): never {
  throw new Refusal(statusCode, params.length > 0 ? params : undefined);
}
