/*
 * Shows a bout of the knock-out, both to its fighters and to those who only watch and may support
 * a side. `show` sorts the two fighters into left and right, fills their cards, and then lets the
 * phase decide what stands in the foot: the lineup key or its note, the supports with their
 * shares, or nothing. Whether the player's uid is in the list separates fighter from watcher
 * throughout. The record is kept so that the inherited countdown can go on reading it.
 */
import { element, prefab, ProgressBar, Solid, type Label, type Node } from '@/engine';
import type { TournamentInfo, TournamentPlayerInfo } from '@/activity/tournament/messages';
import { fightsOf, Phase, phaseOf } from '@/activity/tournament/rules/course';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { TournamentStageType as Stage, TournamentTimeType as Time } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { Column, grid, Heading, Lead, OUTLINE, palette, PrimaryButton } from '@/ui/kit';
import { Between, FOOT, PartCountdown, Verdict } from './boutFrame';
import {
  LeftRiseCard,
  RightRiseCard,
  type PersonalCompetitionRisePlayerItem,
} from './PersonalCompetitionRisePlayerItem';
import { SUPPORT_WIDTH, SupportView, type PersonalCompetitionSupportItem } from './PersonalCompetitionSupportItem';
import { StagePart } from './StagePart';

/**
 * The end of one stage and the opening of the next share a text: `SECOND_END` and `QFL` both say
 * `IntoEight`. The text is only visible when the player's own entry has `promotion` set.
 */
const TRIUMPHS: Partial<Record<Time, TournamentText>> = {
  [Time.SECOND]: TournamentText.IntoSixteen,
  [Time.SECOND_END]: TournamentText.IntoEight,
  [Time.QFL]: TournamentText.IntoEight,
  [Time.QFL_END]: TournamentText.IntoFour,
  [Time.SFL]: TournamentText.IntoFour,
  [Time.SFL_END]: TournamentText.IntoFinal,
  [Time.FNL]: TournamentText.IntoFinal,
  [Time.FNL_END]: TournamentText.Champion,
  [Time.OVER]: TournamentText.ChampionForGood,
};

/**
 * A share of the bar between 0 and 1: at 4 percent the divider is hidden, at 6 it shows.
 */
const LEAST_SHARE_WITH_DIVIDER = 0.05;

/** The bout that the server shows to this player: his own, or one that he may take sides in. */
export class PersonalCompetitionRiseStagePart extends StagePart {
  protected readonly waiting = TournamentText.NextStageOpens;
  leftItem!: PersonalCompetitionRisePlayerItem;
  rightItem!: PersonalCompetitionRisePlayerItem;
  round!: Node;
  group!: Label;
  fight!: Label;
  winTips!: Label;
  foot!: Node;
  lineupButton!: Node;
  liningUp!: Node;
  supportArea!: Node;
  leftShare!: Label;
  rightShare!: Label;
  bar!: ProgressBar;
  divider!: Node;
  leftSupport!: PersonalCompetitionSupportItem;
  rightSupport!: PersonalCompetitionSupportItem;

  show(record: TournamentInfo): void {
    this.record = record;
    const { list, detailStage } = record;
    const [first, second] = list;
    // With no fighters the nodes stay as they were, though the record is already the new one.
    if (!first) return;
    const own = list.find(({ uid }) => uid === ModelMgr.PlayerModel.getBasicInfo().uid);
    // Only the first entry's `left` flag is read, and the second takes the other side. If the
    // first belongs on the right and there is no second, `left` is undefined, which is why
    // `drawRound` below falls back to `first`.
    const [left, right] = first.left ? [first, second] : [second, first];
    this.leftItem.refreshItem(left, detailStage);
    this.rightItem.refreshItem(right, detailStage);
    this.winTips.node.active = own?.promotion ?? false;
    this.winTips.text = caption(TRIUMPHS[detailStage]);
    this.drawRound(record.stage, left ?? first);
    this.drawPhase(record, own);
    // Not tied to `own`, so the video of a fight also starts for a watcher who has had this part
    // drawn before the fight.
    this.playOnce(record);
    this.drawSupports(phaseOf(detailStage), left, right, own !== undefined);
    this.refresh();
  }

  private drawRound(stage: Stage, { groupId, battleCount }: TournamentPlayerInfo): void {
    // Stages numbered beyond the final use the final's row. A row with a `type` of 2 gives 2 * 2 -
    // 1 = 3 fights; without a row the number shown is 0.
    const row = ResTableMgr.row(ResTableNames.tournamentCfg, Math.min(stage, Stage.FNL));
    this.group.text = caption(TournamentText.Bout, groupId);
    this.fight.text = caption(TournamentText.FightOf, battleCount, row ? fightsOf(row) : 0);
  }

