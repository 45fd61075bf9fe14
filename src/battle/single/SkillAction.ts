import type { SkillActionRecord } from '@/battle/messages';
import type { SkillRow } from '@/battle/tables';
import type { ArmyLogic } from '@/battle/unit/ArmyLogic';
import { BattleEffectResParentType } from '@/runtime/config/ClientEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { WHOLE_UNIT } from './field';
import { IAction } from './IAction';
import { SkillAndPlayerShow } from './SkillAndPlayerShow';

export const BANNER_PREFAB = 'SkillAndPlayerShow';
const BANNER_DEPTH = 10;

/** A strike or a cast: the banner, the unit's clip, and at the clip's moment the effects. */
export class SkillAction extends IAction<SkillActionRecord> {
  override play(): void {
    const skill = ResTableMgr.row(ResTableNames.skillCfg, this.record.skillId);
    const unit = this.battle.getPlayerMgr().getLogicBySpriteId(this.record.spriteId);
    if (!skill || !unit) return this.record.success ? super.play() : this.triggerActionFinishCb();
    this.showWhoStrikesWhom(true);
    if (skill.isActingShow) this.showBanner(unit, skill);
    else this.perform(unit, skill);
  }

  protected override triggerActionFinishCb(): void {
    this.showWhoStrikesWhom(false);
    super.triggerActionFinishCb();
  }

  private showWhoStrikesWhom(isActing: boolean): void {
    const { spriteId, targetSpriteId, success } = this.record;
    const [actor, target] = [spriteId, targetSpriteId].map((id) => this.battle.getPlayerMgr().getLogicBySpriteId(id));
    actor?.GetView()?.hudComponent.lightCell(isActing);
    target?.GetView()?.hudComponent.markAsTargetOf(isActing && success ? actor : undefined);
  }

  private showBanner(unit: ArmyLogic, skill: SkillRow): void {
    this.battle.filming.announce(this.record);
    const pool = this.battle.getEffectPoolMgr();
    pool.getSkillEffect(BANNER_PREFAB, (node) => {
      if (!node) return this.perform(unit, skill);
      unit.place(node, this.battle.layers.AbartEffectLayer, { ...WHOLE_UNIT, zIndex: BANNER_DEPTH });
      node.requireComponent(SkillAndPlayerShow).init(unit, skill, {
        onAnnounced: () => this.perform(unit, skill),
        onGone: () => pool.recoverEffect(node),
      });
    });
  }

  private perform(unit: ArmyLogic, skill: SkillRow): void {
    const { spriteId, targetSpriteId } = this.record;
    this.battle.filming.follow(this.record, skill.isActingShow === 1);
    this.battle.getActionMgr().awaitTrigger(this, () => this.fire(unit, skill));
    const directionType = this.battle.getPlayerMgr().getDirctionType(spriteId, targetSpriteId);
    EventMgr.emit(CustomEvents.PlaySkillAnim, { actor: this, spriteId, skillCfg: skill, directionType });
    this.showOnUnit(unit, skill.effectStart, skill.resParentType_start);
    if (skill.effectStart) this.battle.getActionMgr().playSoundByIdAndDelayCfg(skill.castSound);
  }

  private fire(unit: ArmyLogic, skill: SkillRow): void {
    if (this.record.success) this.playEffects();
    else this.showOnUnit(unit, skill.effectFaild, skill.resParentType_fail, () => this.triggerActionFinishCb());
  }

  /** Plays an effect once on the unit, or on each standing figure. `onPlayed` comes once, whatever could be shown. */
  private showOnUnit(unit: ArmyLogic, name: string, parent: BattleEffectResParentType, onPlayed?: () => void): void {
    const spots = parent === BattleEffectResParentType.Soldier ? unit.getStandingSpots() : [WHOLE_UNIT];
    if (spots.length === 0) onPlayed?.();
    spots.forEach((spot, index) => unit.playArt(name, spot, index === 0 ? onPlayed : undefined));
  }
}
