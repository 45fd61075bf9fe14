/*
 * Runs what a battle's HUD does whatever the kind of battle. On load it waves the start flag and
 * then asks the scene to start; a later event shows the outcome and then asks for the end state,
 * which the skip key requests at once. The speed is kept in TimeMgr, not in the panel, so it has
 * to be drawn again after a change.
 */
import { BattleText } from '@/battle/BattleText';
import { currentBattle } from '@/battle/scene/currentBattle';
import { call, delay, fadeIn, fadeOut, tween, type Label, type Node, type Sprite } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent, whileEnabled } from '@/runtime/wiring';
import type { OutcomeFlag } from '@/ui/result/OutcomeFlag';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { outcomeOf } from './outcome';

const SPEED_ICONS = { normal: 'BattleUI/BattleUI_icon_kuaijing1', double: 'BattleUI/BattleUI_icon_kuaijing2' };

/**
 * Takes 2.5 seconds: half a second of waiting, one fading in, one fading out. `onGone` comes last.
 */
function wave(flag: Node, onGone: () => void): void {
  tween(flag, delay(0.5), fadeIn(1), fadeOut(1), call(onGone));
}

const outcomeIn = (battle: ReturnType<typeof currentBattle>) =>
  battle && outcomeOf(battle.getBattleData().battleReport);

/** What the HUDs of all battles share: the flags that start and end the battle, skip and speed. */
export abstract class BattleHudPanel extends UIPanelBase {
  startFlag!: Node;
  resultFlag!: OutcomeFlag;
  speedIcon!: Sprite;
  speedLabel!: Label;

  protected override onLoad(): void {
    whileEnabled(
      this,
      onEvent(CustomEvents.PlayBattleResultAnim, () => this.showResultFlag()),
    );
    SoundManager.playEffectByID(EffectType.battle_begin);
    // The battle is looked up when the flag has gone, not when the wave begins, as it may no
    // longer be there by then.
    wave(this.startFlag, () => currentBattle()?.scene.goStartBattleState());
    const outcome = outcomeIn(currentBattle());
    if (outcome) this.resultFlag.prepare(outcome);
    this.drawSpeed();
    this.hearTapsOnceSeen();
  }

  onclickBtnSettle(): void {
    currentBattle()?.scene.goBattleEndState();
  }

  onclickBtnTimescale(): void {
    // Any speed other than 1 goes back to 1.
    TimeMgr.setTimeScale(TimeMgr.getTimeScale() === 1 ? 2 : 1);
    this.drawSpeed();
  }

  private drawSpeed(): void {
    const speed = TimeMgr.getTimeScale();
    this.speedIcon.frame = speed === 2 ? SPEED_ICONS.double : SPEED_ICONS.normal;
    this.speedLabel.text = caption(BattleText.Speed, speed);
  }

  private showResultFlag(): void {
    const battle = currentBattle();
    const outcome = outcomeIn(battle);
    if (!battle || !outcome) return;
    const end = () => battle.scene.goBattleEndState();
    // Without a picture there is nothing to fade, so the end state follows without the wait.
    this.resultFlag.show(outcome, (hasPicture) => (hasPicture ? wave(this.resultFlag.node, end) : end()));
  }
}
