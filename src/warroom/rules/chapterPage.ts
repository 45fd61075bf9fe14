/** A chapter's page. Dungeon coordinates count x from its left edge and y upwards from its middle. */
export const CHAPTER_PAGE = { width: 3200, height: 768 };

/** The room that a dungeon takes around its coordinate, name bar and flag included. */
export const DUNGEON_SPOT = { width: 160, height: 168 };

export const MAX_DUNGEONS_ON_PAGE = 20;
