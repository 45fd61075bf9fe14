import type { Label, Node, RichText, ToggleGroup } from '@/engine';
import { BackpackViewType } from '@/runtime/config/ClientEnum';
import { RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { onAnyEvent } from '@/runtime/wiring';
import { fadeContent, Tab } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import type { BackpackItemData } from './BackpackItem';
import type { BackpackKind } from './BackpackModel';
import type { BackpackPanelRightPart } from './BackpackPanelRightPart';
import { BackpackText } from './BackpackText';
import { ALL_EQUIPMENT, isNarrowed, piecesPassing, type ChooseEquipView, type EquipFilter } from './ChooseEquipView';
import { capacityText, keyOf, type BackpackEntry } from './entries';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.BackpackPanel]: BackpackViewType | undefined;
  }
}

interface BackpackTab {
  name: BackpackText | UIText;
  emptyText: BackpackText;
  capacity: string;
  counter: BackpackKind;
  entries(filter: EquipFilter): readonly BackpackEntry[];
}

const TABS: Record<BackpackViewType, BackpackTab> = {
  [BackpackViewType.Item]: {
    name: BackpackText.Items,
    emptyText: BackpackText.NoItems,
    capacity: 'BackpackItemCell',
    counter: RewardType.ITEM,
    entries: () => ModelMgr.BackpackModel.getItemData(),
  },
  [BackpackViewType.Material]: {
    name: BackpackText.Materials,
    emptyText: BackpackText.NoMaterials,
    capacity: 'BackpackEquipMaterialCell',
    counter: RewardType.EQUIP_MATERIAL,
    entries: () => ModelMgr.BackpackModel.getMaterialData(),
  },
  [BackpackViewType.Equipment]: {
    name: UIText.Equipment,
    emptyText: BackpackText.NoEquipment,
    capacity: 'BackpackEquipCell',
    counter: RewardType.EQUIP,
    entries: (filter) => piecesPassing(filter, { worn: false }),
  },
};

export const BACKPACK_TABS = Object.values(TABS);

/** The player's items, materials and spare equipment, with the details of the chosen entry. */
export class BackpackPanel extends UIPanelBase<BackpackViewType | undefined> {
  tabs!: ToggleGroup;
  list!: ShortScrollContent<BackpackItemData>;
  emptyPart!: Node;
  emptyLabel!: Label;
  capacity!: RichText;
  filterPart!: Node;
  filterMark!: Node;
  chooseEquipView!: ChooseEquipView;
  rightPart!: BackpackPanelRightPart;

  protected override readonly refreshOn = [CustomEvents.BackpackChnaged, CustomEvents.EquipChnaged];
  protected override readonly wiring = [
    onAnyEvent([CustomEvents.UpdatePlayerBasicInfo, CustomEvents.ActorPushActorLevel], () => this.followLevel()),
  ];

  private viewType = BackpackViewType.Item;
  private filter = ALL_EQUIPMENT;
  private selectedKey: string | null = null;
  private playerLevel = 0;

  protected override onLoad(): void {
    ModelMgr.BackpackModel.sortBackpackData(true);
    this.playerLevel = ModelMgr.PlayerModel.getPlayerLevel();
  }

  protected override onShow(viewType = BackpackViewType.Item): void {
    this.viewType = viewType;
  }

  protected override refresh(): void {
    const tab = TABS[this.viewType];
    const entries = tab.entries(this.filter);
    this.drawTabs(tab);
    this.drawEntries(entries);
    this.capacity.text = capacityText(entries.length, tab.capacity);
    this.emptyPart.active = entries.length === 0;
    this.emptyLabel.text = caption(tab.emptyText);
    this.filterPart.active = this.viewType === BackpackViewType.Equipment;
    this.filterMark.active = isNarrowed(this.filter);
  }

  onSelectTab(index: number): void {
    SoundManager.playEffectByID(EffectType.switch);
    this.viewType = BackpackViewType.Item + index;
    this.showFromTop();
  }

  onclickBtnChoose(): void {
    this.chooseEquipView.refreshChooseView(this.filter, (filter) => {
      this.filter = filter;
      this.showFromTop();
    });
  }

  private showFromTop(): void {
    this.list.fill([], { toTop: true });
    this.refresh();
    fadeContent(this.list.node);
  }

  private select(entry: BackpackEntry): void {
    this.selectedKey = keyOf(entry);
    this.drawEntries(TABS[this.viewType].entries(this.filter));
  }

  private followLevel(): void {
    const level = ModelMgr.PlayerModel.getPlayerLevel();
    if (level > this.playerLevel) this.refresh();
    this.playerLevel = level;
  }

  /** What lies on the tab on show counts as seen. */
  private drawTabs(shown: BackpackTab): void {
    const model = ModelMgr.BackpackModel;
    model.clearHasNew(shown.counter);
    this.tabs.selectedIndex = BACKPACK_TABS.indexOf(shown);
    const keys = this.tabs.node.getComponentsInChildren(Tab);
    BACKPACK_TABS.forEach(({ counter }, index) => {
      if (keys[index]) keys[index].redPoint.count = model.getRedpointState(counter);
    });
  }

  /** The pane follows the chosen record, whether or not its cell is in view. */
  private drawEntries(entries: readonly BackpackEntry[]): void {
    const selected = entries.find((entry) => keyOf(entry) === this.selectedKey) ?? entries[0];
    const itemSelectCb = (entry: BackpackEntry) => this.select(entry);
    this.selectedKey = selected ? keyOf(selected) : null;
    this.list.fill(entries.map((entry) => ({ itemOrEquipDatas: entry, isChecked: entry === selected, itemSelectCb })));
    this.rightPart.refresh(selected);
  }
}
