import { Component } from '@/engine';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { onEvent, whileAlive } from '@/runtime/wiring';
import { CollegeTab } from '@/ui/home/CollegeTab';
import { Flag, Key } from '@/ui/kit';
import { DetailText } from './DetailText';

/** Marks a key into the college as locked, or a breakthrough as out of reach. The key can be pressed all the same. */
export class HeroDetailOperationBtn extends Component {
  tab = CollegeTab.Training;

  protected override onAttach(): void {
    // The page may turn to another hero while a different tab is shown.
    whileAlive(
      this,
      onEvent(CustomEvents.MCEventHeroCanBreach, (canBreach) => this.draw(canBreach === true)),
    );
  }

  private draw(canBreach: boolean): void {
    const isLocked = !ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.HERO_TRAIN);
    const isUnusable = this.tab === CollegeTab.Breach && !isLocked && !canBreach;
    this.node.gray = isLocked;
    this.node.requireComponent(Key).sign = isLocked ? 'lock' : null;
    this.node.requireComponent(Flag).text = isUnusable ? caption(DetailText.CannotBreach) : '';
  }
}
