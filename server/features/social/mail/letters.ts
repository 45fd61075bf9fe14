import { escapeMarkup } from '@/engine/text/Markup';
import { MailTemplateId, MailType, RewardType } from '@/runtime/config/CommonEnum';
import { fillPlaceholders, format, type TextValue } from '@/runtime/rules/format';
import { paresGameGoods } from '@/runtime/rules/goods';
import { oneTo } from '@/runtime/rules/lists';
import { constantOf, textOf } from '@/runtime/rules/lookUps';
import { required } from '@/runtime/rules/records';
import type { MailInfo } from '@/social/mail/messages';
import { textOfLetter } from '@/social/mail/rules/mails';
import { feature, type PlayerStep, type Step } from '@server/core';
import { newPiece } from '@server/features/goods/equipment';
import { isBot } from '@server/features/people/bots';
import type { Goods } from '@server/features/player/goods';
import { deliver } from './mailbox';

export interface Enclosures {
  /** For the placeholders of title and text. They show as they stand, so names may be among them. */
  params?: readonly TextValue[];
  /** They wait in the letter until they are taken. */
  goods?: readonly Goods[];
}

/** These are filed with the reports; all others with the system's letters. */
const TIDINGS = new Set([
  MailTemplateId.EXPLORE_TASK_COMPLETED,
  MailTemplateId.EXPLORE_TASK_FAIL,
  MailTemplateId.AUCTION_BIDDING_SUCCESS,
  MailTemplateId.AUCTION_SUCCESS,
  MailTemplateId.OCCUPY_LODE,
  MailTemplateId.LODE_LOSE,
  MailTemplateId.LODE_CHANGE,
  MailTemplateId.OCCUPY_LIGATURE,
]);

/** One of the server's own letters, to a person who is online or not. A bot gets none. */
export function sendLetter(step: Step, uid: number, templateId: MailTemplateId, enclosures: Enclosures = {}): void {
  if (isBot(uid)) return;
  const { params = [], goods = [] } = enclosures;
  const { title, text } = required(step.tables.textCfg[textOfLetter(templateId)], `the words of letter ${templateId}`);
  deliver(step, uid, {
    mailType: TIDINGS.has(templateId) ? MailType.REPORT : MailType.SYSTEM,
    title: format(title, params),
    text: fillPlaceholders(text, [params], escapeMarkup),
    ...enclosed(step, goods),
  });
}

/** The goods as a letter holds them: each piece of equipment is a piece of its own already. */
export function enclosed(step: Step, goods: readonly Goods[]): Pick<MailInfo, 'rewards' | 'equipInfos'> {
  const gear = goods.filter(({ type }) => type === RewardType.EQUIP);
  return {
    rewards: goods
      .filter((each) => each.num > 0 && !gear.includes(each))
      .map(({ type, id, num }) => ({ type, id, num })),
    equipInfos: gear.flatMap(({ id, num }) =>
      oneTo(num).map(() => newPiece(step, required(step.tables.equipCfg[id], `piece ${id}`))),
    ),
  };
}

function nameOf({ tables }: Step, { type, id }: Goods): string {
  const table =
    type === RewardType.EQUIP ? tables.equipCfg : type === RewardType.HERO ? tables.heroCfg : tables.itemCfg;
  return textOf(tables, table[id]?.name ?? 0);
}

/** For a letter that tells of goods which have come already. */
export const goodsInWords = (step: Step, goods: readonly Goods[]): string =>
  goods.map((each) => `${nameOf(step, each)}×${each.num}`).join('、');

function welcome({ step, player, tables }: PlayerStep): void {
  const goods = paresGameGoods(constantOf(tables, 'WelcomeGift'));
  sendLetter(step, player.uid, MailTemplateId.GREEN_HANDS, { params: [player.name], goods });
}

export default feature({ seed: { welcome } });