  private drawPhase({ detailStage }: TournamentInfo, own: TournamentPlayerInfo | undefined): void {
    const phase = phaseOf(detailStage);
    // A phase of 0 is a time type without phases and counts as over, like `End`. `Wait` doesn't:
    // it hides the foot too, but keeps the countdown to the next stage.
    const isOver = phase === Phase.End || phase === 0;
    this.foot.active = !isOver && phase !== Phase.Wait;
    this.countdown.node.active = !isOver;
    // The round gives way only for a player who is promoted; watchers and losers go on seeing it.
    this.round.active = !(isOver && own?.promotion);
    // During the lineup exactly one of these two shows: the key for a fighter, the note for a
    // watcher.
    this.lineupButton.active = phase === Phase.Lineup && own !== undefined;
    this.liningUp.active = phase === Phase.Lineup && own === undefined;
  }

  private drawSupports(
    phase: Phase | 0,
    left: TournamentPlayerInfo | undefined,
    right: TournamentPlayerInfo | undefined,
    isFighter: boolean,
  ): void {
    // Shares need both sides, so a bout with one fighter has no support area in any phase.
    this.supportArea.active = (phase === Phase.Ready || phase === Phase.Fight) && !!left && !!right;
    // The area's flag already covers both fighters. They are tested again because the type checker
    // can't narrow them through a node's property.
    if (!this.supportArea.active || !left || !right) return;
    this.leftShare.text = `${left.percent}%`;
    this.rightShare.text = `${right.percent}%`;
    // The bar measures the left share alone, from 0 to 1, and the right one is the ground that
    // remains: 35 percent gives 0.35.
    this.bar.progress = left.percent / 100;
    this.divider.active = this.bar.progress >= LEAST_SHARE_WITH_DIVIDER;
    // Support can be given only while the fight is being made ready. During the fight the shares
    // stay and both items are hidden; `refreshSupportItem` shows them again at the next `Ready`.
    if (phase === Phase.Ready) {
      this.leftSupport.refreshSupportItem(left, isFighter);
      this.rightSupport.refreshSupportItem(right, isFighter);
    } else this.leftSupport.node.active = this.rightSupport.node.active = false;
  }
}

function Shares({ part }: { part: PersonalCompetitionRiseStagePart }) {
  // The same node is passed as `bar` and placed as a child, so the bar drives the very part that
  // is on screen. It comes after the enemy ground to lie on top of it. The divider hangs on its
  // right edge, half of its 4 beyond it, and so follows the share.
  const left = (
    <Solid color={palette.light} top={0} bottom={0}>
      <Solid ref={({ node }) => (part.divider = node)} width={4} top={-6} bottom={-6} right={-2} />
    </Solid>
  );
  return (
    <ProgressBar ref={(bar) => (part.bar = bar)} bar={left} left={0} right={0} height={12} bottom={8}>
      <Solid fill color={palette.enemy} />
      {left}
    </ProgressBar>
  );
}

/**
 * The shares lie between the two support items, so their insets are the width of an item and a
 * gap. A change to `SUPPORT_WIDTH` moves both.
 */
const Supports = ({ part }: { part: PersonalCompetitionRiseStagePart }) => (
  <node ref={(node) => (part.supportArea = node)} fill>
    <SupportView ref={(item) => (part.leftSupport = item)} left={0} />
    <SupportView ref={(item) => (part.rightSupport = item)} right={0} />
    <node left={SUPPORT_WIDTH + grid.gap} right={SUPPORT_WIDTH + grid.gap} height={72}>
      <Heading ref={(label) => (part.leftShare = label)} tone="light" outline={OUTLINE} left={0} y={14} />
      <Heading ref={(label) => (part.rightShare = label)} tone="enemy" outline={OUTLINE} right={0} y={14} />
      <Shares part={part} />
    </node>
  </node>
);

export const RisePartView = element(
  prefab(PersonalCompetitionRiseStagePart, (part) => (
    <node fill>
      <node fill bottom={FOOT}>
        <LeftRiseCard ref={(card) => (part.leftItem = card)} />
        <RightRiseCard ref={(card) => (part.rightItem = card)} />
        <Between>
          <Column ref={(node) => (part.round = node)} gap={4}>
            <Heading ref={(label) => (part.group = label)} outline={OUTLINE} />
            <Heading ref={(label) => (part.fight = label)} outline={OUTLINE} />
          </Column>
        </Between>
        <Verdict ref={(label) => (part.winTips = label)} tone="warm" />
        <PartCountdown ref={(text) => (part.countdown = text)} />
      </node>
      <node ref={(foot) => (part.foot = foot)} left={0} right={0} bottom={0} height={72}>
        <PrimaryButton
          ref={(key) => (part.lineupButton = key.node)}
          text={caption(TournamentText.AdjustLineup)}
          width={240}
          right={0}
          onClick={() => part.onclickBtnLineup()}
        />
        <Lead
          ref={(label) => (part.liningUp = label.node)}
          text={caption(TournamentText.LiningUp)}
          tone="soft"
          outline={OUTLINE}
        />
        <Supports part={part} />
      </node>
    </node>
  )),
);
