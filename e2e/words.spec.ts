import { oneTo } from '@/runtime/rules/lists';
import { HOUR_MS } from '@/runtime/rules/time';
import { befriendTalkers } from '@testing/features/mail';
import { WINDOWS } from './support/browser';
import { test } from './support/test';

const FIRST_WORD = 1001;
const FIRST_STONE = 8;

test('a player finds a word in battle, reads a stone, and trades words with a friend', async ({ game, server }) => {
  const player = await game.remember(server);
  const [friend = ''] = server.withPlayer(player.uid, (ctx) => befriendTalkers(ctx, 5));
  await game.start();
  await game.logIn();
  const find = (...ids: number[]) => server.command(player.uid, ...ids.map((id) => `word ${id}`));

  const shotInAllWindows = async (picture: string) => {
    for (const [name, size] of Object.entries(WINDOWS)) {
      await game.resize(size);
      await game.shot(`${picture}-${name}`);
    }
    await game.resize(WINDOWS['16x9']);
  };

  await test.step('the first battle brings one', async () => {
    await game.tap('BtnDungeonPanel');
    await game.tap('1-1');
    await game.tap(['StartFightPanel', 'BtnFight']);
    await game.tap('跳过');
    await game.tap(['SettlePanel', '返回']);
    await game.tap(['WarRoomPanel', 'BtnBack']);
  });

  await test.step('the stone that is to be put together', async () => {
    await game.tap(['ActivityBar_normal', '活动']);
    await game.tap('拾字寻踪');
    await game.see('最旧的石碑');
    await game.shot('words-task');
    await game.tap('预览');
    await game.shot('words-preview');
    await game.tap(['CollectWordPreviewRewardPanel', '确定']);
    await game.tap('我的碎片');
    await game.shot('words-mine');
    await game.tap(['CollectWordMyWordPanel', '确定']);
  });

  await test.step('all of its words are found', async () => {
    find(...oneTo(FIRST_STONE).map((place) => FIRST_WORD - 1 + place));
    await game.tap('缴纳');
    await game.shot('words-hand-in');
    await game.tap(['CollectWordExchangePanel', '确定']);
    await game.see('RewardInfoPanel');
    await game.shot('words-reward');
    await game.tap(['RewardInfoPanel', '确 定']);
    await game.see('灰烬旁的石碑');
    await shotInAllWindows('words-second-stone');
  });

  await test.step('a word goes to a friend, and one comes back', async () => {
    find(FIRST_WORD, FIRST_WORD + 20, FIRST_WORD + 33);
    await game.tap(['CollectWordView', '赠送']);
    await game.shot('words-give');
    await game.tap(['CollectWordGivePanel', 'Words', '太阳']);
    await game.tap('选择');
    await game.shot('words-no-legion');
    await game.tap(['CollectWordReceiverPanel', '好友']);
    await game.tap(['CollectWordReceiverPanel', new RegExp(friend)]);
    await game.shot('words-receiver');
    await game.tap(['CollectWordReceiverPanel', '确定']);
    await game.shot('words-chosen');
    await game.tap('BtnConfirmGive');
    await game.see('赠送成功');
    server.switches.turnClock(30 * HOUR_MS);
    await game.see(['BtnRecord', /\d/]);
    await game.shot('words-answer');
    await game.tap('互赠记录');
    await game.see(/送来$/);
    await game.shot('words-history');
    await game.tap(['CollectWordGiveRecordPanel', '确定']);
    await game.tap(['CollectWordGivePanel', 'BtnClose']);
    // With the new day, another activity has closed.
    await game.tap('拾字寻踪');
  });

  await test.step('the day is done', async () => {
    const words = server.withPlayer(player.uid, ({ tables }) => Object.keys(tables.activityItemCfg).map(Number));
    find(...words, ...words);
    for (let stone = 0; stone < 3; stone++) {
      await game.tap('缴纳');
      await game.tap(['CollectWordExchangePanel', '确定']);
      await game.tap(['RewardInfoPanel', '确 定']);
    }
    await game.see('今日完成的悬赏');
    await shotInAllWindows('words-done');
  });
});
