/*
 * Builds the monsters that lead insect troops: their hero rows, names, head pictures and skills.
 * MONSTERS gives each one a quality, the breed it leads and a repertoire; rowsOf looks up that
 * breed in INSECTS for the name, attack type, weapon and sounds, and passes them with the
 * repertoire to skillsOf. Sciences follow from quality alone. The hero row and the skill rows both
 * take their skill ids from skillIdsOf, which is what ties them together. The exported helpers
 * give other content the same name and head numbers, and cells for monster armies.
 */
import { skillIdsOf } from '@content/crew/cast';
import { HEAD_CUT } from '@content/crew/heroes';
import { keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';
import type { MonsterCell, MonsterHeroRow } from '@/battle/tables';
import type { Sciences } from '@/crew/tables';
import { HeroQuality } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { INSECTS, MonsterSoldier } from './monsterSoldiers';
import { skillRows, skillsOf, type Repertoire } from './skills';

const { NORMAL, RARE, EPIC, LEGEND } = HeroQuality;

/**
 * Shared with the soldiers' name texts. Hero ids start at 2001 and soldier ids at 3001, so Swarmer
 * the hero is 9402001 and Swarmer the soldier 9403001.
 */
const NAME_TEXTS = 9400000;
const HEAD_PICTURES = 9780000;

/**
 * The ids are implicit from Lancer on, so order matters: they key the hero rows, pick the skill
 * ids and form the name of the head frame. Append new monsters at the end.
 */
export enum MonsterHero {
  Swarmer = 2001,
  Lancer,
  Spitter,
  Burrower,
  ShieldBeetle,
  Stinger,
  MortarBeetle,
  RoyalGuard,
  BroodMother,
  Queen,
  FrostLancer,
  PsionicQueen,
}

/**
 * Extends Repertoire, so an entry can be passed whole to skillsOf, which reads only cast and
 * opening from it.
 */
interface Monster extends Repertoire {
  /**
   * Decides the sciences through TALENT, and how strong the buffs of the skills are.
   */
  quality: HeroQuality;
  /**
   * Also the source of the monster's name, attack type, weapon, cast sound and trait, so pointing
   * it at another breed changes the skills as well as the troops.
   */
  leads: MonsterSoldier;
}

/**
 * A volley of {} means one blow at a single target with the breed's usual weapon. Perks follow it
 * as pairs of audience and effect, and their order is the order of the clauses in the description.
 */
export const MONSTERS: Record<MonsterHero, Monster> = {
  [MonsterHero.Swarmer]: {
    quality: NORMAL,
    leads: MonsterSoldier.Swarmer,
    cast: ['蜂拥撕咬', 'zerg_01', { blows: 2 }],
    opening: ['饥饿', 'zerg_02', ['self', 'frenzy']],
  },
  [MonsterHero.Lancer]: {
    quality: RARE,
    leads: MonsterSoldier.Lancer,
    cast: ['双镰斩', 'attack_11', { blows: 2 }, ['struck', 'defenceDown']],
    opening: ['猎杀本能', 'zerg_03', ['self', 'frenzy']],
  },
  [MonsterHero.Spitter]: {
    quality: NORMAL,
    leads: MonsterSoldier.Spitter,
    cast: ['强酸喷涌', 'zerg_04', {}, ['struck', 'corrode']],
    opening: ['酸囊鼓胀', 'weaken_06', ['self', 'frenzy']],
  },
  [MonsterHero.Burrower]: {
    quality: NORMAL,
    leads: MonsterSoldier.Burrower,
    cast: ['破土冲撞', 'attack_13', { reach: 'row' }, ['struck', 'attackDown']],
    opening: ['岩壳', 'shield_09', ['self', 'harden']],
  },
  [MonsterHero.ShieldBeetle]: {
    quality: RARE,
    leads: MonsterSoldier.ShieldBeetle,
    cast: ['张甲护群', 'shield_06', {}, ['column', 'harden']],
    opening: ['厚甲', 'shield_01', ['self', 'shield']],
  },
  [MonsterHero.Stinger]: {
    quality: RARE,
    leads: MonsterSoldier.Stinger,
    cast: ['毒针俯冲', 'zerg_03', { fire: 'zerg_fire_5' }, ['struck', 'corrode']],
    opening: ['振翅', 'command_03', ['self', 'charge']],
  },
  [MonsterHero.MortarBeetle]: {
    quality: RARE,
    leads: MonsterSoldier.MortarBeetle,
    cast: ['胆汁轰炸', 'attack_06', { reach: 'column' }, ['struck', 'defenceDown']],
    opening: ['高压腺体', 'zerg_04', ['self', 'frenzy']],
  },
  [MonsterHero.RoyalGuard]: {
    quality: EPIC,
    leads: MonsterSoldier.RoyalGuard,
    cast: ['禁卫重击', 'attack_12', {}, ['struck', 'stun']],
    opening: ['誓死护巢', 'shield_08', ['column', 'harden']],
  },
  [MonsterHero.BroodMother]: {
    quality: EPIC,
    leads: MonsterSoldier.BroodMother,
    cast: ['孵化潮', 'zerg_06', { reach: 'camp' }, ['healed', 'frenzy']],
    opening: ['卵膜', 'shield_02', ['allies', 'shield']],
  },
  [MonsterHero.Queen]: {
    quality: LEGEND,
    leads: MonsterSoldier.Queen,
    cast: ['女王尖啸', 'zerg_05', { reach: 'column' }, ['allies', 'frenzy']],
    opening: ['万虫朝拜', 'zerg_01', ['allies', 'harden']],
  },
  [MonsterHero.FrostLancer]: {
    quality: EPIC,
    leads: MonsterSoldier.FrostLancer,
    cast: ['冰封斩', 'weaken_09', { blows: 2 }, ['struck', 'sleep']],
    opening: ['寒气', 'weaken_08', ['enemies', 'attackDown']],
  },
  [MonsterHero.PsionicQueen]: {
    quality: LEGEND,
    leads: MonsterSoldier.PsionicQueen,
    cast: ['长夜降临', 'psionic_04', { reach: 'camp' }, ['struck', 'dispel'], ['struck', 'attackDown']],
    opening: ['巢心屏障', 'psionic_05', ['self', 'immune'], ['allies', 'frenzy']],
  },
};

/** Common monsters are weaker than a hero of their level; a queen leads far more troops than any hero. */
const TALENT: Record<HeroQuality, [science: number, growth: number, command: number, commandGrowth: number]> = {
  [NORMAL]: [10, 1.7, 10, 0.9],
  [RARE]: [13, 1.9, 12, 1],
  [EPIC]: [16, 2.1, 15, 1.15],
  [LEGEND]: [19, 2.3, 21, 1.6],
};

/**
 * One science value serves kinetic, energy and psionic alike, so the attack type gives no
 * advantage here. RARE, for example, yields 13 with growth 1.9 for all three, and command 12 with
 * growth 1.
 */
export function sciencesOf(quality: HeroQuality): Sciences {
  const [science, growth, command, commandGrowth] = TALENT[quality];
  return {
    kinetic: science,
    kineticGrowth: growth,
    energy: science,
    energyGrowth: growth,
    psionic: science,
    psionicGrowth: growth,
    command,
    commandGrowth,
  };
}

/**
 * The row and its text both use this number, so change it here and nowhere else.
 */
export const nameOfMonster = (hero: MonsterHero): number => NAME_TEXTS + hero;
export const headOfMonster = (hero: MonsterHero): number => HEAD_PICTURES + hero;

/** A cell of `monsterArmyCfg`: the monster with the soldiers that its skills are made for. */
export const monsterCell = (hero: MonsterHero, level: number): MonsterCell => [
  String(hero),
  String(level),
  String(MONSTERS[hero].leads),
];

function rowsOf(heroId: number, monster: Monster) {
  // The monster has no name of its own: it is called what its breed is called, so the same words
  // are stored under a hero number and a soldier number.
  const { quality } = monster;
  const { name, body, trait, weapon, castSound } = INSECTS[monster.leads];
  // draw and battleHead are built from the id, so hero 2001 needs a drawing named 2001 and a head
  // frame named hero_2001.
  const row: MonsterHeroRow = {
    heroId,
    name: nameOfMonster(heroId),
    quality,
    atkType: body.atkType,
    draw: String(heroId),
    iconAddress: HEAD_CUT,
    battleHead: `hero_${heroId}`,
    ...sciencesOf(quality),
    ...skillIdsOf(heroId),
  };
  // The caster is put together from both sources: id and quality from the monster, the rest from
  // the breed. skillRows returns several row sets for each skill, hence the spread.
  return [
    keyed(ResTableNames.monsterHeroCfg, 'heroId', [row]),
    texts({ [row.name]: name }),
    pictures({ [headOfMonster(heroId)]: row.battleHead }),
    ...skillRows(skillsOf({ heroId, quality, atkType: body.atkType, trait, weapon, castSound }, monster)),
  ];
}

/**
 * One rule for the three skill columns, since they point into the same table.
 */
const toSkill = to.row(ResTableNames.skillCfg);

export default [
  ...Object.entries(MONSTERS).flatMap(([heroId, monster]) => rowsOf(Number(heroId), monster)),
  references(ResTableNames.monsterHeroCfg, {
    name: to.text,
    draw: to.asset('Atlas/BigTextures/HeroDraw/'),
    battleHead: to.frame('Atlas/MonsterHead'),
    atkSkillId: toSkill,
    skillId1: toSkill,
    skillId2: toSkill,
  }),
];
