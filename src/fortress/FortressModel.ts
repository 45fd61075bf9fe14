import type { AnyBattleRecord } from '@/battle/messages';
import type { ItemRow } from '@/goods/tables';
import type { StarshipLvRow } from '@/player/tables';
import { FortressViewType } from '@/runtime/config/ClientEnum';
import {
  ActorStaticsType,
  BattleType,
  ItemEffectType,
  MapCampType,
  WinLevel,
  type FortressResBuffType,
  type FortressResType,
} from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import type { ServerBody } from '@/runtime/net/Messages';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { Frozen } from '@/runtime/rules/records';
import { playSingleBattle, playTeamBattle } from '@/runtime/scenes/playBattle';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { caption, showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Util } from '@/runtime/Util';
import { onMessage, onRoute, passOn } from '@/runtime/wiring';
import type { FortressPanelParam } from '@/ui/home/FortressScreen';
import { homeSlot } from '@/ui/home/HomePlaces';
import { UIManager } from '@/ui/UIManager';
import { playWarBattle } from '@/ui/war/playWarBattle';
import type { MapFortressRow } from '@/world/tables';
import { FortressText } from './FortressText';
import type {
  AborigineChange,
  AboriginesInfo,
  CollectBattleRecord,
  FortressDetailInfo,
  FortressStatistics,
  LiveAreaPage,
  MonsterAttackList,
  MonsterChange,
  ResAreaPage,
  SentAttackList,
} from './messages';
import { CHOICE_MS, collectionOf } from './rules/collecting';
import { evolveLevelOf, isAt, locationsOf, monsterPlacesOf, nestsOf, resourceAt } from './rules/places';
import { wholeDetail, wholeLiveArea, wholeResArea, wholeResident } from './rules/wholeness';
import type { LocationRow } from './tables';

/** A collection whose effect may be chosen. */
export interface CollectChoice {
  resId: number;
  resType: FortressResType;
  /** Its place. */
  index: number;
  collectEndTime: number;
  chooseEndTime: number;
}

declare module '@/runtime/Models' {
  interface Models {
    FortressModel: FortressModel;
  }
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.ChooseCollectResEffectPanel]: CollectChoice;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    GotProtressInfo: FortressDetailInfo;
    FortressInfoChanged: FortressDetailInfo;
    LiveAreaDataChanged: LiveAreaPage;
    LiveItemDataChanged: AborigineChange;
    ResAreaDataChanged: ResAreaPage;
    MonsterAreaDataChanged: MonsterChange;
    ShowPlayerDetailPanel: AboriginesInfo;
    GetFortressStatistics: FortressStatistics;
    MonsterAttackListRefreshed: MonsterAttackList;
  }
}

const { GotProtressInfo, ResAreaDataChanged, MonsterAttackListRefreshed } = CustomEvents;

/** When one of these is refused, what the player saw was out of date. */
const ACTIONS = [
  RoutoType.GetFortressActorInfo,
  RoutoType.CollectBattle,
  RoutoType.CancelCollect,
  RoutoType.FortressBattle,
  RoutoType.FortressMonsterBattle,
  RoutoType.FortressClearTransferTime,
  RoutoType.PushActorFortressInfo,
  RoutoType.PushResPage,
];

const AREAS: Partial<Record<ActorStaticsType, FortressViewType>> = {
  [ActorStaticsType.ENERGY_COLLECT]: FortressViewType.EnergyArea,
  [ActorStaticsType.ALLOY_COLLECT]: FortressViewType.AlloyArea,
};

/** The group row whose battlefield serves a group that has no row. */
const FALLBACK_ROW = 1;

const wholeList = (sent: SentAttackList): MonsterAttackList => ({ monsterInfos: [], ...sent });

function playHunt(record: AnyBattleRecord): void {
  const { battleType } = record.battleReport;
  if (battleType === BattleType.FORTRESS_SINGLE_MONSTER) playSingleBattle(record);
  if (battleType === BattleType.FORTRESS_TEAM_MONSTER) playTeamBattle(record);
}

function playOrExplain(reply: ServerBody<typeof RoutoType.FortressBattle>): void {
  const refusal = ResTableMgr.row(ResTableNames.errorCodeCfg, reply.errorCode);
  if (!reply.errorCode && 'battleReport' in reply) playSingleBattle(reply);
  else if (refusal) showTip(refusal.description, reply.errorCodeParams);
}

function jumpTo(place: FortressPanelParam): void {
  UIManager.toHomePanel();
  UIManager.showPanel(UIPanelType.FortressPanel, place);
}

