/*
 * Exercises recruiting at random, from fixed offers and from limited ones. The server opens and
 * closes limited offers, and the client pulls from those it has been told of. Both views return
 * the whole recruit record.
 */
import { RecruitType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { closeOffer, openOffer } from '@server/features/crew/recruit/limitedOffers';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const model = () => ModelMgr.RecruitModel;

/**
 * A pull from a limited offer names the last one in the client's list, or 1 when the list is
 * empty, so the request goes out even without an offer.
 */
export default {
  requests: {
    'pull at random': (draw) => model().onReqMsgRecruitCrew(RecruitType.RANDOM, draw.pick([1, 1, 1, 2])),
    'take a fixed offer': (draw) => model().onReqMsgRecruitCrew(RecruitType.FIX, draw.int(1, 2)),
    'pull from a limited offer': () =>
      model().onReqMsgRecruitCrew(RecruitType.PROMPT, model().RecruitInfo.promptRecruitInfos.at(-1)?.number ?? 1),
  },

  happenings: {
    'a limited offer opens': (ctx, draw) => openOffer(ctx, draw.int(1, 20)),
    'a limited offer closes'(ctx) {
      // Closes the first offer, while the client pulls from the last: with offers 4 and 9 open, 4
      // is closed and 9 stays for pulling. With none open, nothing happens.
      const [offer] = ctx.player.recruitInfo.promptRecruitInfos;
      if (offer) closeOffer(ctx, offer.number);
    },
  },

  routes: [
    RoutoType.RecruitCrew,
    RoutoType.PushPromptRecruitOpen,
    RoutoType.PushPromptRecruitClose,
    RoutoType.pushPromptRecruitChange,
  ],

  mirrored: () => model().RecruitInfo,
  stored: ({ player }) => player.recruitInfo,
} satisfies MirrorFeature;
