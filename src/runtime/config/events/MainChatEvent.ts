export const MainChatEvent = [
  'ShareGameMessage',
  'GetMainChatHistoryList',
  'SendChatMsgSuccess',
  'PushMainChatMsg',
  'CheckMaskWord',
  'ChatChannelEmptied',
] as const;
