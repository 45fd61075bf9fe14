import type { TroopRow } from '@/crew/tables';
import type { SoldierType } from '@/runtime/config/CommonEnum';
import { getAttackTypeIcon, getSoldierAttackTypeIcon, getSoldierTypeText } from '@/runtime/looks';
import { caption } from '@/runtime/text';
import { frames } from '@/ui/tools/frames';

/** The frame that tells these troops' type, the player's or a monster's. None without a row. */
export const troopSignOf = (troops: Pick<TroopRow, 'icon'> | undefined): string =>
  frames.getSpriteFrameOfCommonUIAtlas(troops?.icon ?? '');

/** The frame that tells what kind of damage they deal. */
export const attackSignOf = ({ atkType }: Pick<TroopRow, 'atkType'>): string =>
  frames.getSpriteFrameOfCommonUIAtlas(getAttackTypeIcon(atkType));

export const soldierTypeSign = (type: SoldierType): string =>
  frames.getSpriteFrameOfCommonUIAtlas(getSoldierAttackTypeIcon(type));

export const soldierTypeName = (type: SoldierType): string => caption(getSoldierTypeText(type));
