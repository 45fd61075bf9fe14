import { beforeEach, expect, test, vi } from 'vitest';
import { finger, runFrames, startHeadless } from '../headless';
import {
  Button,
  director,
  Label,
  Layout,
  Mask,
  ScrollView,
  Slider,
  Toggle,
  ToggleGroup,
  TouchArea,
  touches,
  type Node,
} from '..';
import { steadyTime } from '../platform';

beforeEach(() => void startHeadless());

const show = (node: Node) => director.root.addChild(node);

function verticalList(firstRow: Node): ScrollView {
  const list = (
    <ScrollView width={400} height={300}>
      <Layout direction="column">
        {firstRow}
        <node width={400} height={2000} />
      </Layout>
    </ScrollView>
  );
  return show(list).requireComponent(ScrollView);
}

test('an entry dragged sideways out of a list collapses and keeps its touch', () => {
  const heard: string[] = [];
  const entry = (
    <TouchArea
      width={400}
      height={100}
      onTouchEnd={(touch) => heard.push(`end ${touch.isInside(entry)}`)}
      onTouchCancel={() => heard.push('cancel')}
    />
  );
  const list = verticalList(entry);
  entry.on('touchmove', (touch) => {
    if (touch.offset.x < 20) return;
    list.enabled = false;
    entry.setSize(0, 0);
  });
  finger.down(entry);
  finger.moveBy({ x: 60, y: 0 });
  finger.moveBy({ x: 0, y: 300 });
  finger.up();
  expect([heard, list.offset.y, list.content.height]).toEqual([['end false'], 0, 2000]);
});

test('a list that takes a drag cancels the tap, coasts on and comes to rest; a shaky tap stays a tap', () => {
  const [onClick, ended] = [vi.fn(), vi.fn()];
  const row = <Button width={400} height={200} onClick={onClick} />;
  const list = verticalList(row);
  list.onScrollEnded.add(ended);
  finger.down(row);
  finger.moveBy({ x: 3, y: 6 });
  finger.up();
  expect([onClick.mock.calls.length, list.offset.y]).toEqual([1, 0]);

  finger.down(row);
  finger.moveBy({ x: 0, y: 80 });
  finger.up();
  runFrames(3);
  expect(onClick).toHaveBeenCalledOnce();
  expect(list.offset.y).toBeGreaterThan(150);
  expect(ended).toHaveBeenCalledOnce();
});

test('a second finger on a list that is being dragged taps nothing, and the first goes on', () => {
  const onClick = vi.fn();
  const list = verticalList(<Button width={400} height={600} onClick={onClick} />);
  finger.down(list.node);
  finger.moveBy({ x: 0, y: 80 });
  runFrames(1);
  const before = list.offset.y;
  touches.start(2, { x: 600, y: 300 });
  touches.end(2, { x: 600, y: 300 });
  finger.moveBy({ x: 0, y: 40 });
  expect([onClick.mock.calls, list.offset.y - before]).toEqual([[], expect.closeTo(40)]);
  finger.up();
});

/** One of several fingers. Each `way` counts upwards from where it came down. */
const thumb = (id: number, x: number) => ({
  down: () => touches.start(id, { x, y: 300 }),
  moveTo: (way: number) => touches.move(id, { x, y: 300 + way }),
  up: (way = 0) => touches.end(id, { x, y: 300 + way }),
});

test('two thumbs that drag a list tap nothing, and whichever stays leads on', () => {
  const onClick = vi.fn();
  const list = verticalList(<Button width={400} height={600} onClick={onClick} />);
  const [left, right] = [thumb(1, 580), thumb(2, 700)];
  left.down();
  right.down();
  const follow = (way: number, ...thumbs: (typeof left)[]) => {
    for (const { moveTo } of thumbs) moveTo(way);
    runFrames();
    expect(list.offset.y).toBeCloseTo(way);
  };
  follow(30, right);
  follow(60, left, right);
  right.up(60);
  follow(60);
  follow(90, left);
  left.up(90);
  runFrames(1);
  expect(list.offset.y).toBeGreaterThan(120);
  expect(onClick).not.toHaveBeenCalled();
});

