/*
 * Drives the barracks panel in a home prepared by test commands and reads back what it shows.
 * openBarracks builds the home, taps into the panel and hands out helpers bound to it. The cases
 * go from choosing a number, through a running conscription and its early ends, to the batches of
 * free troops. The expected figures rest on the starting stock: 5000 troops of 20000, and stores
 * that pay for 200 more.
 */
import { describe, expect, it } from 'vitest';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { MINUTE_MS } from '@/runtime/rules/time';
import { takePrice } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { enterHome } from '@testing/enterHome';

const RICH = ['give resource 5 900000', 'give resource 6 900000'];

async function openBarracks(...commands: string[]) {
  const game = await enterHome({ commands: ['facility 201', ...commands] });
  const { client } = game;
  await client.tap('Barracks');
  const panel = await client.see('BarracksPanel');
  // Null stands for a node that isn't found, so a null for Idle, Busy or Full tells that this part
  // is switched off.
  function shown(name: string): string | null {
    const node = client.find(name, panel);
    return node ? client.texts(node).join(' ') : null;
  }
  // The keys act in turn on one chooser, so a number builds on the one before it and the order of
  // the keys matters.
  async function numbersAfter(...keys: string[]): Promise<number[]> {
    const numbers = [];
    for (const key of keys) {
      await client.tap(key);
      numbers.push(Number(shown('Count')));
    }
    return numbers;
  }
  return { ...game, shown, numbersAfter };
}

describe('the chooser', () => {
  // Alloy costs 10 a troop and first pays for 200, so 19 more buy one further troop and leave 9
  // unused. In the second row 5000 + 14989 troops leave 11 places. Steps of 100 are cut at both
  // ends, and the slider gives the floored half: 100 of 201, 5 of 11.
  it.each([
    ['the alloy', ['give resource 6 19'], [101, 201, 201, 101, 1, 100]],
    ['the room', ['give resource 3 14989'], [11, 11, 11, 1, 1, 5]],
  ])('goes from one to what %s allows', async (_, commands, numbers) => {
    const { numbersAfter } = await openBarracks(...commands);
    expect(await numbersAfter('BtnPlus', 'BtnAll', 'BtnPlus', 'BtnMinus', 'BtnMinus', 'Slider')).toEqual(numbers);
  });

  it('shows the cost and the time of its number', async () => {
    // 20000 - 5000 - 4999 leaves room for 10001. At 5 and 10 apiece they cost 50005 and 100010,
    // the latter shortened to 10万. The time moves in steps: 9901 troops take five minutes, 10001
    // take ten.
    const { client, shown } = await openBarracks(...RICH, 'give resource 3 4999');
    await client.tap('BtnAll');
    expect(shown('Idle')).toMatch(/10001 .*\/50005 .*\/10万 .*00:10:00$/);
    await client.tap('BtnMinus');
    expect(shown('Idle')).toMatch(/9901 .*\/49505 .*\/99010 .*00:05:00$/);
  });

  it('gives way to a notice when the barracks are full, and returns when there is room', async () => {
    const { client, shown, onServer } = await openBarracks('give resource 3 15000');
    await client.tap('开始征兵');
    expect([shown('Full'), shown('Idle'), client.sent(RoutoType.StartConscription)]).toEqual([
      expect.stringContaining('预备队已满'),
      null,
      [],
    ]);
    // One free place lifts the number from 0 back to 1 without a touch on the chooser.
    await onServer((ctx) => takePrice(ctx, [resourceGoods(ResourceId.TROOPS, 1)]));
    expect([shown('Full'), shown('Count'), shown('Total')]).toEqual([
      null,
      '1',
      expect.stringContaining('19999/20000'),
    ]);
  });
});

