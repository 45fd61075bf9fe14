import { clamp, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent } from '@/runtime/wiring';
import { grid } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { DungeonHistoryInfo } from '@/warroom/messages';
import type { FightRecord, FightRecordItem } from './FightRecordItem';
import type { FightSpreadRecordPanel } from './FightSpreadRecordPanel';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The dungeon. */
    [UIPanelType.FightRecordPanel]: number;
  }
}

/** What the popup holds above and below its rows. */
export const AROUND_ROWS = 148;
/** Beneath a single row there is still room for the members of its team. */
const ROWS = { least: 3, most: 6 };

/** A dungeon's victories: its first clear, then the others, newest first. */
export class FightRecordPanel extends UIPanelBase<number> {
  list!: ShortScrollContent<FightRecord>;
  spread!: FightSpreadRecordPanel;
  emptyTip!: Node;
  box!: Node;
  private records: FightRecord[] = [];

  protected override readonly wiring = [
    onEvent(CustomEvents.GetDungeonHistorys, ({ historys }) => this.showRecords(historys)),
    onEvent(CustomEvents.ClickFightRecordItemBtnCheck, () => this.close()),
    onEvent(CustomEvents.ClickFightRecordItemBtnHandle, (row) => this.spreadUnder(row.record?.IsOpen ? null : row)),
  ];

  protected override askServer(): void {
    ModelMgr.WarRoomModel.onReqMsgDungeonHistorys(this.cachedParms);
  }

  private showRecords(historys: readonly DungeonHistoryInfo[]): void {
    this.records = historys
      .toSorted((a, b) => Number(b.first) - Number(a.first) || b.time - a.time)
      .map((ServerData, index) => ({
        ServerData,
        Ranking: index + 1,
        IsMultiple: ServerData.actors.length > 1,
        IsOpen: false,
      }));
    this.emptyTip.active = historys.length === 0;
    this.box.height = AROUND_ROWS + clamp(historys.length, ROWS.least, ROWS.most) * grid.rowStep;
    this.spreadUnder(null);
  }

  /** The block hangs in the list, not in the row, whose node goes on to other records as the list scrolls. */
  private spreadUnder(row: FightRecordItem | null): void {
    const { list, spread } = this;
    for (const record of this.records) record.IsOpen = record === row?.record;
    spread.node.active = false;
    if (row?.record) {
      list.content.addChild(spread.node).active = true;
      spread.node.y = row.node.uprightBox.y;
      spread.load(row.record.ServerData);
    }
    list.behind = spread.node.active ? spread.node.height : 0;
    list.fill(this.records);
  }
}
