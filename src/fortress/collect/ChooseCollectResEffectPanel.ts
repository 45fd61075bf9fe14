import type { Label } from '@/engine';
import type { CollectChoice } from '@/fortress/FortressModel';
import { FortressText } from '@/fortress/FortressText';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { MINUTE } from '@/runtime/rules/time';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import type { DataList } from '@/ui/list';
import type { CountdownComponent } from '@/ui/time';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { EffectOffer } from './ChooseCollectResEffectItem';

/** Offers the effects until the time to choose is over, or the collection. */
export class ChooseCollectResEffectPanel extends UIPanelBase<CollectChoice> {
  effects!: DataList<EffectOffer>;
  tip!: Label;
  clock!: CountdownComponent;
  override isPanelTranparent = true;

  protected override refresh(): void {
    const outData = this.cachedParms;
    const { collectEndTime, chooseEndTime } = outData;
    const drawTip = () => {
      const minutes = Math.max(0, Math.floor(TimeMgr.getLeftTimeSecond(chooseEndTime) / MINUTE));
      this.tip.text = caption(FortressText.ChoiceTip, TimeMgr.getLeftTimeStr(collectEndTime), minutes);
    };
    this.effects.fill(ResTableMgr.rows(ResTableNames.resourceReserveCfg).map((effect) => ({ effect, outData })));
    this.clock.drawUntil(Math.min(collectEndTime, chooseEndTime), drawTip, {
      // Not while the panel manager is still bringing it into view.
      ClosedHandle: () => this.scheduleOnce(() => this.close()),
      FinishedHandle: () => this.close(),
    });
  }
}
