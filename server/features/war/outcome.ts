/*
 * Settles what a war costs and what it brings. The price of a place is split into a part from the
 * legion's fund and a part from the player's goods; payForWar takes both, and refund returns them
 * by two different ways. After a victory, conquer picks the effect on the map and passes it to the
 * holdings, and the letters and the legion's track follow from the result.
 */
import {
  BattleCamp,
  LegionTrackType,
  MailTemplateId,
  MapCampType,
  MapItemType,
  RewardType,
} from '@/runtime/config/CommonEnum';
import { paresGameGoods } from '@/runtime/rules/goods';
import { sumOf } from '@/runtime/rules/lists';
import { textOf } from '@/runtime/rules/lookUps';
import { WAR_DAMAGE } from '@/war/rules/terms';
import type { PlayerStep, Step } from '@server/core';
import { addTrack, changeFund, findLegion, memberUids, requireLegion } from '@server/features/legion/legions';
import { collectRevenues } from '@server/features/legion/work/revenues';
import { isBot } from '@server/features/people/bots';
import { takePrice } from '@server/features/player/goods';
import { sendLetter, type Enclosures } from '@server/features/social/mail/letters';
import { damageItem, handOverItem } from '@server/features/world/holdings';
import { bannerOf } from './views';
import { membersOf, peopleAtWar, rowOfItem, type War } from './wars';

const { LEFT, RIGHT } = BattleCamp;

export const placeName = (step: Step, itemId: number): string => textOf(step.tables, rowOfItem(step, itemId).name);

function priceOf(step: Step, itemId: number) {
  const price = paresGameGoods(rowOfItem(step, itemId).cost);
  const ofLegion = price.filter(({ type }) => type === RewardType.LEGION_FUND);
  // Whatever is not legion fund stays in goods, so the two parts together make up the full price.
  return { fund: sumOf(ofLegion, ({ num }) => num), goods: price.filter((goods) => !ofLegion.includes(goods)) };
}

export function payForWar(ctx: PlayerStep, itemId: number): void {
  const { fund, goods } = priceOf(ctx.step, itemId);
  takePrice(ctx, goods);
  // A price without a fund part ends here, so it does not require the player to have a legion.
  if (fund === 0) return;
  const legion = requireLegion(ctx);
  collectRevenues(ctx.step, legion);
  changeFund(ctx.step, legion, -fund);
}

function writeToLegion(step: Step, legionId: number, letter: MailTemplateId, enclosures: Enclosures): void {
  const legion = findLegion(step, legionId);
  // A legion that can't be found gives an empty list, so a side without one simply gets no
  // letters.
  for (const uid of legion ? memberUids(legion) : []) sendLetter(step, uid, letter, enclosures);
}

/** Another war has taken the place first. Who declared this one gets its price back. */
export function refund(step: Step, war: War): void {
  const { fund, goods } = priceOf(step, war.itemId);
  const legion = findLegion(step, war.sides[LEFT].legionId);
  // The fund goes straight back to the legion if it still exists and a person, not a bot, declared
  // the war.
  if (legion && fund > 0 && !isBot(war.founderUid)) changeFund(step, legion, fund);
  // The Set keeps a founder who is also in the ranks from getting two letters, and with them the
  // goods twice.
  for (const uid of new Set([war.founderUid, ...peopleAtWar(war)])) {
    const enclosures = { params: [placeName(step, war.itemId)], goods: uid === war.founderUid ? goods : [] };
    sendLetter(step, uid, MailTemplateId.PROTECT_CANCEL_LEGION_WAR, enclosures);
  }
}

function stormPost(step: Step, war: War): void {
  if (!damageItem(step, war.itemId, WAR_DAMAGE.post, { camp: MapCampType.HUMEN, legionId: 0 })) return;
  const params = [placeName(step, war.itemId)];
  for (const uid of peopleAtWar(war)) sendLetter(step, uid, MailTemplateId.OCCUPY_LIGATURE, { params });
}

function takeLode(step: Step, war: War): void {
  const { legionId, codeName, name } = bannerOf(step, war, LEFT);
  const params = [placeName(step, war.itemId), `[${codeName}]${name}`];
  handOverItem(step, war.itemId, { camp: MapCampType.HUMEN, legionId });
  writeToLegion(step, legionId, MailTemplateId.OCCUPY_LODE, { params });
  writeToLegion(step, war.sides[RIGHT].legionId, MailTemplateId.LODE_LOSE, { params });
}

/** What the attackers' victory does to the map. */
export function conquer(step: Step, war: War): void {
  const { type } = rowOfItem(step, war.itemId);
  const legion = findLegion(step, war.sides[LEFT].legionId);
  // Whether the attackers' legion can be found decides here, not the kind of war: without one, the
  // victory counts as the storming of a post.
  if (!legion) return stormPost(step, war);
  const victor = { camp: MapCampType.HUMEN, legionId: legion.legionId };
  // A lode changes hands at the first victory. A core loses durability instead, and the track
  // below is written only once damageItem reports success: in the tests it goes from 100 to 60, 20
  // and 0, and falls at the third victory.
  if (type === MapItemType.MAP_LODE) takeLode(step, war);
  else if (!damageItem(step, war.itemId, WAR_DAMAGE.core, victor, membersOf(step, war, LEFT))) return;
  addTrack(step, legion, LegionTrackType.LEGION_SUCCESS_OCCUPY, [placeName(step, war.itemId)]);
}
