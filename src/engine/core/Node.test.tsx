import { beforeEach, expect, test, vi } from 'vitest';
import { runFrames, startHeadless } from '../headless';
import { call, changeTo, Component, component, director, element, Label, Layout, Node, prefab, tween } from '..';
import { visibleSizeFor } from './viewport';

beforeEach(() => void startHeadless());

class Witness extends Component {
  hooks: string[] = [];
  protected override onLoad = () => this.hooks.push('load');
  protected override onEnable = () => this.hooks.push('enable');
  protected override start = () => this.hooks.push('start');
  override update = () => this.hooks.push('update');
  override lateUpdate = () => this.hooks.push('late');
  protected override onDisable = () => this.hooks.push('disable');
  protected override onDestroy = () => this.hooks.push('destroy');
}

test('a component lives through its hooks in order', () => {
  const witness = new Node().addComponent(Witness);
  const parent = <node>{witness.node}</node>;
  expect(witness.hooks).toEqual([]);
  director.root.addChild(parent);
  expect(witness.hooks.splice(0)).toEqual(['load', 'enable']);
  runFrames();
  parent.active = false;
  runFrames();
  parent.active = true;
  expect(witness.hooks.splice(0)).toEqual(['start', 'update', 'late', 'disable', 'enable']);
  parent.destroy();
  expect([witness.isValid, director.root.children, witness.hooks]).toEqual([false, [], ['disable']]);
  runFrames();
  expect(witness.hooks).toEqual(['disable', 'destroy']);
});

test('subscriptions last as long as they were asked to', () => {
  const witness = director.root.addChild(new Node()).addComponent(Witness);
  const held = new Set<string>();
  for (const lifetime of ['enabled', 'alive'] as const) {
    witness.keep(lifetime, () => {
      held.add(lifetime);
      return () => held.delete(lifetime);
    });
  }
  witness.node.active = false;
  expect([...held]).toEqual(['alive']);
  witness.node.active = true;
  expect(held.size).toBe(2);
  witness.node.destroy();
  expect(held.size).toBe(0);
});

test('timers catch up within a frame, follow the time scale and stand still while inactive', () => {
  const witness = director.root.addChild(new Node()).addComponent(Witness);
  const fired = vi.fn();
  witness.schedule(fired, 0.05);
  director.tick(0.2);
  expect(fired).toHaveBeenCalledTimes(4);
  witness.node.active = false;
  runFrames(1);
  witness.node.active = true;
  director.timeScale = 2;
  director.tick(0.05);
  expect(fired).toHaveBeenCalledTimes(6);
});

test('a timer that sets itself for the next frame fires once a frame', () => {
  const witness = director.root.addChild(new Node()).addComponent(Witness);
  const again = vi.fn(() => witness.scheduleOnce(again));
  witness.scheduleOnce(again);
  runFrames(3 / 60);
  expect(again).toHaveBeenCalledTimes(3);
});

test('a component that is switched off and on in its own timer has one turn in that frame', () => {
  const witness = director.root.addChild(new Node()).addComponent(Witness);
  const blink = vi.fn(() => {
    witness.enabled = false;
    witness.enabled = true;
  });
  witness.schedule(blink, 0, 5);
  runFrames();
  expect(blink).toHaveBeenCalledOnce();
});

test('what a timer makes has started before it is drawn', () => {
  const made = new Node().addComponent(Witness);
  const maker = director.root.addChild(new Node()).addComponent(Witness);
  maker.scheduleOnce(() => director.root.addChild(made.node));
  director.tick(0.1, () => made.hooks.push('draw'));
  expect(made.hooks).toEqual(['load', 'enable', 'start', 'draw']);
});

