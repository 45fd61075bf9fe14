import { afterEach, expect, onTestFinished, test, vi } from 'vitest';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { log } from '@/runtime/log';
import { RuntimeText } from '@/runtime/RuntimeText';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { connect, onMessage } from '@/runtime/wiring';
import { fakeHosts } from '@testing/FakeHosts';
import { TestClient } from '@testing/TestClient';
import { Encode } from './codec';
import { encodeForm, HTTP_TIMEOUT_MS } from './http';
import { NetworkMgr, NetworkStatus } from './NetworkMgr';
import { RoutoType } from './RoutoType';

const error = (id: number, ifDisplay = true) => ({ id, description: 900000 + id, ifDisplay });
const text = (key: number, text: string) => ({ [key]: { key, text, title: '' } });

const tables = {
  errorCodeCfg: { 7: error(7), 8: error(8), 1501: error(1501), 1708: error(1708, false) },
  textCfg: {
    ...text(900007, '<b>{0}</b> is taken'),
    ...text(901501, 'no gems'),
    ...text(RuntimeText.UnknownError, 'error '),
    ...text(RuntimeText.NotConnected, 'offline'),
    ...text(RuntimeText.RequestTimedOut, 'too slow'),
  },
};

async function start() {
  const { calls, createHosts } = fakeHosts();
  class PlayerModel {
    onInit() {}
    onBtnEventAddMilitaryOrders = () => calls.push(['buy orders']);
  }
  const client = await TestClient.start({ tables, parts: { createHosts, models: { PlayerModel } } });
  calls.length = 0;
  return { client, calls };
}

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('a request is dropped until the link is open, which it is from the open callback on', async () => {
  const { client } = await start();
  EventMgr.on(CustomEvents.OnSocketOpen, () => TimeMgr.reqHeartbeat(), client);
  const replaced = vi.fn();
  NetworkMgr.connectWithIpAndPort('ws://127.0.0.1', client.server.port, replaced);
  NetworkMgr.connectWithIpAndPort('ws://127.0.0.1', client.server.port, () => TimeMgr.reqHeartbeat());
  TimeMgr.reqHeartbeat();
  await client.settle();
  expect(client.tips).toEqual(['offline', 'offline']);
  expect(client.sent(RoutoType.Heartbeat)).toEqual([{}]);
  expect(replaced).not.toHaveBeenCalled();
});

test('only the loss of an open link is announced, also when an error comes first', async () => {
  const { client } = await start();
  const closes = client.record(CustomEvents.OnSocketClose);
  await client.connect();
  await client.connect();
  NetworkMgr.disconnect();
  await client.settle();
  expect([closes.length, NetworkMgr.getStatus()]).toEqual([0, NetworkStatus.Disconnected]);

  await client.connect();
  Reflect.get(NetworkMgr, 'socket').emit('error', new Error('lost'));
  await client.server.stop();
  await client.until(() => closes.length > 0);

  NetworkMgr.connect(`ws://127.0.0.1:${client.server.port}`);
  await client.until(() => NetworkMgr.getStatus() === NetworkStatus.NotConnect);
  await client.settle();
  expect(closes).toHaveLength(1);
});

test('a refusal reaches the callbacks first, then the player', async () => {
  const { client, calls } = await start();
  await client.connect();
  onTestFinished(
    connect([onMessage(RoutoType.Heartbeat, ({ statusCode }) => client.tips.push(`heard ${statusCode}`))]),
  );
  const cases: [number, string[], unknown[][]][] = [
    [7, ['<b>{1} is taken'], []],
    [8, ['error 8'], []],
    [4444, ['error 4444'], []],
    [1708, [], []],
    [1501, [], [['hover', UIPanelType.ExchangePanel, undefined]]],
    [1503, [], [['buy orders']]],
    [1559, [], [['buy stamina']]],
  ];
  for (const [code, tips, asked] of cases) {
    client.server.switches.refuse(RoutoType.Heartbeat, code, ['<b>{1}', 'x']);
    TimeMgr.reqHeartbeat();
    await client.settle();
    expect([client.tips.splice(0), calls.splice(0)]).toEqual([[`heard ${code}`, ...tips], asked]);
  }
});

test('garbage, oversized frames, bodies that are no JSON and unknown routes leave the link alive', async () => {
  const warn = vi.spyOn(log, 'warn').mockImplementation(() => {});
  const { client } = await start();
  await client.connect();
  const noJson = Encode(RoutoType.Heartbeat, { value: 1 }).fill(0x7b, -3);
  for (const frame of [new Uint8Array([9, 9, 9]), new Uint8Array(5_000_000), noJson, Encode('game.Nobody.knows', {})]) {
    client.server.switches.sendFrame(frame);
  }
  await client.turnClock(60_000);
  expect(warn).toHaveBeenCalledTimes(3);
  expect(client.tips).toEqual([]);
  expect(TimeMgr.now()).toBeCloseTo(client.server.now() / 1000, -1);
});

test('a form keeps every character and writes records as JSON', () => {
  expect(encodeForm({ 'a b': "&=+*'舰~", list: [1, { x: true }], n: 0 })).toBe(
    'a%20b=%26%3D%2B%2A%27%E8%88%B0~&list=%5B1%2C%7B%22x%22%3Atrue%7D%5D&n=0',
  );
});

const post = (params = {}) =>
  new Promise((resolve) => NetworkMgr.SendHttpMsg('clientSettings', params, resolve, resolve));

test('the account server answers, refuses with a text for every code, or is away', async () => {
  const { client } = await start();
  expect(await post()).toMatchObject({ statusCode: 0, data: expect.any(Object) });
  client.server.switches.refuse('clientSettings', 1501);
  expect(await post({ a: 1 })).toEqual({ sourceData: { a: 1 }, result: 1501 });
  await client.server.stop();
  expect(await post()).toMatchObject({ result: '' });
  NetworkMgr.SendHttpMsg('clientSettings', {}, () => expect.unreachable());
  await client.settle();
  expect(client.tips).toEqual(['no gems', 'offline']);
});

test.each([
  [502, '<b>Bad gateway</b>'],
  [200, '<b>Log in to this Wi-Fi</b>'],
  [200, 'null'],
])('a response %d of %j fails, and shows as it stands', async (status, body) => {
  const { client } = await start();
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(body, { status }));
  expect(await post()).toMatchObject({ result: body });
  expect(client.tips).toEqual([body]);
});

test('an account request times out', async () => {
  const { client } = await start();
  client.server.switches.hold('clientSettings');
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] });
  const outcome = post();
  vi.advanceTimersByTime(HTTP_TIMEOUT_MS);
  expect(await outcome).toMatchObject({ result: caption(RuntimeText.RequestTimedOut) });
  expect(client.tips).toEqual(['too slow']);
});
