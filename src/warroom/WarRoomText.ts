export enum WarRoomText {
  NewsCleared = 100023,
  NewsFailed = 100047,
  ChapterClosed = 580066,
  ChapterOpensWithEvent = 580067,
}
