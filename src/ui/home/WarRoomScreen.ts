import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { UIPanelBase } from '@/ui/UIPanelBase';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    /** The dungeon to offer. */
    [UIPanelType.WarRoomPanel]: number | undefined;
  }
}

/** What the team shortcut asks of a war room that is open already. */
export abstract class WarRoomScreen extends UIPanelBase<number | undefined> {
  abstract gotoTheDungeon(dungeonId: number): void;
}
