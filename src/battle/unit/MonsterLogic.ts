import { ArmyLogic } from './ArmyLogic';
import { EntityType } from './EntityTypeDefine';

/** A computer's unit. */
export class MonsterLogic extends ArmyLogic {
  override readonly entityType = EntityType.EntityMonster;
}
