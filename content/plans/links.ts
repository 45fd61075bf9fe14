import type { SkipRow } from '@/plans/tables';
import { FortressViewType } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType, RecruitType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { keyed } from '@content/define';
import { references, to } from '@content/references';
import { TWIGS } from '@content/starship/research/tree';
import { FORTRESSES } from '@content/world/atlas';

const F = FunctionUnlockType;

/** Links with ids in a row, one for each parameter; without parameters, one that has none. */
const links = (
  first: number,
  skipPanel: string,
  params: readonly (number | '')[] = [''],
  functionId: SkipRow['functionId'] = 0,
): SkipRow[] => params.map((param, index) => ({ id: first + index, skipPanel, skipParam: String(param), functionId }));

const range = (from: number, to: number) => Array.from({ length: to - from + 1 }, (_, index) => from + index);

const FACILITIES = [1, ...range(101, 111), ...range(201, 207), ...range(301, 310)];

/** The dungeons that plans lead to: in the later chapters always the same four. */
const FIRST_DUNGEONS = [101, 102, 105, 112, 117, 205, 211, 217, 218];
const LATER_DUNGEONS = range(3, 20).flatMap((chapter) => [5, 11, 17, 18].map((place) => chapter * 100 + place));

const rows: SkipRow[] = [
  ...links(0, ''),
  ...links(1, 'ArenaPanel', [''], F.ARENA),
  ...links(2, 'ArmyPanel'),
  ...links(3, 'AuctionPanel', [1, 2], F.AUCTION),
  ...links(5, 'BarracksPanel', [''], F.RECRUIT_SOLDIER),
  ...links(6, 'DiscoveryPanel', [''], F.EXPLORE),
  ...links(7, 'EquipmentRoomPanel', [''], F.EQUIP_STRENGTHEN),
  ...links(8, 'ExchangePanel'),
  ...links(9, 'FortressPanel', [1, 2], F.RESOURCE_COLLECT),
  ...links(11, 'LegionPanel', [''], F.LEGION),
  ...links(12, 'LineUpPanel'),
  ...links(13, 'MainUI', [1, 2], F.WORLD),
  ...links(15, 'MilitaryCcollegePanel', [1, 2, 3], F.HERO_TRAIN),
  ...links(18, 'MilitaryRankPanel', [''], F.MILITARY_RANK),
  ...links(19, 'RechargePanel'),
  ...links(20, 'RecruitPanel', [RecruitType.RANDOM]),
  ...links(21, 'TechnologyPanel', [1001], F.TECHNOLOGY),
  ...links(22, 'CampaignPanel', [''], F.FORTRESS_BATTLE),
  ...links(23, 'StrategyPanel', [''], F.STRATEGY),
  ...links(24, 'FortressPanel', [FortressViewType.LiveArea, FortressViewType.Monster], F.WORLD),
  ...links(26, 'RecruitPanel', [RecruitType.FIX, RecruitType.PROMPT]),
  ...links(101, 'ConsolePanel', ['', ...FACILITIES]),
  ...links(
    131,
    'MainUI',
    FORTRESSES.map(({ id }) => id),
    F.WORLD,
  ),
  ...links(201, 'WarRoomPanel', ['', ...FIRST_DUNGEONS, ...LATER_DUNGEONS]),
  ...links(
    301,
    'TechnologyPanel',
    TWIGS.map(({ id }) => id),
    F.TECHNOLOGY,
  ),
];

export default [
  keyed(ResTableNames.skipCfg, 'id', rows),
  references(ResTableNames.skipCfg, { functionId: to.row(ResTableNames.functionUnlockCfg) }),
];
