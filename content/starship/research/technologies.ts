import { FacilityType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { oneTo } from '@/runtime/rules/lists';
import { MINUTE } from '@/runtime/rules/time';
import type { TechLevelRow, TechRow } from '@/starship/research/tables';
import { keyed, pictures, texts, type Rows } from '@content/define';
import { references, to } from '@content/references';
import { neat, shipEnergy, shipSeconds } from '@content/starship/curves';
import { firstLevelsAt, TWIGS, type Twig } from './tree';

const FIRST_ID = 9710000;
const IDS_PER_TECHNOLOGY = 10;

/** By box, from the top: the levels of the research room that allow a technology's first and its last level. */
// prettier-ignore
const ROOM_LEVELS = [[1, 9], [2, 14], [5, 19], [9, 26], [14, 34], [20, 42], [28, 52], [36, 60]] as const;

/** Of what the starship's own level costs and takes, at the level of the research room that is asked for. */
const SHARE = { cost: 0.25, time: 0.5 };

/** A technology's own ids, alike for its texts and pictures. */
function idsOf(twig: Twig) {
  const first = FIRST_ID + TWIGS.indexOf(twig) * IDS_PER_TECHNOLOGY;
  return {
    name: first,
    about: first + 1,
    icon: first,
    selIcon: first + 1,
    // Downwards, since the detail lists the highest id first.
    effect: (index: number) => first + IDS_PER_TECHNOLOGY - 1 - index,
  };
}

function levelRow(twig: Twig, level: number): TechLevelRow {
  const [, maxLv, , ...effects] = twig.discovery;
  const [first, last] = ROOM_LEVELS[twig.group - 1] ?? ROOM_LEVELS[0];
  const room = Math.round(first + ((last - first) * (level - 1)) / (maxLv - 1));
  const cost = neat(SHARE.cost * shipEnergy(room));
  return {
    takeTime: neat(MINUTE + SHARE.time * shipSeconds(room)),
    energy: cost,
    alloy: cost,
    preposeFacility: {
      [FacilityType.SCIENTIFIC_RESEARCH_CENTER]: String(room),
      ...(room > 1 && { [twig.branch.laboratory]: String(room) }),
    },
    preposeTechnology: level > 1 ? { [twig.id]: String(level - 1) } : firstLevelsAt(twig, -1),
    basicProperty: Object.fromEntries(effects.map(({ shown }, index) => [idsOf(twig).effect(index), shown(level)])),
    props: Object.assign({}, ...effects.map(({ props }) => props?.(level))),
  };
}

function rowsOf(twig: Twig): Rows[] {
  const { name, about, icon, selIcon, effect } = idsOf(twig);
  const [title, maxLv, words, ...effects] = twig.discovery;
  const techLevelCfg = Object.fromEntries(oneTo(maxLv).map((level) => [level, levelRow(twig, level)]));
  const row: TechRow = { technologyId: twig.id, name, description: about, icon, selIcon, maxLv, techLevelCfg };
  const frame = `icon_tech_${twig.branch.icons}_${String(twig.id).slice(-2)}`;
  return [
    keyed(ResTableNames.techCfg, 'technologyId', [row]),
    texts({ [name]: title, [about]: words }),
    texts(Object.fromEntries(effects.map((line, index) => [effect(index), line.name]))),
    pictures({ [icon]: frame, [selIcon]: `${frame}_1` }),
  ];
}

const toIcon = to.pictureOf(to.frame('Atlas/Technology'));

export default [
  ...TWIGS.flatMap(rowsOf),
  references(ResTableNames.techCfg, { name: to.text, description: to.text, icon: toIcon, selIcon: toIcon }),
];
