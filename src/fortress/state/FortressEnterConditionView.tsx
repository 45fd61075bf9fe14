import { Component, element, prefab, type Label } from '@/engine';
import { FortressText } from '@/fortress/FortressText';
import { FortressEnterConditionType } from '@/runtime/config/ClientEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { Body, Row, Tag } from '@/ui/kit';
import { PlainList, type DataList } from '@/ui/list';

const { StarshipLevel, FacilityId, DungeonId } = FortressEnterConditionType;

type Condition =
  | { conditionType: typeof StarshipLevel | typeof DungeonId; param: number }
  | { conditionType: typeof FacilityId; param: { facilityId: number; lv: number } };

function wordsOf({ conditionType, param }: Condition): string {
  if (conditionType === FacilityId) {
    const facility = ResTableMgr.row(ResTableNames.facilityCfg, param.facilityId);
    return caption(FortressText.NeedsFacility, caption(facility?.name), param.lv);
  }
  if (conditionType === StarshipLevel) return caption(FortressText.NeedsShipLevel, param);
  const dungeon = ResTableMgr.row(ResTableNames.dungeonCfg, param);
  return caption(FortressText.NeedsDungeon) + (dungeon?.serialNumber ?? '') + caption(dungeon?.name);
}

class FortressEnterConditionItem extends Component {
  label!: Label;

  setData(condition: Condition): void {
    this.label.text = wordsOf(condition);
  }
}

const conditionItemPrefab = prefab(FortressEnterConditionItem, (item) => (
  <Row height={44} paddingX={16}>
    <Tag fill />
    <Body ref={(label) => (item.label = label)} tone="alert" />
  </Row>
));

/** What the player still lacks to move in. It only informs; the state box tells of the level. */
export class FortressEnterConditionView extends Component {
  rows!: DataList<Condition>;

  refreshView(fortressId: number): void {
    const fortress = ResTableMgr.row(ResTableNames.mapFortressCfg, fortressId);
    if (!fortress) return;
    const unmet = Object.entries(fortress.facilityId)
      .map(([id, lv]) => ({ facilityId: Number(id), lv }))
      .filter(({ facilityId, lv }) => ModelMgr.ConsoleModel.getFacilityLevelByID(facilityId) < lv)
      .map((param): Condition => ({ conditionType: FacilityId, param }));
    const { dungeonId } = fortress;
    // Not by the road's progress, which stays at a boss whom the player has beaten while the next chapter is closed.
    const isAhead = dungeonId !== 0 && !ModelMgr.WarRoomModel.isCompleteDungeon(dungeonId);
    if (isAhead) unmet.push({ conditionType: DungeonId, param: dungeonId });
    this.rows.fill(unmet);
  }
}

export const EnterConditions = element(
  prefab(FortressEnterConditionView, (view) => (
    <PlainList ref={(list) => (view.rows = list)} row={conditionItemPrefab} gap={4} />
  )),
);
