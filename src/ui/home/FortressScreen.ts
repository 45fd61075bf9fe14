import type { FortressViewType } from '@/runtime/config/ClientEnum';
import type { MapAffiliationType } from '@/runtime/config/CommonEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { UIPanelBase } from '@/ui/UIPanelBase';

export interface FortressPanelParam {
  /** The player's own, unless another is named. */
  fortressId?: number;
  /** The residential area, unless another is named. */
  area?: FortressViewType;
  curMonsterPage?: number;
}

export interface ShownFortress {
  state: true;
  fortressId: number;
  area: FortressViewType;
  affiliationType: MapAffiliationType;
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
    FortressPanelStateChanged: ShownFortress | { state: false };
    /** The area, also as text; without one, the alloy area. */
    OpenFortressPanel: FortressViewType | string | undefined;
  }
}

/** What the home screen asks of the fortress panel that lies over it. */
export abstract class FortressScreen extends UIPanelBase<FortressPanelParam> {
  abstract refreshAllInfo(place: FortressPanelParam): void;
  abstract retoggleFortressPanelStateChangedEvent(): void;
}
