import { constants, keyed, texts } from '@content/define';
import { references, to } from '@content/references';
import { FightWordText } from '@/battle/FightWordText';
import { EffectFlyTrack, EffectFlyType, ENERGY_FULL_EFFECT, PLAIN_LOOK } from '@/battle/rules/effectKinds';
import type { EffectRow, EffectShowRow } from '@/battle/tables';
import { BattleEffectResParentType, BuffShowAttrType } from '@/runtime/config/ClientEnum';
import { EffectType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { sound, type SoundName } from './sound';

/** Kinetic fire is amber, energy cyan (the insects' acid green), psionics violet, healing mint. */
export enum Effect {
  // oxlint-disable-next-line typescript/prefer-literal-enum-member -- The next member has a number of its own.
  EnergyFull = ENERGY_FULL_EFFECT,
  Order = 11,
  Boost,
  Weaken,
  ShieldUp,
  ShieldBreak,
  Harden,
  Frenzy,
  Dispel,
  Cleanse,
  Unseen,
  Burn,
  Corrode,
  Mend,
  Repair,

  Immune = 31,
  Flurry,
  Stunned,
  Asleep,
  Confused,
  OtherWeapon,
  Charging,
  Again,
  Isolated,

  Bullets = 101,
  Shell,
  Rockets,
  Missile,
  Blades,
  Bombardment,
  Sparks,
  Blast,
  GreatBlast,

  Lasers = 201,
  Beam,
  Bolts,
  Plasma,
  Arc,
  OrbitalStrike,
  Scorch,

  MindBolts = 301,
  MindLance,
  MindBlow,

  Claws = 401,
  Bite,
  Spines,
  AcidSpray,
  Acid,
  Bile,
  Quake,
  BroodMind,
}

type Look = Partial<EffectRow>;

/** The battle goes on this many milliseconds after a blow has landed: time to read its number. */
const BLAST_TIME = 500;
const MUZZLE = ['30', '24'] as const;

const cannon: Look = { effectOffset: ['68', '54'] };
const eachFigure: Look = { resParentType: BattleEffectResParentType.Soldier };
const blast: Look = { animationTime: BLAST_TIME };
const beam = (effectFlyType: EffectFlyType): Look => ({
  effectFlyType,
  effectOffset: MUZZLE,
  impactEffectId: Effect.Scorch,
});
const shot = (track: EffectFlyTrack, flySpeed: number, impactEffectId = 0): Look => ({
  effectFlyType: EffectFlyType.Bullet,
  effectFlyParam: track,
  flySpeed,
  addFlySpeed: 1000,
  effectOffset: MUZZLE,
  impactEffectId,
});
const { Line, Curve } = EffectFlyTrack;

/** Unless a look says otherwise, the art plays once on the unit it concerns. */
const effect = (effectId: Effect, effectRes: string, heard?: SoundName, ...looks: Look[]): EffectRow =>
  Object.assign(
    {
      ...PLAIN_LOOK,
      effectId,
      effectRes,
      effectSound: sound(heard),
      effectType: EffectType.ANIMATION,
      animationTime: 0,
      impactEffectId: 0,
    },
    ...looks,
  );

/** The one type with a word that `EffectType` has no name for. */
const CHARGING = 132;

/** Nothing but the word of its type. */
const word = (effectId: Effect, effectType: number) => effect(effectId, '', undefined, { effectType });

const EFFECTS = [
  effect(Effect.EnergyFull, 'buffRing', 'cast_2'),
  effect(Effect.Order, 'buffRing', 'fire_16'),
  effect(Effect.Boost, 'buffRing', 'buff_2'),
  effect(Effect.Weaken, 'debuffRing'),
  effect(Effect.ShieldUp, 'shieldUp', 'buff_1'),
  effect(Effect.ShieldBreak, 'shieldHit', 'hit_5'),
  effect(Effect.Harden, 'buffRing', 'zerg_buff_1'),
  effect(Effect.Frenzy, 'buffRing', 'zerg_buff_2'),
  effect(Effect.Dispel, 'shieldHit', 'hit_8'),
  effect(Effect.Cleanse, 'heal', 'buff_3'),
  effect(Effect.Unseen, ''),
  effect(Effect.Burn, 'smallExplosion', 'hit_11', blast),
  effect(Effect.Corrode, 'acidSplash', 'zerg_hit_2', blast),
  effect(Effect.Mend, 'heal', 'buff_3'),
  effect(Effect.Repair, 'heal', 'hit_10'),

  word(Effect.Immune, EffectType.IMMUNE_HURT),
  word(Effect.Flurry, EffectType.DOUBLE_ATTACK),
  word(Effect.Stunned, EffectType.VERTIGO),
  word(Effect.Asleep, EffectType.SLEEP),
  word(Effect.Confused, EffectType.CONFUSION),
  word(Effect.OtherWeapon, EffectType.ATK_SKILL_REPLACE),
  word(Effect.Charging, CHARGING),
  word(Effect.Again, EffectType.DOUBLE_ACTION),
  word(Effect.Isolated, EffectType.ISOLATED),

  effect(Effect.Bullets, 'tracer', undefined, shot(Line, 1100, Effect.Sparks), eachFigure),
  effect(Effect.Shell, 'missile', undefined, shot(Line, 900, Effect.Blast), cannon),
  effect(Effect.Rockets, 'missile', undefined, shot(Curve, 700, Effect.Blast), eachFigure),
  effect(Effect.Missile, 'missile', undefined, shot(Curve, 600, Effect.GreatBlast), cannon),
  effect(Effect.Blades, 'clawSlash', 'hit_3', blast),
  effect(Effect.Bombardment, 'bigExplosion', 'hit_12', { effectFlyType: EffectFlyType.CampBomb }, blast),
  effect(Effect.Sparks, 'smallExplosion', 'hit_1', blast),
  effect(Effect.Blast, 'smallExplosion', 'hit_2', blast, eachFigure),
  effect(Effect.GreatBlast, 'bigExplosion', 'hit_6', blast),

  effect(Effect.Lasers, 'laserBeam', 'hit_4', beam(EffectFlyType.Laser), eachFigure),
  effect(Effect.Beam, 'laserBeam', 'fire_11', beam(EffectFlyType.Laser)),
  effect(Effect.Bolts, 'plasmaBall', undefined, shot(Line, 900, Effect.Scorch), eachFigure),
  effect(Effect.Plasma, 'plasmaBall', undefined, shot(Curve, 700, Effect.Scorch), eachFigure),
  effect(Effect.Arc, 'chainBeam', 'hit_8', beam(EffectFlyType.Joint)),
  effect(Effect.OrbitalStrike, 'landing', 'fire_18', { impactEffectId: Effect.Scorch }, blast),
  effect(Effect.Scorch, 'energyBurst', 'hit_7', blast),

  effect(Effect.MindBolts, 'psionicBolt', undefined, shot(Line, 900, Effect.MindBlow), eachFigure),
  effect(Effect.MindLance, 'psionicBolt', undefined, shot(Curve, 700, Effect.MindBlow), cannon),
  effect(Effect.MindBlow, 'psionicStrike', 'hit_9', blast),

  effect(Effect.Claws, 'clawSlash', 'zerg_hit_1', blast),
  effect(Effect.Bite, 'clawSlash', 'zerg_hit_4', blast, eachFigure),
  effect(Effect.Spines, 'tracer', 'zerg_hit_3', shot(Line, 1100, Effect.Sparks), eachFigure),
  effect(Effect.AcidSpray, 'spray', undefined, {
    effectFlyType: EffectFlyType.Water,
    effectFlyParam: 6,
    effectOffset: MUZZLE,
  }),
  effect(Effect.Acid, 'acidSplash', 'zerg_hit_2', blast),
  effect(Effect.Bile, 'acidSplash', 'zerg_hit_6', blast, eachFigure),
  effect(Effect.Quake, 'deathDust', 'zerg_hit_8', blast, eachFigure),
  effect(Effect.BroodMind, 'psionicStrike', 'zerg_hit_7', blast),
];

const { Positive, Negative } = BuffShowAttrType;
const BATTLE_LOG_OFFSET = 10000;

/** Words for effects that change no value. */
const WORDS: [effectTypeId: number, textId: number, word: string, BuffShowAttrType][] = [
  [106, FightWordText.Immune, '免疫', Positive],
  [107, 300006, '再次行动', Positive],
  [108, 300005, '连击', Positive],
  [109, 300017, '眩晕', Negative],
  [110, 300016, '休眠', Negative],
  [111, 300015, '混乱', Negative],
  [112, 300014, '孤立', Negative],
  [113, 300018, '切换武器', Positive],
  [CHARGING, 300019, '蓄能', Positive],
];

const wordRows = WORDS.map(([effectTypeId, textId, , buffShowAttrType]): EffectShowRow => ({
  effectTypeId,
  textId,
  color: buffShowAttrType === Positive ? '#80DBF5' : '#D7421F',
  buffShowAttrType,
  battleLog: textId + BATTLE_LOG_OFFSET,
}));

/** The wins in a row after which a member leaves a team battle. */
export const STREAK_CAP = 5;

export const toEffect = to.row(ResTableNames.effectCfg);
export const toEffectArt = to.asset('Sheets/effects/');

export default [
  keyed(ResTableNames.effectCfg, 'effectId', EFFECTS),
  keyed(ResTableNames.effectShowCfg, 'effectTypeId', wordRows),
  texts({
    ...Object.fromEntries(WORDS.map(([, textId, word]) => [textId, word])),
    [FightWordText.Miss]: '闪避',
    [FightWordText.PsionicDefence]: '灵能抵抗',
  }),
  constants({ SoldierLatencyTime: '1200', ArenaBattleBg: 'huangmo_map', StreakingNum: String(STREAK_CAP) }),
  references(ResTableNames.effectCfg, { effectRes: toEffectArt, effectSound: to.sound, impactEffectId: toEffect }),
  references(ResTableNames.effectShowCfg, { textId: to.text }),
];
