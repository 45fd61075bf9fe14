import { element, prefab } from '@/engine';
import { PlanStatusType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { ScrollList, type ShortScrollContent } from '@/ui/list';
import { Piece } from '@/ui/Piece';
import { PlanText } from './PlanText';
import { secondaryTaskItemPrefab, type SecondaryEntry } from './SecondaryTaskItem';

/** The open step of each chain; what can be claimed stands on top. */
export class SecondaryTaskView extends Piece {
  list!: ShortScrollContent<SecondaryEntry>;
  protected override readonly refreshOn = [CustomEvents.TaskDataChanged];

  protected override refresh(): void {
    const open = Object.values(ModelMgr.TaskModel.secondaryPlans ?? {})
      .filter(({ planStatus }) => planStatus !== PlanStatusType.QUEST_COMPLETE)
      .sort((a, b) => a.planStatus - b.planStatus || a.planId - b.planId)
      .flatMap((plan) => {
        const row = ResTableMgr.row(ResTableNames.secondaryPlanCfg, plan.planId);
        return row ? { plan, row } : [];
      });
    const chains = new Set<number>();
    const first = open.filter(({ row }) => !chains.has(row.planGroup) && chains.add(row.planGroup));
    this.list.fill(first);
  }
}

export const SecondaryTaskTab = element(
  prefab(SecondaryTaskView, (view) => (
    <node>
      <ScrollList
        ref={(list) => (view.list = list)}
        name="Plans"
        row={secondaryTaskItemPrefab}
        emptyText={caption(PlanText.AllDone)}
        space={4}
        left={0}
        right={0}
        top={0}
        bottom={-24}
      />
    </node>
  )),
);
