import type { BattleBuff } from '@/battle/messages';
import { BuffEffectLocationType } from '@/battle/rules/effectKinds';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { whileAlive } from '@/runtime/wiring';
import type { ArmyLogic } from './ArmyLogic';
import { BuffArt } from './BuffArt';
import { ViewComponent } from './ViewComponent';

const { Middle, Front, Foot } = BuffEffectLocationType;

/** Shows the art of a unit's buffs: in each of three places that of the most important one. */
export class BuffViewComponent extends ViewComponent<ArmyLogic> {
  private places: BuffArt[] = [];

  protected OnInit(): void {
    this.places = [Middle, Front, Foot].map((location) => new BuffArt(this.Logic, location));
    whileAlive(
      this,
      this.onOwnTroopsChanged(() => this.places.forEach((place) => place.followTroops())),
    );
  }

  refreshBuffShow(buffs: readonly BattleBuff[]): void {
    const rows = buffs
      .flatMap(({ buffId, buffLevel }) => ResTableMgr.GetBuffCfgByBuffIdAndLv(buffId, buffLevel) ?? [])
      .filter((row) => row.artEffect !== '')
      .sort((a, b) => b.buffShowLevel - a.buffShowLevel || b.buffId - a.buffId);
    for (const place of this.places) place.show(rows.find((row) => row.effectLocation === place.location));
  }
}
