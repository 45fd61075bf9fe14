import { Component, element, prefab } from '@/engine';
import type { EquipInfo } from '@/goods/messages';
import { EquipType, type ItemQuality } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { enumValues } from '@/runtime/rules/enums';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { FilterView, QUALITIES, qualityFilter, type FilterPopup } from '@/ui/controls';
import { equipTypeFrame } from '@/ui/goods';
import { BackpackText } from './BackpackText';
import { pieceRow } from './entries';

export interface EquipFilter {
  types: readonly EquipType[];
  qualities: readonly ItemQuality[];
}

export const ALL_EQUIPMENT: EquipFilter = {
  types: enumValues(EquipType).filter(Boolean),
  qualities: QUALITIES,
};

/** The other types have no check, and so always pass. */
export const OFFERED_TYPES = [EquipType.WEAPON_MODULE, EquipType.DEFENSE_MODULE, EquipType.ENGINEERING_MODULE];

export const isNarrowed = ({ types, qualities }: EquipFilter): boolean =>
  types.length < ALL_EQUIPMENT.types.length || qualities.length < ALL_EQUIPMENT.qualities.length;

function passes({ types, qualities }: EquipFilter, piece: EquipInfo): boolean {
  const row = pieceRow(piece);
  return row !== undefined && types.includes(row.equipType) && qualities.includes(row.quality);
}

/** The best first. */
export const piecesPassing = (filter: EquipFilter, { worn }: { worn: boolean }): EquipInfo[] =>
  ModelMgr.BackpackModel.getEquipmentData()
    .filter((piece) => piece.heroId > 0 === worn && passes(filter, piece))
    .reverse();

export function typeOption(type: EquipType) {
  const row = ResTableMgr.row(ResTableNames.equipTypeCfg, type);
  return { value: type, text: caption(row?.name), frame: equipTypeFrame(type) };
}

/** The filter of every list of equipment. Its place is the `overlay` of a full panel. */
export class ChooseEquipView extends Component {
  popup!: FilterPopup;

  refreshChooseView({ types, qualities }: EquipFilter, onConfirm: (filter: EquipFilter) => void): void {
    SoundManager.playEffectByID(EffectType.open_2);
    const typeFilter = {
      title: caption(BackpackText.EquipType),
      options: OFFERED_TYPES.map(typeOption),
      chosen: types,
    };
    this.popup.open([typeFilter, qualityFilter(qualities)], (types, qualities) => onConfirm({ types, qualities }));
  }
}

export const EquipFilterView = element(
  prefab(ChooseEquipView, (view) => (
    <node fill>
      <FilterView ref={(popup) => (view.popup = popup)} />
    </node>
  )),
);
