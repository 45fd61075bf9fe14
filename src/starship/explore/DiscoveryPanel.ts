import { clamp, type Label, type Node, type Sprite } from '@/engine';
import { ExploreHelpType, InteriorType, RedDotType, ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { DAY_MS, dayStart } from '@/runtime/rules/calendar';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onAnyEvent, onEvent } from '@/runtime/wiring';
import { chanceOf, isUnderWay } from '@/starship/rules/exploration';
import { setHeroIconAddress } from '@/ui/hero/HeroUtil';
import type { ShortScrollContent } from '@/ui/list';
import type { CountdownLabel } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { positionBadge } from './candidates';
import { chanceText, type TaskOffer } from './DiscoveryItem';
import { DiscoveryText } from './DiscoveryText';
import type { ExploreTask, Supporter } from './messages';

const { RefreshSelectDatas, UpdateProperty, PushActorPropInfo } = CustomEvents;

/** The hangar with its drones and their supporter, and the tasks that they can be sent on. */
export class DiscoveryPanel extends UIPanelBase {
  available!: Label;
  capacity!: Label;
  refill!: CountdownLabel;
  droneCount!: Label;
  droneChance!: Label;
  supporterPart!: Node;
  noSupporterPart!: Node;
  supporterHead!: Sprite;
  supporterName!: Label;
  supporterPosition!: Sprite;
  supporterChance!: Label;
  list!: ShortScrollContent<ExploreTask>;

  protected override readonly refreshOn = [CustomEvents.DiscoveryListChange, CustomEvents.RoleDataTaken];
  protected override readonly wiring = [
    onAnyEvent([RefreshSelectDatas, UpdateProperty, PushActorPropInfo], () => this.refreshHangar()),
    onEvent(CustomEvents.DealDiscoveryTask, (offer) => this.askToStart(offer)),
  ];

  private drones = 0;

  protected override onShow(): void {
    ModelMgr.RedPointModel.setReadRedPoint(RedDotType.DRONE_EXPLORE);
  }

  protected override refresh(): void {
    const tasks = [...ModelMgr.DiscoveryModel.TaskDatas].sort(byUrgency);
    this.list.fill(tasks, { toTop: true });
    this.refreshHangar();
  }

  refreshHangar(): void {
    const { PlayerModel } = ModelMgr;
    const { cur } = PlayerModel.getActorResource(ResourceId.DRONE);
    this.available.text = String(cur);
    this.capacity.text = `/${PlayerModel.getPropByID(InteriorType.DRONE_NUMBER_MAX)}`;
    this.refill.countTo(dayStart(TimeMgr.now() * 1000) + DAY_MS);
    this.drones = clamp(this.drones, 0, cur);
    this.droneCount.text = String(this.drones);
    this.droneChance.text = addedChanceText(this.chanceOfDrones);
    this.drawSupporter(supporter());
  }

  onStepDrones(step: number): void {
    this.drones += step;
    this.refreshHangar();
  }

  onClickSupporter(): void {
    UIManager.showHoverPanel(UIPanelType.DiscoveryHelpPanel);
  }

  private get chanceOfDrones(): number {
    return chanceOf({ drones: this.drones * Number(ResTableMgr.GetConstValueByKey('ExploreDroneSuccessRate')) });
  }

  private drawSupporter(helper: Supporter | null): void {
    this.supporterPart.active = helper !== null;
    this.noSupporterPart.active = helper === null;
    if (!helper) return;
    setHeroIconAddress(helper.info.headId, this.supporterHead);
    this.supporterName.text = helper.info.name;
    this.supporterPosition.frame = badgeOf(helper);
    this.supporterChance.text = addedChanceText(helper.helperSuccessRate);
  }

  private askToStart(offer: TaskOffer): void {
    const helper = supporter();
    UIManager.showHoverPanel(UIPanelType.DiscoverySurePanel, {
      ...offer,
      flyNum: this.drones,
      hName: helper?.info.name ?? '',
      titleSprite: helper ? badgeOf(helper) : '',
      succRate: chanceOf({
        base: offer.succRate,
        drones: this.chanceOfDrones,
        supporter: helper?.helperSuccessRate,
        ship: ModelMgr.PlayerModel.getPropByID(InteriorType.EXPLORE_TASK_SUCCESS_INCREASE),
      }),
    });
  }
}

function supporter(): Supporter | null {
  const record = ModelMgr.DiscoveryModel.HelpDatas;
  return record.info?.headId ? record : null;
}

const badgeOf = ({ info, helpType }: Supporter) => (helpType === ExploreHelpType.LEGION ? positionBadge(info) : '');

const addedChanceText = (chance: number) => caption(DiscoveryText.ChanceAdded) + chanceText(chance);

/** Those under way come first; each kind by how soon it ends. */
const byUrgency = (a: ExploreTask, b: ExploreTask) =>
  Number(isUnderWay(b)) - Number(isUnderWay(a)) || a.finishTime - b.finishTime || a.deleteTime - b.deleteTime;
