/*
 * Draws both camps of a single battle from what the current battle holds. `refresh` repaints the
 * two sides as a whole and is tied to TroopsChanged, while the round label follows RoundChanged on
 * its own.
 */
import type { CampInfo } from '@/battle/messages';
import { currentBattle } from '@/battle/scene/currentBattle';
import { SceneBattleLogicSingle } from '@/battle/scene/SceneBattleLogicSingle';
import type { Label, Sprite } from '@/engine';
import { ActorKey, PropType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { onEvent } from '@/runtime/wiring';
import { BattleHudPanel } from './BattleHudPanel';
import type { CampStrength } from './CampStrength';

const FLAGS = { attacker: 'Atlas/BigTextures/Battle/attackerFlag', defender: 'Atlas/BigTextures/Battle/defenderFlag' };

function drawCamp({ actorInfoMap, isAttacker, spriteInfoList }: CampInfo, strength: CampStrength, flag: Sprite): void {
  // A unit without troops still counts towards the maximum: 300 of 500 and 0 of 400 make 300/900.
  const sum = (key: PropType.TROOPS | PropType.TROOPS_MAX) => spriteInfoList.reduce((all, unit) => all + unit[key], 0);
  strength.nameLabel.text = actorInfoMap[ActorKey.NAME];
  strength.showLevel(actorInfoMap[ActorKey.LEVEL]);
  strength.show(sum(PropType.TROOPS), sum(PropType.TROOPS_MAX));
  flag.picture = isAttacker ? FLAGS.attacker : FLAGS.defender;
}

/** The HUD of a single battle: both camps' strength, and the round between them. */
export class BattleUI extends BattleHudPanel {
  left!: CampStrength;
  right!: CampStrength;
  leftFlag!: Sprite;
  rightFlag!: Sprite;
  roundLabel!: Label;
  /**
   * Counts the events heard, since the handler takes no number from them: the first RoundChanged
   * writes 1, and a missed one would leave the label behind.
   */
  private roundNum = 0;

  protected override readonly refreshOn = [CustomEvents.TroopsChanged];
  protected override readonly wiring = [
    onEvent(CustomEvents.RoundChanged, () => (this.roundLabel.text = String(++this.roundNum))),
  ];

  protected override refresh(): void {
    const battle = currentBattle();
    // With no battle, or one of another kind, the panel keeps what it shows.
    if (!(battle instanceof SceneBattleLogicSingle)) return;
    drawCamp(battle.getLeftCampInfos(), this.left, this.leftFlag);
    drawCamp(battle.getRightCampInfos(), this.right, this.rightFlag);
  }
}
