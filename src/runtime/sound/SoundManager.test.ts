/*
 * Checks `SoundManager` through a whole test client: the cycle of scene music, the play rules of
 * effects and the stored settings. The tests share a login row whose waits have equal lower and
 * upper bounds, so the random moments can be predicted. What is heard is read from the client's
 * speaker, whose plays match `client.sounds` index by index.
 */
import { expect, test } from 'vitest';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { BGMType, EffectType, SceneMusicType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { fakeHosts } from '@testing/FakeHosts';
import { TestClient } from '@testing/TestClient';
import { SoundManager } from './SoundManager';
import { writeSoundSetting } from './soundSettings';

const bgmCfg = {
  [SceneMusicType.Login]: {
    mainBgm: BGMType.BGM_login,
    midSound: [String(EffectType.launch)],
    midSoundTime: '[[9,9],[4,4]]',
    stopTime: 5,
    stopSound: [String(EffectType.build_start)],
    stopSoundTime: '[[2,2]]',
  },
};

const start = () => TestClient.start({ tables: { bgmCfg }, parts: { ...fakeHosts(), models: {} } });

const audible = (client: TestClient) =>
  client.sounds.filter((_, index) => client.platform.speaker.plays[index]?.isPlaying);

test('scene music plays its track, ambient sounds, a pause and the track again', async () => {
  const client = await start();
  const { plays } = client.platform.speaker;
  // The login track already plays after `start`, so only later sounds are listed.
  const heard: string[] = [];
  for (let second = 1; second <= 30; second++) {
    const before = plays.length;
    EventMgr.emit(CustomEvents.SecondOver);
    heard.push(...client.sounds.slice(before).map((name) => `${second} ${name}`));
    // Effects end in the second they start; the track ends at second 20.
    for (const play of plays) if (play.file.includes('effect') || second === 20) play.finish();
  }
  // The first wait comes from the pause's list, hence 2; the next is `midSoundTime[1]`, so 2 + 4 =
  // 6, and that list is then used up. After the track's end the pause brings its sound at 20 + 2
  // and the track at 20 + 5.
  expect(heard).toEqual(['2 launch', '6 launch', '22 build_start', '25 BGM_login']);
  expect(plays.some((play) => play.loop)).toBe(false);
});

test('music that is unknown silences the track and its ambient sound for good', async () => {
  const client = await start();
  await client.until(() => audible(client).includes('launch'));
  SoundManager.playSceneMusicByID(404);
  await client.play(12);
  expect(audible(client)).toEqual([]);
});

test('effects can be skipped while they play, paused, stopped and switched off', async () => {
  const client = await start();
  // Otherwise the scene's own sounds would turn up in `audible`.
  SoundManager.stopSceneMusic();
  const played = (skip: boolean) => SoundManager.playEffectByID(EffectType.reward, skip) !== -1;
  expect([played(true), played(true), played(false)]).toEqual([true, false, true]);
  SoundManager.pauseEffect(EffectType.reward);
  expect(audible(client)).toEqual([]);
  SoundManager.resumeEffect(EffectType.reward);
  expect(audible(client)).toEqual(['reward', 'reward']);
  SoundManager.stopEffect(EffectType.reward);
  // Stopped plays no longer count as playing, so nothing is skipped.
  expect(played(true)).toBe(true);
  SoundManager.AllowPlayEffect = false;
  expect([played(false), audible(client)]).toEqual([false, []]);
});

test('stored settings hold from the start; music that is switched on plays the current track, looping', async () => {
  const client = await start();
  writeSoundSetting('musicVolume', 0.3);
  writeSoundSetting('musicOffOrOn', false);
  // A string where a number belongs, so the default of 1 is read.
  client.platform.storage.setItem('mEffVolume', '"loud"');
  await client.restart();
  const { speaker } = client.platform;
  expect([speaker.volumes.music, SoundManager.PlayEffectValue, client.sounds]).toEqual([0.3, 1, []]);

  SoundManager.AllowPlayBGM = true;
  SoundManager.PlayBGMValue = 0.35;
  // The answer is -1 as this track is already current: its id was kept while music was off.
  expect(SoundManager.playBGMByID(BGMType.BGM_login)).toBe(-1);
  expect(speaker.plays).toMatchObject([{ file: 'Sounds/BGM/BGM_login.webm', loop: true }]);
  expect(speaker.volumes.music).toBe(0.4);
});
