import type { EffectRecord } from '@/battle/messages';
import { BattlEffectType } from '@/runtime/config/CommonEnum';

/** The sprite id of the unit that gets the record's values. */
export function unitOfEffect(record: EffectRecord): number {
  switch (record.battleffectType) {
    case BattlEffectType.COMMON_EFFECT:
      return record.targeterId;
    case BattlEffectType.ADD_BUFF_EFFECT:
    case BattlEffectType.BUFF_LEVEL_UP_EFFECT:
    case BattlEffectType.BUFF_OVERRIDE_EFFECT:
      return record.buff.ownerSpriteId;
    default:
      return record.spriteId;
  }
}
