/*
 * Shows the hangar with its drones, its supporter and the tasks in order of urgency, and prepares
 * a start. `refresh` redraws all of it from the models and the local number of picked drones; the
 * listed events and the step buttons lead there. A click on a task arrives as `DealDiscoveryTask`,
 * and `askToStart` hands the offer, drones, supporter and whole chance to the confirmation panel,
 * which sends the request.
 */
import { clamp, type Label, type Node, type Sprite } from '@/engine';
import { ExploreHelpType, InteriorType, RedDotType, ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { DAY_MS, dayStart } from '@/runtime/rules/calendar';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent } from '@/runtime/wiring';
import { chanceOf, isUnderWay, type Odds } from '@/starship/rules/exploration';
import { setHeroIconAddress } from '@/ui/hero/HeroUtil';
import type { ShortScrollContent } from '@/ui/list';
import type { CountdownLabel } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { positionBadge } from './candidates';
import { chanceText, type DiscoveryItemData, type TaskOffer } from './DiscoveryItem';
import { DiscoveryText } from './DiscoveryText';
import type { ExploreTask, Supporter } from './messages';

/** The hangar with its drones and their supporter, and the tasks that they can be sent on. */
export class DiscoveryPanel extends UIPanelBase {
  underWay!: Label;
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
  list!: ShortScrollContent<DiscoveryItemData>;

  protected override readonly refreshOn = [
    CustomEvents.DiscoveryListChange,
    CustomEvents.RoleDataTaken,
    CustomEvents.RefreshSelectDatas,
    CustomEvents.UpdateProperty,
    CustomEvents.PushActorPropInfo,
  ];
  protected override readonly wiring = [onEvent(CustomEvents.DealDiscoveryTask, (offer) => this.askToStart(offer))];

  /**
   * The number picked for the next start, known only to this panel until then. `refresh` keeps it
   * between 0 and the drones in stock.
   */
  private drones = 0;

  protected override onShow(): void {
    ModelMgr.RedPointModel.setReadRedPoint(RedDotType.DRONE_EXPLORE);
  }

  override refresh(): void {
    const { PlayerModel, DiscoveryModel } = ModelMgr;
    const { cur } = PlayerModel.getActorResource(ResourceId.DRONE);
    this.available.text = String(cur);
    this.capacity.text = `/${PlayerModel.getPropByID(InteriorType.DRONE_NUMBER_MAX)}`;
    // Counts to the start of the next day. The clock gives seconds and the calendar works in
    // milliseconds.
    this.refill.countTo(dayStart(TimeMgr.now() * 1000) + DAY_MS);
    // Must come before the labels and the odds, which read the number. After 7 of 10 drones have
    // left, a pick of 7 becomes 3 here.
    this.drones = clamp(this.drones, 0, cur);
    this.droneCount.text = String(this.drones);
    this.droneChance.text = addedChanceText(this.chanceOfDrones);
    this.drawSupporter(supporter());

    // The getter works the odds out once, and all rows share the result.
    const { odds } = this;
    // Sorted as a copy, because `sort` works in place and `TaskDatas` keeps the order of arrival.
    // Offers all have a `finishTime` of 0, so among them `deleteTime` decides.
    const tasks = [...DiscoveryModel.TaskDatas].sort(byUrgency);
    this.underWay.text = `${tasks.filter(isUnderWay).length}/${DiscoveryModel.maxDoingCount}`;
    this.list.fill(tasks.map((task) => ({ task, odds })));
  }

  onStepDrones(step: number): void {
    // The number may leave its range for a moment, such as -1 after a minus at 0; `refresh` brings
    // it back before it is shown.
    this.drones += step;
    this.refresh();
  }

  onClickSupporter(): void {
    UIManager.showHoverPanel(UIPanelType.DiscoveryHelpPanel);
  }

  private get chanceOfDrones(): number {
    // In ten-thousandths: at 500 for each drone, seven give 3500, shown as 35%.
    return chanceOf({ drones: this.drones * Number(ResTableMgr.GetConstValueByKey('ExploreDroneSuccessRate')) });
  }

  /** What the hangar adds to the chance of any task. */
  private get odds(): Odds {
    // These are the parts that do not depend on the task; its own rate joins them as `base`.
    // Without a supporter his part is undefined.
    return {
      drones: this.chanceOfDrones,
      supporter: supporter()?.helperSuccessRate,
      ship: ModelMgr.PlayerModel.getPropByID(InteriorType.EXPLORE_TASK_SUCCESS_INCREASE),
    };
  }

  private drawSupporter(helper: Supporter | null): void {
    this.supporterPart.active = helper !== null;
    this.noSupporterPart.active = helper === null;
    // The hidden part keeps its old texts, as nobody sees them.
    if (!helper) return;
    setHeroIconAddress(helper.info.headId, this.supporterHead);
    this.supporterName.text = helper.info.name;
    this.supporterPosition.frame = badgeOf(helper);
    this.supporterChance.text = addedChanceText(helper.helperSuccessRate);
  }

  private askToStart(offer: TaskOffer): void {
    const helper = supporter();
    // `succRate` has to follow the spread: it replaces the task's own rate with the whole chance.
    // Without a supporter the name and the badge are empty strings, and the confirmation panel
    // picks its wording by the name.
    UIManager.showHoverPanel(UIPanelType.DiscoverySurePanel, {
      ...offer,
      flyNum: this.drones,
      hName: helper?.info.name ?? '',
      titleSprite: helper ? badgeOf(helper) : '',
      succRate: chanceOf({ ...this.odds, base: offer.succRate }),
    });
  }
}

function supporter(): Supporter | null {
  const record = ModelMgr.DiscoveryModel.HelpDatas;
  // The record counts as a supporter only if it has a `headId` other than 0, so an empty record
  // becomes null for the callers.
  return record.info?.headId ? record : null;
}

/**
 * Only a legion's supporter has a position to show; a friend gets an empty frame name.
 */
const badgeOf = ({ info, helpType }: Supporter) => (helpType === ExploreHelpType.LEGION ? positionBadge(info) : '');

const addedChanceText = (chance: number) => caption(DiscoveryText.ChanceAdded) + chanceText(chance);

/** Those under way come first; each kind by how soon it ends. */
const byUrgency = (a: ExploreTask, b: ExploreTask) =>
  Number(isUnderWay(b)) - Number(isUnderWay(a)) || a.finishTime - b.finishTime || a.deleteTime - b.deleteTime;
