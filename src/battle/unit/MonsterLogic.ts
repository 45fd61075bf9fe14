import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UnitSources } from './ArmyAttrComponent';
import { ArmyLogic } from './ArmyLogic';
import { EntityType } from './EntityTypeDefine';

/** A computer's unit: it differs from a player's only in its tables. */
export class MonsterLogic extends ArmyLogic {
  override readonly entityType = EntityType.EntityMonster;

  protected override get sources(): UnitSources {
    return {
      heroes: ResTableNames.monsterHeroCfg,
      soldiers: ResTableNames.monsterSoldierCfg,
      headAtlas: 'MonsterHead',
    };
  }
}
