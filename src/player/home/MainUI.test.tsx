import { expect, onTestFinished, test, vi } from 'vitest';
import { assets, pictureMemory, prefab } from '@/engine';
import { NO_WARS } from '@/player/rules/wholeness';
import { FortressViewType, RootPanelType } from '@/runtime/config/ClientEnum';
import {
  ChatChannelType,
  ChatMsgType,
  LeftSystemMsgType,
  RewardType,
  FunctionUnlockType,
  MapAffiliationType,
  RedDotType,
} from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { enumValues } from '@/runtime/rules/enums';
import { ChatDrawer, homeButton, homeRedPoint, homeSlot, WorldView } from '@/ui/home/HomePlaces';
import { Pressable } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { setRedDot } from '@server/features/player/redDots';
import { sideNotice } from '@server/features/social/notices/notices';
import { enterHome } from '@testing/enterHome';
import { planTables } from '@testing/features/plans';
import { findAll, isReachable } from '@testing/screen';
import { TestServer } from '@testing/TestServer';

const P = UIPanelType;
const ALL_OPEN = enumValues(FunctionUnlockType)
  .filter(Boolean)
  .map((id) => `open ${id}`);

test('a new player has troops, bag, war room and settings, and is told why a room is closed', async () => {
  const panels = [P.ArmyPanel, P.BackpackPanel, P.WarRoomPanel, P.SettingPanel, P.BarracksPanel];
  const { client, opened } = await enterHome({ panels });
  expect([client.read('BtnWorld'), client.read('FortressResBtn'), client.read('BtnStarship')]).toEqual([
    null,
    null,
    null,
  ]);

  await client.tap('军营');
  await client.tap('更多');
  await client.tap('军团');
  expect(client.tips).toEqual(['建成军营后开放', '星舰达到8级后开放']);
  for (const name of ['部队', '背包', '作战室', '设置']) {
    await client.tap(name);
    await client.play(0.1);
    UIManager.toHomePanel();
  }
  expect(opened.map(([type]) => type)).toEqual(panels.slice(0, 4));
});

test('home comes back whole, whatever was shown meanwhile', async () => {
  const { client, home } = await enterHome({ commands: ['veteran'] });
  const { budget } = pictureMemory;
  onTestFinished(() => void (pictureMemory.budget = budget));
  pictureMemory.budget = 0;
  home.node.active = false;
  await assets.picture.fetch('Places/muster');
  const read = vi.spyOn(client.platform, 'readPicture');
  home.node.active = true;
  expect(read.mock.calls.flat()).toEqual([]);

  // The graphics card keeps it too, also what was there before home asked for it.
  home.node.active = false;
  expect(assets.sheet.get('Atlas/HeroHead')?.source.autoGarbageCollect).toBe(false);
});

test('with everything open, each button opens something', async () => {
  const { client, home, onServer } = await enterHome({ commands: ALL_OPEN });
  await onServer((ctx) => [RedDotType.LEGION_WAR, RedDotType.CAMP_WAR].forEach((dot) => setRedDot(ctx, dot, 1)));
  const shows = client.record(CustomEvents.PanelShow);
  const buttons = home.node.getComponentsInChildren(Pressable).map(({ node }) => node);
  const silent = ['', 'BtnHandle', 'BtnTip', 'BtnStarship', 'mainPlanPart', 'BtnChat'];

  for (const button of buttons.filter(({ name }) => !silent.includes(name))) {
    UIManager.toHomePanel();
    if (!button.activeInHierarchy) await client.tap('BtnHandle');
    if (!button.activeInHierarchy) continue;
    const answers = client.tips.length + shows.length;
    await client.tap(button);
    await client.until(() => client.tips.length + shows.length > answers, `an answer to ${button.name}`, 1);
  }
});

test.each([
  { open: [], folded: '部队 礼品码 设置', unfolded: '部队 军团 竞技场 探索 战役 战略 军衔 礼品码 设置', locks: 6 },
  {
    open: ['open 7'],
    folded: '部队 战略 礼品码',
    unfolded: '部队 军团 竞技场 探索 战役 战略 军衔 礼品码 设置',
    locks: 5,
  },
  {
    open: ALL_OPEN,
    folded: '部队 军团 竞技场 1',
    unfolded: '部队 军团 竞技场 1 探索 战役 1 战略 军衔 1 礼品码 设置',
    locks: 0,
  },
])('the options list shows $folded, and unfolds to $unfolded', async ({ open, folded, unfolded, locks }) => {
  const { client, home } = await enterHome({ commands: open });
  expect(client.read('Options')).toBe(folded);
  await client.tap('更多');
  expect([client.read('Options'), client.read('BtnChat')]).toEqual([unfolded, null]);
  expect(findAll('Lock', client.find('Options'))).toHaveLength(locks);
  home.switchRootPanel(RootPanelType.StarshipPanel);
  expect([client.read('Options'), client.read('BtnChat')]).toEqual([folded, expect.any(String)]);
});

