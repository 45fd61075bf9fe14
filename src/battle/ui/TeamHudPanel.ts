/*
 * Keeps the two camps on the HUD of a team battle up to date. onShow writes the names and lets the
 * subclass draw the rest of a side through drawSide; refresh then moves the bars by the current
 * totals. Both ask for the running battle anew through the battle getter and do nothing when there
 * is none.
 */
import { currentBattle } from '@/battle/scene/currentBattle';
import { SceneBattleLogicMulti } from '@/battle/scene/SceneBattleLogicMulti';
import { campName } from '@/battle/team/campTotals';
import type { TeamBattleRecord } from '@/battle/team/messages';
import { BattleCamp } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { BattleHudPanel } from './BattleHudPanel';
import type { TeamSide } from './TeamSide';

/** What the HUDs of the team battles share: both camps with their names, and bars that follow the duels. */
export abstract class TeamHudPanel extends BattleHudPanel {
  left!: TeamSide;
  right!: TeamSide;

  protected override readonly refreshOn = [CustomEvents.MultiBattleHpChanged];

  /** Once, before any duel. */
  protected abstract drawSide(side: TeamSide, record: TeamBattleRecord, camp: BattleCamp): void;

  /**
   * Undefined also when the current battle is of another kind, so callers can rely on the team
   * methods.
   */
  protected get battle(): SceneBattleLogicMulti | undefined {
    const battle = currentBattle();
    return battle instanceof SceneBattleLogicMulti ? battle : undefined;
  }

  protected override onShow(): void {
    const record = this.battle?.getBattleData();
    if (!record) return;
    for (const camp of [BattleCamp.LEFT, BattleCamp.RIGHT]) {
      // The name is set before drawSide, so a subclass may still replace it.
      const side = camp === BattleCamp.LEFT ? this.left : this.right;
      side.nameLabel.text = campName(record, camp);
      this.drawSide(side, record, camp);
    }
  }

  protected override refresh(): void {
    const { battle } = this;
    if (!battle) return;
    this.left.showStrength(battle.getTotalLeftCampInfos());
    this.right.showStrength(battle.getTotalRightCampInfos());
  }
}
