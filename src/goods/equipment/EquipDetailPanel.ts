/*
 * Presents a shared piece on the ordinary card. Hero 0 hides the keys that act on it and skips the
 * backpack, so the record is drawn just as it was passed in.
 */
import type { EquipInfo } from '@/goods/messages';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { EquipCard } from './EquipCard';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.EquipDetailPanel]: EquipInfo;
  }
}

/** A piece that somebody has shared, to be read only. */
export class EquipDetailPanel extends UIPanelBase<EquipInfo> {
  card!: EquipCard;
  override opensQuietly = true;

  protected override onShow(equipInfo: EquipInfo): void {
    this.card.show({ equipInfo, heroId: 0 });
  }
}
