import { BuffShowAttrType, FightWordType } from '@/runtime/config/ClientEnum';
import { LifeFormType } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import type { BuffRow } from './tables';

export enum AttrChangeFightWordType {
  NormalHurt = 1,
  CritHurt,
  ArmorHurt,
  NoArmorHurt,
  EnergyAdd,
  EnergyLost,
  Recover,
  Shield,
}

/** One floating word. */
export interface FightWordData {
  context: string;
  color?: string;
  /** A frame of the atlas `BattleUI`. */
  bgName?: string;
  size?: number;
  /** Numbers have none. */
  type?: FightWordType.Effect;
  /** A shield's word that comes together with a change of troops. */
  shieldBreak?: boolean;
}

const NUMBER_LOOKS: Record<AttrChangeFightWordType, [prefix: string, color: string]> = {
  [AttrChangeFightWordType.NormalHurt]: ['', '#FF4B21'],
  [AttrChangeFightWordType.CritHurt]: ['', '#FFFFFF'],
  [AttrChangeFightWordType.ArmorHurt]: ['', '#ECB532'],
  [AttrChangeFightWordType.NoArmorHurt]: ['', '#E3E3E3'],
  [AttrChangeFightWordType.EnergyAdd]: ['+', '#46AEFF'],
  [AttrChangeFightWordType.EnergyLost]: ['', '#46AEFF'],
  [AttrChangeFightWordType.Recover]: ['+', '#1ACB50'],
  [AttrChangeFightWordType.Shield]: ['护盾-', '#FFFFFF'],
};

const EFFECT_LOOKS: Partial<Record<BuffShowAttrType, Partial<FightWordData>>> = {
  [BuffShowAttrType.Positive]: { bgName: 'BattleUI_ui_buff_di', color: '#d5fbff' },
  [BuffShowAttrType.Negative]: { bgName: 'BattleUI_ui_buff01', color: '#ffdacc' },
};

export function getFightWordByAttrChangeType(kind: AttrChangeFightWordType, value: number): FightWordData {
  const [prefix, color] = NUMBER_LOOKS[kind];
  return { context: prefix + value, color };
}

/** `color` counts only for a word that is neither positive nor negative. */
export function getEffectFightWord(textId: number, look = BuffShowAttrType.Positive, color?: string): FightWordData {
  return { context: caption(textId), type: FightWordType.Effect, color, ...EFFECT_LOOKS[look] };
}

export const getFightWordByBuff = (buff: BuffRow): FightWordData =>
  getEffectFightWord(buff.buffShow, buff.buffShowAttrType);

interface DamageBuffData {
  curDamageIndex: number;
  curDamageEffectName: string;
}

/** By figure count. Each mark that the next figure to fall is down to, in shares of full troops, adds a level. */
const SMOKE_MARKS: Record<number, readonly number[]> = { 2: [0.375, 0.25, 0.125], 4: [0.125] };

export function getSoldierDamageBuffData(life: LifeFormType, figures: number, ratio: number): DamageBuffData {
  const marks = SMOKE_MARKS[figures];
  const unhurt = Math.floor(ratio * figures);
  const share = ratio - unhurt / figures;
  if (!marks || !(ratio > 0 && ratio < 1) || share === 0) return { curDamageIndex: -1, curDamageEffectName: '' };
  const level = marks.filter((mark) => share <= mark).length;
  const smoke = life === LifeFormType.MECHANIES ? 'Eff_MachineDamageBuff' : 'Eff_OrganismDamageBuff';
  return { curDamageIndex: figures - 1 - unhurt, curDamageEffectName: level > 0 ? smoke + level : '' };
}
