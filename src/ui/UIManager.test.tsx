import { expect, onTestFinished, test, vi } from 'vitest';
import { Button, Component, director, prefab, TouchArea } from '@/engine';
import { finger, runFrames } from '@/engine/headless';
import { GAME_PARTS } from '@/launch/launch';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { log } from '@/runtime/log';
import { IScene } from '@/runtime/scenes/IScene';
import { MainScene } from '@/runtime/scenes/MainScene';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { caption } from '@/runtime/text';
import { connect, onEvent } from '@/runtime/wiring';
import { ModelClient } from '@testing/ModelClient';
import { standIns } from '@testing/standIns';
import { TestClient } from '@testing/TestClient';
import { withoutLogin } from '@testing/withoutLogin';
import { askToConfirm, forceToConfirm } from './dialog/confirm';
import { UIManager } from './UIManager';
import { UIPanelBase, type AnyPanel } from './UIPanelBase';
import { UIText } from './UIText';

const TYPES = {
  home: UIPanelType.MainUI,
  a: UIPanelType.ArmyPanel,
  b: UIPanelType.BackpackPanel,
  c: UIPanelType.ConsolePanel,
  glass: UIPanelType.BarracksPanel,
  hover: UIPanelType.BuffDetailPanel,
  fight: UIPanelType.BattleUI,
  result: UIPanelType.SettlePanel,
};
type Name = keyof typeof TYPES;

const { SceneTypeMain: MAIN, SceneTypeBattleSingle: BATTLE } = SceneType;
const nameOf = (type: UIPanelType) => Object.entries(TYPES).find(([, other]) => other === type)?.[0];

let happened: string[] = [];
const note = (panel: AnyPanel, what: string) => happened.push(`${nameOf(panel.getPanelType())} ${what}`);

class Probe extends UIPanelBase<unknown> {
  protected override readonly refreshOn = [CustomEvents.OnShow];

  protected override onLoad = () => note(this, 'load');
  protected override onEnable = () => note(this, 'on');
  protected override onDisable = () => note(this, 'off');
  protected override onShow = (argument: unknown) => note(this, `show(${argument ?? ''})`);
  protected override refresh = () => note(this, 'draw');
  override onPanelCover = () => note(this, 'cover');
}

const plain = prefab(Probe, (probe) => <Button fill onClick={() => note(probe, 'touched')} />);

const glass = prefab(Probe, (probe) => {
  probe.isPanelTranparent = probe.isPlayAnimation = true;
  return (
    <TouchArea fill ref={(area) => (probe.TouchLayer = area.node)}>
      <node ref={(box) => (probe.CutscenesNode = box)} name="Box" width={400} height={300} right={0} />
    </TouchArea>
  );
});

class Battle extends IScene {
  readonly eSceneType = BATTLE;
}

class Field extends Component {}

const push = (name: Name, argument?: string, replaceTop?: boolean) =>
  UIManager.showPanel<UIPanelType>(TYPES[name], argument, replaceTop);
const hover = (argument?: string) => UIManager.showHoverPanel<UIPanelType>(TYPES.hover, argument);
const close = (name: Name) => UIManager.closePanel(TYPES[name]);
const stack = () => UIManager.uiPanelManager.full.panelStack.map(nameOf).join(' ');
const inView = () =>
  director.root
    .getComponentsInChildren(Probe)
    .flatMap((probe) => (probe.isRunning ? nameOf(probe.getPanelType()) : []));

/** A client on its home screen. `step` tells what an action and its loads caused, in order. */
async function start() {
  const client = await TestClient.start({
    parts: {
      ...withoutLogin,
      scenes: { [MAIN]: MainScene, [BATTLE]: Battle },
      prefabs: {
        ...GAME_PARTS.prefabs,
        ...standIns(['./Prefabs/Scenes/BattleScene', prefab(Field, () => <node />)]),
        ...Object.assign(
          {},
          ...Object.values(TYPES).map((type) => standIns([type, type === TYPES.glass ? glass : plain])),
        ),
      },
    },
  });
  vi.spyOn(log, 'error').mockImplementation(() => {});
  onTestFinished(() => void vi.restoreAllMocks());
  onTestFinished(
    connect([
      onEvent(CustomEvents.PanelShow, (panel) => note(panel, 'SHOWN')),
      onEvent(CustomEvents.PanelClosed, (panel) => note(panel, 'CLOSED')),
    ]),
  );
  const step = async (action: () => unknown) => {
    happened = [];
    action();
    await client.play(0.1);
    return happened.join(', ');
  };
  await step(() => SceneMgr.SwitchScene(MAIN));
  return { client, step };
}

