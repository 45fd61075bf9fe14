import { PlatformId } from '@/runtime/config/CommonEnum';
import type { Hosts } from './hosts';
import { readSettings, type GameSettings } from './settings';

interface Setup {
  settings: GameSettings;
  /** The only setting that changes while the game runs: the native shell or the login reply may replace it. */
  platformId: PlatformId;
  hosts?: Hosts;
  game?: { restartGame(): void; endGame(): void };
}

/** What `GameMgr` was launched with. The managers that it starts read it here, so that none of them imports it. */
export const setup: Setup = { settings: readSettings(''), platformId: PlatformId.DEFAULT_ACCOUNT };
