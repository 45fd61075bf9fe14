/*
 * Takes the player from his application to the outcome of his audition, on one set of nodes that
 * is switched for each record. `show` keeps the record first, since the keys and the countdown
 * read it later, and then draws either the application or the audition. In the audition the phase
 * decides which keys are there, and the outcome is drawn last, over what was set before it. The
 * inherited `playOnce` starts the video of a fight, and `refresh` writes the countdown.
 */
import { element, prefab, type Label, type Node } from '@/engine';
import type { TournamentInfo } from '@/activity/tournament/messages';
import { Phase, phaseOf } from '@/activity/tournament/rules/course';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { TournamentStageType, TournamentTimeType as Time } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { EventTitle, Heading, OUTLINE, PrimaryButton, SecondaryButton, type Key } from '@/ui/kit';
import { Between, FOOT, OpponentNote, PartCountdown, Verdict } from './boutFrame';
import {
  LeftAuditionCard,
  RightAuditionCard,
  type PersonalCompetitionAuditionPlayerItem,
} from './PersonalCompetitionAuditionPlayerItem';
import { StagePart } from './StagePart';

/** The player's way from the application through the audition. */
export class PersonalCompetitionAuditionStagePart extends StagePart {
  protected readonly waiting = TournamentText.NextStage;
  self!: PersonalCompetitionAuditionPlayerItem;
  opponent!: PersonalCompetitionAuditionPlayerItem;
  /**
   * Kept as a key, not as a node like the next two, because its text changes between applying and
   * adjusting the lineup.
   */
  lineupButton!: Key;
  fightButton!: Node;
  reportButton!: Node;
  versusGround!: Node;
  appliedGround!: Node;
  noOpponent!: Node;
  group!: Label;
  groupDetail!: Label;
  round!: Label;
  winTips!: Label;
  failTips!: Label;

  /**
   * Both branches draw on the same nodes, so a node that one of them switches has to be set by the
   * other as well, or it keeps the look of the previous record.
   */
  show(record: TournamentInfo): void {
    this.record = record;
    if (record.stage === TournamentStageType.APPLY) this.drawApplication(record);
    else this.drawAudition(record);
    // Comes after the drawing because `drawAudition` may change `detailStage`, which the countdown
    // reads. It also writes the time at once instead of leaving it to the next `SecondOver`.
    this.refresh();
  }

  /**
   * One key with two tasks: it sends the application until the model says that the player has
   * applied, and from then on opens the lineup panel.
   */
  override onclickBtnLineup(): void {
    if (ModelMgr.ActivityPersonalCompetitionModel.isApplyed()) super.onclickBtnLineup();
    else ModelMgr.ActivityPersonalCompetitionModel.reqTournamentApply();
  }

  onclickBtnEnterFight(): void {
    if (this.record) ModelMgr.DungeonModel.reqGetVideo(this.record.videoId);
  }

  onclickBtnReport(): void {
    const { uid } = ModelMgr.PlayerModel.getBasicInfo();
    ModelMgr.ActivityPersonalCompetitionModel.reqGetTournamentReports(TournamentStageType.AUDITION, uid);
  }

  /**
   * A `groupId` above 0 counts as applied. With 12 the key offers to adjust the lineup and the
   * applied note shows the 12; with 0 the key offers to apply, and the versus sign and the note
   * about the missing opponent stand there instead.
   */
  private drawApplication({ groupId }: TournamentInfo): void {
    const isApplied = groupId > 0;
    // Without an argument the card takes the player's own data from the model, so it needs no
    // fighter from the record.
    this.self.refreshItem();
    for (const node of [this.opponent.node, this.fightButton, this.reportButton, this.countdown.node, this.round.node])
      node.active = false;
    this.winTips.node.active = this.failTips.node.active = false;
    this.lineupButton.node.active = true;
    this.lineupButton.text = caption(isApplied ? TournamentText.AdjustLineup : TournamentText.Apply);
    this.appliedGround.active = isApplied;
    this.versusGround.active = this.noOpponent.active = !isApplied;
    this.drawGroup(groupId);
    this.groupDetail.text = `${groupId}${caption(TournamentText.Group)}`;
  }

  private drawGroup(groupId: number): void {
    this.group.node.active = groupId > 0;
    this.group.text = caption(TournamentText.Bout, groupId);
  }

