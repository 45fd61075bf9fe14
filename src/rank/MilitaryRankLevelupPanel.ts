/*
 * Plays the promotion sound when the panel is shown and draws the badge from the model.
 */
import { EffectType } from '@/runtime/config/SoundEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { RankBadge } from './RankBadge';

/** Greets the player with the rank that he has earned. */
export class MilitaryRankLevelupPanel extends UIPanelBase {
  badge!: RankBadge;

  protected override onShow(): void {
    SoundManager.playEffectByID(EffectType.rank_up);
  }

  /**
   * Reads the rank anew, so the model must hold the new rank before the panel is drawn.
   */
  protected override refresh(): void {
    this.badge.show(ModelMgr.MilitaryRankModel.getMilitaryRankLevel());
  }
}
