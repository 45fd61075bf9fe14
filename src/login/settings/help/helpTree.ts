import type { AllTables } from '@/runtime/config/Tables';

/** Major class → subclass → entries, all by ascending id. */
export type HelpInfos = ReadonlyMap<number, ReadonlyMap<number, readonly number[]>>;

/** Where an entry stands: its major class, its subclass and its own id. */
export interface HelpPlace {
  firIndex: number;
  secIndex: number;
  thrIndex: number;
}

type HelpTables = Pick<AllTables, 'helpMajorClassCfg' | 'helpSubclassCfg' | 'helpEntryCfg'>;

export function buildHelpInfos({ helpMajorClassCfg, helpSubclassCfg, helpEntryCfg }: HelpTables): HelpInfos {
  const entriesOf = (subclassId: number) =>
    Object.values(helpEntryCfg).flatMap((entry) => (entry.subclassId === subclassId ? [entry.id] : []));
  const subclassesOf = (majorId: number) =>
    Object.values(helpSubclassCfg)
      .filter(({ MajorClassId }) => MajorClassId === majorId)
      .map(({ id }) => [id, entriesOf(id)] as const);
  return new Map(Object.values(helpMajorClassCfg).map(({ id }) => [id, new Map(subclassesOf(id))]));
}

/** Every entry in the order of the tree. A class without entries has no place, and so is listed nowhere. */
export const placesOf = (infos: HelpInfos): HelpPlace[] =>
  [...infos].flatMap(([firIndex, subclasses]) =>
    [...subclasses].flatMap(([secIndex, entries]) => entries.map((thrIndex) => ({ firIndex, secIndex, thrIndex }))),
  );
