import { Component, type Label, type Node } from '@/engine';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onAnyEvent, whileAlive } from '@/runtime/wiring';
import { StarshipText } from '@/starship/StarshipText';
import { palette } from '@/ui/kit';
import type { CountdownLabel } from '@/ui/time';

/** Over the war room's key, while the engine has any load: the time until all of it is gone. */
export class LoadEngineStateBar extends Component {
  BusyPart!: Node;
  title!: Label;
  countdown!: CountdownLabel;

  protected override onLoad(): void {
    whileAlive(
      this,
      onAnyEvent([CustomEvents.UpdateProperty, CustomEvents.RoleDataTaken], () => this.refresh()),
    );
    this.refresh();
  }

  private refresh(): void {
    const { lock, recoveryTime } = ModelMgr.PlayerModel.getActorResource(ResourceId.ENGINE_LOAD);
    this.BusyPart.active = TimeMgr.isTimestampAvailable(recoveryTime);
    this.title.text = caption(lock ? StarshipText.EngineOverheated : StarshipText.EngineLoad);
    this.countdown.label.color = lock ? palette.alert : palette.text;
    this.countdown.countTo(recoveryTime);
  }
}
