/*
 * Lists the player's pieces on two tabs, worn and unworn, beside a pane for the chosen one. The
 * tab, the filter and `selectedUuid` are the whole state; `refresh` derives the list, the pane,
 * the hints and the count from them. Selecting a cell only changes the uuid and refreshes. The
 * pane's outcome comes back as an equipment event, which refreshes this panel in turn.
 */
import type { Node, ToggleGroup } from '@/engine';
import { isNarrowed, piecesPassing } from '@/goods/backpack/ChooseEquipView';
import { capacityText } from '@/goods/backpack/entries';
import { PossessionsPanel } from '@/goods/backpack/PossessionsPanel';
import type { EquipInfo } from '@/goods/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import type { EquipmentStoreRightPart } from './EquipmentStoreRightPart';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The `equipUuid` to open at. */
    [UIPanelType.EquipmentRoomPanel]: number | undefined;
  }
}

const [WORN_TAB, UNWORN_TAB] = [0, 1];

/** The room in which equipment is strengthened. */
export class EquipmentRoomPanel extends PossessionsPanel<EquipInfo, number | undefined> {
  tabs!: ToggleGroup;
  nothingWornHint!: Node;
  rightPart!: EquipmentStoreRightPart;

  protected override readonly refreshOn = [
    CustomEvents.EquipChnaged,
    CustomEvents.BackpackChnaged,
    CustomEvents.ActorPushActorLevel,
  ];

  /**
   * Opening at a piece overrides this with the tab on which that piece is listed.
   */
  private showsWorn = true;
  private selectedUuid = 0;

  /**
   * Without a known piece the tab and the choice stay as they are, and `refresh` settles on a
   * piece of the list.
   */
  protected override onShow(equipUuid = 0): void {
    const piece = ModelMgr.BackpackModel.getEquipInfoByUuid(equipUuid);
    if (!piece) return;
    this.showsWorn = piece.heroId > 0;
    this.selectedUuid = equipUuid;
    // The list is drawn by then.
    this.scheduleOnce(() => this.list.showToIndex(this.pieces.indexOf(piece)));
  }

  /** The pane follows the chosen piece, whether or not its cell is in view. */
  protected override refresh(): void {
    const { pieces } = this;
    // A piece that has left the list, for instance by being taken off, gives way to the first. An
    // empty list gives undefined, which clears the uuid and the pane.
    const selected = pieces.find(({ equipUuid }) => equipUuid === this.selectedUuid) ?? pieces[0];
    const itemSelectCb = (piece: EquipInfo) => this.select(piece);
    this.selectedUuid = selected?.equipUuid ?? 0;
    this.tabs.selectedIndex = this.showsWorn ? WORN_TAB : UNWORN_TAB;
    this.list.fill(pieces.map((piece) => ({ itemOrEquipDatas: piece, isChecked: piece === selected, itemSelectCb })));
    this.rightPart.show(selected ?? null);
    this.emptyPart.active = pieces.length === 0;
    // With a filter set, an empty list does not prove that nothing is worn, so the hint is
    // withheld.
    this.nothingWornHint.active = this.showsWorn && !isNarrowed(this.filter);
    this.capacity.text = capacityText(pieces.length, 'BackpackEquipCell');
    this.filterMark.active = isNarrowed(this.filter);
  }

  /**
   * The old choice is not cleared: `refresh` replaces it when the other tab does not hold it.
   */
  onSelectTab(index: number): void {
    SoundManager.playEffectByID(EffectType.switch);
    this.showsWorn = index === WORN_TAB;
    this.showFromTop();
  }

  /**
   * Worked out anew at each reading, so `refresh` reads it once and uses that list throughout.
   */
  private get pieces(): EquipInfo[] {
    return piecesPassing(this.filter, { worn: this.showsWorn });
  }

  private select({ equipUuid }: EquipInfo): void {
    this.selectedUuid = equipUuid;
    this.refresh();
  }
}
