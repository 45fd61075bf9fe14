import { describe, expect, it, vi } from 'vitest';
import { Button } from '@/engine';
import { EquipStatus, PropType, ResourceId, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { getCommonGoodsInfo } from '@/runtime/rules/goods';
import { palette } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { equipIdOf } from '@content/goods/armoury';
import { ModelClient } from '@testing/ModelClient';
import { mount } from '@testing/mount';
import { CommonGoods, GoodsIcon } from './CommonGoods';
import { CommonGoodsIconAndNum, GoodsIconAndNum } from './CommonGoodsIconAndNum';
import { goodsLook, goodsOfDrop } from './goodsLook';
import { PriceLine, PriceLineView } from './PriceLine';

const alloy = (num: number) => getCommonGoodsInfo(RewardType.RESOURCE, ResourceId.ALLOY, num);
const hero = getCommonGoodsInfo(RewardType.HERO, 1005, 1);

const piece = (strengthenLevel: number, status: EquipStatus) =>
  getCommonGoodsInfo(RewardType.EQUIP, equipIdOf('登陆卡宾枪'), 1, {
    strengthenLevel,
    status,
    mainProp: { propType: PropType.KINETIC_ATTACK, propValue: 1 },
    secondaryProps: {},
  });

describe('the goods icon', () => {
  it('keeps nothing of the record before', async () => {
    const { client } = await ModelClient.start();
    const icon = mount(CommonGoods, <GoodsIcon />);
    const steps = [
      [alloy(5), ['5']],
      [piece(3, EquipStatus.UNLOCK), ['+3']],
      [alloy(0), []],
      [piece(0, EquipStatus.ORIGINAL), ['?']],
      [hero, []],
      [alloy(7), ['7']],
    ] as const;
    for (const [goods, texts] of steps) {
      icon.refreshGoods(goods);
      expect(client.texts(icon.node)).toEqual(texts);
      expect([icon.NormalPart.active, icon.HeroPart.active]).toEqual([goods !== hero, goods === hero]);
    }
    expect(icon.equipTypeIcon.frame).toBe('');
  });

  it.each([RewardType.ITEM, RewardType.EQUIP, RewardType.HERO])(
    'is an empty frame for unknown goods of kind %d',
    async (type) => {
      const { client } = await ModelClient.start();
      const icon = mount(CommonGoods, <GoodsIcon showName />);
      icon.refreshGoods(piece(3, EquipStatus.ORIGINAL));
      icon.refreshGoods({ ...piece(3, EquipStatus.ORIGINAL), type, id: 987_654 });
      expect([icon.qualityBg.frame, icon.icon.frame, client.texts(icon.node)]).toEqual(['Kit/cell-empty', '', []]);
    },
  );

  it('asks for its tip, or leaves the touch to its cell', async () => {
    const { client } = await ModelClient.start();
    const tips = client.record(CustomEvents.ShowCommonTips);
    let cellTaps = 0;
    const icon = mount(
      CommonGoods,
      <Button width={300} height={120} onClick={() => cellTaps++}>
        <GoodsIcon scale={0.5} showTips={false} />
      </Button>,
    );
    icon.refreshGoods(alloy(5));
    await client.tap('5');
    icon.setShowTipsState(true);
    await client.tap('5');
    expect([cellTaps, tips]).toEqual([1, [{ data: alloy(5), worldPos: { x: 667, y: 375 }, size: 52 }]]);
  });

  it("opens a hero's details in place of a tip", async () => {
    const { client } = await ModelClient.start();
    const tips = client.record(CustomEvents.ShowCommonTips);
    const show = vi.spyOn(UIManager, 'showHoverPanel').mockImplementationOnce(() => {});
    mount(CommonGoods, <GoodsIcon />).refreshGoods(hero);
    await client.tap('CommonGoodsOfHero');
    const details = { heroDatas: [{ heroId: hero.id }], curIndex: 0, showingPanelType: 5 };
    expect([show.mock.calls, tips]).toEqual([[[UIPanelType.HeroDetailPanel, details]], []]);
    show.mockRestore();
  });

  it('plays the effect of its quality with the burst', async () => {
    const { client } = await ModelClient.start();
    const effects = [0, 1, 2, 3, 4].map((quality) => {
      const icon = mount(CommonGoods, <GoodsIcon />);
      icon.showEffectByQuality(quality);
      return icon.effect;
    });
    await client.until(() => effects.every(({ children }) => children.length === 2));
    const endings = effects.map(({ children }) => children.map(({ name }) => name.split('_').at(-1)).sort());
    expect(endings).toEqual(['bai', 'bai', 'lan', 'zi', 'jin'].map((colour) => [colour, 'zhakailizi'].sort()));
  });
});

it('a price is met by exactly what is owned', async () => {
  const { client } = await ModelClient.start();
  const owned = ModelMgr.PlayerModel.getActorResource(ResourceId.ALLOY).cur;
  const [line, icon] = [mount(PriceLine, <PriceLineView />), mount(CommonGoods, <GoodsIcon />)];
  icon.refreshGoods(alloy(1));
  expect([line.setData(alloy(owned)), icon.refreshNumWithColor(owned)]).toEqual([true, true]);
  expect([line.setData(alloy(owned + 1)), icon.refreshNumWithColor(owned + 1)]).toEqual([false, false]);
  expect([line.amounts.text.includes(palette.alert), client.texts(icon.node)]).toEqual([
    true,
    [`${owned}/${owned + 1}`],
  ]);
  icon.refreshNumWithColor(109_000);
  expect(client.texts(icon.node)).toEqual([`${owned}/109000`]);
});

it('an amount on its icon is shown once, and the record stays whole', async () => {
  const { client } = await ModelClient.start();
  const [line, goods] = [mount(CommonGoodsIconAndNum, <GoodsIconAndNum />), alloy(1200)];
  line.refresh(goods);
  expect([client.texts(line.node), goods.num]).toEqual([['1200'], 1200]);
});

it('the reward preview names the goods of a drop in order, and opens unannounced', async () => {
  const { client } = await ModelClient.start();
  const dropId = ResTableMgr.tables.dropCfg.find((row) => goodsOfDrop(row.dropId).length > 2)?.dropId ?? 0;
  const announced = client.record(CustomEvents.PanelShow);
  UIManager.showHoverPanel(UIPanelType.CommonRewardPreviewPanel, { titleName: '宝箱', dropId });
  const panel = await client.see('CommonRewardPreviewPanel');
  await client.see('宝箱');
  const names = goodsOfDrop(dropId).map((goods) => goodsLook(goods).name);
  expect(names.length).toBeGreaterThan(2);
  expect(client.texts(panel).filter((text) => names.includes(text))).toEqual(names);
  expect(announced).toEqual([]);

  await client.tap('BtnClose');
  expect(panel.isValid).toBe(false);
});
