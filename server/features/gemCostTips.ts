/*
 * Stores for each player which kinds of gem cost tip are switched on, sends them at login and lets
 * him change them.
 */
import * as v from 'valibot';
import type { GemCostTips } from '@/player/messages';
import { GemCostTipType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, handle } from '@server/core';

declare module '@server/core/registries' {
  interface Player {
    gemCostTips: GemCostTips;
  }
}

/**
 * A numeric enum also lists its names among its values, hence the filter. Strings, because they
 * serve as record keys.
 */
const TIP_TYPES = Object.values(GemCostTipType)
  .filter((member) => typeof member === 'number')
  .map(String);

export default feature({
  // Every tip starts switched on.
  defaults: () => ({ gemCostTips: Object.fromEntries(TIP_TYPES.map((type) => [type, true])) }),
  loginData: ({ player }) => ({ gemCostTips: player.gemCostTips }),
  routes: [
    handle(RoutoType.SetGemCostTips, v.record(v.picklist(TIP_TYPES), v.boolean()), ({ player }, changes) =>
      Object.assign(player.gemCostTips, changes),
    ),
  ],
});
