import type { AnyBattleRecord } from '@/battle/messages';
import type { PanelArg } from '@/runtime/config/PanelArgs';
import type { UIPanelType } from '@/runtime/config/UIPanelType';

export enum SceneType {
  /** From start-up until the first switch. */
  None = 0,
  SceneTypeMain = 1,
  SceneTypeBattleSingle = 2,
  SceneTypeBattleMulti = 3,
}

export interface SceneSwitchParam {
  /** For the main scene: the panel to open once it has loaded, and its argument. */
  openUiType?: UIPanelType;
  openUiParams?: PanelArg;
  /** For the battle scenes: the battle to play. */
  data?: AnyBattleRecord;
  /** The player has just seen how it ends. */
  isAgain?: boolean;
}
