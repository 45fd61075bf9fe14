export const MainChatEvent = ['ShareGameMessage'] as const;
