import { afterAll, beforeAll, describe, expect, it } from 'vitest';
import { AccountStageType, GemCostTipType, KickOffType } from '@/runtime/config/CommonEnum';
import { Encode } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { HOUR_MS } from '@/runtime/rules/time';
import { AccountError } from '@server/account/AccountError';
import { GeneralError } from '@server/core';
import { TestAccount } from '@testing/TestAccount';
import { TestLink } from '@testing/TestLink';
import { signedInLink, TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';

let server: TestServer;
beforeAll(async () => {
  server = await TestServer.start({ random: () => 0, realTime: standingClock });
  await TestPlayer.join(server, { name: 'Vega' });
});
afterAll(() => server.dispose());

const newAccount = async () => (await new TestAccount(server).register()).logIn();
const newLink = async () => signedInLink(await newAccount());
const create = (link: TestLink, actorName: string, serverId = 1) =>
  link.request(RoutoType.ActorCreate, { actorName, serverId });

describe('entering the game', () => {
  it('leads from no actor through name and first hero to the login data, each step safe to repeat', async () => {
    const account = await newAccount();
    const { uid } = account;
    const link = await signedInLink(account);
    expect(await link.request(RoutoType.GetActorId)).toEqual({ uid: 0, heroNum: 0 });

    await Promise.all([create(link, ' <b>{1}</b> '), create(link, 'again')]);
    expect(await link.request(RoutoType.GetActorId)).toEqual({ uid, heroNum: 0 });
    const notYet = { statusCode: AccountError.NotAFirstHero };
    await expect(link.request(RoutoType.ActorLogin, { value: uid })).rejects.toMatchObject(notYet);
    await expect(link.request(RoutoType.SelectHero, { Value: 1001 })).rejects.toMatchObject(notYet);

    expect(await link.request(RoutoType.SelectHero, { Value: 1023 })).toEqual({ uid, heroNum: 1 });
    expect(await link.request(RoutoType.SelectHero, { Value: 1018 })).toEqual({ uid, heroNum: 1 });
    const data = await link.request(RoutoType.ActorLogin, { value: uid });
    expect(data).toMatchObject({ uid, basicInfo: { name: '<b>{1}</b>' } });
    expect(Object.keys(data.heroInfos ?? {})).toEqual(['1023']);
    expect(Object.values(data.lineupInfos?.[1]?.cells ?? {}).filter(Boolean)).toEqual([1023]);
    expect(data.serverTime).toBe(server.now());
  });

  it.each([
    ['ｖEGA', 1, AccountError.NameTaken],
    ['第七舱的猫', 1, AccountError.NameTaken],
    [' \u3000\u200b', 1, AccountError.NameBlank],
    ['长'.repeat(13), 1, AccountError.NameTooLong],
    ['two\nlines', 1, AccountError.NameUnprintable],
    ['林\u200b澈', 1, AccountError.NameUnprintable],
    ['\u202e澈林', 1, AccountError.NameUnprintable],
    ['林澈\u3164', 1, AccountError.NameUnprintable],
    ['\u2800', 1, AccountError.NameBlank],
    ['fine', 2, AccountError.ServerFull],
  ])('refuses the name %j on server %i', async (name, serverId, statusCode) => {
    const link = await newLink();
    await expect(create(link, name, serverId)).rejects.toMatchObject({ statusCode });
    expect(await link.request(RoutoType.GetActorId)).toMatchObject({ uid: 0 });
  });

  it('offers only names that can be taken', async () => {
    for (const link of [await newLink(), await newLink()]) {
      const { value } = await link.request(RoutoType.GetRandomNickname, { value: 1 });
      await expect(create(link, value)).resolves.toBeUndefined();
    }
  });

  it('answers only the heartbeat until a true session is shown', async () => {
    const [own, other] = [await newAccount(), await newAccount()];
    const link = await TestLink.open(server.url);
    for (const token of [other.token, `${own.uid}.guess`, '']) {
      const login = link.request(RoutoType.AccountLogin, { uid: own.uid, token });
      await expect(login).rejects.toMatchObject({ statusCode: AccountError.BadSession });
    }
    await link.drain();
    link.socket.send(Encode(RoutoType.GetActorId));
    expect(await link.drain()).toEqual([]);
  });

  it("opens no other account's actor", async () => {
    const victim = await TestPlayer.join(server);
    const link = await newLink();
    const login = link.request(RoutoType.ActorLogin, { value: victim.uid });
    await expect(login).rejects.toMatchObject({ statusCode: GeneralError.NotAllowed });
    const request = link.request(RoutoType.SetGemCostTips, {});
    await expect(request).rejects.toMatchObject({ statusCode: GeneralError.NotLoggedIn });
  });

  it('sends the older link off with a reason, and leaves other players alone', async () => {
    const [first, bystander] = [await TestPlayer.join(server), await TestPlayer.join(server)];
    const second = await signedInLink(await first.account.logIn());
    await first.link.closed;
    expect(first.link.bodiesOf(RoutoType.ActorBeKickOff)).toEqual([{ value: KickOffType.KICK_BY_LOGIN }]);
    expect(await second.request(RoutoType.GetActorId)).toMatchObject({ uid: first.uid });
    expect(await bystander.link.drain()).toEqual([]);
  });

  it('knows the late login of a link that its player has replaced since', async () => {
    const { account, link } = await TestPlayer.join(server);
    const stalled = await TestLink.open(server.url);
    await link.close();
    const { uid, token } = account;
    // He has loaded the page anew.
    const next = await signedInLink(await account.logIn());
    stalled.socket.send(Encode(RoutoType.AccountLogin, { uid, token }));
    await stalled.closed;
    expect(await next.request(RoutoType.GetActorId)).toMatchObject({ uid });
  });

  it('lets a device that comes back by itself in, unless he plays on another that he has entered since', async () => {
    const { account: laptop, link } = await TestPlayer.join(server);
    const phone = Object.assign(new TestAccount(server, laptop.phone), { password: laptop.password });
    const play = async (device: TestAccount) =>
      (await signedInLink(device)).request(RoutoType.ActorLogin, { value: laptop.uid });
    const comesBack = async ({ uid, token }: TestAccount) => {
      const link = await TestLink.open(server.url);
      link.socket.send(Encode(RoutoType.AccountLogin, { uid, token }));
      return Promise.race([link.next(RoutoType.AccountLogin).then(() => true), link.closed.then(() => false)]);
    };

    await link.close();
    await play(await phone.logIn());
    expect(await comesBack(laptop)).toBe(false);
    // The laptop waits on its start screen, and the phone's own dead link still holds the seat.
    laptop.token = (await laptop.tryKey(laptop.password)).token;
    expect(await comesBack(phone)).toBe(true);
    // The laptop has taken the free seat while the phone had no link.
    await play(laptop);
    expect(await comesBack(phone)).toBe(true);

    await play(await laptop.logIn());
    expect(await comesBack(phone)).toBe(false);
  });
});

describe('in the game', () => {
  it('a player has left when another account logs in on his link', async () => {
    const [{ uid, link }, { uid: other, token }] = [await TestPlayer.join(server), await newAccount()];
    server.switches.turnClock(HOUR_MS);
    const time = server.now();
    await link.request(RoutoType.AccountLogin, { uid: other, token });
    expect(server.game.step((step) => step.records('lastSeen').get(uid))).toBeGreaterThanOrEqual(time);
  });

  it('certifies the account, and reports a refused form as "not certified"', async () => {
    const player = await TestPlayer.join(server);
    const certify = (idCard: string) => player.request(RoutoType.Certification, { realName: '张三', idCard });
    expect(await certify('1')).toEqual({ value: AccountStageType.DEFAULT });
    expect(await certify('000000199001010000')).toEqual({ value: AccountStageType.NORMAL });
    const { addiction } = await player.account.post('token/validator', { token: player.account.token, packageType: 1 });
    expect(addiction.stage).toBe(AccountStageType.NORMAL);
  });

  it('keeps the gem questions that were switched off, and answers with all of them', async () => {
    const player = await TestPlayer.join(server);
    const tips = await player.request(RoutoType.SetGemCostTips, { [GemCostTipType.MILITARY_BUY]: false });
    expect(tips).toEqual({ 1: true, 2: true, 3: true, 4: false, 5: true, 6: true });
    const unknownType = player.request(RoutoType.SetGemCostTips, JSON.parse('{"1":false,"77":true}'));
    await expect(unknownType).rejects.toMatchObject({ statusCode: GeneralError.BadRequest });
    expect((await player.reconnect()).gemCostTips).toEqual(tips);
  });
});
