import { listed } from '@content/define';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { buffRows, describeBuff, type BuffSpec } from './buffs';

/** The buffs that the rules of a place hand out before the first round. */
export enum FieldBuff {
  AttackUp = 1,
  AttackDown,
  DefenceUp,
  DefenceDown,
  Frenzy,
  Harden,
  Shield,
  Heat,
  Acid,
  Ambushed,
  Barrage,
  Salvo,
}

const SPECS: Record<FieldBuff, BuffSpec> = {
  [FieldBuff.AttackUp]: { name: 'attackUp', amount: 0.4, turns: 0 },
  [FieldBuff.AttackDown]: { name: 'attackDown', amount: 0.25, turns: 0 },
  [FieldBuff.DefenceUp]: { name: 'defenceUp', amount: 0.4, turns: 0 },
  [FieldBuff.DefenceDown]: { name: 'defenceDown', amount: 0.25, turns: 0 },
  [FieldBuff.Frenzy]: { name: 'frenzy', amount: 0.5, turns: 2 },
  [FieldBuff.Harden]: { name: 'harden', amount: 0.5, turns: 2 },
  [FieldBuff.Shield]: { name: 'shield', amount: 0.15, turns: 0 },
  [FieldBuff.Heat]: { name: 'burn', amount: 0.03, turns: 0 },
  [FieldBuff.Acid]: { name: 'corrode', amount: 0.03, turns: 0 },
  [FieldBuff.Ambushed]: { name: 'stun', amount: 0, turns: 1 },
  [FieldBuff.Barrage]: { name: 'attackUp', amount: 0.6, turns: 0 },
  [FieldBuff.Salvo]: { name: 'attackUp', amount: 2, turns: 0 },
};

/** What the buff does, to follow the name of those who get it: "攻击提高40%". */
export const describeFieldBuff = (buff: FieldBuff) => describeBuff(SPECS[buff]);

export default [
  listed(
    ResTableNames.buffCfg,
    Object.entries(SPECS).flatMap(([buffId, spec]) => buffRows(Number(buffId), spec)),
  ),
];
