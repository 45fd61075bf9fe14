import type { EffectRecord } from '@/battle/messages';
import { EffectFlyType, PLAIN_LOOK, type EffectLook } from '@/battle/rules/effectKinds';
import type { SceneBattleLogicSingle } from '@/battle/scene/SceneBattleLogicSingle';
import { BattlEffectType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { BombEffect } from './BombEffect';
import { BulletEffect } from './BulletEffect';
import { CampBombEffect } from './CampBombEffect';
import type { EffectKind } from './IEffect';
import { InPlaceEffect } from './InPlaceEffect';
import { JointEffect } from './JointEffect';
import { LaserEffect } from './LaserEffect';
import { WaterEffect } from './WaterEffect';

const HITS: Partial<Record<EffectFlyType, EffectKind>> = {
  [EffectFlyType.Laser]: LaserEffect,
  [EffectFlyType.Bullet]: BulletEffect,
  [EffectFlyType.Joint]: JointEffect,
  [EffectFlyType.Water]: WaterEffect,
  [EffectFlyType.CampBomb]: CampBombEffect,
};

const IN_PLACE = [
  BattlEffectType.ADD_BUFF_EFFECT,
  BattlEffectType.REMOVE_BUFF_EFFECT,
  BattlEffectType.BUFF_LEVEL_UP_EFFECT,
  BattlEffectType.BUFF_OVERRIDE_EFFECT,
  BattlEffectType.SEND_ORDER_EFFECT,
  BattlEffectType.ENERGY_RECOVERY_EFFECT,
];

function kindOf({ battleffectType }: EffectRecord, { effectFlyType }: EffectLook): EffectKind | undefined {
  if (battleffectType === BattlEffectType.COMMON_EFFECT) return HITS[effectFlyType] ?? BombEffect;
  return IN_PLACE.includes(battleffectType) ? InPlaceEffect : undefined;
}

/** Fetches the art of one record and plays it as the kind of effect it is. */
export class EffectHandler {
  constructor(
    private readonly battle: SceneBattleLogicSingle,
    private readonly record: EffectRecord,
  ) {}

  /** Calls one of the two, once: a record of an unknown kind is passed over with everything in it. */
  play(playSubEffects: () => void, passOver: () => void): void {
    const { battle, record } = this;
    // Without a row nothing is shown, but the values still arrive.
    const look = ResTableMgr.row(ResTableNames.effectCfg, record.effectId) ?? PLAIN_LOOK;
    const Kind = kindOf(record, look);
    if (!Kind) return passOver();
    battle.getEffectPoolMgr().getSkillEffect(look.effectRes, (art) => {
      if (art) battle.getActionMgr().playSoundByIdAndDelayCfg(look.effectSound);
      new Kind(battle, record, look, art, playSubEffects).play();
    });
  }
}
