/*
 * Draws one row of the list of wars in `FortressCorePanel`: the legion that declared the war and
 * the time left until it starts. `setData` fills the row and remembers the war, and the event of
 * each second then redraws the time from it.
 */
import { prefab, trustMarkup, type Label, type RichText } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { codeText, colored } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent } from '@/runtime/wiring';
import { ListRow, RichBody, TimeLeft } from '@/ui/kit';
import { Piece } from '@/ui/Piece';
import type { CoreWar } from '@/world/messages';

/**
 * The panel adds `fortressId` to each war, because the row needs it to ask for news of the
 * fortress.
 */
export type CoreAttack = CoreWar & { fortressId: number };

/** A war on the core that is still to be fought. */
class FortressCoreAttackItem extends Piece {
  bg!: ListRow;
  legion!: RichText;
  time!: Label;
  protected override readonly wiring = [onEvent(CustomEvents.SecondOver, () => this.tick())];
  /**
   * Null until `setData` is called; the ticks do nothing till then.
   */
  private attack: CoreAttack | null = null;

  setData(attack: CoreAttack, index: number): void {
    const { codeName, name } = attack.legionInfo;
    this.attack = attack;
    this.bg.draw(index);
    this.legion.text = trustMarkup(colored(codeText(codeName), '#17d9f5') + colored(name, '#ffffff'));
    this.time.text = TimeMgr.getLeftTimeStr(attack.startTime);
  }

  /** Once the war's time has come, it asks until the server no longer lists it. */
  private tick(): void {
    if (!this.attack) return;
    const { startTime, fortressId } = this.attack;
    this.time.text = TimeMgr.getLeftTimeStr(startTime);
    // `now()` counts seconds and `startTime` milliseconds: at second 50 a start of 50000 has been
    // reached. The request is repeated with each tick while the row still holds this war.
    if (TimeMgr.now() * 1000 >= startTime) ModelMgr.FortressModel.reqFortressInfo(fortressId);
  }
}

export const fortressCoreAttackItemPrefab = prefab(FortressCoreAttackItem, (item) => (
  <ListRow ref={(ground) => (item.bg = ground)} width={536} height={42}>
    <RichBody ref={(text) => (item.legion = text)} left={12} />
    <TimeLeft ref={(label) => (item.time = label)} right={12} />
  </ListRow>
));
