import type { PropValueShowType } from '@/runtime/config/ClientEnum';
import type {
  HeroQuality,
  HurtType,
  InteriorType,
  LifeFormType,
  PropType,
  SoldierType,
} from '@/runtime/config/CommonEnum';

/** A region of a picture as number texts: x, y, width, height. */
export type PictureRegion = readonly [x: string, y: string, width: string, height: string];

/** The four sciences at level 1, and what each further level adds. */
export interface Sciences {
  kinetic: number;
  kineticGrowth: number;
  energy: number;
  energyGrowth: number;
  psionic: number;
  psionicGrowth: number;
  command: number;
  commandGrowth: number;
}

/** What the player's heroes and the monsters' have in common. `name` is a text id. */
export interface LeaderRow extends Sciences {
  name: number;
  quality: HeroQuality;
  atkType: HurtType;
  /** The big picture's name under `Atlas/BigTextures/HeroDraw/`. */
  draw: string;
  iconAddress: PictureRegion;
  /** The frame of the head shown in battle. */
  battleHead: string;
  atkSkillId: number;
  /** Cast with full energy. */
  skillId1: number;
  /** Describes the troops: shown under the soldier's name and icon. */
  skillId2: number;
}

/** `trueName`, `word`, `story` and `brief` are text ids. */
export interface HeroRow extends LeaderRow {
  heroId: number;
  /** The place of the name in name order. */
  nameSort: number;
  soldierId: number;
  cardAddress: PictureRegion;
  /** The moving figure's name under `./Prefabs/Ske/`. */
  ske: string;
  skeOffset: readonly [x: string, y: string];
  trueName: number;
  word: number;
  story: number;
  /** Three pairs of caption and value (age, origin, post), joined by "|". */
  brief: number;
}

/** How a kind of soldier fights. */
export interface SoldierStats {
  /** The five strengths are percentages of what the leader's sciences give. */
  kineticAttack: number;
  kineticDefence: number;
  energyAttack: number;
  energyDefence: number;
  psionicAttack: number;
  /** The four chances are per ten thousand. */
  hit: number;
  dodge: number;
  crit: number;
  psionicDefence: number;
  /** Armour above the striker's `pierce` softens a blow. */
  armor: number;
  pierce: number;
  /** Each level adds to the energy defence. */
  shieldLevel: number;
  energyRecovery: number;
}

export type FigureCount = 1 | 2 | 4 | 8 | 13;

/** What the player's soldiers and the monsters' have in common. `name` is a text id. */
export interface TroopRow extends SoldierStats {
  name: number;
  type: SoldierType;
  atkType: HurtType;
  lifeForms: LifeFormType;
  /** The sign of `type`, a frame of the common atlas. */
  icon: string;
  /** The figure's name under `./Prefabs/ActionPrefab/`, and the stem of its clips' names. */
  model: string;
  /** The figure in team battles. */
  multiModel: string;
  modelNum: FigureCount;
}

export interface SoldierRow extends TroopRow {
  soldierId: number;
  /** Text id of the name of `atkType`. */
  typeName: number;
  /** A frame of the atlas `Soldier`. */
  soldierIcon: string;
}

export interface HeroLevelRow {
  level: number;
  /** The experience that fills this level; 0 at the top. */
  exp: number;
}

export interface GeneLevelRow {
  geneLevel: number;
  heroLevelLimit: number;
  upAfterHeroLevel: number;
  /** What a breakthrough from this gene level adds to the soldier level. */
  soldiersLevelUp: number;
  /** Goods text: the k-th entry is the price of reaching this gene level for a hero of quality k. */
  cost: string;
  milicollegeLimit: number;
}

export interface ArmsRestrainRow {
  /** The striker's troops. */
  type1: SoldierType;
  /** The target's troops. */
  type2: SoldierType;
  armsRestrain: number;
}

export interface PropTypeRow {
  propType: PropType | InteriorType;
  name: number;
  format: PropValueShowType;
}

/** A hero offered to a new player. `head` is a picture id; `skill1` (troops) and `skill2` (cast) are text ids. */
export interface InitialHeroRow {
  id: number;
  heroId: number;
  ske: string;
  head: number;
  skill1: number;
  skill2: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    heroCfg: HeroRow;
    soldiersCfg: SoldierRow;
    heroLevelCfg: HeroLevelRow;
    geneLevelCfg: GeneLevelRow;
    armsRestrainCfg: ArmsRestrainRow;
    propTypeCfg: PropTypeRow;
    initialHeroCfg: InitialHeroRow;
  }
}