test('each view has its own parts, resources, music and guide value, and comes back after a panel', async () => {
  const { client, home } = await enterHome({ commands: ALL_OPEN });
  const parts = [
    'StarshipPanel',
    'BtnWorld',
    'FortressResBtn',
    'BtnDungeonPanel',
    'BtnPass',
    'physical',
    'WorldMap',
    'BtnMarks',
    'BtnStarship',
    'militaryOrders',
  ];
  const state = () => ({
    parts: parts.filter((name) => client.read(name) !== null),
    music: client.sounds.findLast((name) => name.startsWith('BGM')),
    guide: home.getGuideValue(),
  });
  const ship = { parts: parts.slice(0, 6), music: 'BGM_main', guide: 1 };
  const world = { parts: parts.slice(6), music: 'BGM_world', guide: 2 };
  const worldTracks = () => client.sounds.filter((name) => name === 'BGM_world').length;
  expect(state()).toEqual(ship);

  await client.tap('BtnWorld');
  expect(state()).toEqual(world);
  await client.tap('背包');
  await client.see('BackpackPanel');
  UIManager.closePanel(P.BackpackPanel);
  await client.play();
  expect([state(), worldTracks()]).toEqual([world, 2]);

  await client.tap('返回星舰');
  expect(state()).toEqual(ship);
  await client.tap('BtnWorld');
  UIManager.toHomePanel();
  await client.play();
  expect(state()).toEqual(ship);
});

test('what changed while the link was lost shows once it is back', async () => {
  const { client, run } = await enterHome({ commands: ['open 4'] });
  client.server.switches.dropLinks();
  await run('level 6', 'open 2', 'open 5', 'give resource 2 234', 'open 9', 'buff 1 7300');
  await client.see('Lv.6');
  await client.see('2h');
  expect([client.read('blueGems'), client.read('Barracks'), client.read('Options')]).toEqual([
    '1234',
    '征兵 空闲',
    '部队 竞技场 1 军衔 1',
  ]);
});

test('features fill slots, take buttons over and count red points', async () => {
  const asked: unknown[] = [];
  let count = 150;
  class World extends WorldView {
    entryPanel = () => void asked.push('enter');
    exitPanel = () => {};
    scrollToTheMapItem = (id: number) => void asked.push(id);
  }
  class Chat extends ChatDrawer {
    showChatPanel = (open: boolean) => void asked.push(open);
    showShareMessage = (share: object) => void asked.push(share);
  }
  class Feature {
    wiring = [
      homeSlot('WorldPanelLayer', 'World'),
      homeSlot('MainChatPanelBox', 'Chat'),
      homeButton('BtnRecruit', () => asked.push('recruit')),
      ...(['EmailRedPoint', 'TaskRedPoint', 'FriendRedPoint'] as const).map((name) =>
        homeRedPoint(name, () => count, CustomEvents.GotResInfo),
      ),
      homeRedPoint('StrategyRedPoint', () => count % 7, CustomEvents.GotResInfo),
      homeRedPoint('CampaignRedPoint', () => 1),
    ];
  }
  const { client } = await enterHome({
    models: { MilitaryStoreModel: Feature },
    panels: [P.BackpackPanel],
    prefabs: {
      '/src/Prefabs/World.tsx': async () => ({ default: prefab(World, () => <node />) }),
      '/src/Prefabs/Chat.tsx': async () => ({ default: prefab(Chat, () => <node />) }),
    },
  });
  const points = () =>
    ['EmailRedPoint', 'TaskRedPoint', 'FriendRedPoint', 'AllBtnsPoint'].map((name) => client.read(name));
  expect(points()).toEqual(['99', '150', '150', '4']);
  count = 0;
  EventMgr.emit(CustomEvents.GotResInfo);
  expect(points()).toEqual([null, null, null, '1']);

  await client.tap('招募');
  await client.tap('BtnChat');
  await client.tap('背包');
  await client.see('BlankPanel');
  const Value = { uuid: 1, rewardType: RewardType.EQUIP } as const;
  const share = { ShareData: { Type: ChatMsgType.ITEM_SHARE, Value }, Channel: ChatChannelType.WORLD } as const;
  EventMgr.emit(CustomEvents.ShareGameMessage, share);
  EventMgr.emit(CustomEvents.GotoTheMapItem, 301);
  expect(asked).toEqual(['recruit', true, share, 'enter', 301]);
  expect([client.find('BlankPanel'), client.read('BtnStarship')]).toEqual([undefined, '返回星舰']);
});

