/*
 * Turns table rows into what a view draws: a frame path with a text id, or a finished title for a
 * unit. `buffLook` picks the table by the buff's type and passes the id on to `tacticLook` or
 * `characteristicLook`, and both build their result with `lookOf`. When no row is found the result
 * is undefined, so a caller must be ready to draw nothing.
 */
import type { CampaignBuffInfo } from '@/campaign/messages';
import type { CampaignUnitRow } from '@/campaign/tables';
import { BuffType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, levelText } from '@/runtime/text';

/** A frame, and the id of a text with a title. */
export interface Look {
  icon: string;
  text: number;
}

const lookOf = (icon: number, text: number): Look => ({
  icon: `Campaign/${ResTableMgr.GetResourceNameByID(icon)}`,
  text,
});

export function tacticLook(id: number): Look | undefined {
  const row = ResTableMgr.row(ResTableNames.campaignTacticCfg, id);
  return row && lookOf(row.tacticIcon, row.tacticText);
}

/**
 * One row serves two purposes: `words` names the column the text is read from, while the icon
 * stays the same for both.
 */
export function characteristicLook(
  id: number,
  words: 'characteristicText' | 'buffText' = 'characteristicText',
): Look | undefined {
  const row = ResTableMgr.row(ResTableNames.campaignCharacteristicCfg, id);
  return row && lookOf(row.characteristicIcon, row[words]);
}

export function buffLook({ buffType, id }: CampaignBuffInfo): Look | undefined {
  if (buffType === BuffType.TACTIC) return tacticLook(id);
  // A type other than TACTIC and SPECIAL has no look at all.
  return buffType === BuffType.SPECIAL ? characteristicLook(id, 'buffText') : undefined;
}

export const unitFrame = ({ picture }: CampaignUnitRow): string => `Fortress/${picture}`;

/** Its level, where it has an army, and its name. */
export function unitTitle({ monsterArmyId, name }: CampaignUnitRow): string {
  const army = ResTableMgr.row(ResTableNames.monsterArmyCfg, monsterArmyId);
  return (army ? levelText(army.Level) : '') + caption(name);
}
