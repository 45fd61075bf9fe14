/*
 * Shows the tournament by its stage: not open, application and audition, a missed audition, or the
 * later rounds. Enabling the view asks the model for fresh info, and refresh takes the model's
 * record and draws banner, score, countdown, badge and the part that fits. Between refreshes,
 * SecondOver redraws the time and asks the server again once the phase has run out. Reports, the
 * table and replays arrive as events and open their own screens.
 */
import { trustMarkup, type Label, type Node, type RichText, type Sprite } from '@/engine';
import { CommonActivityViewBase } from '@/activity/CommonActivityViewBase';
import type { Banner } from '@/activity/panel/Banner';
import { IntegralType, TournamentStageType as Stage, TournamentTimeType as Time } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { playSingleBattle } from '@/runtime/scenes/playBattle';
import { caption, colored } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent } from '@/runtime/wiring';
import type { GoodsRow } from '@/ui/goods';
import { UIManager } from '@/ui/UIManager';
import type { TournamentInfo } from './messages';
import type { PersonalCompetitionAuditionPlayerItem } from './stages/PersonalCompetitionAuditionPlayerItem';
import type { PersonalCompetitionAuditionStagePart } from './stages/PersonalCompetitionAuditionStagePart';
import type { PersonalCompetitionRiseStagePart } from './stages/PersonalCompetitionRiseStagePart';
import { TournamentText } from './TournamentText';

/**
 * Stages without an entry, such as APPLY, have no badge: refresh hides the node for them.
 */
const BADGES: Partial<Record<Stage, string>> = {
  [Stage.AUDITION]: 'DailyActivity/DailyActivity_ui_wenzi04',
  [Stage.SECOND]: 'DailyActivity/DailyActivity_ui_wenzi03',
  [Stage.QFL]: 'DailyActivity/DailyActivity_ui_wenzi02',
  [Stage.SFL]: 'DailyActivity/DailyActivity_ui_wenzi05',
  [Stage.FNL]: 'DailyActivity/DailyActivity_ui_wenzi06',
};

/** What is counted down at each stage. */
const COUNTDOWNS: Record<Stage, TournamentText> = {
  [Stage.NONE]: TournamentText.OpensIn,
  [Stage.APPLY]: TournamentText.AppliesIn,
  [Stage.AUDITION]: TournamentText.AuditionIn,
  [Stage.SECOND]: TournamentText.MatchIn,
  [Stage.QFL]: TournamentText.MatchIn,
  [Stage.SFL]: TournamentText.MatchIn,
  [Stage.FNL]: TournamentText.MatchIn,
  [Stage.OVER]: TournamentText.ClosesIn,
};

/** The personal tournament: what its present stage asks of the player, or lets him watch. */
export class PersonalCompetitionView extends CommonActivityViewBase {
  banner!: Banner;
  title!: Label;
  time!: RichText;
  badge!: Sprite;
  score!: Label;
  rewardPreview!: GoodsRow;
  notOpenArea!: Node;
  auditionPart!: PersonalCompetitionAuditionStagePart;
  missedArea!: Node;
  missedCard!: PersonalCompetitionAuditionPlayerItem;
  risePart!: PersonalCompetitionRiseStagePart;
  protected override readonly wiring = [
    onEvent(CustomEvents.IntegralChanged, () => this.drawScore()),
    onEvent(CustomEvents.GotTournamentStrongerList, (list) =>
      UIManager.showPanel(UIPanelType.CompetitionTablePanel, list),
    ),
    onEvent(CustomEvents.TournamentReports, ({ list }) => {
      // The event does not say who was asked about, so the stage decides: outside the audition
      // this view ignores the reports.
      if (this.record?.stage !== Stage.AUDITION) return;
      UIManager.showHoverPanel(UIPanelType.PersonalCompetitionHistoryPanel, list);
    }),
    onEvent(CustomEvents.GotTournamentBattleReport, playSingleBattle),
    onEvent(CustomEvents.SecondOver, () => this.check()),
  ];
  /**
   * The same object that the model holds, taken over at each refresh; null while the model has
   * none.
   */
  private record: TournamentInfo | null = null;

  protected override onLoad(): void {
    this.rewardPreview.showText(ResTableMgr.GetConstValueByKey('RewardShow'));
    this.missedCard.refreshItem();
  }

