import type { ToggleGroup } from '@/engine';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import type { TemplateList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { ItemStack } from './entries';

interface ItemChoosePanelParam {
  itemOrEquipDatas: ItemStack;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.ItemChoosePanel]: ItemChoosePanelParam;
  }
}

/** Offers the choices of a select-reward item. One choice opens the whole stack. */
export class ItemChoosePanel extends UIPanelBase<ItemChoosePanelParam> {
  choices!: TemplateList<CommonGoodsInfo>;
  group!: ToggleGroup;

  protected override onShow({ itemOrEquipDatas: stack }: ItemChoosePanelParam): void {
    this.choices.fill(paresGameGoods(stack.cfg.effectValue));
    this.group.selectedIndex = 0;
  }

  onClickConfirm(): void {
    const { uuid, num } = this.cachedParms.itemOrEquipDatas;
    ModelMgr.BackpackModel.reqUseItems(uuid, num, this.group.selectedIndex);
    this.close();
  }
}
