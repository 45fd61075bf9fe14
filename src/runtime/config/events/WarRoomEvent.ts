/**
 * Event names for dungeons, chapters and fight records, kept in one readonly tuple of literals.
 */
export const WarRoomEvent = [
  'PushActorDungeonChange',
  'GetDungeonHistorys',
  'DungeonTrackList',
  'PushDungeonTrack',
  'PushDungeonCount',
  'SelectedWarRoomMapItem',
  'ClosedStartFightPanel',
  'SelectedChapterListItem',
  'ClickFightRecordItemBtnCheck',
  'ClickFightRecordItemBtnHandle',
  'ClosedNewChapterPanel',
] as const;