test('a joined legion war hides its red point, a joined camp war changes its button', async () => {
  const { client, onServer } = await enterHome({ commands: ['open 3'] });
  const shown = () =>
    ['BtnLegionWar', 'LegionWarPoint', 'LegionRedPoint', 'BtnPostWar', 'BtnJoinedWar', 'PostWarPoint'].map((name) =>
      client.read(name),
    );
  expect(shown()).toEqual([null, null, null, null, null, null]);
  await onServer((ctx) => {
    setRedDot(ctx, RedDotType.LEGION_WAR, 3);
    setRedDot(ctx, RedDotType.CAMP_WAR, 2);
  });
  expect(shown()).toEqual(['军团战 3', '3', '3', '阵营战', null, '2']);

  const soon = client.server.now() + 60_000;
  const wars = { ...NO_WARS, legionWarId: 5, legionWarCountDownTime: soon, campWarId: 6, campWarCountDownTime: soon };
  await onServer((ctx) => ctx.push(RoutoType.ActorPushActorBattleId, wars));
  expect(shown()).toEqual(['军团战', null, '3', null, '已参战', '2']);
});

test('a fortress takes the place of the buttons, and is asked for by its area', async () => {
  const { client, opened } = await enterHome({ panels: [P.FortressPanel] });
  const parts = () =>
    ['BtnBag', 'BtnTroops', 'BtnDungeonPanel', 'MessageTips', 'SuspendedWindowPart'].filter(
      (name) => client.read(name) !== null,
    );
  EventMgr.emit(CustomEvents.FortressPanelStateChanged, {
    state: true,
    fortressId: 105,
    area: FortressViewType.LiveArea,
    affiliationType: MapAffiliationType.HUMEN_NPC,
    fortressBg: 'chapter1',
  });
  await client.until(() => client.find('FortressBg')?.width);
  expect([parts(), client.read('Level'), isReachable(await client.see('舰桥'))]).toEqual([[], 'Lv.1', false]);

  for (const area of ['0', undefined]) {
    EventMgr.emit(CustomEvents.OpenFortressPanel, area);
    await client.see('BlankPanel');
    UIManager.closePanel(P.FortressPanel);
    EventMgr.emit(CustomEvents.FortressPanelStateChanged, { state: false });
  }
  expect(opened.map(([, place]) => place)).toEqual([
    { fortressId: 105, area: FortressViewType.LiveArea },
    { fortressId: 101, area: FortressViewType.AlloyArea },
  ]);
  expect([parts().length, client.read('FortressBg')]).toEqual([5, null]);
});

test('the plan line leads to its plan or claims it, and moves once on the return after a change', async () => {
  const server = await TestServer.start({ tables: planTables });
  onTestFinished(() => server.dispose());
  const { client, home, opened, run } = await enterHome({ server, tables: planTables, panels: [P.WarRoomPanel] });
  await client.tap('科技研究(0/1)');
  expect(opened).toEqual([[P.WarRoomPanel, undefined]]);
  UIManager.closePanel(P.WarRoomPanel);
  await client.play(1);
  expect(client.read('SuggestMainPlanRedpoint')).toBeNull();

  await run('road 101');
  expect(client.read('SuggestMainPlanRedpoint')).not.toBeNull();
  await client.tap('科技研究(1/1)');
  expect(client.sent(RoutoType.MainPlanReward)).toEqual([{ Value: 10101 }]);

  const movesOnReturn = async () => {
    await client.play(1);
    home.onPanelReDisplay();
    return home.mainPlanPart.AnimSuggestMainPlan.currentClip !== null;
  };
  expect([await movesOnReturn(), await movesOnReturn()]).toEqual([true, false]);
});

test('the ticker keeps the two latest notices for a minute each, also while another screen hides it', async () => {
  const { client, onServer } = await enterHome({ panels: [UIPanelType.TaskPanel] });
  const seen = [];
  for (const troops of [11, 22, 33, 0, 0]) {
    if (troops > 0) await onServer((ctx) => sideNotice(ctx, LeftSystemMsgType.RECRUIT_COMPLETE, troops));
    if (troops === 0) UIManager.showPanel(UIPanelType.TaskPanel);
    await client.play(1);
    await client.turnClock(25_000);
    UIManager.toHomePanel();
    await client.play(1);
    seen.push(client.read('MessageTips')?.match(/\d+/g)?.join(' '));
  }
  expect(seen).toEqual(['11', '11 22', '22 33', '33', undefined]);
});
