/*
 * Exercises the player's own record: resources, level, cooldowns, buffs, red dots, guides and
 * settings. Requests go through several client models, and happenings change the server's player
 * either through its features or by hand with a push. The mirrored view gathers from four models
 * what the server keeps on one player, and brings functions and red dots into plain lists so that
 * the two sides share one shape.
 */
import type { PlayerData } from '@/player/messages';
import {
  ActorCdType,
  ActorCountType,
  ActorStaticsType,
  FunctionUnlockType,
  GemCostTipType,
  IntegralType,
  PassExpChangeReasonType,
  RedDotType,
  ResourceId,
} from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { enumValues } from '@/runtime/rules/enums';
import { HOUR } from '@/runtime/rules/time';
import { GeneralError } from '@server/core';
import { playerData } from '@server/features/login/login';
import { addBuff } from '@server/features/player/buffs';
import { addCooldown } from '@server/features/player/cooldowns';
import { openFunction } from '@server/features/player/functions';
import { giveGoods, takePrice } from '@server/features/player/goods';
import { raiseLevel } from '@server/features/player/profile';
import { setRedDot } from '@server/features/player/redDots';
import { resourceGoods } from '@server/features/player/resources';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

/**
 * One list serves both views, so a field added here is compared on both sides at once.
 */
const FIELDS = [
  'uid',
  'basicInfo',
  'statics',
  'guides',
  'fortressInfo',
  'resources',
  'integrals',
  'props',
  'actorCountInfos',
  'actorCdInfos',
] as const;

/**
 * Shared by the request that reads a dot and the happening that sets the dots, so the client reads
 * the same types that the server changes.
 */
const DOTS = [RedDotType.LEGION_WAR, RedDotType.DAILY_PLAN];
/**
 * The same cooldown is begun by a happening and cleared by a request, so clearing can meet one
 * that runs.
 */
const COOLDOWN = ActorCdType.ARENA_CHALLENGE_CD;

const keptFields = (data: PlayerData | null) => Object.fromEntries(FIELDS.map((field) => [field, data?.[field]]));