test('a failing tween is reported once, and holds up neither the others nor the drawing', () => {
  const [broken, sound] = [director.root.addChild(new Node()), director.root.addChild(new Node())];
  const fail = call(() => {
    throw new Error('broken');
  });
  tween(broken, fail);
  tween(sound, changeTo('x', 0.2, 20));
  const draw = vi.fn();
  expect(() => director.tick(0.1, draw)).toThrow('broken');
  director.tick(0.1, draw);
  expect([sound.x, draw.mock.calls.length]).toEqual([20, 2]);
});

test('world and local space agree at once under a mirrored and turned parent', () => {
  const child = <node x={10} width={20} height={10} anchorX={0} />;
  const parent = director.root.addChild(
    <node x={100} scaleX={-2}>
      {child}
    </node>,
  );
  expect(child.worldBox).toEqual({ x: 707, y: 370, width: 40, height: 10 });
  parent.angle = 90;
  expect(child.toWorld()).toEqual({ x: expect.closeTo(767), y: expect.closeTo(355) });
  expect(child.toLocal(child.toWorld({ x: 3, y: 4 }))).toEqual({ x: expect.closeTo(3), y: expect.closeTo(4) });
  const drawn = child.view.toGlobal({ x: 0, y: 0 });
  expect([drawn.x, -drawn.y]).toEqual([expect.closeTo(767), expect.closeTo(355)]);
});

test('siblings draw by zIndex, then in the order in which they came', () => {
  const [a, b, c] = [<node name="a" zIndex={1} />, <node name="b" />, <node name="c" />];
  const parent = <Label text="地">{[a, b, c]}</Label>;
  b.zIndex = 2;
  expect(parent.children).toEqual([c, a, b]);
  a.zIndex = b.zIndex = 0;
  expect(parent.view.children.slice(1)).toEqual([a.view, b.view, c.view]);
});

test.each([
  ['20:9', 2000, 900, 1667, 750],
  ['4:3', 1024, 768, 1334, 1001],
])('a window of %s shows the whole design, and insets follow it', (_shape, width, height, shownWidth, shownHeight) => {
  const corner = <node right={24} top={10} width={100} height={50} />;
  director.root.addChild(<node fill>{corner}</node>);
  director.visibleSize = visibleSizeFor({ width, height });
  expect([Math.round(corner.worldBox.x), Math.round(corner.worldBox.y + 0.01)]).toEqual([
    shownWidth - 124,
    shownHeight - 60,
  ]);
});

test('things keep clear of notch and home bar, while grounds reach the edge', () => {
  director.safeArea = { left: 90, right: 60, top: 0, bottom: 40 };
  const around = (reach: number) => ({ left: -reach, right: -reach, top: -reach, bottom: -reach });
  const size = { width: 100, height: 50 };
  const ground = (name: string) => <node name={name} {...around(32)} />;
  const screen = (
    <node fill>
      <node name="way back" {...size} left={0} top={0} />
      <node name="line above the keys" {...size} left={24} bottom={50}>
        {ground('its glow')}
      </node>
      <node name="figure" {...size} left={24} bottom={0} />
      <node name="shade" width={100} right={0} top={0} bottom={0} bleeds />
      <node name="drawer" {...size} left={0} top={0}>
        {ground('its ground')}
      </node>
      <node name="content" {...around(-24)}>
        <node name="picture" {...around(24)} />
        <node name="key" {...size} right={0} bottom={0} />
        <node name="popup" {...size} right={0} bottom={0}>
          {ground('its shadow')}
        </node>
      </node>
    </node>
  );
  const edges = () =>
    Object.fromEntries(
      screen
        .findAll(({ name }) => name !== '')
        .map(({ name, worldBox: { x, y, width, height } }) => [name, [x, 1334 - x - width, 750 - y - height, y]]),
    );
  director.root.addChild(screen);
  expect(edges()).toEqual({
    'way back': [90, 1144, 0, 700],
    'line above the keys': [114, 1120, 650, 50],
    'its glow': [82, 1088, 618, 18],
    figure: [114, 1120, 700, 0],
    shade: [1234, 0, 0, 0],
    drawer: [90, 1144, 0, 700],
    'its ground': [-32, 1112, -32, 668],
    content: [114, 84, 24, 40],
    picture: [0, 0, 0, 0],
    key: [1150, 84, 660, 40],
    popup: [1150, 84, 660, 40],
    'its shadow': [1118, 52, 628, 8],
  });

  // The phone is turned round.
  director.safeArea = { left: 60, right: 90, top: 0, bottom: 40 };
  expect(edges()).toMatchObject({
    drawer: [60, 1174, 0, 700],
    'its ground': [-32, 1142, -32, 668],
    content: [84, 114, 24, 40],
    picture: [0, 0, 0, 0],
    popup: [1120, 114, 660, 40],
  });
});

