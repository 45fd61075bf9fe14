/*
 * Sums up a campaign's record in duration, commanders and losses, and leads to the full record.
 * `refreshInfo` writes the labels and keeps the record, and `onclickBtnDetail` passes that same
 * object to the record panel, so summary and detail agree.
 */
import { CampaignText } from '@/campaign/CampaignText';
import type { CampaignRecordInfo } from '@/campaign/messages';
import { Component, element, prefab, type Label } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { caption } from '@/runtime/text';
import { Column, grid, Heading, LinkButton } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { Figure } from './Figure';
import { soldiersText, useTimeText } from './figures';

/**
 * The heading line spreads this too, but sets its own height after the spread, which is why 48
 * wins over 36 there.
 */
const LINE = { width: grid.details - 2 * grid.margin, height: 36 };

/** A campaign's record in three figures. */
export class CampaignRecordSingleInfo extends Component {
  useTime!: Label;
  players!: Label;
  soldiers!: Label;
  /**
   * Null until the first `refreshInfo`; up to then a press on the detail button does nothing.
   */
  private record: CampaignRecordInfo | null = null;

  refreshInfo(record: CampaignRecordInfo): void {
    this.record = record;
    this.useTime.text = useTimeText(record.useTime);
    this.players.text = String(record.joinActors);
    // The losses of both sides together: 12,000 and 30,500 make 42,500, which is written as 4.25
    // with the unit for ten thousand.
    this.soldiers.text = soldiersText(record.humanTotalDead + record.monsterTotalDead);
  }

  onclickBtnDetail(): void {
    if (this.record) UIManager.showHoverPanel(UIPanelType.CampaignRecordPanel, this.record);
  }
}

export const RecordSummary = element(
  prefab(CampaignRecordSingleInfo, (info) => (
    <Column gap={4}>
      <node {...LINE} height={48}>
        <Heading text={caption(CampaignText.Record)} left={0} />
        <LinkButton text={caption(CampaignText.Detail)} underlined right={0} onClick={() => info.onclickBtnDetail()} />
      </node>
      <Figure ref={(label) => (info.useTime = label)} text={CampaignText.Lasted} {...LINE} />
      <Figure ref={(label) => (info.players = label)} text={CampaignText.Commanders} {...LINE} />
      <Figure ref={(label) => (info.soldiers = label)} text={CampaignText.AllLosses} {...LINE} />
    </Column>
  )),
);