export default {
  requests: {
    'buy orders': () => ModelMgr.PlayerModel.onReqMsgBuyMilitaryOrders(),
    'buy stamina': () => ModelMgr.PlayerModel.onReqMsgBuyPhysical(),
    'buy a use': (draw) =>
      ModelMgr.PlayerModel.onReqBuyPlayerCount(
        draw.pick([ActorCountType.ARENA_CHALLENGE_COUNT, ActorCountType.DAILY_PLAN_COMPLETE_COUNT]),
      ),
    'clear the cooldown': () => ModelMgr.PlayerModel.onReqpClearPlayerCd(COOLDOWN),
    'clear the engine load': () => ModelMgr.PlayerModel.onReqMsgClearActorEngineLoad(),
    'buy a pass level': () => ModelMgr.PlayerModel._onReqUpgradePassLevel(),
    'save a guide': (draw) =>
      ModelMgr.PlayerModel.onReqMsgActorSaveGuide(draw.pick(ResTableMgr.rows(ResTableNames.guideCfg)).guideGroupId),
    'read a red dot': (draw) => ModelMgr.RedPointModel.setReadRedPoint(draw.pick(DOTS)),
    'switch a question': (draw) =>
      ModelMgr.SettingModel.onReqSetGemCostTips({ [draw.pick(enumValues(GemCostTipType))]: draw.pick([true, false]) }),
    'announce a function'() {
      // Takes the next function waiting to be announced and marks it unlocked. When none waits,
      // the step does nothing.
      const id = ModelMgr.UnlockModel.shiftCacheUnlockData();
      if (id) ModelMgr.UnlockModel.updateFunctionUnlock(id);
    },
  },

  happenings: {
    'gems and engine load come': (ctx, draw) =>
      giveGoods(
        ctx,
        [ResourceId.RED_GEM, ResourceId.BLUE_GEM, ResourceId.ENGINE_LOAD].map((id) =>
          resourceGoods(id, draw.int(1, 500)),
        ),
      ),
    'a resource is spent'(ctx, draw) {
      const id = draw.pick(enumValues(ResourceId));
      // The upper bound is what the player has, so the price can be paid in full: with 80 in hand,
      // 0 to 80 is drawn. Each ResourceId needs an entry in resources, or reading cur throws.
      takePrice(ctx, [resourceGoods(id, draw.int(0, ctx.player.resources[id].cur))]);
    },
    'the level rises'(ctx) {
      const level = ctx.player.basicInfo.level + 1;
      // A level without a row in the table is not raised to, so a player at the last level stays
      // there.
      if (ctx.tables.starshipLvCfg[level]) raiseLevel(ctx, level);
    },
    'a function opens': (ctx, draw) => openFunction(ctx, draw.pick(enumValues(FunctionUnlockType))),
    'a buff begins': (ctx, draw) =>
      addBuff(ctx, draw.pick(Object.values(ctx.tables.propertyCfg)).id, draw.int(1, 4 * HOUR)),
    'a cooldown begins'(ctx, draw) {
      // A cooldown that is already locked is left alone, so addCooldown is not called on top of
      // it.
      if (!ctx.player.actorCdInfos[COOLDOWN]?.ifLock)
        addCooldown(ctx, COOLDOWN, draw.int(60, HOUR), GeneralError.NotFound);
    },
    'the red dots change': (ctx, draw) => DOTS.forEach((type) => setRedDot(ctx, type, draw.int(0, 4))),

    // The features that cause the rest are not on the server, so these steps change the state and push it by hand.
    'pass experience is earned'(ctx, draw) {
      // Object.assign writes the new passExp into basicInfo and returns that same object, so the
      // push carries the values just stored. At pass level 3 with 1200 drawn, it sends level 3 and
      // experience 1200.
      const { passLevel, passExp } = Object.assign(ctx.player.basicInfo, { passExp: draw.int(0, 9999) });
      ctx.push(RoutoType.PushPassLevelChange, { reason: PassExpChangeReasonType.EVENT_REWARD, passLevel, passExp });
    },
    'a statistic changes'(ctx, draw) {
      const change = { [draw.pick(enumValues(ActorStaticsType))]: draw.int(0, 99) };
      // The same small object is merged into the record and pushed, so the client is told of one
      // statistic and has to merge it as well.
      Object.assign(ctx.player.statics, change);
      ctx.push(RoutoType.PushActorStaticInfo, change);
    },
    'the tournament points change'(ctx, draw) {
      ctx.player.integrals[IntegralType.TOURNAMENT] = draw.int(0, 99);
      // Here the push holds the whole set of integrals, not just the one that changed.
      ctx.push(RoutoType.PushIntegralChange, ctx.player.integrals);
    },
  },

  routes: [
    RoutoType.PushActorBasicInfo,
    RoutoType.ActorPushActorLevel,
    RoutoType.PushActorStaticInfo,
    RoutoType.ActorSaveGuide,
    RoutoType.UpgradePassLevel,
    RoutoType.PushPassLevelChange,
    RoutoType.GetBuffInfo,
    RoutoType.PushBuffAdd,
    RoutoType.PushBuffRemove,
    RoutoType.PushResourceChange,
    RoutoType.PushIntegralChange,
    RoutoType.PushActorPropInfo,
    RoutoType.PushActorCountChange,
    RoutoType.PushActorCdChange,
    RoutoType.BuyMilitaryOrders,
    RoutoType.BuyPhysical,
    RoutoType.BuyPlayerCount,
    RoutoType.ClearPlayerCd,
    RoutoType.ClearActorEngineLoad,
    RoutoType.PushFunctionUnlock,
    RoutoType.ActorGetRedDots,
    RoutoType.ActorClearRedDot,
    RoutoType.ActorPushAddRedDot,
    RoutoType.ActorPushUpdateRedDot,
    RoutoType.ActorPushRemoveRedDot,
    RoutoType.SetGemCostTips,
  ],

  mirrored() {
    const { PlayerModel, UnlockModel, RedPointModel, SettingModel } = ModelMgr;
    // A function counts as open on the client once it is unlocked or while it waits in
    // CacheUnlockData. Without the second case, each one not yet announced would look like a
    // difference from the server, which has already recorded it. Red dots the client lacks are
    // dropped from the list rather than kept as undefined.
    return {
      ...keptFields(PlayerModel.getPlayerData()),
      buffs: PlayerModel.buffList,
      functions: enumValues(FunctionUnlockType).filter(
        (id) => UnlockModel.checkFunctionUnlock(id) || UnlockModel.CacheUnlockData.includes(id),
      ),
      redDots: enumValues(RedDotType).flatMap((type) => RedPointModel.getServerRedDotByType(type) ?? []),
      gemCostTips: SettingModel.TipDatas,
    };
  },

  // The kept fields come from playerData, the login feature's view of the player, and not from the
  // raw record. The function ids are object keys and therefore strings, so they are turned into
  // numbers to match the client's enum values.
  stored: (ctx) => ({
    ...keptFields(playerData(ctx)),
    buffs: ctx.player.buffs,
    functions: Object.keys(ctx.player.functionIds).map(Number),
    redDots: Object.values(ctx.player.redDots),
    gemCostTips: ctx.player.gemCostTips,
  }),
} satisfies MirrorFeature;
