/**
 * Chat event names; `as const` keeps each one a literal type.
 */
export const MainChatEvent = [
  'ShareGameMessage',
  'GetMainChatHistoryList',
  'SendChatMsgSuccess',
  'PushMainChatMsg',
  'CheckMaskWord',
  'ChatChannelEmptied',
  'ChatDrawerMoved',
] as const;
