import { texts } from '@content/define';
import { references, to } from '@content/references';
import { BuffEffectLocationType } from '@/battle/rules/effectKinds';
import type { BuffRow, BuffRule } from '@/battle/tables';
import { BattleEffectResParentType, BuffShowAttrType } from '@/runtime/config/ClientEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { Effect, toEffect, toEffectArt } from './effects';

const WORD_TEXTS = 9200001;
const MAX_STACKS = 3;
const { Middle, Front, Foot } = BuffEffectLocationType;

interface BuffKind {
  /** Floats over the unit that gets the buff. */
  word: string;
  rule: BuffRule;
  harmful?: true;
  /** Given again while it lasts, it rises a level. */
  stacks?: true;
  icon: string;
  /** The looping sheet, its place, and its priority there. */
  art: [sheet: string, BuffEffectLocationType, priority: number];
  /** The art plays on each figure, and goes with it when it falls. */
  onFigures?: true;
  arrival: Effect;
  eachTurn?: Effect;
  says(percent: string): string;
}

const kind = (buff: BuffKind) => buff;

const attackUp = kind({
  word: '攻击提升',
  rule: 'attack',
  icon: 'command_01',
  art: ['buffAttackUp', Foot, 2],
  arrival: Effect.Boost,
  says: (percent) => `攻击提高${percent}`,
});

const defenceUp = kind({
  word: '防御提升',
  rule: 'defence',
  icon: 'shield_03',
  art: ['buffDefenceUp', Front, 2],
  arrival: Effect.ShieldUp,
  says: (percent) => `防御提高${percent}`,
});

const burn = kind({
  word: '灼烧',
  rule: 'harm',
  harmful: true,
  stacks: true,
  icon: 'fire_01',
  art: ['buffHarm', Middle, 3],
  onFigures: true,
  arrival: Effect.Unseen,
  eachTurn: Effect.Burn,
  says: (percent) => `每回合损失${percent}的最大兵力`,
});

const shield = kind({
  word: '护盾',
  rule: 'shield',
  icon: 'shield_02',
  art: ['buffShield', Middle, 6],
  arrival: Effect.ShieldUp,
  says: (percent) => `获得相当于最大兵力${percent}的护盾`,
});

const stun = kind({
  word: '眩晕',
  rule: 'stun',
  harmful: true,
  icon: 'weaken_04',
  art: ['buffStun', Middle, 9],
  arrival: Effect.Unseen,
  eachTurn: Effect.Stunned,
  says: () => '无法行动',
});

const KINDS = {
  attackUp,
  defenceUp,
  burn,
  shield,
  frenzy: kind({ ...attackUp, word: '狂暴', arrival: Effect.Frenzy }),
  harden: kind({ ...defenceUp, word: '甲壳硬化', arrival: Effect.Harden }),
  corrode: kind({ ...burn, word: '腐蚀', icon: 'weaken_06', eachTurn: Effect.Corrode }),
  attackDown: kind({
    word: '攻击下降',
    rule: 'attack',
    harmful: true,
    icon: 'weaken_03',
    art: ['buffAttackDown', Foot, 3],
    arrival: Effect.Weaken,
    says: (percent) => `攻击降低${percent}`,
  }),
  defenceDown: kind({
    word: '防御下降',
    rule: 'defence',
    harmful: true,
    icon: 'weaken_02',
    art: ['buffDefenceDown', Front, 3],
    arrival: Effect.Weaken,
    says: (percent) => `防御降低${percent}`,
  }),
  stun,
  immune: kind({
    ...shield,
    word: '无敌',
    rule: 'immune',
    icon: 'shield_10',
    eachTurn: Effect.Immune,
    says: () => '免疫一切伤害',
  }),
  sleep: kind({ ...stun, word: '休眠', eachTurn: Effect.Asleep }),
  confuse: kind({ ...stun, word: '混乱', eachTurn: Effect.Confused }),
  isolate: kind({
    word: '孤立',
    rule: 'isolate',
    harmful: true,
    icon: 'weaken_07',
    art: ['buffDefenceDown', Front, 1],
    arrival: Effect.Weaken,
    eachTurn: Effect.Isolated,
    says: () => '无法得到治疗',
  }),
};

export type BuffName = keyof typeof KINDS;

export interface BuffSpec {
  name: BuffName;
  /** A share, without its sign. */
  amount: number;
  /** 0 for the whole battle. */
  turns: number;
}

export const percent = (share: number) => `${Math.round(share * 100)}%`;

const wordId = (name: string) => WORD_TEXTS + Object.keys(KINDS).indexOf(name);

const levelsOf = ({ name, turns }: BuffSpec) => (KINDS[name].stacks && turns > 0 ? MAX_STACKS : 1);

/** One row a level; each level adds the amount once more. */
export function buffRows(buffId: number, spec: BuffSpec): BuffRow[] {
  const { rule, harmful, icon, art, onFigures, arrival, eachTurn } = KINDS[spec.name];
  const [sheet, effectLocation, buffShowLevel] = art;
  const changesProperty = rule === 'attack' || rule === 'defence';
  return Array.from({ length: levelsOf(spec) }, (_, index) => ({
    buffId,
    level: index + 1,
    name: wordId(spec.name),
    icon: `skill_${icon}`,
    // Nearly every unit has a lasting bonus: with art, those would bury the buffs that come and go.
    artEffect: changesProperty && spec.turns === 0 ? '' : sheet,
    resParentType: onFigures ? BattleEffectResParentType.Soldier : BattleEffectResParentType.Army,
    effectLocation,
    buffShowLevel,
    isEffectUnderArmy: effectLocation === Foot ? 1 : 0,
    cycleCount: spec.turns,
    buffShow: wordId(spec.name),
    buffShowAttrType: harmful ? BuffShowAttrType.Negative : BuffShowAttrType.Positive,
    rule,
    amount: (changesProperty && harmful ? -spec.amount : spec.amount) * (index + 1),
    cycleEffectId: eachTurn ?? 0,
    addEffectId: arrival,
    removeEffectId: rule === 'shield' ? Effect.ShieldBreak : Effect.Unseen,
  }));
}

/** What the buff does, to follow the name of those who get it. */
export function describeBuff(spec: BuffSpec): string {
  const levels = levelsOf(spec);
  return [
    KINDS[spec.name].says(percent(spec.amount)),
    ...(spec.turns > 0 ? [`持续${spec.turns}回合`] : []),
    ...(levels > 1 ? [`可叠加${levels}层`] : []),
  ].join('，');
}

export const toSkillIcon = to.frame('Atlas/Skill');

export default [
  texts(Object.fromEntries(Object.entries(KINDS).map(([name, { word }]) => [wordId(name), word]))),
  references(ResTableNames.buffCfg, {
    name: to.text,
    buffShow: to.text,
    icon: toSkillIcon,
    artEffect: toEffectArt,
    cycleEffectId: toEffect,
    addEffectId: toEffect,
    removeEffectId: toEffect,
  }),
];
