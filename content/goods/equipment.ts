/*
 * Turns the pieces of ARMOURY into the equipment tables: a row, a main property, sale prices and
 * texts for each piece, and for each tier a pool of secondary properties and the strengthening
 * steps. Tier and quality set the numbers through BY_TIER and BY_QUALITY. Rows of different tables
 * find each other by computed ids, above all equipId and typeIdOf, so both sides of a link must
 * use the same formula. The references at the end declare these links.
 */
import { keyed, listed, texts } from '@content/define';
import { references, to } from '@content/references';
import type { EquipPropRow, EquipRow } from '@/goods/tables';
import { ValuationType } from '@/runtime/config/ClientEnum';
import { EquipType, ItemQuality, ItemSaleType, RewardType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { Tables } from '@/runtime/config/Tables';
import { ARMOURY, PROP_SCALES, type GearProp, type Piece, type Tier } from './armoury';
import { alloy, energy, goodsText, material } from './notation';

/**
 * Qualities are compared with > and >= below, which relies on the enum rising from NORMAL to
 * LEGEND.
 */
const { NORMAL, RARE, EPIC, LEGEND } = ItemQuality;

/**
 * The order matters: strengthening rows follow it, and the backpack help reads the last row as the
 * final step.
 */
const TIERS: Tier[] = [1, 2, 3, 4, 5];
const PROTECTION = 1009;
const LEAST_FIRST_PRICE = 20;
const TYPE_NAMES = 130020;

/** `power` is in points of attack: about a twelfth of what a hero of that level has by himself. */
const BY_TIER: Record<Tier, { levelLimit: number; power: number; worth: number }> = {
  1: { levelLimit: 1, power: 10, worth: 200 },
  2: { levelLimit: 10, power: 17, worth: 500 },
  3: { levelLimit: 20, power: 25, worth: 1000 },
  4: { levelLimit: 30, power: 33, worth: 1800 },
  5: { levelLimit: 40, power: 42, worth: 3000 },
};

/** Normal pieces hide nothing, so nobody pays to identify a piece and finds it blank. */
const BY_QUALITY: Record<ItemQuality, { power: number; worth: number; extraPropNum: Record<string, number> }> = {
  [NORMAL]: { power: 1, worth: 1, extraPropNum: { 0: 100 } },
  [RARE]: { power: 1.3, worth: 2, extraPropNum: { 1: 70, 2: 30 } },
  [EPIC]: { power: 1.65, worth: 5, extraPropNum: { 1: 25, 2: 55, 3: 20 } },
  [LEGEND]: { power: 2.1, worth: 12, extraPropNum: { 2: 50, 3: 50 } },
};

/** A poor, a fair and a lucky draw of a secondary property, as shares of the tier's power. */
const SECONDARY_SHARES = [0.3, 0.45, 0.6];

/** Levels 1 to 10. Chances are per ten thousand; what is left of them keeps the level. */
const STEPS = [
  { ratio: 2000, success: 10000, loss: 0, protection: 0 },
  { ratio: 4000, success: 9000, loss: 0, protection: 0 },
  { ratio: 6000, success: 8000, loss: 0, protection: 0 },
  { ratio: 9000, success: 7000, loss: 0, protection: 0 },
  { ratio: 12000, success: 6000, loss: 0, protection: 0 },
  { ratio: 15000, success: 5000, loss: 1500, protection: 2 },
  { ratio: 18000, success: 4500, loss: 2000, protection: 3 },
  { ratio: 22000, success: 4000, loss: 2500, protection: 3 },
  { ratio: 26000, success: 3500, loss: 3000, protection: 4 },
  { ratio: 30000, success: 3000, loss: 3500, protection: 5 },
];

export const TOP_STRENGTHEN_LEVEL = STEPS.length;

/**
 * Tier 3 becomes 103, which serves both as the strengthening type and as the pool of secondary
 * properties.
 */
const typeIdOf = (tier: Tier) => 100 + tier;
/**
 * Names and descriptions lie 20000 ids apart, so an equipId must stay below 20000 or the two
 * ranges would overlap.
 */
const nameId = (equipId: number) => 9340000 + equipId;
const describeId = (equipId: number) => 9360000 + equipId;
/**
 * An epic piece of tier 3 is worth 1000 * 5 = 5000.
 */
const worthOf = ({ tier, quality }: Piece) => BY_TIER[tier].worth * BY_QUALITY[quality].worth;
/**
 * Level 3 at tier 2 takes 500 * 2 * 3 = 3000 alloy, whatever the quality. Level 0 gives 0, which
 * priceRow relies on.
 */
const stepAlloy = (tier: Tier, level: number) => BY_TIER[tier].worth * 2 * level;
const propValue = (prop: GearProp, power: number) => Math.max(1, Math.round(PROP_SCALES[prop] * power));

function equipRow(piece: Piece): EquipRow {
  const { equipId, equipType, tier, quality, icon } = piece;
  const hidesProps = quality > NORMAL;
  // For an epic piece of tier 3, worth 5000, identifying costs 2500 energy and the base price is
  // 20 + 100 = 120. A strengthenLimit of 0 shuts engineering modules out of strengthening.
  return {
    equipId,
    type: RewardType.EQUIP,
    equipType,
    equipTypeID: typeIdOf(tier),
    name: nameId(equipId),
    describe: describeId(equipId),
    icon,
    quality,
    levelLimit: BY_TIER[tier].levelLimit,
    strengthenLimit: equipType === EquipType.ENGINEERING_MODULE ? 0 : STEPS.length,
    valuation: quality >= RARE ? ValuationType.High : ValuationType.Low,
    saleType: quality >= EPIC ? ItemSaleType.HIGHTER : ItemSaleType.LOWER,
    evaluate: hidesProps ? 1 : 0,
    evaluateCost: hidesProps ? goodsText(energy(worthOf(piece) / 2)) : goodsText(),
    mainPropId: equipId,
    extraPropPoolId: typeIdOf(tier),
    extraPropNum: BY_QUALITY[quality].extraPropNum,
    ifAuction: quality >= RARE ? 1 : 0,
    basePrice: LEAST_FIRST_PRICE + Math.ceil(worthOf(piece) / 50),
    quantityUnit: 1,
    AuctionNumMax: 1,
  };
}

/**
 * The propId equals the equipId, to match mainPropId. Pool 0 keeps main properties out of the tier
 * pools 101 to 105, which hold the secondary ones.
 */
const mainProp = ({ equipId, mainProp: propType, tier, quality }: Piece): EquipPropRow => ({
  propId: equipId,
  propType,
  value: propValue(propType, BY_TIER[tier].power * BY_QUALITY[quality].power),
  poolId: 0,
});

/**
 * Every main property found in ARMOURY enters the pool three times, once per share. Ids count up
 * from poolId * 1000, so tier 1 begins at 101000; they follow the position, and a new property
 * early in ARMOURY shifts the later ones.
 */
function secondaryProps(tier: Tier): EquipPropRow[] {
  const poolId = typeIdOf(tier);
  const props = [...new Set(ARMOURY.map((piece) => piece.mainProp))];
  return props
    .flatMap((propType) =>
      SECONDARY_SHARES.map((share) => ({ propType, value: propValue(propType, BY_TIER[tier].power * share) })),
    )
    .map((prop, index) => ({ propId: poolId * 1000 + index, poolId, ...prop }));
}

/** A sale gives the piece's worth, and half the alloy that its strengthening took at best. */
function priceRow(piece: Piece): Tables['equipPriceCfg'] {
  const row: Tables['equipPriceCfg'] = { equipId: piece.equipId };
  let price = worthOf(piece);
  // The price adds up across levels and is not reset: a normal piece of tier 1 starts at 200 and
  // sells for 400 at level 1 and 800 at level 2. Level 0 adds nothing, so ten steps make eleven
  // prices.
  for (let level = 0; level <= STEPS.length; level++) {
    price += stepAlloy(piece.tier, level) / 2;
    row[`price${level}`] = goodsText(alloy(price));
  }
  return row;
}

const strengthenRows = (tier: Tier) =>
  STEPS.map(({ ratio, success, loss, protection }, index): Tables['equipStrengthenCfg'] => {
    const cost = stepAlloy(tier, index + 1);
    // The three chances are success, no change and loss, and add up to 10000: level 6 gives 5000,
    // 3500 and 1500. Steps without protection leave protectCost empty, by which the help finds the
    // first risky one.
    return {
      equipTypeID: typeIdOf(tier),
      strengthenLevel: index + 1,
      cost: goodsText(alloy(cost), energy(cost / 2)),
      strengthenRatio: ratio,
      strengthenProbability: [`${success}`, `${10000 - success - loss}`, `${loss}`],
      protectCost: protection > 0 ? goodsText(material(PROTECTION, protection)) : '',
    };
  });

const KINDS: [EquipType, name: string][] = [
  [EquipType.CHIP_MODULE, '芯片模组'],
  [EquipType.WEAPON_MODULE, '武器模组'],
  [EquipType.DEFENSE_MODULE, '防御模组'],
  [EquipType.ENGINEERING_MODULE, '工程模组'],
  [EquipType.COLLECTION_MODULE, '收藏模组'],
];

/**
 * Strengthening rows are listed, not keyed, since ten levels share each equipTypeID.
 */
export default [
  keyed(ResTableNames.equipCfg, 'equipId', ARMOURY.map(equipRow)),
  ...ARMOURY.map(({ equipId, name, describe }) => texts({ [nameId(equipId)]: name, [describeId(equipId)]: describe })),
  keyed(ResTableNames.equipPropCfg, 'propId', [...ARMOURY.map(mainProp), ...TIERS.flatMap(secondaryProps)]),
  keyed(ResTableNames.equipPriceCfg, 'equipId', ARMOURY.map(priceRow)),
  listed(ResTableNames.equipStrengthenCfg, TIERS.flatMap(strengthenRows)),
  keyed(
    ResTableNames.equipTypeCfg,
    'equipType',
    KINDS.map(([equipType]) => ({ equipType, name: TYPE_NAMES + equipType })),
  ),
  texts(Object.fromEntries(KINDS.map(([equipType, name]) => [TYPE_NAMES + equipType, name]))),
  references(ResTableNames.equipCfg, {
    name: to.text,
    describe: to.text,
    icon: to.frame('Atlas/Goods'),
    equipType: to.row(ResTableNames.equipTypeCfg),
    equipTypeID: to.row(ResTableNames.equipStrengthenCfg, 'equipTypeID'),
    evaluateCost: to.goods,
    mainPropId: to.row(ResTableNames.equipPropCfg),
    extraPropPoolId: to.row(ResTableNames.equipPropCfg, 'poolId'),
  }),
  references(ResTableNames.equipPropCfg, { propType: to.row(ResTableNames.propTypeCfg) }),
  references(ResTableNames.equipStrengthenCfg, { cost: to.goods, protectCost: to.goods }),
  references(ResTableNames.equipTypeCfg, { name: to.text }),
];