test('two thumbs that catch a moving list tap nothing, but beside one that rests there the other taps', () => {
  const onClick = vi.fn();
  const list = verticalList(<Button width={400} height={2000} onClick={onClick} />);
  finger.drag(list.node, { x: 667, y: 600 });
  runFrames(0.2);
  const [left, right] = [thumb(1, 580), thumb(2, 700)];
  left.down();
  runFrames(0.05);
  right.down();
  const caught = list.offset.y;
  runFrames(0.05);
  right.up();
  expect([onClick.mock.calls.length, list.offset.y]).toEqual([0, caught]);
  runFrames(1);
  right.down();
  right.up();
  left.up();
  expect([onClick.mock.calls.length, list.offset.y]).toEqual([1, caught]);
});

test('the last row of a list that reaches beneath a home bar comes out from there', () => {
  director.safeArea = { left: 0, right: 0, top: 0, bottom: 40 };
  const list = (
    <ScrollView width={400} top={0} bottom={0}>
      <node width={400} height={2000} />
    </ScrollView>
  );
  director.root.addChild(list);
  const view = list.requireComponent(ScrollView);
  view.scrollTo(view.maxOffset);
  expect([list.worldBox.y, view.content.worldBox.y]).toEqual([0, 40]);
});

test('content pulled beyond its end reports the bounce and springs back', () => {
  const list = verticalList(<node />);
  const bounced = vi.fn();
  list.onBounce.add(bounced);
  list.scrollTo({ y: Infinity });
  finger.drag(list.node, { x: 667, y: 600 });
  expect(list.offset.y).toBeGreaterThan(1700);
  runFrames(2);
  expect([list.offset.y, bounced.mock.calls]).toEqual([1700, [['end']]]);
});

test.each([
  ['sideways', { x: -100, y: 10 }, [true, false]],
  ['upwards', { x: -10, y: 100 }, [false, true]],
])('a drag %s on a strip inside a row moves only the view of that direction', (_name, way, moved) => {
  const strip = (
    <ScrollView direction="horizontal" width={400} height={200}>
      <Button width={2000} height={200} />
    </ScrollView>
  );
  const list = verticalList(strip);
  finger.down(strip);
  finger.moveBy(way);
  finger.moveBy({ x: -300 * Number(moved[1]), y: 300 * Number(moved[0]) });
  expect([strip.requireComponent(ScrollView).offset.x > 0, list.offset.y > 0]).toEqual(moved);
  finger.up();
});

test('a node decides in its handler whether the touch goes on to the button beneath', () => {
  const onClick = vi.fn();
  show(<Button width={400} height={100} onClick={onClick} />);
  const veil = show(<TouchArea fill onTouchStart={(touch) => (veil.swallowTouches = touch.location.x < 667)} />);
  finger.tap({ x: 600, y: 375 });
  expect(onClick).not.toHaveBeenCalled();
  finger.tap({ x: 700, y: 375 });
  expect(onClick).toHaveBeenCalledOnce();
});

test('a button may destroy the panel it stands on, and the touch reaches nothing else', () => {
  const beneath = vi.fn();
  show(<Button fill onClick={beneath} />);
  const panel = show(
    <Button fill onClick={beneath}>
      <Button width={100} height={100} onClick={() => panel.destroy()} />
    </Button>,
  );
  finger.tap(panel);
  runFrames();
  expect([panel.isValid, beneath.mock.calls.length]).toEqual([false, 0]);
});

test.each<[string, (button: Node) => void]>([
  ['ends outside', () => finger.moveBy({ x: 300, y: 0 })],
  ['is cancelled by the system', () => finger.cancel()],
  ['outlasts the button being shown', (button) => (button.active = false)],
  ['is stopped by an ancestor', (button) => button.parent?.on('capture:touchend', (touch) => touch.stop())],
])('a touch that %s is no click, and lets the button go', (_name, meanwhile) => {
  const [onClick, onPressed] = [vi.fn(), vi.fn()];
  const button = <Button width={100} height={100} onClick={onClick} onPressed={onPressed} />;
  show(<node>{button}</node>);
  finger.down(button);
  meanwhile(button);
  finger.up();
  expect([onClick.mock.calls, onPressed.mock.calls]).toEqual([[], [[true], [false]]]);
});

