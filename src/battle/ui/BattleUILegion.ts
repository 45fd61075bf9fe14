/*
 * Puts the badges and member counts of two legions on the team HUD. `drawSide` writes the full
 * counts from the record; afterwards each MemberCountChanged replaces the first number, while the
 * second stays the legion's size.
 */
import type { TeamBattleRecord } from '@/battle/team/messages';
import type { BattleCamp } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { onEvent } from '@/runtime/wiring';
import { frames } from '@/ui/tools/frames';
import { TeamHudPanel } from './TeamHudPanel';
import type { TeamSide } from './TeamSide';

/** The HUD of a battle of two legions, which counts the members who are still in play. */
export class BattleUILegion extends TeamHudPanel {
  protected override readonly wiring = [
    onEvent(CustomEvents.MemberCountChanged, ({ curLeftCount, curRightCount }) => {
      const legions = this.battle?.getBattleData().battleLegions;
      if (!legions) return;
      this.left.showMembers(curLeftCount, legions[0].battleMemberNum);
      this.right.showMembers(curRightCount, legions[1].battleMemberNum);
    }),
  ];

  protected drawSide(side: TeamSide, { battleLegions }: TeamBattleRecord, camp: BattleCamp): void {
    if (!battleLegions) return;
    const { badge, battleMemberNum } = battleLegions[camp];
    side.showIcon(frames.getSpriteFrameOfLegionBadge(badge));
    // Everyone is still in play when the side is drawn, so a legion of five reads 5/5.
    side.showMembers(battleMemberNum, battleMemberNum);
  }
}
