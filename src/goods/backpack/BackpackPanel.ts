/*
 * Draws the list of one backpack tab and hands the chosen entry to the pane beside it. `refresh`
 * draws everything from the model's current lists, while a choice redraws only the entries and the
 * pane. The choice is remembered as a key, because the model replaces its entries at each change,
 * and it is looked up again in each drawing.
 */
import type { Label, Node, ToggleGroup } from '@/engine';
import { BackpackViewType } from '@/runtime/config/ClientEnum';
import { RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { onAnyEvent } from '@/runtime/wiring';
import { Tab } from '@/ui/kit';
import { UIText } from '@/ui/UIText';
import type { BackpackKind } from './BackpackModel';
import type { BackpackPanelRightPart } from './BackpackPanelRightPart';
import { BackpackText } from './BackpackText';
import { isNarrowed, piecesPassing, type EquipFilter } from './ChooseEquipView';
import { capacityText, keyOf, type BackpackEntry } from './entries';
import { PossessionsPanel } from './PossessionsPanel';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.BackpackPanel]: BackpackViewType | undefined;
  }
}

/**
 * `capacity` is the name that `capacityText` takes for the limit. The filter is passed to each
 * tab, though only the equipment makes use of it.
 */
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
    // Pieces worn by a hero are left out, so they don't count in the capacity text either.
    entries: (filter) => piecesPassing(filter, { worn: false }),
  },
};

/**
 * Integer keys come out in ascending order, however they are written above. As `onSelectTab` adds
 * the index to Item, the view types must follow one another from Item on, in the order of the
 * toggles.
 */
export const BACKPACK_TABS = Object.values(TABS);

/** The player's items, materials and spare equipment, with the details of the chosen entry. */
export class BackpackPanel extends PossessionsPanel<BackpackEntry, BackpackViewType | undefined> {
  tabs!: ToggleGroup;
  emptyLabel!: Label;
  filterPart!: Node;
  rightPart!: BackpackPanelRightPart;

  protected override readonly refreshOn = [CustomEvents.BackpackChnaged, CustomEvents.EquipChnaged];
  protected override readonly wiring = [
    onAnyEvent([CustomEvents.UpdatePlayerBasicInfo, CustomEvents.ActorPushActorLevel], () => this.followLevel()),
  ];

  private viewType = BackpackViewType.Item;
  /**
   * Null only while there is nothing to choose.
   */
  private selectedKey: string | null = null;
  private playerLevel = 0;

  protected override onLoad(): void {
    super.onLoad();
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
    this.rightPart.endUse();
    this.showFromTop();
  }

  private select(entry: BackpackEntry): void {
    this.selectedKey = keyOf(entry);
    // Ends the pause of the use key, because the player chose this himself. When a stack runs out
    // and `drawEntries` moves on to the first entry, this isn't called, so taps meant for the old
    // stack don't use the next one.
    this.rightPart.endUse();
    this.drawEntries(TABS[this.viewType].entries(this.filter));
  }

  private followLevel(): void {
    const level = ModelMgr.PlayerModel.getPlayerLevel();
    // The events also come when the level is unchanged. Only a rise, such as from 9 to 10, can
    // open an entry that was refused, so only that redraws.
    if (level > this.playerLevel) this.refresh();
    this.playerLevel = level;
  }

  /** What lies on the tab on show counts as seen. */
  private drawTabs(shown: BackpackTab): void {
    const model = ModelMgr.BackpackModel;
    // Comes before the counters are read below, so the tab on show gets 0. Goods that arrive while
    // it is open are cleared by the redraw they cause.
    model.clearHasNew(shown.counter);
    this.tabs.selectedIndex = BACKPACK_TABS.indexOf(shown);
    const keys = this.tabs.node.getComponentsInChildren(Tab);
    BACKPACK_TABS.forEach(({ counter }, index) => {
      if (keys[index]) keys[index].redPoint.count = model.getRedpointState(counter);
    });
  }

  /** The pane follows the chosen record, whether or not its cell is in view. */
  private drawEntries(entries: readonly BackpackEntry[]): void {
    // If the chosen stack is used up, its key is no longer found and the first entry takes over.
    // In an empty list both are undefined, which clears the key and the pane.
    const selected = entries.find((entry) => keyOf(entry) === this.selectedKey) ?? entries[0];
    const itemSelectCb = (entry: BackpackEntry) => this.select(entry);
    this.selectedKey = selected ? keyOf(selected) : null;
    // Comparing by identity works because `selected` was taken from this same array.
    this.list.fill(entries.map((entry) => ({ itemOrEquipDatas: entry, isChecked: entry === selected, itemSelectCb })));
    this.rightPart.refresh(selected);
  }
}
