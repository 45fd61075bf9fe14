import type { Label, Node, ToggleGroup } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import type { LegionListPage } from '@/legion/messages';
import { LegionPanelTabType as TabType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { onAnyEvent, onEvent } from '@/runtime/wiring';
import type { SearchLine } from '@/ui/controls';
import { fadeContent, type Key, type RedPoint } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { LegionListItemData } from './LegionListItem';
import { LegionPages } from './LegionPages';

/** After these the player's own rows can be others. */
const OWN_CHANGES = [
  CustomEvents.LegionDeleteApply,
  CustomEvents.LegionPushActorApply,
  CustomEvents.LegionPushLegionInvite,
  CustomEvents.LegionProcessInvite,
  CustomEvents.LegionPushActorLegion,
  CustomEvents.RoleDataTaken,
];

/** For a player without a legion: all legions, his applications and his invitations. */
export class LegionPanel extends UIPanelBase {
  tabs!: ToggleGroup;
  invitePoint!: RedPoint;
  list!: ShortScrollContent<LegionListItemData>;
  emptyHint!: Node;
  emptyText!: Label;
  bottomPart!: Node;
  banners!: Node;
  search!: SearchLine;
  createKey!: Key;
  limitNote!: Label;

  protected override readonly refreshOn = [CustomEvents.RefreshLegionInvitekData, CustomEvents.RoleDataTaken];
  protected override readonly wiring = [
    onEvent(CustomEvents.LegionGetListLegion, (page) => this.onPage(page)),
    onEvent(CustomEvents.LegionSearch, (page) => this.onPage(page)),
    onEvent(CustomEvents.LegionDetailInfo, (detail) => UIManager.showHoverPanel(UIPanelType.LegionDetailPanel, detail)),
    onAnyEvent(OWN_CHANGES, () => this.drawOwnRows()),
  ];

  private tab = TabType.None;
  private readonly pages = new LegionPages();

  protected override onShow(): void {
    this.list.scrollView.onBounce.add((edge) => edge === 'end' && this.onPulledPastEnd());
    this.switchTab(TabType.Legion);
  }

  protected override askServer(): void {
    const isWaiting = this.tab === TabType.Legion && this.pages.legions.length === 0;
    if (isWaiting) this.pages.askNext();
  }

  protected override refresh(): void {
    this.invitePoint.count = ModelMgr.LegionModel.getInviteListRedPointNum();
  }

  switchTab(tab: TabType): void {
    if (tab === this.tab) return;
    const model = ModelMgr.LegionModel;
    this.tab = tab;
    this.tabs.selectedIndex = tab - TabType.Legion;
    this.bottomPart.active = tab === TabType.Legion;
    this.banners.active = tab !== TabType.Legion;
    this.createKey.closed = this.limitNote.node.active = model.checkLockCreateLegion();
    this.limitNote.text = caption(LegionText.FoundingNeedsLevel, model.foundingLevel);
    this.search.empty();
    this.list.fill([], { toTop: true });
    if (tab === TabType.Legion) this.browse();
    else this.drawOwnRows();
    fadeContent(this.list.node);
    if (tab === TabType.Invite && model.getInviteListRedPointNum() > 0) model.onReqMsgLegionReadInvite();
  }

  /** From the first page on, of a search or of the plain list. */
  browse(searched?: string): void {
    this.list.fill([]);
    this.emptyHint.active = false;
    this.pages.begin(searched);
  }

  private onPulledPastEnd(): void {
    if (this.tab === TabType.Legion) this.pages.askNext();
    else this.drawOwnRows();
  }

  private onPage(page: LegionListPage): void {
    if (this.tab !== TabType.Legion || !this.pages.take(page)) return;
    const rows = this.pages.legions.map((LegionInfo) => ({ LegionInfo, TabType: this.tab }));
    this.draw(rows, this.pages.searched ? LegionText.NoLegionFound : LegionText.NoLegions);
  }

  private drawOwnRows(): void {
    if (this.tab === TabType.Legion) return;
    const { applys, invites } = ModelMgr.LegionModel.ActorLegionInfo;
    const [entries, hint] =
      this.tab === TabType.Apply ? [applys, LegionText.NoApplications] : [invites, LegionText.NoInvitations];
    const rows = entries.map(({ legionInfo, time, status }) => ({
      LegionInfo: legionInfo,
      TabType: this.tab,
      Time: time,
      State: status,
    }));
    this.draw(rows, hint);
  }

  private draw(rows: LegionListItemData[], hint: LegionText): void {
    this.list.fill(rows);
    this.emptyHint.active = rows.length === 0;
    this.emptyText.text = caption(hint);
  }
}
