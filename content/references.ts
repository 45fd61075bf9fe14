import { RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames, type TableName } from '@/runtime/config/ResTableNames';
import type { Tables } from '@/runtime/config/Tables';
import { parseDropList } from '@/runtime/rules/goods';
import type { Rows } from './define';

/** Everything that a reference may point at. */
export interface Stock {
  /** The first row whose `field` holds the value; without a field, the row filed under that key. */
  row(table: TableName, value: string, field?: string): Record<string, unknown> | undefined;
  /** Paths below `assets/`, without their endings. */
  assets: ReadonlySet<string>;
  /** Frame names by the path of their atlas. */
  frames: ReadonlyMap<string, ReadonlySet<string>>;
  prefabs: ReadonlySet<string>;
}

/** Follows one value of a field and names whatever is missing at the other end. */
export type Pointer = (value: string, stock: Stock) => string[];

/** What the fields of a table point at. Lists are followed item by item; 0 and '' point at nothing. */
export function references<T extends keyof Tables>(table: T, pointers: { [F in keyof Tables[T]]?: Pointer }): Rows {
  return { table, rows: [], pointers };
}

export function follow(pointer: Pointer, value: unknown, stock: Stock): string[] {
  if (Array.isArray(value)) return value.flatMap((item) => follow(pointer, item, stock));
  const text = String(value ?? '');
  return text === '' || text === '0' ? [] : pointer(text, stock);
}

const unless = (found: unknown, what: string) => (found ? [] : [what]);

const row =
  (table: TableName, field?: string): Pointer =>
  (value, stock) =>
    unless(stock.row(table, value, field), `${table} ${value}`);

const inJson =
  (pointer: Pointer): Pointer =>
  (value, stock) => {
    const parsed = parseList(value);
    return parsed ? follow(pointer, parsed, stock) : [`a list in "${value}"`];
  };

function parseList(text: string): unknown[] | undefined {
  try {
    const parsed: unknown = JSON.parse(text);
    return Array.isArray(parsed) ? parsed : undefined;
  } catch {
    return undefined;
  }
}

function goodsRow(type: unknown, id: unknown, stock: Stock): string[] {
  if (type === RewardType.RANK_POINT) return [];
  if (type === RewardType.HERO) return row(ResTableNames.heroCfg)(String(id), stock);
  return row(type === RewardType.EQUIP ? ResTableNames.equipCfg : ResTableNames.itemCfg)(String(id), stock);
}

const goods: Pointer = (value, stock) => {
  const list = parseList(value);
  const triples = typeof list?.[0] === 'number' ? [list] : list;
  if (!triples?.every((triple) => Array.isArray(triple))) return [`goods in "${value}"`];
  return triples.flatMap(([type, id]) => goodsRow(type, id, stock));
};

const drops: Pointer = (list, stock) =>
  parseDropList(list).flatMap(([dropId]) => row(ResTableNames.dropCfg, 'dropId')(String(dropId), stock));

const enemy: Pointer = (id, stock) =>
  stock.row(ResTableNames.monsterForcesCfg, id) ? [] : row(ResTableNames.monsterArmyCfg)(id, stock);

export const to = {
  /** A row of another table: by its key, or by `field` where the table is a list. */
  row,
  text: row(ResTableNames.textCfg),
  sound: row(ResTableNames.soundCfg),
  picture: row(ResTableNames.resourceCfg),
  /** A picture id whose `pic` must be of one kind: `to.pictureOf(to.frame('Atlas/Skill'))`. */
  pictureOf:
    (pointer: Pointer): Pointer =>
    (id, stock) => {
      const picture = stock.row(ResTableNames.resourceCfg, id);
      return picture ? follow(pointer, picture.pic, stock) : [`${ResTableNames.resourceCfg} ${id}`];
    },
  frame:
    (atlas: string): Pointer =>
    (name, stock) =>
      unless(stock.frames.get(atlas)?.has(name), `frame ${atlas}/${name}`),
  /** A file of `assets/`, in any of the given folders ('Sounds/BGM/') or by its whole path. */
  asset:
    (...folders: string[]): Pointer =>
    (name, stock) => {
      const paths = folders.length > 0 ? folders.map((folder) => folder + name) : [name];
      const found = paths.some((path) => stock.assets.has(path));
      return unless(found, `asset ${paths.join(' or ')}`);
    },
  prefab:
    (folder = ''): Pointer =>
    (name, stock) =>
      unless(stock.prefabs.has(folder + name), `prefab ${folder}${name}`),
  /** A goods text: "[[type, id, num], …]" or one triple. */
  goods,
  /** A text "[[dropId, weight], …]". */
  drops,
  /** An army of insects, or the forces that a team fights. */
  enemy,
  /** Ids written as a JSON list inside a text: `to.inJson(to.row(ResTableNames.skillCfg))` for "[101,102]". */
  inJson,
};
