/*
 * Checks the bars over the ship's rooms, the list of build slots, the celebration of a new level
 * and the masks of locked rooms in a running client. withBuilds prepares a home with two
 * affordable upgrades and starts those that a case names. Time is moved in two ways: turnClock
 * jumps over long waits, while play and until let animations and timers run.
 */
import { describe, expect, it, vi } from 'vitest';
import { trustMarkup } from '@/engine';
import { GemCostTipType, ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { palette } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { facilitiesAboard, setFacilityLevel } from '@server/features/starship/facilities';
import { enterHome } from '@testing/enterHome';
import { findAll } from '@testing/screen';
import type { TestClient } from '@testing/TestClient';
import { ConsoleStateBar } from './ConsoleStateBar';
import { LoadEngineStateBar } from './LoadEngineStateBar';

const BAR = 'ConsoleStateBar';
const QUEUES = 'FacilityBuildQueuePanel';
const RICH = ['give resource 5 9000000', 'give resource 6 9000000', 'give resource 2 100'];
/** Their next levels take 44 minutes and 2 minutes 40 seconds. */
const [SLOW, QUICK] = [201, 101];
/**
 * One level below the targets that the list shows later: 17 leads to Lv.18 and 4 to Lv.5.
 */
const TWO_READY = [...RICH, 'level 30', `facility ${SLOW} 17`, `facility ${QUICK} 4`];

/**
 * Without ids it gives the same rich home with no build running. The game plays on after each
 * request, so the builds start one after another.
 */
async function withBuilds(...facilityIds: number[]) {
  const game = await enterHome({ commands: TWO_READY });
  for (const facilityId of facilityIds) {
    ModelMgr.ConsoleModel.onReqMsgStartLevelupFacility({ facilityId, buyQueue: true });
    await game.client.play();
  }
  return game;
}

describe("the bridge's bar", () => {
  it('counts down the build that ends first, and the slots', async () => {
    // The slow build starts first, yet the bar shows the quick one, as it ends first. When its 160
    // seconds are over, the slow one's remaining 41 minutes or so take its place, and the second
    // slot stays held.
    const { client } = await withBuilds(SLOW, QUICK);
    expect(client.read(BAR)).toMatch(/^00:02:\d\d 2\/2$/);
    await client.turnClock(160_000);
    await client.play(1.1);
    expect(client.read(BAR)).toMatch(/^00:4\d:\d\d 1\/2$/);
  });

  it('learns of a build that has ended during a lost link', async () => {
    const { client } = await withBuilds(QUICK);
    const logins = client.record(CustomEvents.RoleDataTaken);
    // The link is dropped before the server's clock moves, so the client learns of the finished
    // build from the data of its new login.
    client.server.switches.dropLinks();
    client.server.switches.turnClock(160_000);
    await client.until(() => logins.length);
    // One lamp: a single build fits into the slot that the home starts with, so buyQueue bought no
    // second.
    expect([client.read(BAR), findAll('Lamp').length]).toEqual(['空闲', 1]);
  });

  it('calls for work again and again, until there is none left', async () => {
    const { client, home, onServer } = await enterHome();
    const { AnimIdle } = home.node.requireComponent(ConsoleStateBar);
    let calls = 0;
    AnimIdle.finished.add(() => calls++);
    await client.until(() => calls === 2, 'two calls', 51);
    await onServer((ctx) => {
      for (const { key, maxLv } of facilitiesAboard(ctx)) setFacilityLevel(ctx, key, maxLv);
    });
    // The new levels may open functions, whose announcements have to pass first. The count covers
    // this wait too, so a call during it would also fail the case.
    await client.until(() => !ModelMgr.UnlockModel.CacheUnlockData.length, 'the announcements', 200);
    await client.play(35);
    expect(calls).toBe(2);
  });
});

describe('the list of slots', () => {
  const rows = (client: TestClient) => findAll('FacilityBuildQueueItem').map((row) => client.texts(row).join(' '));

  it('sells one slot to a double tap, and leads from an idle one to the console', async () => {
    const { client } = await withBuilds();
    ModelMgr.SettingModel.onReqSetGemCostTips({ [GemCostTipType.EXTRA_FACILITY_QUEUE]: false });
    await client.tap(BAR);
    await client.play(0.3);
    // The second tap must not buy the third slot as well; that row stays locked at 800.
    await client.tapTwice('解锁');
    expect(rows(client)).toEqual(['建造队列 空闲中 前往', '建造队列 空闲中 前往', '建造队列 未解锁 解锁 800']);
    await client.tap('前往');
    await client.see('ConsolePanel');
    expect(client.find(QUEUES)).toBeUndefined();
  });

  it('finishes builds: with particles where they suffice, with gems always after a question', async () => {
    const { client } = await withBuilds(SLOW, QUICK);
    ModelMgr.SettingModel.onReqSetGemCostTips({ [GemCostTipType.FACILITY_TECHNOLOGY_UPGRADE]: false });
    await client.tap(BAR);
    expect(rows(client).map((row) => row.split(' ', 2).join())).toEqual([
      '军营,Lv.18',
      '资源仓库,Lv.5',
      '建造队列,未解锁',
    ]);
    // Two taps send one request: one build is completed with particles at once, the other opens a
    // question about gems. That question comes although its tip was switched off above.
    for (const row of findAll('FacilityBuildQueueItem').slice(0, 2)) await client.tap('加速', row);
    expect(client.sent(RoutoType.ImmediateCompletion)).toHaveLength(1);
    await client.tap('立即完成');
    await client.tap('确定');
    expect([SLOW, QUICK].map((id) => ModelMgr.ConsoleModel.getFacilityLevelByID(id))).toEqual([18, 5]);
  });
});

it("the engine's bar comes with load, turns red with the lock, and goes with both", async () => {
  const { client, home, run } = await enterHome();
  const { label } = home.node.requireComponent(LoadEngineStateBar).countdown;
  expect(client.read('EngineLoad')).toBeNull();
  await run(`give resource ${ResourceId.ENGINE_LOAD} 90`);
  expect([client.read('EngineLoad'), label.color]).toEqual([expect.stringMatching(/^引擎负载 00:0[23]/), palette.text]);
  await run(`give resource ${ResourceId.ENGINE_LOAD} 6000`);
  expect([client.read('EngineLoad'), label.color]).toEqual([expect.stringMatching(/^引擎过热 03:2/), palette.alert]);
  // Four hours outlast the lock's three hours and some twenty minutes, so load and lock are both
  // gone.
  await client.turnClock(4 * 3_600_000);
  expect(client.read('EngineLoad')).toBeNull();
});

it("the ship's new level is celebrated once, when nothing else asks for attention", async () => {
  const { client, run } = await enterHome({ commands: ['level 9'] });
  await client.play(1);
  // A player with no stored level counts as having seen the present one, so the first visit
  // celebrates nothing.
  expect(client.read('Celebration')).toBeNull();
  await client.tap(BAR);
  await run('level 10');
  await client.play(1);
  // The open list lies over the home, so the celebration waits until it is closed.
  expect(client.read('Celebration')).toBeNull();

  UIManager.closeHoverPanelByType(UIPanelType.FacilityBuildQueuePanel);
  await client.until(() => client.read('Celebration'), 'the celebration', 60);
  expect(client.read('Celebration')).toMatch(/^星舰升级 Lv.10 上阵人数 5 6 /);
  await client.until(() => !client.read('Celebration'));
  await client.tap('舰桥');
  await client.play(2);
  expect(client.find('Celebration')).toBeUndefined();
  // A second rise shows that the next level is celebrated again, and that a touch ends it before
  // its time.
  await run('level 11');
  await client.tap('Celebration');
  expect(client.find('Celebration')).toBeUndefined();
});

it('the celebration comes after a lesson, not between two of its steps, and before the news', async () => {
  const { client, run } = await enterHome({ commands: ['level 9'] });
  await client.play(1);
  const lesson = vi.spyOn(UIManager.GuideManager, 'isOnScreen', 'get').mockReturnValue(true);
  await run('level 10');
  // ShipRise looks every 0.2 seconds and needs two free looks in a row. A gap of 0.15 is too short
  // for two. As 0.7 + 0.15 is 0.05 more than four looks, the gaps shift against the looks from
  // round to round and meet them at different points.
  for (const seconds of [0.4, 0.7, 0.7, 0.7, 0.7]) {
    await client.play(seconds);
    lesson.mockReturnValue(false);
    await client.play(0.15);
    lesson.mockReturnValue(true);
  }
  expect(client.find('Celebration')).toBeUndefined();
  lesson.mockReturnValue(false);
  UIManager.CommonTipsManager.showNews(trustMarkup('news'));
  await client.see('Celebration');
  // The news is held back while the celebration has its turn, so it isn't among the tips yet.
  expect(client.tips).not.toContain('news');
});

it("a room's mask lifts only when its function has been announced", async () => {
  const { client, run } = await enterHome({ commands: ['facility 301'] });
  const masks = () => ['ResearchRoom', 'Barracks', 'AuctionRoom'].filter((room) => client.find(`${room}Mask`));
  await run('facility 201');
  // The research room is open from the start and has no mask. The barracks are unlocked by now but
  // keep theirs until the announcement.
  expect(masks()).toEqual(['Barracks', 'AuctionRoom']);
  await client.until(() => masks().length === 1);
  expect(masks()).toEqual(['AuctionRoom']);
});
