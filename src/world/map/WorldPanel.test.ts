/*
 * Plays the world map through a test client and compares what can be read or found on the screen.
 * Most tests enter through `inWorld`, whose commands prepare the player, and use the helpers that
 * it returns to move, select or act on the server. Changes of holder are made on the server, so
 * the way of the news to the client is tested along with the drawing. Items are found by node
 * names such as `MapItem101`, and a null from `read` stands for something that is not on show.
 */
import { expect, it } from 'vitest';
import { director } from '@/engine';
import { finger } from '@/engine/headless';
import { FortressViewType } from '@/runtime/config/ClientEnum';
import { MapCampType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { damageItem, settleItem } from '@server/features/world/holdings';
import { enterHome } from '@testing/enterHome';
import { inWorld } from '@testing/features/world';
import { isReachable } from '@testing/screen';
import { TestClient } from '@testing/TestClient';

const HUMANS = { camp: MapCampType.HUMEN, legionId: 0 };
/**
 * Half of 1334 by 750. `closeTo` leaves room for the small errors of floating point places.
 */
const MIDDLE = { x: expect.closeTo(667), y: expect.closeTo(375) };

/** The endings of the shown nodes' names that begin so. */
const shownAs = (prefix: string, within = director.root) =>
  within
    .findAll((node) => node.activeInHierarchy && node.name.startsWith(prefix))
    .map(({ name }) => name.slice(prefix.length));
const shownItems = () => shownAs('MapItem');
/**
 * Undefined if there is no such node, so a missing item fails the comparison with `MIDDLE`.
 */
const placeOf = (client: TestClient, name: string) => client.find(name)?.toWorld();

it('opens at the home fortress, and later where it was left', async () => {
  const { client, goTo } = await inWorld();
  expect([placeOf(client, 'MapItem101'), client.read('BaseMarker')]).toEqual([MIDDLE, '']);
  expect([client.read('MapItem101'), client.read('MapItem201')]).toEqual([
    '[卫] 归航要塞 （1-5级）',
    '[卫] 拾荒矿带Lv.1',
  ]);

  // The last call names id 0, yet the map is expected to open again at 118.
  await goTo(118);
  await goTo(0);
  await client.tap('返回星舰');
  await client.tap('BtnWorld');
  expect([placeOf(client, 'MapItem118'), client.read('BaseMarker'), client.read('MapItem101')]).toEqual([
    MIDDLE,
    null,
    null,
  ]);
});

it('waits for a map that comes late', async () => {
  const client = await TestClient.create();
  await client.remember({ commands: ['level 2'] });
  await client.restart();
  // Two answers are held back, but only the first gets a `release`. The map has to appear from
  // that one while the other is still held.
  const [release] = ['at the login', 'on entering'].map(() => client.server.switches.hold(RoutoType.WorldGetMapInfo));
  await client.logIn();
  await client.tap('BtnWorld');
  expect(shownItems()).toEqual([]);
  release?.();
  await client.see('MapItem101');
  expect(placeOf(client, 'MapItem101')).toEqual(MIDDLE);
});

it('a drag over the whole map shows every item on the nodes that it has', async () => {
  const { client } = await inWorld('conquer 109', 'conquer 118');
  const seen = new Set(shownItems());
  const nodes = () => new Set(client.find('WorldPanel')?.findAll(() => true));
  // The nodes are counted after a second of play, so those made shortly after entering belong to
  // `before`.
  await client.play(1);
  const before = nodes();
  for (const { x, y } of [
    { x: -500, y: 0 },
    { x: 0, y: 300 },
    { x: 500, y: 0 },
    { x: 0, y: 300 },
    { x: -500, y: 0 },
  ]) {
    // Nine strokes of 500 sideways or two of 300 upwards: the drag winds over the map in legs of
    // 4500 and 600.
    for (let stroke = 0; stroke < (x ? 9 : 2); stroke++) {
      finger.down({ x: 667, y: 375 });
      finger.moveBy({ x, y });
      finger.up();
      await client.play();
      for (const id of shownItems()) seen.add(id);
    }
  }
  // 47 items come by on 25 item nodes, so nodes have to pass from one item to another.
  expect([seen.size, [...before].filter(({ name }) => name.includes('MapItem')).length, client.tips]).toEqual([
    47,
    25,
    [],
  ]);
  // A node made during the drag would be listed here by its name.
  expect([...nodes()].filter((node) => !before.has(node)).map(({ name }) => name)).toEqual([]);
});

it('a core shows its damage and a fallen one its shield, in the look of its camp', async () => {
  const { client, goTo, onServer } = await inWorld();
  await goTo(105);
  const anims = () => shownAs('Anim', client.find('MapItem105'));
  const after = async (damage: number) => {
    await onServer(({ step }) => damageItem(step, 105, damage, HUMANS));
    return anims();
  };
  // The elements are evaluated in order, so the damage adds up to 70, 71 and 100. One point moves
  // the core into the other range, and the last 29 bring it down: camp and shield then change
  // together.
  expect([anims(), await after(70), await after(1), await after(29)]).toEqual([
    [],
    ['DamageGreaterMonster'],
    ['DamageLesserMonster'],
    ['DamageLesserHuman', 'ProtectHuman'],
  ]);
});

it('an area is locked, then open in the colour of whoever holds it', async () => {
  const { client, onServer, run, select } = await inWorld();
  // The popup is expected to stay away, in line with `WorldMapItem` making the button of a locked
  // item not interactable.
  await select(105);
  expect([client.read('SelectedUI'), client.read('lockArea105'), client.read('Area105')]).toEqual([
    null,
    '赤沙暗礁 星舰12级开放',
    null,
  ]);

  await run('level 12');
  await client.play(4);
  const camp = () => ['Humen', 'Monster'].filter((name) => client.find(name, client.find('Area105')));
  expect([client.read('lockArea105'), camp()]).toEqual([null, ['Monster']]);
  // Only the holder changes here: the area stays open and swaps one coloured node for the other.
  await onServer(({ step }) => settleItem(step, 105, HUMANS));
  expect(camp()).toEqual(['Humen']);
});

// The patterns ending in `$` also prove that no further key follows. Fortress 101 is human and
// offers 狩猎区, while 105 belongs to the swarm and does not. Among the lodes, 203 offers 占领 once a
// legion is founded; 201 ends in 查看 both without a legion and when the player's own legion holds
// it.
it.each([
  { id: 101, commands: [], says: '归属 [卫]归航卫戍军 状态 保护中 --:--:-- 标记 聊天 居住区 狩猎区 核心区' },
  { id: 105, commands: ['level 12'], says: /虫群 状态 未受保护 --:--:-- 标记 聊天 居住区 核心区$/ },
  { id: 201, commands: [], says: /合金 600\/h 标记 聊天 查看$/ },
  { id: 203, commands: ['level 8', 'legion found'], says: /能源 600\/h 标记 聊天 查看 占领$/ },
  { id: 201, commands: ['level 8', 'legion found ABC', 'conquer 201'], says: /^归属 \[ABC].* 查看$/ },
  { id: 208, commands: ['level 26', 'legion found'], says: / 查看$/ },
  { id: 300, commands: [], says: /^归属 虫族 状态 交战中 \S+ 耐久 100\/100 标记 聊天 占领$/ },
  { id: 302, commands: ['conquer 302'], says: /^归属 人类联军 状态 保护中 .* 虫族援军 .+ 后抵达 / },
])('item $id after $commands says $says', async ({ id, commands, says }) => {
  const { client, select } = await inWorld(...commands);
  await select(id);
  expect(client.read('SelectedUI')).toMatch(says);
});

it('the keys of a fortress and a post lead to their panels', async () => {
  const panels = [UIPanelType.FortressPanel, UIPanelType.OccupyPostPanel];
  const { client, opened } = await enterHome({ commands: ['level 2'], panels });
  for (const [id, key] of [
    [102, '居住区'],
    [101, '狩猎区'],
    [300, '占领'],
  ] as const) {
    // The event brings the item into view first, so that the tap on its node can reach it.
    EventMgr.emit(CustomEvents.GotoTheMapItem, id);
    await client.play(0.2);
    await client.tap(`MapItem${id}`);
    await client.tap(key);
    await client.see('BlankPanel');
  }
  // Fortress keys pass an object with the area, the key of a post passes the bare id.
  expect(opened.map(([, argument]) => argument)).toEqual([
    { fortressId: 102, area: FortressViewType.LiveArea },
    { fortressId: 101, area: FortressViewType.Monster },
    300,
  ]);
});

it('an item at the edge moves in until its popup fits; a drag or a tap beside it ends the selection', async () => {
  const { client, select } = await inWorld();
  await client.tap('MapItem300');
  await client.see('SelectedUI');
  await client.play(0.2);
  // A part that is not found drops out of the list, which then has fewer than four entries and
  // fails the comparison as well.
  const parts = ['Facts', '聊天', '占领', '断桅哨站Lv.1'].flatMap((name) => client.find(name) ?? []);
  expect(parts.map(isReachable)).toEqual([true, true, true, true]);
  expect(placeOf(client, 'MapItem300')?.y).toBeGreaterThan(300);

  // Kept as functions, so that each gesture is made after `select` has opened the popup for it.
  const endings = [
    () => client.drag('WorldMap', { by: { x: 40, y: 0 } }),
    () => Promise.resolve(finger.tap({ x: 400, y: 600 })),
  ];
  for (const end of endings) {
    await select(101);
    expect(client.read('SelectedUI')).not.toBeNull();
    await end();
    expect(client.read('SelectedUI')).toBeNull();
  }
});

it('news bring the popup up to date, and leave the key beneath a finger', async () => {
  const { client, onServer, select } = await inWorld();
  await select(201);
  // The finger goes down before the news and up after it. Were the key hidden for a moment while
  // the popup is redrawn, the press would be lost and the panel would not open.
  finger.down(await client.see('BtnCheck'));
  await onServer(({ step }) => settleItem(step, 201, { camp: MapCampType.HUMEN, legionId: 1 }));
  expect(client.read('SelectedUI')).not.toContain('归航卫戍军');
  finger.up();
  await client.see('LodeDetailPanel');
});

it.each([
  ['a post with all that can be told of it', 304],
  ['a lode at the upper edge of the map', 209],
])('the popup over %s keeps clear of the home screen’s upper parts', async (_, id) => {
  const { client, select } = await inWorld('level 30', 'conquer 304');
  await select(id);
  await client.play(0.5);
  const [facts, above] = ['Facts', 'SuspendedWindowPart'].map((name) => client.find(name)?.worldBox);
  // `y` grows upwards, so this compares the top edge of the facts with the bottom edge of the
  // parts above them.
  expect((facts?.y ?? 0) + (facts?.height ?? 0)).toBeLessThanOrEqual(above?.y ?? 0);
});

it('a mark is set, followed and taken away, from the popup only after a question', async () => {
  const { client, goTo, select } = await inWorld();
  for (const id of [201, 102]) {
    await select(id);
    await client.tap('标记', client.find('SelectedUI'));
  }
  // 102 is still selected and was marked in the loop, so this tap brings the question; the mark
  // stays until 确定 is tapped.
  await client.tap('标记', client.find('SelectedUI'));
  expect(client.read('SelectedIcon')).toBe('');
  await client.tap('确定');
  expect(client.read('SelectedIcon')).toBeNull();

  // Moves away from 201, the one mark that is left, so that 前往 has a way to go.
  await goTo(118);
  await client.tap('BtnMarks');
  await client.see('已标记 1/30');
  await client.tap('前往');
  await client.play(0.2);
  expect([client.read('WorldMarkPanel'), client.read('MapItem201')]).toEqual([null, '[卫] 拾荒矿带Lv.1']);

  // The list was closed by going to the place and is opened again. Deleting there asks nothing,
  // and the count falls to 0 in the open panel.
  await client.tap('BtnMarks');
  await client.tap('BtnDelete');
  expect(client.read('WorldMarkPanel')).toMatch(/已标记 0\/30 在地图上选中地点/);
});