test('what a mask hides cannot be touched', () => {
  const onClick = vi.fn();
  const button = <Button x={200} width={100} height={100} onClick={onClick} />;
  show(
    <Mask width={100} height={100}>
      {button}
    </Mask>,
  );
  finger.tap(button);
  expect(onClick).not.toHaveBeenCalled();
});

test('a group holds one choice: selected before clicked, silent when set', () => {
  const heard: string[] = [];
  const [first, second] = [<Toggle x={-100} isChecked />, <Toggle x={100} onClick={() => heard.push('click')} />];
  const group = show(
    <ToggleGroup onSelect={(index) => heard.push(`select ${index}`)}>{[first, second]}</ToggleGroup>,
  ).requireComponent(ToggleGroup);
  finger.tap(second);
  finger.tap(second);
  expect([heard.splice(0), group.selectedIndex]).toEqual([['select 1', 'click', 'click'], 1]);
  first.requireComponent(Toggle).isChecked = true;
  expect([heard, second.requireComponent(Toggle).isChecked]).toEqual([[], false]);
});

test('a slider inside a list keeps the finger and stops at its ends', () => {
  const onRelease = vi.fn();
  const slider = <Slider width={200} height={60} onRelease={onRelease} />;
  const list = verticalList(slider);
  finger.down(slider);
  finger.moveBy({ x: 150, y: 200 });
  finger.up();
  expect([onRelease.mock.calls, list.offset.y]).toEqual([[[1]], 0]);
});

test('of two thumbs on a slider the first leads, wherever the second comes down', () => {
  const onRelease = vi.fn();
  const knob = <node width={40} height={60} />;
  const node = show(
    <Slider width={400} height={60} knob={knob} onRelease={onRelease}>
      {knob}
    </Slider>,
  );
  const slider = node.requireComponent(Slider);
  const at = (share: number) => ({ x: 467 + 400 * share, y: 375 });
  touches.start(1, at(0));
  touches.start(2, at(0.75));
  touches.move(1, at(0.25));
  touches.move(2, at(0.8));
  expect(slider.progress).toBeCloseTo(0.25);
  touches.end(1, at(0.25));
  touches.move(2, at(0.9));
  touches.end(2, at(0.9));
  expect([slider.progress, onRelease.mock.calls]).toEqual([expect.closeTo(0.25), [[expect.closeTo(0.25)]]]);
  touches.start(2, at(0.5));
  expect(slider.progress).toBeCloseTo(0.5);
  touches.end(2, at(0.5));
});

test.each<[string, (key: Node) => void, boolean]>([
  ['nothing changes', () => {}, true],
  ['a new screen opens over it', () => show(<Button fill onClick={() => {}} />), false],
  ['it has other words', (key) => (key.requireComponent(Label).text = '加速 40'), false],
  ['it acts on the next record', (key) => (key.dataId = 8), false],
  ['its row shows the next record', ({ parent }) => Object.assign(parent ?? {}, { dataId: 8 }), false],
  ['it is gone, and another lies beneath', (key) => (key.active = false), false],
])('a key is tapped twice, and meanwhile %s', (_name, change, counts) => {
  const tapped = vi.fn();
  const key = (
    <Button width={200} height={80} onClick={tapped}>
      <Label text="升级 20" />
    </Button>
  );
  show(<Button width={200} height={80} onClick={tapped} />);
  show(key);
  finger.tap(key);
  change(key);
  runFrames(0.2);
  finger.tapAgain();
  expect(tapped.mock.calls).toHaveLength(counts ? 2 : 1);

  // A third tap belongs to the same series. Whoever looks first is never refused.
  tapped.mockClear();
  runFrames(0.2);
  finger.tapAgain();
  expect(tapped.mock.calls).toHaveLength(Number(counts));
});

test('quick taps count for what lay at their very spot from the start', () => {
  const heard: string[] = [];
  const row = (name: string, y: number) =>
    show(<Button y={y} width={400} height={60} onClick={() => heard.push(name)} />);
  const [first, second, third] = [row('first', 60), row('second', 0), row('third', -60)] as const;
  finger.tap(first);
  runFrames(0.2);
  finger.tapAgain(second);
  runFrames(0.2);
  expect(heard.splice(0)).toEqual(['first', 'second']);

  third.y = 0;
  second.destroy();
  finger.tapAgain({ x: 667, y: 375 });
  runFrames(0.4);
  finger.tapAgain();
  expect(heard).toEqual(['third']);
});

