/*
 * Shows the bonus of one daily buff activity according to its state. A refresh goes from the
 * activity id to the kept content, from there to the buff row, and on to the first property of
 * that row.
 */
import type { Label, Node, RichText } from '@/engine';
import { CommonActivityViewBase } from '@/activity/CommonActivityViewBase';
import type { ActivityHead } from '@/activity/panel/ActivityHead';
import type { Banner } from '@/activity/panel/Banner';
import { ActivityState } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, richCaption } from '@/runtime/text';
import { amountText } from '@/ui/tools/bonusText';

/** The bonus of the day: announced, then running. */
export class ActivityBuffView extends CommonActivityViewBase {
  ImgBanner!: Banner;
  head!: ActivityHead;
  des!: RichText;
  startNode!: Node;
  buffInfo!: Label;
  buffValue!: Label;

  protected override refresh(): void {
    const activity = ModelMgr.ActivityModel.getActivityDataByID(this.activityId);
    const buffId = ModelMgr.ActivityDailyBuffModel.getActivityContentByID(this.activityId)?.activityBuffId;
    const buff = ResTableMgr.row(ResTableNames.activityBuffCfg, buffId);
    const bonus = ResTableMgr.row(ResTableNames.propertyCfg, buff?.propertyId[0]);
    // If one link of the chain is missing, the view stays as it was last drawn.
    if (!activity || !buff || !bonus) return;
    const { state } = activity.ServerData;
    this.ImgBanner.image = buff.image;
    this.head.show(activity);
    // The text disappears once the activity is over.
    this.des.node.active = state !== ActivityState.OVER;
    // Before the start the description is shown, afterwards the foreshow text.
    this.des.text = richCaption(state === ActivityState.NOT_START ? buff.description : buff.foreshow);
    // The value block shows only while the activity runs, though its texts are filled in either
    // way.
    this.startNode.active = state === ActivityState.GOING;
    this.buffInfo.text = caption(bonus.desc);
    this.buffValue.text = `+${amountText(bonus)}`;
  }
}
