import { expect, it } from 'vitest';
import { FortressViewType } from '@/runtime/config/ClientEnum';
import { FacilityType, FortressResBuffType, FortressResType, TeamType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Encode } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { MINUTE_MS } from '@/runtime/rules/time';
import { StarshipError } from '@/starship/rules/StarshipError';
import type { FortressPanelParam } from '@/ui/home/FortressScreen';
import { UIManager } from '@/ui/UIManager';
import { beginCollection, offerChoice } from '@server/features/fortress/collecting';
import { monsterInfos } from '@server/features/fortress/hunting';
import { nestInfos } from '@server/features/fortress/nests';
import { freePlaces, ownShip } from '@server/features/fortress/residents';
import { enterHome } from '@testing/enterHome';
import { fieldCrew } from '@testing/features/fieldCrew';
import { easyAlloyCell } from '@testing/features/fortress';
import { TestPlayer } from '@testing/TestPlayer';
import type { TestServer } from '@testing/TestServer';
import { FortressLiveItem } from './houses/FortressLiveItem';

const { AlloyArea, EnergyArea, Monster } = FortressViewType;
const { ALLOY } = FortressResType;

async function inFortress(place: FortressPanelParam, options: Parameters<typeof enterHome>[0] = {}) {
  const home = await enterHome({ ...options, commands: ['level 4', 'road 410', ...(options.commands ?? [])] });
  const { client, player } = home;
  UIManager.showPanel(UIPanelType.FortressPanel, place);
  await client.see('Cell1');
  const withPlayer = <T>(work: Parameters<typeof client.server.withPlayer<T>>[1]) =>
    client.server.withPlayer(player.uid, work);
  return { ...home, withPlayer, ownCell: () => `Cell${withPlayer((ctx) => ownShip(ctx).index)}` };
}

it('takes the place of the home screen, which a lost link brings back whole', async () => {
  const { client } = await inFortress({});
  const states = client.record(CustomEvents.FortressPanelStateChanged);
  expect([client.read('BtnBag'), client.read('StateBox'), client.read('BtnBack')]).toEqual([null, '保护中', '返回']);
  const gauges = () => ['physical', 'militaryOrders'].filter((name) => client.find(name));
  expect(gauges()).toEqual(['militaryOrders']);

  EventMgr.emit(CustomEvents.OpenFortressPanel, String(EnergyArea));
  expect([client.read('BtnResJump'), client.read('BtnBack'), client.read('StateBox')]).toEqual([
    '前往合金区',
    '返回星舰',
    null,
  ]);
  expect(states).toMatchObject([{ state: true, fortressId: 101, fortressBg: 'fortressRes_pingyuan01' }]);

  client.server.switches.dropLinks();
  await client.see('BtnBag');
  expect([client.read('FortressPanel'), client.read('FortressBg'), gauges()]).toEqual([null, null, ['physical']]);
});

it('monster pages turn at once, houses only with the answer, and neither beyond their ends', async () => {
  const { client, opened } = await inFortress(
    { area: Monster, curMonsterPage: 3 },
    { panels: [UIPanelType.TeamListPanel] },
  );
  expect(client.read('Cell6')).toMatch(/^断角 Lv.\d+ 可攻击 5\/5$/);
  await client.tap('BtnNext');
  await client.see('已经是最后一页了');
  await client.tap('BtnPrevious');
  await client.tap('Cell6');
  await client.until(() => opened.length);
  const teamTypeValue = { fortressId: 101, fortressPage: 1, fortressIndex: 6, monsterForcesId: 9820113 };
  expect(opened).toEqual([[UIPanelType.TeamListPanel, { teamType: TeamType.FORTRESS_TEAM, teamTypeValue }]]);
  expect(client.sent(RoutoType.GetFortressAreaPageInfo)).toEqual([]);

  EventMgr.emit(CustomEvents.OpenFortressPanel, FortressViewType.LiveArea);
  await client.type('Page', '6');
  await client.tap('前往');
  await client.see('没有这一页');
  await client.tap('BtnNext');
  await client.until(() => client.read('Cell1')?.includes('酸囊伏兵'));
});

