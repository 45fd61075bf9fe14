import type { Label, Node, RichText } from '@/engine';
import type { EquipInfo, ItemInfo } from '@/goods/messages';
import { ItemBatchOperationType } from '@/runtime/config/ClientEnum';
import type { RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { getCommonGoodsInfo, paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { caption, richCaption } from '@/runtime/text';
import { Util } from '@/runtime/Util';
import type { QuantityStepper } from '@/ui/controls';
import type { GoodsHeadline } from '@/ui/goods';
import type { Key } from '@/ui/kit';
import type { TemplateList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { BackpackText } from './BackpackText';
import { goodsOf, itemGoods } from './entries';

interface StackParam {
  panelType: ItemBatchOperationType.Use | ItemBatchOperationType.Recovey;
  isItem: true;
  itemOrEquipDatas: ItemInfo;
}

interface PieceParam {
  panelType: ItemBatchOperationType.Recovey;
  isItem: false;
  itemOrEquipDatas: EquipInfo;
}

interface StoreParam {
  panelType: ItemBatchOperationType.LegionExchange | ItemBatchOperationType.MilitaryStore;
  isItem: true;
  /** What one purchase brings. */
  itemOrEquipDatas: { itemId: number; num: number; itemType?: RewardType };
  /** What one purchase costs. */
  costGoodsInfo: CommonGoodsInfo;
  clickCb?: (count: number) => void;
}

type ItemUseOrRecoveyPanelParam = (StackParam | PieceParam | StoreParam) & { maxBatchTime?: number };

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.ItemUseOrRecoveyPanel]: ItemUseOrRecoveyPanelParam;
  }
}

/** What the chooser needs to know, whatever its mode. */
interface Deal {
  goods: CommonGoodsInfo;
  /** None in a store. */
  owned: number | null;
  /** What one unit yields, or in a store costs. */
  perUnit: readonly CommonGoodsInfo[];
  confirm(count: number): void;
}

const { Use, Recovey, LegionExchange, MilitaryStore } = ItemBatchOperationType;

const CAPTIONS = {
  [Use]: { title: BackpackText.UseTitle, key: BackpackText.Use },
  [Recovey]: { title: BackpackText.RecycleTitle, key: BackpackText.ConfirmRecycle },
  [LegionExchange]: { title: BackpackText.ExchangeTitle, key: BackpackText.Exchange },
  [MilitaryStore]: { title: BackpackText.BuyTitle, key: BackpackText.Buy },
};

function dealOf(param: ItemUseOrRecoveyPanelParam): Deal {
  const model = ModelMgr.BackpackModel;
  if (!param.isItem) {
    const piece = param.itemOrEquipDatas;
    const perUnit = Util.getEquipPrice(piece.equipId, piece.strengthenLevel);
    return { goods: goodsOf(piece), owned: 1, perUnit, confirm: () => model.reqEquipSell(piece.equipUuid) };
  }
  const { itemId, num } = param.itemOrEquipDatas;
  if ('costGoodsInfo' in param) {
    const goods = itemGoods(itemId, num);
    return { goods, owned: null, perUnit: [param.costGoodsInfo], confirm: (count) => param.clickCb?.(count) };
  }
  const { uuid } = param.itemOrEquipDatas;
  const goods = itemGoods(itemId, 0);
  if (param.panelType === Use)
    return { goods, owned: num, perUnit: [], confirm: (count) => model.reqUseItems(uuid, count) };
  const perUnit = paresGameGoods(ResTableMgr.row(ResTableNames.itemCfg, itemId)?.recoveryRewards);
  return { goods, owned: num, perUnit, confirm: (count) => model.reqRecoveryItem(uuid, count) };
}

/** Asks how many to use, recycle or buy. It checks nothing: the opener sets the maximum and the server decides. */
export class ItemUseOrRecoveyPanel extends UIPanelBase<ItemUseOrRecoveyPanelParam> {
  title!: Label;
  headline!: GoodsHeadline;
  countLine!: RichText;
  stepper!: QuantityStepper;
  yieldsPart!: Node;
  yieldsCaption!: Node;
  yields!: TemplateList<CommonGoodsInfo>;
  btnConfirm!: Key;

  protected override onShow({ isItem, maxBatchTime = 1 }: ItemUseOrRecoveyPanelParam): void {
    this.stepper.setRange(isItem ? maxBatchTime : 1);
  }

  protected override refresh(): void {
    const { title, key } = CAPTIONS[this.cachedParms.panelType];
    const { goods, owned, perUnit } = dealOf(this.cachedParms);
    const { count, max } = this.stepper;
    this.title.text = caption(title);
    this.btnConfirm.text = caption(key);
    this.headline.showCount(goods, owned);
    this.countLine.text = richCaption(BackpackText.Count, count, max);
    this.yieldsPart.active = perUnit.length > 0;
    this.yieldsCaption.active = owned !== null;
    this.yields.fill(perUnit.map(({ type, id, value }) => getCommonGoodsInfo(type, id, value * count)));
  }

  onCountChanged(): void {
    this.refresh();
  }

  onClickConfirm(): void {
    dealOf(this.cachedParms).confirm(this.stepper.count);
    this.close();
  }
}
