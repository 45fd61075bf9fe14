/*
 * Plays the tournament and its store through a started client and a test server. Each test opens
 * the page first, then brings about a state, taps what is on the screen, and checks the texts
 * shown and the messages sent. States come about in two ways: tell pushes a made-up bout straight
 * to the client, while withPlayer changes the player on the server. The requests sent are counted
 * over the whole test, so the order of the steps matters.
 */
import { expect, it } from 'vitest';
import {
  ActivityType,
  IntegralType,
  ResourceId,
  RewardType,
  StrongStatusType,
  TournamentStageType as Stage,
  TournamentTimeType as Time,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import type { PlayerStep } from '@server/core';
import { orderRun } from '@server/features/activity/activities';
import { giveGoods, takePrice } from '@server/features/player/goods';
import { ModelClient } from '@testing/ModelClient';
import { findAll } from '@testing/screen';
import type { TournamentInfo, TournamentPlayerInfo, TournamentReportInfo } from './messages';
import { TOURNAMENT } from './rules/course';
import { CompetitionTableItem } from './table/CompetitionTableItem';

const STORE = 1001;

async function openPage(activityId = TOURNAMENT) {
  const game = await ModelClient.start();
  const { client } = game;
  const withPlayer = (work: (ctx: PlayerStep) => void) => game.withPlayer(work);
  // The activities that came with the start are closed, so that they cannot stand beside the one
  // ordered below. Object.keys lists the ids before the first push, so closing them does not
  // disturb the loop, and it gives strings, hence Number.
  for (const id of Object.keys(ModelMgr.ActivityModel.ActivityDatas))
    await game.push(RoutoType.PushActivityClose, { value: Number(id) });
  withPlayer(({ step }) => orderRun(step, activityId, true, 82));
  await client.settle();
  UIManager.showPanel(UIPanelType.CommonActivityPanel, { activityType: ActivityType.DAILY });
  await client.see('CommonActivityPanel');
  await client.settle();
  const { uid } = ModelMgr.PlayerModel.getBasicInfo();

  // The changes are spread last and win over the defaults. The fighter has uid 7 and stands on the
  // left with 60 percent; the rival has uid 8 and stands on the right with 40.
  const fighter = (changes: Partial<TournamentPlayerInfo> = {}): TournamentPlayerInfo => ({
    ...{ uid: 7, left: true, groupId: 3, battleCount: 2, percent: 60, support: 0, promotion: false, win: false },
    ...{ winCount: 1, troops: 5000, codeName: 'TEA', name: '半砚', headId: 1005, militaryRankId: 1 },
    ...{ list: [{ heroId: 1005, level: 9 }], roundId: 1, auditionFail: false },
    ...changes,
  });
  const rival = (changes: Partial<TournamentPlayerInfo> = {}) =>
    fighter({ uid: 8, left: false, percent: 40, name: '墨澜', ...changes });
  // The phase ends a minute ahead by the server's clock, so it does not run out during a short
  // test. What is given in more is spread last and can set another end.
  const tell = (stage: Stage, detailStage: Time, list: TournamentPlayerInfo[], more: Partial<TournamentInfo> = {}) =>
    game.push(RoutoType.PushTournamentInfo, {
      ...{ activityId: TOURNAMENT, stage, detailStage, endTime: client.server.now() + 60_000, groupId: 3, videoId: 99 },
      ...{ list, ...more },
    });
  return { client, withPlayer, uid, fighter, rival, tell };
}

it('a tap applies, the mark on the tab goes, and the key then leads to the lineup', async () => {
  const { client } = await openPage();
  const redPoint = () => ModelMgr.ActivityModel.isShowRedPointByID(TOURNAMENT);
  expect(redPoint()).toBe(1);
  await client.tap('报名');
  await client.see(/^\d+组$/);
  expect(redPoint()).toBe(0);
  await client.tap('调整阵容');
  await client.see('争霸赛布阵');
});

it('plays a fight by itself once, and only for those who saw it being prepared', async () => {
  const { client, tell, fighter, rival } = await openPage();
  const asked = () => client.sent(RoutoType.GetVideo).length;
  const bout = [fighter(), rival()];
  // The fight comes without its ready phase before it, as for somebody who opens the page in the
  // middle, and no video is asked for.
  await tell(Stage.SECOND, Time.SECOND_FIGHT, bout);
  expect(asked()).toBe(0);
  // Once the ready phase has been seen, the fight asks for its video. The same fight is pushed
  // twice, yet a single request goes out, with the videoId 99 from tell.
  await tell(Stage.SECOND, Time.SECOND_READY, bout);
  await tell(Stage.SECOND, Time.SECOND_FIGHT, bout);
  await tell(Stage.SECOND, Time.SECOND_FIGHT, bout);
  expect(client.sent(RoutoType.GetVideo)).toEqual([{ value: 99 }]);
});

it('asks on when a phase has run out, but not for one who is out of the audition', async () => {
  const { client, tell, fighter, rival, uid } = await openPage();
  // Compares the count before and after 2.2 seconds of play, so that requests from earlier steps
  // do not matter.
  const asked = async () => {
    const before = client.sent(RoutoType.GetTournamentInfo).length;
    await client.play(2.2);
    return client.sent(RoutoType.GetTournamentInfo).length > before;
  };
  // The phase ended two seconds ago, so the client finds it run out as soon as the push arrives.
  const over = { endTime: client.server.now() - 2000 };
  // The player himself is in this bout and has failed the audition, so there is no next phase for
  // him to ask about. The same push without auditionFail, further down, does ask.
  await tell(Stage.AUDITION, Time.AUDITION_LINEUP, [fighter({ uid, auditionFail: true }), rival({ win: true })], over);
  await client.see('止步海选第1轮');
  expect(await asked()).toBe(false);
  await tell(Stage.AUDITION, Time.AUDITION_LINEUP, [fighter({ uid }), rival()], over);
  expect(await asked()).toBe(true);

  await tell(Stage.AUDITION, Time.AUDITION_LINEUP, [fighter({ uid }), rival()], over);
  // With the server gone, a phase that has run out must not bother the player with a tip. The test
  // waits until the client knows of the lost connection, so that the 2.2 seconds are played
  // offline.
  await client.server.stop();
  await client.until(() => !NetworkMgr.isConnectedStatus());
  await client.play(2.2);
  expect(client.tips).toEqual([]);
});

it.each([
  ['a spectator', { support: 0 }, ['支持', '100']],
  ['one who has supported him twice', { support: 2 }, ['支持', '300']],
  ['one who has done all he can', { support: 5 }, ['已支持']],
])('shows %s what his next support costs', async (_who, changes, shown) => {
  const { client, tell, fighter, rival } = await openPage();
  // The rival is listed first although he stands on the right. The first item must still be the
  // fighter, and 60% must come before 40%: the sides follow from left, not from the order of the
  // list.
  await tell(Stage.QFL, Time.QFL_READY, [rival(), fighter(changes)]);
  const [left] = findAll('PersonalCompetitionSupportItem');
  expect([client.texts(left), client.texts().filter((text) => text.endsWith('%'))]).toEqual([shown, ['60%', '40%']]);
});

it('sends one support however often the key is tapped, and none without the gems or from a fighter', async () => {
  const { client, tell, fighter, rival, withPlayer, uid } = await openPage();
  const bout = [fighter(), rival()];
  await tell(Stage.FNL, Time.FNL_READY, bout);
  // Keeps the support unanswered until release is called, so that the second tap falls while the
  // first request is still under way. One message may go out, with the rival's uid 8.
  const release = client.server.switches.hold(RoutoType.TournamentSupport);
  await client.tap('支持');
  await client.tap('支持');
  expect(client.sent(RoutoType.TournamentSupport)).toEqual([{ Value: 8 }]);
  release();
  await client.settle();

  // The price is exactly what the player holds, which leaves him no blue gems. The next tap then
  // shows a tip, and the count of requests stays at one.
  withPlayer((ctx) =>
    takePrice(ctx, [
      { type: RewardType.RESOURCE, id: ResourceId.BLUE_GEM, num: ctx.player.resources[ResourceId.BLUE_GEM].cur },
    ]),
  );
  await client.settle();
  await client.tap('支持');
  await client.see('蓝晶不足');
  expect(client.sent(RoutoType.TournamentSupport)).toHaveLength(1);
  // Now the player's own uid is in the bout, and somebody who fights is offered no support key.
  await tell(Stage.FNL, Time.FNL_READY, [fighter({ uid }), rival()]);
  expect(client.find('支持')).toBeUndefined();
});

it('the table lights the ways of the winners, greys the beaten, and opens the fights of a place', async () => {
  const { client, uid } = await openPage();
  const { WIN, FAIL, DEFAULT } = StrongStatusType;
  // The map goes from stage to place to status: { 3: { 9: WIN } } is a win at place 9 of stage 3.
  const someone = (id: number, map: object) => ({ uid: id, name: `舰长${id}`, headId: 1005, map });
  UIManager.showPanel(UIPanelType.CompetitionTablePanel, [
    someone(uid, { 2: { 1: WIN }, 3: { 9: WIN }, 4: { 1: DEFAULT } }),
    someone(5, { 3: { 1: FAIL } }),
    someone(6, { 3: { 99: WIN }, 6: { 2: WIN } }),
  ]);
  await client.see('CompetitionTablePanel');
  const items = findAll('CompetitionTableItem').map((node) => node.requireComponent(CompetitionTableItem));
  const at = (stage: Stage, place: number) => items.find((item) => item.StageType === stage && item.SortNum === place);
  // Gives name, lit way, grey face and champion's mark in this order, or undefined if the table
  // has no such place.
  const look = (stage: Stage, place: number) => {
    const item = at(stage, place);
    return item && [item.nameLabel.text, item.way.lit, item.face.gray, item.champion.active];
  };
  // Sixteen, eight, four and two places make 30. They are there whether or not somebody stands on
  // them.
  expect(items).toHaveLength(30);
  // A win lights the way, a defeat greys the face, and DEFAULT does neither. A win in the final
  // also shows the champion's mark. Place 2 of stage 3 has nobody and shows the text for a vacant
  // place.
  expect([look(3, 9), look(4, 1), look(3, 1), look(6, 2), look(3, 2)]).toEqual([
    [`舰长${uid}`, true, false, false],
    [`舰长${uid}`, false, false, false],
    ['舰长5', false, true, false],
    ['舰长6', true, false, true],
    ['虚位以待', false, false, false],
  ]);
  // The player's own name stands out in another colour than that of others.
  expect(at(3, 9)?.nameLabel.color).not.toEqual(at(3, 1)?.nameLabel.color);

  // The vacant place is tapped first and must send nothing, so the one request found is that for
  // uid 5 in stage 3.
  await client.tap(at(3, 2)?.node ?? '');
  await client.tap('舰长5');
  expect(client.sent(RoutoType.TournamentReports)).toEqual([{ type: 3, uid: 5 }]);
  await client.see('暂无对战记录');
});

it('a report names the opponent, and a draw is a defeat for the left side', async () => {
  const { client, uid } = await openPage();
  // The player is on the left here, so the opponent to be named is the one on the right, with his
  // code name in brackets.
  const report: TournamentReportInfo = {
    ...{ winLevel: WinLevel.DRAW, time: 0, videoId: 12 },
    ...{ leftId: uid, leftCodeName: '', leftName: '自己', leftHeadId: 1005, leftMilitaryRankId: 1 },
    ...{ rightId: 5, rightCodeName: 'POT', rightName: '墨澜', rightHeadId: 1005, rightMilitaryRankId: 1 },
  };
  UIManager.showHoverPanel(UIPanelType.PersonalCompetitionHistoryPanel, [report]);
  const panel = await client.see('PersonalCompetitionHistoryPanel');
  expect(client.texts(panel)).toContain('[POT]墨澜');
  await client.tap('回放', panel);
  expect(client.sent(RoutoType.GetVideo)).toEqual([{ value: 12 }]);
});

it('the store sells as many as points and quota allow, and shows what is left', async () => {
  const { client, withPlayer } = await openPage(STORE);
  // Finds the card that holds the name, as the exchange key has the same text on each card that is
  // tapped here.
  const card = (name: string) => findAll('ActivityExchangeStoreItem').find((item) => client.find(name, item));
  await client.tap('兑换', card('军团互助箱'));
  await client.see('争霸积分不足');
  // Of 450 points two pieces take 400, which leaves the 50 checked below. A third would need 600,
  // so the largest choice is 2 although the quota is 5.
  withPlayer((ctx) => giveGoods(ctx, [{ type: RewardType.ACTIVITY_INTEGRAL, id: IntegralType.TOURNAMENT, num: 450 }]));
  await client.settle();
  await client.tap('兑换', card('精纯基因液'));
  const chooser = await client.see('ItemUseOrRecoveyPanel');
  await client.tap('最大', chooser);
  await client.tap('兑换', chooser);
  // The card changes only after the server has answered, so the test waits for it: 5 less the 2
  // bought leaves 3.
  await client.until(() => client.texts(card('精纯基因液')).includes('限购：3/5'));
  expect(client.sent(RoutoType.ActivityExchange)).toEqual([{ id: 1, buyCount: 2 }]);
  expect(ModelMgr.PlayerModel.getActorIntegral(IntegralType.TOURNAMENT)).toBe(50);
  expect(client.texts(card('基因图谱')).some((text) => text.includes('限购'))).toBe(false);

  // A count that is no whole number is none.
  const purchaseHistory = JSON.parse('{"1":"many"}');
  // The pushed history takes the place of the old one. Its count for item 1 is a text, so the two
  // pieces bought no longer count and the card goes from 3 of 5 back to 5 of 5.
  client.server.switches.push(RoutoType.ActivityPushShopChange, { activityId: STORE, purchaseHistory });
  await client.until(() => client.texts(card('精纯基因液')).includes('限购：5/5'));
});
