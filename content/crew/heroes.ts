/*
 * Turns the cast into hero rows, with their texts, sciences and picture settings, and adds the
 * rows of the three greeters. Quality gives a hero's base and growth, and his bent distributes
 * them over the sciences. Ids of texts and skills are computed from the hero id, and the
 * references at the end state which table, atlas or asset each column must lead to.
 */
import { constants, keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';
import type { HeroRow, Sciences } from '@/crew/tables';
import { HeroQuality, HurtType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { CAST, skillIdsOf, type Bent, type CastMember } from './cast';
import { PROFILES } from './profiles';

/**
 * The same for all heroes; command sets them apart through its growth alone.
 */
const FIRST_COMMAND = 14;
export const HEAD_CUT = ['175', '50', '370', '370'] as const;
const CARD_CUT = ['120', '20', '480', '720'] as const;

/** The science that a hero's troops strike with, and his command. Other sciences are a share of the first. */
const TALENT: Record<HeroQuality, { base: number; growth: number; commandGrowth: number }> = {
  [HeroQuality.NORMAL]: { base: 16, growth: 2, commandGrowth: 1 },
  [HeroQuality.RARE]: { base: 18, growth: 2.2, commandGrowth: 1.08 },
  [HeroQuality.EPIC]: { base: 20, growth: 2.4, commandGrowth: 1.16 },
  [HeroQuality.LEGEND]: { base: 23, growth: 2.65, commandGrowth: 1.25 },
};

/**
 * Factors on the talent of the hero's quality. The one for command applies to its growth, not to
 * the starting value.
 */
const SHARES: Record<Bent, { main: number; other: number; command: number }> = {
  bold: { main: 1.1, other: 0.7, command: 0.97 },
  steady: { main: 0.97, other: 0.9, command: 1 },
  leader: { main: 0.95, other: 0.75, command: 1.08 },
};

/** The heroes who greet a new player, and the number in the names of their pictures. */
const GREETERS = [
  { heroId: 1005, picture: '03' },
  { heroId: 1023, picture: '02' },
  { heroId: 1018, picture: '01' },
].map(({ heroId, picture }, index) => ({
  row: {
    id: 101 + index,
    heroId,
    ske: `BigTexture_denglu_lihui${picture}_ske`,
    head: 13201 + index,
    skill1: 9301 + index,
    skill2: 9401 + index,
  },
  head: `Atlas/BigTextures/RegisterHeroIcon/BigTexture_denglu_lihui${picture}_1`,
}));

/**
 * Keeps two decimals, so that products such as 2.2 × 0.97 = 2.134 enter the table as 2.13.
 */
const hundredths = (value: number) => Math.round(value * 100) / 100;

/**
 * Starting values are whole numbers and growth has two decimals. A bold hero of NORMAL quality
 * starts with 16 × 1.1 = 17.6, so 18, in his main science and with 11 in the other two; they grow
 * by 2.2 and 1.4, and his command by 0.97.
 */
function sciencesOf({ quality, bent, atkType }: CastMember): Sciences {
  const { base, growth, commandGrowth } = TALENT[quality];
  const shares = SHARES[bent];
  // Healers strike as kinetic troops do.
  const main = atkType === HurtType.ASSIST ? HurtType.KINETIC : atkType;
  // Compares with the adjusted main science, not with atkType: a healer would otherwise match none
  // of the three and get the lower share everywhere.
  const share = (science: HurtType) => (science === main ? shares.main : shares.other);
  return {
    kinetic: Math.round(base * share(HurtType.KINETIC)),
    kineticGrowth: hundredths(growth * share(HurtType.KINETIC)),
    energy: Math.round(base * share(HurtType.ENERGY)),
    energyGrowth: hundredths(growth * share(HurtType.ENERGY)),
    psionic: Math.round(base * share(HurtType.PSIONIC)),
    psionicGrowth: hundredths(growth * share(HurtType.PSIONIC)),
    command: FIRST_COMMAND,
    commandGrowth: hundredths(commandGrowth * shares.command),
  };
}

/**
 * One band of 10,000 ids for each sort of text: hero 1005 has his name at 9111005 and his true
 * name at 9121005. Hero ids must stay below 10,000 to keep the bands apart.
 */
const textIdsOf = (heroId: number) => ({
  name: 9110000 + heroId,
  trueName: 9120000 + heroId,
  word: 9130000 + heroId,
  story: 9140000 + heroId,
  brief: 9150000 + heroId,
});

function textsOf({ heroId, name, post }: CastMember) {
  const profile = PROFILES[heroId];
  // Stops the build for a hero who is in the cast but has no profile, before a row can point at
  // texts that do not exist.
  if (!profile) throw new Error(`Hero ${heroId} has no profile`);
  // A profile is read by position, so the order of its five entries matters.
  const [trueName, age, origin, word, story] = profile;
  const ids = textIdsOf(heroId);
  return texts({
    [ids.name]: name,
    [ids.trueName]: trueName,
    [ids.word]: word,
    [ids.story]: story,
    [ids.brief]: ['年龄', age, '出身', origin, '职务', post].join('|'),
  });
}

/**
 * The map makes a new array, so sorting leaves the cast in its own order. The collator compares by
 * Chinese rules instead of by character code.
 */
const namesInOrder = CAST.map(({ name }) => name).sort(new Intl.Collator('zh').compare);

/**
 * The place in the sorted names counts from 1; two heroes of one name would both get the first
 * one's place. Pictures and skeleton are named after the hero id, so the assets must follow the
 * same pattern.
 */
function rowOf(member: CastMember): HeroRow {
  const { heroId, quality, soldierId, atkType } = member;
  return {
    heroId,
    ...textIdsOf(heroId),
    nameSort: namesInOrder.indexOf(member.name) + 1,
    quality,
    soldierId,
    atkType,
    ...sciencesOf(member),
    ...skillIdsOf(heroId),
    draw: String(heroId),
    iconAddress: HEAD_CUT,
    cardAddress: CARD_CUT,
    battleHead: `hero_${heroId}`,
    ske: `hero_${heroId}_ske`,
    skeOffset: ['0', '0'],
  };
}

/**
 * The greeters' heads are registered under the ids that their rows hold. The constant is text,
 * like the others, and tells how many troops a point of command brings.
 */
export default [
  keyed(ResTableNames.heroCfg, 'heroId', CAST.map(rowOf)),
  ...CAST.map(textsOf),
  keyed(
    ResTableNames.initialHeroCfg,
    'id',
    GREETERS.map(({ row }) => row),
  ),
  pictures(Object.fromEntries(GREETERS.map(({ row, head }) => [row.head, head]))),
  constants({ CommandConversionArmy: '19.23' }),
  references(ResTableNames.heroCfg, {
    name: to.text,
    trueName: to.text,
    word: to.text,
    story: to.text,
    brief: to.text,
    soldierId: to.row(ResTableNames.soldiersCfg),
    atkSkillId: to.row(ResTableNames.skillCfg),
    skillId1: to.row(ResTableNames.skillCfg),
    skillId2: to.row(ResTableNames.skillCfg),
    draw: to.asset('Atlas/BigTextures/HeroDraw/'),
    battleHead: to.frame('Atlas/HeroHead'),
  }),
  references(ResTableNames.initialHeroCfg, {
    heroId: to.row(ResTableNames.heroCfg),
    head: to.pictureOf(to.asset()),
    skill1: to.text,
    skill2: to.text,
  }),
];
