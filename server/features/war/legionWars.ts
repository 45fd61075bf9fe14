/*
 * Answers players' requests about wars between legions over lodes and fortress cores: declaring,
 * listing, joining, leaving, sending a member away and previewing. `objectionTo` judges what
 * depends on the legion and the place, and serves the bots as well; `declareWar` adds what depends
 * on the player, takes the price and opens the war. For joining, the camp is worked out from the
 * player's legion and never taken from the request.
 */
import * as v from 'valibot';
import {
  BattleCamp,
  BattleWarType,
  LegionAuthType,
  LegionWarType,
  MapCampType,
  MapItemType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { numberOf } from '@/runtime/rules/lookUps';
import { WarText } from '@/war/WarText';
import {
  feature,
  GeneralError,
  handle,
  integer,
  noBody,
  refuse,
  valueBody,
  type PlayerStep,
  type Step,
} from '@server/core';
import { requireAuthority, requireLegion, type Legion } from '@server/features/legion/legions';
import { tip } from '@server/features/social/notices/notices';
import { holdingsOf, isProtected, mapItem, mapRow } from '@server/features/world/items';
import { requireOpenArea } from '@server/features/world/map';
import { openWar } from './course';
import { payForWar } from './outcome';
import { expel, joinWar, leaveWar } from './ranks';
import { legionWarInfo, previewOf } from './views';
import { allWars, CAMPS, namedWar, requireSide, rowOfItem, sideOf, sideOfLegion, type War } from './wars';
import { WarError } from './WarError';

const { LEFT } = BattleCamp;
const KIND = BattleWarType.LEGION_WAR;

/**
 * The kind of item that goes with each war type in a request; `declareWar` passes it to `mapRow`
 * with the item's id.
 */
const TARGETS = {
  [LegionWarType.LODE]: MapItemType.MAP_LODE,
  [LegionWarType.FORTRESS_KERNEL]: MapItemType.MAP_FORTRESS,
};

/** Why the legion cannot declare war on this lode or core, if it can't. What it is attacking counts as held. */
export function objectionTo(step: Step, { legionId, level }: Legion, itemId: number): WarError | undefined {
  const [item, row, wars] = [mapItem(step, itemId), rowOfItem(step, itemId), allWars(step, KIND)];
  // Only wars in which the legion attacks. Those it defends in do not count towards its limit
  // here.
  const ours = wars.filter(({ sides }) => sides[LEFT].legionId === legionId);
  if (item.legionId === legionId) return WarError.OwnHolding;
  if (isProtected(step, item)) return WarError.Protected;
  if (ours.some((war) => war.itemId === itemId)) return WarError.Declared;
  if (row.type === MapItemType.MAP_LODE) {
    if (level < row.minLegionLevel) return WarError.LegionTooLow;
    // One of the lode's fortresses in human hands is enough to bring it within reach.
    if (!row.fortressId.some((id) => mapItem(step, id).camp === MapCampType.HUMEN)) return WarError.OutOfReach;
  } else {
    if (item.durability === 0) return WarError.CoreBroken;
    // Counts the attacks of all legions on this core. Lodes have no such limit here.
    const rivals = wars.filter((war) => war.itemId === itemId);
    if (rivals.length >= numberOf(step.tables, 'FortressWarNumMax')) return WarError.TooManyWars;
  }
  // Lodes and cores are counted apart, so an attack on a core takes no room from the lodes.
  const sought = ours.filter((war) => mapRow(step, war.itemId).type === row.type);
  const limit = numberOf(
    step.tables,
    row.type === MapItemType.MAP_LODE ? 'LodeMaxNumForLegion' : 'FortressMaxNumForLegion',
  );
  // Attacks count as if already won, or a legion could win more than it may hold. With a limit of
  // 3, two lodes held and one under attack make 3, and a further declaration is refused.
  return holdingsOf(step, legionId, row.type).length + sought.length >= limit ? WarError.TooManyHoldings : undefined;
}

function declareWar(ctx: PlayerStep, warType: LegionWarType, itemId: number): void {
  const { step, player, tables } = ctx;
  const legion = requireAuthority(ctx, LegionAuthType.CREATE_LEGION_BATTLE);
  const { type } = mapRow(step, itemId, TARGETS[warType]);
  requireOpenArea(ctx, itemId);
  const objection = objectionTo(step, legion, itemId);
  if (objection) refuse(objection);
  // Depends on the fortress of the player who declares, not on his legion, and so stands outside
  // `objectionTo`. If his fortress has no row, there are no neighbours and every core is out of
  // reach.
  const neighbours = tables.mapFortressCfg[player.fortressInfo.fortressId]?.canAttackList;
  if (type === MapItemType.MAP_FORTRESS && !neighbours?.includes(itemId)) refuse(WarError.OutOfReach);
  payForWar(ctx, itemId);
  // The founder is not enlisted by this, unlike in a camp war; he has to join like any other
  // member.
  openWar(step, { kind: KIND, itemId, founderUid: player.uid, legionId: legion.legionId });
}

function listWars({ step, player }: PlayerStep) {
  // Gives 1 or 0, so that the sort puts the wars of the player's legion first and leaves the order
  // otherwise as it was.
  const isOurs = (war: War) => Number(sideOfLegion(war, player.basicInfo.legionId) !== undefined);
  return allWars(step, KIND)
    .sort((a, b) => isOurs(b) - isOurs(a))
    .map((war) => legionWarInfo(step, war, player.uid));
}

function ownCamp(ctx: PlayerStep, war: War): BattleCamp {
  const { legionId } = requireLegion(ctx);
  // The left camp is 0, as it indexes the first of the sides, so `??` is needed: `||` would refuse
  // the attackers.
  return CAMPS.find((camp) => war.sides[camp].legionId === legionId) ?? refuse(WarError.NotYourWar);
}

/** From the player's own side of the war that he is in. */
function removeMember(ctx: PlayerStep, uid: number): void {
  // Sending a member away takes the same right as declaring a war.
  requireAuthority(ctx, LegionAuthType.CREATE_LEGION_BATTLE);
  const war = namedWar(ctx.step, KIND, ctx.player.battleIdInfo.legionWarId);
  const side = requireSide(ctx, war);
  // Without this an officer could send home the other side's members, or name somebody who is not
  // in the war.
  if (sideOf(war, uid) !== side) refuse(WarError.NotInWar);
  expel(ctx.step, war, side, uid);
  tip(ctx.step, [uid], WarText.SentAway);
}

export default feature({
  routes: [
    handle(
      RoutoType.LegionWarCreateWar,
      v.object({ warType: v.enum(LegionWarType), typeValue: v.object({ itemId: integer }) }),
      (ctx, { warType, typeValue }) => declareWar(ctx, warType, typeValue.itemId),
    ),
    handle(RoutoType.LegionWarGetLegionWarList, noBody, listWars),
    handle(RoutoType.LegionWarJoinWar, valueBody, (ctx, { value }) => {
      const war = namedWar(ctx.step, KIND, value);
      joinWar(ctx, war, ownCamp(ctx, war));
    }),
    handle(RoutoType.LegionWarExitWar, valueBody, (ctx, { value }) => leaveWar(ctx, namedWar(ctx.step, KIND, value))),
    handle(RoutoType.LegionWarKickWar, valueBody, (ctx, { value }) => {
      removeMember(ctx, value);
      // Gives the uid back, so the answer names the member who was sent away.
      return { value };
    }),
    handle(RoutoType.LegionWarGetLegionWarPreview, valueBody, (ctx, { value }) => {
      const war = namedWar(ctx.step, KIND, value);
      // Refuses those who are on neither side, before any forces are shown.
      requireSide(ctx, war);
      return previewOf(ctx.step, war);
    }),
    // A battle comes when its time is up, and at nobody's wish.
    handle(RoutoType.LegionBattle, noBody, () => refuse(GeneralError.NotAllowed)),
  ],
});
