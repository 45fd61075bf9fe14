/*
 * Keeps each player's unlocked campaigns and serves their list. The first campaign is unlocked
 * with the fortress battle function, and others through `unlockCampaign`, which records the
 * progress and tells the client. While an expedition exists no campaign info is pushed; the list
 * carries its instance instead.
 */
import type { CampaignRow } from '@/campaign/tables';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { emptyBody, feature, GeneralError, handle, integerArg, refuse, valueBody, type PlayerStep } from '@server/core';
import { openFunction } from '@server/features/player/functions';
import type { Expedition } from './Battlefield';
import { CampaignError } from './CampaignError';
import { campaignInfo, type Progress } from './chronicle';

declare module '@server/core/registries' {
  interface Player {
    /** The unlocked ones, by id. */
    campaigns: Record<number, Progress>;
    /** From an instance's creation until it is paid. */
    expedition?: Expedition;
  }
}

const FIRST = 1;

/**
 * An id without a row is refused as not found, whereas `progressOf` refuses a known but locked one
 * as locked.
 */
export const campaignRow = ({ tables }: PlayerStep, id: number): CampaignRow =>
  tables.campaignListCfg[id] ?? refuse(GeneralError.NotFound);

export const progressOf = ({ player }: PlayerStep, id: number): Progress =>
  player.campaigns[id] ?? refuse(CampaignError.Locked);

const infoOf = (ctx: PlayerStep, id: number) => campaignInfo(ctx, campaignRow(ctx, id), progressOf(ctx, id));

/** Not beside an instance, which the client would forget. */
export function pushCampaign(ctx: PlayerStep, id: number): void {
  if (!ctx.player.expedition) ctx.push(RoutoType.PushUnlockCampaign, { info: infoOf(ctx, id) });
}

export function unlockCampaign(ctx: PlayerStep, id: number): void {
  // Makes repeated calls harmless: existing progress, with its stars, is not overwritten, and an
  // id past the last campaign is ignored.
  if (ctx.player.campaigns[id] || !ctx.tables.campaignListCfg[id]) return;
  ctx.player.campaigns[id] = { read: false, passStar: 0, unlockTime: ctx.now, winTime: 0 };
  pushCampaign(ctx, id);
}

/**
 * Runs both as a seed and whenever a function opens, so it has to check the condition itself and
 * may run many times.
 */
function unlockFirst(ctx: PlayerStep): void {
  if (ctx.player.functionIds[FunctionUnlockType.FORTRESS_BATTLE]) unlockCampaign(ctx, FIRST);
}

/**
 * The list comes in ascending order of id, because JavaScript orders integer keys that way.
 */
export default feature({
  defaults: () => ({ campaigns: {} }),
  seed: { firstCampaign: unlockFirst },
  on: { functionOpened: unlockFirst },
  routes: [
    handle(RoutoType.GetCampaignList, emptyBody, (ctx) => ({
      list: Object.keys(ctx.player.campaigns).map((id) => infoOf(ctx, Number(id))),
      instance: ctx.player.expedition?.instance,
    })),
    handle(RoutoType.ReadCampaign, valueBody, (ctx, { value: id }) => {
      // Changes the stored progress itself; a locked campaign is refused before this.
      progressOf(ctx, id).read = true;
      pushCampaign(ctx, id);
    }),
  ],
  commands: {
    campaign: {
      usage: '<campaign id>',
      about: 'unlock the campaigns up to this one',
      run(ctx, last) {
        // Refuses an unknown id before anything is opened.
        const { id } = campaignRow(ctx, integerArg(last));
        openFunction(ctx, FunctionUnlockType.FORTRESS_BATTLE);
        // Gaps in the numbering and campaigns already unlocked are passed over by
        // `unlockCampaign`.
        for (let next = FIRST; next <= id; next++) unlockCampaign(ctx, next);
      },
    },
  },
});
