import type { Label, Sprite } from '@/engine';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { chanceText, type TaskOffer } from './DiscoveryItem';
import { DiscoveryText } from './DiscoveryText';

/** An offer with all that the hangar adds to it; `succRate` is now the whole chance. */
interface ExploreStart extends TaskOffer {
  flyNum: number;
  /** The supporter's name and the frame of his position; empty without one. */
  hName: string;
  titleSprite: string;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.DiscoverySurePanel]: ExploreStart;
  }
}

/** Sums up an exploration before the drones set out. */
export class DiscoverySurePanel extends UIPanelBase<ExploreStart> {
  danger!: Sprite;
  taskLine!: Label;
  droneLine!: Label;
  supporterLine!: Label;
  position!: Sprite;
  chance!: Label;

  protected override onShow({ icon, name, flyNum, hName, titleSprite, succRate }: ExploreStart): void {
    this.danger.frame = icon;
    this.taskLine.text = caption(DiscoveryText.Task, name);
    this.droneLine.text = caption(DiscoveryText.DronesSent, flyNum);
    this.supporterLine.text = caption(hName ? DiscoveryText.SupportedBy : DiscoveryText.Unsupported, hName);
    this.position.frame = titleSprite;
    this.chance.text = chanceText(succRate);
  }

  onClickConfirm(): void {
    const { flyNum, taskId } = this.cachedParms;
    ModelMgr.DiscoveryModel.reqDiscoveryIdCanDoing(flyNum, taskId);
    this.close();
  }
}
