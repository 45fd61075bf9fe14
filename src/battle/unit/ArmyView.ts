import {
  AttrChangeFightWordType,
  getEffectFightWord,
  getFightWordByAttrChangeType,
  getFightWordByBuff,
} from '@/battle/ActionUtil';
import { FightWordText } from '@/battle/FightWordText';
import type { HitRecord } from '@/battle/messages';
import type { BuffRow } from '@/battle/tables';
import { Component, type Point } from '@/engine';
import type { PropMap } from '@/player/messages';
import { PropType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { ArmyAvatarComponent } from './ArmyAvatarComponent';
import type { ArmyHudComponent } from './ArmyHudComponent';
import type { ArmyLogic } from './ArmyLogic';
import type { BuffViewComponent } from './BuffViewComponent';

const { NormalHurt, CritHurt, ArmorHurt, NoArmorHurt, EnergyAdd, EnergyLost, Recover, Shield } =
  AttrChangeFightWordType;

function avoidanceOf(hit: HitRecord): FightWordText | undefined {
  if (hit.isMissByClient) return FightWordText.Miss;
  if (hit.isDefByClient) return FightWordText.PsionicDefence;
  return hit.isImmuneByClient ? FightWordText.Immune : undefined;
}

/** What is seen of a unit, crew or monster. It turns the effects that reach the unit into words. */
export class ArmyView extends Component {
  hudComponent!: ArmyHudComponent;
  avatarComponent!: ArmyAvatarComponent;
  buffViewComponent!: BuffViewComponent;

  Init(logic: ArmyLogic): void {
    // The HUD goes first: it puts the unit on its cell.
    for (const part of [this.hudComponent, this.avatarComponent, this.buffViewComponent]) part.Init(logic);
  }

  getViewWorldPos(): Point {
    return this.node.toWorld();
  }

  showFightWords(hit: HitRecord): void {
    const avoidance = avoidanceOf(hit);
    if (avoidance) return this.hudComponent.showWord(getEffectFightWord(avoidance));
    const {
      [PropType.TROOPS]: troops,
      [PropType.ENERGY]: energy,
      [PropType.ENERGY_HURT_SHIED_VALUE]: shield,
    } = hit.effectValueMap ?? {};
    if (!troops && !energy && !shield) return this.showEffectText(hit);
    if (troops) this.showTroops(hit, troops);
    if (energy !== undefined) this.showNumber(energy >= 0 ? EnergyAdd : EnergyLost, energy);
    if (shield) this.hudComponent.showWord({ ...getFightWordByAttrChangeType(Shield, shield), shieldBreak: !!troops });
  }

  showFightWords_Energy({ [PropType.ENERGY]: energy }: PropMap = {}): void {
    if (energy !== undefined) this.showNumber(energy > 0 ? EnergyAdd : EnergyLost, energy);
  }

  showFightWordsByBuff(buff: BuffRow): void {
    this.hudComponent.showWord(getFightWordByBuff(buff));
  }

  private showTroops({ isCrit, isArmor, isNoArmor }: HitRecord, change: number): void {
    if (change > 0) this.showNumber(Recover, change);
    else if (isCrit) this.hudComponent.showCrit(getFightWordByAttrChangeType(CritHurt, change));
    else if (isArmor) this.showNumber(ArmorHurt, change);
    else this.showNumber(isNoArmor ? NoArmorHurt : NormalHurt, change);
  }

  private showNumber(kind: AttrChangeFightWordType, value: number): void {
    this.hudComponent.showWord(getFightWordByAttrChangeType(kind, value));
  }

  private showEffectText({ effectId }: HitRecord): void {
    const effectType = ResTableMgr.row(ResTableNames.effectCfg, effectId)?.effectType;
    const row = ResTableMgr.row(ResTableNames.effectShowCfg, effectType);
    if (row) this.hudComponent.showWord(getEffectFightWord(row.textId, row.buffShowAttrType, row.color));
  }
}
