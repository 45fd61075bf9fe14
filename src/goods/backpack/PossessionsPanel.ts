import type { Node, RichText } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { fadeContent } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { BackpackItemData } from './BackpackItem';
import { ALL_EQUIPMENT, type ChooseEquipView } from './ChooseEquipView';
import type { BackpackEntry } from './entries';

/** A list of what the player has, whose equipment a filter can narrow. */
export abstract class PossessionsPanel<Entry extends BackpackEntry, Argument> extends UIPanelBase<Argument> {
  list!: ShortScrollContent<BackpackItemData<Entry>>;
  emptyPart!: Node;
  capacity!: RichText;
  filterMark!: Node;
  chooseEquipView!: ChooseEquipView;
  protected filter = ALL_EQUIPMENT;

  protected override onLoad(): void {
    ModelMgr.BackpackModel.sortBackpackData(true);
  }

  onclickBtnChoose(): void {
    this.chooseEquipView.refreshChooseView(this.filter, (filter) => {
      this.filter = filter;
      this.showFromTop();
    });
  }

  protected showFromTop(): void {
    this.list.fill([], { toTop: true });
    this.refresh();
    fadeContent(this.list.node);
  }
}
