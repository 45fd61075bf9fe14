/*
 * Shows the legion's members under four column heads that sort them, and opens the menu for a
 * chosen member. The heads register themselves in `heads` while the prefab is built; a press goes
 * through onColumnPressed() to setSortType(), which marks the active head, and then to refresh(),
 * which sorts the model's members with MEMBER_ORDERS and fills the list. The current order lives
 * in one field, so a later refresh keeps the player's choice. Rows know nothing of the menu: their
 * event reaches it through `wiring`.
 */
import { element, prefab, type Label, type Node } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import type { LegionMemberInfo } from '@/legion/messages';
import { LegionTab } from '@/legion/own/LegionTab';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { Caption, grid, palette, Pressable, Row, Shade, Sign, SignButton } from '@/ui/kit';
import { ScrollList, type ShortScrollContent } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { legionMemberListItemPrefab, MEMBER_COLUMNS, RIGHT_COLUMNS } from './LegionMemberListItem';
import type { MemberManageBar } from './MemberManageBar';
import { LegionMemberSortType as SortType, MEMBER_ORDERS } from './memberOrders';

/** All members, in the order of any column. */
export class LegionMemberPanel extends LegionTab {
  list!: ShortScrollContent<LegionMemberInfo>;
  /**
   * The prefab below does not set it. It has to be assigned before begin(), which closes it.
   */
  bar!: MemberManageBar;
  /**
   * One entry for each ColumnHead, pushed by its label's ref. None carries SortType.Default, so in
   * the default order no head is highlighted.
   */
  readonly heads: { order: SortType; label: Label; arrow: Node }[] = [];
  protected override readonly refreshOn = [
    CustomEvents.GetLegionInfo,
    CustomEvents.LegionPushLeaderChange,
    CustomEvents.LegionPushRemoveMember,
    CustomEvents.LegionPushMemberChange,
  ];
  protected override readonly wiring = [
    onEvent(CustomEvents.ShowLegionMemberManageBar, (member) => this.bar.load(member)),
  ];
  private order = SortType.Default;

  override begin(): void {
    // Resets the order, the heads and the scroll position, but does not fill the list; that is
    // left to refresh().
    this.setSortType(SortType.Default);
    this.bar.closed();
  }

  /** Whoever reads on further down stays there. */
  protected override refresh(): void {
    this.list.fill(ModelMgr.LegionModel.members.sort(MEMBER_ORDERS[this.order]));
  }

  /**
   * A second press on the same head returns to the default order: pressing Level sets 2, pressing
   * it again sets 0, and pressing State instead sets 4. The order must be set before refresh(),
   * which reads it.
   */
  onColumnPressed(order: SortType): void {
    this.setSortType(order === this.order ? SortType.Default : order);
    this.refresh();
  }

  private setSortType(chosen: SortType): void {
    this.order = chosen;
    for (const { order, label, arrow } of this.heads) {
      label.color = order === chosen ? palette.light : palette.muted;
      // The sign points down, so a scale of -1 turns it up on the chosen head; 1 turns the others
      // back.
      arrow.scaleY = order === chosen ? -1 : 1;
    }
    // Only a new order moves the list to its top. This stays out of refresh(), which also runs
    // when the data changes.
    this.list.scrollView.scrollTo({ y: 0 });
  }
}

const HEAD_HEIGHT = 52;

function ColumnHead({
  tab,
  order,
  text,
  left,
}: {
  tab: LegionMemberPanel;
  order: SortType;
  text: LegionText;
  left: number;
}) {
  // Made before the label so that the ref below can store both in the same entry of `heads`.
  const arrow = <Sign sign="down" size={28} tone="soft" />;
  return (
    <Pressable
      width={120}
      height={HEAD_HEIGHT}
      left={left}
      top={0}
      sound={EffectType.switch}
      onClick={() => tab.onColumnPressed(order)}
    >
      <Row left={0} gap={0}>
        <Caption ref={(label) => tab.heads.push({ order, label, arrow })} text={caption(text)} />
        {arrow}
      </Row>
    </Pressable>
  );
}

export const MemberTabView = element(
  prefab(LegionMemberPanel, (tab) => (
    <node fill active={false}>
      <node left={0} right={0} top={0} height={HEAD_HEIGHT}>
        <Caption text={caption(LegionText.MembersTab)} left={MEMBER_COLUMNS.name} />
        <node {...RIGHT_COLUMNS}>
          <ColumnHead tab={tab} order={SortType.Position} text={LegionText.Position} left={MEMBER_COLUMNS.position} />
          <ColumnHead tab={tab} order={SortType.Level} text={LegionText.ShipLevel} left={MEMBER_COLUMNS.level} />
          <ColumnHead
            tab={tab}
            order={SortType.WeekActivity}
            text={LegionText.Activity}
            left={MEMBER_COLUMNS.activity}
          />
          <ColumnHead tab={tab} order={SortType.State} text={LegionText.State} left={MEMBER_COLUMNS.state} />
        </node>
        <SignButton
          name="BtnAuthorities"
          sign="help"
          tone="soft"
          right={8}
          onClick={() => UIManager.showHoverPanel(UIPanelType.LegionAuthorityPanel)}
        />
      </node>
      <ScrollList
        ref={(list) => (tab.list = list)}
        name="Members"
        row={legionMemberListItemPrefab}
        space={2}
        behind={grid.margin}
        left={0}
        right={0}
        top={HEAD_HEIGHT}
        bottom={-grid.margin}
      />
      <Shade side="bottom" left={0} right={0} bottom={-grid.margin} height={48} />
    </node>
  )),
);
