import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { onEvent } from '@/runtime/wiring';
import type { DataList } from '@/ui/list';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { LegionTechnologyDetail } from './LegionTechnologyDetail';
import type { TechnologyRow } from './LegionTechnologyItem';

/** What the legion has researched for all its members. */
export class LegionTechnologyPanel extends UIPanelBase {
  list!: DataList<TechnologyRow>;
  detail!: LegionTechnologyDetail;
  private selectedId = 0;

  protected override readonly refreshOn = [
    CustomEvents.LegionPushTechnologyInfo,
    CustomEvents.LegionPushLegionFund,
    CustomEvents.LegionPushLegionLevel,
    CustomEvents.LegionPushLeaderChange,
    CustomEvents.GetLegionInfo,
  ];

  protected override readonly wiring = [
    onEvent(CustomEvents.ClickLegionTechnology, (id) => this.selectedTechnology(id)),
    onEvent(CustomEvents.LegionTechnologyUpgrade, () => this.detail.celebrate()),
  ];

  protected override refresh(): void {
    const technologies = Object.values(ModelMgr.LegionModel.getTotalTechnologyData());
    this.selectedId ||= technologies[0]?.ServerData.technologyId ?? 0;
    this.list.fill(
      technologies.map((data) => ({ ...data, IsSelected: data.ServerData.technologyId === this.selectedId })),
    );
    this.detail.load(this.selectedId);
  }

  selectedTechnology(technologyId: number): void {
    this.selectedId = technologyId;
    this.refresh();
  }
}