it('a free place offers the move, which asks while a collection runs, and the wait is priced by begun minutes', async () => {
  const { client, withPlayer } = await inFortress({ fortressId: 102 });
  withPlayer((ctx) => beginCollection(ctx, ALLOY, 1));
  const cell = `Cell${withPlayer((ctx) => freePlaces(ctx.step, 102)[0]?.index)}`;
  await client.tap(cell);
  await client.tap('迁入');
  await client.see('CommonDialogBox');
  expect(client.sent(RoutoType.EnterFortress)).toEqual([]);
  await client.tap('确定');
  await client.until(() => client.read(cell)?.match(/100\/100 00:\d\d:\d\d/));

  await client.turnClock(8.5 * MINUTE_MS);
  await client.tap(cell);
  await client.tap('立即结束');
  await client.see('花费 2 蓝晶，立即结束迁移冷却？');
  await client.tap('确定');
  await client.until(() => ModelMgr.PlayerModel.getTransferEndTime() === 0);
});

it("a neighbour's cell follows him, and his card offers friendship", async () => {
  const { client } = await inFortress({});
  const other = await TestPlayer.join(client.server, { name: '<b>{1}' });
  const cell = `Cell${client.server.withPlayer(other.uid, (ctx) => ownShip(ctx).index)}`;
  await client.until(() => client.read(cell)?.includes('<b>{1}'));
  await client.tap(cell);
  await client.see('指挥官：<b>{1}');
  await client.tap('好友');
  expect(client.sent(RoutoType.FriendAddFriend)).toEqual([{ value: other.uid }]);
  client.server.command(other.uid, 'fortress 102');
  await client.until(() => client.read(cell) === '');
});

it('damage shows in three grades; a wreck keeps its repair key, and the kits close once it is whole', async () => {
  const { client, run, ownCell } = await inFortress({}, { commands: ['give item 117'] });
  const cell = (await client.see(ownCell())).requireComponent(FortressLiveItem);
  const shown = [];
  for (const durability of [100, 75, 50, 25, 24, 0]) {
    await run(`hull ${durability}`);
    shown.push([cell.effects.find(({ active }) => active)?.name, cell.btnFix.active]);
  }
  expect(shown).toEqual([
    [undefined, false],
    [undefined, true],
    ['shipDamage1', true],
    ['shipDamage2', true],
    ['shipDamage3', true],
    [undefined, true],
  ]);
  await run('hull 70');
  await client.tap('BtnFix');
  await client.see('FortressShipFixPanel');
  await client.tap('修理');
  await client.until(() => !client.find('FortressShipFixPanel'));
  expect(client.texts(cell.node)).toContain('100/100');
});

it('a fortress of the insects tells its level and statistics, and offers no place', async () => {
  const { client } = await inFortress({ fortressId: 105 });
  await client.until(() => client.read('StateBox') === '星舰18级可迁入 已清剿 0/36 统计 未受保护');
  await client.tap('Cell11');
  expect(client.find('迁入')).toBeUndefined();
  await client.tap('统计');
  await client.see('清剿统计');
});

it('a collection is followed, given up and reported', async () => {
  const { client, withPlayer } = await inFortress({ area: AlloyArea });
  withPlayer((ctx) => beginCollection(ctx, FortressResType.ENERGY, 7));
  await client.tap('BtnResJump');
  await client.until(() => client.read('CollectPart')?.match(/合金采集队空闲中 能源晶塔Lv.3 0[34]:/));
  await client.turnClock(60 * MINUTE_MS);
  await client.tap('Cell7');
  await client.tap('放弃采集');
  await client.see('ReportPoint');
  await client.tap('BtnReport');
  await client.until(() => client.read('FortressCollectReportPanel')?.match(/能源晶塔Lv.3 .* 用时 01:00:/));
  expect(client.find('ReportPoint')).toBeUndefined();
});

