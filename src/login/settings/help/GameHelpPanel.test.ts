import { expect, it } from 'vitest';
import { centreOf, RichText } from '@/engine';
import { finger } from '@/engine/headless';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { UIManager } from '@/ui/UIManager';
import { loadContent } from '@content/load';
import { TestClient } from '@testing/TestClient';
import { GameHelpPanel } from './GameHelpPanel';

const { textCfg } = await loadContent();

const LONG = '长夜漫漫，'.repeat(150);
const link = (id: number) => `<on click='handler' param='${id}'>去${id}</on>`;

/** Class 2 has a subclass without entries, and class 4 has no subclass. */
const ENTRIES: [id: number, subclassId: number, title: string, body: string][] = [
  [10101, 101, '舰桥', `${link(30102)} ${link(99999)}`],
  [10102, 101, '引擎', LONG],
  [30101, 301, '船员', LONG],
  [30102, 301, '引擎技师', LONG],
  [30201, 302, '士兵', LONG],
  [0, 302, '零号', LONG],
];

const byId = <Row extends { id: number }>(rows: Row[]) => Object.fromEntries(rows.map((row) => [row.id, row]));

async function start(entries = ENTRIES) {
  const captions = { ...textCfg };
  const write = (key: number, text: string, title = '') => (captions[key] = { key, text, title }).key;
  const named = (id: number) => ({ id, text: write(1e8 + id, `类${id}`) });
  const tables = {
    helpMajorClassCfg: byId([1, 2, 3, 4].map(named)),
    helpSubclassCfg: byId([101, 201, 301, 302].map((id) => ({ ...named(id), MajorClassId: Math.floor(id / 100) }))),
    helpEntryCfg: byId(
      entries.map(([id, subclassId, title, body]) => ({
        id,
        subclassId,
        text: write(2e8 + id, body, title),
        tag: [subclassId],
      })),
    ),
    helpEntryTagCfg: byId([{ id: 101, text: write(3e8, '星舰 引擎') }]),
    helpJumpCfg: byId([
      { id: 1, entry: 30102 },
      { id: 2, entry: 0 },
      { id: 3, entry: 40701 },
    ]),
    textCfg: captions,
  };
  const client = await TestClient.start({ tables });
  const panel = () => client.find('GameHelpPanel')?.getComponent(GameHelpPanel);
  return {
    client,
    async open(jumpId?: number) {
      if (jumpId) ModelMgr.SettingModel.openGameHelpPanel(jumpId);
      else UIManager.showHoverPanel(UIPanelType.GameHelpPanel);
      await client.play(0.3);
    },
    panel,
    tree: () => client.texts(client.find('HelpTree')).sort(),
    /** The title of the row whose upper edge is the content's. */
    async atTop() {
      await client.play(0.2);
      const list = panel()?.contentList;
      const topOf = ({ y, height }: { y: number; height: number }) => Math.round(y + height);
      const row = list?.rows.find(({ node }) => topOf(node.worldBox) === topOf(list.node.worldBox));
      return row && client.texts(row.node)[0];
    },
    async search(word: string) {
      await client.type('SearchBox', word);
      await client.tap('BtnSearch');
      return panel()?.serchList.rows.flatMap(({ node }) => client.texts(node));
    },
  };
}

it('lists only classes with entries, unfolds in place, and changes the content only for an entry', async () => {
  const { client, open, tree, atTop } = await start();
  await open();
  const tap = (text: string) => client.tap(text, client.find('HelpTree'));
  expect([tree(), await atTop()]).toEqual([['类1', '类3'], '类1']);
  await tap('类3');
  await tap('类302');
  expect([tree(), await atTop()]).toEqual([['士兵', '类1', '类3', '类301', '类302', '零号'], '类1']);
  await tap('零号');
  expect(await atTop()).toBe('零号');
  await tap('类3');
  expect([tree(), await atTop()]).toEqual([['类1', '类3'], '零号']);
});

