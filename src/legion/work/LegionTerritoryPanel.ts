import type { Label } from '@/engine';
import { MapAffiliationType, MapItemType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { sumOf } from '@/runtime/rules/lists';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { Holdings } from './LegionTerritoryBar';

const KINDS = [MapItemType.MAP_FORTRESS, MapItemType.MAP_LODE] as const;
const MINUTES_AN_HOUR = 60;

const holdingsOf = (Type: Holdings['Type']): Holdings => ({
  Type,
  List: [...ModelMgr.WorldModel.TotalMapItemData.values()]
    .filter(
      ({ Config, ServerData }) => Config.type === Type && ServerData.affiliationType === MapAffiliationType.HUMEN_ACTOR,
    )
    .filter(({ ServerData }) => ModelMgr.LegionModel.isMyLegion(ServerData.affiliationLegionId))
    .map(({ Config }) => Config.id)
    .sort((a, b) => a - b),
});

function revenueOf(itemId: number): number {
  const row = ModelMgr.WorldModel.getMapItemConfigByID(itemId);
  return row && 'legionRevenues' in row ? row.legionRevenues : 0;
}

/** The legion's fortresses and lodes, and what they bring into its fund. */
export class LegionTerritoryPanel extends UIPanelBase {
  LabYield!: Label;
  bars!: DataList<Holdings>;

  protected override readonly refreshOn = [
    CustomEvents.WorldGetMapInfo,
    CustomEvents.WorldPushMapFortressInfo,
    CustomEvents.WorldPushMapLodeInfo,
  ];

  protected override refresh(): void {
    const holdings = KINDS.map(holdingsOf);
    const perMinute = sumOf(
      holdings.flatMap(({ List }) => List),
      revenueOf,
    );
    this.LabYield.text = `${MINUTES_AN_HOUR * perMinute}/h`;
    this.bars.fill(holdings);
  }
}
