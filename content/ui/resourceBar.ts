import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed } from '@content/define';

const GEMS = { redGems: 1, blueGems: 1, alloy: 0, energy: 0, troops: 0, militaryOrders: 0, physical: 0 };
const STORES = { ...GEMS, alloy: 1, energy: 1, troops: 1 };
const ON_BOARD = { ...STORES, physical: 1 };
const IN_THE_FIELD = { ...STORES, militaryOrders: 1 };

const SCREENS: [panel: string, shown: typeof GEMS, param?: string][] = [
  ['MainUI', ON_BOARD, '1'],
  ['MilitaryStorePanel', ON_BOARD],
  ['CommonActivityPanel', ON_BOARD, '3'],
  ['CommonActivityPanel', ON_BOARD, '4'],
  ['ConsolePanel', ON_BOARD],
  ['TechnologyPanel', ON_BOARD],
  ['BarracksPanel', ON_BOARD],
  ['MilitaryCcollegePanel', ON_BOARD],
  ['EquipmentRoomPanel', ON_BOARD],
  ['AuctionPanel', ON_BOARD],
  ['TaskPanel', ON_BOARD],
  ['ArenaPanel', ON_BOARD],
  ['RecruitPanel', ON_BOARD],
  ['PassCheckPanel', ON_BOARD],
  ['LegionPanel', ON_BOARD],
  ['MainUI', IN_THE_FIELD, '2'],
  ['StrategyPanel', IN_THE_FIELD],
  ['DiscoveryPanel', IN_THE_FIELD],
  ['EmailPanel', IN_THE_FIELD],
  ['BackpackPanel', IN_THE_FIELD],
  ['RankPanel', IN_THE_FIELD],
  ['CampaignPanel', { ...GEMS, redGems: 0, physical: 1 }],
  ['RechargePanel', GEMS],
];

export default [
  keyed(
    ResTableNames.resourcesShowCfg,
    'id',
    SCREENS.map(([panel, shown, param = ''], index) => ({ id: index + 1, panel, param, ...shown })),
  ),
];
