export const MainChatEvent = [
  'ShareGameMessage',
  'GetMainChatHistoryList',
  'SendChatMsgSuccess',
  'PushMainChatMsg',
  'CheckMaskWord',
] as const;
