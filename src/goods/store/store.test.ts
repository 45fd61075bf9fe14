import { describe, expect, it } from 'vitest';
import { EditBox } from '@/engine';
import { finger } from '@/engine/headless';
import { ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Encode } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { Pressable } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { DAY_MS } from '@server/core';
import { enterHome } from '@testing/enterHome';
import { findAll } from '@testing/screen';
import { TEST_START } from '@testing/TestServer';
import type { RandomStoreItem } from './messages';

const held = (id: ResourceId) => ModelMgr.PlayerModel.getActorResource(id).cur;

describe('the supplies store', () => {
  const [GENE_FLUID, ORIGIN_FLUID, SCRAP_ALLOY] = [4, 5, 8];
  const OFFER: RandomStoreItem[] = [
    { itemId: GENE_FLUID, buyTime: 0, discount: 3000 },
    { itemId: ORIGIN_FLUID, buyTime: 0, discount: 1500 },
    { itemId: 404, buyTime: 0, discount: 0 },
    { itemId: SCRAP_ALLOY, buyTime: 0, discount: 0 },
  ];
  const cards = () => findAll('MilitaryStoreItem');

  async function openStore() {
    const home = await enterHome();
    await home.onServer(({ player }) => void (player.supplies = structuredClone(OFFER)));
    await home.client.tap('BtnMilitaryStore');
    await home.client.see('MilitaryStoreItem');
    return home;
  }

  it('shows discount and quota, and closes an entry that is bought out', async () => {
    const { client } = await openStore();
    expect(cards().map((card) => client.texts(card))).toEqual([
      ['10', '精纯基因液', '限购：2/2', '-30%', '200', '购买', '140'],
      ['5', '始源基因液', '限购：1/1', '-15%', '375', '购买', '319'],
      ['5', '回炉合金', '购买', '50'],
    ]);

    await client.tap('BtnBuy', cards()[0]);
    await client.tap('BtnAll');
    await client.tap('BtnConfirm');
    await client.see('RewardInfoPanel');
    expect(held(ResourceId.BLUE_GEM)).toBe(720);
    expect(ModelMgr.BackpackModel.getTotalCount(RewardType.EQUIP_MATERIAL, 104)).toBe(20);
    expect(cards().map((card) => client.find('BtnBuy', card)?.requireComponent(Pressable).closed)).toEqual([
      true,
      false,
      false,
    ]);
    expect(client.texts(cards()[0])).toContain('限购：0/2');
  });

  it('brings itself up to date when it comes back into view', async () => {
    const { client, onServer } = await openStore();
    UIManager.showPanel(UIPanelType.BackpackPanel);
    await client.see('BackpackPanel');
    await onServer(({ player }) => void player.supplies.pop());
    await client.tap('BtnBack');
    expect(cards()).toHaveLength(2);
  });

  it('offers as many of an unlimited entry as the gems pay for, and then the exchange', async () => {
    const { client } = await openStore();
    for (const most of [20, 1]) {
      await client.tap('BtnBuy', cards()[2]);
      await client.tap('BtnAll');
      await client.see(`数量 ${most}/${most}`);
      await client.tap('BtnConfirm');
    }
    await client.see('ExchangePanel');
    expect(held(ResourceId.BLUE_GEM)).toBe(0);
  });

  it('fetches the new offer when the time is up, and asks again while the server is behind', async () => {
    const { client } = await openStore();
    const asked = () => client.sent(RoutoType.MilitaryStoreGetRandomStore).length;
    await client.tap('BtnBuy', cards()[0]);
    await client.turnClock(DAY_MS);
    await client.until(() => cards().length === 8);
    expect([client.find('ItemUseOrRecoveyPanel'), client.tips]).toEqual([undefined, ['补给站刚到了新货，请重新挑选']]);
    expect(asked()).toBe(2);

    const stale = Encode(RoutoType.MilitaryStoreGetRandomStore, { nextTime: TEST_START, list: [] });
    client.server.switches.sendFrame(stale);
    client.server.switches.sendFrame(stale);
    await client.play(3);
    expect([asked(), cards().length]).toEqual([3, 8]);
  });
});

describe('the gem exchange', () => {
  async function openExchange() {
    const home = await enterHome();
    const { client } = home;
    await client.tap('BtnAdd', client.find('blueGems'));
    const panel = await client.see('ExchangePanel');
    const shown = () =>
      [...client.texts(client.find('Gems', panel)), ...client.texts(client.find('RedGems', panel))].filter((text) =>
        /\d/.test(text),
      );
    return { ...home, shown };
  }

  it('keeps the amount between 0 and the red gems held', async () => {
    const { client, shown } = await openExchange();
    for (const [typed, key, amount] of [
      ['180', null, '100'],
      ['100', 'BtnPlus', '100'],
      ['7.9', 'BtnPlus', '8'],
      ['-3', 'BtnMinus', '0'],
      ['many', null, '0'],
      ['5', 'BtnAll', '100'],
    ] as const) {
      await client.type('RedGems', typed);
      if (key) await client.tap(key);
      expect(shown(), typed).toEqual(['100', amount, amount]);
    }
  });

  it('leaves alone what is being typed as other goods come in', async () => {
    const { client, run } = await openExchange();
    await client.tap('RedGems');
    const box = (await client.see('RedGems')).requireComponent(EditBox);
    box.text = '';
    await run('give resource 5 1');
    expect(box.text).toBe('');
  });

  it('sends no empty amount, stays open, and follows the red gems', async () => {
    const { client, shown, run } = await openExchange();
    const isGrey = () => client.find('BtnExchange')?.gray;
    await client.tap('BtnExchange');
    await client.type('RedGems', '60');
    await client.tap('BtnExchange');
    expect(shown()).toEqual(['40', '40', '40']);
    await client.tap('BtnExchange');
    expect(client.tips).toEqual(['请先选择要兑换的红晶数量', '兑换成功', '兑换成功']);
    expect([held(ResourceId.BLUE_GEM), isGrey()]).toEqual([1100, true]);
    await run('give resource 1 5');
    expect(isGrey()).toBe(false);
  });

  it('takes no press that comes with a late answer for another wish', async () => {
    const { client } = await openExchange();
    await client.type('RedGems', '20');
    const release = client.traffic.hold();
    await client.tap('BtnExchange');
    await client.play(1.2);
    release();
    await client.play(0.1);
    finger.tapAgain();
    await client.play(1);
    expect(held(ResourceId.RED_GEM)).toBe(80);
    await client.tap('BtnExchange');
    expect(held(ResourceId.RED_GEM)).toBe(60);
  });
});
