import { RootPanelType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, showPlainTip, showTip } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import { GetUIPanelDef, GetUIPanelTypeByName } from '@/ui/UIPanelDef';
import { UIText } from '@/ui/UIText';
import { PlanText } from './PlanText';

const P = UIPanelType;

/** The panels that are more than opened. */
const OWN_WAYS: { [T in UIPanelType]?: (param: string) => void } = {
  [P.RechargePanel]: () => showTip(UIText.NotOffered),
  [P.MainUI](param) {
    const place = Number(param);
    if (place === RootPanelType.StarshipPanel) {
      UIManager.toHomePanel();
      // Who is at home already would see nothing happen.
      showTip(PlanText.StartsHere);
    }
    if (place === RootPanelType.WorldPanel) EventMgr.emit(CustomEvents.GotoTheMapItem, 0);
    if (ResTableMgr.row(ResTableNames.mapCfg, place)) EventMgr.emit(CustomEvents.GotoTheMapItem, place);
  },
  [P.FortressPanel](area) {
    UIManager.toHomePanel();
    EventMgr.emit(CustomEvents.OpenFortressPanel, area);
  },
  [P.LegionPanel]: (param) => EventMgr.emit(CustomEvents.OpenMyLegionPanel, param),
  [P.CampaignPanel]: () => ModelMgr.CampaignModel.onclickBtnCampaign(),
};

/** The panels that take the link's parameter, as a number. */
const TAKES_PARAM = new Set([
  P.ConsolePanel,
  P.WarRoomPanel,
  P.TechnologyPanel,
  P.RecruitPanel,
  P.MilitaryCcollegePanel,
  P.TaskPanel,
]);

/** Leads from a task to the screen that its `skipCfg` row names, or says why it is closed. */
export function followLink(skipId: number | string): void {
  const row = Number(skipId) ? ResTableMgr.row(ResTableNames.skipCfg, skipId) : undefined;
  if (!row || UIManager.isPanelLocking(row.functionId)) return;
  const panel = GetUIPanelTypeByName(row.skipPanel);
  if (panel === null) return showPlainTip(caption(PlanText.NoSuchPanel) + row.skipPanel);
  const ownWay = OWN_WAYS[panel];
  if (ownWay) return ownWay(row.skipParam);
  const argument = TAKES_PARAM.has(panel) && row.skipParam !== '' ? Number(row.skipParam) : undefined;
  if (GetUIPanelDef(panel)?.hover) UIManager.showHoverPanel(panel, argument);
  else UIManager.showPanel(panel, argument);
}
