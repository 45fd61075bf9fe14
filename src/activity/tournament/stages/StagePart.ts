import type { RichText } from '@/engine';
import type { TournamentInfo } from '@/activity/tournament/messages';
import { Phase, phaseOf } from '@/activity/tournament/rules/course';
import type { TournamentText } from '@/activity/tournament/TournamentText';
import { LineupType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Piece } from '@/ui/Piece';
import { UIManager } from '@/ui/UIManager';
import { phaseCountdown } from './phaseCountdown';

/** A bout in one of its phases, with the time that is left. */
export abstract class StagePart extends Piece {
  countdown!: RichText;
  /** Names the time until the next stage. */
  protected abstract readonly waiting: TournamentText;
  protected record: TournamentInfo | null = null;
  protected override readonly refreshOn = [CustomEvents.SecondOver];
  private needAutoBattle = true;

  onclickBtnLineup(): void {
    UIManager.showPanel(UIPanelType.LineUpPanel, { teamType: LineupType.TOURNAMENT });
  }

  /** A fight is played by itself once, and only for those who have seen it being prepared. */
  protected playOnce({ detailStage, videoId }: TournamentInfo): void {
    const isFight = phaseOf(detailStage) === Phase.Fight;
    if (isFight && !this.needAutoBattle) ModelMgr.DungeonModel.reqGetVideo(videoId);
    this.needAutoBattle = isFight;
  }

  protected override refresh(): void {
    if (this.record) this.countdown.text = phaseCountdown(this.record, this.waiting);
  }
}
