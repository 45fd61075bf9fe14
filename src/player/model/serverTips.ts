import { escapeMarkup } from '@/engine';
import type { TipsMsg } from '@/player/messages';
import { TipsMsgType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { getItemOrEquipNameColor, WHITE } from '@/runtime/looks';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored, fillMarkup, richCaption, showTip } from '@/runtime/text';

export function showServerTip({ textId, type, param = [] }: TipsMsg): void {
  if (type !== TipsMsgType.EXCHANGE_EQUIP_MSG) return showTip(textId);
  const [heroId, equipId] = param.map(Number);
  const hero = ResTableMgr.row(ResTableNames.heroCfg, heroId);
  const equip = ResTableMgr.row(ResTableNames.equipCfg, equipId);
  const equipName = colored(caption(equip?.name), getItemOrEquipNameColor(equip?.quality ?? 0) || WHITE);
  const tip = fillMarkup(richCaption(textId), escapeMarkup(caption(hero?.name)), equipName);
  EventMgr.emit(CustomEvents.ShowSystemTips, tip);
}