it.each([
  { jumpId: 1, top: '引擎技师', unfolded: '船员' },
  { jumpId: 2, top: '类3', unfolded: '零号' },
])('jump $jumpId opens at $top', async ({ jumpId, top, unfolded }) => {
  const { open, tree, atTop } = await start();
  await open(jumpId);
  expect(await atTop()).toBe(top);
  expect(tree()).toContain(unfolded);
});

it('a jump without a row, or to an entry outside the tree, opens nothing', async () => {
  const { open, panel } = await start();
  await open(3);
  await open(4);
  expect(panel()).toBeUndefined();
});

it('an entry is as high as its text, and the next one follows it', async () => {
  const { open, panel } = await start();
  await open();
  const [short, long] =
    panel()
      ?.contentList.rows.slice(2)
      .map(({ node }) => node) ?? [];
  expect(long?.height).toBe(70 + (long?.getComponentsInChildren(RichText)[0]?.node.height ?? NaN));
  expect(long?.height).toBeGreaterThan(5 * (short?.height ?? NaN));
  expect(short?.worldBox.y).toBeCloseTo((long?.worldBox.y ?? NaN) + (long?.height ?? NaN));
});

it('finds titles first, then tags, each entry once; a result of another class brings its class along', async () => {
  const { client, open, search, tree, atTop } = await start();
  await open();
  expect(await search('引擎')).toEqual(['引擎', '引擎技师', '舰桥']);
  await client.see('找到 3 条：引擎');
  await client.tap('引擎技师', client.find('HelpResults'));
  expect(await atTop()).toBe('引擎技师');

  await client.tap('BtnClear');
  expect(tree()).toContain('引擎技师');
  expect([client.find('HelpResults'), client.find('BtnClear')]).toEqual([undefined, undefined]);
  await client.see('搜索');
});

it('shows the searched word as it stands, and the count 0 in red', async () => {
  const { client, open, search, panel } = await start();
  await open();
  expect(await search('<b>{0}</c>')).toEqual([]);
  await client.see('找到 0 条：<b>{0}</c>');
  expect(panel()?.resultLine.text).toContain('<color=#fe3a51>0');
});

it('a changed word can be searched at once, blanks aside, and an empty search brings the tree back', async () => {
  const { client, open, search } = await start();
  await open();
  await search('船员');
  expect(await search('士兵 ')).toEqual(['士兵']);
  await client.type('SearchBox', '');
  await client.see('HelpResults');
  await client.tap('BtnSearch');
  await client.see('HelpTree');
});

it('a link leads to an entry of another class; one that names no entry does nothing', async () => {
  const { client, open, tree, atTop } = await start();
  await open();
  const body = (await client.see(/^去30102/)).requireComponent(RichText);
  const follow = (index: number) => {
    const { box } = body.links.filter(({ text }) => text.startsWith('去'))[index] ?? expect.fail('no link');
    finger.tap(body.node.toWorld(centreOf(box)));
    return atTop();
  };
  expect(await follow(1)).toBe('类1');
  expect(await follow(0)).toBe('引擎技师');
  expect(tree()).toContain('类301');
});

it('keeps nodes only for the rows in sight, however many entries there are', async () => {
  const many = Array.from({ length: 181 }, (_, n): (typeof ENTRIES)[number] => [30102 - n, 301, `条目${n}`, LONG]);
  const { open, panel, atTop } = await start(many);
  await open(1);
  expect(await atTop()).toBe('条目0');
  expect(panel()?.node.getComponentsInChildren(RichText).length).toBeLessThan(10);
});

it.each([
  { screen: UIPanelType.ArmyPanel, text: /^每名船员率领/ },
  { screen: UIPanelType.LineUpPanel, text: /^阵容有/ },
] as const)('the help button of screen $screen opens its entry', async ({ screen, text }) => {
  const { client } = await TestClient.enter();
  UIManager.showPanel(screen);
  await client.tap('HelpButton');
  await client.see(text, await client.see('HelpContent'));
});
