/** What a dungeon is called, and the two lines of its start panel. */
export type Episode = readonly [name: string, firstLine: string, secondLine: string];
