import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, captionTitle } from '@/runtime/text';
import type { HelpPlace } from './helpTree';

/** The three levels of the help; in both lists also the index of the row's kind. */
export enum HelpContentItemType {
  FirTab = 0,
  SecTab = 1,
  ThiTab = 2,
}

export interface HelpRow {
  type: HelpContentItemType;
  id: number;
  /** A class that is unfolded, or the entry that is chosen. */
  selected: boolean;
}

/** What is unfolded and chosen. An entry's id may be 0, so "none" is null. */
export type HelpSelection = Record<keyof HelpPlace, number | null>;

const { FirTab, SecTab, ThiTab } = HelpContentItemType;

const LEVELS = {
  [FirTab]: { key: 'firIndex', table: ResTableNames.helpMajorClassCfg, words: caption },
  [SecTab]: { key: 'secIndex', table: ResTableNames.helpSubclassCfg, words: caption },
  [ThiTab]: { key: 'thrIndex', table: ResTableNames.helpEntryCfg, words: captionTitle },
} as const;

export const textIdOf = (type: HelpContentItemType, id: number): number =>
  ResTableMgr.row(LEVELS[type].table, id)?.text ?? 0;

export const titleOf = (type: HelpContentItemType, id: number): string => LEVELS[type].words(textIdOf(type, id));

export const rowOf = (type: HelpContentItemType, place: HelpPlace, selection: HelpSelection): HelpRow => {
  const { key } = LEVELS[type];
  return { type, id: place[key], selected: place[key] === selection[key] };
};

/** The entries, with the title of each class before its first one, as far as `isShown` lets them through. */
function outline(
  places: readonly HelpPlace[],
  selection: HelpSelection,
  isShown: (type: HelpContentItemType, place: HelpPlace) => boolean,
): HelpRow[] {
  return places.flatMap((place, index) =>
    [FirTab, SecTab, ThiTab]
      .filter((type) => place[LEVELS[type].key] !== places[index - 1]?.[LEVELS[type].key] && isShown(type, place))
      .map((type) => rowOf(type, place, selection)),
  );
}

/** All major classes, with the selected ones unfolded in place. */
export const treeRows = (places: readonly HelpPlace[], selection: HelpSelection): HelpRow[] =>
  outline(places, selection, (type, { firIndex, secIndex }) =>
    type === ThiTab ? secIndex === selection.secIndex : type === FirTab || firIndex === selection.firIndex,
  );

/** The whole content of one major class. */
export const contentRows = (places: readonly HelpPlace[], selection: HelpSelection, majorId?: number): HelpRow[] =>
  outline(places, selection, (_, { firIndex }) => firIndex === majorId);

/** First the entries with the word in their title, then tag by tag those with it in a tag. */
export function searchHelp(places: readonly HelpPlace[], word: string): HelpPlace[] {
  const carrying = (tagId: number) =>
    places.filter(({ thrIndex }) => ResTableMgr.row(ResTableNames.helpEntryCfg, thrIndex)?.tag.includes(tagId));
  const byTitle = places.filter(({ thrIndex }) => titleOf(ThiTab, thrIndex).includes(word));
  const byTag = ResTableMgr.rows(ResTableNames.helpEntryTagCfg)
    .filter(({ text }) => caption(text).includes(word))
    .flatMap(({ id }) => carrying(id));
  return [...new Set([...byTitle, ...byTag])];
}
