/*
 * Compares the training seats on the client with those derived from the server's store. Requests
 * seat, train and remove heroes drawn at random, and work on the genes of one fixed hero. The
 * happenings supply what these need: college level, goods and experience.
 */
import { nextBreach, optimizationPrice } from '@/crew/rules/genes';
import { SEATS, SPECIAL_TRAINING_PRICE, trainingPrice } from '@/crew/rules/training';
import { FacilityType, HeroTrainWay } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { collegeRow } from '@server/features/crew/college/collegeRow';
import { trainingSeatInfos } from '@server/features/crew/college/training';
import { addHeroExp } from '@server/features/crew/heroes';
import { giveGoods } from '@server/features/player/goods';
import { facilityLevel, setFacilityLevel } from '@server/features/starship/facilities';
import type { Draw } from '@testing/Draw';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

/**
 * The college is raised to this level before its goods are handed out.
 */
const LEVEL_OF_FIRST_BREACH = 30;
/**
 * Training by chip is not among them, as it has a request of its own.
 */
const WAYS = [HeroTrainWay.NORMAL, HeroTrainWay.DOUBLE_EXP];

const college = () => ModelMgr.MilitaryCcollegeModel;
/**
 * Read from the model at each call, so heroes gained during the run can be drawn too.
 */
const heroes = () => Object.values(ModelMgr.PlayerModel.getHeroData());
/** Always the same one, so that a group waits when it is asked for. */
const patient = () => heroes()[0]?.heroId ?? 0;
/**
 * Undefined when the client has no entry for the seat drawn.
 */
const anySeat = (draw: Draw) => college().HeroTrainInfos[draw.pick(SEATS)];
/**
 * An empty seat gives hero 0, so such requests go out as well and may be refused.
 */
const anySeated = (draw: Draw) => anySeat(draw)?.heroId ?? 0;
/**
 * Likewise 0 without a seat entry. Cancelling and completing both name a queue, not a hero.
 */
const anyQueue = (draw: Draw) => anySeat(draw)?.queueInfo.queueId ?? 0;

export default {
  requests: {
    'seat a hero': (draw) =>
      college().onReqMsgPutHeroOnTrainingCell({ heroId: draw.pick(heroes()).heroId, cell: draw.pick(SEATS) }),
    'clear a seat': (draw) => college().onReqMsgRemoveTrainCellHero(draw.pick(SEATS)),
    'train a hero': (draw) => college().onReqMsgTrainHero({ heroId: anySeated(draw), trainWay: draw.pick(WAYS) }),
    'train with a chip': (draw) => college().onReqMsgMCImmediateTrain(anySeated(draw)),
    'cancel a training': (draw) => ModelMgr.QueueModel.onReqMsgCancel({ value: anyQueue(draw) }),
    'complete a training': (draw) =>
      ModelMgr.QueueModel.onReqMsgImmediateCompletion({ queueId: anyQueue(draw), useParticle: false }),
    'optimise genes': () => college().onReqMsgGenerateGeneGroup(patient()),
    'replace genes': () => college().onReqMsgReplaceGeneGroup(patient()),
    'restore genes': () => college().onReqMsgSetToHistoryGeneGroup(patient()),
    'break through': () => college().onReqMsgUpgradeGeneLevel(patient()),
  },

  happenings: {
    'the college is supplied'(ctx) {
      const id = FacilityType.MILITARY_ACADEMY;
      // Only ever raised: a college at level 12 goes to 30, one at 35 stays there.
      if (facilityLevel(ctx, id) < LEVEL_OF_FIRST_BREACH) setFacilityLevel(ctx, id, LEVEL_OF_FIRST_BREACH);
      // Priced after the level is set, and for the double way, one of the two that 'train a hero'
      // draws from.
      const training = trainingPrice(collegeRow(ctx), HeroTrainWay.DOUBLE_EXP);
      // Covers one double training, one special training and one optimisation at 0; it is given
      // again each time this happens.
      giveGoods(ctx, [...training, SPECIAL_TRAINING_PRICE, ...optimizationPrice(ctx.tables, 0)]);
    },
    'a hero gets ready for a breakthrough'(ctx) {
      // The first hero of the store, as `patient` takes the first one on the client.
      const [hero] = Object.values(ctx.player.heroInfos);
      // Without a hero the level is undefined, which also ends here. Once the first breakthrough
      // has raised the level from 1, nothing more is given.
      if (hero?.geneLevel !== 1) return;
      addHeroExp(ctx, hero, 1_000_000);
      // Asked for after the experience is added, so the price is for the hero as he now stands; no
      // next breach means no goods.
      giveGoods(ctx, nextBreach(ctx.tables, hero)?.price ?? []);
    },
  },

  routes: [
    RoutoType.PutHeroOnTrainingCell,
    RoutoType.RemoveTrainCellHero,
    RoutoType.TrainHero,
    RoutoType.MCImmediateTrain,
    RoutoType.PushHeroTrainInfo,
    RoutoType.GenerateGeneGroup,
    RoutoType.ReplaceGeneGroup,
    RoutoType.SetToHistoryGeneGroup,
    RoutoType.UpgradeGeneLevel,
  ],

  // Compared after every step, so each change of a seat, be it by request or by the passing of
  // time, must have reached the client.
  mirrored: () => college().HeroTrainInfos,
  stored: trainingSeatInfos,
} satisfies MirrorFeature;
