/*
 * Shows a fight from the player's side: won or lost, the opponent, the time and a key for the
 * replay. The report knows just left and right, so setData first finds out where the player stood
 * and derives the rest from that.
 */
import { Component, prefab, type Label, type Node } from '@/engine';
import type { TournamentReportInfo } from '@/activity/tournament/messages';
import { ModelMgr } from '@/runtime/ModelMgr';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Caption, ListRow } from '@/ui/kit';
import { PlayerLineView, type PlayerLine } from '@/ui/player';
import { OutcomeMark } from './OutcomeMark';
import { ReplayKey } from './ReplayKey';
import { hasLeftWon, leftOf, rightOf } from './reports';

/** A fight of the player's own: whom he met, and how it went. */
class PersonalCompetitionHistoryItem extends Component {
  ground!: ListRow;
  winMark!: Node;
  failMark!: Node;
  opponent!: PlayerLine;
  time!: Label;
  /**
   * Kept for the replay key, which is pressed long after setData has run; 0 until then.
   */
  private videoId = 0;

  setData(report: TournamentReportInfo, index: number): void {
    const [left, right] = [leftOf(report), rightOf(report)];
    // A player who is not on the left is taken to be on the right, so the report must be one of
    // his own.
    const isLeft = left.uid === ModelMgr.PlayerModel.getBasicInfo().uid;
    this.videoId = report.videoId;
    this.ground.draw(index);
    // He has won if the left side's victory and his standing on the left are both true or both
    // false. On the right with no left victory, false === false gives a win; a draw is thus a loss
    // for the left player.
    this.winMark.active = hasLeftWon(report) === isLeft;
    this.failMark.active = !this.winMark.active;
    this.opponent.setData(isLeft ? right : left);
    this.time.text = TimeMgr.formatYYMMDDHHMMSS(report.time);
  }

  onBtnEventReplay(): void {
    ModelMgr.DungeonModel.reqGetVideo(this.videoId);
  }
}

export const historyItemPrefab = prefab(PersonalCompetitionHistoryItem, (item) => (
  <ListRow ref={(ground) => (item.ground = ground)} left={0} right={0}>
    <OutcomeMark ref={(mark) => (item.winMark = mark)} outcome="win" left={12} />
    <OutcomeMark ref={(mark) => (item.failMark = mark)} outcome="fail" left={12} />
    <PlayerLineView ref={(line) => (item.opponent = line)} left={88} />
    <Caption ref={(label) => (item.time = label)} right={176} />
    <ReplayKey right={8} onClick={() => item.onBtnEventReplay()} />
  </ListRow>
));
