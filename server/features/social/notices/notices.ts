import { escapeMarkup } from '@/engine/text/Markup';
import type { RewardInfo } from '@/goods/messages';
import { NO_LEGION } from '@/player/rules/wholeness';
import {
  ChatChannelType,
  ChatMsgType,
  EquipQuality,
  RewardType,
  TipsMsgType,
  type LeftSystemMsgType,
  type MarqueeTemplateId as News,
} from '@/runtime/config/CommonEnum';
import type { AllTables } from '@/runtime/config/Tables';
import { RoutoType } from '@/runtime/net/RoutoType';
import { fillPlaceholders } from '@/runtime/rules/format';
import { parseDropList } from '@/runtime/rules/goods';
import { textOf } from '@/runtime/rules/lookUps';
import { required } from '@/runtime/rules/records';
import type { PlayerStep, Step } from '@server/core';
import type { Card } from '@server/features/people/people';
import { COMMON_ROOM, post } from '@server/features/social/chat/channels';

type Find = News.FORTRESS_GOT_CHERISH_EQUIP | News.DUNGEON_GOT_CHERISH_EQUIP;

/** The placeholders of the templates that have any. `name` is the commander's whom the news is about. */
interface Placeholders extends Record<Find, 'name' | 'place' | 'equip'> {
  [News.EXPLORE_TASK_COMPLETE]: 'name' | 'task';
  [News.MILITARY_RANK_UPGRADE]: 'name' | 'rank';
  [News.RECRUIT_S_HERO]: 'name' | 'hero';
  [News.OPERATE]: 'text';
  [News.FORTRESS_ABORIGINES_MONSTER_DEAD]: 'name' | 'place' | 'monster';
  [News.DOUBLE_COLLECT_BEFORE_START]: 'minutes';
}

type Values<Type extends News> = Record<Type extends keyof Placeholders ? Placeholders[Type] : never, string | number>;

declare module '@server/core/registries' {
  interface WorldHappenings {
    announced: { type: News; values: Record<string, string | number> };
  }
}

/** The rows that have no member in `LeftSystemMsgType`: the ship's own build, and a mine that somebody has taken. */
export const STARSHIP_COMPLETE = 9;
export const MINE_TAKEN = 10;

const NOBODY: Card = { uid: 0, name: '', level: 0, headId: 0, militaryRank: 0, ...NO_LEGION };

/** A line on the player's home screen, if he is online. */
export function sideNotice(
  ctx: PlayerStep,
  id: LeftSystemMsgType | typeof STARSHIP_COMPLETE | typeof MINE_TAKEN,
  ...params: number[]
) {
  ctx.push(RoutoType.PushLeftSystemMsg, { id, paramList: params });
}

/** A toast on whatever screen they are, if they are online. */
export function tip(step: Step, uids: readonly number[], textId: number): void {
  step.pushTo(uids, RoutoType.PushTipsMsg, { textId, type: TipsMsgType.NONE, param: [] });
}

/** Scrolls over everybody's screen, and stays in the system's channel. */
export function marquee<Type extends News>(step: Step, type: Type, values: Values<Type>): void {
  const { textId } = required(step.tables.marqueeTemplateCfg[type], `marquee template ${type}`);
  const text = fillPlaceholders(textOf(step.tables, textId), [values], escapeMarkup);
  step.broadcast(RoutoType.PushMarquee, { type, values });
  const said = { msgType: ChatMsgType.ANNOUNCEMENT, body: JSON.stringify({ text }) };
  post(step, ChatChannelType.SYSTEM, COMMON_ROOM, NOBODY, said);
  step.emit('announced', { type, values });
}

/** The row of a piece of equipment, or of a box that holds one. */
function gearRow({ equipCfg, itemCfg, dropCfg }: AllTables, { type, id }: RewardInfo) {
  if (type === RewardType.EQUIP) return equipCfg[id];
  const item = type === RewardType.ITEM ? itemCfg[id] : undefined;
  const [[dropId] = []] = parseDropList(item?.effectValue);
  return dropCfg.some((drop) => drop.dropId === dropId && drop.itemType === RewardType.EQUIP) ? item : undefined;
}

/** The names of the pieces and boxes among the goods that everybody would hear of. */
export const preciousGear = (tables: AllTables, goods: readonly RewardInfo[]): string[] =>
  goods
    .flatMap((each) => gearRow(tables, each) ?? [])
    .filter(({ quality }) => quality >= EquipQuality.A)
    .map(({ name }) => textOf(tables, name));

/** Tells everybody of the precious equipment among a player's spoils. */
export function announceFinds({ step, player }: PlayerStep, type: Find, place: string, spoils: readonly RewardInfo[]) {
  for (const equip of preciousGear(step.tables, spoils)) marquee(step, type, { name: player.name, place, equip });
}
