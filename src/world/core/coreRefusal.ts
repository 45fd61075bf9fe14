/*
 * Holds the rules for declaring a war on a fortress core, for the panel's button and for its tap
 * alike.
 */
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { numberOf } from '@/runtime/rules/lookUps';
import { ownedCount } from '@/ui/goods';
import type { CoreInfo } from '@/world/messages';
import { WorldText } from '@/world/WorldText';

const rowOf = (fortressId: number) => ResTableMgr.row(ResTableNames.mapFortressCfg, fortressId);

/** The first reason why the player's legion cannot declare a war on the core now. */
export function coreRefusal({ fortressId, normal, legionWarList }: CoreInfo): WorldText | undefined {
  const { LegionModel, PlayerModel } = ModelMgr;
  // The order is the priority. All rules are worked out, and the first that holds is told: with
  // three wars of which one is the own legion's, the answer is `DeclaredAlready`, not
  // `TooManyWars`. If the player's fortress has no row, it counts as no neighbour.
  const rules: [holds: boolean, WorldText][] = [
    [!normal, WorldText.CoreBroken],
    [legionWarList.some((war) => LegionModel.isMyLegion(war.legionInfo.legionId)), WorldText.DeclaredAlready],
    [legionWarList.length >= numberOf(ResTableMgr.tables, 'FortressWarNumMax'), WorldText.TooManyWars],
    [!rowOf(PlayerModel.getMyFortressId())?.canAttackList.includes(fortressId), WorldText.NoNeighbour],
    [paresGameGoods(rowOf(fortressId)?.cost).some((cost) => ownedCount(cost) < cost.num), WorldText.TooLittleFund],
  ];
  // Undefined means that nothing forbids the war.
  return rules.find(([holds]) => holds)?.[1];
}
