import { Component, prefab, type Label, type Node } from '@/engine';
import type { LegionAuthsRow } from '@/legion/tables';
import { LegionPositionType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { enumValues } from '@/runtime/rules/enums';
import { caption } from '@/runtime/text';
import { Body, ListRow, Sign } from '@/ui/kit';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';

export const POSITIONS = enumValues(LegionPositionType).filter((position) => position !== LegionPositionType.NONE);
export const TABLE_WIDTH = 896;
/** The middle of a position's column. */
export const columnOf = (position: LegionPositionType): number => -312 + 138 * position;

/** Who may do what. */
export class LegionAuthorityPanel extends UIPanelBase {
  rows!: DataList<LegionAuthsRow>;

  protected override refresh(): void {
    this.rows.fill(ResTableMgr.rows(ResTableNames.legionAuthsCfg).toSorted((a, b) => a.index - b.index));
  }
}

class AuthorityItem extends Component {
  ground!: ListRow;
  label!: Label;
  readonly ticks = new Map<LegionPositionType, Node>();

  setData({ authsId, text }: LegionAuthsRow, index: number): void {
    this.ground.draw(index);
    this.label.text = caption(text);
    for (const [position, tick] of this.ticks) tick.active = ModelMgr.LegionModel.getAuth(position, authsId);
  }
}

export const authorityItemPrefab = prefab(AuthorityItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} width={TABLE_WIDTH} height={37}>
    <Body ref={(label) => (item.label = label)} size={20} tone="soft" left={20} />
    {POSITIONS.map((position) => (
      <Sign
        ref={(tick) => item.ticks.set(position, tick.node)}
        name="Tick"
        sign="check"
        size={28}
        tone="light"
        x={columnOf(position)}
      />
    ))}
  </ListRow>
));
