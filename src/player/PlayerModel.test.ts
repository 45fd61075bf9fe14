import { describe, expect, it } from 'vitest';
import { lookAround } from '@/engine/headless';
import {
  ActorStaticsType,
  ClientBuffModuleType,
  IntegralType,
  InteriorType,
  LineupType,
  PassExpChangeReasonType,
  ResourceId,
  RewardType,
  TipsMsgType,
} from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { UIText } from '@/ui/UIText';
import { GeneralError } from '@server/core';
import { ownedHero } from '@server/features/crew/heroes';
import { ModelClient } from '@testing/ModelClient';

const FIRST_HERO = 1005;
const { BUY, EVENT_REWARD } = PassExpChangeReasonType;

const model = () => ModelMgr.PlayerModel;
const serverHero = (game: ModelClient) => game.withPlayer((ctx) => ownedHero(ctx, FIRST_HERO));

it('before the first login a change of state is dropped, and the defaults answer', async () => {
  const game = await ModelClient.create();
  const events = game.client.record(CustomEvents.ActorPushActorLevel);
  await game.push(RoutoType.ActorPushActorLevel, { value: 7 });

  expect(events).toEqual([]);
  expect([model().getPlayerData(), model().getGuideProgress()]).toEqual([null, null]);
  expect([model().getPlayerLevel(), model().getPlayerPassLevel()]).toEqual([10, 1]);
  expect(model().getStatisticalDataByType(ActorStaticsType.ZERG_KILL)).toBe(-1);
});

it('names are drawn and certification is answered', async () => {
  const { client } = await ModelClient.start();
  const names = client.record(CustomEvents.GotRandomNickname);
  const answers = client.record(CustomEvents.GotAccountCertification);
  model().reqRandomNickname();
  model().reqCertification('林舟', 'no number');
  model().reqCertification('林舟', '000000199001010000');
  await client.settle();

  expect(names).toEqual([expect.stringMatching(/\S/)]);
  expect(answers).toHaveLength(2);
  expect(client.tips).toEqual([caption(UIText.NotCertified), caption(UIText.Certified)]);
});