test('a stack goes through push, cover, replace, close, a battle and home', async () => {
  const { step } = await start();
  const road: [action: () => unknown, stack: string, happened: string][] = [
    [() => push('a', '1'), 'home a', 'a load, a on, a show(1), a SHOWN, a draw, home off, home cover'],
    [() => push('a', '2'), 'home a', ''],
    [() => EventMgr.emit(CustomEvents.OnShow), 'home a', 'a draw'],
    [() => push('b'), 'home a b', 'b load, b on, b show(), b SHOWN, b draw, a off, a cover'],
    [
      () => push('c', '3', true),
      'home a c',
      'c load, c on, c show(3), c SHOWN, c draw, b off, c SHOWN, c draw, b CLOSED',
    ],
    [() => push('a', '4'), 'home a c a', 'a on, a show(4), a SHOWN, a draw, c off, c cover'],
    [() => close('a'), 'home a c', 'a off, c on, c SHOWN, c draw'],
    [() => close('c'), 'home a', 'c off, a on, a SHOWN, a draw, c CLOSED'],
    [() => hover('5'), 'home a', 'hover load, hover on, hover show(5), hover SHOWN, hover draw'],
    [() => hover('6'), 'home a', ''],
    [() => SceneMgr.SwitchScene(BATTLE), 'home a', 'a off, hover off'],
    [() => push('fight'), 'home a fight', 'fight load, fight on, fight show(), fight SHOWN, fight draw'],
    [() => SceneMgr.SwitchScene(MAIN), 'home a', 'fight CLOSED, fight off, a on, a SHOWN, a draw'],
    [() => hover('7'), 'home a', 'hover load, hover on, hover show(7), hover SHOWN, hover draw'],
    [() => push('b'), 'home a b', 'b load, b on, b show(), b SHOWN, b draw, a off, a cover'],
    [
      () => UIManager.toHomePanel(),
      'home',
      'hover off, hover CLOSED, b CLOSED, b off, home on, home show(), home SHOWN, home draw',
    ],
    [() => close('home'), 'home', 'home off, home CLOSED, home load, home on, home show(), home SHOWN, home draw'],
  ];
  for (const [action, ...expected] of road) {
    const happened = await step(action);
    expect([stack(), happened], String(action)).toEqual(expected);
  }
});

test('a transparent panel slides in over the one beneath, returns with it, and closes by a touch outside', async () => {
  const { client, step } = await start();
  await step(() => push('glass'));
  const box = await client.see('Box');
  expect(box.worldBox.x).toBeGreaterThan(1000);
  await client.play(0.5);
  expect([box.worldBox.x, inView()]).toEqual([expect.closeTo(934), ['home', 'glass']]);

  await step(() => push('a'));
  expect(inView()).toEqual(['a']);
  expect(await step(() => close('a'))).toBe('a off, glass on, glass SHOWN, glass draw, home on, home draw, a CLOSED');

  expect(await step(() => finger.tap(box))).toBe('');
  await step(() => finger.tap({ x: 100, y: 100 }));
  expect(stack()).toBe('home');
  expect(client.sounds.filter((sound) => /open|close/.test(sound)).slice(-4)).toEqual([
    'open_2',
    'open_1',
    'close_1',
    'close_2',
  ]);
});

test('a late panel blocks touches, and waits hidden when another has overtaken it', async () => {
  const { client, step } = await start();
  const arrive = client.assets.hold('ArmyPanel');
  const touch = () => finger.tap({ x: 600, y: 300 });
  await step(() => push('a'));
  expect(await step(touch)).toBe('');

  await step(() => push('b'));
  await step(arrive);
  expect([stack(), inView(), await step(touch)]).toEqual(['home a b', ['b'], 'b touched']);
  await step(() => close('b'));
  expect(inView()).toEqual(['a']);
});

test('a panel that is closed while it loads never appears', async () => {
  const { step } = await start();
  expect(await step(() => (push('a'), close('a')))).toBe('');
  expect([stack(), inView()]).toEqual(['home', ['home']]);
});

