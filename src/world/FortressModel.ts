/*
 * Looks up the configuration of the player's starship by level; it holds no state and listens to
 * no messages.
 */
import type { StarshipLvRow } from '@/player/tables';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { AwaitedModels, IModel } from '@/runtime/Models';
import { ResTableMgr } from '@/runtime/ResTableMgr';

declare module '@/runtime/Models' {
  interface Models {
    FortressModel: FortressModel & Partial<AwaitedModels['FortressModel']>;
  }
}

/** The player's starship in the world. */
export class FortressModel implements IModel {
  readonly wiring = [];

  getStarshipCfg(level: number): Readonly<StarshipLvRow> | null {
    // A level without a row gives null, not undefined, so callers can test for one value.
    return ResTableMgr.row(ResTableNames.starshipLvCfg, level) ?? null;
  }
}
