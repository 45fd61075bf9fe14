/*
 * Plays the lineup panel through a test client, mostly by moving a simulated finger, and compares
 * the lineup in the player's model with what the screen shows. `open` is the usual start and
 * replaces the shared `client`, which the other helpers read, so it or a direct `TestClient.enter`
 * must come first. `carry` leaves the finger down and `drop` lifts it, so that a test can act in
 * mid-drag. The groups cover opening, dragging, the soldiers' figures and the way into a dungeon.
 */
import { describe, expect, test, vi } from 'vitest';
import { director, touches, type Node, type Point } from '@/engine';
import { finger } from '@/engine/headless';
import { PoolMgr } from '@/runtime/assets/PoolMgr';
import { DungeonStateType } from '@/runtime/config/ClientEnum';
import { LineupType, ResourceId, TeamType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { caption } from '@/runtime/text';
import { heroLook, HeroSortView } from '@/ui/hero';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { findAll } from '@testing/screen';
import { TestClient } from '@testing/TestClient';
import { LineupEditor } from './LineupEditor';
import type { LineUpPanelParam } from './LineUpPanel';

const { NORMAL, ARENA, TOURNAMENT } = LineupType;
const [ARMOUR, ASSAULT, FIREPOWER, SUPPORT] = [1010, 1009, 1013, 1002];
/** Leads the same soldiers as `ASSAULT`. */
const TWIN = 1022;
const TEAM_DUNGEON = 218;
/**
 * A point that no cell covers: a hero let go here has left the grid.
 */
const OUTSIDE = { x: 800, y: 730 };

type Cells = Record<number, number>;

let client: TestClient;

/**
 * Emptied cells may stay in the data with a falsy id; leaving them out lets a test name only the
 * filled ones.
 */
const cellsOf = (lineupId = NORMAL): Cells =>
  Object.fromEntries(
    Object.entries(ModelMgr.PlayerModel.getLineupData()[lineupId]?.cells ?? {}).filter(([, heroId]) => heroId),
  );

/**
 * Cell 0 takes the hero out of the lineup.
 */
async function place(heroId: number, cell: number): Promise<void> {
  ModelMgr.PlayerModel.reqLineupHero(heroId, cell);
  await client.play();
}

async function show(argument?: LineUpPanelParam): Promise<void> {
  UIManager.showPanel(UIPanelType.LineUpPanel, argument);
  await client.see('LineUpPanel');
  await client.play(0.2);
}

/** The panel of a player who owns everybody, with exactly these heroes in the normal lineup. */
async function open(cells: Cells, argument?: LineUpPanelParam, ...commands: string[]): Promise<void> {
  ({ client } = await TestClient.enter({ commands: ['crew', ...commands] }));
  // Entering may bring a lineup along, so it is cleared first; after that the given cells are all
  // there is.
  for (const heroId of Object.values(cellsOf())) await place(heroId, 0);
  for (const [cell, heroId] of Object.entries(cells)) await place(heroId, Number(cell));
  await show(argument);
}

function shown(name: string, within?: Node): Node {
  const node = client.find(name, within);
  if (!node) throw new Error(`${name} is not shown`);
  return node;
}

const cell = (index: number) => shown(`Cell${index}`);
const cellsShowing = (name: string) => [1, 2, 3, 4, 5, 6, 7, 8, 9].filter((index) => client.find(name, cell(index)));
/**
 * A copy, so that figures that come and go later do not alter what a test remembers.
 */
const figuresIn = (index: number) => [...shown('Figures', cell(index)).children];
const strip = () => director.root.requireComponent(HeroSortView);

/**
 * Finds the hero behind the first entry by the name written on it, which relies on no two owned
 * heroes sharing one.
 */
function firstOfStrip(): { entry: Node; name: string; heroId: number } {
  const [entry] = findAll('LineupItem');
  const heroIds = Object.keys(ModelMgr.PlayerModel.getHeroData()).map(Number);
  const heroId = heroIds.find((id) => client.texts(entry).includes(heroLook(id).name));
  if (!entry || !heroId) throw new Error('The strip is empty');
  return { entry, heroId, name: heroLook(heroId).name };
}

/** Takes a hero out of the strip or a cell, sideways, and holds him over a place. */
function carry(from: Node, to: Node | Point): void {
  finger.down(from);
  // The sideways step comes first because an upward or downward one scrolls the strip instead.
  finger.moveBy({ x: 30, y: 0 }, 1);
  finger.moveTo(to);
}

async function drop(): Promise<void> {
  finger.up();
  await client.play();
}

describe('opening', () => {
  test.each([
    [undefined, NORMAL, '布阵'],
    [{ teamType: ARENA }, ARENA, '竞技场布阵'],
    [{ teamType: TOURNAMENT }, TOURNAMENT, '争霸赛布阵'],
  ])('%o edits lineup %i alone, without a fight', async (argument, lineupId, title) => {
    await open({}, argument);
    const others = () => [NORMAL, ARENA, TOURNAMENT].filter((id) => id !== lineupId).map(cellsOf);
    const before = others();
    const { entry, heroId, name } = firstOfStrip();
    carry(entry, cell(9));
    await drop();

    expect(cellsOf(lineupId)[9]).toBe(heroId);
    expect(others()).toEqual(before);
    expect(client.texts(cell(9))).toContain(name);
    expect(client.texts(strip().node)).not.toContain(name);
    expect(client.texts()).toContain(title);
    expect([client.find('BtnFight'), client.find('BtnGo')]).toEqual([undefined, undefined]);
  });

  test('shown again from deeper in the stack for a dungeon, it turns to the lineup that fights', async () => {
    await open({ 1: ARMOUR }, { teamType: ARENA });
    await client.tap(firstOfStrip().entry);
    await client.see('HeroDetailPanel');
    // The new argument names a dungeon and no team type, so the drag below must change the normal
    // lineup and not the arena's.
    await show({ dungeonId: 101 });
    await client.tap('编辑');
    await client.play(0.6);
    carry(cell(1), cell(3));
    await drop();
    expect(cellsOf(NORMAL)).toEqual({ 3: ARMOUR });
  });

  test('counts the placed heroes and their troops', async () => {
    await open({ 1: ARMOUR, 5: SUPPORT });
    const troops = [ARMOUR, SUPPORT].map((heroId) => ModelMgr.PlayerModel.getHeroById(heroId)?.troopsMax ?? 0);
    const sum = troops.reduce((a, b) => a + b);
    expect(client.texts()).toEqual(expect.arrayContaining(['上阵 2/5', `兵力 ${sum}/${sum}`]));
  });

  test('an empty strip tells a crew that is all placed from a filter that lets nobody pass', async () => {
    // No `crew` command here: the crew that this player starts with is in the lineup whole.
    ({ client } = await TestClient.enter());
    await show();
    expect(client.texts(strip().node)).toContain('船员都已上阵');
    for (const key of ['筛选', '装甲', '突击', '火力', '辅助', '确定']) await client.tap(key);
    // Now somebody is out of the lineup, so only the filter can leave the strip empty.
    carry(cell(2), OUTSIDE);
    await drop();
    expect(client.texts(strip().node)).toContain('没有符合条件的船员');
  });

  test('an officer stands beneath a short strip, and gives way to a long one', async () => {
    const showsFigure = () => director.root.requireComponent(LineupEditor).figure.node.visible;
    await open({});
    expect(showsFigure()).toBe(false);
    for (const key of ['筛选', '装甲', '突击', '火力', 'C级', 'B级', 'A级', '确定']) await client.tap(key);
    expect(showsFigure()).toBe(true);
  });

  test('a switch shows what the server has agreed to', async () => {
    await open({});
    const { autoExchange, autoTakeOff } = director.root.requireComponent(LineupEditor);
    const [exchange, takeOff] = [autoExchange.isChecked, autoTakeOff.isChecked];
    finger.tap(autoExchange.node);
    // No time passes between this tap and the check, so the answer has not come and the switch
    // must not have turned yet.
    expect(autoExchange.isChecked).toBe(exchange);
    await client.play();
    expect([autoExchange.isChecked, autoTakeOff.isChecked]).toEqual([!exchange, takeOff]);
    await client.tap('自动卸下装备');
    expect([autoExchange.isChecked, autoTakeOff.isChecked]).toEqual([!exchange, !takeOff]);
  });
});

describe('dragging', () => {
  // The sources are functions because the nodes exist only after `open`. The last item names the
  // node that follows the finger: a floating hero out of the strip, the unit itself out of a cell.
  const SOURCES = [
    ['the strip', () => firstOfStrip().entry, 'FloatingHero'],
    ['a cell', () => cell(1), 'Unit'],
  ] as const;

  test.each(SOURCES)('out of %s, the hero and the light follow the finger before any frame', async (_, from, held) => {
    await open({ 1: ARMOUR });
    const start = from().toWorld();
    // Raw touches with no pause between them: positions must be right as soon as a move is
    // handled, before the next frame.
    touches.start(1, start);
    touches.move(1, { x: start.x + 30, y: start.y });
    for (const index of [5, 9]) {
      const place = cell(index).toWorld({ x: 20, y: 10 });
      touches.move(1, place);
      expect(shown(held).toWorld()).toEqual({ x: expect.closeTo(place.x), y: expect.closeTo(place.y) });
      expect(cellsShowing('Light')).toEqual([index]);
    }
  });

  test.each(SOURCES)('out of %s, a cancelled touch moves nobody and leaves nothing behind', async (_, from) => {
    await open({ 1: ARMOUR });
    const before = client.texts();
    // Over a cell a drop would move the hero, and outside it would take him out; a cancelled touch
    // must do neither.
    for (const place of [cell(5), OUTSIDE]) {
      carry(from(), place);
      finger.cancel();
      await client.play();
    }
    expect(cellsOf()).toEqual({ 1: ARMOUR });
    expect(client.texts()).toEqual(before);
    expect(cellsShowing('Light')).toEqual([]);
    expect(shown('Unit').position).toEqual({ x: 0, y: 0 });
  });

  test.each(SOURCES)('out of %s, a link that is lost under the finger moves nobody', async (_, from) => {
    await open({ 1: ARMOUR });
    carry(from(), cell(5));
    // The link goes while the finger is down, and the finger is lifted only after the home screen
    // is back, so the late lift must find nothing to move.
    client.server.switches.dropLinks();
    await client.see('MainUI');
    await drop();
    await show();
    expect([cellsOf(), cellsShowing('Unit'), figuresIn(1).length]).toEqual([{ 1: ARMOUR }, [1], 4]);
  });

  // Each row gives the target, the lineup that results and the cells that play the named effect. A
  // swap plays it in both cells, a drop on the own cell or on nothing in none.
  test.each([
    ['an empty cell', () => cell(9), { 2: ASSAULT, 9: ARMOUR }, [9]],
    ['another hero', () => cell(2), { 1: ASSAULT, 2: ARMOUR }, [1, 2]],
    ['the gap between two tiles', () => cell(4).toWorld({ x: -90, y: 0 }), { 2: ASSAULT, 4: ARMOUR }, [4]],
    ['his own cell', () => cell(1), { 1: ARMOUR, 2: ASSAULT }, []],
    ['nothing', () => OUTSIDE, { 2: ASSAULT }, []],
  ])('a placed hero dropped on %s', async (_, target, cells, placed) => {
    await open({ 1: ARMOUR, 2: ASSAULT });
    expect(cellsShowing('buzhenjiemian_yan')).toEqual([]);
    carry(cell(1), target());
    await drop();
    expect(cellsOf()).toEqual(cells);
    expect(cellsShowing('buzhenjiemian_yan')).toEqual(placed);
    // A drag must not end as a tap too, which would open the hero's page.
    expect(client.find('HeroDetailPanel')).toBeUndefined();
  });

  test('a phone that is turned in mid-drag takes nobody out of the lineup', async () => {
    await open({ 1: ARMOUR });
    carry(cell(1), OUTSIDE);
    // A drop at this point would normally take the hero out; a new screen size in mid-drag must
    // stop that.
    director.visibleSize = { width: 1334, height: 2372 };
    await drop();
    expect(cellsOf()).toEqual({ 1: ARMOUR });
  });

  test('a hero who finds no place is back in the strip, which scrolls again', async () => {
    // Five heroes fill the limit. Cell 9 is therefore refused with a tip, while the drop outside
    // is silent, so exactly one tip is expected.
    const full = { 1: ARMOUR, 2: ASSAULT, 3: FIREPOWER, 4: SUPPORT, 5: TWIN };
    await open(full);
    const { name } = firstOfStrip();
    for (const place of [OUTSIDE, cell(9)]) {
      carry(firstOfStrip().entry, place);
      await drop();
      expect(firstOfStrip().name).toBe(name);
    }
    expect(cellsOf()).toEqual(full);
    expect(client.tips).toEqual([expect.stringContaining('最多上阵5名')]);

    finger.down(firstOfStrip().entry);
    finger.moveBy({ x: 0, y: 100 });
    expect(client.find('FloatingHero')).toBeUndefined();
    expect(strip().scrollView.offset.y).toBeGreaterThan(50);
  });

  test('a redraw does not change whom the finger took from the strip', async () => {
    const LEGEND = 1023;
    await open({ 1: LEGEND });
    const { entry, heroId } = firstOfStrip();
    carry(entry, cell(5));
    // Taking this hero out brings him back to the strip and redraws it under the finger. The drop
    // must still place the hero who was picked up.
    await place(LEGEND, 0);
    await drop();
    expect(cellsOf()).toEqual({ 5: heroId });
  });

  test('a redraw does not change whom the finger took from a cell', async () => {
    await open({ 1: ARMOUR });
    carry(cell(1), cell(5));
    // The server puts another hero into the cell whose own one is being carried. The cell waits
    // with the change until the drop, and then shows the newcomer.
    await place(ASSAULT, 1);
    expect(client.texts(cell(1))).toContain(heroLook(ARMOUR).name);
    await drop();
    expect(cellsOf()).toEqual({ 1: ASSAULT, 5: ARMOUR });
    expect(client.texts(cell(1))).toContain(heroLook(ASSAULT).name);
  });

  test('a shaky tap opens the hero and moves nobody; an empty cell does nothing', async () => {
    await open({ 1: ARMOUR });
    await client.tap(cell(2));
    await client.play(0.1);
    // Well off the middle of the cell and then 8 to the side: little enough to count as a tap.
    finger.down(cell(1).toWorld({ x: 90, y: 0 }));
    finger.moveBy({ x: 8, y: 0 });
    await drop();
    expect(client.texts(await client.see('HeroDetailPanel'))).toContain(heroLook(ARMOUR).name);
    expect(cellsOf()).toEqual({ 1: ARMOUR });
  });
});

describe('figures', () => {
  test('stay for a hero with the same soldiers, and give way to others', async () => {
    await open({ 1: ASSAULT });
    const figures = figuresIn(1);
    await place(TWIN, 1);
    // Compares the nodes themselves, not their names: eight figures must be kept from one hero to
    // the next.
    expect(figuresIn(1).filter((figure) => figures.includes(figure))).toHaveLength(8);
    await place(ARMOUR, 1);
    expect(figuresIn(1).map(({ name }) => name)).toEqual(Array(4).fill('ironclad'));
  });

  test('that load late for a hero who has left go to the pool', async () => {
    await open({});
    // Keeps the gunners from loading until `release`, so that their hero has left the cell when
    // they arrive.
    const release = client.assets.hold('gunner');
    await place(FIREPOWER, 1);
    await place(ARMOUR, 1);
    const recover = vi.spyOn(PoolMgr, 'recoverSoldierAvatar');
    release();
    await client.play();
    // All 13 late figures must be handed back, and none may join the four that now stand there.
    expect(recover.mock.calls.map(([{ name }]) => name)).toEqual(Array(13).fill('gunner'));
    expect(figuresIn(1).map(({ name }) => name)).toEqual(Array(4).fill('ironclad'));
  });

  test('outlive the panel in the pool', async () => {
    await open({ 1: ARMOUR });
    const figures = figuresIn(1);
    await client.tap('BtnBack');
    const pooled: Node[] = [];
    // Asks the pool for a figure after closing: it must be one from the panel and still valid, so
    // closing has not destroyed it.
    PoolMgr.getSoldierAvatar('ironclad', ({ node }) => pooled.push(node));
    expect(pooled.map((node) => node.isValid && figures.includes(node))).toEqual([true]);
  });
});

describe('before a dungeon', () => {
  // Each row gives the dungeon, the own heroes by cell and the cells marked as winning and as
  // losing. In the first, cell 1 wins against firepower while cell 9 loses against armour.
  test.each([
    ['assault against firepower and against armour', 103, { 1: ASSAULT, 9: TWIN }, [1], [9]],
    ['support, and equal kinds', 103, { 1: SUPPORT, 2: FIREPOWER }, [], []],
    ['firepower against assault that stands before support', 117, { 5: FIREPOWER }, [], [5]],
    ['a row without enemies', 101, { 1: ARMOUR, 2: FIREPOWER }, [], [2]],
  ])('the marks of %s', async (_, dungeonId, cells, wins, losses) => {
    await open(cells, { dungeonId });
    expect([cellsShowing('RestrainWin'), cellsShowing('RestrainLost')]).toEqual([wins, losses]);
  });

  test('the formation view swaps heroes, takes nobody out, and slides to the editor and back', async () => {
    await open({ 1: ARMOUR, 2: ASSAULT, 3: FIREPOWER, 4: SUPPORT }, { dungeonId: 103 });
    expect(client.find('LineupEditor')).toBeUndefined();
    expect(client.texts()).toEqual(expect.arrayContaining(['上阵 4/5', '上阵 3/3', '1/60']));
    expect(client.find('EditPoint')).toBeDefined();
    // The first two drops change nothing, since nobody leaves here and an enemy's cell takes no
    // own hero. Only the third one swaps cells 1 and 2.
    for (const place of [OUTSIDE, shown('EnemyCell1'), cell(2)]) {
      carry(cell(1), place);
      await drop();
    }
    expect(cellsOf()).toEqual({ 1: ASSAULT, 2: ARMOUR, 3: FIREPOWER, 4: SUPPORT });

    await client.tap('编辑');
    await client.play(0.6);
    expect([client.find('FormationPanel'), shown('LineupEditor').x]).toEqual([undefined, 0]);
    expect(client.texts(shown('EnemyLineupInfo'))).toEqual(['火力', '火力', '装甲']);
    // The fifth hero fills the limit of 5, so the point on the edit button has gone when the view
    // returns.
    carry(firstOfStrip().entry, cell(9));
    await drop();

    await client.tap('BtnGo');
    await client.play(0.6);
    expect([client.find('LineupEditor'), shown('FormationPanel').x]).toEqual([undefined, 0]);
    expect(cellsShowing('Unit')).toEqual([1, 2, 3, 4, 9]);
    expect(client.find('EditPoint')).toBeUndefined();
    await client.tap('EnemyCell1');
    await client.see('MonsterHeroDetailPanel');
  });

  test('Fight closes the panel and leads into the battle', async () => {
    await open({ 2: ARMOUR }, { dungeonId: 101 });
    const closings = client.record(CustomEvents.ClosedStartFightPanel);
    await client.tap('BtnFight');
    await client.until(() => SceneMgr.IsBattleScene());
    expect(client.sent(RoutoType.DungeonBattle)).toEqual([{ dungeonId: 101 }]);
    expect([closings.length, ModelMgr.WarRoomModel.LastBattleDungeonID]).toEqual([1, 101]);
    expect(client.sounds).toContain('launch');
    expect(director.root.find('LineUpPanel')).toBeNull();
  });

  test('a quick change of mind in mid-slide leaves one view, in its place', async () => {
    await open({ 2: ARMOUR }, { dungeonId: 101 });
    await client.tap('编辑');
    // The slide is not over after 0.4; the way back starts from there and must still end at
    // exactly 0.
    await client.play(0.4);
    finger.tap(shown('BtnGo'));
    await client.play(0.6);
    expect([client.find('LineupEditor'), shown('FormationPanel').x]).toEqual([undefined, 0]);
  });

  test('a team dungeon opens on the editor and leads to its teams', async () => {
    await open({ 2: ARMOUR }, { dungeonId: TEAM_DUNGEON }, 'road 217');
    expect([client.find('FormationPanel'), client.find('BtnGo')]).toEqual([undefined, undefined]);
    const showHover = vi.spyOn(UIManager, 'showHoverPanel');
    await client.tap('BtnFight');
    expect(showHover).toHaveBeenCalledWith(UIPanelType.TeamListPanel, {
      teamType: TeamType.DUNGEON_TEAM,
      teamTypeValue: { dungeonId: TEAM_DUNGEON },
    });
    expect(client.sent(RoutoType.DungeonBattle)).toEqual([]);
    expect(client.find('LineUpPanel')).toBeUndefined();
  });

  // Each row gives the dungeon's state, the fights used out of 99, whether the engine is locked,
  // and the tips. A locked dungeon is refused without words; an overloaded engine brings up a
  // dialog in place of the failing sound.
  test.each([
    ['a locked dungeon', DungeonStateType.Lock, 0, false, []],
    ['used-up fights', DungeonStateType.Complete, 99, false, [UIText.NoFightsLeft]],
    ['an overloaded engine', DungeonStateType.Unlock, 0, true, []],
  ])('Fight is refused for %s', async (_, State, cur, lock, tips) => {
    await open({ 2: ARMOUR }, { dungeonId: 101 });
    // Changed in the client's model only, so it is the client that must refuse before any request
    // goes out.
    Object.assign(ModelMgr.WarRoomModel.getDungeonDataByDungeonID(101) ?? {}, { State, FightCount: { cur, max: 99 } });
    Object.assign(ModelMgr.PlayerModel.getActorResource(ResourceId.ENGINE_LOAD), { lock });
    await client.tap('BtnFight');
    await client.play(0.1);
    expect(client.sent(RoutoType.DungeonBattle)).toEqual([]);
    expect(client.tips).toEqual(tips.map((tip) => caption(tip)));
    expect(client.sounds.includes('fail_tip')).toBe(!lock);
    expect(client.find('CommonDialogBox') !== undefined).toBe(lock);
    expect(client.find('LineUpPanel')).toBeDefined();
  });
});
