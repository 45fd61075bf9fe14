/*
 * Plays short errands in the client with every decisive key tapped twice, and checks that this
 * sends no more than single taps should. Each day has a server and a player of its own: commands
 * and `before` prepare him, and the client restarts and logs in only afterwards. The errands of a
 * day then run on that one client in their written order, so a later one may rest on the panel and
 * the state that an earlier one left. After each errand, the routes sent and the foremost panel
 * are held against its `sends` and `leaves`.
 */
import { expect, it, onTestFinished } from 'vitest';
import {
  ActorCdType,
  ActorCountType,
  BattleWarType,
  GemCostTipType,
  MapCampType,
  TeamType,
} from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RoutoType } from '@/runtime/net/RoutoType';
import { MINUTE } from '@/runtime/rules/time';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';
import { ask } from '@server/career/ask';
import type { PlayerStep } from '@server/core';
import { fileApplication } from '@server/features/legion/applications';
import { freeBots } from '@server/features/legion/botLife';
import { namedLegion } from '@server/features/legion/directory';
import { invite } from '@server/features/legion/invitations';
import { requireLegion } from '@server/features/legion/legions';
import { addCooldown } from '@server/features/player/cooldowns';
import { counterOf } from '@server/features/player/counters';
import { openWar } from '@server/features/war/course';
import { settleItem } from '@server/features/world/holdings';
import { fieldCrew } from '@testing/features/fieldCrew';
import { LEGION_WAIT, READY, VETERAN } from '@testing/features/wars';
import { findAll, type Target } from '@testing/screen';
import { TestClient } from '@testing/TestClient';
import { standingClock, TestServer } from '@testing/TestServer';

type RouteName = keyof typeof RoutoType;

interface Errand {
  /**
   * Given where an errand starts afresh: all panels are closed before it is called. An errand
   * without it goes on from the screen that the one before it left, so it can't be moved or run
   * alone.
   */
  open?(): void;
  /** On the way there he looks at what he taps. */
  way?: Target[];
  /** Each of these is tapped twice. */
  twice: Target[];
  /** All that it costs, gives or moves. */
  sends: RouteName[];
  /** What he has before him in the end. */
  leaves: keyof typeof UIPanelType | '';
}

interface Day {
  /**
   * Run ahead of `before`, which may count on their result, as with the legion that
   * `requireLegion` asks for.
   */
  commands: string[];
  /** On the server, while he is away. */
  before(ctx: PlayerStep): void;
  /**
   * Their order matters: 'dissolving it' needs the team that 'founding a team' made. The names are
   * kept in written order as long as none of them is a whole number.
   */
  errands: Record<string, Errand>;
}

/** Where a list loses a row, another takes its place. */
const uppermost = (target: Target) => findAll(target).sort((a, b) => b.worldBox.y - a.worldBox.y)[0] ?? target;

/**
 * Wrapped in functions, so that a panel opens when its errand begins and not while the table below
 * is being built.
 */
const show = {
  arena: () => UIManager.showPanel(UIPanelType.ArenaPanel),
  legions: () => UIManager.showPanel(UIPanelType.LegionPanel),
  ownLegion: () => UIManager.showPanel(UIPanelType.MyLegionPanel),
  wars: () => UIManager.showHoverPanel(UIPanelType.LegionWarPanel),
  rank: () => UIManager.showPanel(UIPanelType.MilitaryRankPanel),
  teams: () =>
    UIManager.showHoverPanel(UIPanelType.TeamListPanel, {
      teamType: TeamType.DUNGEON_TEAM,
      teamTypeValue: { dungeonId: 218 },
    }),
};

/**
 * Each key begins the name of a test of its own, and no state passes from one day to another.
 */
