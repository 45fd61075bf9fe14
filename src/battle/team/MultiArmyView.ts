import { Component } from '@/engine';
import type { MultiArmyAvatarComponent } from './MultiArmyAvatarComponent';
import type { MultiArmyLogic } from './MultiArmyLogic';

/** What is seen of a squad's unit. */
export class MultiArmyView extends Component {
  avatarComponent!: MultiArmyAvatarComponent;

  Init(logic: MultiArmyLogic): void {
    this.avatarComponent.Init(logic);
  }
}
