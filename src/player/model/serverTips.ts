import { escapeMarkup } from '@/engine';
import type { TipsMsg } from '@/player/messages';
import { TipsMsgType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { getItemOrEquipNameColor, WHITE } from '@/runtime/looks';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { colored, fillMarkup, richCaption, showTip } from '@/runtime/text';

const nameOf = (row?: { name: number }) => ResTableMgr.GetTextById(row?.name);

export function showServerTip({ textId, type, param }: TipsMsg): void {
  if (type !== TipsMsgType.EXCHANGE_EQUIP_MSG) return showTip(textId);
  const [heroId, equipId] = param.map((id) => Number.parseInt(id, 10));
  const hero = ResTableMgr.row(ResTableNames.heroCfg, heroId);
  const equip = ResTableMgr.row(ResTableNames.equipCfg, equipId);
  const equipName = colored(nameOf(equip), getItemOrEquipNameColor(equip?.quality ?? 0) || WHITE);
  EventMgr.emit(CustomEvents.ShowSystemTips, fillMarkup(richCaption(textId), escapeMarkup(nameOf(hero)), equipName));
}
