import type { Game } from './support/Game';
import { expect, test } from './support/test';

const UPWARDS_OUT_OF_THE_GRID = { x: 0, y: -0.3 };

const lineupOf = (game: Game) => Promise.all([1, 2, 5].map((cell) => game.read(`Cell${cell}`)));

async function dragByMouse(game: Game, thing: string, place: string): Promise<void> {
  const [from, to, { mouse }] = [await game.see(thing), await game.see(place), game.page];
  await mouse.move(from.x, from.y);
  await mouse.down();
  await mouse.move(to.x, to.y, { steps: 4 });
  await mouse.up();
}

async function openEditor(game: Game): Promise<void> {
  await game.tap('部队');
  await game.tap(['ArmyPanel', '布阵']);
  await game.see('LineupEditor');
}

test('heroes are placed, swapped and taken out by finger or mouse, and stay so after a reload', async ({
  game,
  server,
}) => {
  await game.enter(server, { commands: ['crew 14'] });
  await openEditor(game);
  await game.drag('LineupItem', 'Cell1');
  await game.see('上阵 2/5');
  await dragByMouse(game, 'LineupItem', 'Cell5');
  await game.see('上阵 3/5');
  await game.shot('lineup-editor');

  const [top, front, middle] = await lineupOf(game);
  await game.drag('Cell2', 'Cell5');
  await expect.poll(() => lineupOf(game)).toEqual([top, middle, front]);
  await game.drag('Cell1', UPWARDS_OUT_OF_THE_GRID);
  await game.see('上阵 2/5');

  await game.start();
  await game.logIn();
  await openEditor(game);
  expect(await lineupOf(game)).toEqual(['', middle, front]);
});

test('before a dungeon the troops face the enemy, and the marks follow a move', async ({ dev }) => {
  await dev.open('/dev/lineup');
  await dev.tap('单人关卡');
  await dev.see(['Cell2', 'RestrainLost']);
  await dev.shot('lineup-formation');
  await dev.drag('Cell2', 'Cell3');
  await dev.see(['Cell3', 'RestrainWin']);

  await dev.tap('编辑');
  await dev.skip(0.5);
  await dev.gone('FormationPanel');
  await dev.shot('lineup-editor-dungeon');
  await dev.tap('克制关系');
  await dev.shot('lineup-restraint-chart');
  await dev.tap(['RestraintChart', 'BtnClose']);
  await dev.tap('查看对阵');
  await dev.see('EnemyCell1');
  await dev.tap('BtnBack');

  for (const [wayIn, name] of Object.entries({ 组队关卡: 'team', 竞技场阵容: 'arena', 争霸赛阵容: 'tournament' })) {
    await dev.tap(wayIn);
    await dev.see('LineupEditor');
    await dev.shot(`lineup-${name}`);
    await dev.tap('BtnBack');
  }
});
