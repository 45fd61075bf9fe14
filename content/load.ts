import { readdirSync } from 'node:fs';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { isArrayTable, type AllTables } from '@/runtime/config/Tables';
import type { Rows } from './define';

/** Joins the rows of all content files into whole tables. Tables that nobody fills are empty. */
export function assemble(files: Record<string, readonly Rows[]>): AllTables {
  const rowsOf = new Map(Object.values(ResTableNames).map((name) => [name, new Map<string, [string, object]>()]));
  for (const [file, contributions] of Object.entries(files)) {
    for (const { table, rows } of contributions) {
      const filed = rowsOf.get(table);
      if (!filed) throw new Error(`${file}: there is no table ${table}`);
      for (const { key = String(filed.size), row } of rows) {
        const earlier = filed.get(key);
        if (earlier) throw new Error(`${table} ${key} is given twice: in ${earlier[0]} and in ${file}`);
        filed.set(key, [file, row]);
      }
    }
  }
  const tables = [...rowsOf].map(([name, filed]) => {
    const entries = [...filed].map(([key, [, row]]) => [key, row] as const);
    return [name, isArrayTable(name) ? entries.map(([, row]) => row) : Object.fromEntries(entries)];
  });
  return Object.fromEntries(tables);
}

/** The default exports of the files in the feature folders beside this one. */
export async function readContentFiles(): Promise<Record<string, readonly Rows[]>> {
  const names = readdirSync(import.meta.dirname, { recursive: true, encoding: 'utf8' })
    .filter((name) => /[\\/].*(?<!\.test)\.ts$/.test(name))
    .sort();
  const files = names.map(async (name) => {
    const module: { default?: readonly Rows[] } = await import(/* @vite-ignore */ new URL(name, import.meta.url).href);
    return [name, module.default ?? []] as const;
  });
  return Object.fromEntries(await Promise.all(files));
}

let content: Promise<AllTables> | undefined;

export const loadContent = (): Promise<AllTables> => (content ??= readContentFiles().then(assemble));
