/*
 * Exercises the hero roster and the lineups from two sides: requests go out through the client's
 * PlayerModel, while happenings change the player directly on the server through the step's
 * context. Where a hero, a place or a lineup is chosen, the choice comes from the draw handed in.
 * The mirrored and stored views cut the client's copy and the server's record down to the same
 * four fields, so that the two have one shape to compare.
 */
import type { PlayerData } from '@/player/messages';
import { LineupType, RewardType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { enumValues } from '@/runtime/rules/enums';
import { addHeroExp } from '@server/features/crew/heroes';
import { placeHero } from '@server/features/crew/lineups';
import { giveGoods } from '@server/features/player/goods';
import type { Draw } from '@testing/Draw';
import type { MirrorFeature } from '@testing/mirror/MirrorFeature';

const FIELDS = ['heroInfos', 'lineupInfos', 'exchange', 'takeOff'] as const;

/**
 * With null data the keys are still there, each holding undefined, so a client without player data
 * gives a result instead of throwing.
 */
const keptFields = (data: Pick<PlayerData, (typeof FIELDS)[number]> | null) =>
  Object.fromEntries(FIELDS.map((field) => [field, data?.[field]]));

const anyLineup = (draw: Draw) => draw.pick(enumValues(LineupType));
/**
 * The default is evaluated at each call, so a request picks from the heroes the client holds at
 * that moment. Happenings pass the server's heroInfos instead, because the hero must exist in the
 * record they change.
 */
const anyHero = (draw: Draw, heroes = ModelMgr.PlayerModel.getHeroData()) => draw.pick(Object.values(heroes));

export default {
  requests: {
    'open a hero': (draw) => ModelMgr.PlayerModel.reqSetHeroRead(anyHero(draw).heroId),
    'move a hero': (draw) => ModelMgr.PlayerModel.reqLineupHero(anyHero(draw).heroId, draw.int(0, 9), anyLineup(draw)),
    'switch the exchange': () => ModelMgr.PlayerModel.reqSetExchange(),
    'switch the take-off': () => ModelMgr.PlayerModel.reqSetTakeOff(),
  },

  happenings: {
    'a hero joins': (ctx, draw) =>
      giveGoods(ctx, [{ type: RewardType.HERO, id: draw.pick(Object.values(ctx.tables.heroCfg)).heroId, num: 1 }]),
    'a hero learns': (ctx, draw) => addHeroExp(ctx, anyHero(draw, ctx.player.heroInfos), draw.int(1, 2000)),
    'a hero is taken out'(ctx, draw) {
      const { heroId } = anyHero(draw, ctx.player.heroInfos);
      // placeHero runs while the arguments are evaluated, so the lineup is changed first and the
      // push carries what placeHero returned.
      ctx.push(RoutoType.PushUpdateLineup, placeHero(ctx, anyLineup(draw), heroId, 0));
    },
  },

  routes: [
    RoutoType.HeroInfoChange,
    RoutoType.SetHeroRead,
    RoutoType.LineupCellHero,
    RoutoType.PushUpdateLineup,
    RoutoType.SetExchange,
    RoutoType.SetTakeOff,
  ],

  mirrored: () => keptFields(ModelMgr.PlayerModel.getPlayerData()),
  stored: ({ player }) => keptFields(player),
} satisfies MirrorFeature;
