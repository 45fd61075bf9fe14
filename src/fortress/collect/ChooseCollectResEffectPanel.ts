/*
 * Lists the effects a player can choose for a collection and closes itself once the choice no
 * longer stands. refresh fills the list and starts the clock on the earlier of two end times.
 * Meanwhile, area pages and fortress details from the server go to look, which checks whether
 * another player now holds the place.
 */
import type { Label } from '@/engine';
import type { CollectChoice } from '@/fortress/FortressModel';
import { FortressText } from '@/fortress/FortressText';
import type { FortressResInfo, Page } from '@/fortress/messages';
import { PLACES } from '@/fortress/rules/collecting';
import type { FortressResType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { MINUTE } from '@/runtime/rules/time';
import { caption, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent } from '@/runtime/wiring';
import type { DataList } from '@/ui/list';
import type { CountdownComponent } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { EffectOffer } from './ChooseCollectResEffectItem';

/** Offers the effects until the time to choose is over, or the collection. */
export class ChooseCollectResEffectPanel extends UIPanelBase<CollectChoice> {
  effects!: DataList<EffectOffer>;
  tip!: Label;
  clock!: CountdownComponent;
  override isPanelTranparent = true;

  protected override readonly wiring = [
    onEvent(CustomEvents.ResAreaDataChanged, ({ type, areaActorIndex }) => this.look(type, areaActorIndex)),
    onEvent(CustomEvents.GotProtressInfo, (detail) => {
      const { resType } = this.cachedParms;
      // Details of other fortresses are passed over, since the same index there is a different
      // place.
      if (ModelMgr.PlayerModel.isMyFortress(detail.fortressId)) this.look(resType, detail[PLACES[resType]]);
    }),
  ];

  /** Somebody may have come while the battle for the place was still shown. */
  protected override askServer(): void {
    ModelMgr.FortressModel.reqFortressInfo(ModelMgr.PlayerModel.getMyFortressId());
  }

  protected override refresh(): void {
    const outData = this.cachedParms;
    const { collectEndTime, chooseEndTime } = outData;
    const drawTip = () => {
      // Rounded down, so less than a full minute shows 0; a time already past is held at 0 too.
      const minutes = Math.max(0, Math.floor(TimeMgr.getLeftTimeSecond(chooseEndTime) / MINUTE));
      this.tip.text = caption(FortressText.ChoiceTip, TimeMgr.getLeftTimeStr(collectEndTime), minutes);
    };
    // Every offer shares the same outData, so each card works on this one collection.
    this.effects.fill(ResTableMgr.rows(ResTableNames.resourceReserveCfg).map((effect) => ({ effect, outData })));
    // If the collection ends in 5 minutes and the choice in 20, the panel closes after 5.
    this.clock.drawUntil(Math.min(collectEndTime, chooseEndTime), drawTip, {
      // Not while the panel manager is still bringing it into view.
      ClosedHandle: () => this.scheduleOnce(() => this.close()),
      FinishedHandle: () => this.close(),
    });
  }

  /** With the place, the choice is gone too. */
  private look(type: FortressResType, places: Page<FortressResInfo>): void {
    const { resType, index } = this.cachedParms;
    const collector = type === resType ? places[index] : undefined;
    // Another resource type, an empty place or the player's own uid all leave the panel open.
    if (!collector?.uid || ModelMgr.PlayerModel.isMe(collector.uid)) return;
    // The confirm dialog may be lying over the panel; left open, it could still send a choice for
    // a lost place.
    UIManager.closeHoverPanelByType(UIPanelType.CommonDialogBox);
    showTip(FortressText.MineTaken, collector.actorName);
    this.close();
  }
}
