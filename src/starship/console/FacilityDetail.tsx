import { Component, element, prefab, trustMarkup, type Node, type RichText } from '@/engine';
import { PropValueShowType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption, colored, richCaption } from '@/runtime/text';
import { buildSpanOf, facilityFrame, nextLevelOf, type FacilityData } from '@/starship/FacilityData';
import { isExtraActive, prerequisitesOf } from '@/starship/rules/upgrades';
import { isRunning } from '@/starship/rules/waits';
import { StarshipText } from '@/starship/StarshipText';
import type { FacilityLevelRow } from '@/starship/tables';
import { effectChanges, effectRowPrefab, type EffectChange } from '@/starship/upgrade/EffectRow';
import { DETAIL_FOOT, DETAIL_WIDTH } from '@/starship/upgrade/measures';
import { PrerequisitesView, type PrerequisiteData, type Prerequisites } from '@/starship/upgrade/PrerequisiteRow';
import { RunningUpgradeView, type RunningUpgrade } from '@/starship/upgrade/RunningUpgrade';
import { UpgradeHeadView, type UpgradeHead } from '@/starship/upgrade/UpgradeHead';
import { UpgradeOfferView, type UpgradeOffer } from '@/starship/upgrade/UpgradeOffer';
import { Caption, Column, Details, Divider, grid, Lead, palette, RichBody, Row } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { finishUpgradeForGems } from '@/ui/tools/spending';
import { askToCancel, finishWithParticles, startUpgrade } from './buildActions';

const NOT_YET_COLOUR = '#969fa4';

/** The console's right side: one facility, what its next level changes, and all that can be done to it. */
export class FacilityDetail extends Component {
  head!: UpgradeHead;
  effects!: TemplateList<EffectChange>;
  extraPart!: Node;
  extra!: RichText;
  offer!: UpgradeOffer;
  building!: RunningUpgrade;
  prerequisites!: Prerequisites;
  topNotice!: Node;
  private facilityId = 0;

  load(facilityId: number): void {
    this.facilityId = facilityId;
    const facility = ModelMgr.ConsoleModel.getFacilityDataByID(facilityId);
    this.node.active = facility !== undefined;
    if (!facility) return;
    const { name, description, icon, maxLv, facilityUpCfg } = facility.Config;
    const { level } = facility.ServerData;
    const [current, next] = [facilityUpCfg[level], nextLevelOf(facility)];
    this.head.setData({
      frame: facilityFrame(icon),
      name: caption(name),
      level,
      maxLv,
      description: caption(description),
    });
    this.effects.fill(effectChanges(current, next));
    this.drawExtra(current ?? next, level);
    this.drawState(facility, next);
  }

  /** A key's listener that works on the facility which is shown when it is pressed. */
  onShown(action: (facility: FacilityData) => void): () => void {
    return () => {
      const facility = ModelMgr.ConsoleModel.getFacilityDataByID(this.facilityId);
      if (facility) action(facility);
    };
  }

  private drawExtra(row: FacilityLevelRow | undefined, level: number): void {
    const bonus = row && ResTableMgr.row(ResTableNames.propertyCfg, row.extraProperty);
    this.extraPart.active = bonus !== undefined;
    if (!row || !bonus) return;
    const value = bonus.valueType === PropValueShowType.SingleNumber ? bonus.value : bonus.value / 100;
    const state = isExtraActive(row, level)
      ? colored(caption(StarshipText.ExtraActive), palette.good)
      : colored(caption(StarshipText.ExtraFrom, row.extraLv[0] ?? ''), NOT_YET_COLOUR);
    this.extra.text = trustMarkup(`${richCaption(bonus.desc, value)}\n${state}`);
  }

  private drawState(facility: FacilityData, next: FacilityLevelRow | undefined): void {
    const { ConsoleModel } = ModelMgr;
    const { level, queueInfo } = facility.ServerData;
    const isAllowed = ConsoleModel.checkMeetPreconditions(this.facilityId);
    const area = !next ? null : isRunning(queueInfo) ? this.building : isAllowed ? this.offer : this.prerequisites;
    for (const part of [this.building, this.offer, this.prerequisites]) part.node.active = part === area;
    this.topNotice.active = !next;
    if (!next) return;

    if (area === this.building) this.building.setData(buildSpanOf(facility));
    else if (area === this.prerequisites) this.prerequisites.setData(prerequisiteRows(next));
    else {
      const verb = caption(level === 0 ? StarshipText.Build : StarshipText.Upgrade);
      this.offer.setData({ ...next, seconds: ConsoleModel.getBuildTime(next.takeTime), verb });
    }
  }
}

/** The highest facility id comes first. */
const prerequisiteRows = (next: FacilityLevelRow): PrerequisiteData[] =>
  prerequisitesOf(next)
    .filter(({ facilityId }) => ModelMgr.ConsoleModel.getFacilityDataByID(facilityId))
    .reverse()
    .map(({ facilityId, level }) => ({
      id: facilityId,
      name: ModelMgr.ConsoleModel.getFacilityNameByID(facilityId),
      needs: level,
      has: ModelMgr.ConsoleModel.getFacilityLevelByID(facilityId),
      go: () => EventMgr.emit(CustomEvents.GotoTheFacility, facilityId),
    }));

export const FacilityDetailView = element(
  prefab(FacilityDetail, (detail) => (
    <Details>
      <Column left={grid.margin} top={grid.margin} align="start">
        <UpgradeHeadView ref={(head) => (detail.head = head)} width={DETAIL_WIDTH} />
        <Divider width={DETAIL_WIDTH} />
        <PlainList ref={(list) => (detail.effects = list)} name="Effects" row={effectRowPrefab} gap={0} />
        <Row ref={(part) => (detail.extraPart = part)} name="ExtraEffect" gap={0} align="start">
          <Caption text={`${caption(StarshipText.ExtraEffect)}：`} lineHeight={1.5} />
          <RichBody ref={(text) => (detail.extra = text)} size={20} align="left" lineHeight={1.5} />
        </Row>
      </Column>
      <UpgradeOfferView ref={(offer) => (detail.offer = offer)} onStart={detail.onShown(startUpgrade)} />
      <RunningUpgradeView
        ref={(part) => (detail.building = part)}
        title={caption(StarshipText.Upgrading)}
        takesParticles
        onCancel={detail.onShown(askToCancel)}
        onFinish={detail.onShown(finishUpgradeForGems)}
        onParticles={detail.onShown(finishWithParticles)}
      />
      <PrerequisitesView ref={(part) => (detail.prerequisites = part)} />
      <node ref={(notice) => (detail.topNotice = notice)} {...DETAIL_FOOT} height={grid.keyHeight}>
        <Lead text={caption(StarshipText.TopLevel)} tone="light" />
      </node>
    </Details>
  )),
);