describe('a conscription', () => {
  async function conscript() {
    const game = await openBarracks();
    // Takes the 200 troops that the starting stores pay for, which the figures below build on.
    await game.client.tap('BtnAll');
    await game.client.tap('开始征兵');
    return game;
  }

  it('gets cheaper to finish as it runs, and is announced at its end', async () => {
    const { client, shown } = await conscript();
    expect(shown('Busy')).toMatch(/200 剩余时间 00:0[45]:\d\d 取消 立即完成 3$/);
    await client.turnClock(4 * MINUTE_MS);
    await client.play(1);
    expect(shown('Busy')).toMatch(/立即完成 1$/);
    await client.turnClock(MINUTE_MS);
    expect([shown('Busy'), shown('Total'), client.tips]).toEqual([
      null,
      expect.stringContaining('5200/20000'),
      ['开始征兵', '征兵完成，新兵已入伍'],
    ]);
  });

  // Finishing brings the 200 recruits and a second tip after the one for the start. Cancelling
  // leaves the 5000 troops and adds no tip.
  it.each([
    ['立即完成', '5200', 2],
    ['取消', '5000', 1],
  ])('ends early by %s, also on the ship’s bar', async (key, troops, tips) => {
    const { client, shown } = await conscript();
    await client.tap(key);
    await client.tap('确定');
    expect([shown('Busy'), shown('Total'), client.tips.length]).toEqual([null, expect.stringContaining(troops), tips]);
    await client.tap('BtnBack');
    await client.see('MainUI');
    expect(client.read('BarracksStateBar')).toBe('空闲');
  });

  it('is not offered for gems that the player lacks, nor ended by the cancel of another queue', async () => {
    const { client, shown, onServer } = await conscript();
    // Leaves fewer gems than finishing costs, so the tip comes in place of the dialog.
    await onServer((ctx) => takePrice(ctx, [resourceGoods(ResourceId.BLUE_GEM, 998)]));
    await client.tap('立即完成');
    expect([client.tips.at(-1), client.find('CommonDialogBox')]).toEqual(['蓝晶不足', undefined]);
    EventMgr.emit(CustomEvents.CancelQueue, { queueId: ModelMgr.BarracksModel.TroopsInfo.queueInfo.queueId + 1 });
    expect(shown('Busy')).not.toBeNull();
  });

  it('costs each bracket of its time by itself, without an end', async () => {
    await enterHome();
    // Nothing is owed at zero seconds or below. One second past 3600 or 86400 adds a whole gem, 30
    // to 31 and 512 to 513, because the part in a new bracket is rounded up by itself. 90000 lies
    // in the last bracket, which has no upper end.
    const prices = [-5, 0, 300, 3600, 3601, 86_400, 86_401, 90_000].map((seconds) =>
      ModelMgr.BarracksModel.calculationBlueGemPay(seconds),
    );
    expect(prices).toEqual([0, 0, 3, 30, 31, 512, 513, 530]);
  });
});

it('the red point shows exactly while free troops wait', async () => {
  const { client, shown } = await openBarracks();
  const point = () => ModelMgr.BarracksModel.getTotalRedPointNum();
  expect(point()).toBe(1);
  await client.tap('免费领取');
  await client.tap('免费领取');
  expect([point(), client.tips]).toEqual([0, ['2000名志愿兵已入伍', '下一批志愿兵还在路上']]);

  // The first batch is taken above; five more, half an hour apart, make 6 × 2000 = 12000.
  for (let batch = 2; batch <= 6; batch++) {
    await client.turnClock(30 * MINUTE_MS);
    await client.tap('免费领取');
  }
  // Another half hour brings no point, since the day's batches are used up, not merely on their
  // way.
  await client.turnClock(30 * MINUTE_MS);
  expect([point(), shown('FreeTroopPart')]).toEqual([0, expect.stringMatching(/0\/6 .*12000 今天的志愿兵已全部入伍$/)]);

  await client.tap('BtnBack');
  await client.see('MainUI');
  expect(client.read('BarracksRedPoint')).toBeNull();
  await client.turnClock(24 * 60 * MINUTE_MS);
  expect(client.read('BarracksRedPoint')).toBe('1');
});
