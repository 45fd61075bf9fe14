/*
 * Lists the legion wars: it asks through the legion model and fills the rows when the list event
 * arrives.
 */
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';
import type { LegionWarInfo } from '@/war/messages';
import { wholeLegionWar } from '@/war/warInfo';
import { WarListPanel } from './WarListPanel';

/** The wars over lodes and cores. */
export class LegionWarPanel extends WarListPanel<LegionWarInfo> {
  /**
   * The rows only request a legion's details. The answer is taken here, once for the panel, and
   * opens the detail panel.
   */
  protected override readonly wiring = [
    onEvent(CustomEvents.LegionDetailInfo, (legion) => UIManager.showHoverPanel(UIPanelType.LegionDetailPanel, legion)),
    onEvent(CustomEvents.LegionWarGetLegionWarList, (wars) => this.showWars(wars.map(wholeLegionWar))),
  ];

  /**
   * The base class listens to these while the panel is enabled and calls `askServer` on each.
   */
  protected readonly outdatedBy = [
    CustomEvents.LegionWarJoinWar,
    CustomEvents.LegionWarExitWar,
    CustomEvents.LegionWarBeKicked,
    CustomEvents.LegionWarInfoRefreshed,
    CustomEvents.CloseLodeWarBattle,
  ];

  protected override askServer(): void {
    ModelMgr.LegionModel.onReqMsgLegionWarGetLegionWarList();
  }
}
