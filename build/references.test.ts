import { describe, expect, it } from 'vitest';
import { pictures, texts } from '@content/define';
import { readContentFiles } from '@content/load';
import { to, type Pointer } from '@content/references';
import { ResTableNames, type TableName } from '@/runtime/config/ResTableNames';
import { brokenReferences, readShelves, type Project } from './references.ts';
import { clientSources } from './sources.ts';

it('finds everything that the game refers to', async () => {
  const project = {
    ...readShelves(),
    content: await readContentFiles(),
    sources: clientSources(),
    textModules: import.meta.glob<Record<string, unknown>>(['/src/**/*Text.ts', '!/src/engine/**'], { eager: true }),
  };
  expect(brokenReferences(project)).toEqual([]);
});

describe('the check', () => {
  const oneRow = (table: TableName, key: string, row: object) => ({ table, rows: [{ key, row }] });
  const stocked = [
    texts({ 1: '有' }),
    pictures({ 5: 'coin', 6: 'Places/login' }),
    oneRow(ResTableNames.itemCfg, '2', {}),
    oneRow(ResTableNames.heroCfg, '1005', {}),
    oneRow(ResTableNames.buffCfg, '0', { id: 70 }),
  ];
  const check = (changes: Partial<Project>) =>
    brokenReferences({
      assets: new Set(['Places/login', 'Sounds/BGM/main']),
      frames: new Map([['Atlas/Goods', new Set(['coin'])]]),
      prefabs: new Set(['Prefabs/Home']),
      sources: {},
      textModules: {},
      ...changes,
      content: { stocked, ...changes.content },
    });

  it.each<[string, Pointer, unknown, unknown]>([
    ['textCfg 2', to.text, [1, 0, '', '1'], [1, [2]]],
    ['buffCfg 71', to.row(ResTableNames.buffCfg, 'id'), 70, 71],
    ['frame Atlas/Goods/gem', to.frame('Atlas/Goods'), 'coin', 'gem'],
    ['frame Atlas/Goods/Places/login', to.pictureOf(to.frame('Atlas/Goods')), 5, 6],
    ['asset Sounds/effect/x or Sounds/BGM/x', to.asset('Sounds/effect/', 'Sounds/BGM/'), 'main', 'x'],
    ['prefab Prefabs/Away', to.prefab('Prefabs/'), 'Home', 'Away'],
    ['equipCfg 2', to.goods, '[[1,2,5],[6,1005,1]]', '[3,2,1]'],
    ['goods in "[1,2"', to.goods, '[]', '[1,2'],
    ['textCfg 3', to.inJson(to.text), '[1]', '[1,3]'],
  ])('misses %s', (what, pointer, good, bad) => {
    const rows = [good, bad].map((field, key) => ({ key: String(key), row: { field } }));
    const content = { probe: [{ table: ResTableNames.skillCfg, rows, pointers: { field: pointer } }] };
    expect(check({ content })).toEqual([`skillCfg[1].field: no ${what}`]);
  });

  it('looks at picture rows, caption names and layouts unasked', () => {
    const layout = `/** <Sprite frame="Some/example" /> */
      <><Sprite frame="Goods/coin" /><Sprite frame="Goods/gem" /><Sprite picture="Places/gone" /></>`;
    const broken = check({
      content: { probe: [pictures({ 7: 'nowhere' })] },
      textModules: { 'HomeText.ts': { HomeText: { There: 1, Gone: 9, 1: 'There', 9: 'Gone' } } },
      sources: { 'Home.tsx': layout },
    });
    expect(broken).toEqual([
      'resourceCfg[7].pic: no picture nowhere',
      'HomeText.ts Gone: no textCfg 9',
      'Home.tsx: no frame Atlas/Goods/gem',
      'Home.tsx: no asset Places/gone',
    ]);
  });
});
