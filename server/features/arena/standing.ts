/*
 * Ties a player's own arena data to his seat on the ladder. Once the arena function is open he is
 * admitted to a seat, and the view sent to the client joins that seat's title and stars with the
 * flags kept on the player. A prevStar other than 0 marks a title reward still owed, which is paid
 * once, whether he asks for it, the season ends or a command changes his title.
 */
import type { ArenaPlayerInfo } from '@/arena/messages';
import { FunctionUnlockType, OriginType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, GeneralError, handle, integerArg, noBody, refuse, valueBody, type PlayerStep } from '@server/core';
import { goodsOfDrop, reward } from '@server/features/goods/rewards';
import { openFunction } from '@server/features/player/functions';
import { ArenaError } from './ArenaError';
import { Ladder, type Seat } from './Ladder';

declare module '@server/core/registries' {
  interface Player {
    /** His title, stars and place are the ladder's. */
    arena: Pick<ArenaPlayerInfo, 'prevStar' | 'ifNewChallenge' | 'ifSetArenaLineup'>;
  }
  interface Deeds {
    tookTitleReward: { titleId: number };
  }
}

export const ownSeat = ({ step, player }: PlayerStep): Seat =>
  new Ladder(step).seatOf(player.uid) ?? refuse(GeneralError.NotOpenYet);

export function arenaInfoOf({ step, player }: PlayerStep): ArenaPlayerInfo {
  const ladder = new Ladder(step);
  const seat = ladder.seatOf(player.uid);
  // Without a seat he is shown with arena 0, title 1 and no stars, so login data can be built
  // before the arena is open to him.
  const { titleId = 1, star = 0 } = seat ?? {};
  const arenaId = seat ? ladder.season.arenaId : 0;
  return { arenaId, titleId, star, rank: ladder.placeOf(player.uid), ...player.arena };
}

export const pushArenaInfo = (ctx: PlayerStep): void => ctx.push(RoutoType.PushActorArenaInfo, arenaInfoOf(ctx));

/** Pays for the title left behind, if that is still owed. It must run before the title changes again. */
export function payPromotion(ctx: PlayerStep): void {
  if (ctx.player.arena.prevStar === 0) return;
  // The reward belongs to the title below the present one: at title 4, row 3 is paid.
  const titleId = ownSeat(ctx).titleId - 1;
  const goods = goodsOfDrop(ctx, ctx.tables.arenaCfg[titleId]?.titleReward ?? 0);
  // Cleared before the goods are given, so a second call finds nothing owed.
  ctx.player.arena.prevStar = 0;
  reward(ctx, goods, OriginType.ARENA_TITLE_REWARD, { popup: false });
  ctx.emit('deed', { kind: 'tookTitleReward', titleId });
}

function joinOnceOpen(ctx: PlayerStep): void {
  const { uid, functionIds } = ctx.player;
  if (!functionIds[FunctionUnlockType.ARENA]) return;
  const ladder = new Ladder(ctx.step);
  // This runs as a seed and again on functionOpened, so a player who already has a seat must not
  // be admitted twice.
  if (ladder.seatOf(uid)) return;
  ladder.admit(uid);
  pushArenaInfo(ctx);
}

function setStanding(ctx: PlayerStep, titleId: number, star: number): void {
  const row = ctx.tables.arenaCfg[titleId] ?? refuse(GeneralError.NotFound);
  payPromotion(ctx);
  // Stars stay below the step to the next title: with nextTitleStar 5, 9 becomes 4 and -2 becomes
  // 0.
  new Ladder(ctx.step).put(ownSeat(ctx), { titleId, star: Math.max(0, Math.min(star, row.nextTitleStar - 1)) });
  pushArenaInfo(ctx);
}

export default feature({
  defaults: () => ({ arena: { prevStar: 0, ifNewChallenge: false, ifSetArenaLineup: false } }),
  seed: { arenaSeat: joinOnceOpen },
  loginData: (ctx) => ({ arenaInfo: arenaInfoOf(ctx) }),
  on: { functionOpened: joinOnceOpen },
  routes: [
    handle(RoutoType.GetTitleReward, valueBody, (ctx, { value: titleId }) => {
      // The client names his present title, although the goods are for the one below it.
      if (ctx.player.arena.prevStar === 0 || titleId !== ownSeat(ctx).titleId) refuse(ArenaError.NoReward);
      payPromotion(ctx);
      return { value: ctx.player.arena.prevStar };
    }),
    handle(RoutoType.SetIfSetArenaLineup, noBody, ({ player }) => ({ value: (player.arena.ifSetArenaLineup = true) })),
  ],
  commands: {
    title: {
      usage: '<title id> [stars]',
      about: 'set the standing in the arena',
      run(ctx, titleId, stars = '0') {
        // setStanding refuses a player without a seat, and joinOnceOpen grants none until the
        // function is open.
        openFunction(ctx, FunctionUnlockType.ARENA);
        setStanding(ctx, integerArg(titleId), integerArg(stars));
      },
    },
  },
});
