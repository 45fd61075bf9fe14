import { LineupType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { placeHero } from '@server/features/crew/lineups';
import { takePrice } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { WINDOWS } from './support/browser';
import type { Game } from './support/Game';
import { expect, test } from './support/test';

async function mapAtRest(game: Game, chapter: number): Promise<void> {
  await game.see(['LabChapter', new RegExp(`^第${chapter}章`)]);
  await game.skip(0.5);
  await game.see('ImgProgressFloor');
}

async function openWarRoom(game: Game, chapter = 1): Promise<void> {
  await game.tap('BtnDungeonPanel');
  await mapAtRest(game, chapter);
}

/** From the key that starts the fight back to the map. */
async function win(game: Game, panel = 'StartFightPanel'): Promise<void> {
  await game.tap([panel, 'BtnFight']);
  await game.tap('跳过');
  await game.see(['SettlePanel', /胜/]);
  await game.tap(['SettlePanel', '返回']);
  await game.see('WarRoomPanel');
}

/** From a start panel, by what the screens say. */
async function fieldRecruit(game: Game, cell: string): Promise<void> {
  await game.see(['StartFightPanel', '还有船员没上阵']);
  await game.tap('BtnFormation');
  await game.see(/没上阵，点“编辑”/);
  await game.tap('编辑');
  await game.drag('LineupItem', cell);
  await game.gone('LineupItem');
  await game.tap('查看对阵');
}

test('a new player takes the first five dungeons and the timed one', async ({ game, server }) => {
  test.slow();
  const { uid } = await game.enter(server);
  await openWarRoom(game);
  await game.shot('warroom-first-sight');
  await game.tap('1-1');
  await game.shot('warroom-start');
  await win(game);
  await game.see('1-3');
  await game.skip(1.5);
  await game.see('ImgFlag');
  await game.shot('warroom-first-flag');

  for (const [dungeon, cellOfRecruit] of [
    ['1-2', 'Cell1'],
    ['1-3', 'Cell3'],
    ['1-4'],
    ['1-5', 'Cell5'],
    ['TimePart'],
  ] as const) {
    await game.tap(dungeon);
    if (cellOfRecruit) await fieldRecruit(game, cellOfRecruit);
    await win(game, cellOfRecruit && 'LineUpPanel');
  }
  await game.gone('TimePart');
  await game.shot('warroom-timed-taken');
  expect(server.withPlayer(uid, ({ player }) => Object.values(player.dungeons).map(({ pass }) => pass))).toEqual(
    Array(6).fill(true),
  );
});

test('without stamina a fight is refused, and a link lost on the way to one leaves the game playable', async ({
  game,
  server,
}) => {
  const { uid } = await game.enter(server);
  server.withPlayer(uid, (ctx) => takePrice(ctx, [resourceGoods(ResourceId.PHYSICAL, 60)]));
  await openWarRoom(game);
  await game.tap('1-1');
  await game.see(['BtnCost', '1/0']);
  await game.tap('BtnFight');
  await game.see(['CommonDialogBox', /体力/]);
  await game.shot('warroom-no-stamina');
  await game.tap(['CommonDialogBox', /确\s?[认定]/]);

  server.switches.hold(RoutoType.DungeonBattle);
  await game.tap('1-1');
  await game.tap('BtnFight');
  await game.gone('StartFightPanel');
  server.switches.dropLinks();
  await game.gone('WarRoomPanel');
  await openWarRoom(game);
  await game.tap('1-1');
  await win(game);
});

test('the last dungeon opens the next chapter, and the first stays within reach', async ({ game, server }) => {
  const { uid } = await game.enter(server, { commands: ['road 116'] });
  server.withPlayer(uid, (ctx) => {
    for (const [index, { heroId }] of Object.values(ctx.player.heroInfos).entries()) {
      ctx.push(RoutoType.PushUpdateLineup, placeHero(ctx, LineupType.NORMAL, heroId, index + 1));
    }
  });
  await openWarRoom(game);
  await game.tap('1-16');
  await win(game);
  await game.see(['NewChapterPanel', /^第2章/]);
  await game.skip(1);
  await game.shot('warroom-new-chapter');
  await game.tap('BtnConfirm');
  await mapAtRest(game, 2);
  await game.see('2-1');

  await game.tap('BtnChapterList');
  await game.tap(['ChapterListPanel', /^第3章/]);
  await game.see('通关前一章后开放');
  await game.shot('warroom-chapters');
  await game.tap(['ChapterListPanel', /^第1章/]);
  await mapAtRest(game, 1);
  await game.tap('BtnOpen');
  await game.see(['WarRoomRecordPanel', /攻克了 1-16/]);
  await game.shot('warroom-news');
  await game.tap(['WarRoomRecordPanel', 'BtnClose']);

  await game.tap('1-16');
  await game.tap('全部掉落');
  await game.see('随机掉落');
  await game.shot('warroom-drops');
  await game.tap(['AwardPreviewPanel', 'BtnClose']);
  await game.tap(['StartFightPanel', '记录']);
  await game.see(['FightRecordPanel', '首通']);
  await game.shot('warroom-records');
  await game.tap('BtnCheck');
  await game.tap('跳过');
  await game.see('WarRoomPanel');
});

for (const shape of ['20x9', '4x3'] as const) {
  test.describe(shape, () => {
    test.use({ viewport: WINDOWS[shape] });

    test('the fullest start panel leaves its dungeon and the head of the screen free', async ({ game, server }) => {
      await game.enter(server, { commands: ['road 216'] });
      await openWarRoom(game, 2);
      await game.tap('2-16');
      const panel = await game.see('StartFightPanel');
      await game.shot(`warroom-boss-${shape}`);
      const [key, dungeon] = [await game.see('BtnChapterList'), await game.see('2-16')];
      expect(panel.y - panel.height / 2).toBeGreaterThan(key.y + key.height / 2);
      expect(dungeon.covered).toBe(false);
    });
  });
}
