/*
 * Shows a campaign's figures on the left and its leading legions on the right. `FIGURES` pairs
 * each caption with a function that reads its value from the record. While the prefab is built,
 * each line's label is stored in `values` together with that function, and `refreshPart` later
 * runs through the map to write the texts. A new figure therefore needs only a new entry in the
 * table.
 */
import { CampaignText } from '@/campaign/CampaignText';
import type { CampaignRecordInfo, LegionStatistic } from '@/campaign/messages';
import { Component, element, prefab, type Label } from '@/engine';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Column, grid, Well } from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { campItemPrefab, HALF } from './CampaignRecordCampItem';
import { Figure } from './Figure';
import { ratioText, soldiersText, useTimeText } from './figures';

const LEGION_LINES = 4;

/**
 * The order here is the order of the lines from top to bottom. The loss ratio passes the monsters'
 * dead first, so 300 of theirs against 200 of ours reads 1.50.
 */
const FIGURES: [CampaignText, (record: CampaignRecordInfo) => string][] = [
  [CampaignText.Began, ({ startTime }) => TimeMgr.formatYYMMDDHHMMSS(startTime)],
  [CampaignText.Ended, ({ endTime }) => TimeMgr.formatYYMMDDHHMMSS(endTime)],
  [CampaignText.Lasted, ({ useTime }) => useTimeText(useTime)],
  [CampaignText.Commanders, ({ joinActors }) => String(joinActors)],
  [CampaignText.HumanLosses, ({ humanTotalDead }) => soldiersText(humanTotalDead)],
  [CampaignText.InsectLosses, ({ monsterTotalDead }) => soldiersText(monsterTotalDead)],
  [CampaignText.LossRatio, ({ monsterTotalDead, humanTotalDead }) => ratioText(monsterTotalDead, humanTotalDead)],
  [CampaignText.Failures, ({ kernelFailNum }) => String(kernelFailNum)],
];

/** A campaign's figures, and the legions that have done most. */
export class CampaignRecordCampPart extends Component {
  /**
   * Filled by the refs of the prefab below, one entry for each figure. A label that is not in it
   * would never get a text.
   */
  readonly values = new Map<Label, (record: CampaignRecordInfo) => string>();
  legions!: TemplateList<LegionStatistic>;

  refreshPart(record: CampaignRecordInfo): void {
    for (const [label, valueOf] of this.values) label.text = valueOf(record);
    // Nothing is sorted here: the first four are shown in the order of the record, and fewer than
    // four are fine.
    this.legions.fill(record.legionStatisticInfo.slice(0, LEGION_LINES));
  }
}

export const CampPart = element(
  prefab(CampaignRecordCampPart, (part) => (
    <node>
      <Well width={HALF} left={0} top={0} bottom={0}>
        <Column gap={0}>
          {FIGURES.map(([text, valueOf]) => (
            <Figure
              ref={(label) => part.values.set(label, valueOf)}
              text={text}
              width={HALF - 2 * grid.margin}
              height={51}
            />
          ))}
        </Column>
      </Well>
      <PlainList ref={(list) => (part.legions = list)} row={campItemPrefab} gap={2} right={0} top={0} />
    </node>
  )),
);
