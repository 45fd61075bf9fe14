/*
 * Shows how long the engine needs to shed its load, and warns when it is locked. Everything comes
 * from the ENGINE_LOAD resource at each refresh; the bar keeps no state of its own, and the
 * countdown runs on between refreshes.
 */
import type { Label, Node } from '@/engine';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { StarshipText } from '@/starship/StarshipText';
import { palette } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import type { CountdownLabel } from '@/ui/time';

/** Over the war room's key, while the engine has any load: the time until all of it is gone. */
export class LoadEngineStateBar extends Piece {
  BusyPart!: Node;
  title!: Label;
  countdown!: CountdownLabel;
  protected override readonly refreshOn = [CustomEvents.UpdateProperty, CustomEvents.RoleDataTaken];

  protected override refresh(): void {
    const { lock, recoveryTime } = ModelMgr.PlayerModel.getActorResource(ResourceId.ENGINE_LOAD);
    // Visibility hangs on the recovery time alone. The lock changes just the title and the colour,
    // so a locked engine whose time has passed shows no bar.
    this.BusyPart.active = TimeMgr.isTimestampAvailable(recoveryTime);
    this.title.text = caption(lock ? StarshipText.EngineOverheated : StarshipText.EngineLoad);
    this.countdown.color = lock ? palette.alert : palette.text;
    this.countdown.countTo(recoveryTime);
  }
}