const DAYS: Record<string, Day> = {
  'in the arena, in a team and with his rank': {
    commands: [...VETERAN, 'road 416', 'open 5', 'give resource 10 9000'],
    before(ctx) {
      fieldCrew(ctx);
      ctx.player.arena.ifSetArenaLineup = true;
      ctx.player.gemCostTips[GemCostTipType.ARENA_CHALLENGE] = false;
      // With the count at 10, the first errand expects the challenge key to send `BuyPlayerCount`
      // instead of a challenge.
      Object.assign(counterOf(ctx, ActorCountType.ARENA_CHALLENGE_COUNT), { count: 10 });
      // This wait of five minutes is what 'buying off the wait' ends by `ClearPlayerCd`. The same
      // key is expected to challenge only in the last errand, after both the purchases and the end
      // of the wait.
      addCooldown(ctx, ActorCdType.ARENA_CHALLENGE_CD, 5 * MINUTE, 1);
    },
    errands: {
      'buying a challenge by the key that challenges': {
        open: show.arena,
        twice: ['BtnChallenge'],
        sends: ['BuyPlayerCount'],
        leaves: 'ArenaPanel',
      },
      'buying another': { twice: ['addBtn'], sends: ['BuyPlayerCount'], leaves: 'ArenaPanel' },
      'buying off the wait': { twice: ['冷却'], sends: ['ClearPlayerCd'], leaves: 'ArenaPanel' },
      "taking a rank's box": {
        open: show.rank,
        way: ['确 定'],
        twice: ['BtnBox'],
        sends: ['TakeSupply'],
        leaves: 'RewardInfoPanel',
      },
      'founding a team': {
        open: show.teams,
        twice: ['创建队伍', '确 定'],
        sends: ['WarRoomCreateTeam'],
        leaves: 'TeamListPanel',
      },
      'dissolving it': { twice: ['解散', '确定'], sends: ['WarRoomDestroyTeam'], leaves: 'TeamListPanel' },
      challenging: { open: show.arena, twice: ['BtnChallenge'], sends: ['ArenaChallengr'], leaves: '' },
    },
  },

  'among the legions': {
    commands: ['facility 1 8', 'open 3'],
    before(ctx) {
      // Several invitations and applications, because a list with a single row would be empty
      // after the first tap. With more, another row can move under the finger, and a second tap
      // that counted would show up as a second request.
      for (const legionId of [1, 4, 5]) invite(ctx.step, namedLegion(ctx.step, legionId), ctx.player.uid);
      for (const value of [7, 8, 9]) ask(ctx, RoutoType.ApplyJoinLegion, { value });
    },
    errands: {
      'withdrawing an application': {
        open: show.legions,
        way: ['申请列表'],
        twice: ['撤销申请'],
        sends: ['LegionDeleteApply'],
        leaves: 'LegionPanel',
      },
      applying: { way: ['军团列表'], twice: ['申请'], sends: ['ApplyJoinLegion'], leaves: 'LegionPanel' },
      'accepting an invitation': {
        way: ['邀请列表'],
        twice: ['接受邀请'],
        sends: ['LegionProcessInvite'],
        leaves: 'MainUI',
      },
    },
  },

  'at the head of a legion': {
    commands: [...VETERAN, 'legion found', 'legion bots 4', 'legion exp 900000', 'give resource 11 9000'],
    before(ctx) {
      const legion = requireLegion(ctx);
      // Up to three applicants: one is agreed to and one refused, which leaves a third row for the
      // second tap of the refusal to fall on.
      for (const { uid } of freeBots(ctx.step, legion).slice(0, 3)) fileApplication(ctx.step, legion, uid);
    },
    errands: {
      'looking at a member, whose place another takes': {
        open: show.ownLegion,
        way: ['TabMembers'],
        twice: ['BtnOperate', '个人信息'],
        sends: [],
        leaves: 'PlayerInfoPanel',
      },
      'appointing him': {
        open: show.ownLegion,
        way: ['TabMembers', 'BtnOperate', '任命职位', '精英'],
        twice: ['保 存'],
        sends: ['LegionSetPosition'],
        leaves: 'MyLegionPanel',
      },
      'removing him': {
        way: ['BtnOperate'],
        twice: ['移出军团', '确定'],
        sends: ['LegionKickMember'],
        leaves: 'MyLegionPanel',
      },
      'agreeing to one applicant': {
        way: ['管理'],
        twice: ['审核', '同意'],
        sends: ['LegionProcessApply'],
        leaves: 'LegionCheckPanel',
      },
      'refusing one': { twice: ['拒绝'], sends: ['LegionProcessApply'], leaves: 'LegionCheckPanel' },
      'raising the legion': {
        open: show.ownLegion,
        twice: ['BtnLevel', '升 级'],
        sends: ['LegionLevelUp'],
        leaves: 'LegionLevelPanel',
      },
      'spending contribution': {
        open: show.ownLegion,
        twice: ['商店', '兑换', 'BtnConfirm'],
        sends: ['LegionBuyGoods'],
        leaves: 'LegionStorePanel',
      },
    },
  },

  'at war': {
    commands: [...VETERAN, 'legion found', 'legion bots 4'],
    before({ step, player }) {
      const [itemId, legionId] = [201, player.basicInfo.legionId];
      settleItem(step, itemId, { camp: MapCampType.HUMEN, legionId: 0 });
      // The war is dated back by all of `LEGION_WAIT` and half of `READY`. Were they 600 and 300,
      // it would have been opened 750 before now, so he finds it already under way and stands in
      // the middle of the second span, not at its edge.
      const at = step.now - LEGION_WAIT - READY / 2;
      openWar(step, { kind: BattleWarType.LEGION_WAR, itemId, founderUid: player.uid, legionId, at });
    },
    errands: {
      joining: { open: show.wars, twice: ['加入战争'], sends: ['LegionWarJoinWar'], leaves: 'LegionWarPanel' },
      'removing a member': {
        way: ['点击进入战场', '查看'],
        twice: ['移除'],
        sends: ['LegionWarKickWar'],
        leaves: 'LegionWarMemberListPanel',
      },
      'leaving again': {
        way: ['BtnClose'],
        twice: ['退出战场'],
        sends: ['LegionWarExitWar'],
        leaves: 'LegionWarPanel',
      },
    },
  },
};