  private drawAudition(record: TournamentInfo): void {
    const { list, groupId } = record;
    // An empty list leaves the nodes as they were last drawn; `show` still refreshes the
    // countdown.
    if (list.length === 0) return;
    const { uid } = ModelMgr.PlayerModel.getBasicInfo();
    // The player is drawn on the left in whatever order the list comes. Only the first entry is
    // compared: if its uid is his, the order stays, otherwise the two are swapped, so `[other,
    // own]` becomes own and other.
    const [own, other] = list[0]?.uid === uid ? [list[0], list[1]] : [list[1], list[0]];
    this.self.refreshItem(own);
    // The `true` keeps the card blank while there is no opponent. Without it the card would fall
    // back to the player and show him on both sides.
    this.opponent.refreshItem(other, true);
    this.opponent.node.active = this.reportButton.active = this.countdown.node.active = true;
    this.versusGround.active = this.round.node.active = true;
    this.appliedGround.active = this.noOpponent.active = this.failTips.node.active = false;
    this.round.text = caption(TournamentText.AuditionRound, own?.roundId ?? 0);
    this.drawGroup(groupId);
    this.lineupButton.text = caption(TournamentText.AdjustLineup);

    // For a fighter who is out or through, the audition counts as ended whatever phase the record
    // names, except at `SECOND`. This has to stand before `phaseOf`, as the keys, `playOnce` and
    // the countdown all go by the changed value. It writes to the record that was passed in, so
    // whoever else holds that object sees the change.
    if (own && (own.auditionFail || own.promotion) && record.detailStage !== Time.SECOND)
      record.detailStage = Time.AUDITION_END;
    const phase = phaseOf(record.detailStage);
    this.lineupButton.node.active = phase === Phase.Lineup;
    this.fightButton.active = phase === Phase.Fight;
    this.winTips.node.active = false;
    this.playOnce(record);
    if (phase === Phase.End || phase === Phase.Wait) this.drawOutcome(own);
  }

  /**
   * Overrides parts of what `drawAudition` has just set, so it must run after it. A fighter who
   * won round 2 but isn't promoted yet keeps his opponent and the countdown and gets no verdict.
   * One who lost and is out sees the fail text with his round, without opponent or countdown.
   */
  private drawOutcome(own: TournamentInfo['list'][number] | undefined): void {
    const { promotion = false, auditionFail = false, win = false, roundId = 0 } = own ?? {};
    this.winTips.node.active = promotion;
    this.winTips.text = caption(TournamentText.IntoSixteen);
    // The `&&=` can only hide the group: one that `drawGroup` hid for a `groupId` of 0 stays
    // hidden.
    this.group.node.active &&= !promotion;
    this.countdown.node.active = !promotion && !auditionFail;
    this.failTips.node.active = !win;
    this.failTips.text = caption(TournamentText.OutInRound, roundId);
    this.opponent.node.active = win;
  }
}

export const AuditionPartView = element(
  prefab(PersonalCompetitionAuditionStagePart, (part) => (
    <node fill>
      <node fill bottom={FOOT}>
        <LeftAuditionCard ref={(card) => (part.self = card)} />
        <RightAuditionCard ref={(card) => (part.opponent = card)} />
        <Between versusRef={(node) => (part.versusGround = node)}>
          <Heading ref={(label) => (part.group = label)} outline={OUTLINE} />
          <Heading ref={(label) => (part.round = label)} outline={OUTLINE} />
        </Between>
        <OpponentNote ref={(node) => (part.appliedGround = node)} tips={TournamentText.AppliedTips}>
          <EventTitle ref={(label) => (part.groupDetail = label)} size={120} tone="light" outline={OUTLINE} />
        </OpponentNote>
        <OpponentNote ref={(node) => (part.noOpponent = node)} tips={TournamentText.ApplyTips}>
          <Heading text={caption(TournamentText.NoOpponent)} outline={OUTLINE} />
        </OpponentNote>
        <Verdict ref={(label) => (part.winTips = label)} tone="warm" />
        <Verdict ref={(label) => (part.failTips = label)} tone="soft" />
      </node>
      <SecondaryButton
        ref={(key) => (part.reportButton = key.node)}
        text={caption(TournamentText.Records)}
        left={0}
        bottom={0}
        onClick={() => part.onclickBtnReport()}
      />
      <PartCountdown ref={(text) => (part.countdown = text)} />
      <PrimaryButton
        ref={(key) => (part.lineupButton = key)}
        width={240}
        right={0}
        bottom={0}
        onClick={() => part.onclickBtnLineup()}
      />
      <PrimaryButton
        ref={(key) => (part.fightButton = key.node)}
        text={caption(TournamentText.EnterFight)}
        width={240}
        right={0}
        bottom={0}
        onClick={() => part.onclickBtnEnterFight()}
      />
    </node>
  )),
);
