/*
 * Checks that a double tap sends its request once, and that quick taps on different things are all
 * sent. Each entry of `ERRANDS` sets up a player, leads him to a screen and names the taps and the
 * deeds that must follow. One test body runs them all and compares only the deeds that come after
 * the way there. The last test covers the opposite risk, a guard so strict that it swallows taps
 * on other things while replies are held back.
 */
import { expect, it } from 'vitest';
import {
  ActivityType,
  IntegralType,
  MailTemplateId,
  MailType,
  PlanStatusType,
  ResourceId,
  RewardType,
} from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import type { PlayerStep } from '@server/core';
import { cardOf } from '@server/features/people/people';
import { giveGoods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { askFriendship } from '@server/features/social/friends/friends';
import { sendLetter } from '@server/features/social/mail/letters';
import { deliver } from '@server/features/social/mail/mailbox';
import { TALKERS } from '@server/features/social/talkers/talkers';
import { credit } from '@server/features/strategy/efforts';
import { episodes } from '@server/features/strategy/storyline';
import { enterHome } from '@testing/enterHome';
import { findAll, type Target } from '@testing/screen';

type Client = Awaited<ReturnType<typeof enterHome>>['client'];

/**
 * The parts run in a fixed order: `commands` on entering, `before` on the server, `way` on the
 * client, then the taps one after another.
 */
interface Errand {
  commands?: string[];
  before?(ctx: PlayerStep): void;
  /** He looks at what he taps on the way there. */
  way: (client: Client) => unknown;
  /** Each is tapped twice: the first that is found, or the first in something. */
  taps: (Target | [within: string, Target])[];
  /** All that costs, gives or moves something. */
  sends: object[];
}

/**
 * With three letters, one is still there after the first is deleted, so a second deletion would
 * have something to hit and would show as another deed.
 */
const letters = ({ step, player: { uid } }: PlayerStep) => {
  const basicInfo = cardOf(step, TALKERS[0] ?? 0);
  for (const title of ['一', '二', '三'])
    deliver(step, uid, { mailType: MailType.NORMAL, title, text: '信', basicInfo });
};

/**
 * Two letters carry goods, so taking both would show: the expected `mailIds` has room for exactly
 * one id.
 */
const gifts = ({ step, player: { uid } }: PlayerStep) => {
  const goods = [resourceGoods(ResourceId.ALLOY, 5)];
  for (const rank of [1, 2]) sendLetter(step, uid, MailTemplateId.ARENA_SYMPATHY_REWARD, { params: [rank], goods });
};

const askers = ({ step, player: { uid } }: PlayerStep) =>
  TALKERS.slice(0, 3).forEach((talker) => askFriendship(step, talker, uid));

/**
 * Lifts each task of the activity to its configured goal and marks its reward as not yet taken.
 * The items are changed before the event goes out, so it carries the new state. An activity
 * without tasks gives an empty list.
 */
const reached = (activityId: number) => (ctx: PlayerStep) => {
  const items = Object.values(ctx.player.activityTasks[activityId] ?? {});
  for (const item of items)
    Object.assign(item, { value: item.configValue, planStatus: PlanStatusType.QUEST_NOT_TAKE_REWARD });
  ctx.emit('activityTasksMoved', { activityId, items });
};

/**
 * Credits the newest episode, the last in the list; with no episodes it does nothing.
 */
const contributed = (ctx: PlayerStep) => {
  const last = episodes(ctx.step).at(-1);
  if (last) credit(ctx, last, 100);
};

/**
 * Returns a function, so the panel opens when the test calls `way` and not while the table is
 * being built.
 */
const show = (type: UIPanelType.EmailPanel | UIPanelType.FriendInvitePanel | UIPanelType.StrategyPanel) => () =>
  UIManager.showPanel(type);

/**
 * Waits for the panel first and then seeks the tab inside it, so the same words elsewhere on the
 * screen are not tapped.
 */
const showActivity = (activityType: ActivityType, tab: string) => async (client: Client) => {
  UIManager.showPanel(UIPanelType.CommonActivityPanel, { activityType });
  await client.tap(tab, await client.see('CommonActivityPanel'));
};

/**
 * The key completes the test's name, as in "deleting a letter by double taps is done once".
 */
const ERRANDS: Record<string, Errand> = {
  'deleting a letter': {
    before: letters,
    way: show(UIPanelType.EmailPanel),
    taps: ['删除'],
    sends: [{ route: RoutoType.DeleteMails }],
  },
  'collecting a letter': {
    before: letters,
    way: show(UIPanelType.EmailPanel),
    taps: [['LetterDetail', '收藏']],
    sends: [{ route: RoutoType.CollectionMail }],
  },
  "taking a letter's goods": {
    before: gifts,
    way: async (client) => {
      UIManager.showPanel(UIPanelType.EmailPanel);
      await client.tap('系统', await client.see('EmailPanel'));
    },
    taps: ['领 取'],
    sends: [{ route: RoutoType.TakeMailsReward, body: { mailIds: [expect.any(Number)] } }],
  },
  'agreeing to a request': {
    before: askers,
    way: show(UIPanelType.FriendInvitePanel),
    taps: ['BtnAgree'],
    sends: [{ route: RoutoType.FriendAgree }],
  },
  'refusing a request': {
    before: askers,
    way: show(UIPanelType.FriendInvitePanel),
    taps: ['BtnRefuse'],
    sends: [{ route: RoutoType.FriendRefuse }],
  },
  'looking at the requests': {
    before: askers,
    way: (client) => client.tap('BtnFriend'),
    taps: ['BtnInvite'],
    sends: [],
  },
  'closing the chat': { way: (client) => client.tap('BtnChat'), taps: ['BtnCloseChat'], sends: [] },
  'claiming a task': {
    commands: ['activity 305 open'],
    before: reached(305),
    way: showActivity(ActivityType.DAILY, '练兵'),
    taps: ['BtnGet'],
    sends: [{ route: RoutoType.TakeActivityPlanReward }],
  },
  'taking a target, when the next is reached too': {
    commands: ['buy 201'],
    way: showActivity(ActivityType.WELFARE, '累计充值'),
    taps: ['领 取'],
    sends: [{ route: RoutoType.TakeActivityPlanReward }],
  },
  'exchanging points': {
    commands: ['activity 1001 open'],
    before: (ctx) => giveGoods(ctx, [{ type: RewardType.ACTIVITY_INTEGRAL, id: IntegralType.TOURNAMENT, num: 5000 }]),
    way: showActivity(ActivityType.DAILY, '积分兑换'),
    taps: ['BtnBuy', 'BtnConfirm'],
    sends: [{ route: RoutoType.ActivityExchange, body: { buyCount: 1 } }],
  },
  'joining others at the relics': {
    way: showActivity(ActivityType.DAILY, '遗迹探险'),
    taps: ['加入'],
    sends: [{ route: RoutoType.ExpeditionJoinTeam }],
  },
  'founding a team at the relics': {
    way: showActivity(ActivityType.DAILY, '遗迹探险'),
    taps: ['创建队伍'],
    sends: [{ route: RoutoType.ExpeditionCreateTeam }],
  },
  'buying supplies for money': {
    way: showActivity(ActivityType.WELFARE, '补给包'),
    taps: ['BtnBuy', 'BtnPay'],
    sends: [{ route: RoutoType.BuyGood }],
  },
  'opening a box of the storyline': {
    commands: ['level 8'],
    before: contributed,
    way: show(UIPanelType.StrategyPanel),
    taps: ['AddedlRewardItem'],
    sends: [{ route: RoutoType.StrategyTakeContributionReward }],
  },
};

it.each(Object.entries(ERRANDS))(
  '%s by double taps is done once',
  async (_, { commands, before, way, taps, sends }) => {
    const { client, onServer } = await enterHome({ commands });
    if (before) await onServer(before);
    await way(client);
    await client.play(1);
    // Counted after the way there, so that deeds sent on it stay out of the comparison.
    const past = client.traffic.deeds.length;
    for (const tap of taps) {
      // A pair such as `['LetterDetail', '收藏']` waits for the first and seeks the second inside
      // it; a plain target is sought without such a bound.
      const [within, target] = Array.isArray(tap) ? [await client.see(tap[0]), tap[1]] : [undefined, tap];
      await client.see(target, within);
      // The thing is looked up once, before the first tap, so both taps are aimed at it even if
      // the first one changes the screen.
      await client.tapTwice(findAll(target, within)[0] ?? '');
      // Gives the screen time to follow before the next target is sought, as with 'BtnConfirm'
      // after 'BtnBuy'.
      await client.play(1);
    }
    // Arrays must match in length, so a second request fails the test and an empty `sends` allows
    // no deed at all. The objects may name just some of a deed's fields.
    expect(client.traffic.deeds.slice(past)).toMatchObject(sends);
  },
);

// Each case offers several things that share one route, so a guard that blocked the whole route
// until its reply came would let only the first tap through.
it.each([
  {
    what: 'boxes of the storyline',
    commands: ['level 8'],
    before: contributed,
    way: show(UIPanelType.StrategyPanel),
    thing: 'AddedlRewardItem',
    route: RoutoType.StrategyTakeContributionReward,
  },
  {
    what: 'tiers of a fund',
    commands: ['road 517', 'buy 201'],
    way: showActivity(ActivityType.WELFARE, '征程基金'),
    thing: 'WelfareAchieveItem',
    route: RoutoType.TakeActivityPlanReward,
  },
])('three $what in a row are all asked for on a slow link', async ({ commands, before, way, thing, route }) => {
  const { client, onServer } = await enterHome({ commands });
  if (before) await onServer(before);
  await way(client);
  await client.see(thing);
  // The three are picked before the first tap, so later changes to the screen do not alter which
  // ones are tapped.
  for (const each of findAll(thing).slice(0, 3)) {
    // Set before each tap, so that the request it causes finds the route held.
    client.server.switches.hold(route);
    await client.tap(each);
  }
  // Also fails if fewer than three things were found, since there is one tap for each.
  expect(client.sent(route)).toHaveLength(3);
});
