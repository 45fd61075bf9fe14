/*
 * Answers questions about positions, badges, technologies, tasks and the founding of a legion from
 * the resource tables. It keeps no state of its own and sits on top of LegionRequests, so one
 * model object offers both look-ups and requests.
 */
import type { LegionBadgeRow, LegionTaskSourceRow, LegionTechUpRow } from '@/legion/tables';
import { MainUIFacility } from '@/runtime/config/ClientEnum';
import {
  type LegionAuthType,
  type LegionPositionType,
  type LegionTaskIntegralType,
  type MapAffiliationType,
} from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { caption } from '@/runtime/text';
import { LegionRequests } from './LegionRequests';

const positionRow = (position: LegionPositionType) => ResTableMgr.row(ResTableNames.legionPositionCfg, position);

/** What the tables say of all legions. */
export abstract class LegionLookUps extends LegionRequests {
  /** The starship level from which a legion can be founded. */
  get foundingLevel(): number {
    return Number(ResTableMgr.GetConstValueByKey('CreateLegionStarshipLevel'));
  }

  getAuth(position: LegionPositionType, authority: LegionAuthType): boolean {
    // A position without a row has no authorities, so the answer is false rather than an error.
    return positionRow(position)?.auths.includes(authority) ?? false;
  }

  getLegionPositionName(position: LegionPositionType): string {
    return caption(positionRow(position)?.name);
  }

  getLegionPositionColor(position: LegionPositionType): string {
    // Empty when there is no row; PositionTag relies on that to choose its own colour.
    return positionRow(position)?.color ?? '';
  }

  getLegionPositionIconName(position: LegionPositionType): string {
    return ResTableMgr.GetResourceNameByID(positionRow(position)?.icon);
  }

  getLegionIcon(badgeId: number): string {
    return ResTableMgr.GetResourceNameByID(ResTableMgr.row(ResTableNames.legionBadgeCfg, badgeId)?.icon);
  }

  getLegionBadgeListByType(type: MapAffiliationType): LegionBadgeRow[] {
    return ResTableMgr.rows(ResTableNames.legionBadgeCfg).filter((row) => row.type === type);
  }

  checkLockCreateLegion(): boolean {
    // True means locked. With a founding level of 5, starship level 4 is locked and level 5 is
    // not.
    return ModelMgr.ConsoleModel.getFacilityLevelByID(MainUIFacility.Starship) < this.foundingLevel;
  }

  getCreateLegionCost(): CommonGoodsInfo | undefined {
    // Only the first of the parsed goods counts as the cost; an empty result gives undefined.
    return paresGameGoods(ResTableMgr.GetConstValueByKey('CreateLegion'))[0];
  }

  getLegionTechUpCfg(technologyId: number, level: number): LegionTechUpRow | undefined {
    // The row id joins both numbers: technology 3 at level 7 is row 307. This holds for levels
    // below 100; level 100 would give 400, the id of technology 4 at level 0.
    return ResTableMgr.row(ResTableNames.legionTechUpCfg, technologyId * 100 + level);
  }

  getLegionTaskCfgByType(type: LegionTaskIntegralType): LegionTaskSourceRow[] {
    return ResTableMgr.rows(ResTableNames.legionTaskSourceCfg).filter(({ conditions }) => conditions === type);
  }
}
