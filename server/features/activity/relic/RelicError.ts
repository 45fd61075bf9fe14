export enum RelicError {
  NoneLeft = 3450,
  MemberHasNoneLeft = 3451,
}
