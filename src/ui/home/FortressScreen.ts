import type { FortressViewType } from '@/runtime/config/ClientEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { UIPanelBase } from '@/ui/UIPanelBase';

export interface FortressPanelParam {
  fortressId: number;
  area: FortressViewType;
}

export interface FortressPanelState {
  /** Whether a fortress is shown. */
  state: boolean;
  fortressId: number;
  /** The name of its ground among the tiled maps. */
  fortressBg: string;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.FortressPanel]: FortressPanelParam;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    FortressPanelStateChanged: FortressPanelState;
    /** The area, also as text; without one, the alloy area. */
    OpenFortressPanel: FortressViewType | string | undefined;
  }
}

/** What the home screen asks of the fortress panel that lies over it. */
export abstract class FortressScreen extends UIPanelBase<FortressPanelParam> {
  abstract refreshAllInfo(place: FortressPanelParam): void;
  abstract retoggleFortressPanelStateChangedEvent(): void;
}
