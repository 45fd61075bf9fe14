/*
 * Checks skillsOf from end to end: that the sentences shown to players quote the numbers in the
 * rows, and that buffs grow with quality. Both tests share one made-up caster and repertoire.
 */
import { describe, expect, it } from 'vitest';
import { HeroQuality, HurtType } from '@/runtime/config/CommonEnum';
import { Effect } from './effects';
import { skillsOf, type Caster, type Repertoire } from './skills';

const caster: Caster = {
  heroId: 1,
  quality: HeroQuality.NORMAL,
  atkType: HurtType.ENERGY,
  weapon: { hit: Effect.Lasers, fire: 'fire_10' },
  castSound: 'cast_2',
  trait: '枪法很准。',
};

/**
 * Covers both kinds of audience size: 'struck' takes the reach of the blows, while 'self' and
 * 'allies' bring their own.
 */
const repertoire: Repertoire = {
  cast: ['横扫', 'energy_01', { reach: 'row', blows: 2 }, ['struck', 'defenceDown'], ['struck', 'burn']],
  opening: ['备战', 'shield_01', ['self', 'attackUp'], ['allies', 'charge']],
};

describe('a skill', () => {
  it('tells the very numbers that its rows hold', () => {
    const { cast, opening } = skillsOf(caster, repertoire);
    // The 20% comes from 0.3 times 0.65 for a row, or 19.5%, rounded to a step of 5. The burn is
    // 4% times 0.65, or 2.6%, rounded to 3.
    expect(cast.description).toBe(
      '对同一行的敌军连击2次，造成合计150%的能量伤害，由它们分摊；命中的敌军防御降低20%，持续2回合；命中的敌军每回合损失3%的最大兵力，持续3回合，可叠加3层。',
    );
    expect(cast.row).toMatchObject({ power: 1.5, reach: 'row', blows: 2 });
    // The burn takes three rows, one for each stack; closeTo absorbs floating-point error in the
    // products.
    expect(cast.buffs).toMatchObject([
      { rule: 'defence', amount: -0.2, cycleCount: 2 },
      ...[1, 2, 3].map((level) => ({ rule: 'harm', level, amount: expect.closeTo(0.03 * level), cycleCount: 3 })),
    ]);
    expect(opening.description).toBe('枪法很准。开战时，自身攻击提高25%；己方全体获得50点蓄能。');
    // Charging needs no buff, so only the attack perk leaves a row: 0.4 times the opening share of
    // 0.6 is 24%, rounded to 25%.
    expect(opening.buffs).toMatchObject([{ rule: 'attack', amount: 0.25, cycleCount: 0 }]);
    expect(opening.row.extras).toMatchObject([
      { to: 'self', buffId: opening.buffs[0]?.buffId },
      { to: 'allies', amount: 50 },
    ]);
  });

  it('is stronger in the hands of a rarer hero', () => {
    const amounts = [HeroQuality.NORMAL, HeroQuality.RARE, HeroQuality.EPIC, HeroQuality.LEGEND].map(
      (quality) => skillsOf({ ...caster, quality }, repertoire).opening.buffs[0]?.amount ?? 0,
    );
    // Keeps each amount that fails to exceed the one before it, so an empty list means a strict
    // rise.
    expect(amounts.filter((amount, index) => amount <= (amounts[index - 1] ?? 0))).toEqual([]);
  });
});
