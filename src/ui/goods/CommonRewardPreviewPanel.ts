import type { Label } from '@/engine';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { GoodsRow } from './GoodsRow';

interface RewardPreviewData {
  titleName: string;
  dropId: number;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.CommonRewardPreviewPanel]: RewardPreviewData;
  }
}

/** Lists what a drop can give. */
export class CommonRewardPreviewPanel extends UIPanelBase<RewardPreviewData> {
  titleName!: Label;
  goodsParent!: GoodsRow;
  override opensQuietly = true;

  protected override refresh(): void {
    const { titleName, dropId } = this.cachedParms;
    this.titleName.text = titleName;
    this.goodsParent.showDrop(dropId);
  }
}
