import { expect, it } from 'vitest';
import { buildHelpInfos, placesOf } from '@/login/settings/help/helpTree';
import { enumValues } from '@/runtime/rules/enums';
import { loadContent } from '@content/load';
import { Help } from './Help';

const tables = await loadContent();
const entries = Object.values(tables.helpEntryCfg);
const inTree = placesOf(buildHelpInfos(tables)).map(({ thrIndex }) => thrIndex);
const bodyOf = (text: number) => tables.textCfg[text]?.text ?? '';

it('every entry is written, stands in the tree and has the tag of its subclass', () => {
  expect(new Set(inTree)).toEqual(new Set(enumValues(Help)));
  expect(entries.filter(({ id }) => !inTree.includes(id))).toEqual([]);
  expect(
    entries.filter(({ tag, subclassId }) => !tag.includes(subclassId) || !tables.helpEntryTagCfg[subclassId]),
  ).toEqual([]);
});

it('every jump and every link leads to an entry of the tree', () => {
  const links = entries.flatMap(({ text }) => [...bodyOf(text).matchAll(/param='(.*?)'/g)].map(([, id]) => Number(id)));
  const jumps = Object.values(tables.helpJumpCfg).map(({ entry }) => entry);
  expect(links.length).toBeGreaterThan(0);
  expect([...links, ...jumps].filter((id) => !inTree.includes(id))).toEqual([]);
});

it('no computed number has come out as nonsense', () => {
  expect(entries.map(({ text }) => bodyOf(text)).filter((body) => /undefined|NaN|Infinity|\.\d{3}/.test(body))).toEqual(
    [],
  );
});
