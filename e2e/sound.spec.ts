import { statSync } from 'node:fs';
import { join } from 'node:path';
import type * as VoiceModule from '@/engine/browser/BufferVoice';
import { PROJECT_DIR } from '@server/settings';
import { expect, test } from './support/test';

declare global {
  interface Window {
    context: BaseAudioContext;
    /** Of every sound that has begun, the size of its file. */
    sounds: number[];
    endCall(): Promise<void>;
  }
}

/** A busy machine takes its time over the first sounds. */
const patiently = expect.configure({ timeout: 30_000 });
const HOME_TRACK = 'Sounds/BGM/BGM_main.webm';
/** Every effect's file is smaller, and every track's larger. */
const LARGEST_EFFECT = 200_000;

/** Runs in the page before the game. No file is unpacked: it becomes as many samples of silence as it has bytes. */
function noteSounds(): void {
  window.sounds = [];
  BaseAudioContext.prototype.decodeAudioData = async function ({ byteLength }) {
    return this.createBuffer(1, byteLength, this.sampleRate);
  };
  const { start } = AudioBufferSourceNode.prototype;
  AudioBufferSourceNode.prototype.start = function (...when) {
    window.context = this.context;
    window.sounds.push(this.buffer?.length ?? 0);
    return start.apply(this, when);
  };
}

test.beforeEach(({ game }) => game.page.addInitScript(noteSounds));

test('home has its music back at once after a look into a room', async ({ game, server }) => {
  const fetches: string[] = [];
  game.page.on('request', (request) => request.url().endsWith(HOME_TRACK) && fetches.push(request.url()));
  const { size } = statSync(join(PROJECT_DIR, 'assets', HOME_TRACK));
  const starts = () => game.page.evaluate((size) => window.sounds.filter((sound) => sound === size).length, size);
  await game.enter(server);
  await patiently.poll(starts).toBeGreaterThan(0);
  const before = await starts();
  await game.tap('BtnBag');
  await game.tap(['BackpackPanel', 'BtnBack']);
  await patiently.poll(starts).toBeGreaterThan(before);
  expect(fetches).toHaveLength(1);
});

test('the touch that wakes the sound is heard, and what an interruption swallows never is', async ({ game }) => {
  const { page } = game;
  const effects = () => page.evaluate((most) => window.sounds.filter((size) => size < most).length, LARGEST_EFFECT);
  await game.start();
  expect(await effects()).toBe(0);
  await game.tap(['NoticePanel', 'BtnClose']);
  await patiently.poll(effects).toBeGreaterThan(0);

  await patiently.poll(() => page.evaluate(() => window.context.state)).toBe('running');
  // As during a call: the page stays in sight, and no touch wakes its sound.
  await page.evaluate(async () => {
    const { resume, suspend } = AudioContext.prototype;
    AudioContext.prototype.resume = () => new Promise(() => {});
    await Reflect.apply(suspend, window.context, []);
    window.endCall = () => {
      AudioContext.prototype.resume = resume;
      return Reflect.apply(resume, window.context, []);
    };
  });
  // By now the first touch is long past.
  await game.tapAside();
  const before = await effects();
  await game.tap('手机登录');
  await game.see('PhoneNumEdit');
  expect(await effects()).toBe(before);
  await page.evaluate(() => window.endCall());
  await game.tap('BtnEnsure');
  await patiently.poll(effects).toBeGreaterThan(before);
});

test('where a browser has no sound the game is played in silence, and fetches none', async ({ game, server }) => {
  const fetches: string[] = [];
  game.page.on('request', (request) => request.url().includes('/Sounds/') && fetches.push(request.url()));
  await game.page.addInitScript(() => Reflect.deleteProperty(window, 'AudioContext'));
  await game.enter(server);
  await game.tap('BtnBag');
  await game.see('BackpackPanel');
  expect(fetches).toEqual([]);
});

test('a sound that is stopped dies away', async ({ dev }) => {
  await dev.open('/dev/kit');
  const levels = await dev.page.evaluate(async (module) => {
    const { BufferVoice }: typeof VoiceModule = await import(module);
    const context = new OfflineAudioContext(1, 48_000, 48_000);
    const steady = context.createBuffer(1, 48_000, 48_000);
    steady.getChannelData(0).fill(1);
    const voice = new BufferVoice(steady, false, context.destination, () => {});
    void context.suspend(0.5).then(() => {
      voice.stop();
      return context.resume();
    });
    const samples = (await context.startRendering()).getChannelData(0);
    return [400, 580, 820, 950].map((ms) => Number(samples[ms * 48]?.toFixed(1)));
  }, '/src/engine/browser/BufferVoice.ts');
  expect(levels).toEqual([1, 0.8, 0.2, 0]);
});
