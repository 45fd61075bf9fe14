/*
 * Takes a player's single campaign expedition from its creation through its moves to the end and
 * the payout. Each move goes through play, which sets up a Battlefield on the stored expedition,
 * applies the move, and then either pushes the changed instance or finishes it. finish is reached
 * by a decisive move, by quitting or by the due at the end time; it fixes the result and writes it
 * into progress and chronicle. The finished expedition stays with the player until payReward
 * deletes it, and while it stays no new one can be created.
 */
import * as v from 'valibot';
import type { CampaignInstance, CloseInfo } from '@/campaign/messages';
import { FULL } from '@/campaign/rules/field';
import { ActorCountType, BattleType, InstanceType, OriginType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { Army } from '@server/battle/armies';
import {
  emptyBody,
  feature,
  GeneralError,
  handle,
  integer,
  integerArg,
  refuse,
  shortList,
  valueBody,
  type PlayerStep,
} from '@server/core';
import { BattleError } from '@server/features/battle/BattleError';
import { settleFor } from '@server/features/battle/fightBattle';
import { recordBattle } from '@server/features/battle/records';
import { ownedHero } from '@server/features/crew/heroes';
import { goodsOfDrop, reward } from '@server/features/goods/rewards';
import { armyOf } from '@server/features/people/people';
import { spendUse } from '@server/features/player/counters';
import { takePrice } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { setupOf, tollOf } from './assaults';
import { Battlefield, type Assault, type Toll } from './Battlefield';
import { CampaignError } from './CampaignError';
import { campaignRow, progressOf, pushCampaign, unlockCampaign } from './campaigns';
import { chronicleOf, enterFeat } from './chronicle';

declare module '@server/core/registries' {
  interface Dues {
    /**
     * Carries no data, because the expedition is found on the player.
     */
    campaignEnds: undefined;
  }
  interface Deeds {
    /** `star` is 0 after a defeat. */
    campaigned: { campaignId: number; star: number };
  }
}

/** The troops that are left count a point for each percent. */
const CONTRIBUTION = { perStar: 300, perBlock: 30 };

function runningField({ tables, player: { expedition }, random }: PlayerStep): Battlefield {
  // Refuses without an expedition, and also with one that is over and waits for its reward, so
  // nothing can be finished twice.
  if (expedition?.instance.type !== InstanceType.OPEN) refuse(CampaignError.NotRunning);
  return new Battlefield(tables, expedition, random);
}

/**
 * Asked at creation just as a check, and again for each fight, because the army may have changed
 * in between.
 */
function ownArmy({ step, player }: PlayerStep): Army {
  const army = armyOf(step, player.uid);
  return army.fighters.length > 0 ? army : refuse(BattleError.NoTroops);
}

function createInstance(ctx: PlayerStep, id: number): CampaignInstance {
  const row = campaignRow(ctx, id);
  progressOf(ctx, id);
  // A finished expedition whose reward has not been fetched blocks a new one too.
  if (ctx.player.expedition) refuse(CampaignError.Unfinished);
  ownArmy(ctx);
  // The checks that spend nothing stand above; from here on the attempt costs a use and then the
  // price.
  spendUse(ctx, ActorCountType.CAMPAIGN_COUNT, CampaignError.NoTimesLeft);
  takePrice(ctx, [resourceGoods(ResourceId.PHYSICAL, row.costMilitaryOrders)]);
  const { expedition, instance } = Battlefield.open(ctx.tables, row, ctx.now, ctx.random);
  ctx.player.expedition = expedition;
  // Ends an expedition that the player leaves alone. finish cancels this due when the end comes
  // sooner.
  ctx.schedule(instance.endTime, 'campaignEnds');
  return instance;
}

/** Changes the running instance, and tells the player how it stands or how it has ended. */
function play(ctx: PlayerStep, move: (field: Battlefield) => void): void {
  const field = runningField(ctx);
  move(field);
  // One or the other: finish sends its own pushes for an instance that is over.
  if (field.isWon || field.isLost) finish(ctx, field);
  else ctx.push(RoutoType.PushCampaignInstanceChanged, field.instance);
}

/** The officers learn from it, but its losses are the instance's alone. */
function fight(ctx: PlayerStep, { row }: Battlefield, assault: Assault): Toll {
  const setup = setupOf(ctx.tables, ownArmy(ctx), assault);
  // The callback settles the battle while it is being recorded, and what it returns is the
  // player's part of the record.
  const record = recordBattle(ctx.step, setup, (outcome) => {
    const { won } = tollOf(outcome);
    const heroes = setup.left.fighters.map(({ hero }) => ownedHero(ctx, hero.heroId));
    // A defeat teaches the officers nothing. The empty casualties below keep the battle's losses
    // away from the player's own army.
    const spoils = { heroExp: won ? assault.unit.heroExp : 0, rewards: [] };
    const kills = outcome.defTroopsResult.deadSoldier;
    const deed = { battleType: BattleType.CAMPAIGN_INSTANCE, won, enemy: setup.right, kills };
    return { unitId: assault.unit.id, ...settleFor(ctx, { heroes, casualties: [], spoils }, deed) };
  });
  // The player is always the attacker here, so the attacker's dead are the humans and the
  // defender's the monsters.
  const chronicle = chronicleOf(ctx.step, row);
  chronicle.humanTotalDead += record.atkTroopsResult.deadSoldier;
  chronicle.monsterTotalDead += record.defTroopsResult.deadSoldier;
  ctx.push(RoutoType.PushCampaignBattleReport, record);
  // The field passed this function in as its callback, and gets back the toll that the battle
  // takes of the instance.
  return tollOf(record);
}

function attack(ctx: PlayerStep, field: Battlefield, blockId: number): void {
  // Pushed ahead of the attack, and so ahead of its battle report.
  if (field.instance.suicide) ctx.push(RoutoType.PushSuicideResponse, { id: blockId });
  field.attack(blockId, (assault) => fight(ctx, field, assault));
}

function finish(ctx: PlayerStep, field: Battlefield): void {
  const { instance, row, isWon: win } = field;
  const { actionTime, maxActionTime } = instance;
  // Quitting or running out of time without a victory gives 0 stars, just as a defeat does.
  const star = win ? instance.star : 0;
  // The rewards are fixed now and merely handed over later, so the player gets what the result
  // showed him. Zero stars pick entry 0 of the row's rewards.
  const closeInfo: CloseInfo = {
    star,
    win,
    actionTime,
    maxActionTime,
    rewards: goodsOfDrop(ctx, Number(row.reward[star])),
  };
  // Has to come before writeDown, which reads the final star from the instance. The stored
  // closeInfo is also what payReward waits for.
  Object.assign(instance, { type: InstanceType.OVER, star, closeInfo });
  // Otherwise the due would come up for an instance that no longer runs.
  ctx.cancel('campaignEnds');
  writeDown(ctx, field);
  ctx.push(RoutoType.PushCampaignInstanceChanged, instance);
  ctx.push(RoutoType.PushCampaignInstanceClose, closeInfo);
  ctx.emit('deed', { kind: 'campaigned', campaignId: row.id, star });
}

function writeDown(ctx: PlayerStep, { instance, expedition, row, isWon }: Battlefield): void {
  const progress = progressOf(ctx, row.id);
  const chronicle = chronicleOf(ctx.step, row);
  // A worse run later on does not lower the stars once reached.
  progress.passStar = Math.max(progress.passStar, instance.star);
  // Only the first victory sets the time, since `||=` replaces nothing but the initial 0.
  if (isWon) progress.winTime ||= ctx.now;
  else chronicle.kernelFailNum++;
  // The start is worked back from the end time, with the limit in seconds and the clock in
  // milliseconds. With a limit of 600 s, an end at 1,000,000 and now at 700,000, the start was
  // 400,000 and 300,000 is added.
  chronicle.useTime += ctx.now - (instance.endTime - row.timeLimit * 1000);
  // Letting larvae hatch must not pay.
  const blocks = Object.values(ctx.tables.campaignBlockCfg).filter(({ group }) => group === row.initialBlockGroup);
  // A victory counts as all initial blocks, however few fell. After a defeat with 15 fallen out of
  // 12 initial ones, 12 count.
  const occupyNum = isWon ? blocks.length : Math.min(expedition.fallen, blocks.length);
  // A victory with 3 stars, 12 blocks and 80 percent of the troops gives 900 + 360 + 80 = 1340. A
  // defeat after 5 blocks gives 150, as stars and troops add nothing.
  const contribution =
    CONTRIBUTION.perStar * instance.star + CONTRIBUTION.perBlock * occupyNum + (isWon ? instance.troop : 0);
  // Whoever quits before a block has fallen is not counted among those who joined.
  if (contribution > 0) enterFeat(ctx, row, progress, { occupyNum, contribution });
}

/** Every opening of the result asks; only the first is paid. */
function payReward(ctx: PlayerStep): void {
  const { id, closeInfo } = ctx.player.expedition?.instance ?? {};
  // Without an expedition, or before finish has written a closeInfo, the request is answered but
  // pays nothing.
  if (!id || !closeInfo) return;
  // Deleted ahead of the payment, so that the next request finds nothing to pay. What is needed
  // below has been read out already.
  delete ctx.player.expedition;
  reward(ctx, closeInfo.rewards, OriginType.CAMPAIGN_INSTANCE_REWARD, { popup: false });
  pushCampaign(ctx, id);
  // Campaigns follow one another by id: winning 3 unlocks 4.
  if (closeInfo.win) unlockCampaign(ctx, id + 1);
}

/**
 * Serves both quitting and the due, and refuses when nothing runs.
 */
const end = (ctx: PlayerStep) => finish(ctx, runningField(ctx));

export default feature({
  due: { campaignEnds: end },
  routes: [
    handle(RoutoType.CreateCampaignInstance, valueBody, (ctx, { value }) => createInstance(ctx, value)),
    handle(RoutoType.GetCampaignInstance, emptyBody, ({ player }) => ({ instance: player.expedition?.instance })),
    handle(RoutoType.StartCampaignFight, valueBody, (ctx, { value }) =>
      play(ctx, (field) => attack(ctx, field, value)),
    ),
    handle(RoutoType.SupplyCampaign, emptyBody, (ctx) => play(ctx, (field) => field.supply())),
    handle(RoutoType.UseCampaignTactic, valueBody, (ctx, { value }) => play(ctx, (field) => field.useTactic(value))),
    handle(RoutoType.ChoiceCampaignTactic, v.object({ values: shortList(integer) }), (ctx, { values }) =>
      play(ctx, (field) => field.keepTactics(values)),
    ),
    handle(RoutoType.QuitCampaign, emptyBody, end),
    handle(RoutoType.SendCampaignReward, emptyBody, payReward),
  ],
  commands: {
    expedition: {
      usage: '<percent>',
      about: 'set the troops of the running campaign',
      run(ctx, percent) {
        const troop = integerArg(percent);
        // Both bounds are allowed values.
        if (troop < 0 || troop > FULL) refuse(GeneralError.NotAllowed);
        // Goes through play, so the player is told at once, and the expedition ends if the field
        // then counts as won or lost.
        play(ctx, ({ instance }) => (instance.troop = troop));
      },
    },
  },
});
