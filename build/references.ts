import { readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { Rows } from '@content/define';
import { assemble } from '@content/load';
import { follow, to, type Pointer, type Stock } from '@content/references';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { filesBelow, ROOT } from './sources.ts';

/** Every table as key → row; in a list the position is the key. */
type Filed = Map<string, Record<string, Record<string, unknown>>>;
type Shelves = Omit<Stock, 'row'>;

export interface Project extends Shelves {
  content: Record<string, readonly Rows[]>;
  /** The client's code, by path. */
  sources: Record<string, string>;
  /** The exports of the `…Text.ts` modules, by path. */
  textModules: Record<string, Record<string, unknown>>;
}

const withoutEnding = (path: string) => path.replace(/\.\w+$/, '');

export function readShelves(): Shelves {
  const files = filesBelow(join(ROOT, 'assets'));
  const atlases = files
    .filter((file) => file.endsWith('.json'))
    .map((file) => {
      const { frames = {} }: { frames?: object } = JSON.parse(readFileSync(join(ROOT, 'assets', file), 'utf8'));
      return [withoutEnding(file), new Set(Object.keys(frames))] as const;
    });
  // A prefab may be named with its folder or from inside it.
  const prefabs = filesBelow(join(ROOT, 'src'))
    .filter((file) => file.startsWith('Prefabs/'))
    .flatMap((file) => [withoutEnding(file), withoutEnding(file.slice('Prefabs/'.length))]);
  return { assets: new Set(files.map(withoutEnding)), frames: new Map(atlases), prefabs: new Set(prefabs) };
}

/** Only its reader knows where a picture row is looked up, so here it need only exist somewhere. */
const anyPicture: Pointer = (pic, { assets, frames }) =>
  [...frames].some(([atlas, names]) => names.has(pic) || names.has(`Atlas/${pic}`.replace(`${atlas}/`, ''))) ||
  [...assets].some((path) => `/${path}`.endsWith(`/${pic}`))
    ? []
    : [`picture ${pic}`];

const framePath: Pointer = (path, stock) => {
  const cut = path.lastIndexOf('/');
  return cut < 0
    ? [`atlas in the frame name ${path}`]
    : to.frame(`Atlas/${path.slice(0, cut)}`)(path.slice(cut + 1), stock);
};

function missingInRows(project: Project, tables: Filed, stock: Stock): string[] {
  const pictures: Rows = { table: ResTableNames.resourceCfg, rows: [], pointers: { pic: anyPicture } };
  return [pictures, ...Object.values(project.content).flat()].flatMap(({ table, pointers = {} }) =>
    Object.entries(pointers).flatMap(([field, pointer]) =>
      Object.entries(tables.get(table) ?? {}).flatMap(([key, row]) =>
        (pointer ? follow(pointer, row[field], stock) : []).map((what) => `${table}[${key}].${field}: no ${what}`),
      ),
    ),
  );
}

function missingCaptions({ textModules }: Project, stock: Stock): string[] {
  return Object.entries(textModules).flatMap(([file, exported]) =>
    Object.entries(exported).flatMap(([name, members]) =>
      Object.entries(name.endsWith('Text') && members ? members : {})
        .filter(([, id]) => typeof id === 'number')
        .flatMap(([member, id]) => follow(to.text, id, stock).map((what) => `${file} ${member}: no ${what}`)),
    ),
  );
}

function missingInLayouts({ sources }: Project, stock: Stock): string[] {
  return Object.entries(sources).flatMap(([file, code]) =>
    [...code.matchAll(/^(?!\s*(?:\/?\*|\/\/)).*$/gm)]
      .flatMap(([line]) => [...line.matchAll(/\s(frame|picture)="([^"]+)"/g)])
      .flatMap(([, kind, value]) => follow(kind === 'frame' ? framePath : to.asset(), value, stock))
      .map((what) => `${file}: no ${what}`),
  );
}

/** One line for every reference, in rows or in code, to something that does not exist. */
export function brokenReferences(project: Project): string[] {
  const whole: [string, object][] = Object.entries(assemble(project.content));
  const tables: Filed = new Map(whole.map(([name, rows]) => [name, Object.fromEntries(Object.entries(rows))]));
  const stock: Stock = {
    ...project,
    row(table, value, field) {
      const rows = tables.get(table) ?? {};
      return field ? Object.values(rows).find((row) => String(row[field]) === value) : rows[value];
    },
  };
  const missing = [
    missingInRows(project, tables, stock),
    missingCaptions(project, stock),
    missingInLayouts(project, stock),
  ];
  return [...new Set(missing.flat())];
}
