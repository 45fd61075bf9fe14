import type { Game } from './support/Game';
import { logInByCode } from './support/logInByCode';
import { expect, test } from './support/test';

const PROLOGUE_SECONDS = 6;
const SCAN_SECONDS = 7;

/** Touches only what is lit, and takes a picture of every step. */
function follower(game: Game, road: string) {
  let pictures = 0;
  const shot = () => game.shot(`guide-${road}-${String(++pictures).padStart(2, '0')}`);
  const follow = () => game.followGuide(shot);

  async function followTo(goal: string): Promise<void> {
    while ((await game.all(goal)).length === 0) {
      await follow();
      // What the touch has opened may still be on its way.
      await game.settle();
    }
  }

  return { shot, follow, followTo };
}

test('a newcomer hears the story, and is led aboard', async ({ game, server }) => {
  const { shot, follow, followTo } = follower(game, 'arrival');
  await game.start();
  await logInByCode(game, server, '13800000002');
  await game.tap('以后再说');
  await game.tap('我已阅读并同意');
  await game.tap('点击开始');
  for (const subtitle of [/母星/, /长夜/]) {
    await game.see(['Prologue', subtitle]);
    await shot();
    await game.skip(PROLOGUE_SECONDS);
  }
  await game.see('DialogPart2');
  await followTo('Prologue');
  await shot();
  await game.skip(PROLOGUE_SECONDS);

  await game.tap('确 认');
  await game.see('BindPanelPanel');
  await game.skip(SCAN_SECONDS);
  await followTo('ChoosePlayerPanel');
  await follow();
  await game.tap('一同启航');
  await follow();
  await game.see(['GuidePanel', 'Light']);
});

test('whoever touches only what is lit wins two dungeons, and goes on by the plans', async ({ game, server }) => {
  const { shot, follow, followTo } = follower(game, 'aboard');
  await game.enter(server, { commands: ['guide'] });
  await game.tap(['SkipPart', 'BtnSkip']);
  await game.see('CommonDialogBox');
  await game.page.goBack();
  await game.gone('CommonDialogBox');
  await test.step('the first dungeon, its officer, and the first plans', async () => {
    await followTo('StartFightPanel');
    await follow();
    await game.tap('BtnSettle');
    await followTo('LineUpPanel');
    await game.hearGuide();
    await shot();
    await game.drag('LineupItem', 'Cell1');
  });

  await test.step('the second dungeon, and on by the plans alone', async () => {
    await followTo('StartFightPanel');
    await follow();
    await follow();
    await game.tap('BtnSettle');
    await game.tap(['SettlePanel', 'BtnBack']);
    await game.tap(['WarRoomPanel', 'BtnBack']);
    await game.tap(['TaskPanel', 'BtnGet']);
    await game.tap(['RewardInfoPanel', 'BtnDone']);
    await game.tap(['TaskPanel', 'BtnBack']);
    expect(await game.read('mainPlanPart')).toContain('舰上有4名船员');
    await shot();
  });
});