/** Asks about the fortresses and hands the answers to the screens. It keeps no fortress's detail. */
export class FortressModel implements IModel {
  readonly wiring = [
    onRoute(RoutoType.GetFortressInfo, wholeDetail, GotProtressInfo),
    onRoute(RoutoType.EnterFortress, wholeDetail, GotProtressInfo),
    soundOnRoute(RoutoType.EnterFortress, { accepted: EffectType.success_tip, refused: EffectType.fail_tip }),
    onRoute(RoutoType.PushFortressInfo, wholeDetail, CustomEvents.FortressInfoChanged),
    onRoute(RoutoType.GetFortressAreaPageInfo, wholeLiveArea, CustomEvents.LiveAreaDataChanged),
    onRoute(
      RoutoType.PushAborigineRefresh,
      ({ fortressId, aboriginesInfo }) => ({ fortressId, aboriginesInfo: wholeResident(aboriginesInfo) }),
      CustomEvents.LiveItemDataChanged,
    ),
    onRoute(RoutoType.GetFortressActorInfo, wholeResident, CustomEvents.ShowPlayerDetailPanel),
    onRoute(
      RoutoType.GetFortressStatistics,
      (statistics) => ({ statisticsInfos: [], ...statistics }),
      CustomEvents.GetFortressStatistics,
    ),
    onRoute(RoutoType.PushActorFortressInfo, (info) => ModelMgr.PlayerModel.setMyFortressInfo(info)),
    onRoute(RoutoType.FortressClearTransferTime, (info) => {
      showTip(FortressText.CooldownCleared);
      ModelMgr.PlayerModel.setMyFortressInfo(info);
    }),

    soundOnRoute(RoutoType.CollectBattle, { accepted: EffectType.launch }),
    onRoute(RoutoType.CollectBattle, (record) => this.onCollectBattle(record)),
    onRoute(RoutoType.CancelCollect, wholeResArea, ResAreaDataChanged),
    onRoute(RoutoType.PushResPage, wholeResArea, ResAreaDataChanged),
    onRoute(RoutoType.PushCollectRecord, (change) => ModelMgr.PlayerModel.addCollectRecord(change)),

    onRoute(RoutoType.PushFortressKernelBattleReport, playWarBattle),
    onRoute(RoutoType.FortressBattle, playOrExplain),
    onRoute(RoutoType.FortressMonsterBattle, playHunt),
    onRoute(RoutoType.PushMonsterRefresh, passOn, CustomEvents.MonsterAreaDataChanged),
    onRoute(RoutoType.GetMonsterAttackList, wholeList, MonsterAttackListRefreshed),
    onRoute(RoutoType.PushMonsterAttackList, wholeList, MonsterAttackListRefreshed),
    onRoute(RoutoType.PushFortressMonsterTeamBattleReport, (record) => {
      EventMgr.emit(CustomEvents.StartTeamBattle);
      playTeamBattle(record);
    }),

    homeSlot('WorldTypeParent', 'UI/MainScene/Fortress/FortressRewardBox'),
    ...ACTIONS.map((route) => onMessage(route, ({ ok }) => ok || EventMgr.emit(CustomEvents.NeedRefreshLiveArea))),
  ];

  private fixItemCfgList: Frozen<ItemRow>[] = [];
  /** Waits for the return from its battle. */
  private pendingChoice: CollectChoice | null = null;

  onInit(): void {
    const items = ResTableMgr.rows(ResTableNames.itemCfg);
    this.fixItemCfgList = items.filter(({ effectType }) => effectType === ItemEffectType.ADD_DURABILITY);
  }

  /** Returns the page that it asked for: in the player's own fortress, the one on which he lives. */
  reqFortressInfo(fortressId: number, wanted = 1): number {
    const { PlayerModel } = ModelMgr;
    const page = PlayerModel.isMyFortress(fortressId) ? PlayerModel.getPlayerPageInFortress(fortressId) || 1 : wanted;
    NetworkMgr.SendSocketMsg(RoutoType.GetFortressInfo, { fortressId, page });
    return page;
  }

  reqEnterFortress(fortressId: number, page: number, index: number): void {
    askOnce(RoutoType.EnterFortress, { fortressId, page, index });
  }