test('a panel that fails tells the player and leaves the stack as it was', async () => {
  const { client, step } = await start();
  await step(() => push('a'));
  const mend = client.assets.fail('BackpackPanel');
  await step(() => push('b', undefined, true));
  await client.until(() => client.tips.length > 0);
  await step(() => UIManager.showPanel(UIPanelType.None));
  expect(client.tips).toEqual([caption(UIText.PanelFailed)]);
  expect([stack(), await step(() => finger.tap({ x: 600, y: 300 }))]).toEqual(['home a', 'a touched']);

  mend();
  await step(() => push('b'));
  expect(inView()).toEqual(['b']);
});

test('a panel that was overtaken by one that fails covers those beneath after all', async () => {
  const { client, step } = await start();
  const goOn = client.assets.hold('BackpackPanel');
  await step(() => [push('a'), push('b')]);
  client.assets.fail('BackpackPanel');
  goOn();
  await client.until(() => client.tips.length > 0);
  expect([stack(), inView()]).toEqual(['home a', ['a']]);
});

test("a load that is pending when a battle ends takes none of the main scene's entries", async () => {
  const { client, step } = await start();
  await step(() => push('a'));
  await step(() => SceneMgr.SwitchScene(BATTLE));
  await step(() => push('fight'));
  const arrive = client.assets.hold('SettlePanel');
  await step(() => push('result'));
  await step(() => SceneMgr.SwitchScene(MAIN));
  await step(arrive);
  expect([stack(), inView()]).toEqual(['home a', ['a']]);
});

test('the way home is open again after a load of the home screen was dropped', async () => {
  const { client, step } = await start();
  const arrive = client.assets.hold('MainUI');
  await step(() => close('home'));
  await step(() => SceneMgr.SwitchScene(BATTLE));
  await step(arrive);
  expect(stack()).toBe('');
  await step(() => SceneMgr.SwitchScene(SceneType.SceneTypeMain));
  expect([stack(), inView()]).toEqual(['home', ['home']]);
});

test('a home screen that fails to load is asked for again until it comes', async () => {
  const { client, step } = await start();
  const mend = client.assets.fail('MainUI');
  await step(() => close('home'));
  await client.until(() => client.tips.length === 2);
  mend();
  await client.until(() => inView().includes('home'));
  expect(stack()).toBe('home');
});

test('a forced box outlasts the way home and every scene switch, and no mask keeps the player from it', async () => {
  const { client, step } = await start();
  const onConfirm = vi.fn();
  askToConfirm({ text: UIText.Owned, onConfirm });
  await client.tap('BtnCancel');
  UIManager.showCommonMaskPanel();
  SceneMgr.SwitchScene(BATTLE);
  forceToConfirm({ text: UIText.UseLevel, onConfirm });
  runFrames();
  await step(() => UIManager.toHomePanel());
  await step(() => SceneMgr.SwitchScene(MAIN));
  await client.tap('BtnConfirm');
  expect([onConfirm.mock.calls.length, client.find('CommonDialogBox')]).toEqual([1, undefined]);
});

test('the common mask stays until all have lifted it, and the touch effect keeps no touch', async () => {
  const { client, step } = await start();
  const touch = () => finger.tap({ x: 600, y: 300 });
  const [first, second] = [UIManager.showCommonMaskPanel(), UIManager.showCommonMaskPanel()];
  first();
  first();
  expect(await step(touch)).toBe('');
  second();
  expect(await step(touch)).toBe('home touched');
  expect(client.find('AnimTouch')?.toWorld()).toEqual({ x: 600, y: 300 });
  await client.until(() => !client.find('AnimTouch'));
});

test('a function is locked, and says why, until the server opens it', async () => {
  const game = await ModelClient.start();
  const { client } = game;
  const { ARENA } = FunctionUnlockType;
  expect([UIManager.isPanelLocking(0), UIManager.isPanelLocking(ARENA, false), client.tips]).toEqual([false, true, []]);
  UIManager.isPanelLocking(ARENA);
  expect(client.tips).toEqual([expect.stringMatching(/级后开放/)]);
  await game.reconnect(() => client.server.console.run(`open ${ARENA}`));
  expect(UIManager.isPanelLocking(ARENA)).toBe(false);

  // Its condition is met, but the home screen has yet to announce it.
  const { TECHNOLOGY } = FunctionUnlockType;
  client.server.console.run(`open ${TECHNOLOGY}`);
  await client.settle();
  expect(UIManager.isPanelLocking(TECHNOLOGY)).toBe(true);
  expect(client.tips.at(-1)).toBe('已经就绪，返回主界面即可使用');
});
