import * as v from 'valibot';
import { ChatMsgType, RewardType } from '@/runtime/config/CommonEnum';
import type { Packed, TalkBody, TalkKind } from '@/social/chat/messages';
import { MAX_TEXT_LENGTH } from '@/social/chat/rules/talk';
import { feature, GeneralError, integer, refuse, shortText, type PlayerStep } from '@server/core';
import { pieceOf } from '@server/features/goods/equipment';
import { isLegible } from '@server/features/login/names';
import { maskWords } from '@server/features/social/words';
import { ChatError } from './ChatError';

type BodyMaker<Kind extends TalkKind> = (ctx: PlayerStep, content: unknown) => TalkBody<Kind>;

declare module '@server/core/feature' {
  interface Feature {
    /** The kinds of message that it knows. Each checks what the player named, and makes the body from his own records. */
    talkKinds?: { [Kind in TalkKind]?: BodyMaker<Kind> };
  }
}

const textContent = v.object({ text: shortText });
const pieceContent = v.object({ uuid: integer, rewardType: v.literal(RewardType.EQUIP) });

/** A message is one line: breaks would let it fill everybody's window. */
const BREAKS = /[\p{Cc}\p{Zl}\p{Zp}]/gu;

const hasInk = (text: string) => [...text].some((letter) => letter.trim() !== '' && isLegible(letter));

export const packText = (text: string): Packed => ({ msgType: ChatMsgType.TEXT, body: JSON.stringify({ text }) });

/** Nothing that a player sends is passed on as it came. `content` is JSON text. */
export function packTalk(ctx: PlayerStep, msgType: ChatMsgType, content: string): Packed {
  const makers: Partial<Record<ChatMsgType, BodyMaker<TalkKind>>> = Object.assign(
    {},
    ...ctx.step.world.features.map(({ talkKinds }) => talkKinds),
  );
  const makeBody = makers[msgType] ?? refuse(ChatError.KindNotAllowed);
  return { msgType, body: JSON.stringify(makeBody(ctx, readJson(content))) };
}

/** Empty for a share. */
export const textIn = ({ msgType, body }: Packed): string =>
  msgType === ChatMsgType.TEXT ? v.parse(textContent, JSON.parse(body)).text : '';

function readJson(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return refuse(GeneralError.BadRequest);
  }
}

export default feature({
  talkKinds: {
    [ChatMsgType.TEXT](_ctx, content) {
      const text = v.parse(textContent, content).text.replace(BREAKS, ' ').trim();
      if ([...text].length > MAX_TEXT_LENGTH) refuse(ChatError.TextTooLong, MAX_TEXT_LENGTH);
      if (!hasInk(text)) refuse(ChatError.EmptyText);
      return { text: maskWords(text) };
    },
    [ChatMsgType.ITEM_SHARE](ctx, content) {
      const { uuid, rewardType } = v.parse(pieceContent, content);
      return { rewardType, equip: pieceOf(ctx, uuid) };
    },
  },
});
