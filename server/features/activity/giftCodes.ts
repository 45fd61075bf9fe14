/*
 * Redeems gift codes, each once per player. The checks run from unknown to used to expired, and
 * only a code that passes all three is noted on the player and pays out its drop.
 */
import * as v from 'valibot';
import { OriginType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, handle, refuse, shortText } from '@server/core';
import { goodsOfDrop, reward } from '@server/features/goods/rewards';
import { GiftCodeError } from './GiftCodeError';

declare module '@server/core/registries' {
  interface Player {
    /** The codes that he has redeemed. */
    giftCodes: string[];
  }
}

/** In capitals. Each gives a drop, until its last day is over. */
const CODES: Record<string, { dropId: number; lastDay: string }> = {
  LONGWATCH: { dropId: 9862001, lastDay: '2099-12-31' },
  FIRSTLIGHT: { dropId: 9862002, lastDay: '2025-12-31' },
};

export default feature({
  defaults: () => ({ giftCodes: [] }),
  routes: [
    handle(RoutoType.TakeGiftCodeReward, v.object({ value: shortText }), (ctx, { value }) => {
      const { player, now } = ctx;
      // Players may type small letters or stray spaces; the table and the player's list both hold
      // the capital form.
      const code = value.trim().toUpperCase();
      const gift = Object.hasOwn(CODES, code) ? CODES[code] : undefined;
      if (!gift) refuse(GiftCodeError.Unknown);
      // Asked before the date, so a redeemed code is still answered with Used after it has
      // expired.
      if (player.giftCodes.includes(code)) refuse(GiftCodeError.Used);
      // The last day is counted in the game's land: it ends at 15:59:59 UTC, and that very moment
      // is still in time.
      if (now > Date.parse(`${gift.lastDay}T23:59:59+08:00`)) refuse(GiftCodeError.Expired);
      player.giftCodes.push(code);
      reward(ctx, goodsOfDrop(ctx, gift.dropId), OriginType.GIFT_CODE_REWARD);
    }),
  ],
});
