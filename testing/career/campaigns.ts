/*
 * Plays one campaign from start to finish by way of the server's request handlers. A row is chosen
 * and its instance created by request; then `playOut` moves a field whose overridden moves go out
 * as requests instead of being carried out on the field itself. The closing requests come last, in
 * a fixed order: quit if need be, then the reward.
 */
import { ActorCountType, FunctionUnlockType, InstanceType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { hasUsesLeft } from '@/runtime/rules/counters';
import { required } from '@/runtime/rules/records';
import type { PlayerStep } from '@server/core';
import { Battlefield } from '@server/features/campaign/Battlefield';
import { counterOf } from '@server/features/player/counters';
import { byTheBook, playOut, walkover } from '@testing/features/campaign';
import { ask } from '@server/career/ask';
import { amountOf } from '@server/career/means';

/** The player's running instance, moved by his requests. */
class LedField extends Battlefield {
  /**
   * Takes the player's expedition, so the request that creates the instance has to be answered
   * before a field is built.
   */
  constructor(private readonly ctx: PlayerStep) {
    super(ctx.tables, required(ctx.player.expedition, 'campaign'), ctx.random);
  }

  override attack(blockId: number): void {
    ask(this.ctx, RoutoType.StartCampaignFight, { value: blockId });
  }

  override supply(): void {
    ask(this.ctx, RoutoType.SupplyCampaign, {});
  }

  override useTactic(uid: number): void {
    ask(this.ctx, RoutoType.UseCampaignTactic, { value: uid });
  }

  override keepTactics(uids: readonly number[]): void {
    ask(this.ctx, RoutoType.ChoiceCampaignTactic, { values: [...uids] });
  }
}

/** The first that is still to be won, once his ship is up to it; until then the last one again, for its goods. */
export function campaign(ctx: PlayerStep): void {
  const { functionIds, campaigns, basicInfo } = ctx.player;
  if (!functionIds[FunctionUnlockType.FORTRESS_BATTLE]) return;
  // Picks the last row in table order that he has a record of and whose recommended level he has
  // reached. At ship level 10, with recorded rows that recommend 8 and 12, the one for 8 is
  // played.
  const row = Object.values(ctx.tables.campaignListCfg).findLast(
    ({ id, recommendationLevel }) => campaigns[id] && recommendationLevel <= basicInfo.level,
  );
  const hasUse = hasUsesLeft(counterOf(ctx, ActorCountType.CAMPAIGN_COUNT));
  // Checked before anything is asked for, so a refusal costs nothing. Stamina equal to the cost is
  // enough.
  if (!row || !hasUse || amountOf(ctx, ResourceId.PHYSICAL) < row.costMilitaryOrders) return;
  ask(ctx, RoutoType.CreateCampaignInstance, { value: row.id });
  const field = new LedField(ctx);
  playOut(ctx.tables, field, walkover, byTheBook(ctx.tables));
  // A run that `playOut` leaves open is quit first; the reward is asked for after that in either
  // case.
  if (field.instance.type === InstanceType.OPEN) ask(ctx, RoutoType.QuitCampaign, {});
  ask(ctx, RoutoType.SendCampaignReward, {});
}