it('a place is what the fortress has there, also where the server names a resource that came later', async () => {
  const { client } = await inFortress({ area: AlloyArea });
  const record = { resType: ALLOY, page: 1, index: 7, fortressResId: 9999 };
  client.server.switches.sendFrame(Encode(RoutoType.PushResPage, { type: ALLOY, areaActorIndex: { 7: record } }));
  await client.until(() => client.read('Cell1') === '');
  await client.tap('Cell7');
  await client.until(() => client.read('FortressResDetailPanel')?.startsWith('合金富矿'));
});

const duringDoubleCollect = () => inFortress({ area: AlloyArea }, { commands: ['activity 601 open'] });

it('during the double collection a victory leads to the choice of an effect, once', async () => {
  const { client, withPlayer } = await duringDoubleCollect();
  withPlayer(fieldCrew);
  await client.tap(withPlayer(easyAlloyCell));
  await client.until(() => client.read('Cost')?.includes('免费次数 3/3'));
  expect(client.read('Forces')).toMatch(/^守军：\d支 Lv\.\d+ 我方：\d支 Lv\.\d+$/);
  await client.tap('BtnDo');
  await client.until(() => client.find('SettlePanel'), 'the result', 200);
  await client.play(2);
  await client.tap('返回');
  await client.tap('液晶润滑');
  await client.until(() => client.read('CommonDialogBox')?.match(/2 倍，还需 0[12]:/));
  await client.tap('确定');
  await client.until(() => client.read('CollectPart')?.match(/合金矿苗Lv.1 0[12]:/));
  expect(client.sent(RoutoType.SelectCollectBuff)).toEqual([{ values: [ALLOY, FortressResBuffType.SPEED_PROMOTE] }]);
  ModelMgr.FortressModel.checkCollectSelect();
  await client.play(0.5);
  expect(client.find('ChooseCollectResEffectPanel')).toBeUndefined();
});

/** Somebody else, at work at the place from some time ago. */
async function rivalAt(server: TestServer, index: number) {
  const rival = await TestPlayer.join(server, { name: '疾风' });
  server.withPlayer(rival.uid, (ctx) => beginCollection(ctx, ALLOY, index));
  return rival;
}

it('an open mine follows its place, and who was faster is told to who comes just after him', async () => {
  const { client, withPlayer } = await inFortress({ area: AlloyArea });
  const cell = withPlayer(easyAlloyCell);
  await client.tap(cell);
  await client.see('采集者：无人');
  await rivalAt(client.server, Number(cell.slice('Cell'.length)));
  await client.until(() => client.read('FortressResDetailPanel')?.match(/采集者：疾风 .*进攻$/));
  await client.tap('BtnDo');
  expect(client.tips.at(-1)).toBe('疾风抢先一步，占下了这处矿点');
});

it('an open window of a monster follows its place, until that is empty', async () => {
  const { client, withPlayer } = await inFortress({ area: Monster });
  const [first, eighth] = [1, 8].map((index) =>
    withPlayer(({ step }) => monsterInfos(step, 101).find((monster) => monster.page === 1 && monster.index === index)),
  );
  const news = (monster: object) => {
    const monsterInfo = { ...first, ...monster };
    client.server.switches.sendFrame(Encode(RoutoType.PushMonsterRefresh, { fortressId: 101, monsterInfo }));
  };
  await client.tap('Cell1');
  await client.until(() => client.read('FortressAttackMonsterPanel')?.startsWith('噬群虫'));
  news({ monsterId: eighth?.monsterId });
  await client.until(() => client.read('FortressAttackMonsterPanel')?.startsWith('掘地虫'));
  news({ monsterId: 0, attackableCount: 0 });
  await client.until(() => !client.find('FortressAttackMonsterPanel'));
});

