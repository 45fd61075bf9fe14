/*
 * Holds a player's basic info, integrals, battle ids and fortress, and raises the level.
 * `raiseLevel` is the path for level gains here, and tells other features through two happenings.
 */
import type { PlayerState } from '@/player/messages';
import { NO_LEGION, NO_WARS, wholeBasicInfo, wholeFortress } from '@/player/rules/wholeness';
import { IntegralType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { feature, integerArg, type PlayerStep } from '@server/core';

type Profile = Pick<PlayerState, 'basicInfo' | 'integrals' | 'battleIdInfo' | 'fortressInfo'>;

declare module '@server/core/registries' {
  interface Player extends Profile {}
  interface Happenings {
    levelChanged: number;
  }
}

/**
 * `props.ts` computes a new player's properties for this level too, so both start from the same
 * value.
 */
export const FIRST_LEVEL = 1;

/** The commander's level is the starship's. */
export function raiseLevel(ctx: PlayerStep, level: number): void {
  const { basicInfo } = ctx.player;
  // Equal or lower levels and levels without a table row are rejected before anything changes;
  // skipping levels is allowed.
  if (level <= basicInfo.level || !ctx.tables.starshipLvCfg[level]) {
    throw new RangeError(`Level ${basicInfo.level} cannot rise to ${level}`);
  }
  // Stored before the happenings, so listeners that read the player see the new level.
  // `progressed` comes last, after the client has been told.
  basicInfo.level = level;
  ctx.emit('levelChanged', level);
  ctx.push(RoutoType.ActorPushActorLevel, { value: level });
  ctx.emit('progressed');
}

const newProfile = ({ player: { uid, name } }: PlayerStep): Profile => ({
  basicInfo: wholeBasicInfo({ uid, name, level: FIRST_LEVEL, headId: 0, militaryRank: 1, ...NO_LEGION }),
  integrals: { [IntegralType.TOURNAMENT]: 0 },
  battleIdInfo: { ...NO_WARS },
  fortressInfo: wholeFortress(),
});

export default feature({
  defaults: newProfile,
  loginData({ player }): Profile {
    const { basicInfo, integrals, battleIdInfo, fortressInfo } = player;
    return { basicInfo, integrals, battleIdInfo, fortressInfo };
  },
  on: {
    firstHeroChosen({ player }, heroId) {
      player.basicInfo.headId = heroId;
    },
  },
  commands: {
    level: {
      usage: '[level]',
      about: 'raise the level, by one unless another is given',
      // Without an argument, level 7 becomes 8.
      run: (ctx, level) => raiseLevel(ctx, level ? integerArg(level) : ctx.player.basicInfo.level + 1),
    },
  },
});