test.each([
  ['a price that no frame has shown yet', '升级 40', 1],
  ['a clock that runs on', '升级 20 00:59:58', 2],
])('after a rest, a tap meets %s', (_name, text, count) => {
  const tapped = vi.fn();
  const label = <Label text="升级 20 01:00:00" />;
  show(
    <Button width={200} height={80} onClick={tapped}>
      {label}
    </Button>,
  );
  finger.tap({ x: 667, y: 375 });
  runFrames(0.6);
  label.requireComponent(Label).text = text;
  finger.tapAgain();
  expect(tapped).toHaveBeenCalledTimes(count);
});

test('what a slow answer brings under the finger has to be seen before it can be meant', () => {
  const [asked, paid] = [vi.fn(), vi.fn()];
  show(<Button width={200} height={80} onClick={asked} />);
  finger.tap({ x: 667, y: 375 });
  runFrames(1);
  show(<Button fill onClick={paid} />);
  runFrames(0.1);
  finger.tapAgain();
  expect(paid).not.toHaveBeenCalled();
  runFrames(0.4);
  finger.tapAgain();
  expect([asked.mock.calls.length, paid.mock.calls.length]).toEqual([1, 1]);
});

test.each([
  ['a second touch to a beat misses', 0, [0.65], 0],
  ['a third one meets', 0, [0.65, 0.65], 1],
  ['a touch after a second meets', 0, [1.1], 1],
  ['a finger that has moved meets at once', 100, [0.65], 1],
])('%s what can’t be undone and has opened where it tapped', (_name, way, pauses, count) => {
  const sold = vi.fn();
  show(<Button width={400} height={80} onClick={() => show(<Button fill irrevocable onClick={sold} />)} />);
  finger.tap({ x: 667, y: 375 });
  for (const pause of pauses) {
    runFrames(pause);
    finger.tapAgain({ x: 667 + way, y: 375 });
  }
  expect(sold).toHaveBeenCalledTimes(count);
});

test('what can’t be undone and comes just before a finger lifts has to be seen as long as ever', () => {
  const sold = vi.fn();
  show(<Button width={400} height={80} onClick={() => {}} />);
  finger.tap({ x: 667, y: 375 });
  runFrames(0.65);
  finger.touchAgain();
  show(<Button fill irrevocable onClick={sold} />);
  finger.up();
  runFrames(0.65);
  finger.tapAgain();
  expect(sold).not.toHaveBeenCalled();
  runFrames(0.65);
  finger.tapAgain();
  expect(sold).toHaveBeenCalledOnce();
});

test('a touch means the picture that was in view, however late the next frame lets it through', () => {
  const [old, fresh] = [vi.fn(), vi.fn()];
  const tap = (target: Node, time: number) => {
    touches.start(1, target.toWorld(), time);
    touches.end(1, target.toWorld(), time + 80);
  };
  const key = show(<Button y={-100} width={200} height={80} onClick={old} />);
  runFrames(0.1);
  const during = steadyTime();
  const next = show(<Button y={100} width={200} height={80} onClick={fresh} />);
  runFrames(0.1);
  tap(next, during);
  // He insists before he has looked.
  tap(next, during + 250);
  tap(key, during);
  expect([old.mock.calls.length, fresh.mock.calls.length]).toEqual([1, 0]);
  finger.tap(next);
  expect(fresh).toHaveBeenCalledOnce();
});

test('quick taps that are meant all count: from line to line, on a drag, and on a key held down', () => {
  const heard: string[] = [];
  const lines = ['first', 'second'].map((name) => (
    <Button fill streak="lines" onClick={() => heard.push(name)}>
      <Label text={name} />
    </Button>
  ));
  lines.forEach(show);
  finger.tap({ x: 667, y: 375 });
  lines[1]?.destroy();
  finger.tapAgain();
  expect(heard.splice(0)).toEqual(['second', 'first']);

  show(<Button fill onClick={() => heard.push('new')} />);
  finger.touchAgain();
  runFrames(0.5);
  finger.up();
  expect(heard).toEqual(['new']);
});
