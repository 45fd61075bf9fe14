import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { grid, HoverFrame, KeyLine, PrimaryButton } from '@/ui/kit';
import { ScrollList, type ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import { heightOf, pickerRowPrefab } from './EmailSelectedPlayerItem';
import { isAllPicked, rowsOf, type PickerRow, type PlayerEntry, type PlayerGroup } from './pickerRows';

/** Picks a letter's receivers, one by one or by whole groups. */
export abstract class ReceiverPicker extends UIPanelBase {
  list!: ShortScrollContent<PickerRow>;

  protected override readonly wiring = [
    onEvent(CustomEvents.EmailSelectedPlayerItem, (entry) => this.set([entry], !entry.IsSelected)),
    onEvent(CustomEvents.EmailSelectedAllPlayerItem, (group) => this.set(group.Players, !isAllPicked(group))),
  ];

  private groups: PlayerGroup[] = [];

  /** Asked once, as the picker opens. */
  protected abstract gatherGroups(): PlayerGroup[];

  protected override onShow(): void {
    this.groups = this.gatherGroups();
  }

  protected override refresh(): void {
    const rows = this.groups.flatMap(rowsOf);
    this.list.fill(rows);
  }

  onBtnEventConfirm(): void {
    const picked = this.groups.flatMap(({ Players }) => Players).filter(({ IsSelected }) => IsSelected);
    EventMgr.emit(
      CustomEvents.EmailConfirmNameList,
      picked.map(({ PlayerData }) => PlayerData.name),
    );
    this.close();
  }

  private set(entries: readonly PlayerEntry[], isSelected: boolean): void {
    for (const entry of entries) entry.IsSelected = isSelected;
    this.refresh();
  }
}

export const PickerFrame = ({
  panel,
  title,
  emptyText,
}: {
  panel: ReceiverPicker;
  title: number;
  emptyText: number;
}) => (
  <HoverFrame width={720} height={600} title={caption(title)} onClose={() => panel.close()}>
    <ScrollList
      ref={(list) => (panel.list = list)}
      row={pickerRowPrefab}
      emptyText={caption(emptyText)}
      sizeOf={heightOf}
      space={4}
      left={grid.padding}
      right={grid.padding}
      top={80}
      bottom={grid.aboveKeys}
    />
    <KeyLine>
      <PrimaryButton text={caption(UIText.Confirm)} onClick={() => panel.onBtnEventConfirm()} />
    </KeyLine>
  </HoverFrame>
);
