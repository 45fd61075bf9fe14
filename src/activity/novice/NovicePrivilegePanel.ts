/*
 * Lists what each property amounts to with the novice privileges and without them, and counts down
 * to their end. Every refresh builds the whole list anew from the activity's content, the property
 * table and the player's present values.
 */
import { ActivityType } from '@/runtime/config/CommonEnum';
import { EnumActivityID } from '@/runtime/config/ClientEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import type { TemplateList } from '@/ui/list';
import type { CountdownLabel } from '@/ui/time';
import { amountText } from '@/ui/tools/bonusText';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { NoviceBonus } from './NoviceProItem';

/** What a new commander has more of, and until when. */
export class NovicePrivilegePanel extends UIPanelBase {
  timeLeft!: CountdownLabel;
  bonuses!: TemplateList<NoviceBonus>;

  protected override refresh(): void {
    const { ActivityModel, ActivityGreenHandModel, PlayerModel } = ModelMgr;
    const [activity] = ActivityModel.getAllActivityDataByType(ActivityType.GREEN_HAND);
    const { props = {} } = ActivityGreenHandModel.getActivityContentByID(EnumActivityID.NovicePrivileges) ?? {};
    const bonuses = Object.entries(props).flatMap(([id, amount]) => {
      const row = ResTableMgr.row(ResTableNames.propertyCfg, id);
      // A property that the table does not know is left out.
      if (!row) return [];
      const present = PlayerModel.getPropByID(row.propId);
      // The present value is taken to include the privilege, so the amount is subtracted: 80 now
      // with 20 from the privilege gives 80 and 60.
      const [data1, data2] = [amountText(row, present), amountText(row, present - amount)];
      return { name: caption(row.desc), data1, data2 };
    });
    // Marked only after unknown properties have dropped out, so that the last row shown is the one
    // without a divider.
    this.bonuses.fill(bonuses.map((bonus, index) => ({ ...bonus, isLast: index === bonuses.length - 1 })));
    this.timeLeft.countTo(activity?.ServerData.closeTime ?? 0);
  }
}
