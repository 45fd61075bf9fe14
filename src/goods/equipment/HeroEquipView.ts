/*
 * Runs the tab that shows a hero's worn pieces in slots, the spare wearable ones in a list, and a
 * card for either. refresh rebuilds slots and list from the models, the hero's id, the filter and
 * the chosen uuid. The slots and cells receive closures that lead back to choose and openCard, so
 * all state stays here.
 */
import type { HeroRow } from '@/crew/tables';
import type { Node, RichText } from '@/engine';
import { ALL_EQUIPMENT, isNarrowed, piecesPassing, type ChooseEquipView } from '@/goods/backpack/ChooseEquipView';
import { pieceRow, piecesWornBy } from '@/goods/backpack/entries';
import type { EquipInfo } from '@/goods/messages';
import { isWearable, SLOTS } from '@/goods/rules/equipment';
import { RewardType, type EquipType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { richCaption } from '@/runtime/text';
import { HeroEquipTab } from '@/ui/hero';
import { popIn } from '@/ui/kit';
import type { ShortScrollContent, TemplateList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import type { EquipCard } from './EquipCard';
import { EquipText } from './EquipText';
import type { HeroEquipItemData } from './HeroEquipItem';
import type { WornSlot } from './HeroWearingEquip';

const SHOWN_CAPACITY = 100;

/** What a hero wears, and what else there is to wear. */
export class HeroEquipView extends HeroEquipTab {
  slots!: TemplateList<WornSlot>;
  list!: ShortScrollContent<HeroEquipItemData>;
  capacity!: RichText;
  filterMark!: Node;
  chooseEquipView!: ChooseEquipView;
  wornCard!: EquipCard;
  unwornCard!: EquipCard;
  protected override readonly refreshOn = [CustomEvents.EquipChnaged];
  private heroId = 0;
  private filter = ALL_EQUIPMENT;
  private chosenUuid = 0;

  protected override onEnable(): void {
    // Comes before the base call, so that nothing drawn by it still marks the piece chosen during
    // the last visit.
    this.chosenUuid = 0;
    super.onEnable();
    ModelMgr.BackpackModel.clearHasNew(RewardType.EQUIP);
  }

  protected override onDisable(): void {
    this.closeEquipInfo();
  }

  show({ heroId }: Readonly<HeroRow>): void {
    this.heroId = heroId;
    this.redraw();
  }

  closeEquipInfo(): void {
    // onDisable ends here too, and a card whose node is already destroyed must not be touched.
    for (const { node } of [this.wornCard, this.unwornCard]) if (node.isValid) node.active = false;
  }

  closeCard(card: EquipCard): void {
    card.node.active = false;
    SoundManager.playEffectByID(EffectType.close_2);
  }

  onclickBtnChoose(): void {
    this.chooseEquipView.refreshChooseView(this.filter, (filter) => {
      this.filter = filter;
      // Takes the scroll position back to the top. The fill in refresh does not ask for that, so
      // without this line the narrowed list could open somewhere in its middle.
      this.list.fill([], { toTop: true });
      this.refresh();
    });
  }

  onclickBtnExchange(): void {
    this.closeEquipInfo();
    UIManager.showHoverPanel(UIPanelType.EquipExchangePanel, this.heroId);
  }

  protected override refresh(): void {
    // For a hero who is not owned, whatever was drawn last stays as it is.
    if (!ModelMgr.PlayerModel.isOwnedHeroId(this.heroId)) return;
    const worn = piecesWornBy(this.heroId);
    // Searches from the slot's side, so a kind without a piece yields null and its slot is still
    // drawn, as an empty one.
    const pieceOf = (type: EquipType) => worn.find((piece) => pieceRow(piece)?.equipType === type) ?? null;
    const open = (piece: EquipInfo) => this.openCard(this.wornCard, piece);
    this.slots.fill(SLOTS.map((type) => ({ type, piece: pieceOf(type), open })));

    const spare = piecesPassing(this.filter, { worn: false });
    // Pieces of a kind that no slot takes get no cell but still count below. If 12 pass the filter
    // and 9 of them are wearable, the list has 9 cells and the caption gets 12 and 100.
    const wearable = spare.filter((piece) => isWearable(pieceRow(piece)?.equipType));
    this.list.fill(wearable.map((piece) => this.cellOf(piece)));
    this.capacity.text = richCaption(EquipText.Count, spare.length, SHOWN_CAPACITY);
    this.filterMark.active = isNarrowed(this.filter);
  }

  private cellOf(piece: EquipInfo): HeroEquipItemData {
    return {
      piece,
      heroLevel: ModelMgr.PlayerModel.getHeroLv(this.heroId),
      isChecked: piece.equipUuid === this.chosenUuid,
      itemSelectCb: () => this.choose(piece),
      itemLongSelectCb: () => this.openCard(this.unwornCard, piece),
    };
  }

  private choose(piece: EquipInfo): void {
    this.chosenUuid = piece.equipUuid;
    // The mark is part of the records that cellOf builds, so the uuid has to be set before this.
    // The other way round, the tapped cell would stay unmarked until some later refresh.
    this.refresh();
    this.openCard(this.unwornCard, piece);
  }

  private openCard(card: EquipCard, equipInfo: EquipInfo): void {
    SoundManager.playEffectByID(EffectType.open_2);
    // A spare piece names no wearer (its own `heroId` is 0), so the card is told the tab's hero
    // separately.
    card.show({ equipInfo, heroId: this.heroId });
    popIn(card.node);
  }
}
