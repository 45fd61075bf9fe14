/**
 * Tells the client why a request about contacts was refused.
 */
export enum FriendError {
  Oneself = 2420,
  AlreadyFriends = 2421,
  AlreadyAsked = 2422,
  BarredByHim = 2423,
  BarredByPlayer = 2424,
  NoSuchRequest = 2425,
  NoFriend = 2426,
  NotBarred = 2427,
}
