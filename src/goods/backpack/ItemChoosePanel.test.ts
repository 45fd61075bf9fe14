import { expect, it } from 'vitest';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { UIManager } from '@/ui/UIManager';
import { ModelClient } from '@testing/ModelClient';

it.each([
  ['nothing', [], '获得 合金*15000'],
  ['the second name, then the third', ['能源', '预备队'], '获得 预备队*2400'],
  ['the second name twice', ['能源', '能源'], '获得 能源*15000'],
  ['the third icon, whose tip is closed again,', ['800', 'BtnClose'], '获得 预备队*2400'],
])('a touch on %s opens the whole stack of three with that choice', async (_, touches, tip) => {
  const { client } = await ModelClient.start();
  const stack = ModelMgr.BackpackModel.getItemData().find(({ itemId }) => itemId === 214);
  if (stack) UIManager.showHoverPanel(UIPanelType.ItemChoosePanel, { itemOrEquipDatas: stack });
  for (const target of touches) await client.tap(target);
  await client.tap('使用');
  expect([client.tips, client.find('ItemChoosePanel')]).toEqual([[tip], undefined]);
});
