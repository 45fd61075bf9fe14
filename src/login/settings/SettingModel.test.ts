import { expect, it } from 'vitest';
import { MusicType } from '@/runtime/config/ClientEnum';
import { GemCostTipType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { ModelClient } from '@testing/ModelClient';

it('a question is off before the login, on for a new player, and off once the server has agreed', async () => {
  const game = await ModelClient.create();
  const asks = () => ModelMgr.SettingModel.getTipsIsOpenById(GemCostTipType.MILITARY_BUY);
  expect(asks()).toBe(false);
  await game.logIn();
  ModelMgr.SettingModel.onReqSetGemCostTips({ [GemCostTipType.MILITARY_BUY]: false });
  expect(asks()).toBe(true);
  await game.client.settle();
  expect(asks()).toBe(false);
});

it('sound settings reach the sound manager of the next start', async () => {
  const { client } = await ModelClient.create();
  ModelMgr.SettingModel.setSoundDataBuyType(MusicType.VMusic, 0.3);
  ModelMgr.SettingModel.setSoundDataBuyType(MusicType.IsMEff, false);
  await client.restart();

  expect(ModelMgr.SettingModel.SoundDatas).toEqual({ isMusic: true, musicValue: 0.3, ismEff: false, mEffValue: 1 });
  expect([SoundManager.PlayBGMValue, SoundManager.AllowPlayEffect]).toEqual([0.3, false]);
});
