/*
 * Fills one row for a war between two legions. The parts that all war rows share go through the
 * inherited `showWar`; then each side loads its own legion.
 */
import { prefab } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { LegionWarInfo } from '@/war/messages';
import { termsOf } from '@/war/rules/terms';
import { isReady, placeTitle } from '@/war/warInfo';
import { LegionSideView, type LegionWarListItemLegionInfo } from './LegionWarListItemLegionInfo';
import { WarRow, WarRowFrame } from './WarRow';

class LegionWarListItem extends WarRow {
  AttackerLegion!: LegionWarListItemLegionInfo;
  DefenderLegion!: LegionWarListItemLegionInfo;

  setData(war: LegionWarInfo, index: number): void {
    const place = ModelMgr.WorldModel.getMapItemConfigByID(war.typeValue.itemId);
    // For a map item without config the last argument is undefined, so `showWar` falls back to its
    // empty default and hides the link.
    this.showWar(war, index, termsOf(ResTableMgr.tables, war.battleWarType), place && placeTitle(place));
    // Worked out once, so both sides show the same war and agree on whether it can be joined.
    const shared = { LegionWarID: war.legionWarId, IsReady: isReady(war) };
    this.AttackerLegion.load({ ...shared, WarMemberInfo: war.atkWarMember });
    this.DefenderLegion.load({ ...shared, WarMemberInfo: war.defWarMember });
  }
}

/**
 * The attacker stands on the left and the defender on the right, as under the column heads of
 * `WarTable`.
 */
export const legionWarListItemPrefab = prefab(LegionWarListItem, (item) => (
  <WarRowFrame row={item}>
    <LegionSideView name="AttackerLegion" ref={(side) => (item.AttackerLegion = side)} left={0} />
    <LegionSideView name="DefenderLegion" ref={(side) => (item.DefenderLegion = side)} right={0} />
  </WarRowFrame>
));