it.each(Object.entries(DAYS))('%s a double tap does no more than one', async (_, { commands, before, errands }) => {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  const client = await TestClient.create({ server });
  const { uid } = await client.remember({ commands });
  // Changed before the restart, so that the client learns of it at its login and holds no older
  // state.
  server.withPlayer(uid, before);
  await client.restart();
  await client.logIn();

  // Looks a route up backwards, from its value to its name in `RoutoType`. An unknown route gives
  // undefined, which matches no entry of `sends` and so fails the errand.
  const nameOf = (route: string) => Object.entries(RoutoType).find(([, other]) => other === route)?.[0];
  for (const [name, { open, way = [], twice, sends, leaves }] of Object.entries(errands)) {
    if (open) UIManager.closeAllPanels();
    open?.();
    for (const target of way) await client.tap(target);
    // Counted after the way is done, so that only what the double taps send is held against
    // `sends`.
    const earlier = client.traffic.deeds.length;
    for (const target of twice) {
      await client.see(target);
      // Looked up only once `see` has found the target, as it may stand on a panel that the tap
      // before has opened. Of several rows with the same key, the one with the greatest y is
      // taken.
      await client.tapTwice(uppermost(target));
    }
    // Half a second for answers to arrive and panels to change before either is looked at.
    await client.play(0.5);
    const sent = client.traffic.deeds.slice(earlier).map(({ route }) => nameOf(route));
    // In battle no panel is asked for, and the missing name is compared as an empty one. That is
    // how `challenging` says that it ends in a battle.
    const screen = SceneMgr.isInBattle ? undefined : UIManager.uiPanelManager.foremost?.UIPanelType;
    // Soft, so that the remaining errands still run after a failure, with `name` telling which one
    // failed. Order and number both count: if 'buying another' sent `BuyPlayerCount` twice, two
    // entries would stand against one.
    expect.soft([sent, screen ? UIPanelType[screen] : ''], name).toEqual([sends, leaves]);
  }
});
