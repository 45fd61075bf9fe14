/*
 * Plays the strategy screens through a test client against the game's server code, and checks what
 * the player reads, hears and sends. Most cases start from inStrategy, which enters with a given
 * level and commands and opens the panel. Server commands and credited points then move the
 * storyline, each followed by client.play so that the screen is read after the change has been
 * played out.
 */
import { expect, it } from 'vitest';
import { EventState } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { DAY_MS } from '@server/core';
import { credit } from '@server/features/strategy/efforts';
import { episodes } from '@server/features/strategy/storyline';
import { findAll } from '@testing/screen';
import { TestClient } from '@testing/TestClient';
import { AddedlRewardItem, BoxMarkerState } from './AddedlRewardItem';

const { Lock, GetAll, UnGet } = BoxMarkerState;

/**
 * The default level of 8 lies above the 7 that the tip for a locked function names, so boxes can
 * be opened unless a test asks for less.
 */
async function inStrategy({ level = 8, commands = [] }: { level?: number; commands?: string[] } = {}) {
  const { client, player } = await TestClient.enter({ commands: [`level ${level}`, ...commands] });
  UIManager.showPanel(UIPanelType.StrategyPanel);
  await client.see('StrategyPanel');
  await client.play();
  return {
    client,
    // A function, like boxes below, so that each call reads the screen as it then is.
    tabs: () => client.texts(client.find('Events')).join(' '),
    async run(...lines: string[]) {
      client.server.command(player.uid, ...lines);
      await client.play();
    },
    async contribute(points: number) {
      client.server.withPlayer(player.uid, (ctx) => {
        // Points go to the last of the episodes at the server's current step; without one, nothing
        // is credited.
        const last = episodes(ctx.step).at(-1);
        if (last) credit(ctx, last, points);
      });
      await client.play();
    },
    boxes: () =>
      findAll('AddedlRewardItem', client.find('Contribution')).map((node) => ({
        state: node.requireComponent(AddedlRewardItem).state,
        x: node.x,
      })),
  };
}

it('opens a phase and an event of which the server tells nothing more', async () => {
  const { client, tabs } = await inStrategy();
  const { switches } = client.server;
  // The phase must go first, since the model drops an event whose phase it does not know. Neither
  // push has a contribution or targets, so the panel lives on the model's defaults, and the 0
  // expected below is one of them.
  switches.push(RoutoType.StrategyPushStrategyInfo, { phaseId: 2 });
  switches.push(RoutoType.StrategyPushEventOpen, { phaseId: 2, eventId: 20101, state: EventState.ON_GOING });
  await client.play();
  await client.tap(findAll('StrategyStageTabItem')[1] ?? '');
  expect([tabs(), client.read('Event')]).toEqual([
    '深渊来信',
    expect.stringMatching(/战略目标 功能开启 .* 0 事件奖励/),
  ]);
});

it('tells an event from its opening to its outcome, and keeps the choice while others open', async () => {
  const { client, tabs, run } = await inStrategy();
  expect(client.read('Event')).toMatch(/站稳脚跟.*长夜电台今天开播.*（0\/120）/);
  // Accepts the full three days or a little less, as the clock may have moved since the event
  // opened.
  expect(client.read('Photo')).toMatch(/剩余时间 (3天 00:00:00|2天 23)/);

  await run('endevent lost');
  // The ended event keeps its tab beside the new one.
  expect(tabs()).toBe('站稳脚跟 已结束 挥师北上');
  expect(client.read('Event')).toMatch(/目标未达成 营地没能连成一线/);
  // An event that is over shows no remaining time.
  expect(client.read('Photo')).not.toMatch(/剩余时间/);

  // The panel stayed with the first event when the second opened, so the test has to move on by
  // hand.
  await client.tap('BtnNext');
  await client.tap('BtnNext');
  expect(client.read('Event')).toMatch(/挥师北上.*作战室第5章/);
  await run('endevent');
  expect(client.read('Event')).toMatch(/目标达成 纵队满员开上冰原.*（40000\/40000）/);
  await client.tap('BtnLast');
  expect(client.read('Photo')).toMatch(/^站稳脚跟/);
});