  protected override onEnable(): void {
    ModelMgr.ActivityPersonalCompetitionModel.reqGetTournamentInfo();
  }

  protected override refresh(): void {
    // Must come first: drawTime and drawPart read the record from the field.
    this.record = ModelMgr.ActivityPersonalCompetitionModel.personalCompetitionData;
    const config = ModelMgr.ActivityModel.getActivityDataByID(this.activityId)?.Config;
    this.banner.image = config?.image ?? 0;
    this.title.text = caption(config?.name);
    this.drawScore();
    const stage = this.record?.stage ?? Stage.NONE;
    this.drawTime();
    this.badge.frame = BADGES[stage] ?? '';
    this.badge.node.active = stage in BADGES;
    this.drawPart(stage);
  }

  onclickBtnStage(): void {
    ModelMgr.ActivityPersonalCompetitionModel.reqGetTournamentStrongerList();
  }

  onclickBtnAward(): void {
    UIManager.showHoverPanel(UIPanelType.PersonalCompetitionPreRewardPanel);
  }

  /**
   * Just one of the four areas is visible at a time. In the audition it depends on the
   * application: a player with group 3 sees the audition part, one with group 0 the missed area.
   * The later rounds rely on their stages being numbered from SECOND upwards.
   */
  private drawPart(stage: Stage): void {
    const isAudition =
      stage === Stage.APPLY || (stage === Stage.AUDITION && ModelMgr.ActivityPersonalCompetitionModel.isApplyed());
    this.notOpenArea.active = stage === Stage.NONE;
    this.auditionPart.node.active = isAudition;
    this.missedArea.active = stage === Stage.AUDITION && !isAudition;
    this.risePart.node.active = stage >= Stage.SECOND;
    // The areas are switched before this check, so that without a record the view still shows that
    // nothing is open.
    if (!this.record) return;
    if (isAudition) this.auditionPart.show(this.record);
    else if (stage >= Stage.SECOND) this.risePart.show(this.record);
  }

  private drawScore(): void {
    this.score.text = String(ModelMgr.PlayerModel.getActorIntegral(IntegralType.TOURNAMENT));
  }

  private drawTime(): void {
    const activity = ModelMgr.ActivityModel.getActivityDataByID(this.activityId);
    // With either one missing, the time keeps its former text.
    if (!activity || !this.record) return;
    const { stage, endTime } = this.record;
    const { startTime, closeTime } = activity.ServerData;
    // A stage lasts until the next one starts, so the row one stage ahead is read, which needs
    // consecutive stage numbers. Its timeParameter is an offset from the activity's start: a start
    // of 1000000 and a parameter of 86400 count down to 1086400. Without such a row the server's
    // endTime is used, and OVER counts to the closing time instead.
    const next = ResTableMgr.row(ResTableNames.tournamentCfg, stage + 1);
    // The final has no next stage.
    const target = stage === Stage.OVER ? closeTime : next ? startTime + next.timeParameter : endTime;
    const dates = `${TimeMgr.formatYYMMDD(startTime)}~${TimeMgr.formatYYMMDD(closeTime)}\n`;
    this.time.text = trustMarkup(
      colored(dates, '#ffffff') +
        colored(caption(COUNTDOWNS[stage]), '#affaff') +
        colored(TimeMgr.getTimedurationStrByTimestamp(target), '#41f42e'),
    );
  }

  /** Asks on until the server tells of a phase that lasts. One who is out of the audition waits for its push. */
  private check(): void {
    if (!this.record) return;
    this.drawTime();
    const { stage, detailStage, endTime, list } = this.record;
    const { uid } = ModelMgr.PlayerModel.getBasicInfo();
    // Out means that the audition has ended and the list has no entry of the player with a win. A
    // player who is missing from the list counts as out too; one whose entry has win set is not,
    // and goes on asking.
    const isOut =
      stage === Stage.AUDITION &&
      detailStage === Time.AUDITION_END &&
      !list.some((fighter) => fighter.uid === uid && fighter.win);
    // Runs again with each SecondOver, so a request that brings no lasting phase is followed by
    // another. An endTime that is still available stops the asking, and while the connection is
    // down nothing is sent until a later tick finds it up.
    if (!isOut && !TimeMgr.isTimestampAvailable(endTime) && NetworkMgr.isConnectedStatus())
      ModelMgr.ActivityPersonalCompetitionModel.reqGetTournamentInfo();
  }
}
