import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { UIManager } from '@/ui/UIManager';

const FULL_PANELS = [
  UIPanelType.MyLegionPanel,
  UIPanelType.LegionTechnologyPanel,
  UIPanelType.LegionStorePanel,
  UIPanelType.LegionTaskPanel,
];

const HOVER_PANELS = [
  UIPanelType.LegionLevelPanel,
  UIPanelType.LegionAuthorityPanel,
  UIPanelType.LegionSettingPanel,
  UIPanelType.LegionCheckPanel,
  UIPanelType.LegionInvitePanel,
  UIPanelType.LegionTerritoryPanel,
  UIPanelType.LegionTaskRewardPanel,
  UIPanelType.LegionWarPanel,
];

/** They serve the camp wars too, which need no legion. */
const WAR_ROOM = [UIPanelType.LegionPreparePanel, UIPanelType.LegionWarMemberListPanel];

/** What stands open over one of the others belongs to it. */
const HELPERS = [
  UIPanelType.BadgeListPanel,
  UIPanelType.LegionDetailPanel,
  UIPanelType.ItemUseOrRecoveyPanel,
  UIPanelType.CommonDialogBox,
];

const OVER_THE_LIST = [UIPanelType.BadgeListPanel, UIPanelType.CreateLegionPanel, UIPanelType.LegionDetailPanel];

/** Closes every panel that needs a legion, covered or not. Who was on one of its screens finds himself in the list. */
export function leaveOwnPanels(): void {
  const { full } = UIManager.uiPanelManager;
  const hovers = ModelMgr.PlayerModel.getBattleIdInfo().campWarId ? HOVER_PANELS : [...HOVER_PANELS, ...WAR_ROOM];
  const wasInside = FULL_PANELS.some((type) => type === full.top);
  for (const type of wasInside ? [...HELPERS, ...hovers] : hovers) UIManager.closeHoverPanelByType(type);
  full.discard(FULL_PANELS);
  // In the next frame: a reconnect that brings the news is about to close every panel.
  if (wasInside) full.scheduleOnce(() => UIManager.showPanel(UIPanelType.LegionPanel));
}

const isInList = (): boolean => UIManager.uiPanelManager.full.top === UIPanelType.LegionPanel;

export function closeList(): void {
  UIManager.whenInMainScene(() => UIManager.uiPanelManager.full.discard([UIPanelType.LegionPanel]));
}

/** A new member must not come back to the list from another screen. */
export function dropHiddenList(): void {
  UIManager.whenInMainScene(() => isInList() || closeList());
}

/** In the place of the list and of what stands open over that. With an entrance, only for who is still there. */
export function enterOwnPanel(entrance?: UIPanelType): void {
  UIManager.whenInMainScene(() => {
    if (entrance && entrance !== UIManager.uiPanelManager.full.top) return;
    if (isInList()) for (const type of OVER_THE_LIST) UIManager.closeHoverPanelByType(type);
    UIManager.showPanel(UIPanelType.MyLegionPanel, undefined, isInList());
  });
}
