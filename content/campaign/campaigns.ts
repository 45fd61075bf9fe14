/*
 * Assembles the campaigns from three lists matched by position: a site here, a field from FIELDS
 * and a story from STORY. campaignRows turns each set into the campaign's row, its blocks, units,
 * rewards, texts and picture, with ids derived from the campaign's number so that the tables
 * agree. Everything runs while the module loads, and a site without a field or story stops it. The
 * default export adds the block locations, the pictures of the map looks and the reference rules.
 */
import type { CampaignLog, CampaignRow } from '@/campaign/tables';
import { LocationSetType } from '@/runtime/config/ClientEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { HOUR, HOUR_MS } from '@/runtime/rules/time';
import { keyed, listed, pictures, texts, type Rows } from '@content/define';
import { alloy, blueGems, drop, energy, material, type Triple } from '@content/goods/notation';
import { references, to } from '@content/references';
import { comradeId } from './comrades';
import { BLOCKS, FIELDS } from './fields';
import { STORY } from './story';
import { corpseId, corpseRows, KINDS, unitId, unitRows, type Letter } from './units';

/**
 * Counted from the index, while briefings are counted from the id: the first campaign has name
 * 2900000 and briefing 9833001.
 */
const NAME_TEXTS = 2900000;
const BRIEFING_TEXTS = 9833000;
/**
 * A drop id is this plus 100 times the campaign plus the stars, so campaign 3 with four stars
 * gives 90304.
 */
const DROPS = 90000;
/**
 * The position equals the number of stars; the drop rows below rely on it when they take the index
 * as the star count.
 */
const STARS = [0, 1, 2, 3, 4, 5];
/** The actions over par that two to five stars allow, and that end an instance. */
const OVER_PAR = [7, 4, 1, 0];
/**
 * Added to the field's par to get the action limit: a par of 20 allows 30 actions, three more than
 * two stars do.
 */
const LIMIT_OVER_PAR = 10;
/** From here on the east's commanders fight. */
const FIRST_IN_THE_EAST = 7;

const [GENE_MAP, MEMORY_CHIP, STABILISER] = [101, 114, 1009];

/**
 * Read by position, so a new column must be added at the same place in each site and in
 * campaignRows. The order of the sites sets the campaign ids.
 */
type Site = [
  icon: number,
  look: number,
  x: number,
  y: number,
  level: number,
  land: string,
  scene: string,
  legion: number,
  supplies: number,
  bgm: number,
];

// prettier-ignore
const SITES: Site[] = [
  [1203, 101, 1173, 914, 15, 'pingyuan', 'field-jungle', 105, 3, 5001],
  [1204, 112, 1840, 888, 20, 'pingyuan', 'field-jungle', 105, 3, 5001],
  [1205, 112, 1476, 536, 25, 'huangmo', 'huangmo_map', 109, 3, 5001],
  [1206, 112, 2290, 1005, 30, 'pingyuan', 'field-city', 106, 5, 5002],
  [1207, 112, 2708, 937, 35, 'huangmo', 'huangmo_map', 110, 5, 5002],
  [1211, 113, 2267, 1530, 40, 'xueyuan', 'field-hive', 113, 5, 5003],
  [1208, 113, 3188, 1261, 45, 'huangmo', 'huangmo_map', 112, 5, 5003],
  [1209, 113, 3214, 853, 45, 'huangmo', 'huangmo_map', 116, 5, 5003],
  [1210, 114, 3562, 962, 50, 'xueyuan', 'field-hive', 117, 5, 5003],
  [1214, 114, 3922, 1374, 55, 'xueyuan', 'field-hive', 119, 5, 5003],
  [1215, 114, 3980, 983, 55, 'xueyuan', 'field-hive', 121, 5, 5004],
  [1220, 114, 4515, 1271, 60, 'xueyuan', 'field-hive', 123, 5, 5004],
];

/** Each star from the third on adds a kind of goods. A defeat hardly pays for its stamina. */
function rewardOf(id: number, stars: number): Triple[] {
  // Grows by 1000 with each campaign. In the first it is 3000: a defeat pays 1500 alloy, three
  // stars pay 18000 alloy, 9000 energy and the first of the finds.
  const stock = (2 + id) * 1000;
  if (stars === 0) return [alloy(stock / 2)];
  // The order is the order in which stars unlock them: the third star brings the first, the fifth
  // the last.
  const finds = [
    material(GENE_MAP, stars + id),
    material(id % 2 ? MEMORY_CHIP : STABILISER, Math.ceil(id / 4)),
    blueGems(20 + 5 * id),
  ];
  // The Math.max matters at one star: slice(0, -1) would drop only the last find and hand out the
  // other two.
  return [alloy(stock * (3 + stars)), energy((stock * (3 + stars)) / 2), ...finds.slice(0, Math.max(0, stars - 2))];
}

/**
 * Derived from the id alone, so it is the same at each build. Campaign 1 shows 18 hours, 64,470
 * human dead and 247,140 monsters; the squared term makes monster losses climb faster than human
 * ones.
 */
const defaultLog = (id: number): CampaignLog => ({
  useTime: (7 + 11 * id) * HOUR_MS,
  joinActors: 30,
  humanTotalDead: 41_300 + 23_170 * id,
  monsterTotalDead: 152_600 + 91_430 * id + 3110 * id * id,
  kernelFailNum: 1 + 2 * id,
});

