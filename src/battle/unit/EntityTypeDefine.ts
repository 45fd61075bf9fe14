export enum EntityType {
  EntityArmy = 1,
  EntityMonster = 2,
  WaitingArmy = 3,
  EntityMultiArmyContainer = 4,
  EntityMultiArmy = 5,
}

const PREFAB_PATHS: Record<EntityType, string> = {
  [EntityType.EntityArmy]: 'Prefabs/Battle/ArmyPrefab',
  [EntityType.EntityMonster]: 'Prefabs/Battle/MonsterPrefab',
  [EntityType.WaitingArmy]: 'Prefabs/Battle/PlayerWaitingPrefab',
  [EntityType.EntityMultiArmyContainer]: 'Prefabs/Battle/MultiArmyContainerPrefab',
  [EntityType.EntityMultiArmy]: 'Prefabs/Battle/MultiArmyPrefab',
};

export const GetPrefabPathByEntityType = (type: EntityType): string => PREFAB_PATHS[type];
