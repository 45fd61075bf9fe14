import type {
  AboriginesInfo,
  FortressDetailInfo,
  FortressResInfo,
  LiveAreaPage,
  Page,
  ResAreaPage,
  SentFortressDetail,
  SentLiveArea,
  SentResArea,
  SentResident,
  SentResPlace,
} from '@/fortress/messages';
import { listOf } from '@/runtime/rules/bodies';
import { UNCLAIMED } from './collecting';
import { byIndex, NOBODY } from './pages';

// Fills in what a server may leave out.

export const wholeResident = (sent: SentResident): AboriginesInfo => ({ ...NOBODY, ...sent });

const housesOf = (page?: Page<SentResident>): Page<AboriginesInfo> => byIndex(listOf(page).map(wholeResident));

const resourcesOf = (page?: Page<SentResPlace>): Page<FortressResInfo> =>
  byIndex(listOf(page).map((sent) => ({ ...UNCLAIMED, ...sent })));

export const wholeLiveArea = ({ page, areaActorIndex }: SentLiveArea): LiveAreaPage => ({
  page,
  areaActorIndex: housesOf(areaActorIndex),
});

export const wholeResArea = ({ type, areaActorIndex }: SentResArea): ResAreaPage => ({
  type,
  areaActorIndex: resourcesOf(areaActorIndex),
});

export const wholeDetail = (sent: SentFortressDetail): FortressDetailInfo => ({
  areaMaxPage: 0,
  legionInfo: { legionId: 0, legionName: '', codeName: '', iconId: 0 },
  legionWarList: [],
  monsterInfos: {},
  ...sent,
  aboriginesInfos: housesOf(sent.aboriginesInfos),
  alloyResInfos: resourcesOf(sent.alloyResInfos),
  energyResInfos: resourcesOf(sent.energyResInfos),
});
