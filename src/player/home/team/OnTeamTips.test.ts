import { expect, test, vi } from 'vitest';
import { TeamShareType, TeamType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { required } from '@/runtime/rules/records';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import type { TeamListPanelParam } from '@/team/messages';
import { UIManager } from '@/ui/UIManager';
import type { Step } from '@server/core';
import { battleTeams, dismiss, dissolve, foundTeam, infoOf, type Team } from '@server/features/team/teams';
import { enterHome } from '@testing/enterHome';
import { findAll } from '@testing/screen';

const P = UIPanelType;
const GOALS = [P.WarRoomPanel, P.TeamListPanel, P.LegionWarPanel, P.OccupyPostPanel];
const DUNGEON: TeamListPanelParam = { teamType: TeamType.DUNGEON_TEAM, teamTypeValue: { dungeonId: 218 } };
const FORTRESS: TeamListPanelParam = {
  teamType: TeamType.FORTRESS_TEAM,
  teamTypeValue: { fortressId: 101, fortressPage: 1, fortressIndex: 6, monsterForcesId: 9820113 },
};
const TERMS = { levelMin: 1, levelMax: 60, shardType: TeamShareType.SECRET, autoBattle: false, isFirst: false };

async function engaged(target: TeamListPanelParam | null, legionWarId: number, panels = GOALS) {
  const game = await enterHome({ panels });
  if (target)
    await game.onServer((ctx) => {
      const team = foundTeam(ctx.step, { target, uids: [ctx.player.uid], ...TERMS });
      ctx.push(RoutoType.WarRoomPushTeamInfo, infoOf(ctx.step, team));
    });
  const end = game.client.server.now() + 330_000;
  const wars = {
    legionWarId,
    legionWarCountDownTime: end,
    campWarId: 6,
    campWarCountDownTime: end,
    campWarLigaturesId: 301,
  };
  await game.onServer((ctx) => ctx.push(RoutoType.ActorPushActorBattleId, wars));
  const shortcut = await game.client.see('OnTeamTips');
  return { ...game, says: () => game.client.texts(shortcut).join(' ') };
}

test.each([
  {
    to: 'a dungeon team',
    team: DUNGEON,
    war: 5,
    says: /^组队中 返回 队伍$/,
    opens: [
      [P.WarRoomPanel, 218],
      [P.TeamListPanel, DUNGEON],
    ],
  },
  { to: 'a fortress team', team: FORTRESS, war: 5, says: /^组队中 返回 队伍$/, opens: [[P.TeamListPanel, FORTRESS]] },
  { to: 'a legion war', team: null, war: 5, says: /^05:\d\d 返回 战场$/, opens: [[P.LegionWarPanel, undefined]] },
  { to: 'a post', team: null, war: 0, says: /^05:\d\d 返回 战场$/, opens: [[P.OccupyPostPanel, 301]] },
])('the shortcut leads back to $to, and hides there', async ({ team, war, ...expected }) => {
  const { client, opened, says } = await engaged(team, war);
  expect(says()).toMatch(expected.says);
  await client.tap('BtnReturn');
  await client.play(1);
  expect([opened, says()]).toMatchObject([expected.opens, '']);
  for (const [type] of opened) UIManager.closeHoverPanelByType(type);
  expect(says()).toMatch(expected.says);
});

test.each<[string, (step: Step, team: Team, uid: number) => void, tip: string]>([
  ['is sent away', dismiss, '队长请你离开了队伍'],
  ['loses his leader', (step, team) => dissolve(step, team), '队伍已解散'],
])('whoever %s learns why the shortcut has gone', async (_, end, tip) => {
  const { client, player, onServer, says } = await engaged(DUNGEON, 0);
  await onServer(({ step }) => {
    const team = required(battleTeams.of(step, player.uid), 'his team');
    end(step, team, player.uid);
  });
  await client.until(() => client.tips.includes(tip));
  expect(says()).not.toContain('组队中');
});

test('the shortcut turns a war room that is open to the dungeon', async () => {
  const { client } = await engaged(DUNGEON, 0, [P.TeamListPanel]);
  await client.tap('作战室');
  await client.see('WarRoomPanel');
  expect(client.find('StartFightPanel')).toBeUndefined();
  await client.tap('BtnReturn');
  await client.see('StartFightPanel');
});

test.each(['PassCheckPanel', 'TechnologyPanel', 'TaskPanel', 'MilitaryCcollegePanel'] as const)(
  'the shortcut covers no word of %s',
  async (screen) => {
    const { client } = await engaged(DUNGEON, 0);
    const key = await client.see('BtnReturn');
    UIManager.showPanel(P[screen]);
    await client.see(screen);
    await client.play(1);
    const box = key.worldBox;
    const covered = findAll(/\S/).filter(({ lineage, worldBox: { x, y, width, height } }) => {
      const isApart = x > box.x + box.width || x + width < box.x || y > box.y + box.height || y + height < box.y;
      return !isApart && !lineage.includes(key);
    });
    expect(covered.flatMap((node) => client.texts(node))).toEqual([]);
  },
);

test('the shortcut stays out of a battle, whatever panels come and go in it', async () => {
  const { client, says } = await engaged(DUNGEON, 0);
  const inBattle = vi.spyOn(SceneMgr, 'IsBattleScene').mockReturnValue(true);
  EventMgr.emit(CustomEvents.RunSceneOver);
  UIManager.showHoverPanel(P.PlayerInfoPanel);
  await client.see('PlayerInfoPanel');
  const during = says();
  inBattle.mockRestore();
  EventMgr.emit(CustomEvents.RunSceneOver);
  expect([during, says()]).toEqual(['', '组队中 返回 队伍']);
});