it('ends the list with a lock until the phase has opened its last event', async () => {
  // With this event as the newest, the phase still has one in store, and the lock stands for it.
  const { client, run } = await inStrategy({ commands: ['event 10301'] });
  const locks = () => findAll('Lock', client.find('Events')).length;
  expect(locks()).toBe(1);
  await run('event 10401');
  expect(locks()).toBe(0);
  // This event belongs to the next phase, which has more to come, so its list ends with a lock
  // again.
  await run('event 20101');
  await client.tap('盟约');
  expect([client.texts(client.find('Events')), locks()]).toEqual([['深渊来信'], 1]);
});

it('opens a box that is reached, once for two taps, and tells what any other holds', async () => {
  const { client, boxes, contribute } = await inStrategy();
  expect(boxes().map(({ state }) => state)).toEqual([Lock, Lock, Lock]);
  await contribute(60);
  // Sixty points reach the first two of the three boxes.
  expect(boxes().map(({ state }) => state)).toEqual([UnGet, UnGet, Lock]);

  const [first, , last] = findAll('AddedlRewardItem');
  if (!first || !last) throw new Error('There are too few boxes');
  const marker = first.requireComponent(AddedlRewardItem);
  // Two clicks in a row, before client.play, so the second comes while the marker still counts as
  // ready. Only one request may go out.
  marker.onBtnEventClick();
  marker.onBtnEventClick();
  await client.play();
  expect(client.sent(RoutoType.StrategyTakeContributionReward)).toHaveLength(1);
  // Taking the first box leaves the second ready, since each box has its own record.
  expect(boxes().map(({ state }) => state)).toEqual([GetAll, UnGet, Lock]);

  // The last box is still locked, so the touch opens the detail panel instead of sending a
  // request.
  await client.tap(last);
  const detail = await client.see('StrategyRewardDetailPanel');
  expect([findAll('CommonGoods', detail).length, detail.activeInHierarchy]).toEqual([6, true]);
  await client.tap('升级军需权限', detail);
  await client.see('PassCheckPanel');
});

it('tells who is too young for the rewards what opens them', async () => {
  const { client, contribute } = await inStrategy({ level: 5 });
  await contribute(100);
  // Finds the box by the number on its flag; 100 points are enough for it, so only the player's
  // level stands in the way.
  await client.tap('20', client.find('Contribution'));
  expect([client.tips, client.sent(RoutoType.StrategyTakeContributionReward)]).toEqual([['星舰达到7级后开放'], []]);
});

it('sets two boxes of one point side by side', async () => {
  const { boxes } = await inStrategy({ commands: ['event 30601'] });
  // The first and the fourth box of this event open at the same point.
  const [first, , , second] = boxes();
  // The bar moves the second by 60, and the bound of 50 leaves some room.
  expect(second?.x).toBeGreaterThan((first?.x ?? 0) + 50);
});

it('is called for on the world view only, rings for news but not for progress, and says when the season is over', async () => {
  const { client, run } = await inStrategy();
  await client.tap('BtnBack');
  // Leaving the panel does not lead to the world view, so the widget is absent until BtnWorld is
  // tapped.
  expect(client.find('StrategyUI')).toBeUndefined();
  await client.tap('BtnWorld');
  const widget = await client.see('StrategyUI');
  expect(client.texts(widget)).toEqual(['赢得战斗，守住营地']);

  const rings = () => client.sounds.filter((sound) => sound === 'complete_tip').length;
  // Half a day passes without a new event, and the sound must not play for that.
  await client.turnClock(DAY_MS / 2);
  expect(rings()).toBe(0);
  await run('event 40101');
  expect(rings()).toBeGreaterThan(0);
  expect(client.texts(widget)[0]).toBe('赢得战斗，站完这一岗');
  await client.tap(widget);
  expect(client.texts(await client.see('Photo'))[0]).toBe('黎明预报');
  await client.tap('BtnBack');
  await run('endevent');
  // Once this event has ended, the widget gives only the notice about the next season.
  expect(client.texts(widget)).toEqual(['敬请期待下一赛季！']);
});
