import { expect, test, vi } from 'vitest';
import { ScrollView, trustMarkup } from '@/engine';
import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import { GemCostTipType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RoutoType } from '@/runtime/net/RoutoType';
import { RuntimeText } from '@/runtime/RuntimeText';
import { caption } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { ModelClient } from '@testing/ModelClient';
import { CommonDialogBox } from './CommonDialogBox';
import type { CommonDialogBoxData, CommonTipsData } from './CommonDialogBoxData';
import { askToConfirm, askToSpendGems, forceToConfirm } from './confirm';

const { MILITARY_BUY } = GemCostTipType;
const [A, B] = [trustMarkup('甲'), trustMarkup('乙')];
const question = (text: number, onConfirm = () => {}) => ({ text, onConfirm });
const tips = (Content: CommonTipsData) => ({ Type: CommonDialogBoxType.CommonTips, Content }) as const;

const skill = (level: number): CommonDialogBoxData => ({
  Type: CommonDialogBoxType.CommonSkillActiveTips,
  Content: {
    OutBattleSkillCfg: { level, name: RuntimeText.TroopsArmored, desc: RuntimeText.HurtEnergy, cost: '[[1,2,30]]' },
  },
});

async function start() {
  const { client } = await ModelClient.start();
  const open = (data: CommonDialogBoxData) => {
    UIManager.showHoverPanel(UIPanelType.CommonDialogBox, data);
    return client.see('CommonDialogBox');
  };
  return { client, open };
}

test('the box shows what its record asks for', async () => {
  const { client, open } = await start();
  const option = { ContentText: B, OptionType: MILITARY_BUY };
  const cases: [CommonDialogBoxData, string][] = [
    [{ ...tips({ Text: A }), Title: '' }, '提示|甲|取消|确定'],
    [
      { ...tips({ Text: A, HideBtnCancel: true, BtnConfirmName: '重试' }), Title: '题', ShowBtnExitGame: true },
      '题|甲|退出游戏|重试',
    ],
    [tips({ Text: A, Mode2: option }), '提示|乙|不再提示|取消|确定'],
    [tips({ Mode1: { MainText: A, SubText: B }, Mode2: option }), '提示|甲|乙|取消|确定'],
    [skill(1), '提示|花费 30 蓝晶，激活“装甲”？|[装甲]能量|取消|确定'],
    [skill(2), '提示|花费 30 蓝晶，将“装甲”升至2级？|[装甲]能量|取消|确定'],
  ];
  for (const [data, expected] of cases) {
    expect(client.texts(await open(data)).join('|')).toBe(expected);
    await client.tap('BtnClose');
  }
});

test.each([
  ['BtnConfirm', 'confirm'],
  ['BtnCancel', 'cancel'],
  ['BtnClose', 'closed'],
])('%s closes the box and calls %s alone', async (key, expected) => {
  const { client, open } = await start();
  const calls: string[] = [];
  const Content = { ConfirmEvent: () => calls.push('confirm'), CancelEvent: () => calls.push('cancel') };
  await open({ ...tips(Content), ClosedEvent: () => calls.push('closed') });
  await client.tap(key);
  expect([calls, client.find('CommonDialogBox')]).toEqual([[expected], undefined]);
});

test('the way back of a browser takes no answer, also where the second key stands for one', async () => {
  const { client, open } = await start();
  const answer = vi.fn();
  const Content = { BtnCancelName: '立即出战', ConfirmEvent: answer, CancelEvent: answer };
  (await open(tips(Content))).requireComponent(CommonDialogBox).onWayBack();
  await client.play();
  expect([answer.mock.calls, client.find('CommonDialogBox')]).toEqual([[], undefined]);
});

test('a long text scrolls from its top within the screen, a short one rests', async () => {
  const { client, open } = await start();
  const long = (await open(tips({ Text: trustMarkup('行\n'.repeat(40)) }))).requireComponent(ScrollView);
  expect([long.offset.y, long.node.worldBox.y > 0]).toEqual([0, true]);
  await client.drag(long.node, { by: { x: 0, y: 100 } });
  expect(long.offset.y).toBeGreaterThan(50);
  await client.tap('BtnClose');
  expect((await open(tips({ Text: A }))).requireComponent(ScrollView).maxOffset.y).toBe(0);
});

test('an open box keeps its question, but gives way to a forced one and to what its answer asks', async () => {
  const { client } = await start();
  const spend = vi.fn();
  askToConfirm(question(UIText.Owned, spend));
  askToConfirm(question(UIText.UseLevel));
  await client.see(caption(UIText.Owned));
  expect(client.texts()).not.toContain(caption(UIText.UseLevel));

  forceToConfirm(question(RuntimeText.NotConnected, () => askToConfirm(question(UIText.LevelLimit))));
  await client.see(caption(RuntimeText.NotConnected));
  expect([client.find('BtnClose'), client.find('BtnCancel')]).toEqual([undefined, undefined]);

  await client.tap('BtnConfirm');
  await client.see(caption(UIText.LevelLimit));
  expect(spend).not.toHaveBeenCalled();
});

test('"don\'t ask again" counts only when it is ticked and confirmed, and then skips the box', async () => {
  const { client } = await start();
  const spend = vi.fn();
  for (const keys of [['BtnConfirm'], ['Option', 'BtnCancel'], ['Option', 'BtnConfirm']]) {
    expect(client.sent(RoutoType.SetGemCostTips)).toEqual([]);
    askToSpendGems(MILITARY_BUY, question(UIText.Owned, spend));
    for (const key of keys) await client.tap(key);
  }
  expect(client.sent(RoutoType.SetGemCostTips)).toEqual([{ [MILITARY_BUY]: false }]);
  askToSpendGems(MILITARY_BUY, question(UIText.Owned, spend));
  await client.play();
  expect([spend.mock.calls.length, client.find('CommonDialogBox')]).toEqual([3, undefined]);
});