describe('a message', () => {
  it('replaces a record whole and in place, before its event', async () => {
    const game = await ModelClient.start();
    const held = Object.assign(model().getHeroData()[FIRST_HERO] ?? {}, { stale: true });
    const incoming = { ...serverHero(game), level: 9, unheardOf: 1 };
    const levels: number[] = [];
    EventMgr.on(CustomEvents.HeroInfoChanged, () => levels.push(model().getHeroLv(FIRST_HERO)), game.client);
    await game.push(RoutoType.HeroInfoChange, incoming);

    expect(model().getHeroById(FIRST_HERO)).toBe(held);
    expect(held).toStrictEqual(incoming);
    expect(levels).toEqual([9]);
  });

  it('is heard once after a second login, and not at all with a status', async () => {
    const game = await ModelClient.start();
    await game.reconnect();
    const events = game.client.record(CustomEvents.ActorPushActorLevel);
    await game.push(RoutoType.ActorPushActorLevel, { value: 5 });
    await game.push(RoutoType.ActorPushActorLevel, { value: 6 }, GeneralError.NotAllowed);

    expect(events).toHaveLength(1);
    expect(model().getPlayerLevel()).toBe(5);
  });

  it.each([
    [RoutoType.LineupCellHero, () => model().reqLineupHero(FIRST_HERO, 5), ['fail_tip', 'success_tip']],
    [RoutoType.BuyPlayerCount, () => model().onReqBuyPlayerCount(14), ['fail_tip', 'cash_use']],
    [RoutoType.BuyPhysical, () => model().onReqMsgBuyPhysical(), ['cash_use']],
  ])('of %s sounds refused, then accepted', async (route, send, sounds) => {
    const { client } = await ModelClient.start();
    const before = client.sounds.length;
    client.server.switches.refuse(route, GeneralError.NotAllowed);
    for (const ask of [send, send]) {
      lookAround();
      ask();
      await client.settle();
    }
    expect(client.sounds.slice(before)).toEqual(sounds);
  });

  it('announces an integral, by its number, only when it has changed', async () => {
    const game = await ModelClient.start();
    const events = game.client.record(CustomEvents.IntegralChanged);
    for (const value of [0, 8, 8]) await game.push(RoutoType.PushIntegralChange, { [IntegralType.TOURNAMENT]: value });
    expect(events).toEqual([10001]);
  });

  it('keeps the stored object of a buff, and skips an unknown id at removal', async () => {
    const game = await ModelClient.start();
    const buff = { buffId: 1, propertyId: 1, endTime: 5, moduleType: ClientBuffModuleType.ITEM_BUFF };
    await game.push(RoutoType.PushBuffAdd, buff);
    const [held] = model().buffList;
    await game.push(RoutoType.PushBuffAdd, { ...buff, endTime: 9 });
    await game.push(RoutoType.PushBuffRemove, [2]);

    expect(model().buffList).toEqual([held]);
    expect(held?.endTime).toBe(9);
  });

  it('shows a tip at once only where the player has asked, whatever its status and with the names of goods', async () => {
    const game = await ModelClient.start();
    const tips = game.client.record(CustomEvents.ShowSystemTips);
    const { heroCfg, equipCfg } = ResTableMgr.tables;
    const equip = Object.values(equipCfg).find((row) => row.quality === 3);
    ResTableMgr.adopt({ textCfg: { ...ResTableMgr.tables.textCfg, 1: { text: '{0} wears {1}' } } });
    const tip = { textId: 1, param: [String(FIRST_HERO), String(equip?.equipId)] };
    await game.push(RoutoType.PushTipsMsg, { ...tip, type: TipsMsgType.NONE });
    expect(tips).toEqual([]);
    game.client.server.switches.hold(RoutoType.LineupCellHero);
    model().reqLineupHero(FIRST_HERO, 5);
    await game.push(RoutoType.PushTipsMsg, { ...tip, type: TipsMsgType.EXCHANGE_EQUIP_MSG });
    await game.push(RoutoType.PushTipsMsg, { ...tip, type: TipsMsgType.NONE }, GeneralError.NotAllowed);

    const [hero, piece] = [heroCfg[FIRST_HERO], equip].map((row) => ResTableMgr.GetTextById(row?.name));
    expect(tips.slice(0, 2)).toEqual([`${hero} wears <color=#c139f3>${piece}</color>`, '{0} wears {1}']);
  });
});

it.each([
  [EVENT_REWARD, 2, 1, 300_000, false],
  [EVENT_REWARD, 1, 0, 100_000, false],
  [BUY, 3, 0, 0, true],
  [BUY, 4, 0, 1, true],
])('a pass change for reason %i to level %i leaves %i red points', async (reason, passLevel, points, expMax, isMax) => {
  const game = await ModelClient.start();
  await game.push(RoutoType.PushPassLevelChange, { reason, passLevel, passExp: 7 });
  expect([model().getPlayerPassExpMax(), model().isPassLevelMax()]).toEqual([expMax, isMax]);
  await game.reconnect();
  expect(model().getPassLevelRedpointCount()).toBe(points);
});

it('announces another fortress before it is stored, and a run of collections once', async () => {
  const { client } = await ModelClient.start();
  const idsAtChange: number[] = [];
  EventMgr.on(CustomEvents.ActorFortressIdChanged, () => idsAtChange.push(model().getMyFortressId()), client);
  const changes = client.record(CustomEvents.ActorFortressDataChanged);
  const flags = client.record(CustomEvents.NewCollectRecordChanged);
  expect(model().isMyFortress(0)).toBe(false);

  for (const areaPage of [1, 2]) model().setMyFortressInfo({ ...model().getMyFortressInfo(), fortressId: 7, areaPage });
  const record = { resId: 1, collectTime: 0, collectEndTime: 0, resNum: 0, rewards: [] };
  for (const recordId of [1, 2, 3])
    model().addCollectRecord({ removeRecordId: 1, recordInfo: { ...record, recordId } });

  expect([idsAtChange, changes.length, flags.length]).toEqual([[101], 2, 1]);
  expect([7, 8].map((id) => model().getPlayerPageInFortress(id))).toEqual([2, 0]);
  expect(model().getFortressCollectRecords()).toMatchObject([{ recordId: 2 }, { recordId: 3 }]);
});

