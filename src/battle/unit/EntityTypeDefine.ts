export enum EntityType {
  EntityArmy = 1,
  EntityMonster = 2,
}

const PREFAB_PATHS: Record<EntityType, string> = {
  [EntityType.EntityArmy]: 'Prefabs/Battle/ArmyPrefab',
  [EntityType.EntityMonster]: 'Prefabs/Battle/MonsterPrefab',
};

export const GetPrefabPathByEntityType = (type: EntityType): string => PREFAB_PATHS[type];
