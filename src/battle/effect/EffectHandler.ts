import type { EffectRecord } from '@/battle/messages';
import { EffectFlyType } from '@/battle/rules/effectKinds';
import type { SceneBattleLogicSingle } from '@/battle/scene/SceneBattleLogicSingle';
import { BattleEffectResParentType } from '@/runtime/config/ClientEnum';
import { BattlEffectType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { BombEffect } from './BombEffect';
import { BulletEffect } from './BulletEffect';
import { CampBombEffect } from './CampBombEffect';
import type { EffectKind, EffectLook } from './IEffect';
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

/** Stands in for a missing row, so that the record's values still arrive. */
const UNSEEN: EffectLook = {
  effectRes: '',
  effectFlyType: EffectFlyType.Bomb,
  effectFlyParam: 0,
  flySpeed: 0,
  addFlySpeed: 0,
  effectOffset: [],
  resParentType: BattleEffectResParentType.Army,
  delayCalculate: 0,
  effectSound: [],
};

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
    const look = ResTableMgr.row(ResTableNames.effectCfg, record.effectId) ?? UNSEEN;
    const Kind = kindOf(record, look);
    if (!Kind) return passOver();
    battle.getEffectPoolMgr().getSkillEffect(look.effectRes, (art) => {
      if (art) battle.getActionMgr().playSoundByIdAndDelayCfg(look.effectSound);
      new Kind(battle, record, look, art, playSubEffects).play();
    });
  }
}