/**
 * Narrows a character of the field to a unit letter. Characters without an entry in KINDS get no
 * block and no unit.
 */
const isLetter = (letter: string): letter is Letter => letter in KINDS;

function campaignRows(site: Site, index: number): Rows[] {
  const [campaignIcon, look, x, y, level, land, scene, monsterLegion, supplyTimes, bgm] = site;
  // Beyond the end of either list this gives undefined, which the check below turns into an error
  // that names the campaign.
  const [field, story] = [FIELDS[index], STORY[index]];
  const id = index + 1;
  if (!field || !story) throw new Error(`Campaign ${id} has no field or no story`);
  const [name, leader, briefing] = story;
  const npcGroup = id < FIRST_IN_THE_EAST ? 1 : 2;
  // Rewards and star limits are lists read by position. The reward list has six entries, from a
  // defeat to five stars; assessmentParameter has four, falling from par plus 7 to par itself.
  const row: CampaignRow = {
    id,
    campaignName: NAME_TEXTS + index,
    briefing: BRIEFING_TEXTS + id,
    campaignIcon,
    look,
    position: [String(x), String(y)],
    costMilitaryOrders: 3,
    recommendationLevel: level,
    AreaBg: `fortressZerg_${land}01`,
    monsterLegion,
    supplyTimes,
    reward: STARS.map((stars) => String(DROPS + 100 * id + stars)),
    bgm,
    assessmentParameter: OVER_PAR.map((over) => field.par + over),
    timeLimit: HOUR,
    actionLimit: field.par + LIMIT_OVER_PAR,
    initialBlockGroup: id,
    initialTactic: field.tactics,
    larvaUnit: unitId(id, 'l'),
    corpseUnit: corpseId(id),
    npcGroup,
    npcMentor: comradeId(npcGroup, 1),
    defaultLog: defaultLog(id),
  };
  // Each character stands for one block, and its place in the string is the place on the field.
  const letters = field.units.split('');
  // Places are counted before the gaps are dropped, so a block keeps its number whatever surrounds
  // it. The third place of campaign 2 is block 203 with sequence number 3. A field of 100 places
  // or more would reach into the next campaign's ids.
  const blocks = letters.flatMap((letter, block) =>
    isLetter(letter)
      ? { id: id * 100 + block + 1, group: id, sequenceNumber: block + 1, unitId: unitId(id, letter) }
      : [],
  );
  // What the units of a campaign have in common, passed to the unit and corpse builders alike.
  const habitat = { id, level, scene, leader: { name: leader, trait: field.trait } };
  // The Set creates a unit once even if its letter fills several blocks. 'l' is put in by hand
  // because larvaUnit refers to it even on a field that has none at the start.
  return [
    keyed(ResTableNames.campaignListCfg, 'id', [row]),
    keyed(ResTableNames.campaignBlockCfg, 'id', blocks),
    ...[...new Set(['l', ...letters])].filter(isLetter).flatMap((letter) => unitRows(habitat, letter)),
    ...corpseRows(habitat),
    listed(
      ResTableNames.dropCfg,
      row.reward.flatMap((dropId, stars) => drop(Number(dropId), rewardOf(id, stars))),
    ),
    texts({ [row.campaignName]: name, [row.briefing]: briefing }),
    pictures({ [campaignIcon]: `Atlas/BigTextures/Campaign/campaign${id}` }),
  ];
}

const toUnit = to.row(ResTableNames.campaignUnitCfg);

/**
 * Locations are numbered from 1, like the sequence numbers of the blocks. The four pictures answer
 * to the look numbers used in SITES, so a new look needs an entry there too. initialBlockGroup is
 * matched against the group column, since a campaign owns many blocks and not one row.
 */
export default [
  ...SITES.flatMap(campaignRows),
  listed(
    ResTableNames.locationSetCfg,
    BLOCKS.map(([x, y], index) => ({ id: LocationSetType.Campaign, num: index + 1, location: [String(x), String(y)] })),
  ),
  pictures({
    101: 'WorldMap_fortress_zerg_04',
    112: 'WorldMap_fortress_zerg_02',
    113: 'WorldMap_fortress_zerg_03',
    114: 'WorldMap_fortress_zerg_01',
  }),
  references(ResTableNames.campaignListCfg, {
    campaignName: to.text,
    briefing: to.text,
    campaignIcon: to.pictureOf(to.asset()),
    look: to.pictureOf(to.frame('Atlas/WorldMapItem')),
    AreaBg: to.asset('TiledMap/ChapterMap/'),
    monsterLegion: to.row(ResTableNames.npcLegionCfg),
    reward: to.row(ResTableNames.dropCfg, 'dropId'),
    bgm: to.row(ResTableNames.bgmCfg),
    initialBlockGroup: to.row(ResTableNames.campaignBlockCfg, 'group'),
    initialTactic: to.row(ResTableNames.campaignTacticCfg),
    larvaUnit: toUnit,
    corpseUnit: toUnit,
    npcMentor: to.row(ResTableNames.campaignNpcCfg),
  }),
  references(ResTableNames.campaignBlockCfg, { unitId: toUnit }),
  references(ResTableNames.campaignUnitCfg, {
    name: to.text,
    monsterArmyId: to.row(ResTableNames.monsterArmyCfg),
    scene: to.asset('Atlas/BigTextures/Scene/'),
    unitCharacteristic: to.row(ResTableNames.campaignCharacteristicCfg),
    picture: to.frame('Atlas/Fortress'),
  }),
];
