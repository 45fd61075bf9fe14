import { beforeEach, expect, test, vi } from 'vitest';
import { runFrames, startHeadless } from '../headless';
import {
  Animation,
  assets,
  call,
  delay,
  director,
  fadeOut,
  moveBy,
  Node,
  parallel,
  repeat,
  sheetAnimation,
  Sprite,
  stopTweens,
  trackClip,
  tween,
} from '..';

beforeEach(() => void startHeadless());

const shownNode = () => director.root.addChild(new Node());

test('steps hand their spare time on, also within one long frame', () => {
  const node = shownNode();
  const done = vi.fn();
  tween(node, delay(0.05), parallel(moveBy(0.1, { x: 100, y: 0 }), fadeOut(0.2)), call(done));
  director.tick(0.1);
  expect([node.x, node.opacity]).toEqual([expect.closeTo(50), expect.closeTo(191.25)]);
  director.tick(0.15);
  expect([node.x, node.opacity, done.mock.calls.length]).toEqual([100, 0, 1]);
});

test.each<[string, (node: Node) => void]>([
  ['stops its tweens', stopTweens],
  ['destroys its node', (node) => node.destroy()],
])('nothing follows a call that %s', (_name, end) => {
  const later = vi.fn();
  tween(shownNode(), call(end), call(later));
  runFrames(0.1);
  expect(later).not.toHaveBeenCalled();
});

test('motions without a sound duration neither hang a frame nor last for ever', () => {
  const [each, done] = [vi.fn(), vi.fn()];
  tween(shownNode(), repeat(call(each)));
  tween(shownNode(), delay(NaN), call(done));
  runFrames(3 / 60);
  expect([each.mock.calls.length, done.mock.calls.length]).toEqual([3, 1]);
});

test('a clip that is hidden half-way goes on when shown again and reports its end', () => {
  const finished = vi.fn();
  const rise = trackClip('rise', [
    {
      property: 'y',
      keys: [
        [0, 0],
        [1, 100],
      ],
    },
  ]);
  const node = director.root.addChild(<Animation clips={[rise]} playOnLoad finished={finished} />);
  runFrames(0.5);
  node.active = false;
  runFrames(2);
  expect([node.y, finished.mock.calls]).toEqual([expect.closeTo(50), []]);
  node.active = true;
  runFrames(0.5);
  expect([node.y, finished.mock.calls]).toEqual([100, [['rise']]]);
});

test('a clip that does not exist still finishes', () => {
  const finished = vi.fn();
  shownNode().addComponent(Animation).play('missing', finished);
  runFrames();
  expect(finished).toHaveBeenCalledOnce();
});

test('a figure stands on its ground point, loops at rest and dies once', async () => {
  const figure = sheetAnimation(await assets.sheet.fetch('Sheets/gunner'));
  const sprite = director.root.addChild(figure.node).requireComponent(Sprite);
  expect([sprite.texture?.label, figure.node.anchorY]).toEqual(['gunner_stand_00', expect.closeTo(0.22)]);
  figure.play('gunner_die', () => figure.play('gunner_stand'));
  runFrames(5);
  expect(figure.currentClip).toBe('gunner_stand');
});
