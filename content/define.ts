import { ResTableNames, type TableName } from '@/runtime/config/ResTableNames';
import type { ArrayTable, Tables } from '@/runtime/config/Tables';
import type { Pointer } from './references';

/** Some rows of one table. A content file exports a list of these as its default. */
export interface Rows {
  table: TableName;
  rows: readonly { key?: string; row: object }[];
  pointers?: Partial<Record<string, Pointer>>;
}

/** Rows of a keyed table, each filed under its field `keyField`. */
export function keyed<T extends Exclude<keyof Tables, ArrayTable>>(
  table: T,
  keyField: keyof Tables[T],
  rows: readonly Tables[T][],
): Rows {
  return { table, rows: rows.map((row) => ({ key: String(row[keyField]), row })) };
}

/** Rows of an array table, kept in the order given. */
export function listed<T extends keyof Tables & ArrayTable>(table: T, rows: readonly Tables[T][]): Rows {
  return { table, rows: rows.map((row) => ({ row })) };
}

/** Captions by text id; a record where the caption has a title too. */
export function texts(captions: Record<number, string | { title: string; text: string }>): Rows {
  const rows = Object.entries(captions).map(([id, caption]) => ({
    key: Number(id),
    ...(typeof caption === 'string' ? { text: caption, title: '' } : caption),
  }));
  return keyed(ResTableNames.textCfg, 'key', rows);
}

/** A caption of several lines under a title. */
export const titled = (title: string, ...lines: string[]) => ({ title, text: lines.join('\n') });

/** Frame names and asset paths by picture id. */
export function pictures(pics: Record<number, string>): Rows {
  const rows = Object.entries(pics).map(([id, pic]) => ({ key: Number(id), pic }));
  return keyed(ResTableNames.resourceCfg, 'key', rows);
}

export function constants(values: Record<string, string>): Rows {
  const rows = Object.entries(values).map(([key, value]) => ({ key, value }));
  return keyed(ResTableNames.constValueCfg, 'key', rows);
}

const ERROR_TEXT_BASE = 900_000;

/** The rows and texts of the server's status codes, to be spread into a file's list. */
export function errorCodes(messages: Record<number, string>): Rows[] {
  const rows = Object.keys(messages)
    .map(Number)
    .map((id) => ({ id, description: ERROR_TEXT_BASE + id, ifDisplay: true }));
  const captions = Object.entries(messages).map(([id, text]) => [ERROR_TEXT_BASE + Number(id), text]);
  return [keyed(ResTableNames.errorCodeCfg, 'id', rows), texts(Object.fromEntries(captions))];
}