  reqFortressAreaPage(fortressId: number, page: number): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetFortressAreaPageInfo, { fortressId, page });
  }

  reqFortressActorInfo(uid: number): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetFortressActorInfo, { Value: uid });
  }

  reqClearTransferTime(): void {
    askOnce(RoutoType.FortressClearTransferTime, undefined);
  }

  reqFortressStatistics(fortressId: number): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetFortressStatistics, { Value: fortressId });
  }

  reqCollectBattle(type: FortressResType, page: number, index: number): void {
    askOnce(RoutoType.CollectBattle, { type, page, index }, { alone: true });
  }

  reqCancelCollect(type: FortressResType): void {
    askOnce(RoutoType.CancelCollect, { Value: type });
  }

  reqSelectCollectBuff(type: FortressResType, buffId: FortressResBuffType): void {
    askOnce(RoutoType.SelectCollectBuff, { values: [type, buffId] });
  }

  reqFortressMonsterBattle(fortressId: number, page: number, index: number): void {
    askOnce(RoutoType.FortressMonsterBattle, { fortressId, page, index }, { alone: true });
  }

  reqFortressBattle(fortressId: number, page: number, index: number, ifFromMonsterList: boolean): void {
    askOnce(RoutoType.FortressBattle, { fortressId, page, index, ifFromMonsterList }, { alone: true });
  }

  reqGetMonsterAttackList(): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetMonsterAttackList, {});
  }

  getStarshipCfg(level: number): Readonly<StarshipLvRow> | null {
    return ResTableMgr.row(ResTableNames.starshipLvCfg, level) ?? null;
  }

  getStarshipLvToShipIcon(level: number): string {
    return this.getStarshipCfg(level)?.starshipIcon ?? '';
  }

  getFixItemCfgs(): readonly Frozen<ItemRow>[] {
    return this.fixItemCfgList;
  }

  getEvolvePointRomanStr(points: number): string {
    return Util.GetRomanNum(evolveLevelOf(ResTableMgr.tables, points));
  }

  getFortressPageLocations(fortressId: number): readonly LocationRow[] {
    return locationsOf(ResTableMgr.tables, fortressId);
  }

  getFortressNameByCampaignId(campaignId: number): string {
    return caption(ResTableMgr.rows(ResTableNames.mapFortressCfg).find((row) => row.campaignId === campaignId)?.name);
  }

  /** Where the ship could grow further: the largest dock that takes it now, or else the first that will. */
  getNextHome(): Frozen<MapFortressRow> | undefined {
    const level = ModelMgr.PlayerModel.getPlayerLevel();
    const roomy = ResTableMgr.rows(ResTableNames.mapFortressCfg).filter(
      ({ id, levelLower, upgradeMaxLevel }) =>
        levelLower <= level && level < upgradeMaxLevel && ResTableMgr.tables.mapCfg[id]?.camp === MapCampType.HUMEN,
    );
    return roomy.findLast(({ dungeonId }) => ModelMgr.WarRoomModel.isCompleteDungeon(dungeonId)) ?? roomy[0];
  }

  getSceneBg_Collect(fortressId = 0, type?: FortressResType, index = 0): string {
    return (type && resourceAt(ResTableMgr.tables, fortressId, type, index)?.scene) ?? '';
  }

  getSceneBg_Monster(fortressId = 0, page = 1, index = 1): string {
    const { tables } = ResTableMgr;
    const place = monsterPlacesOf(tables, fortressId).find(isAt({ page, index }));
    if (!place) return '';
    const groups = tables.fortressMonsterGroupCfg;
    const group = Object.values(groups).find(({ monsterGroupId }) => monsterGroupId === place.monsterGroupId);
    return (group ?? groups[FALLBACK_ROW])?.scene ?? '';
  }

  getSceneBg_Aborigines(fortressId = 0, page = 1, index = 1): string {
    const { tables } = ResTableMgr;
    const nest = nestsOf(tables, fortressId).find(isAt({ page, index }));
    if (!nest) return '';
    const groups = tables.fortressAboriginesGroupCfg;
    const group = Object.values(groups).find(({ aboriginesGroupId }) => aboriginesGroupId === nest.aboriginesGroupId);
    return (group ?? groups[FALLBACK_ROW])?.scene ?? '';
  }

  /** A report names only the resource, so the jump leads into the player's own fortress. */
  gotoFortressResArea(resId: number): void {
    const resource = ResTableMgr.row(ResTableNames.fortressResourceCfg, resId);
    const area = resource && AREAS[resource.lodeType];
    if (area) jumpTo({ fortressId: ModelMgr.PlayerModel.getMyFortressId(), area });
  }

  gotoFortressMonsterArea(cellId: number): void {
    const place = ResTableMgr.tables.fortressMonsterGroundCfg.find(({ id }) => id === cellId);
    if (!place) return;
    const fortress = ResTableMgr.rows(ResTableNames.mapFortressCfg).find(
      (row) => row.monsterGroundId === place.groundId,
    );
    if (fortress) jumpTo({ fortressId: fortress.id, area: FortressViewType.Monster, curMonsterPage: place.page });
  }

  checkCollectSelect(): void {
    const choice = this.pendingChoice;
    this.pendingChoice = null;
    if (choice) UIManager.showPanel(UIPanelType.ChooseCollectResEffectPanel, choice);
  }

  private onCollectBattle(record: CollectBattleRecord): void {
    playSingleBattle(record);
    const { type: resType, result, actorFortressInfo } = record;
    if (result !== WinLevel.LEFT_VICTORY || !ModelMgr.ActivityCollectResModel.isActivityStarted()) return;
    const { index, resId, endTime: collectEndTime } = collectionOf(actorFortressInfo, resType);
    const chooseEndTime = Math.trunc(TimeMgr.now() * 1000) + CHOICE_MS;
    this.pendingChoice = { resId, resType, index, collectEndTime, chooseEndTime };
    ModelMgr.PlayerModel.setMyFortressInfo(actorFortressInfo);
  }
}
