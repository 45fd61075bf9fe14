import { unitOfEffect } from '@/battle/effect/unitOfEffect';
import type { CampInfo } from '@/battle/messages';
import { IMgr } from '@/battle/scene/IMgr';
import type { SceneBattleLogicSingle } from '@/battle/scene/SceneBattleLogicSingle';
import { ArmyLogic } from '@/battle/unit/ArmyLogic';
import { ArmyView } from '@/battle/unit/ArmyView';
import { EntityType } from '@/battle/unit/EntityTypeDefine';
import { MonsterLogic } from '@/battle/unit/MonsterLogic';
import { StagePrefabs } from '@/battle/unit/StagePrefabs';
import { AvatarSkillDirection } from '@/runtime/config/ClientEnum';
import { PropType, SpriteType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { rowOfCell } from '@/runtime/rules/cells';
import { onEvent } from '@/runtime/wiring';
import { getCellDataByIndex } from './field';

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

  private readonly prefabs = new StagePrefabs([EntityType.EntityArmy, EntityType.EntityMonster]);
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
    const cells = this.camps.flat().flatMap((unit) => getCellDataByIndex(unit.attr.getCellIndex()) ?? []);
    if (cells.length > 0) this.battle.layers.frame(cells);
  }

  override InitSceneRes(): void {
    this.prefabs.load(
      () => this.createViews(),
      () => this.battle.scene.abandon(),
    );
  }

  override IsResLoaded(): boolean {
    return this.prefabs.areLoaded && this.camps.every(([first]) => first?.isAvatarResLoaded() ?? true);
  }

  override update(dt: number): void {
    super.update(dt);
    if (this.IsResLoaded()) this.battle.scene.goReadyState();
  }

  override UnInitSceneRes(): void {
    this.prefabs.release();
  }

  override UnInit(): void {
    super.UnInit();
    for (const unit of this.camps.splice(0).flat()) unit.DestoryView();
  }

  getLogicBySpriteId(spriteId: number): ArmyLogic | undefined {
    return this.camps.flat().find((unit) => unit.getSpriteId() === spriteId);
  }

  getStanding(): ArmyLogic[] {
    return this.camps.flat().filter((unit) => unit.attr.getTroopsRatio() > 0);
  }

  /** Where a unit aims: level, or at a row above or below its own. */
  getDirctionType(actorId: number, targetId: number): AvatarSkillDirection {
    const [actor, target] = [this.getLogicBySpriteId(actorId), this.getLogicBySpriteId(targetId)];
    if (!actor || !target || actor.entityType === target.entityType) return AvatarSkillDirection.Equal;
    const rowsAbove = rowOfCell(actor.attr.getCellIndex()) - rowOfCell(target.attr.getCellIndex());
    if (rowsAbove === 0) return AvatarSkillDirection.Equal;
    return rowsAbove > 0 ? AvatarSkillDirection.Up : AvatarSkillDirection.Down;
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
      const { node } = this.prefabs.of(unit.entityType).instantiate();
      unit.CreateView((unit.isRightCamp ? Right : Left).addChild(node).requireComponent(ArmyView));
    }
  }
}
