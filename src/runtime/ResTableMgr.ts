import { assets } from '@/engine';
import { log } from './log';
import { ResTableNames, type TableName } from './config/ResTableNames';
import { isArrayTable, type AllTables, type DropRow, type TableOf, type Tables } from './config/Tables';
import { deepFreeze, groupBy, type Frozen } from './rules/records';
import { SingletonBase } from './SingletonBase';

type BuffRow = Tables['buffCfg'];

type Key = number | string | null | undefined;

const pathOf = (name: TableName) => `Config/${name}`;

function emptyTables(): AllTables {
  const entries = Object.values(ResTableNames).map((name) => [name, isArrayTable(name) ? [] : {}]);
  return Object.fromEntries(entries);
}

/** The configuration tables. No look-up fails: a missing table or row gives an empty result. */
class ResTableManager extends SingletonBase {
  /** All tables, shared, for the pure rules that take them as an argument. One that is not loaded is empty. */
  tables: Readonly<AllTables> = emptyTables();
  private readonly loaded = new Set<TableName>();
  private buffs?: Map<string, BuffRow>;
  private drops?: Map<number, DropRow[]>;

  /** Fetches the files ahead of the start, which then finds them cached. */
  prefetch(): void {
    for (const name of Object.values(ResTableNames)) assets.json.load(pathOf(name), () => {});
  }

  protected override onInit(): void {
    const names = Object.values(ResTableNames);
    let unanswered = names.length;
    for (const name of names) {
      assets.json.load(pathOf(name), (error, table) => {
        if (typeof table === 'object' && table) this.adopt({ [name]: table });
        else log.error(`The table ${name} is missing:`, error);
        if (--unanswered === 0) this.reportReady();
      });
    }
  }

  /** Takes tables over; from then on they are shared, and frozen in development. */
  adopt(tables: Partial<Record<TableName, object>>): void {
    if (import.meta.env.DEV) Object.values(tables).forEach(deepFreeze);
    Object.assign(this.tables, tables);
    for (const name of Object.values(ResTableNames)) if (name in tables) this.loaded.add(name);
    this.buffs = this.drops = undefined;
  }

  /** The shared row, without a copy: the look-up for everything that only reads. An array table's key is a position. */
  row<T extends keyof Tables>(table: T, key: Key): Frozen<Tables[T]> | undefined {
    if (typeof key !== 'number' && typeof key !== 'string') return undefined;
    const rows: object = this.tables[table];
    return Object.prototype.propertyIsEnumerable.call(rows, key) ? Reflect.get(rows, key) : undefined;
  }

  /** The shared rows in table order, in a list of the caller's own. */
  rows<T extends keyof Tables>(table: T): Frozen<Tables[T]>[] {
    return Object.values(this.tables[table]);
  }

  GetConfigByID<T extends keyof Tables>(table: T, key: Key): Tables[T] | null {
    return JSON.parse(JSON.stringify(this.row(table, key) ?? null));
  }

  GetConfigs<T extends keyof Tables>(table: T): TableOf<T> | null {
    return this.loaded.has(table) ? JSON.parse(JSON.stringify(this.tables[table])) : null;
  }

  GetTextById(id: Key, fallback = ''): string {
    return this.row(ResTableNames.textCfg, id)?.text ?? fallback;
  }

  GetTitleById(id: Key, fallback = ''): string {
    return this.row(ResTableNames.textCfg, id)?.title ?? fallback;
  }

  GetResourceNameByID(id: Key): string {
    return this.row(ResTableNames.resourceCfg, id)?.pic ?? '';
  }

  GetConstValueByKey(name: string): string {
    return this.row(ResTableNames.constValueCfg, name)?.value ?? '';
  }

  GetBuffCfgByBuffIdAndLv(buffId: number, level: number): Frozen<BuffRow> | undefined {
    this.buffs ??= new Map(this.tables.buffCfg.map((row) => [`${row.buffId}&${row.level}`, row]));
    return this.buffs.get(`${buffId}&${level}`);
  }

  getDropCfgByID(dropId: number): readonly Frozen<DropRow>[] {
    this.drops ??= groupBy(this.tables.dropCfg, (row) => row.dropId);
    return this.drops.get(dropId) ?? [];
  }

  protected override onDestroy(): void {
    this.tables = emptyTables();
    this.loaded.clear();
    this.buffs = this.drops = undefined;
  }
}

export const ResTableMgr = new ResTableManager();