test('a row is measured on a hidden template in the same statement', () => {
  const label = <Label width={200} size={20} lineHeight={1.5} />;
  const mark = <node height={10} />;
  const row = (
    <Layout active={false} direction="column" gap={4} paddingY={8}>
      {[label, mark]}
    </Layout>
  );
  label.requireComponent(Label).text = '长'.repeat(25);
  expect(row.height).toBe(3 * 30 + 4 + 10 + 16);
  mark.active = false;
  expect(row.height).toBe(3 * 30 + 16);
});

test('a grid breaks at its width, and again when that changes', () => {
  const cells = Array.from({ length: 5 }, () => <node width={100} height={100} />);
  const grid = (
    <node width={330} anchorX={0} anchorY={1} with={component(Layout, { direction: 'grid', gap: 10 })}>
      {cells}
    </node>
  );
  expect([grid.height, cells[4]?.position]).toEqual([210, { x: 160, y: -160 }]);
  grid.width = 540;
  expect([grid.height, cells[4]?.position]).toEqual([100, { x: 490, y: -50 }]);
});

test('a stretching column gives its rows its width, also those of a column within it', () => {
  const row = <node height={30} />;
  const column = (
    <Layout direction="column" align="stretch" width={300} paddingX={10}>
      <Layout direction="column" align="stretch">
        {row}
      </Layout>
    </Layout>
  );
  column.width = 500;
  expect([row.width, column.height]).toEqual([480, 30]);
});

test('a layout that cannot come to rest fails instead of hanging', () => {
  const child = <node width={10} height={10} />;
  const row = <Layout>{child}</Layout>;
  row.on('resize', () => (child.width = row.width + 1));
  expect(() => (child.width = 20)).toThrow(/both set its size/);
});

test('grey covers a subtree with one filter, and parts around what keeps its colour', () => {
  const [plain, flag] = [<node />, <node keepsColour />];
  const [whole, mixed] = [
    <node gray>
      <node />
    </node>,
    <node gray>{[plain, flag]}</node>,
  ];
  const isFiltered = (node: Node) => Boolean(node.view.filters?.length);
  expect([whole, ...whole.children, mixed, plain, flag].map(isFiltered)).toEqual([true, false, false, true, false]);

  // Grey within grey is no darker, and a child that comes later or turns back is as grey as its siblings.
  const [twice, late] = [whole.addChild(<node gray />), mixed.addChild(<node />)];
  plain.gray = true;
  plain.gray = false;
  expect([twice, late, plain].map(isFiltered)).toEqual([false, true, true]);
  mixed.gray = whole.gray = false;
  expect([twice, late, plain].map(isFiltered)).toEqual([true, false, false]);
});

test('a prefab is an element of another layout, named after its component', () => {
  class Badge extends Component {
    label!: Label;
    count = 0;
  }
  const BadgeView = element(prefab(Badge, (badge) => <Label ref={(label) => (badge.label = label)} text="新" />));
  const node = <BadgeView x={5} count={3} />;
  expect([node.name, node.x, node.requireComponent(Badge).count, node.requireComponent(Badge).label.text]).toEqual([
    'Badge',
    5,
    3,
    '新',
  ]);
});
