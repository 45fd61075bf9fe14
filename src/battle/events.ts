import type { AvatarSkillDirection } from '@/runtime/config/ClientEnum';
import type { BattleType } from '@/runtime/config/CommonEnum';
import type { EffectRecord } from './messages';
import type { BuffRow, SkillRow } from './tables';
import type { BattlePair } from './team/messages';

export interface SkillAnim {
  /** The skill action, which gets `TriggerEffectList` back. */
  actor: object;
  spriteId: number;
  skillCfg: SkillRow;
  directionType: AvatarSkillDirection;
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    PlaySkillAnim: SkillAnim;
    TriggerEffectList: SkillAnim['actor'];
    EffectWorking: EffectRecord;
    BuffAddWorking: { ownerSpriteId: number; buffCfg: BuffRow };
    TroopsChanged: { spriteId: number };
    MemberCountChanged: { curLeftCount: number; curRightCount: number };
    DeleteFromWaitingList: BattlePair;
    MultiBattleHpChanged: { spriteId: number };
    BattleEndToGuide: { battleType: BattleType; isPlayback: boolean; extraParams: { dungeonId?: number } };
  }
}
