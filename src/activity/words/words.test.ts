import { describe, expect, it } from 'vitest';
import { ActivityType, RedDotType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { setRedDot } from '@server/features/player/redDots';
import { enterHome } from '@testing/enterHome';
import { befriendTalkers } from '@testing/features/mail';

const [SUN, TREE] = [1001, 1004];
const ACTIVITY = 701;

async function openWords(...commands: string[]) {
  const home = await enterHome({ commands });
  UIManager.showPanel(UIPanelType.CommonActivityPanel, { activityType: ActivityType.DAILY });
  await home.client.tap('拾字寻踪', await home.client.see('CommonActivityPanel'));
  await home.client.see('CollectWordView');
  return home;
}

it('the tab counts its reasons, and the view takes the daily one away', async () => {
  const { client, run, onServer } = await openWords();
  const count = () => ModelMgr.ActivityModel.isShowRedPointByID(ACTIVITY);
  expect([count(), client.sent(RoutoType.ActorClearRedDot)]).toEqual([0, [{ value: RedDotType.DAILY_WORD_COLLECT }]]);
  await onServer((ctx) => setRedDot(ctx, RedDotType.WORD_COLLECT_ITEM_GIVING_HISTORY, 7));
  expect([count(), client.texts(client.find('BtnGive'))]).toEqual([1, ['赠送', '7']]);
  for (let id = SUN; id < SUN + 8; id++) await run(`word ${id}`);
  expect(count()).toBe(2);
  await client.see('缴纳');
});

it('a day that brings another task closes the question whether to hand in', async () => {
  const { client } = await openWords();
  const { taskInfo } = ModelMgr.ActivityCollectWordModel.SubModelData;
  UIManager.showHoverPanel(UIPanelType.CollectWordExchangePanel, taskInfo.taskId);
  await client.see('CollectWordExchangePanel');
  client.server.switches.push(RoutoType.CollectWordPushWordCollectReset, { ...taskInfo, taskId: taskInfo.taskId + 3 });
  await client.play();
  expect([client.find('CollectWordExchangePanel'), client.tips.at(-1)]).toEqual([
    undefined,
    expect.stringContaining('石碑换了一块'),
  ]);
});

describe('giving', () => {
  async function openGifts() {
    const home = await openWords(`word ${SUN}`, `word ${TREE}`);
    const { client, onServer } = home;
    let friend = '';
    await onServer((ctx) => void ([friend = ''] = befriendTalkers(ctx, 2)));
    await client.tap('BtnGive');
    const panel = await client.see('CollectWordGivePanel');
    const choose = async (...taps: string[]) => {
      await client.tap('BtnReceiver');
      const picker = await client.see('CollectWordReceiverPanel');
      for (const target of [...taps, '确定']) await client.tap(target, picker);
    };
    return { ...home, panel, friend, choose };
  }

  it('the last of a word leaves the list and the choice', async () => {
    const { client, panel, friend, choose } = await openGifts();
    await client.tap('太阳', panel);
    await choose('好友', friend);
    await client.tap('BtnConfirmGive');
    await client.tap('BtnConfirmGive');
    expect(client.texts(client.find('Words', panel))).toEqual(['大树', '1']);
    expect([client.sent(RoutoType.CollectWordGivingItem).length, client.tips.at(-1)]).toEqual([1, '赠送成功']);
  });

  it('a choice ends with its tab, and a confirmed nobody takes the place of the earlier receiver', async () => {
    const { client, panel, friend, choose } = await openGifts();
    await choose('好友', friend);
    expect(client.texts(panel)).toContain(friend);
    await choose('好友', friend, '军团成员', '好友');
    expect(client.texts(panel)).toContain('还没有选择');
    expect(client.texts(panel)).not.toContain(friend);
  });
});
