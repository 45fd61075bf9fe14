/*
 * Follows one player from joining a team of others to founding one, filling it, fighting and
 * finding the battle in the records. The page does the touching, while the server's clock is
 * turned from here to fill the team. Each step goes on from the screen and the team that the one
 * before left behind.
 */
import { battleTeams } from '@server/features/team/teams';
import { fieldCrew } from '@testing/features/fieldCrew';
import { test } from './support/test';

const SEATS = 6;
/** Seconds: the page learns of a turned clock with its next heartbeat. */
const UNTIL_CLOCKS_AGREE = 10;

test("a team is founded at a chapter's end, fills with bots and wins", async ({ game, server }) => {
  const { uid } = await game.remember(server, { name: '北辰', commands: ['level 4', 'road 217', 'exp 20000'] });
  // Done between `remember` and `start`, so the crew is in place before the client logs in.
  server.withPlayer(uid, fieldCrew);
  await game.start();
  await game.logIn();

  await test.step('others are gathering already', async () => {
    await game.tap('BtnDungeonPanel');
    await game.see('ImgProgressFloor');
    await game.tap('BtnLast');
    await game.tap('组队');
    await game.tap(['StartFightPanel', 'BtnFight']);
    await game.see('Members');
    await game.shot('team-list');
    // A string has to match a whole text, so this doesn't hit longer ones such as 点击加入队伍.
    await game.tap('加入');
    await game.see('退出');
    await game.shot('team-member');
  });

  await test.step('the own team fills', async () => {
    await game.tap('创建队伍');
    await game.tap(['CommonDialogBox', '确定']);
    await game.see('CreateTeamPanel');
    await game.shot('team-creation');
    await game.tap('确 定');
    await game.tap('邀请');
    await game.shot('team-share');
    await game.tap(['ShareMessagePanel', /世界/]);
    await game.tap(/发\s*送/);
    await game.see('点击加入队伍');
    await game.shot('team-invitation');
    // Turns the clock until the team is full: with 4 members, 4 < 6 holds and it is turned again,
    // with 6 it stops. A player without a team counts as 6, which ends the loop too.
    while (server.game.step((step) => battleTeams.of(step, uid)?.uids.length ?? SEATS) < SEATS)
      server.switches.turnClock(5000);
    await game.skip(UNTIL_CLOCKS_AGREE);
    await game.see(['OnTeamTips', /^00:/]);
    await game.shot('team-shortcut');
    await game.tap('BtnReturn');
    await game.tap('BtnMoveDown');
    await game.see(/^作战将于/);
    await game.shot('team-full');
  });

  await test.step('the battle, and the team in the records', async () => {
    await game.tap(['TeamListPanel', 'BtnFight']);
    await game.tap('跳过');
    await game.see(['MutilSettlePanel', '北辰']);
    await game.skip(2);
    await game.shot('team-result');
    await game.tap(['MutilSettlePanel', '返回']);
    await game.tap('组队');
    await game.tap(['StartFightPanel', '记录']);
    await game.tap('BtnHandle');
    await game.see('FightSpreadRecordPanel');
    await game.shot('team-record');
  });
});
