import { PlayerText } from '@/player/PlayerText';
import type { FunctionUnlockRow, UnlockRow } from '@/player/tables';
import { FacilityType, FunctionUnlockType, UnlockConditionType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIText } from '@/ui/UIText';
import { keyed, pictures, texts } from '@content/define';
import { references, to } from '@content/references';

type Location = FunctionUnlockRow['location'];

interface Gate {
  /** The facility, and its level, that opens the function. */
  needs: [FacilityType, number];
  /** Text ids of the name while closed and once open. */
  names: [number, number];
  whyClosed: string;
}

const OPTIONS_HANDLE: Location = ['880.5', '38'];
const CAMPAIGN_STRATEGY_UNLOCK = 503;
export const CAMPAIGN_STRATEGY_EVENT = 10201;

const byShip = (level: number, name: number, whyClosed = `星舰达到${level}级后开放`): Gate => ({
  needs: [FacilityType.STAR_SHIP, level],
  names: [0, name],
  whyClosed,
});

/** Each facility has two captions in a row: its own name, then the name of what is done there. */
const FACILITY_NAMES: Record<number, string> = {
  15003: '科研中心',
  15004: '科技研究',
  15005: '军营',
  15006: '征兵',
  15007: '军事学院',
  15008: '船员培养',
  15009: '物流舱',
  15010: '拍卖',
  15011: '装备舱',
  15012: '装备强化',
  15013: '探索机库',
  15014: '探索',
};

const byFacility = (facility: FacilityType, name: number): Gate => ({
  needs: [facility, 1],
  names: [name, name + 1],
  whyClosed: `建成${FACILITY_NAMES[name]}后开放`,
});

const entry = (id: FunctionUnlockType, gate: Gate, icon: string, panel: string, location = OPTIONS_HANDLE) => ({
  id,
  ...gate,
  icon,
  panel,
  location,
});

const F = FunctionUnlockType;

// prettier-ignore
const entries = [
  entry(F.RESOURCE_COLLECT, byShip(3, PlayerText.Collect), 'caiji', 'FortressPanel', ['1135', '164.5']),
  entry(F.ARENA, byShip(6, PlayerText.Arena), 'tianti', 'ArenaPanel'),
  entry(F.LEGION, byShip(8, UIText.Legion), 'juntuan', 'LegionPanel'),
  entry(F.WORLD, byShip(2, PlayerText.WorldMap), 'shijie', 'MainUI', ['1261', '164.5']),
  entry(F.MILITARY_RANK, byShip(5, UIText.MilitaryRank), 'junxian', 'MilitaryRankPanel'),
  entry(F.DAILY_PLAN, byShip(4, PlayerText.DailyPlan), 'junwu', 'TaskPanel', ['353', '68']),
  entry(F.STRATEGY, byShip(7, PlayerText.Strategy), 'zhanlue', 'StrategyPanel'),
  entry(F.FORTRESS_BATTLE, byShip(10, PlayerText.Campaign, '星舰达到10级并推进战略后开放'), 'zhanyi', 'CampaignPanel'),
  entry(F.RECRUIT_SOLDIER, byFacility(FacilityType.BARRACKS, 15005), 'junying', 'BarracksPanel', ['667', '580']),
  entry(F.TECHNOLOGY, byFacility(FacilityType.SCIENTIFIC_RESEARCH_CENTER, 15003), 'keyanzhongxin', 'TechnologyPanel', ['1022', '475']),
  entry(F.EXPLORE, byFacility(FacilityType.EXPLORE_HANGAR, 15013), 'tansuo', 'DiscoveryPanel'),
  entry(F.AUCTION, byFacility(FacilityType.LOGISTICS_MODULE, 15009), 'paimai', 'AuctionPanel', ['1002', '330']),
  entry(F.HERO_TRAIN, byFacility(FacilityType.MILITARY_ACADEMY, 15007), 'junshixueyuan', 'MilitaryCcollegePanel', ['352.8', '510']),
  entry(F.EQUIP_STRENGTHEN, byFacility(FacilityType.DEPOT, 15011), 'zhuangbeicang', 'EquipmentRoomPanel', ['347', '345']),
];

const unlockId = (id: FunctionUnlockType) => 800 + id;
const iconId = (id: FunctionUnlockType) => 19000 + id;
const whyClosedId = (id: FunctionUnlockType) => 90302 + id;

const functions = entries.map(({ id, names, location, panel }): FunctionUnlockRow => ({
  functionId: id,
  unlockId: id === F.FORTRESS_BATTLE ? [unlockId(id), CAMPAIGN_STRATEGY_UNLOCK] : [unlockId(id)],
  icon: iconId(id),
  nameBeforeUnlock: names[0],
  nameAfterUnlock: names[1],
  location,
  text: whyClosedId(id),
  name: panel,
}));

const conditions: UnlockRow[] = [
  ...entries.map(({ id, needs }) => ({
    id: unlockId(id),
    unlockCondition: UnlockConditionType.FACILITY_LEVEL,
    parameter: needs,
    text: whyClosedId(id),
  })),
  {
    id: CAMPAIGN_STRATEGY_UNLOCK,
    unlockCondition: UnlockConditionType.STRATEGY_CLOSED,
    parameter: [CAMPAIGN_STRATEGY_EVENT],
    text: whyClosedId(F.FORTRESS_BATTLE),
  },
];

export default [
  keyed(ResTableNames.functionUnlockCfg, 'functionId', functions),
  keyed(ResTableNames.unlockCfg, 'id', conditions),
  texts(FACILITY_NAMES),
  texts(Object.fromEntries(entries.map(({ id, whyClosed }) => [whyClosedId(id), whyClosed]))),
  pictures(Object.fromEntries(entries.map(({ id, icon }) => [iconId(id), `FunctionUnlock_ui_icon_${icon}`]))),
  references(ResTableNames.functionUnlockCfg, {
    unlockId: to.row(ResTableNames.unlockCfg),
    icon: to.pictureOf(to.frame('Atlas/FunctionUnlock')),
    nameBeforeUnlock: to.text,
    nameAfterUnlock: to.text,
    text: to.text,
  }),
  references(ResTableNames.unlockCfg, { text: to.text }),
];
