import { expect, test, vi } from 'vitest';
import { Tracks } from './Tracks';

/** Files are named by what they hold. */
function openTracks() {
  vi.stubGlobal('fetch', async (file: string) => new Response(file));
  const decode = vi.fn(async (bytes: ArrayBuffer) => new TextDecoder().decode(bytes));
  const tracks = new Tracks(Object.create({ decodeAudioData: decode }));
  const load = (file: string, isWanted = true) => tracks.load(file, () => isWanted);
  return { decode, load };
}

test('the last two tracks stay decoded, and none is decoded for somebody who has left', async () => {
  const { decode, load } = openTracks();
  for (const file of ['home', 'map', 'home']) expect(await load(file)).toBe(`/${file}`);
  expect(decode).toHaveBeenCalledTimes(2);
  expect(await load('arena', false)).toBeNull();
  await load('map');
  expect(decode).toHaveBeenCalledTimes(2);
  await load('battle');
  await load('map');
  expect(decode).toHaveBeenCalledTimes(3);
  await load('home');
  expect(decode).toHaveBeenCalledTimes(4);
});

test('whoever returns during the decoding waits for it, and a failed one is tried again', async () => {
  const { decode, load } = openTracks();
  decode.mockRejectedValueOnce(new Error('no memory'));
  await expect(load('home')).rejects.toThrow('no memory');
  const first = load('home');
  await vi.waitUntil(() => decode.mock.calls.length === 2);
  expect(await Promise.all([first, load('home')])).toEqual(['/home', '/home']);
  expect(decode).toHaveBeenCalledTimes(2);
});
