import { once } from 'node:events';
import { afterAll, beforeAll, describe, expect, it, onTestFinished } from 'vitest';
import { WebSocket } from 'ws';
import { KickOffType } from '@/runtime/config/CommonEnum';
import { Encode } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { TestLink } from '@testing/TestLink';
import { TestPlayer } from '@testing/TestPlayer';
import { TestServer } from '@testing/TestServer';
import { MAX_REQUEST_BYTES } from './LinkServer';

const { Heartbeat, ActorBeKickOff, AccountLogin, MaskwordCheck, SetGemCostTips } = RoutoType;

const longest = 'x'.repeat(MAX_REQUEST_BYTES);

let server: TestServer;
let player: TestPlayer;
beforeAll(async () => {
  server = await TestServer.start();
  player = await TestPlayer.join(server);
});
afterAll(() => server.dispose());

describe('the game link', () => {
  it.each([
    ['garbage', Uint8Array.of(255, 1, 2), /Unreadable/],
    ['nothing', new Uint8Array(0), /Unreadable/],
    ['a text frame', 'hello', /Unreadable/],
    ['a body that is not JSON', Encode(Heartbeat, {}).fill(0x7b, -1), /not JSON/],
    ['a tiny frame that unfolds', Encode(MaskwordCheck, { words: { 0: longest } }), /limited/],
    ['an unknown route', Encode('constructor'), /No handler/],
  ])('logs %s of a player, stays silent and goes on', async (_, frame, line) => {
    server.logged.length = 0;
    player.link.socket.send(frame);
    expect(await player.link.drain()).toEqual([]);
    expect(server.logged).toEqual([expect.stringMatching(line)]);
  });

  it.each([
    ['an unreadable frame', Uint8Array.of(255, 1, 2)],
    ['an unknown route', Encode('constructor')],
    ['more than a login needs', Encode(AccountLogin, { uid: 1, token: 'x'.repeat(1024) })],
    ['an oversized frame', new Uint8Array(MAX_REQUEST_BYTES + 1)],
  ])('cuts a stranger who sends %s', async (_, frame) => {
    const link = await TestLink.open(server.url);
    link.socket.send(frame);
    await link.closed;
    await player.request(Heartbeat, {});
  });

  it('overlooks what comes before the login, such as a tap during a reconnect', async () => {
    server.logged.length = 0;
    const link = await TestLink.open(server.url);
    link.socket.send(Encode(MaskwordCheck, { words: { 0: longest } }));
    expect([await link.drain(), server.logged]).toEqual([[], []]);
  });

  it('lets nobody wait for the flood of another', async () => {
    const flood = await TestPlayer.join(server);
    for (const _ of oneTo(500)) flood.link.socket.send(Encode(SetGemCostTips, {}));
    await flood.link.next(SetGemCostTips);
    await player.request(SetGemCostTips, {});
    expect(flood.link.received.length).toBeLessThan(100);
  });

  it('cuts off who sends thousands of frames at once, and does nothing more of it', async () => {
    const { uid, link } = await TestPlayer.join(server);
    for (const _ of oneTo(50_000)) link.socket.send(new Uint8Array(0));
    link.socket.send(Encode(SetGemCostTips, { 1: false }));
    await link.closed;
    await player.request(SetGemCostTips, {});
    expect(server.withPlayer(uid, (ctx) => ctx.player.gemCostTips[1])).toBe(true);
  });

  it('has done what a player asked for on his last link before it lets him in anew', async () => {
    const returning = await TestPlayer.join(server);
    for (const _ of oneTo(50)) returning.link.socket.send(Encode(SetGemCostTips, {}));
    returning.link.socket.send(Encode(SetGemCostTips, { 1: false }));
    expect(await returning.reconnect()).toMatchObject({ gemCostTips: { 1: false } });
  });

  it('prints little of what strangers cause', async () => {
    server.logged.length = 0;
    for (const number of oneTo(100)) player.link.socket.send(Encode(`flood ${number}`));
    await player.link.drain();
    expect(server.logged.length).toBeLessThan(30);
  });

  it('drops a player who never reads what he gets', async () => {
    const { uid, link } = await TestPlayer.join(server);
    link.socket.pause();
    for (const _ of oneTo(50)) server.switches.sendFrame(new Uint8Array(1e6), uid);
    expect(server.links.of(uid)).toEqual([]);
  });

  it('does nothing more for a player who has been sent off', async () => {
    const { uid, link } = await TestPlayer.join(server);
    server.switches.kick(KickOffType.KICK_BY_LOGIN, uid);
    link.socket.send(Encode(SetGemCostTips, { 1: false }));
    await link.closed;
    expect(server.withPlayer(uid, (ctx) => ctx.player.gemCostTips[1])).toBe(true);
  });

  it('drops a link that answers no ping, and keeps one that is merely quiet', async () => {
    const strict = await TestServer.start({ linkTimeoutMs: 600 });
    onTestFinished(() => strict.dispose());
    const quiet = await TestLink.open(strict.url);
    await once(new WebSocket(strict.url, { autoPong: false }), 'close');
    await quiet.request(Heartbeat, {});
  });
});

describe('the switches', () => {
  it('drop links and refuse new ones for a while', async () => {
    server.console.run('block 30s');
    server.console.run(`drop ${player.uid}`);
    await player.link.closed;
    await expect(player.reconnect()).rejects.toThrow();
    server.console.run('clock 30s');
    await player.reconnect();
  });

  it('refuse one request, which then does nothing', async () => {
    server.console.run('refuse SetGemCostTips 1708 a');
    const refusal = { statusCode: 1708, errorCodeParams: ['a'] };
    await expect(player.request(SetGemCostTips, { 1: false })).rejects.toMatchObject(refusal);
    expect(await player.request(SetGemCostTips, {})).toMatchObject({ 1: true });

    server.switches.refuse('userlogin', 9);
    await expect(player.account.logIn()).rejects.toMatchObject({ statusCode: 9 });
  });

  it('let one request wait while others pass', async () => {
    await player.link.drain();
    const release = server.switches.hold(SetGemCostTips);
    const reply = player.request(SetGemCostTips, {});
    expect(await player.link.drain()).toEqual([]);
    release();
    await reply;

    server.switches.delay(Heartbeat, 100);
    const asked = performance.now();
    await player.request(Heartbeat, {});
    expect(performance.now() - asked).toBeGreaterThan(90);
  });

  it('push any message', async () => {
    server.console.run('push ActorBeKickOff {"value": 3}');
    await player.request(Heartbeat, {});
    expect(player.link.bodiesOf(ActorBeKickOff)).toEqual([{ value: 3 }]);
  });
});
