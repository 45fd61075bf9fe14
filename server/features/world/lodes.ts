import { InteriorType, LegionAuthType, MapItemType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { LodeInfo } from '@/world/messages';
import { hourlyYield } from '@/world/rules/holdings';
import { feature, handle, refuse, valueBody, type PlayerStep, type Step } from '@server/core';
import { findLegion, memberUids, requireAuthority } from '@server/features/legion/legions';
import { isBot } from '@server/features/people/bots';
import { refreshProps } from '@server/features/player/props';
import { abandonItem } from './holdings';
import { bannerOfLegion, holdingsOf, mapItem, mapRow, warsOn } from './items';
import { WorldError } from './WorldError';

const OUTPUTS = { [ResourceId.ENERGY]: InteriorType.ENERGY_OUT_PUT, [ResourceId.ALLOY]: InteriorType.ALLOY_OUT_PUT };

const lode = (step: Step, id: number) => mapItem(step, mapRow(step, id, MapItemType.MAP_LODE).id);

const lodeInfo = (step: Step, id: number): LodeInfo => ({
  affiliationEndTime: lode(step, id).until,
  attackers: warsOn(step, id).flatMap(({ legionId, waitEndTime, countDownEndTime }) => {
    const banner = bannerOfLegion(step, legionId);
    if (!banner) return [];
    return {
      waitEndTime,
      countDownEndTime,
      badgeId: banner.badgeId,
      codeName: banner.codeName,
      legionName: banner.name,
    };
  }),
});

function giveUp(ctx: PlayerStep, id: number): void {
  const { legionId } = requireAuthority(ctx, LegionAuthType.GIVE_UP_LODE);
  if (lode(ctx.step, id).legionId !== legionId) refuse(WorldError.NotOurLode);
  abandonItem(ctx.step, id);
}

/** A lode's yield goes into the stores of every member of the legion that holds it. */
const yields = ({ step, player, tables }: PlayerStep) =>
  holdingsOf(step, player.basicInfo.legionId, MapItemType.MAP_LODE)
    .flatMap(({ id }) => tables.mapLodeCfg[id] ?? [])
    .map((row) => ({ [OUTPUTS[row.resourceId]]: hourlyYield(row, true) }));

function refreshYields(step: Step, uids: readonly number[]): void {
  for (const uid of uids) if (!isBot(uid)) refreshProps(step.player(uid));
}

export default feature({
  props: yields,
  routes: [
    handle(RoutoType.WorldGetLodeInfo, valueBody, ({ step }, { value }) => lodeInfo(step, value)),
    handle(RoutoType.WorldGiveUpLode, valueBody, (ctx, { value }) => giveUp(ctx, value)),
  ],
  world: {
    on: {
      legionJoined: (step, { uid }) => refreshYields(step, [uid]),
      legionLeft: (step, { uid }) => refreshYields(step, [uid]),
      itemChangedHands(step, { id, from, to }) {
        if (!step.tables.mapLodeCfg[id]) return;
        const legions = [from, to].flatMap(({ legionId }) => findLegion(step, legionId) ?? []);
        refreshYields(step, legions.flatMap(memberUids));
      },
    },
  },
});
