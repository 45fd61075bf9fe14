import { expect, it, onTestFinished } from 'vitest';
import {
  BattleType,
  ChatChannelType,
  ChatMsgType,
  FriendType,
  MailListType,
  MailReportType,
  MailTemplateId,
  MailType,
  ReportBattlerType,
  ResourceId,
  RewardType,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { MINUTE_MS } from '@/runtime/rules/time';
import type { WrittenMail } from '@/social/mail/messages';
import { MAILS_AT_MOST, MAILS_PER_LIST } from '@/social/mail/rules/mails';
import { DAY_MS, GeneralError, type PlayerStep } from '@server/core';
import { BattleError } from '@server/features/battle/BattleError';
import { fightTeamBattle } from '@server/features/battle/fightTeamBattle';
import { LegionError } from '@server/features/legion/LegionError';
import { botAt } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { resourceGoods } from '@server/features/player/resources';
import { placeContact } from '@server/features/social/friends/contacts';
import { befriendTalkers, fightAnInsect, storedMails } from '@testing/features/mail';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { sendLetter, type Enclosures } from './letters';
import { deliver } from './mailbox';
import { MailError } from './MailError';
import { reportTeamBattle } from './reports';

const { NORMAL, BATTLE, SYSTEM, COLLECT } = MailListType;

async function start() {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  async function join(name: string) {
    const player = await TestPlayer.join(server, { name });
    const { uid } = player;
    const withPlayer = <T>(work: (ctx: PlayerStep) => T) => server.withPlayer(uid, work);
    const mails = (list: MailListType) => storedMails(server, uid, list);
    return {
      player,
      withPlayer,
      mails,
      all: (mailListType: MailListType) => ({ mailListType, mailIds: mails(mailListType).map(({ mailId }) => mailId) }),
      receive: (enclosures: Enclosures) =>
        withPlayer(({ step }) => sendLetter(step, uid, MailTemplateId.GREEN_HANDS, enclosures)),
      write: (mail: Partial<WrittenMail>) =>
        player.request(RoutoType.SendMail, {
          receiverNames: [],
          title: '你好',
          text: '在吗',
          legionNotice: false,
          ...mail,
        }),
      share: (mailId: number | undefined) =>
        player.request(RoutoType.SendMainChatMsg, {
          channel: ChatChannelType.WORLD,
          msgType: ChatMsgType.BATTLE_REPORT,
          content: JSON.stringify({ mailId }),
        }),
    };
  }
  return { server, join, ...(await join('Vega')) };
}

const refusal = (statusCode: number, ...errorCodeParams: string[]) => ({
  statusCode,
  ...(errorCodeParams.length > 0 && { errorCodeParams }),
});

it('attachments are paid once and in one telling, only to their owner, and until then keep their mail', async () => {
  const { player, join, withPlayer, mails, all, receive } = await start();
  expect(player.data.mailList).toMatchObject({ [NORMAL]: {}, [BATTLE]: {}, [COLLECT]: {} });
  const [equipId = 0] = withPlayer(({ tables }) => Object.keys(tables.equipCfg).map(Number));
  receive({
    params: ['<b>'],
    goods: [{ type: RewardType.EQUIP, id: equipId, num: 1 }, resourceGoods(ResourceId.BLUE_GEM, 7)],
  });
  const gems = () => withPlayer((ctx) => ctx.player.resources[ResourceId.BLUE_GEM].cur);
  const [before, both, gift] = [gems(), all(SYSTEM), mails(SYSTEM)[1]];
  expect(gift?.text).toContain('&lt;b&gt;');

  const stranger = await join('Altair');
  expect(await stranger.player.request(RoutoType.TakeMailsReward, both)).toEqual({ ...both, mailIds: [] });
  await player.request(RoutoType.SetMailRead, both);
  await expect(player.request(RoutoType.DeleteMails, both)).rejects.toMatchObject(refusal(MailError.GoodsLeft));

  await player.request(RoutoType.TakeMailsReward, { ...both, mailIds: [...both.mailIds, ...both.mailIds] });
  await player.request(RoutoType.TakeMailsReward, both);
  expect([gems() - before, player.link.bodiesOf(RoutoType.PushRewards).length]).toEqual([107, 1]);
  expect(withPlayer((ctx) => Object.values(ctx.player.equips).slice(-1))).toEqual(gift?.equipInfos);
  await player.request(RoutoType.DeleteMails, both);
  expect((await player.reconnect()).mailList?.[SYSTEM]).toEqual({});
});

it('any number of letters with goods is claimed at once', async () => {
  const { player, withPlayer, mails, all } = await start();
  const goods = [resourceGoods(ResourceId.BLUE_GEM, 1)];
  withPlayer(({ step }) =>
    oneTo(MAILS_AT_MOST + 1).forEach(() => sendLetter(step, player.uid, MailTemplateId.GREEN_HANDS, { goods })),
  );
  await player.request(RoutoType.TakeMailsReward, all(SYSTEM));
  expect(mails(SYSTEM).filter(({ reward }) => !reward)).toEqual([]);
});

it('a full list drops its oldest mails that are dealt with, and none that are unread or hold goods', async () => {
  const { player, withPlayer, all, receive } = await start();
  withPlayer(({ step }) =>
    oneTo(MAILS_PER_LIST - 1).forEach(() => sendLetter(step, player.uid, MailTemplateId.GREEN_HANDS)),
  );
  const [welcome = 0, , third = 0, fourth = 0] = all(SYSTEM).mailIds;
  await player.request(RoutoType.SetMailRead, { mailListType: SYSTEM, mailIds: [welcome, third, fourth] });
  oneTo(3).forEach(() => receive({}));
  await player.request(RoutoType.Heartbeat, {});
  expect(player.link.bodiesOf(RoutoType.PushDeleteMail).map(({ mailIds }) => mailIds)).toEqual([[third], [fourth]]);
  expect(all(SYSTEM).mailIds).toHaveLength(MAILS_PER_LIST + 1);
});

it('a collected mail stays: a full collection takes no more', async () => {
  const { player, withPlayer, all } = await start();
  withPlayer(({ step }) =>
    oneTo(MAILS_PER_LIST).forEach(() => sendLetter(step, player.uid, MailTemplateId.GREEN_HANDS)),
  );
  const [last = 0, ...others] = all(SYSTEM).mailIds;
  const collect = (mailId: number) => player.request(RoutoType.CollectionMail, { mailListType: SYSTEM, mailId });
  await player.request(RoutoType.SetMailRead, all(SYSTEM));
  for (const mailId of others) await collect(mailId);
  await expect(collect(last)).rejects.toMatchObject({ statusCode: MailError.CollectionFull });
  expect([all(COLLECT).mailIds, all(SYSTEM).mailIds]).toEqual([others, [last]]);
});

it('a list that nobody reads stops growing, and keeps what holds goods', async () => {
  const { player, withPlayer, all } = await start();
  const notify = (count: number) =>
    withPlayer(({ step }) => oneTo(count).forEach(() => sendLetter(step, player.uid, MailTemplateId.GREEN_HANDS)));
  notify(MAILS_AT_MOST - 1);
  const [welcome, , , ...newer] = all(SYSTEM).mailIds;
  notify(2);
  expect(all(SYSTEM).mailIds).toEqual([welcome, ...newer, expect.any(Number), expect.any(Number)]);
});

it('letters cannot push unread ones out: a full list takes none until one is read', async () => {
  const { join, write } = await start();
  const { player, withPlayer, all } = await join('Altair');
  withPlayer(({ step }) =>
    oneTo(MAILS_PER_LIST - 1).forEach(() => deliver(step, player.uid, { mailType: MailType.NORMAL })),
  );
  const letter = { receiverNames: ['Altair'] };
  await write(letter);
  await expect(write(letter)).rejects.toMatchObject(refusal(MailError.Full, 'Altair'));
  await player.request(RoutoType.SetMailRead, { mailListType: NORMAL, mailIds: all(NORMAL).mailIds.slice(-1) });
  await write(letter);
  expect(all(NORMAL).mailIds).toHaveLength(MAILS_PER_LIST);
});

it('a letter reaches each receiver once and masked, and only talking bots answer it', async () => {
  const { server, join, withPlayer, mails, write } = await start();
  const away = await join('Altair');
  await away.player.link.close();
  const [talker = ''] = withPlayer((ctx) => befriendTalkers(ctx, 1));
  const silent = withPlayer(({ step }) => cardOf(step, botAt(20, 0)).name);
  await write({ receiverNames: ['Altair', talker, silent, ' Altair'], title: '找\n代练', text: '<b>外挂</b>' });
  expect(Object.values((await away.player.reconnect()).mailList?.[NORMAL] ?? {})).toMatchObject([
    { mailType: MailType.NORMAL, title: '找 **', text: '<b>**</b>', reward: true, basicInfo: { name: 'Vega' } },
  ]);
  // He owes one answer at a time.
  await write({ receiverNames: [talker], title: '在吗' });
  expect(mails(NORMAL)).toEqual([]);
  server.switches.turnClock(2 * MINUTE_MS);
  expect(mails(NORMAL)).toMatchObject([{ title: '回复：找 **', basicInfo: { name: talker } }]);
});

it('a letter that may not go to one of its receivers goes to none', async () => {
  const { player, join, write } = await start();
  const [friend, foe] = [await join('Altair'), await join('Deneb')];
  foe.withPlayer(({ step }) => placeContact(step, foe.player.uid, player.uid, FriendType.BLACK));
  const refused: [Partial<WrittenMail>, object][] = [
    [{ receiverNames: ['Altair', 'Nobody'] }, refusal(MailError.UnknownReceiver, 'Nobody')],
    [{ receiverNames: ['Altair', 'Vega'] }, refusal(MailError.ToOneself)],
    [{ receiverNames: ['Altair', 'Deneb'] }, refusal(MailError.Barred, 'Deneb')],
    [{ receiverNames: [] }, refusal(MailError.Unwritten)],
    [{ receiverNames: ['长'.repeat(1001)] }, refusal(GeneralError.BadRequest)],
    [{ receiverNames: oneTo(401).map(() => 'Altair') }, refusal(GeneralError.BadRequest)],
    [{ title: ' ' }, refusal(MailError.Unwritten)],
    [{ text: '' }, refusal(MailError.Unwritten)],
    [{ title: '长'.repeat(31) }, refusal(MailError.TooLong)],
    [{ text: '长'.repeat(401) }, refusal(MailError.TooLong)],
    [{ legionNotice: true }, refusal(LegionError.NotInLegion)],
  ];
  for (const [mail, why] of refused)
    await expect(write({ receiverNames: ['Altair'], ...mail })).rejects.toMatchObject(why);
  expect(friend.mails(NORMAL)).toEqual([]);
});

it('a legion notice needs the authority, and goes to the members whatever names it bears', async () => {
  const { server, player, join, withPlayer, mails, write } = await start();
  const [member, outsider] = [await join('Altair'), await join('Deneb')];
  server.command(player.uid, 'legion found');
  server.command(member.player.uid, `legion join ${withPlayer((ctx) => ctx.player.basicInfo.legionId)}`);
  await expect(member.write({ legionNotice: true })).rejects.toMatchObject(refusal(LegionError.NoAuthority));
  await write({ legionNotice: true, receiverNames: ['Deneb', ''] });
  const notice = { ifLegionNotice: true, basicInfo: { name: 'Vega', legionPosition: 1 } };
  expect([mails(NORMAL), member.mails(NORMAL), outsider.mails(NORMAL)]).toMatchObject([[notice], [notice], []]);
});

it("a fight's report can be replayed as long as it is kept", async () => {
  const { server, player, mails, all } = await start();
  server.command(player.uid, 'level 4');
  await fightAnInsect(server, player);
  const [{ mailId = 0, report } = {}] = mails(BATTLE);
  expect(report).toMatchObject({
    reportType: MailReportType.FORTRESS_ABORIGINES_BATTLE,
    attack: true,
    atkBasicInfo: { basicInfo: { name: 'Vega' }, num: 1 },
    defBasicInfo: { reportBattlerType: ReportBattlerType.MONSTER_ARMY_SINGLE },
  });
  const replayLater = () => {
    server.switches.turnClock(3 * DAY_MS);
    return player.request(RoutoType.GetVideo, { value: report?.videoId ?? 0 });
  };
  await player.request(RoutoType.CollectionMail, { mailListType: BATTLE, mailId });
  expect(JSON.parse((await replayLater()).value).battleReport.result).toBe(report?.win);
  await player.request(RoutoType.DeleteMails, all(COLLECT));
  await expect(replayLater()).rejects.toMatchObject(refusal(BattleError.UnknownVideo));
});

it("a team battle's report reaches the people of both camps, each with his side and his own spoils", async () => {
  const { player, join, withPlayer, mails } = await start();
  const defender = await join('Altair');
  await defender.player.link.close();
  const legion = { name: '守方', codeName: 'DEF', badgeId: 1 };
  const particles = (num: number) => resourceGoods(ResourceId.PARTICLE, num);
  withPlayer(({ step }) => {
    const fought = fightTeamBattle(step, {
      battleType: BattleType.LEGION_LODE,
      left: { name: '攻方', uids: [player.uid] },
      right: { name: legion.name, uids: [botAt(60, 0), defender.player.uid] },
      spoils: (_ctx, won) => ({
        heroExp: 0,
        rewards: won ? [particles(5)] : [],
        firstRewards: won ? [particles(2)] : [],
      }),
    });
    const sides = { attacker: { uid: player.uid }, defender: { legion } };
    reportTeamBattle(step, fought, { reportType: MailReportType.LEGION_WAR, address: 202, ...sides });
  });
  const both = { win: WinLevel.LEFT_FAIL, atkBasicInfo: { num: 1 }, defBasicInfo: { num: 2, legionBaseInfo: legion } };
  expect([...mails(BATTLE), ...defender.mails(BATTLE)].map(({ report }) => report)).toMatchObject([
    { ...both, attack: true, rewards: [] },
    { ...both, attack: false, rewards: [particles(2), particles(5)] },
  ]);
});

it("only one's own battle report can be shared, and its battle then outlives it", async () => {
  const { server, player, join, mails, all, share } = await start();
  const other = await join('Altair');
  for (const { uid } of [player, other.player]) server.command(uid, 'level 10');
  await fightAnInsect(server, player);
  const [mail] = mails(BATTLE);
  await expect(other.share(mail?.mailId)).rejects.toMatchObject(refusal(MailError.Gone));
  await expect(share(all(SYSTEM).mailIds[0])).rejects.toMatchObject(refusal(MailError.Gone));
  await share(mail?.mailId);
  await other.player.request(RoutoType.Heartbeat, {});
  expect(JSON.parse(other.player.link.bodiesOf(RoutoType.PushMainChatMsg).at(-1)?.body ?? '')).toEqual({ info: mail });

  await player.request(RoutoType.DeleteMails, all(BATTLE));
  server.switches.turnClock(3 * DAY_MS);
  await other.player.request(RoutoType.GetVideo, { value: mail?.report?.videoId ?? 0 });
});
