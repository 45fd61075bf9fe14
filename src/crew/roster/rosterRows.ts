import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { GameTools } from '@/ui/GameTools';
import type { CardRow, SortableHero } from '@/ui/hero';

/** What the roster reads of an entry of a recruit pool. */
export interface PoolEntry {
  reward: { id: number };
  unlockId: readonly number[];
  /** The id of the text that says how to unlock it. */
  text: number;
}

export interface RosterRow extends CardRow, SortableHero {
  /** Only for a locked entry of a pool. */
  howToGet?: string;
}

/** A copy, so that the flag stays out of the player's records. */
function rowOf(heroId: number, sortFirstFlag: boolean): RosterRow {
  return { heroId, level: 1, new: false, ...ModelMgr.PlayerModel.getHeroById(heroId), sortFirstFlag };
}

function poolRowOf({ reward, unlockId, text }: PoolEntry): RosterRow {
  const isUnlocked = unlockId.every((id) => GameTools.checkUnlockByUnlockID(id));
  return { ...rowOf(reward.id, isUnlocked), howToGet: isUnlocked ? undefined : caption(text) };
}

/** The heroes of a mode, not yet filtered or sorted. */
export function rosterRows(mode: AmryShowingPanelType, pool: readonly PoolEntry[]): RosterRow[] {
  const player = ModelMgr.PlayerModel;
  switch (mode) {
    case AmryShowingPanelType.Illustrate:
      return ResTableMgr.rows(ResTableNames.heroCfg).map(({ heroId }) => rowOf(heroId, player.isOwnedHeroId(heroId)));
    case AmryShowingPanelType.Recruit:
      return pool.map(poolRowOf);
    default:
      return Object.values(player.getHeroData());
  }
}
