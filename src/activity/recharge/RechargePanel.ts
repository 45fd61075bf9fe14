/*
 * Lists the gem packs from RechargeModel and fills the list again whenever RefRechargeList is
 * emitted, so a pack's first-purchase line follows the records.
 */
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { ShortScrollContent } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { GemPack } from './RechargeModel';

/** The gem packs. Nothing in the game opens it. */
export class RechargePanel extends UIPanelBase {
  list!: ShortScrollContent<GemPack>;

  protected override readonly refreshOn = [CustomEvents.RefRechargeList];

  protected override refresh(): void {
    this.list.fill(ModelMgr.RechargeModel.RechargeDatas.datas);
  }
}
