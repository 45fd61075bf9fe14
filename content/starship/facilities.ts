/*
 * Expands the designs in PLANS into the rows the game reads. rowsOf handles one plan: levelRow
 * works out cost, time, prerequisites and effects for each level, and extraRows adds the
 * properties that come at intervals. The pieces refer to one another by number, and idsOf is the
 * one place where those numbers are made. Prices come from the ship's curves, so changing a curve
 * moves the facilities too.
 */
import type { PropertyRow } from '@/player/tables';
import { FacilityType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { oneTo } from '@/runtime/rules/lists';
import type { FacilityLevelRow, FacilityRow } from '@/starship/tables';
import { keyed, pictures, texts, type Rows } from '@content/define';
import { buffIcon } from '@content/player/properties';
import { references, to } from '@content/references';
import { discount, neat, shipAlloy, shipEnergy, shipSeconds } from './curves';
import { PLANS, type Plan } from './plans';

/**
 * Also the name of the console's root tab, which is why the ship has this id in place of a
 * computed one.
 */
export const SHIP_NAME = 10004;

const FIRST_ID = 9700000;
const IDS_PER_FACILITY = 20;

/** A facility's own ids, alike for its texts, pictures and properties. */
function idsOf({ id }: Plan) {
  // Facility 101 starts at 9702020. Name and icon may share that number because texts and pictures
  // are separate tables. Ids must stay below 550, or they would run into the exploration texts and
  // pictures, which begin at 9711000.
  const first = FIRST_ID + id * IDS_PER_FACILITY;
  return {
    name: id === FacilityType.STAR_SHIP ? SHIP_NAME : first,
    about: first + 1,
    extraWords: first + 2,
    icon: first,
    selIcon: first + 1,
    // Leaves room for ten effects, since the eleventh would take the number of the next facility's
    // name.
    effect: (index: number) => first + 10 + index,
    extra: (stage: number) => first + stage,
  };
}

/**
 * Spreads the levels evenly over the ship's range, so maxLv must be above 1 or this divides zero
 * by zero. With 20 levels over ship levels 2 to 59 the steps are 3 wide, and level 10 needs ship
 * level 29.
 */
const shipLevelFor = ({ maxLv, ship: [first, last] }: Plan, level: number) =>
  Math.round(first + ((last - first) * (level - 1)) / (maxLv - 1));

/** Below its first stage a level shows that stage, as something to look forward to. */
function extraAt(plan: Plan, level: number): Pick<FacilityLevelRow, 'extraLv' | 'extraProperty'> {
  if (!plan.extra) return { extraLv: [], extraProperty: 0 };
  const { every } = plan.extra;
  const stage = Math.max(1, Math.floor(level / every));
  // The span of levels over which this stage holds, cut off at the top. With a stage at every 5th
  // of 20 levels, level 12 gives 10 to 14, level 3 looks ahead to 5 to 9, and level 20 gives 20 to
  // 20.
  const range = [stage * every, Math.min(plan.maxLv, (stage + 1) * every - 1)];
  return { extraLv: range.map(String), extraProperty: idsOf(plan).extra(stage) };
}

/**
 * Prices a level as a share of what the ship itself pays at the matching ship level. The store's
 * level 10 has share 0.15 and discount 0.55, so it costs 14,000 alloy and 5500 energy after
 * rounding. Time takes the share without the discount, and level 1 takes none. If two effects set
 * the same property, the later one replaces the earlier instead of adding to it.
 */
function levelRow(plan: Plan, level: number): FacilityLevelRow {
  const { id, share, effects } = plan;
  const shipLevel = shipLevelFor(plan, level);
  const isShip = id === FacilityType.STAR_SHIP;
  const costShare = isShip ? share : share * discount(shipLevel);
  // The ship can't require itself, and a requirement of ship level 1 is left out because it would
  // be met from the start.
  const needs = { ...(!isShip && shipLevel > 1 && { [FacilityType.STAR_SHIP]: shipLevel }), ...plan.needs?.(level) };
  return {
    takeTime: level === 1 ? 0 : neat(share * shipSeconds(shipLevel)),
    energy: neat(costShare * shipEnergy(shipLevel)),
    alloy: neat(costShare * shipAlloy(shipLevel)),
    prepositionId: Object.fromEntries(Object.entries(needs).map(([other, least]) => [other, String(least)])),
    basicProperty: Object.fromEntries(effects.map(({ shown }, index) => [idsOf(plan).effect(index), shown(level)])),
    props: Object.assign({}, ...effects.map(({ props }) => props?.(level))),
    ...extraAt(plan, level),
  };
}

function extraRows(plan: Plan): Rows[] {
  if (!plan.extra) return [];
  const { every, prop: propId, valueType, step, icon, words } = plan.extra;
  const ids = idsOf(plan);
  // The value is the full amount at that stage, not the gain over the last one, because a level
  // row points to a single stage. The hangar's four rows hold 200, 400, 600 and 800. A plan whose
  // maxLv is below every would get no row, yet its levels would still point to stage 1.
  const rows = oneTo(Math.floor(plan.maxLv / every)).map((stage): PropertyRow => ({
    id: ids.extra(stage),
    propId,
    valueType,
    value: stage * step,
    icon: buffIcon(icon),
    name: ids.name,
    desc: ids.extraWords,
    unit: 0,
  }));
  return [keyed(ResTableNames.propertyCfg, 'id', rows), texts({ [ids.extraWords]: words })];
}

function rowsOf(plan: Plan): Rows[] {
  const { name, about, icon, selIcon, effect } = idsOf(plan);
  const { id: key, maxLv } = plan;
  const facilityUpCfg = Object.fromEntries(oneTo(maxLv).map((level) => [level, levelRow(plan, level)]));
  const row: FacilityRow = { key, name, description: about, icon, selIcon, maxLv, facilityUpCfg };
  return [
    keyed(ResTableNames.facilityCfg, 'key', [row]),
    texts({ [name]: plan.name, [about]: plan.about }),
    texts(Object.fromEntries(plan.effects.map((line, index) => [effect(index), line.name]))),
    pictures({ [icon]: `icon_facility_${key}`, [selIcon]: `icon_facility_${key}_1` }),
    ...extraRows(plan),
  ];
}

const toIcon = to.pictureOf(to.frame('Atlas/Facility'));

export default [
  ...PLANS.flatMap(rowsOf),
  references(ResTableNames.facilityCfg, { name: to.text, description: to.text, icon: toIcon, selIcon: toIcon }),
];
