import { unitOfEffect } from '@/battle/effect/unitOfEffect';
import type { CampInfo } from '@/battle/messages';
import { IMgr } from '@/battle/scene/IMgr';
import type { SceneBattleLogicSingle } from '@/battle/scene/SceneBattleLogicSingle';
import { ArmyLogic } from '@/battle/unit/ArmyLogic';
import { ArmyView } from '@/battle/unit/ArmyView';
import { EntityType, GetPrefabPathByEntityType } from '@/battle/unit/EntityTypeDefine';
import { MonsterLogic } from '@/battle/unit/MonsterLogic';
import type { Prefab } from '@/engine';
import { AvatarSkillDirection } from '@/runtime/config/ClientEnum';
import { PropType, SpriteType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResCache } from '@/runtime/ResCache';
import { rowOfCell } from '@/runtime/rules/cells';
import { onEvent } from '@/runtime/wiring';

const UNIT_KINDS = [EntityType.EntityArmy, EntityType.EntityMonster];
const READY_SECONDS = 0.5;

/** Owns the field of a single battle: both camps with their units. */
export class PlayerMgr extends IMgr {
  protected override readonly wiring = [
    onEvent(CustomEvents.ToReadyState, () =>
      this.yieldSecondTrigger(READY_SECONDS, () => this.battle.scene.goEffectBeforeBuffState()),
    ),
    onEvent(CustomEvents.ToBeforeBuffState, () =>
      this.battle.getActionMgr().playBeforeListActions(this.battle.getBeforeList()),
    ),
    onEvent(CustomEvents.EffectWorking, (record) =>
      this.getLogicBySpriteId(unitOfEffect(record))?.effectWorking(record),
    ),
    onEvent(CustomEvents.BuffAddWorking, ({ ownerSpriteId, buffCfg }) =>
      this.getLogicBySpriteId(ownerSpriteId)?.showBuffAddWord(buffCfg),
    ),
  ];

  private readonly prefabs = new Map<EntityType, Prefab>();
  private camps: ArmyLogic[][] = [];

  constructor(private readonly battle: SceneBattleLogicSingle) {
    super();
  }

  override Init(): void {
    super.Init();
    this.camps = [
      this.CreateArmy(this.battle.getLeftCampInfos(), false),
      this.CreateArmy(this.battle.getRightCampInfos(), true),
    ];
  }

  override InitSceneRes(): void {
    for (const kind of UNIT_KINDS) {
      ResCache.LoadPrefab(GetPrefabPathByEntityType(kind), (_error, prefab) => {
        if (!prefab) return this.battle.scene.abandon();
        this.prefabs.set(kind, prefab);
        if (this.hasPrefabs) this.createViews();
      });
    }
  }

  override IsResLoaded(): boolean {
    return this.hasPrefabs && this.camps.every(([first]) => first?.isAvatarResLoaded() ?? true);
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.IsResLoaded()) this.battle.scene.goReadyState();
  }

  override UnInitSceneRes(): void {
    for (const prefab of this.prefabs.values()) ResCache.ReleasePrefab(prefab);
    this.prefabs.clear();
  }

  override UnInit(): void {
    super.UnInit();
    for (const unit of this.camps.splice(0).flat()) unit.DestoryView();
  }

  getLogicBySpriteId(spriteId: number): ArmyLogic | undefined {
    return this.camps.flat().find((unit) => unit.getSpriteId() === spriteId);
  }

  /** Where a unit aims: level, or at a row above or below its own. */
  getDirctionType(actorId: number, targetId: number): AvatarSkillDirection {
    const [actor, target] = [this.getLogicBySpriteId(actorId), this.getLogicBySpriteId(targetId)];
    if (!actor || !target || actor.entityType === target.entityType) return AvatarSkillDirection.Equal;
    const rowsAbove = rowOfCell(actor.attr.getCellIndex()) - rowOfCell(target.attr.getCellIndex());
    if (rowsAbove === 0) return AvatarSkillDirection.Equal;
    return rowsAbove > 0 ? AvatarSkillDirection.Up : AvatarSkillDirection.Down;
  }

  private get hasPrefabs(): boolean {
    return this.prefabs.size === UNIT_KINDS.length;
  }

  private CreateArmy({ spriteInfoList }: CampInfo, isRightCamp: boolean): ArmyLogic[] {
    return spriteInfoList.map((info) => {
      const Logic = info[PropType.SPRITE_TYPE] === SpriteType.MONSTER ? MonsterLogic : ArmyLogic;
      return new Logic(info, isRightCamp, this.battle);
    });
  }

  private createViews(): void {
    const { Left, Right } = this.battle.layers;
    for (const unit of this.camps.flat()) {
      const node = this.prefabs.get(unit.entityType)?.instantiate().node;
      if (node) unit.CreateView((unit.isRightCamp ? Right : Left).addChild(node).requireComponent(ArmyView));
    }
  }
}
