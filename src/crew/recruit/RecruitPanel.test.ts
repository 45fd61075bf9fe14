/*
 * Plays the recruiting screens from the player's side: each test enters the home scene, opens the
 * panel through `open`, taps keys by name or by text, and compares the texts on screen with the
 * model and with the requests sent. The draws are laid down with `fixLuck` before the pull that
 * uses them, and server answers can be held, refused or pushed through `client.server.switches`.
 * Time moves on when a test plays it or turns the clock, so waits such as `REST_SECONDS` belong to
 * what is tested. The groups cover the random, fixed and limited offers, then the playback of the
 * cards.
 */
import { describe, expect, it } from 'vitest';
import { director } from '@/engine';
import { finger } from '@/engine/headless';
import { ActorCountType, RecruitType, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { HOUR_MS } from '@/runtime/rules/time';
import { ArmyItem, heroLook } from '@/ui/hero';
import { UIManager } from '@/ui/UIManager';
import { counterOf } from '@server/features/player/counters';
import { enterHome } from '@testing/enterHome';
import { fixLuck, promotionTo } from '@testing/features/recruiting';
import { leaveBattle } from '@testing/features/warRoom';
import { findAll } from '@testing/screen';
import { SMALL_CARD } from './result/RecruitSmallCardItem';

/**
 * Stands on a result that may be left. Waiting for it is how the tests know that the playback has
 * come to its end.
 */
const LEAVE = '点击空白处返回';
/** How long a finger has to rest before the next pull. */
const REST_SECONDS = 1.1;
/**
 * Ids from the config tables: four heroes, named by the part they play in the draws below, and one
 * item that fills the cards where no hero is wanted.
 */
const [NORMAL, FIRST_HERO, LEGEND, EPIC, ALLOY_INGOT] = [1012, 1005, 1011, 1048, 122];

/** A player whose first card is behind him, so that every draw is made from the open pool. */
async function open(tab?: RecruitType, commands: string[] = []) {
  // The commands go in with the entry, so the offers they open or the rank they grant are there
  // before the panel is first drawn.
  const game = await enterHome({ commands });
  const { client } = game;
  // Has to happen before the panel opens and before any pull: with the total at 1, the next draw
  // is no longer the player's first.
  await game.onServer((ctx) => void (counterOf(ctx, ActorCountType.RECRUIT_TOTAL_COUNT).count = 1));
  UIManager.showPanel(UIPanelType.RecruitPanel, tab);
  await client.see('RecruitPanel');

  // Gives one string for each node of that name, its texts joined by blanks. No such node gives
  // `[]`, while a node without text gives `['']`; the playback test relies on that difference.
  const read = (name: string) => findAll(name).map((node) => client.texts(node).join(' '));
  // Taps near the left edge at half height, away from cards and keys, and lets the screen react
  // before the test reads it.
  async function tapBeside(): Promise<void> {
    finger.tap({ x: 40, y: director.visibleSize.height / 2 });
    await client.play();
  }
  // Waits for the leaving text first, because a tap during the playback does not close the result.
  async function leaveResult(): Promise<void> {
    await client.see(LEAVE);
    await tapBeside();
  }
  return { ...game, read, tapBeside, leaveResult };
}

describe('the random tab', () => {
  it('goes from free over discounted to the full price, and back with the clock', async () => {
    const { client, read, leaveResult } = await open();
    // Two single pulls follow, so two draws are laid down.
    fixLuck(client.server, 101, ALLOY_INGOT, ALLOY_INGOT);
    expect([...read('BtnOnce'), ...read('BtnMore')]).toEqual(['招募一次 免费', '招募五次 500']);
    await client.tap('BtnOnce');
    await client.see(LEAVE);
    // Half of 100 is 50, which the key calls 5折. The pattern takes hours 11 and 12, since a wait
    // of twelve hours may already have lost a second when it is read.
    expect(read('BtnOnce')[0]).toMatch(/^招募一次 50 100 5折 1[12]:\d\d:\d\d 后免费$/);
    // Without this rest the result's own key would take the next tap for a leftover of the last
    // one and send nothing.
    await client.play(REST_SECONDS);
    await client.tap('招募一次');
    // The first pull was free and went out at once; this one costs gems and is sent after the
    // confirmation.
    await client.tap('确定');
    await leaveResult();
    // The discount is used up, yet the wait for the free pull runs on from the first pull: the
    // paid one does not start it anew.
    expect(read('BtnOnce')[0]).toMatch(/^招募一次 100 1[12]:\d\d:\d\d 后免费$/);
    expect(ModelMgr.RecruitModel.getTotalRedPointNum()).toBe(0);
    // Twelve hours cover the rest of the wait, so the key is free again and the tab counts one red
    // point.
    await client.turnClock(12 * HOUR_MS);
    expect([read('BtnOnce'), ModelMgr.RecruitModel.getTotalRedPointNum()]).toEqual([['招募一次 免费'], 1]);
  });

  it('asks once for a double tap, and again after a refusal', async () => {
    const { client } = await open();
    // The refused pull comes first, to show that a refusal leaves the key usable and does not
    // count as a pull still under way.
    client.server.switches.refuse(RoutoType.RecruitCrew, 2100);
    await client.tap('招募一次');
    expect([client.tips, client.sounds.includes('fail_tip')]).toEqual([['还没有达到招募条件'], true]);
    // With the answer held back, both taps of the pair fall into the time in which the request is
    // open. An answer in between would make the second tap a pull of its own.
    const release = client.server.switches.hold(RoutoType.RecruitCrew);
    await client.tapTwice('招募一次');
    release();
    // One request was refused and one came from the double tap, which makes two; a third would
    // mean that the second tap got through.
    expect(client.sent(RoutoType.RecruitCrew)).toHaveLength(2);
  });

  it('browses the pool: sorted, turned, filtered, and paged through as shown', async () => {
    const { client } = await open();
    await client.tap('船员一览');
    const browser = await client.see('RandomRecruitBrowsePanel');
    // Reads the cards as the eye does, from the top row down and from left to right within a row.
    // `y` grows upwards, hence `b.y - a.y`. The order of the nodes in the tree plays no part.
    const shown = () =>
      findAll('ArmyItem', browser)
        .sort((a, b) => b.y - a.y || a.x - b.x)
        .map((card) => heroLook(card.requireComponent(ArmyItem).getData().HeroID));
    expect(shown()[0]?.quality).toBe(4);
    // Quality is the order at the start, so tapping it again turns the direction and brings
    // quality 1 to the top.
    await client.tap('品质');
    expect(shown()[0]?.quality).toBe(1);
    // Going to the name and back to quality starts that order from its highest again. The three
    // grades are then tapped out of the filter, which leaves the six heroes of quality 4.
    for (const text of ['名称', '品质', '筛选', 'C级', 'B级', 'A级', '确定']) await client.tap(text);
    const legends = shown();
    expect([legends.map(({ quality }) => quality), client.find('FilterMark')?.active]).toEqual([
      [4, 4, 4, 4, 4, 4],
      true,
    ]);

    // The second legend is opened and one step to the right must show the third. That holds if the
    // detail panel pages through the filtered list in its shown order, not through the whole pool.
    await client.tap(legends[1]?.name ?? '');
    await client.tap('BtnRight');
    expect(client.texts(await client.see('HeroDetailPanel'))).toContain(legends[2]?.name);
    await client.tap('BtnBack');
    await client.tap('物品');
    expect(client.texts(client.find('Goods'))).toContain('记忆芯片');
  });
});

// The rank given by `promotionTo(7)` readies offers 3, 1 and 2 and leaves 4 locked, which accounts
// for the red point of 3. Taking offer 3 sends it to the end, behind the locked one: 3, 1, 2, 4
// becomes 1, 2, 4, 3.
it('the fixed tab lists the ready offers, the next one with the player’s rank, then those taken', async () => {
  const { client, read, leaveResult } = await open(RecruitType.FIX, [promotionTo(7)]);
  // Takes the first text of each row from the top down, which is the hero's name, so the rows on
  // screen can be held against the order in the model.
  const rows = () =>
    findAll('FixedRecruitIListtem')
      .sort((a, b) => b.y - a.y)
      .map((row) => client.texts(row)[0]);
  const listed = () => ModelMgr.RecruitModel.getFixedRecruitList().map(({ RecruitCfg }) => RecruitCfg.number);
  expect([listed(), rows()[0], ModelMgr.RecruitModel.getFixedRecruitRedPoint()]).toEqual([[3, 1, 2, 4], '姆本巴', 3]);

  // The search is kept to the list, so that no other 100 on the screen is tapped by mistake.
  await client.tap('100', client.find('FixedOffers'));
  await client.tap('确定');
  await client.see(LEAVE);
  // A fixed offer can be taken once, so its result has no key for a further pull.
  expect([read('BtnOnce'), read('BtnPull')]).toEqual([[], []]);
  await leaveResult();
  expect([listed(), rows()[0]]).toEqual([[1, 2, 4, 3], '黑泽隼']);
  // The locked row ends in the bare word for recruiting: `setData` hands over no price while the
  // offer is locked, and `showPrice` then writes neither a price nor the word for free.
  expect(read('FixedRecruitIListtem')).toContainEqual(expect.stringMatching(/军衔达到少校 当前：中尉 招募$/));
});

describe('the limited tab', () => {
  it('has its tip follow the list, and its red point end with the first look', async () => {
    // No tab is asked for, so the panel opens on the random one and the limited offers still count
    // as unseen.
    const { client, run, read } = await open(undefined, ['open-limited 1', 'open-limited 5']);
    const isEmpty = () => client.find(/^暂无限时招募/) !== undefined;
    expect(ModelMgr.RecruitModel.getLimitedRecruitRedPoint()).toBe(1);
    await client.tap('限时招募');
    // Offer 1 has a squad and shows its poster, offer 5 has a single hero and shows his card. Each
    // row hides its other half, so one of each is found.
    expect([isEmpty(), read('Poster'), read('OfferCard')]).toEqual([false, ['铁壁集结'], ['里顿']]);
    await run('close-limited 1', 'close-limited 5');
    expect([isEmpty(), ModelMgr.RecruitModel.RecruitInfo.promptClosed]).toEqual([true, [1, 5]]);
    // The list fills again and the tip goes, but the red point stays at 0, because the flag set by
    // the first look still holds.
    await run('open-limited 2');
    expect([isEmpty(), ModelMgr.RecruitModel.getLimitedRecruitRedPoint()]).toEqual([false, 0]);
  });

  it('lets no double tap on the last free pull of a result pay for the next', async () => {
    const { client } = await open(RecruitType.PROMPT, ['open-limited 1']);
    fixLuck(client.server, 301, 1010, 1010, 1010);
    await client.tap('BtnPull');
    await client.see(LEAVE);
    // One pull came from the panel and three more taps follow on the result. Two of them use up
    // the free pulls and the last must send nothing, which gives 3 requests for 4 taps.
    for (let taps = 0; taps < 3; taps++) await client.tap('BtnPull');
    expect(client.sent(RoutoType.RecruitCrew)).toHaveLength(3);
  });

  it('asks once before the key that gave free pulls takes gems', async () => {
    const { client } = await open(RecruitType.PROMPT, ['open-limited 1']);
    fixLuck(client.server, 301, 1010, 1010, 1010, 1010, 1010);
    // Taps the keys in turn, waits until the result may be left, rests, and returns the number of
    // requests sent since the start, not just by this call.
    const pullsAfter = async (...keys: string[]) => {
      for (const key of keys) await client.tap(key);
      await client.see(LEAVE);
      await client.play(REST_SECONDS);
      return client.sent(RoutoType.RecruitCrew).length;
    };
    // The steps build on each other: three free pulls, a question answered with no (still 3), one
    // answered with yes (4), and then a pull without any question (5).
    expect(await pullsAfter('BtnPull', 'BtnPull', 'BtnPull')).toBe(3);
    expect(await pullsAfter('BtnPull', 'BtnCancel')).toBe(3);
    expect(await pullsAfter('BtnPull', 'BtnConfirm')).toBe(4);
    expect(await pullsAfter('BtnPull')).toBe(5);
  });

  it('closes its key with the last pull, and takes it from a result when the offer ends', async () => {
    const { client, run, read } = await open(RecruitType.PROMPT, ['open-limited 5']);
    await client.tap('免费招募');
    await client.see(LEAVE);
    // The offer has a single pull, so this second tap meets a closed key and the count of requests
    // stays at 1.
    await client.tap('免费招募');
    expect([read('PullsLeft'), client.sent(RoutoType.RecruitCrew).length]).toEqual([['0/1'], 1]);
    // The offer ends while its result is open: the key goes, the card already drawn stays.
    await run('close-limited 5');
    expect([read('BtnPull'), read('ArmyItem')]).toEqual([[], ['里顿 新']]);
  });
});

describe('the playback', () => {
  it('is left by a touch close to its only card', async () => {
    const { client } = await open();
    fixLuck(client.server, 101, ALLOY_INGOT);
    await client.tap('招募一次');
    await client.see(LEAVE);
    const { width, height } = director.visibleSize;
    // A point 160 left of the middle lies just outside a lone card. It has to count as beside it,
    // so the touch area of the cards may not be as wide as a full row of five.
    finger.tap({ x: width / 2 - 160, y: height / 2 });
    await client.play();
    expect(client.find('RecruitGetCrewPanel')).toBeUndefined();
  });

  it('opens card after card, each new epic or legend behind his reveal, and lets nobody leave before', async () => {
    const { client, read, tapBeside, leaveResult } = await open();
    // The order matters: a reveal on the first card, two cards without one (goods, and a hero
    // already aboard), a second reveal, and a common new hero who turns up without any.
    fixLuck(client.server, 101, LEGEND, ALLOY_INGOT, FIRST_HERO, EPIC, NORMAL);
    await client.tap('招募五次');
    await client.see('阿玛妮', await client.see('RecruitHeroShowPanel'));
    // The reveal comes before its card, so no card may give away the hero yet.
    expect(read('RecruitSmallCardItem')).toEqual([]);
    await client.tap('确定');
    // Both this tap and the next come in the middle of the playback. The first must not leave it
    // and the second must not buy, so the requests stay at 1 and the one card present is still
    // blank.
    await tapBeside();
    await client.tap('招募一次');
    expect([read('RecruitSmallCardItem'), client.sent(RoutoType.RecruitCrew).length]).toEqual([[''], 1]);

    await client.see('梅芙', await client.see('RecruitHeroShowPanel'));
    // Confirming the first reveal let three cards open in a row, up to the epic. The hero who was
    // already aboard is turned into 5 goods and gets no reveal.
    expect(read('RecruitSmallCardItem')).toEqual(['阿玛妮 新', '2 标准合金锭', '韩知夏 已转化 5']);
    // The tip about the converted hero was given, but it must be off the screen by the time the
    // next reveal stands there.
    expect([client.tips, client.find(/已在舰上/)]).toEqual([['【韩知夏】已在舰上，转化为 始源基因液*5'], undefined]);
    await client.tap('确定');
    await client.see(LEAVE);
    expect(read('RecruitSmallCardItem').slice(3)).toEqual(['梅芙 新', '帕科 新']);

    // Whoever has tapped on while the cards turned buys nothing by it.
    fixLuck(client.server, 101, EPIC);
    // The finger goes straight to the key as soon as it is seen, and again half a second later.
    // Both taps come before the finger has rested for long enough, so neither sends a request.
    finger.tap(await client.see('招募一次'));
    await client.play(0.5);
    finger.tapAgain();
    expect(client.sent(RoutoType.RecruitCrew)).toHaveLength(1);
    await client.play(REST_SECONDS);
    await client.tap('招募一次');
    // The tip names him, so his card is face up by then.
    const tip = (await client.see(/梅芙】已在舰上/)).parent?.worldBox;
    // The same epic was new in the last result, so this time he is converted and no reveal holds
    // up his card.
    expect(read('RecruitSmallCardItem')).toEqual(['梅芙 已转化 5']);
    const [card] = findAll('RecruitSmallCardItem');
    // The lower edge of the tip has to lie above the upper edge of the card. `Infinity` makes the
    // comparison fail if the card is not there.
    expect(tip?.y).toBeGreaterThan((card?.worldBox.y ?? Infinity) + SMALL_CARD.height);
    await client.see(LEAVE);
    await leaveResult();
    expect(client.find('RecruitGetCrewPanel')).toBeUndefined();
  });

  it('reaches who has paid and left before the answer', async () => {
    const { client, read } = await open();
    fixLuck(client.server, 101, ALLOY_INGOT);
    // The answer is kept back until the player stands on the main screen, so the result has to
    // open without the panel that asked for it.
    const release = client.server.switches.hold(RoutoType.RecruitCrew);
    await client.tap('招募一次');
    await client.tap('BtnBack');
    await client.see('MainUI');
    release();
    await client.see(LEAVE);
    expect(read('RecruitSmallCardItem')).toEqual(['2 标准合金锭']);
  });

  it('goes on where a battle broke in upon a reveal', async () => {
    const { client, leaveResult } = await open();
    fixLuck(client.server, 101, LEGEND);
    await client.tap('招募一次');
    await client.see('RecruitHeroShowPanel');
    // Leaves for a battle while the reveal is open. Afterwards the same hero must be revealed
    // again, and his card and the recruiting panel must still follow.
    ModelMgr.DungeonModel.reqDungeonBattle(101);
    await leaveBattle(client);
    await client.see('阿玛妮', await client.see('RecruitHeroShowPanel'));
    await client.tap('确定');
    await leaveResult();
    await client.see('RecruitPanel');
  });

  it('takes no tap for the confirmation until the hero has stepped out of the light', async () => {
    const { client } = await open();
    fixLuck(client.server, 101, LEGEND);
    await client.tap('招募一次');
    const confirm = await client.see('确定');
    // Taps the node found earlier and tells whether the reveal is still open. The two calls run in
    // order on one reveal: the tap at once is ignored, the one 1.6 seconds later closes it.
    const isOpenAfterTap = async (seconds: number) => {
      await client.play(seconds);
      finger.tap(confirm);
      await client.play();
      return client.find('RecruitHeroShowPanel') !== undefined;
    };
    expect([await isOpenAfterTap(0), await isOpenAfterTap(1.6)]).toEqual([true, false]);
  });

  it('goes on with the card when the reveal cannot be loaded', async () => {
    const { client, read } = await open();
    // Has to be set before the pull, so that the reveal fails when the playback asks for it. The
    // card must then open by itself, or the player would be stuck.
    client.assets.fail('RecruitHeroShowPanel');
    fixLuck(client.server, 101, LEGEND);
    await client.tap('招募一次');
    await client.see(LEAVE);
    expect(read('RecruitSmallCardItem')).toEqual(['阿玛妮 新']);
  });

  it('of a granted hero offers no pull, and is followed by his goods, ten at a time', async () => {
    const { client, read, leaveResult } = await open();
    // Recording starts before the push, so that no event is missed.
    const pointedOut = client.record(CustomEvents.ShowGetGoodsEff);
    const items = Array.from({ length: 10 }, (_, index) => ({ type: RewardType.ITEM, id: 121 + index, num: 1 }));
    // Ten items and the resource put in third place make eleven rewards. The first panel takes
    // ten, and the last item is left for a second one.
    client.server.switches.push(RoutoType.PushHeroReward, {
      heroInfo: { reward: { type: RewardType.HERO, id: NORMAL, num: 1 }, decompose: false, decomposeRewards: [] },
      rewardInfos: items.toSpliced(2, 0, { type: RewardType.RESOURCE, id: 2, num: 50 }),
    });
    await client.see(LEAVE);
    expect(read('BtnOnce')).toEqual([]);
    await leaveResult();
    await client.see('回炉合金');
    await client.tap('确 定');
    await client.see('粒子储运箱', await client.see('RechargeRewardPanel'));
    // Of the eleven rewards just item 121 and resource 2 are pointed out, together in one event
    // after both panels' goods have been shown.
    expect(pointedOut).toEqual([{ resourceIds: [121, 2] }]);
  });
});
