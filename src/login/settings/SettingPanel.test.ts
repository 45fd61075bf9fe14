import { expect, it } from 'vitest';
import { Slider, Toggle, type Node } from '@/engine';
import { finger } from '@/engine/headless';
import { GemCostTipType } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { UIManager } from '@/ui/UIManager';
import { GeneralError } from '@server/core';
import { TestClient } from '@testing/TestClient';
import { percentOf } from './VolumeControl';

async function openPart(title: string, options?: Parameters<typeof TestClient.enter>[0]) {
  const entered = await TestClient.enter(options);
  UIManager.showHoverPanel(UIPanelType.SettingPanel);
  await entered.client.tap(title);
  await entered.client.play(0.3);
  return entered;
}

function partOf<T extends Toggle | Slider>(kind: new () => T, holder: Node | null | undefined): T {
  const [part] = holder?.getComponentsInChildren(kind) ?? [];
  if (!part) throw new Error(`There is no ${kind.name}`);
  return part;
}

const switchOf = (client: TestClient, caption: string) => partOf(Toggle, client.find(caption)?.parent);

it.each([
  [0, '0%'],
  [0.07, '7%'],
  [0.501, '51%'],
  [1, '100%'],
])('a volume of %d reads %s', (volume, label) => expect(percentOf(volume)).toBe(label));

it('a slider is heard and stored while it moves, and clicks once when it is let go', async () => {
  const { client } = await openPart('声音');
  const clicks = () => client.sounds.filter((sound) => sound === 'click').length;
  const before = clicks();
  for (const name of ['Music', 'Effects']) {
    const { node } = partOf(Slider, client.find(name));
    finger.down(node);
    finger.moveBy({ x: node.worldBox.width * (name === 'Music' ? -0.255 : 0.245), y: 0 });
    if (name === 'Music') expect([SoundManager.PlayBGMValue, clicks()]).toEqual([0.3, before]);
    finger.up();
  }
  expect([SoundManager.PlayEffectValue, clicks()]).toEqual([0.8, before + 2]);

  await client.restart();
  await client.logIn();
  UIManager.showHoverPanel(UIPanelType.SettingPanel);
  await client.tap('声音');
  expect(client.texts(client.find('SoundPart'))).toEqual(expect.arrayContaining(['25%', '75%']));
  await client.tap('BtnBack');
  await client.see('消费确认');
  expect(client.find('SoundPart')).toBeUndefined();
});

it('effects stop at once when switched off and click when switched on; both switches are stored', async () => {
  const { client } = await openPart('声音');
  SoundManager.playEffectByID(EffectType.open_1, false, true);
  await client.tap(switchOf(client, '音效').node);
  await client.tap(switchOf(client, '音乐').node);
  expect(client.platform.speaker.plays.filter((play) => play.isPlaying)).toEqual([]);
  expect(ModelMgr.SettingModel.SoundDatas).toMatchObject({ isMusic: false, ismEff: false });

  const heard = client.sounds.length;
  await client.tap(switchOf(client, '音效').node);
  expect(client.sounds.slice(heard)).toEqual(['click']);
});

it('a question that is switched off is not asked, and one that is switched on again is', async () => {
  const { client } = await openPart('消费确认');
  const toggleAndBuy = async () => {
    await client.tap(switchOf(client, '购买体力与军令').node);
    ModelMgr.PlayerModel.onBtnEventAddPhysicalStrength();
    await client.play();
    return [client.sent(RoutoType.BuyPhysical).length, !!client.find('CommonDialogBox')];
  };
  expect(await toggleAndBuy()).toEqual([1, false]);
  expect(await toggleAndBuy()).toEqual([1, true]);
});

it('a question that is switched off and on again before the server has answered stays on', async () => {
  const { client } = await openPart('消费确认');
  const release = client.traffic.hold();
  for (const _ of [1, 2]) await client.tap(switchOf(client, '竞技场挑战').node);
  release();
  await client.play();
  expect(ModelMgr.SettingModel.getTipsIsOpenById(GemCostTipType.ARENA_CHALLENGE)).toBe(true);
});

it('a refused switch returns to the state that the server holds', async () => {
  const { client } = await openPart('消费确认');
  client.server.switches.refuse(RoutoType.SetGemCostTips, GeneralError.NotAllowed);
  await client.tap(switchOf(client, '竞技场挑战').node);
  expect(client.sent(RoutoType.SetGemCostTips)).toEqual([{ [GemCostTipType.ARENA_CHALLENGE]: false }]);
  expect(switchOf(client, '竞技场挑战').isChecked).toBe(true);
});

it('lists the switches that the server has sent and the table knows, by position', async () => {
  const gemstoneRemindCfg = {
    1: { id: 1, position: 3, text: 2700001 },
    4: { id: 4, position: 1, text: 2700004 },
    7: { id: 7, position: 2, text: 2700007 },
  };
  const { client } = await openPart('消费确认', { tables: { gemstoneRemindCfg } });
  expect(client.texts(client.find('购买体力与军令')?.parent?.parent ?? undefined)).toEqual([
    '购买体力与军令',
    '立即完成升级、研究与训练',
  ]);
});

it('shows the account, and its certification as soon as that arrives', async () => {
  const { client, player } = await openPart('账号信息', { name: '林澈', certified: false });
  const shown = () => client.texts(client.find('PlayInfoPart'));
  expect(shown()).toEqual(
    expect.arrayContaining(['林澈', String(player.uid), expect.stringMatching(/^\d+服 \S/), '未认证']),
  );

  await client.tap('前往');
  await client.type('任意姓名', '无名');
  await client.type(/^例如/, '000000199001010000');
  await client.tap('提交认证');
  expect(shown()).toContain('已认证');
  expect(shown()).not.toContain('前往');
});

it('changing the account asks first, then leads back to the login', async () => {
  const { client } = await openPart('账号信息');
  await client.tap('切换账号');
  await client.tap('确定', await client.see('CommonDialogBox'));
  await client.see('NoticePanel');
  expect(ModelMgr.PlayerModel.getPlayerData()).toBeNull();
});