it('an open window of an insect among the houses tells at once that somebody has beaten it', async () => {
  const { client, withPlayer } = await inFortress({});
  const nest = withPlayer(({ step }) => nestInfos(step, 101)[0]);
  const cell = `Cell${nest?.index}`;
  await client.type('Page', String(nest?.page));
  await client.tap('前往');
  await client.tap(cell);
  await client.see('FortressMonsterDetailPanel');
  const aboriginesInfo = { ...nest, refreshTime: client.server.now() + 3 * MINUTE_MS };
  client.server.switches.sendFrame(Encode(RoutoType.PushAborigineRefresh, { fortressId: 101, aboriginesInfo }));
  await client.until(() => client.read('FortressMonsterDetailPanel')?.match(/00:0[23]:/));
});

it('the choice of an effect ends when somebody takes the mine', async () => {
  const { client, withPlayer } = await duringDoubleCollect();
  withPlayer((ctx) => {
    beginCollection(ctx, ALLOY, 7);
    offerChoice(ctx, ALLOY);
  });
  await client.tap('Cell7');
  await client.tap('BtnChoose');
  await client.tap('液晶润滑');
  await client.see('CommonDialogBox');
  await rivalAt(client.server, 7);
  await client.see(/^疾风夺走了你的矿点/);
  expect(['CommonDialogBox', 'ChooseCollectResEffectPanel'].filter((name) => client.find(name))).toEqual([]);
});

it('when the time to choose is over, the own collection can still be given up', async () => {
  const { client, withPlayer } = await duringDoubleCollect();
  withPlayer((ctx) => {
    beginCollection(ctx, FortressResType.ALLOY, 7);
    offerChoice(ctx, FortressResType.ALLOY);
  });
  await client.tap('Cell7');
  await client.see('BtnChoose');
  await client.turnClock(5 * MINUTE_MS);
  await client.until(() => !client.find('BtnChoose'));
  await client.see('放弃采集');
});

it("a report's jump replaces the open fortress", async () => {
  const { client } = await inFortress({ fortressId: 102 });
  ModelMgr.FortressModel.gotoFortressMonsterArea(12);
  await client.until(() => client.read('Cell6')?.startsWith('断角'));
  expect(client.read('BtnBag')).toBeNull();
  ModelMgr.FortressModel.gotoFortressResArea(111);
  await client.see('前往合金区');
});

it('the exploit box previews, lists the intruders, and pays when it is full', async () => {
  const { client, onServer } = await enterHome({ commands: ['level 4'] });
  await client.tap('BtnWorld');
  await client.tap('BtnBox');
  await client.see('奖励预览');
  await client.tap('BtnClose');
  await client.tap('BtnExtend');
  await client.see('掘地蠕虫');
  await onServer((ctx) => ctx.emit('deed', { kind: 'beatIntruder', fortressId: 101, aboriginesId: 1, exploit: 50000 }));
  await client.see('BoxPoint');
  await client.tap('BtnBox');
  await client.see('50000/100000');
  expect(client.find('BoxPoint')).toBeUndefined();
});

it.each([
  [100, 'Ⅱ'],
  [400, ''],
  [1000, 'Ⅴ'],
])('%i evolve points read "%s"', async (points, numeral) => {
  await enterHome();
  expect(ModelMgr.FortressModel.getEvolvePointRomanStr(points)).toBe(numeral);
});

it.each([
  [5, 110, '灯塔要塞能让它升到 12 级'],
  [20, 317, '望舒要塞能让它升到 25 级'],
  [30, 717, '沉舟要塞能让它升到 38 级'],
])('a ship of level %i that has outgrown its dock is told where to go (road at %i)', async (level, road, advice) => {
  const { client } = await enterHome({ commands: [`level ${level}`, `road ${road}`] });
  client.server.switches.refuse(RoutoType.Upgrade, StarshipError.FortressOutgrown);
  ModelMgr.ConsoleModel.onReqMsgStartLevelupFacility({ facilityId: FacilityType.STAR_SHIP, buyQueue: false });
  expect(client.texts(await client.see('CommonDialogBox')).join()).toContain(advice);
});
