/*
 * Compares the running campaign instance and the unlocked campaigns between client and server.
 * Requests take their targets from the client's current instance, while the happening puts a fresh
 * instance in the store and pushes it. Both sides pass through `running`, so an instance that is
 * no longer open counts as none.
 */
import type { CampaignInstance } from '@/campaign/messages';
import { MAX_TACTICS } from '@/campaign/rules/field';
import { CroplandType, FunctionUnlockType, InstanceType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { Battlefield } from '@server/features/campaign/Battlefield';
import { campaignRow } from '@server/features/campaign/campaigns';
import { openFunction } from '@server/features/player/functions';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const model = () => ModelMgr.CampaignModel;
/**
 * Empty without an instance. The requests below then ask for tactic 0 or choose from an empty
 * list; with uids 4, 7 and 9, 'use a tactic' takes 9.
 */
const tacticUids = () =>
  model()
    .getCurInstance()
    ?.tacticList.map(({ uid }) => uid) ?? [];
/**
 * The first in list order; without one the attack goes to block 0.
 */
const firstMonster = () =>
  model()
    .getCurInstance()
    ?.croplandList.find(({ type }) => type === CroplandType.MONSTER);

/** The client forgets one that it has quit. */
const running = (instance?: CampaignInstance) => (instance?.type === InstanceType.OPEN ? instance : null);

export default {
  requests: {
    'read a campaign': () => model().reqReadCampaign(1),
    'start a campaign': () => model().reqCreateCampaignInstance(1),
    'attack a block': () => model().reqStartCampaignFight(firstMonster()?.id ?? 0),
    'call for supplies': () => model().reqSupplyCampaign(),
    'use a tactic': () => model().reqUseCampaignTactic(tacticUids().at(-1) ?? 0),
    'choose tactics': () => model().reqChoiceCampaignTactic(tacticUids().slice(-MAX_TACTICS)),
    'quit the campaign': () => model().reqQuitCampaign(),
    'claim the campaign': () => model().reqSendCampaignReward(),
  },

  happenings: {
    'a campaign is under way'(ctx) {
      // Opened here, so the happening does not depend on the player's progress.
      openFunction(ctx, FunctionUnlockType.FORTRESS_BATTLE);
      // Always campaign 1, the one that the requests read and start. Clock and chance come from
      // the step, which keeps the run repeatable.
      const { expedition, instance } = Battlefield.open(ctx.tables, campaignRow(ctx, 1), ctx.now, ctx.random);
      // Set before the push, so that store and client both hold 40.
      instance.troop = 40;
      ctx.player.expedition = expedition;
      // The instance is stored by hand, so its end must be scheduled by hand too.
      ctx.schedule(instance.endTime, 'campaignEnds');
      // Without this push the client would not learn of an instance it never asked for.
      ctx.push(RoutoType.PushCampaignInstanceChanged, instance);
    },
  },

  routes: [
    RoutoType.GetCampaignList,
    RoutoType.ReadCampaign,
    RoutoType.SupplyCampaign,
    RoutoType.PushCampaignInstanceClose,
    RoutoType.PushUnlockCampaign,
  ],

  // Campaigns without server data add nothing, so `unlocked` holds the ids of those the server has
  // told of.
  mirrored: () => ({
    instance: running(model().getCurInstance()),
    unlocked: model()
      .getCampaignInfos()
      .flatMap(({ ServerData }) => ServerData?.id ?? []),
  }),
  // Object keys are strings, and the client's ids are compared as numbers: '1' becomes 1. Integer
  // keys come in ascending order, whatever order the campaigns were unlocked in.
  stored: ({ player }) => ({
    instance: running(player.expedition?.instance),
    unlocked: Object.keys(player.campaigns).map(Number),
  }),
} satisfies MirrorFeature;
