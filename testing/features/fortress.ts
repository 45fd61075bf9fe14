import { FortressResType } from '@/runtime/config/CommonEnum';
import { required } from '@/runtime/rules/records';
import type { PlayerStep } from '@server/core';
import { resPage } from '@server/features/fortress/claims';

/** The cell of the poorest alloy that no bot works at. Where the bots are depends on the second of the first look. */
export function easyAlloyCell({ step, player }: PlayerStep): string {
  const places = Object.values(resPage(step, player.fortressInfo.fortressId, FortressResType.ALLOY).areaActorIndex);
  const [poorest] = places
    .flatMap((place) => (place?.uid === 0 ? place : []))
    .sort((a, b) => a.fortressResId - b.fortressResId);
  return `Cell${required(poorest, 'a free place').index}`;
}
