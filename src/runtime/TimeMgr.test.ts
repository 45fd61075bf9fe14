import { afterEach, expect, test, vi } from 'vitest';
import { director } from '@/engine';
import { lookAround } from '@/engine/headless';
import { fakeHosts } from '@testing/FakeHosts';
import { TestClient } from '@testing/TestClient';
import { CustomEvents } from './config/CustomEvents';
import { RoutoType } from './net/RoutoType';
import { DAY, HOUR, HOUR_MS, MINUTE } from './rules/time';
import { TimeMgr } from './TimeMgr';

const start = () => TestClient.start({ parts: { ...fakeHosts(), models: {} } });

afterEach(() => void vi.useRealTimers());

test('server time passes while no frame runs, and a refused heartbeat leaves it', async () => {
  const client = await start();
  expect([TimeMgr.gameServerTime, TimeMgr.isTimestampAvailable(1)]).toEqual([0, true]);
  await client.connect();
  const began = client.server.now() / 1000;
  await client.turnClock(DAY * 1000);
  client.server.switches.refuse(RoutoType.Heartbeat, 1708);
  await client.turnClock(DAY * 1000);
  for (let second = 0; second < 60; second++) lookAround();
  expect(TimeMgr.now() - began).toBeCloseTo(DAY + MINUTE, -1);
});

test('no countdown follows the date that a player sets; but the device may have slept, so the server is asked', async () => {
  const client = await start();
  await client.connect();
  await client.turnClock(0);
  const [before, beats] = [TimeMgr.now(), client.sent(RoutoType.Heartbeat).length];
  vi.setSystemTime(Date.now() + HOUR_MS);
  expect(TimeMgr.now()).toBe(before);
  await client.play(1);
  expect(client.sent(RoutoType.Heartbeat)).toHaveLength(beats + 1);
});

test('tick and heartbeat take real time at double speed; the heartbeat needs a link and greets a returning player', async () => {
  const client = await start();
  await client.play(11);
  expect(client.tips).toEqual([]);

  await client.connect();
  director.visibilityChanged.emit(true);
  expect(client.sent(RoutoType.Heartbeat)).toHaveLength(1);

  TimeMgr.setTimeScale(3);
  const ticks = client.record(CustomEvents.SecondOver);
  await client.play(20.5);
  expect(director.timeScale).toBe(2);
  expect([20, 21]).toContain(ticks.length);
  expect(client.sent(RoutoType.Heartbeat)).toHaveLength(3);
});

test('times read as a player expects', async () => {
  await start();
  const now = new Date(2031, 0, 2, 3, 4, 5).getTime();
  vi.setSystemTime(now);
  expect([-1000, -999, 65_000, (DAY + 1) * 1000].map((ahead) => TimeMgr.getLeftTimeStr(now + ahead))).toEqual([
    '--:--:--',
    '00:00:00',
    '00:01:05',
    '1天 00:00:01',
  ]);
  expect([59, 60, HOUR, 29 * DAY, 30 * DAY, 720 * DAY].map((age) => TimeMgr.getPastTimesStr(now / 1000 - age))).toEqual(
    ['刚刚', '1分钟前', '1小时前', '29天前', '1个月前', '2年前'],
  );
  expect(TimeMgr.getTimedurationStrByTimestamp(now - 5000, 'mm:ss')).toBe('00:00:00');
  expect(TimeMgr.getYearTimeSnapStr(now)).toBe('2031-01-02  03:04:05');
  expect([now, 0].map((time) => TimeMgr.formatYYMMDDHHMMSS(time))).toEqual(['2031/01/02 03:04:05', '-']);
});
