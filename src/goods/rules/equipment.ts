import type { EquipInfo } from '@/goods/messages';
import type { EquipStrengthenRow } from '@/goods/tables';
import { EquipType } from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';

type EquipTables = Pick<AllTables, 'equipCfg' | 'equipStrengthenCfg'>;
type Piece = Pick<EquipInfo, 'equipId' | 'strengthenLevel'>;

/** The kinds that a hero wears, one piece of each, in the order of his `equips`. */
export const SLOTS = [EquipType.WEAPON_MODULE, EquipType.DEFENSE_MODULE, EquipType.ENGINEERING_MODULE] as const;

export const isWearable = (type?: EquipType): boolean => SLOTS.some((slot) => slot === type);

/** The step that brought the piece to its level; none at level 0. */
export function stepOf(tables: EquipTables, { equipId, strengthenLevel }: Piece): EquipStrengthenRow | undefined {
  const row = tables.equipCfg[equipId];
  if (!row || strengthenLevel > row.strengthenLimit) return undefined;
  return tables.equipStrengthenCfg.find(
    (step) => step.equipTypeID === row.equipTypeID && step.strengthenLevel === strengthenLevel,
  );
}

/** None at the piece's own limit. */
export const nextStepOf = (tables: EquipTables, piece: Piece): EquipStrengthenRow | undefined =>
  stepOf(tables, { ...piece, strengthenLevel: piece.strengthenLevel + 1 });
