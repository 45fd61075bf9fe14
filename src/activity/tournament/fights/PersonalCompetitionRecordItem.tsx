/*
 * Shows a fight between two fighters as a neutral row: heads and names on their own sides, the
 * fight's number and the replay key between them. There is a single mark, always the winning one,
 * and setData places it beside the winner.
 */
import { Component, prefab, type Label, type Node, type RichText, type Sprite } from '@/engine';
import type { TournamentReportInfo } from '@/activity/tournament/messages';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { setHeroIconAddress } from '@/ui/hero/HeroUtil';
import { Caption, ListRow, RichBody, Row } from '@/ui/kit';
import { ActorHead, convertToCommonFrameString } from '@/ui/player';
import { OutcomeMark } from './OutcomeMark';
import { ReplayKey } from './ReplayKey';
import { hasLeftWon, leftOf, rightOf } from './reports';

/**
 * Measured from the row's edge: a name starts at 76 and is at most 184 wide, so it ends by 260 and
 * leaves 12 before the mark. A wider name or another head size needs a new margin.
 */
const MARK_MARGIN = 272;
const NAME_WIDTH = 184;

/** A fight between two others: the mark stands on the winner's side. */
class PersonalCompetitionRecordItem extends Component {
  ground!: ListRow;
  round!: Label;
  leftHead!: Sprite;
  leftName!: RichText;
  rightHead!: Sprite;
  rightName!: RichText;
  winMark!: Node;
  /**
   * The battle that the replay key asks for; replaced with each report shown, 0 before the first.
   */
  private videoId = 0;

  setData(report: TournamentReportInfo, index: number): void {
    const [left, right] = [leftOf(report), rightOf(report)];
    this.videoId = report.videoId;
    this.ground.draw(index);
    // The index counts from 0, so the first row reads as fight 1; the reports must therefore come
    // in the order they were fought.
    this.round.text = caption(TournamentText.Fight, index + 1);
    setHeroIconAddress(left.headId, this.leftHead);
    setHeroIconAddress(right.headId, this.rightHead);
    this.leftName.text = convertToCommonFrameString(left.name, left.legionCode);
    this.rightName.text = convertToCommonFrameString(right.name, right.legionCode);
    // One inset alone puts the mark on that side. Whatever is no victory of the left, a draw
    // included, puts it on the right.
    this.winMark.insets = hasLeftWon(report) ? { left: MARK_MARGIN } : { right: MARK_MARGIN };
  }

  onBtnEventReplay(): void {
    ModelMgr.DungeonModel.reqGetVideo(this.videoId);
  }
}

export const recordItemPrefab = prefab(PersonalCompetitionRecordItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0}>
    <ActorHead ref={(head) => (item.leftHead = head)} left={8} />
    <RichBody ref={(text) => (item.leftName = text)} left={76} maxWidth={NAME_WIDTH} overflow="shrink" />
    <OutcomeMark ref={(mark) => (item.winMark = mark)} outcome="win" />
    <Row gap={16}>
      <Caption ref={(label) => (item.round = label)} />
      <ReplayKey onClick={() => item.onBtnEventReplay()} />
    </Row>
    <RichBody ref={(text) => (item.rightName = text)} right={76} maxWidth={NAME_WIDTH} overflow="shrink" />
    <ActorHead ref={(head) => (item.rightHead = head)} right={8} />
  </ListRow>
));
