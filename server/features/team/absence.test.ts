import { expect, it, onTestFinished } from 'vitest';
import { TeamShareType, TeamType } from '@/runtime/config/CommonEnum';
import { foundTeam as foundRelicTeam, relicTeams } from '@server/features/activity/relic/teams';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { battleTeams, foundTeam } from './teams';

const TERMS = { levelMin: 1, levelMax: 60, shardType: TeamShareType.SECRET, autoBattle: false, isFirst: false };
const TARGET = { teamType: TeamType.DUNGEON_TEAM, teamTypeValue: { dungeonId: 218 } } as const;

it('after a restart, every team waits a minute for its leader', async () => {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  const [loyal, lost] = [await TestPlayer.join(server), await TestPlayer.join(server)];
  server.game.step((step) => {
    for (const { uid } of [loyal, lost]) {
      foundTeam(step, { target: TARGET, uids: [uid], ...TERMS });
      foundRelicTeam(step, [uid]);
    }
  });
  const leaders = () =>
    server.game.step((step) =>
      [battleTeams, relicTeams].map((kind) => kind.all(step).map(({ leaderUid }) => leaderUid)),
    );

  await server.restart();
  server.switches.turnClock(59_000);
  const both = [loyal.uid, lost.uid];
  expect(leaders()).toEqual([both, both]);
  await loyal.reconnect();
  server.switches.turnClock(1000);
  expect(leaders()).toEqual([[loyal.uid], [loyal.uid]]);
});
