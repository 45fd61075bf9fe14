/*
 * Takes the game from launch to tear-down through a test client: the start by levels, failing
 * files, models, restart, end and the update check. Most tests use `fakeHosts` in place of the
 * interface, and several read from its `calls` what the runtime asked for. They hand in small
 * models or none; the restart test alone runs with the client's default parts.
 */
import { expect, test, vi } from 'vitest';
import { director } from '@/engine';
import { PlatformId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { log } from '@/runtime/log';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { RuntimeText } from '@/runtime/RuntimeText';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onUpdateChecked } from '@/runtime/update/onUpdateChecked';
import { onEvent, onRoute } from '@/runtime/wiring';
import { fakeHosts } from '@testing/FakeHosts';
import { TestClient } from '@testing/TestClient';
import { GameMgr } from './GameMgr';

test('the managers start after the splash, level by level, and the login follows once', async () => {
  const { calls, createHosts } = fakeHosts();
  class QueueModel implements IModel {
    onInit = () => calls.push(['model']);
  }
  const client = await TestClient.create({ parts: { createHosts, models: { QueueModel } } });
  // The first file holds back `ResTableMgr` in the first level, the second `SoundManager` in the
  // next.
  const releaseTable = client.assets.hold('Config/heroCfg');
  const releaseSound = client.assets.hold('effect/click');
  client.launch();

  // The splash still runs, so no manager has started and no table can be read.
  await client.play(5.9);
  expect(ResTableMgr.GetConfigs(ResTableNames.textCfg)).toBeNull();
  // The splash is over: texts are readable, but the held table keeps the second level, and so the
  // model, waiting.
  await client.play(1);
  expect(caption(RuntimeText.JustNow)).not.toBe('');
  expect(calls).toEqual([]);

  releaseTable();
  await client.play();
  // The second level has begun, yet the login waits for the held sound.
  expect(calls).toEqual([['model']]);
  expect(GameMgr.UIManager?.node.active).toBe(false);

  releaseSound();
  await client.play(0.5);
  expect(calls).toEqual([['model'], ['login']]);
  expect(GameMgr.UIManager?.node.active).toBe(true);
  expect(client.sounds.filter((name) => name.startsWith('BGM'))).toEqual(['BGM_login']);
});

test.each(['Config/', 'Sounds/'])('the start ends although everything under %s fails', async (folder) => {
  const quiet = [vi.spyOn(log, 'error'), vi.spyOn(log, 'warn')].map((spy) => spy.mockImplementation(() => {}));
  const { calls, createHosts } = fakeHosts();
  const client = await TestClient.create({ parts: { createHosts, models: {} } });
  client.assets.fail(folder);
  // Failed files must still count as answered, or a level would never complete.
  await client.restart();
  expect(calls).toEqual([['login']]);
  for (const spy of quiet) spy.mockRestore();
});

test('models are made in their fixed order, hear their table, and fall silent at tear-down', async () => {
  const heard: string[] = [];
  const model = (name: string) =>
    class implements IModel {
      readonly wiring = [onEvent(CustomEvents.OnShow, () => heard.push(name))];
      /**
       * Notes which models are already registered while this one initialises.
       */
      onInit = () => heard.push(`${name} sees ${['QueueModel', 'RankModel'].filter((other) => other in ModelMgr)}`);
    };
  class ArenaModel implements IModel {
    readonly wiring = [onRoute(RoutoType.Heartbeat, ({ value }) => value, CustomEvents.FinishPlayEM)];
  }
  const models = { RankModel: model('rank'), QueueModel: model('queue'), ArenaModel };
  const client = await TestClient.start({ parts: { ...fakeHosts(), models } });
  const emitted = client.record(CustomEvents.FinishPlayEM);
  await client.connect();
  client.server.switches.refuse(RoutoType.Heartbeat, 1708);
  TimeMgr.reqHeartbeat();
  TimeMgr.reqHeartbeat();
  await client.settle();
  // Two heartbeats were requested and one was refused; only the accepted reply becomes an event.
  expect(emitted).toEqual([expect.any(Number)]);

  EventMgr.emit(CustomEvents.OnShow);
  client.stop();
  EventMgr.emit(CustomEvents.OnShow);
  // The queue comes first although `models` lists the rank first, and each sees only what was made
  // before it. The second `OnShow` reaches neither.
  expect(heard).toEqual(['queue sees ', 'rank sees QueueModel', 'queue', 'rank']);
  expect('QueueModel' in ModelMgr).toBe(false);
});

test('the whole game starts against the real server, restarts in the same process and links up again', async () => {
  const client = await TestClient.start();
  await client.connect();
  GameMgr.platformId = PlatformId.WECHAT;
  // Still 1, since the flag reads the build's platform and not the one just set.
  expect(GameMgr.getPhoneCodeFlag()).toBe(1);

  GameMgr.restartGame();
  // The tear-down is complete when `restartGame` returns; the new start comes later.
  expect([GameMgr.isReady, NetworkMgr.isConnectedStatus(), director.root.children.length]).toEqual([false, false, 0]);
  await client.until(() => GameMgr.isReady);
  await client.server.restart();
  await client.connect();
  await client.turnClock(3_600_000);
  // With -1 digits the two may differ by less than 5 seconds.
  expect(TimeMgr.now()).toBeCloseTo(client.server.now() / 1000, -1);
  // `launch` takes the platform from the settings again, so the earlier choice is gone.
  expect(GameMgr.platformId).toBe(PlatformId.DEFAULT_ACCOUNT);
});

test('an ended game is quiet until its one button starts it again', async () => {
  const client = await TestClient.start({ parts: { ...fakeHosts(), models: {} } });
  // Read now, because the tear-down takes the texts away.
  const [farewell, playAgain] = [caption(RuntimeText.GameEnded), caption(RuntimeText.PlayAgain)];
  await client.connect();
  GameMgr.endGame();
  await client.play(11);
  expect(client.texts()).toEqual([farewell, playAgain]);
  expect(NetworkMgr.isConnectedStatus()).toBe(false);
  expect(client.platform.speaker.plays.filter((play) => play.isPlaying)).toEqual([]);

  await client.tap(playAgain);
  await client.until(() => GameMgr.isReady);
  expect(client.texts()).toEqual(['Splash']);
});

test('an update is announced, and asked about unless the network is a local one', async () => {
  const { calls, createHosts } = fakeHosts();
  const client = await TestClient.start({ parts: { createHosts, models: {} } });
  onUpdateChecked(true, '2.0.0', 0);
  expect(client.tips).toEqual([caption(RuntimeText.UpdateFound, '0.1')]);
  expect(calls.at(-1)).toMatchObject([
    'hover',
    UIPanelType.CommonDialogBox,
    { HideBtnClosed: true, Content: { HideBtnCancel: true } },
  ]);

  // On wifi no question is asked: the updating panel opens at once.
  vi.stubGlobal('navigator', { connection: { type: 'wifi' } });
  onUpdateChecked(true, '2.0.0', 5_000_000);
  // Undone before the check, so that a failing one can't leave the stub to later tests.
  vi.unstubAllGlobals();
  expect(calls.at(-1)).toEqual(['panel', UIPanelType.UpdatingPanel, '2.0.0']);
});
