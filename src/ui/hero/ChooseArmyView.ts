/*
 * Lets the player choose troop types and qualities in one popup. The present choice comes in with
 * the panel's arguments and goes out through the caller's callback; the view stores neither, so
 * the caller has to keep the result.
 */
import { SoldierType, type HeroQuality } from '@/runtime/config/CommonEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption } from '@/runtime/text';
import { qualityFilter, type FilterGroup, type FilterPopup } from '@/ui/controls';
import { PanelShowType, UIPanelBase } from '@/ui/UIPanelBase';
import { HeroText } from './HeroText';
import { soldierTypeName, soldierTypeSign } from './troopLook';

/**
 * The options appear in this order. `HeroListBar` also starts with this list as its choice and
 * compares lengths with it, so heroes of a type that is absent here would be filtered out from the
 * start.
 */
export const SOLDIER_TYPES: readonly SoldierType[] = [
  SoldierType.ARMORED_TROOPS,
  SoldierType.ASSAULT_TROOPS,
  SoldierType.FIREPOWER_TROOPS,
  SoldierType.LOGISTIC_TROOPS,
];

interface ChooseArmyViewParam {
  choosingSoldierTypes: readonly SoldierType[];
  choosingHeroQualitys: readonly HeroQuality[];
  /** Gets new lists; a cancel leaves the given ones as they were. */
  ensureChooseCb: (soldierTypes: SoldierType[], qualities: HeroQuality[]) => void;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.ChooseArmyView]: ChooseArmyViewParam;
  }
}

const soldierTypeFilter = (chosen: readonly SoldierType[]): FilterGroup => ({
  title: caption(HeroText.SoldierType),
  options: SOLDIER_TYPES.map((value) => ({
    value,
    text: soldierTypeName(value),
    frame: soldierTypeSign(value),
  })),
  chosen,
});

/** The filter of every list of heroes. To the player and the guide it is a part of the screen beneath. */
export class ChooseArmyView extends UIPanelBase<ChooseArmyViewParam> {
  popup!: FilterPopup;
  override opensQuietly = true;
  override PanelShowType = PanelShowType.None;

  /**
   * Empty, so that closing the filter is not announced.
   */
  override notifyPanelClosed(): void {}

  /**
   * The groups must stay in the order of the callback's parameters, troop types before qualities.
   */
  protected override onShow({ choosingSoldierTypes, choosingHeroQualitys, ensureChooseCb }: ChooseArmyViewParam): void {
    this.popup.open([soldierTypeFilter(choosingSoldierTypes), qualityFilter(choosingHeroQualitys)], ensureChooseCb);
  }
}
