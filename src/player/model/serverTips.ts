import { escapeMarkup, type Markup } from '@/engine';
import type { TipsMsg } from '@/player/messages';
import { TipsMsgType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { getItemOrEquipNameColor, WHITE } from '@/runtime/looks';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored, fillMarkup, richCaption } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';

function textOf({ textId, type, param = [] }: TipsMsg): Markup {
  if (type !== TipsMsgType.EXCHANGE_EQUIP_MSG) return richCaption(textId);
  const [heroId, equipId] = param.map(Number);
  const hero = ResTableMgr.row(ResTableNames.heroCfg, heroId);
  const equip = ResTableMgr.row(ResTableNames.equipCfg, equipId);
  const equipName = colored(caption(equip?.name), getItemOrEquipNameColor(equip?.quality ?? 0) || WHITE);
  return fillMarkup(richCaption(textId), escapeMarkup(caption(hero?.name)), equipName);
}

/**
 * At once if it comes on the way to an answer, else with the other news. So whoever sees his team or war vanish from an
 * open list is told there and then, since the list asks anew.
 */
export function showServerTip(tip: TipsMsg): void {
  if (NetworkMgr.openRequests.isEmpty) UIManager.CommonTipsManager.showNews(textOf(tip));
  else EventMgr.emit(CustomEvents.ShowSystemTips, textOf(tip));
}
