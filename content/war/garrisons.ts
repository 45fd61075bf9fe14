import { nameOfMonster } from '@content/battle/monsters';
import { keyed } from '@content/define';
import { known } from '@content/help/notation';
import { assemble } from '@content/load';
import { armyOf, leaderOf } from '@content/warroom/armies';
import { shipLevel as shipLevelAt } from '@content/warroom/curves';
import { STOPS, type Rank } from '@content/warroom/stops';
import fortresses from '@content/world/fortresses';
import map from '@content/world/map';
import npcLegions from '@content/world/npcLegions';
import type { MonsterArmyRow } from '@/battle/tables';
import { MapCampType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { oneTo } from '@/runtime/rules/lists';
import { forcesIdOf, garrisonOf } from '@/war/rules/garrisons';

const ARMY_IDS = 9847000;
/** The rank and file take turns, and the last army of a garrison is its champion's. */
const RANKS: readonly Rank[] = ['normal', 'normal', 'normal', 'elite'];
const CHAMPION = RANKS.length - 1;

const { mapCfg, mapFortressCfg, mapLodeCfg, mapPostsCfg, npcLegionCfg } = assemble({ map, fortresses, npcLegions });
const items = [mapFortressCfg, mapLodeCfg, mapPostsCfg].flatMap((table) => Object.values(table));

/** What the war room's road sets against a ship of this level. */
function broodOf(shipLevel: number): MonsterArmyRow[] {
  const stop = known(STOPS.findLast(({ mile }) => shipLevelAt(mile) <= shipLevel));
  return RANKS.map((rank, index) => {
    const dungeonId = ARMY_IDS + 10 * shipLevel + index;
    const army = { ...stop, rank, dungeonId, mile: stop.mile - CHAMPION + index };
    return armyOf(army, nameOfMonster(leaderOf(army)));
  });
}

const broods = new Map(items.map(garrisonOf).map(({ shipLevel }) => [shipLevel, broodOf(shipLevel)]));

const forces = items.map((item) => {
  const { size, shipLevel } = garrisonOf(item);
  const armyAt = (index: number) => known(broods.get(shipLevel)?.[index]);
  const { Level, armyOutlookSoldierId, zergIcon } = armyAt(CHAMPION);
  return {
    monsterForcesId: forcesIdOf(item.id),
    name: known(npcLegionCfg[known(mapCfg[item.id]).npcLegion[MapCampType.MONSTE]]).name,
    level: Level,
    armyOutlookSoldierId,
    headPortrait: zergIcon,
    armies: oneTo(size).map((place) => armyAt(place === size ? CHAMPION : place % CHAMPION).monsterArmyId),
  };
});

export default [
  keyed(ResTableNames.monsterArmyCfg, 'monsterArmyId', [...broods.values()].flat()),
  keyed(ResTableNames.monsterForcesCfg, 'monsterForcesId', forces),
];
