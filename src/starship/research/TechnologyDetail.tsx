/*
 * Shows one technology and offers what fits its state: start, cancel or finish a research, see the
 * missing conditions, or read that the top is reached. `load` fetches the record, fills the head
 * and the effects, and lets `drawState` pick the one area to show at the foot. The click handlers
 * work on the technology kept by the last `load`. Nothing here listens for changes, so the owner
 * calls `load` again to redraw.
 */
import { Component, element, prefab, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { levelsIn } from '@/starship/rules/research';
import { isRunning } from '@/starship/rules/waits';
import { askToCancel } from '@/starship/console/buildActions';
import { effectChanges, effectRowPrefab, type EffectChange } from '@/starship/upgrade/EffectRow';
import { DETAIL_FOOT, DETAIL_WIDTH } from '@/starship/upgrade/measures';
import { PrerequisitesView, type PrerequisiteData, type Prerequisites } from '@/starship/upgrade/PrerequisiteRow';
import { RunningUpgradeView, type RunningUpgrade } from '@/starship/upgrade/RunningUpgrade';
import { UpgradeHeadView, type UpgradeHead } from '@/starship/upgrade/UpgradeHead';
import { UpgradeOfferView, type UpgradeOffer } from '@/starship/upgrade/UpgradeOffer';
import { GameTools } from '@/ui/GameTools';
import { Column, Details, Divider, grid, Lead } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { ResearchText } from './ResearchText';
import type { LevelsAsked, TechLevelRow } from './tables';
import { nextResearchOf, researchSpanOf, technologyFrame, type TechnologyData } from './TechnologyData';

/** The research panel's right side: one technology, what its next level changes, and all that can be done to it. */
export class TechnologyDetail extends Component {
  head!: UpgradeHead;
  effects!: TemplateList<EffectChange>;
  offer!: UpgradeOffer;
  runningPart!: RunningUpgrade;
  conditions!: Prerequisites;
  topNotice!: Node;
  /**
   * The model's own object, not a copy. `TechnologyModel` updates its record in place, so a click
   * reads the current level even before the next `load`.
   */
  private technology: TechnologyData | null = null;

  load(technologyId: number): void {
    const technology = (this.technology = ModelMgr.TechnologyModel.getTechnologyDataByID(technologyId) ?? null);
    // An id without a record hides the whole side, and the null kept above makes the three click
    // handlers do nothing.
    this.node.active = technology !== null;
    if (!technology) return;
    const { name, description, icon, maxLv, techLevelCfg } = technology.Config;
    const { level } = technology.ServerData;
    const next = nextResearchOf(technology);
    this.head.setData({
      frame: technologyFrame(icon),
      name: caption(name),
      level,
      maxLv,
      description: caption(description),
    });
    // At the top level `next` is undefined, so the current level is compared with nothing.
    this.effects.fill(effectChanges(techLevelCfg[level], next).reverse());
    this.drawState(technology, next);
  }

  onClickResearch(): void {
    if (!this.technology) return;
    const { TechnologyModel, QueueModel } = ModelMgr;
    const { technologyId, level } = this.technology.ServerData;
    const [running] = QueueModel.getBuildingTechnologyData();
    // Lack of means is named first, even while another research runs; only a player who could pay
    // learns how long the wait is. The request goes out when neither check stops it.
    if (!TechnologyModel.checkAdequateResources(technologyId, level + 1)) showTip(ResearchText.TooFewResources);
    else if (running) {
      // The wait is worked out at the click from the end time of the research that runs, which may
      // be another technology than the one shown.
      const wait = TimeMgr.getTimedurationStrByTimestamp(running.ServerData.queueInfo.endTime);
      showTip(ResearchText.AlreadyResearching, caption(running.Config.name), wait);
    } else TechnologyModel.onReqMsgResearchTechonlogy(technologyId);
  }

  onClickFinish(): void {
    if (this.technology) GameTools.onFinishedLevelupTechnology(this.technology.Config.technologyId);
  }

  onClickCancel(): void {
    if (this.technology) askToCancel(this.technology);
  }

  private drawState(technology: TechnologyData, next: TechLevelRow | undefined): void {
    const { TechnologyModel } = ModelMgr;
    const { technologyId, level, queueInfo } = technology.ServerData;
    const isAllowed = TechnologyModel.checkMeetPreconditions(technologyId, level + 1);
    // The order decides: no next level beats everything, and a running research beats its
    // conditions, so it can still be cancelled or finished if they no longer hold. At 5 of 5
    // `next` is undefined, `area` is null, and only the notice shows. At 0 of 5, idle and with a
    // condition unmet, the conditions take the place of the offer.
    const area = !next ? null : isRunning(queueInfo) ? this.runningPart : isAllowed ? this.offer : this.conditions;
    // All three are set on every draw, since the area shown for the last technology may still be
    // active.
    for (const part of [this.runningPart, this.offer, this.conditions]) part.node.active = part === area;
    this.topNotice.active = !next;
    // Also narrows `next` for the calls below, which read its cost, time and conditions.
    if (!next) return;

    // The parts not shown are left with their old data; they are filled when their turn comes.
    if (area === this.runningPart) this.runningPart.setData(researchSpanOf(technology));
    else if (area === this.conditions) this.conditions.setData(conditionRows(next));
    else
      this.offer.setData({
        ...next,
        seconds: TechnologyModel.getBuildTime(next.takeTime),
        verb: caption(ResearchText.Research),
      });
  }
}

/**
 * The little that facilities and technologies have in common, so `rowsOf` can serve both maps.
 */
type Rising = Record<number, { Config: { name: number }; ServerData: { level: number } }>;

/**
 * Turns the levels asked for into rows that compare needed and present level, with a `go` that
 * leads to the thing. If facility 306 is asked at level 5 and stands at 3, the row has `needs` 5
 * and `has` 3.
 */
const rowsOf = (asked: LevelsAsked, known: Rising, go: (id: number) => void): PrerequisiteData[] =>
  levelsIn(asked).flatMap(({ id, level }) => {
    // An id without a record yields no row, as its name is read from that record.
    const thing = known[id];
    return thing
      ? { id, name: caption(thing.Config.name), needs: level, has: thing.ServerData.level, go: () => go(id) }
      : [];
  });

/** Technologies, then facilities; of each, the highest id comes first. */
const conditionRows = ({ preposeFacility, preposeTechnology }: TechLevelRow): PrerequisiteData[] =>
  [
    ...rowsOf(preposeFacility, ModelMgr.ConsoleModel.TotalFacilityData, (id) =>
      UIManager.showPanel(UIPanelType.ConsolePanel, id),
    ),
    ...rowsOf(preposeTechnology, ModelMgr.TechnologyModel.TotalTechnologyData, (id) =>
      EventMgr.emit(CustomEvents.GotoTheTechnology, id),
    ),
  ].reverse();

/**
 * The offer, the running part, the conditions and the notice are siblings here; `drawState` sees
 * to it that one of them is visible.
 */
export const TechnologyDetailView = element(
  prefab(TechnologyDetail, (detail) => (
    <Details>
      <Column left={grid.margin} top={grid.margin} align="start">
        <UpgradeHeadView ref={(head) => (detail.head = head)} width={DETAIL_WIDTH} />
        <Divider width={DETAIL_WIDTH} />
        <PlainList ref={(list) => (detail.effects = list)} name="Effects" row={effectRowPrefab} gap={0} />
      </Column>
      <UpgradeOfferView
        ref={(offer) => (detail.offer = offer)}
        costTitle={caption(ResearchText.Cost)}
        durationTitle={caption(ResearchText.Duration)}
        onStart={() => detail.onClickResearch()}
      />
      <RunningUpgradeView
        ref={(part) => (detail.runningPart = part)}
        title={caption(ResearchText.Researching)}
        onCancel={() => detail.onClickCancel()}
        onFinish={() => detail.onClickFinish()}
      />
      <PrerequisitesView ref={(part) => (detail.conditions = part)} title={caption(ResearchText.Conditions)} />
      <node ref={(notice) => (detail.topNotice = notice)} {...DETAIL_FOOT} height={grid.keyHeight}>
        <Lead text={caption(ResearchText.TopLevel)} tone="light" />
      </node>
    </Details>
  )),
);
