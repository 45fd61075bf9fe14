import { expect, it } from 'vitest';
import { ItemBatchOperationType } from '@/runtime/config/ClientEnum';
import { ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { getCommonGoodsInfo } from '@/runtime/rules/goods';
import { Util } from '@/runtime/Util';
import { UIManager } from '@/ui/UIManager';
import { ModelClient } from '@testing/ModelClient';

const { Recovey, LegionExchange, MilitaryStore } = ItemBatchOperationType;
const CHOOSER = UIPanelType.ItemUseOrRecoveyPanel;

it('recycling tells the sum beforehand, and that sum comes', async () => {
  const { client } = await ModelClient.start();
  const stack = { uuid: ModelMgr.BackpackModel.getItemUuidByItemId(1101), itemId: 1101, num: 24 };
  UIManager.showHoverPanel(CHOOSER, { panelType: Recovey, isItem: true, itemOrEquipDatas: stack, maxBatchTime: 24 });
  for (let count = 1; count < 7; count++) await client.tap('BtnPlus');
  expect(client.texts()).toEqual(expect.arrayContaining(['回收物资', '数量 7/24', '可获得', '840']));
  await client.tap('确定回收');
  expect([client.tips, client.find('ItemUseOrRecoveyPanel')]).toEqual([['获得 合金*840'], undefined]);
});

it('a piece is sold alone, for the price of its strengthening level', async () => {
  const { client } = await ModelClient.start();
  const [held] = ModelMgr.BackpackModel.getEquipmentData();
  if (!held) throw new Error('The player has no piece');
  const piece = { ...held, strengthenLevel: 3 };
  UIManager.showHoverPanel(CHOOSER, { panelType: Recovey, isItem: false, itemOrEquipDatas: piece, maxBatchTime: 5 });
  await client.tap('最大');
  const prices = Util.getEquipPrice(piece.equipId, 3).map(({ num }) => String(num));
  expect(client.texts(client.find('Yields'))).toEqual(['可获得', ...prices]);
  await client.see('数量 1/1');
  await client.tap('确定回收');
  expect(client.sent(RoutoType.EquipSell)).toEqual([{ Value: piece.equipUuid }]);
});

it.each([
  [LegionExchange, 3, '兑换', 3],
  [MilitaryStore, 3, '购买', 3],
  [MilitaryStore, 0, '购买', 1],
] as const)(
  'store mode %i with at most %i shows the price alone and hands the count back',
  async (panelType, maxBatchTime, key, count) => {
    const { client } = await ModelClient.start();
    const bought: number[] = [];
    const open = () =>
      UIManager.showHoverPanel(CHOOSER, {
        panelType,
        isItem: true,
        itemOrEquipDatas: { itemId: 121, num: 10 },
        costGoodsInfo: getCommonGoodsInfo(RewardType.RESOURCE, ResourceId.BLUE_GEM, 50),
        maxBatchTime,
        clickCb: (count) => bought.push(count),
      });
    open();
    await client.tap('BtnClose');
    open();
    await client.tap('最大');
    expect([client.texts(client.find('Yields')), client.find('拥有')]).toEqual([[String(50 * count)], undefined]);
    await client.tap(key);
    expect([bought, client.sent(RoutoType.UseItems)]).toEqual([[count], []]);
  },
);
