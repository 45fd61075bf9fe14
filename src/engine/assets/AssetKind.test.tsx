/*
 * Checks how loads are shared, retried and held back, and what sprites and the picture memory do
 * when pictures come late, fail or give up their pixels. The first three tests give AssetKind a
 * mock reader; the others load through the headless platform, whose beforeRead can delay or refuse
 * a file.
 */
import { beforeEach, expect, onTestFinished, test, vi } from 'vitest';
import { startHeadless, type HeadlessPlatform } from '../headless';
import { AssetKind, assets, director, Sprite } from '..';
import { pictureMemory } from './pictureMemory';

let platform: HeadlessPlatform;
// The tests with a mock reader need the platform too, since the delays between tries come from it.
beforeEach(() => void (platform = startHeadless()));

test('parallel loads are one load, and a cached asset answers inside the call', async () => {
  const read = vi.fn(async (path: string) => path.length);
  const kind = new AssetKind(read);
  expect(await Promise.all([kind.fetch('abc'), kind.fetch('abc')])).toEqual([3, 3]);
  const callback = vi.fn();
  kind.load('abc', callback);
  // Nothing is awaited after load, so this holds only if the callback ran inside the call.
  expect([callback.mock.calls, read.mock.calls.length]).toEqual([[[null, 3]], 1]);
});

test('a failure is tried again, then reported, and not remembered', async () => {
  const read = vi.fn<() => Promise<string>>().mockRejectedValue(new Error('away'));
  const kind = new AssetKind(read);
  await expect(kind.fetch('a')).rejects.toThrow('Could not load "a"');
  // One try for each retry delay and a last one after them.
  expect(read).toHaveBeenCalledTimes(3);
  // The new fetch starts a fresh round of tries: its first fails, its second succeeds.
  read.mockRejectedValueOnce(new Error('away')).mockResolvedValue('there');
  expect(await kind.fetch('a')).toBe('there');
});

test('while nothing may be loaded, only what is cached answers', async () => {
  const read = vi.fn(async (path: string) => path.length);
  const kind = new AssetKind(read);
  await kind.fetch('abc');
  const callback = vi.fn();
  // The uncached path gets no answer at all, not even an error, and isn't left waiting, so the
  // fetch below starts a load of its own.
  AssetKind.withoutLoading(() => ['abc', 'ab'].forEach((path) => kind.load(path, callback)));
  expect([callback.mock.calls, read.mock.calls]).toEqual([[[null, 3]], [['abc']]]);
  expect(await kind.fetch('ab')).toBe(2);
});

test('a picture that arrives late never overwrites a newer one', async () => {
  let arrive = () => {};
  // Holds back only the login picture; arrive becomes the function that lets it through.
  platform.beforeRead = (file) => file.includes('login') && new Promise<void>((resolve) => (arrive = resolve));
  const sprite = (<Sprite picture="Places/login" />).requireComponent(Sprite);
  sprite.frame = 'Kit/cell-1';
  // The newer frame is in place before the older picture is let go.
  await assets.sheet.fetch('Atlas/Kit');
  arrive();
  await assets.picture.fetch('Places/login');
  expect(sprite.texture?.label).toBe('cell-1');
  sprite.frame = 'Kit/no-such-frame';
  expect(sprite.texture).toBeNull();
});

test('a picture that could not be had is asked for again when its node is shown again', async () => {
  platform.beforeRead = () => Promise.reject(new Error('away'));
  const node = director.root.addChild(<Sprite picture="Places/login" />);
  await expect(assets.picture.fetch('Places/login')).rejects.toThrow();
  platform.beforeRead = () => {};
  // Hiding and showing the node makes the sprite ask again, this time with reads allowed.
  node.active = false;
  node.active = true;
  await vi.waitFor(() => expect(node.width).toBeGreaterThan(0));
});

test('beyond the budget the longest unused picture gives up its pixels, and has them back when it is shown', async () => {
  const { budget } = pictureMemory;
  // The budget is shared by all tests, so it is put back even if this one fails.
  onTestFinished(() => void (pictureMemory.budget = budget));
  const show = async (hero: number) => {
    const texture = await assets.picture.fetch(`Atlas/BigTextures/HeroCard/${hero}`);
    return { texture, node: director.root.addChild(<Sprite texture={texture} />) };
  };
  // Whatever earlier tests have left goes first.
  pictureMemory.budget = 0;
  const cards = [await show(1001), await show(1002), await show(1003)];
  const away = () => cards.map(({ texture }) => pictureMemory.isAway(texture.source));
  // Hides 1003 first and then 1002, which makes 1003 the longest unused, while 1001 stays in use.
  for (const { node } of cards.slice(1).reverse()) node.active = false;
  // Exactly what is held now, so the next picture can only fit if another goes.
  pictureMemory.budget = pictureMemory.bytes;
  await show(1004);
  expect(away()).toEqual([false, false, true]);

  const last = cards[2]?.node ?? director.root;
  const isDrawn = () => last.view.children.some((drawing) => drawing.visible);
  last.active = true;
  // The pixels have to be read again first, so nothing is drawn at once.
  expect(isDrawn()).toBe(false);
  await expect.poll(isDrawn).toBe(true);
  // The room for 1003 comes from 1002, the only one of the pictures still hidden.
  expect(away()).toEqual([false, true, false]);
});
