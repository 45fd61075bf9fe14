/*
 * Sets a player's lasting fortress buffs by who holds his fortress and whether its core still
 * stands. They are worked out afresh from the current state when he settles or logs in, when he
 * joins or leaves a legion, and for all residents when their fortress changes. Bots are passed
 * over in the world's events.
 */
import { ClientBuffModuleType } from '@/runtime/config/CommonEnum';
import { feature, type PlayerStep, type Step } from '@server/core';
import { isBot } from '@server/features/people/bots';
import { setLastingBuffs } from '@server/features/player/buffs';
import { mapItem } from '@server/features/world/items';
import { fortressRow } from './onlookers';
import { residentUids } from './residents';

/** More for the legion that holds the fortress, and nothing for anybody while its core is broken. */
function grantBonuses(ctx: PlayerStep): void {
  const { basicInfo, fortressInfo } = ctx.player;
  const { occupyLegionBuff, otherLegionBuff } = fortressRow(ctx, fortressInfo.fortressId);
  const { legionId, durability } = mapItem(ctx.step, fortressInfo.fortressId);
  // Legion 0 means none. Without the first test, a player without a legion would match a fortress
  // that nobody holds and get the holder's bonuses.
  const bonuses = legionId !== 0 && legionId === basicInfo.legionId ? occupyLegionBuff : otherLegionBuff;
  setLastingBuffs(ctx, ClientBuffModuleType.FORTRESS_BUFF, durability > 0 ? bonuses : []);
}

function regrant(step: Step, uid: number): void {
  if (!isBot(uid)) grantBonuses(step.player(uid));
}

export default feature({
  on: { settled: grantBonuses, login: grantBonuses },
  world: {
    on: {
      itemChanged(step, id) {
        if (!step.records('ships').get(id)) return;
        for (const uid of residentUids(step, id)) regrant(step, uid);
      },
      legionJoined: (step, { uid }) => regrant(step, uid),
      legionLeft: (step, { uid }) => regrant(step, uid),
    },
  },
});
