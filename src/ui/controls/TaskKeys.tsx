import { Component, element, prefab, Signal } from '@/engine';
import { PlanStatusType } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { PrimaryButton, RedPointView, SecondaryButton, type Key } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/** The keys of a task in a list, of which one shows: the way to it, or what takes its reward. */
export class TaskKeys extends Component {
  goKey!: Key;
  takeKey!: Key;
  readonly onGo = new Signal();
  readonly onTake = new Signal();

  /** Whoever taps on after a reward doesn't mean the way that takes the key's place. */
  take(): void {
    this.goKey.closeUntilRest();
    this.onTake.emit();
  }

  /** `index` is the task's place in the list: one amber key is enough to say what comes next. `isOver` closes the way. */
  show(status: PlanStatusType, index: number, isOver = false): void {
    this.goKey.closed = isOver;
    this.goKey.node.active = status === PlanStatusType.QUEST_NOT_ACHIEVE;
    this.takeKey.node.active = status === PlanStatusType.QUEST_NOT_TAKE_REWARD;
    this.takeKey.rank = index === 0 ? 'main' : 'second';
  }
}

export const TaskKeysView = element(
  prefab(TaskKeys, (keys) => (
    <node width={148} height={64} right={20}>
      <SecondaryButton
        ref={(key) => (keys.goKey = key)}
        name="BtnGoto"
        text={caption(UIText.Go)}
        fill
        onClick={() => keys.onGo.emit()}
      />
      <PrimaryButton
        ref={(key) => (keys.takeKey = key)}
        name="BtnGet"
        text={caption(UIText.Claim)}
        fill
        onClick={() => keys.take()}
      >
        <RedPointView plain active />
      </PrimaryButton>
    </node>
  )),
);