describe('the economy', () => {
  it('counts goods by their kind, and complains of an unknown kind only', async () => {
    const game = await ModelClient.start();
    await game.push(RoutoType.PushIntegralChange, { [IntegralType.TOURNAMENT]: 8 });
    const { RESOURCE, ACTIVITY_INTEGRAL, HERO, LEGION_FUND, REWARD_TYPE_NONE } = RewardType;
    const kinds = [RESOURCE, ACTIVITY_INTEGRAL, HERO, LEGION_FUND, REWARD_TYPE_NONE];

    expect(kinds.map((type) => model().getGoodsHaveCount(type, ResourceId.PHYSICAL))).toEqual([60, 8, 0, 0, 0]);
    expect(game.client.tips).toEqual(['未处理的通用RewardType = 0']);
    const enough = (num: number) => model().isGoodsEnough({ type: RESOURCE, id: ResourceId.PHYSICAL, num });
    expect([60, 61].map(enough)).toEqual([true, false]);
  });

  it('rounds a yield up, but not past an exact result', async () => {
    const game = await ModelClient.start();
    await game.push(RoutoType.PushActorPropInfo, {
      [InteriorType.RESOURCES_OUT_PUT]: 1000,
      [InteriorType.ALLOY_OUT_PUT_SPEED]: 2001,
    });
    const { ALLOY, ENERGY, TROOPS } = ResourceId;
    expect([ALLOY, ENERGY, TROOPS].map((id) => model().getActorResourceYield(id))).toEqual([2601, 2200, 0]);
  });
});

describe('the crew', () => {
  it('answers for the lineup in use, which outlives a login', async () => {
    const game = await ModelClient.start();
    const view = () => [
      model().getCellIndexByHeroId(FIRST_HERO),
      model().getHeroByCellIndex(2)?.heroId,
      model().canLineupHero(),
    ];
    expect(view()).toEqual([2, FIRST_HERO, false]);
    model().setUsingLineupId(LineupType.ARENA);
    await game.reconnect();
    expect(view()).toEqual([-1, undefined, true]);
    expect(model().isLineupedHeroId(0)).toBe(false);
  });

  it('has no room for another hero in a full lineup, and sends no move that changes nothing', async () => {
    const { client } = await ModelClient.start();
    client.server.console.run('crew');
    for (const n of [1, 2, 3, 4]) model().reqLineupHero(1000 + n, 2 + n);
    model().reqLineupHero(FIRST_HERO, 2);
    await client.settle();

    expect(client.sent(RoutoType.LineupCellHero)).toHaveLength(4);
    expect(model().canLineupHero()).toBe(false);
  });

  it('tells who is ready for a breakthrough', async () => {
    const game = await ModelClient.start();
    const answers = game.client.record(CustomEvents.MCEventHeroCanBreach);
    for (const state of [{ level: 29 }, { level: 30 }, { level: 60, geneLevel: 7 }]) {
      await game.push(RoutoType.HeroInfoChange, { ...serverHero(game), ...state });
      model().sortOneHeroCanBreach(FIRST_HERO);
    }
    model().sortOneHeroCanBreach(1);
    expect(answers).toEqual([undefined, true, undefined]);
  });

  it('has a place for every figure of every soldier, and for no other', async () => {
    await ModelClient.create();
    for (const { modelNum } of Object.values(ResTableMgr.tables.soldiersCfg)) {
      expect(model().getSoldierPosBySoldierNumAndIndex(modelNum, modelNum - 1)).toBeDefined();
      expect(model().getSoldierPosBySoldierNumAndIndex(modelNum, modelNum)).toBeUndefined();
    }
  });
});
