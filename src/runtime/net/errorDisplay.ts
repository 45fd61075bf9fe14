import { ErrorCodeType } from '@/runtime/config/ClientEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { getErrorCodeType } from '@/runtime/rules/errorCodes';
import { RuntimeText } from '@/runtime/RuntimeText';
import { setup } from '@/runtime/start/setup';
import { caption, showPlainTip, showTip } from '@/runtime/text';
import type { Wire } from '@/runtime/wiring';
import type { ErrorCodeParams } from './codec';
import type { Route } from './Messages';

interface Refusal {
  routeName?: string;
  statusCode: number;
  errorCodeParams?: ErrorCodeParams;
}

const ownTexts = new Map<string | undefined, Partial<Record<number, number>>>();

/** For a route on which some statuses have a meaning of their own: status → the text shown in place of the table's. */
export const explainRefusals =
  (route: Route, textIds: Record<number, number>): Wire =>
  () => {
    ownTexts.set(route, textIds);
    return () => ownTexts.delete(route);
  };

const errorRow = (statusCode: number) => ResTableMgr.row(ResTableNames.errorCodeCfg, statusCode);

export function showErrorText({ statusCode, errorCodeParams }: Refusal): void {
  const row = errorRow(statusCode);
  if (row?.ifDisplay === false) return;
  if (row && ResTableMgr.row(ResTableNames.textCfg, row.description)) showTip(row.description, errorCodeParams);
  else showPlainTip(caption(RuntimeText.UnknownError) + statusCode);
}

/** A shortage that the player can mend leads to its purchase; every other refusal shows its text. */
export function showGameError(refusal: Refusal): void {
  const ownText = ownTexts.get(refusal.routeName)?.[refusal.statusCode];
  if (ownText) return showTip(ownText);
  if (errorRow(refusal.statusCode)?.ifDisplay === false) return;
  switch (getErrorCodeType(refusal.statusCode)) {
    case ErrorCodeType.BlueGem:
      return setup.hosts?.UIManager?.showHoverPanel(UIPanelType.ExchangePanel);
    case ErrorCodeType.MilitaryOrders:
      return ModelMgr.PlayerModel.onBtnEventAddMilitaryOrders();
    case ErrorCodeType.PhysicalStrength:
      return setup.hosts?.GameTools?.onAddPhysicalStrength();
    case ErrorCodeType.Normal:
      return showErrorText(refusal);
  }
}
