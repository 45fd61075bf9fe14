/*
 * Builds the expedition card table by crossing every skill with every quality, and makes the name
 * and description texts in the same loop. A row and its words come out together, so the numbers
 * told in a description are the ones stored in the row's parameter and maxNum. Ids are counted
 * from positions, so the order of the skills, the qualities and the tuples decides which card gets
 * which id.
 */
import type { ExpeditionCardRow } from '@/activity/relic/tables';
import { ExpeditionCardSkillType as Skill, HeroQuality } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { enumValues } from '@/runtime/rules/enums';
import { constants, keyed, texts } from '@content/define';
import { references, to } from '@content/references';

const [FIRST_NAME, FIRST_DESCRIPTION] = [596001, 596101];
const QUALITIES = enumValues(HeroQuality);

/** Four trades with their bearers, from the humblest to the most famous. Each of them has two kinds of cards. */
// prettier-ignore
const TRADES: [name: string, heroId: number][][] = [
  [['提灯人', 1015], ['守夜人', 1043], ['营火守卫', 1032], ['长夜之盾', 1011]],
  [['捕虫学徒', 1042], ['夜袭猎手', 1035], ['破巢先锋', 1009], ['虫群克星', 1046]],
  [['拾荒者', 1012], ['寻路人', 1033], ['打捞行家', 1055], ['秘宝猎人', 1003]],
  [['测绘员', 1030], ['译码员', 1024], ['遗迹学者', 1017], ['先驱传人', 1021]],
];

/** What a kind of card does, and how well from C to S: the chance in a hundred, the strength and the most uses. */
interface Kind {
  tell(chance: number, strength: number, most: number): string;
  /**
   * One tuple for each quality, in the order of QUALITIES. Where the third number is left out, the
   * row's maxNum becomes 0.
   */
  levels: [chance: number, strength: number, most?: number][];
}

/**
 * At 100 the phrase vanishes, so a certain effect reads as plain fact; 45 gives 有 45% 的机会.
 */
const often = (chance: number) => (chance === 100 ? '' : `有 ${chance}% 的机会`);
/**
 * A strength of 1 leaves no range to show, so it prints 1 and not 1~1, while 4 prints 1~4.
 */
const upTo = (most: number) => (most === 1 ? '1' : `1~${most}`);

// prettier-ignore
const KINDS: Record<Skill, Kind> = {
  [Skill.NOT_REDUCE_STAR_WHEN_ATTACK]: {
    tell: (chance, _strength, most) => `遇上虫群时，${often(chance)}不损失星数，最多 ${most} 次`,
    levels: [[30, 1, 1], [45, 1, 2], [60, 1, 3], [75, 1, 4]],
  },
  [Skill.ADD_STAR_WHEN_ATTACK_SUCCESS]: {
    tell: (chance, strength) => `击退虫群后，${often(chance)}获得 ${strength} 点星数`,
    levels: [[40, 1], [70, 1], [100, 1], [100, 2]],
  },
  [Skill.PROB_ADD_STAR_WHEN_GOT_STAR]: {
    tell: (chance, strength) => `获得星数时，${often(chance)}多得 ${strength} 点`,
    levels: [[25, 1], [40, 1], [60, 1], [90, 1]],
  },
  [Skill.IMPACT_EVENT_EFFECT]: {
    tell: (chance) => `打开宝箱时，${often(chance)}收获翻倍`,
    levels: [[15, 1], [25, 1], [40, 1], [60, 1]],
  },
  [Skill.RANDOM_ADD_STAR_WHEN_ENCOUNTER_REST]: {
    tell: (_chance, strength) => `休整时，额外获得 ${upTo(strength)} 点星数`,
    levels: [[100, 1], [100, 2], [100, 4], [100, 6]],
  },
  [Skill.RANDOM_ANTI_REDUCE_STAR_WHEN_ENCOUNTER_MONSTER]: {
    tell: (chance, strength) => `遇上虫群时，${often(chance)}少损失 ${upTo(strength)} 点星数`,
    levels: [[50, 1], [90, 1], [100, 2], [100, 3]],
  },
  [Skill.ADD_ENCOUNTER_TREASURE_BOX_EVENT_PROBABILITY]: {
    tell: (_chance, strength) => `发现宝箱的机会提高 ${strength}%`,
    levels: [[100, 20], [100, 40], [100, 70], [100, 120]],
  },
  [Skill.ADD_ROUND_STAR_WHEN_ENCOUNTER_MONSTER]: {
    tell: (chance, strength) => `深入遗迹后，每次遇上虫群，${often(chance)}获得 ${strength} 点星数`,
    levels: [[50, 1], [90, 1], [70, 2], [100, 2]],
  },
};

/** By quality, from C to S. */
const WEIGHTS = [50, 30, 15, 5];

const cards = enumValues(Skill).flatMap((skillType, kind) =>
  QUALITIES.map((quality, level) => {
    // Unique for each pair of skill and quality: with four qualities, kind 5 at level 2 gives 5 *
    // 4 + 2 = 22, hence card 23 with description 596123.
    const index = kind * QUALITIES.length + level;
    // Eight skills share four trades, so kinds 1 and 5 have the same bearers; at level 2 both take
    // name 596007 and hero 1009.
    const trade = kind % TRADES.length;
    const [name = '', draw = 0] = TRADES[trade]?.[level] ?? [];
    const { tell, levels } = KINDS[skillType];
    // A quality beyond the four listed levels would fall back to zeros here, as it would to an
    // empty name and hero 0 above.
    const [chance, strength, maxNum = 0] = levels[level] ?? [0, 0];
    const row: ExpeditionCardRow = {
      id: index + 1,
      name: FIRST_NAME + trade * QUALITIES.length + level,
      initStar: quality + 1,
      quality,
      draw,
      description: FIRST_DESCRIPTION + index,
      skillType,
      parameter: [chance, strength],
      maxNum,
      weight: WEIGHTS[level] ?? 0,
    };
    // Two skills of one trade write the same name id with the same word, so merging all words into
    // one object loses nothing.
    return { row, words: { [row.name]: name, [row.description]: tell(chance, strength, maxNum) } };
  }),
);

export default [
  keyed(
    ResTableNames.expeditionCardCfg,
    'id',
    cards.map(({ row }) => row),
  ),
  texts(Object.assign({}, ...cards.map(({ words }) => words))),
  constants({
    ExpeditionCardRandomCost: '[1,2,10]',
    ExpeditionActorMinNum: '2',
    ExpeditionActorMaxNum: '3',
    ExpeditionDailyExploreMaxCount: '5',
  }),
  references(ResTableNames.expeditionCardCfg, {
    name: to.text,
    description: to.text,
    draw: to.row(ResTableNames.heroCfg),
  }),
];
