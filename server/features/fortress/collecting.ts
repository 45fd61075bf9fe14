/*
 * Runs the collecting of resources in the player's home fortress: the fight for a place, the
 * choice of an effect and the payout. A won fight leads from `fightForPlace` to `beginCollection`,
 * which adds a claim to the fortress's list. `endCollection` takes it out again and pays, whether
 * the time is up, the player gives up or a rival drives him off. The claim is what counts; the
 * fields in the player's record and the timer are copies, so `publish` must follow when a claim is
 * added, removed or given another end time.
 */
import * as v from 'valibot';
import type { CollectBattleRecord, PagePlace } from '@/fortress/messages';
import { CHOICE_MS, COLLECT_FIELDS, savedMs, yieldFactor } from '@/fortress/rules/collecting';
import type { FortressResourceRow } from '@/fortress/tables';
import {
  ActorStaticsType,
  BattleType,
  FortressResBuffType,
  FortressResType,
  FunctionUnlockType,
  InteriorType,
  LeftSystemMsgType,
  MailReportType,
  OriginType,
  ResourceId,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { removeFirst } from '@/runtime/rules/records';
import { MINUTE_MS } from '@/runtime/rules/time';
import { monsterArmy } from '@server/battle/armies';
import { feature, handle, integer, refuse, type PlayerStep } from '@server/core';
import { isDoubleCollect, takeFreeCollection } from '@server/features/activity/doubleCollect';
import { fightBattle } from '@server/features/battle/fightBattle';
import { drawDrop, reward } from '@server/features/goods/rewards';
import { isBot } from '@server/features/people/bots';
import { armyOf, cardOf } from '@server/features/people/people';
import { requireFunction } from '@server/features/player/functions';
import { giveGoods } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { countStatic } from '@server/features/player/statics';
import { reportBattle } from '@server/features/social/mail/reports';
import { MINE_TAKEN, sideNotice } from '@server/features/social/notices/notices';
import { claimsIn, newClaim, pushResPage, RES_TYPES, resourceOf, resPage, type Claim } from './claims';
import { FortressError } from './FortressError';
import { sally, spoilsOf } from './sorties';

declare module '@server/core/registries' {
  interface Dues {
    collectionEnds: FortressResType;
  }
  interface Deeds {
    beganCollecting: { resType: FortressResType };
    /** What has been gathered counts also when the collection was cut short. */
    collected: { resType: FortressResType; amount: number; minutes: number; isComplete: boolean };
  }
}

/**
 * Bonuses are in ten-thousandths: 500 makes 10,500 of 10,000, which is 5 percent more.
 */
const WHOLE = 10_000;
const RECORDS_KEPT = 30;

const YIELDS = { [FortressResType.ALLOY]: ResourceId.ALLOY, [FortressResType.ENERGY]: ResourceId.ENERGY };

const homeOf = ({ player }: PlayerStep) => player.fortressInfo.fortressId;

const ownClaim = (ctx: PlayerStep, type: FortressResType): Claim | undefined =>
  claimsIn(ctx.step, homeOf(ctx)).find((claim) => claim.uid === ctx.player.uid && claim.type === type);

/** Brings the player's record, his timer and the page up to date with his claim of that kind. */
function publish(ctx: PlayerStep, type: FortressResType): void {
  const { fortressInfo } = ctx.player;
  const [claim, fields] = [ownClaim(ctx, type), COLLECT_FIELDS[type]];
  // Without a claim the three fields go to 0 and the timer is cancelled, so the same call serves
  // after a beginning, a change and an end.
  fortressInfo[fields.index] = claim?.index ?? 0;
  fortressInfo[fields.resId] = claim ? resourceOf(ctx.step, homeOf(ctx), claim).id : 0;
  fortressInfo[fields.endTime] = claim?.endTime ?? 0;
  if (claim) ctx.schedule(claim.endTime, 'collectionEnds', type);
  else ctx.cancel('collectionEnds', type);
  ctx.push(RoutoType.PushActorFortressInfo, fortressInfo);
  pushResPage(ctx.step, homeOf(ctx), type);
}

const claimAt = (ctx: PlayerStep, type: FortressResType, index: number): Claim | undefined =>
  claimsIn(ctx.step, homeOf(ctx)).find((claim) => claim.type === type && claim.index === index);

/** Whoever collects at that place is driven off. */
export function beginCollection(ctx: PlayerStep, type: FortressResType, index: number): void {
  const rival = claimAt(ctx, type, index);
  // A bot has nothing to be paid, so its claim is simply dropped. A player's collection is ended
  // in a step of his own, so that goods, record and notice go to him and not to the winner.
  if (rival && isBot(rival.uid)) removeFirst(claimsIn(ctx.step, homeOf(ctx)), (claim) => claim === rival);
  else if (rival) endCollection(ctx.step.player(rival.uid), rival, { isTaken: true });
  const place = { uid: ctx.player.uid, type, index };
  // The rival's claim must be gone by now: with two claims at one place, `claimAt` and the page
  // would go on finding the older one.
  claimsIn(ctx.step, homeOf(ctx)).push(newClaim(place, resourceOf(ctx.step, homeOf(ctx), place), ctx.now));
  publish(ctx, type);
  ctx.emit('deed', { kind: 'beganCollecting', resType: type });
}

/**
 * `amount` is the yield per minute. With 20 a minute, a `maxTime` of 60 minutes, half of the time
 * done, no effect and a bonus of 500, it comes to 20 * 60 * 0.5 * 10,500 / 10,000 = 630. It is
 * rounded down once, at the end.
 */
function gathered({ tables, player, now }: PlayerStep, claim: Claim, { amount, maxTime }: FortressResourceRow): number {
  // The share is measured against the claim's own span, which an effect may have shortened, while
  // the yield goes by the full `maxTime`. If 60 minutes were cut to 40, 20 minutes are half the
  // work and earn half of the full yield. A timer that fires late still counts as 1.
  const done = now >= claim.endTime ? 1 : (now - claim.startTime) / (claim.endTime - claim.startTime);
  const effect = tables.resourceReserveCfg[claim.buffType];
  const factor = effect?.id === FortressResBuffType.REWARD_PROMOTE ? yieldFactor(effect) : 1;
  const bonus = WHOLE + (player.props[InteriorType.RESOURCE_COLLECT_UP] ?? 0);
  return Math.floor((amount * (maxTime / MINUTE_MS) * done * factor * bonus) / WHOLE);
}

/** The collector gets what he has gathered so far; the finds only if he has stayed to the end. */
function endCollection(ctx: PlayerStep, claim: Claim, { isGivenUp = false, isTaken = false } = {}): void {
  const { step, now } = ctx;
  const { type, startTime, endTime } = claim;
  const resource = resourceOf(step, homeOf(ctx), claim);
  const resNum = gathered(ctx, claim, resource);
  // Taken out before anything is paid, so that `publish`, which looks the claim up afresh, finds
  // none and clears the record and the timer.
  removeFirst(claimsIn(step, homeOf(ctx)), (each) => each === claim);
  // Too short a stay leaves no trace beyond the cleared place: no goods, record, notice,
  // statistics or deed.
  if (resNum === 0) return publish(ctx, type);

  const isComplete = now >= endTime;
  const rewards = isComplete ? drawDrop(ctx, resource.dropRandom) : [];
  const goods = [resourceGoods(YIELDS[type], resNum), ...rewards];
  // Giving up is the player's own act and is paid through `reward` with its origin. When the time
  // is up or a rival came, he gets the goods plainly and is told by the side notice further down.
  if (isGivenUp) reward(ctx, goods, OriginType.FORTRESS_COLLECT_BATTLE);
  else giveGoods(ctx, goods);
  // The client adds the report itself, so the record that goes out before it must be without.
  publish(ctx, type);
  const [recordId, collectTime] = [step.nextId('collectRecords'), now - startTime];
  const recordInfo = { recordId, resId: resource.id, collectTime, collectEndTime: now, resNum, rewards };
  const { collectRecords } = ctx.player.fortressInfo;
  // `push` returns the new length, so the 31st record drops the oldest. Its id goes out with the
  // new record; 0 says that none was dropped.
  const oldest = collectRecords.push(recordInfo) > RECORDS_KEPT ? collectRecords.shift() : undefined;
  ctx.push(RoutoType.PushCollectRecord, { removeRecordId: oldest?.recordId ?? 0, recordInfo });
  const notice = isTaken ? MINE_TAKEN : LeftSystemMsgType.COLLECT_COMPLETE;
  if (!isGivenUp) sideNotice(ctx, notice, resource.id, YIELDS[type], resNum);
  countStatic(ctx, resource.lodeType, resNum);
  if (isComplete) countStatic(ctx, ActorStaticsType.RESOURCE_COLLECT_COUNT);
  // Only full minutes count: 90 seconds are 1.
  const minutes = Math.floor(collectTime / MINUTE_MS);
  ctx.emit('deed', { kind: 'collected', resType: type, amount: resNum, minutes, isComplete });
}

/** The collector moves away. */
export function endCollections(ctx: PlayerStep): void {
  // Call this while `fortressId` is still the old one, since the claims are both found and removed
  // through the player's current home. The claims are gathered before the first one is ended, so
  // removing one does not disturb the loop.
  for (const claim of RES_TYPES.map((type) => ownClaim(ctx, type)))
    if (claim) endCollection(ctx, claim, { isGivenUp: true });
}

/** The request names only the place: so soon after a change of hands, it may have been meant for what was there before. */
const CHANGE_MS = 5_000;

function checkRival(ctx: PlayerStep, { uid, buffType, takenAt }: Claim): void {
  const { legionId } = ctx.player.basicInfo;
  // If the place changed hands at second 0, a request at second 4 is refused and one at second 5
  // goes through.
  if (ctx.now - takenAt < CHANGE_MS) refuse(FortressError.TakenJustNow, cardOf(ctx.step, uid).name);
  // Two players without a legion both have 0 and are not mates.
  if (legionId !== 0 && legionId === cardOf(ctx.step, uid).legionId) refuse(FortressError.CollectorIsMate);
  if (buffType === FortressResBuffType.PROTECT) refuse(FortressError.CollectorIsShielded);
}

/** Insects guard a free place; a collector defends his with his lineup, which loses no troops by it. */
function fightForPlace(ctx: PlayerStep, { type, index }: PagePlace & { type: FortressResType }): CollectBattleRecord {
  // The checks down to `requireFunction` come before the free collection and the sally, so a
  // request they refuse uses up neither.
  const { step, tables, player } = ctx;
  const fortressId = homeOf(ctx);
  // The request names no fortress: from the area of another it would hit a place that the player has not seen.
  if (player.fortressInView !== 0 && player.fortressInView !== fortressId) refuse(FortressError.NotAtHome);
  const resource = resourceOf(step, fortressId, { type, index });
  // A player holds one place of each type at most. This also covers an attack on his own place, so
  // the rival found below is somebody else.
  if (ownClaim(ctx, type)) refuse(FortressError.AlreadyCollecting);
  const rival = claimAt(ctx, type, index);
  if (rival) checkRival(ctx, rival);
  requireFunction(ctx, FunctionUnlockType.RESOURCE_COLLECT);
  // A free collection lowers the cost in a copy, because the table row is shared by everybody.
  sally(ctx, fortressId, takeFreeCollection(ctx) ? { ...resource, costMilitaryOrders: 0 } : resource);

  const record = fightBattle(ctx, {
    battleType: BattleType.FORTRESS_COLLECT,
    enemy: rival ? armyOf(step, rival.uid) : monsterArmy(tables, resource.monsterArmyId),
    site: { fortressId, type, index },
    spoils: (won) => spoilsOf(ctx, resource, won, 0),
  });
  if (rival) {
    const sides = { attacker: { uid: player.uid }, defender: { uid: rival.uid } };
    reportBattle(step, record, { reportType: MailReportType.FORTRESS_COLLECT_PVP, address: resource.id, ...sides });
  }
  const { result } = record.battleReport;
  // A lost fight leaves the claims as they are, and the rival keeps collecting.
  if (result === WinLevel.LEFT_VICTORY) {
    beginCollection(ctx, type, index);
    if (isDoubleCollect(ctx)) offerChoice(ctx, type);
  }
  // After a victory `publish` has already written the new claim into `fortressInfo`, so the answer
  // shows it.
  return { ...record, type, result, actorFortressInfo: player.fortressInfo };
}

/** For a while the player may choose an effect for his running collection. */
export function offerChoice(ctx: PlayerStep, type: FortressResType): void {
  const claim = ownClaim(ctx, type) ?? refuse(FortressError.NotCollecting);
  claim.selectEndTime = ctx.now + CHOICE_MS;
  // Only the page shows `selectEndTime`; the player's record and the timer do not depend on it, so
  // `publish` is not needed.
  pushResPage(ctx.step, homeOf(ctx), type);
}

function chooseEffect(ctx: PlayerStep, type: FortressResType, buffType: FortressResBuffType): void {
  const claim = ownClaim(ctx, type) ?? refuse(FortressError.NotCollecting);
  const effect = ctx.tables.resourceReserveCfg[buffType];
  // An effect can be chosen once: after that `buffType` is no longer NONE, even if the time for
  // choosing still runs.
  const mayChoose = claim.buffType === FortressResBuffType.NONE && ctx.now < claim.selectEndTime;
  if (!effect || !mayChoose) refuse(FortressError.NoChoice);
  claim.buffType = buffType;
  if (buffType === FortressResBuffType.SPEED_PROMOTE) {
    // Must come before `publish`, which sets the timer and the player's record by the new end.
    claim.endTime -= savedMs(effect, resourceOf(ctx.step, homeOf(ctx), claim));
  }
  publish(ctx, type);
}

const resType = v.enum(FortressResType);

export default feature({
  routes: [
    handle(RoutoType.CollectBattle, v.object({ type: resType, page: integer, index: integer }), fightForPlace),
    handle(RoutoType.CancelCollect, v.object({ Value: resType }), (ctx, { Value: type }) => {
      // The collection is ended first, so that the page in the answer shows the place without him.
      endCollection(ctx, ownClaim(ctx, type) ?? refuse(FortressError.NotCollecting), { isGivenUp: true });
      return resPage(ctx.step, homeOf(ctx), type);
    }),
    handle(
      RoutoType.SelectCollectBuff,
      v.object({ values: v.tuple([resType, v.enum(FortressResBuffType)]) }),
      (ctx, { values }) => chooseEffect(ctx, ...values),
    ),
  ],
  due: {
    // The timer carries only the type. If there is no claim of that type any more, there is
    // nothing to end.
    collectionEnds(ctx, type) {
      const claim = ownClaim(ctx, type);
      if (claim) endCollection(ctx, claim);
    },
  },
});
