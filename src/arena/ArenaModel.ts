import type { PlayerData } from '@/player/messages';
import { ActorCountType, FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce, isAsked } from '@/runtime/net/askOnce';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { playSingleBattle } from '@/runtime/scenes/playBattle';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { showTip } from '@/runtime/text';
import { onEvent, onMessage, onRoute } from '@/runtime/wiring';
import { homeButton, homeRedPoint } from '@/ui/home/HomePlaces';
import { UIManager } from '@/ui/UIManager';
import { ArenaText } from './ArenaText';
import type { ArenaCurRankInfo, ArenaPlayerInfo, ArenaRecord } from './messages';
import type { ArenaRow } from './tables';

declare module '@/runtime/Models' {
  interface Models {
    ArenaModel: ArenaModel;
  }
}

/** The `arenaId` of the ranking while it is the last season's. */
export const LAST_SEASON = -1;

const COUNTER = ActorCountType.ARENA_CHALLENGE_COUNT;
const { RefreshRankList, RefreshArenaRed, RefreshArenaInfo, RefreshRecordArenaInfo } = CustomEvents;

/** The player's standing on the ladder, the ranking on show and his challenges so far. */
export class ArenaModel implements IModel {
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, (data) => this.takeRoleData(data)),
    onRoute(RoutoType.PushActorArenaInfo, (info) => void (this.info = info), RefreshArenaInfo),
    onRoute(RoutoType.GetCurrentArena, (ranking) => void (this.ranking = ranking), RefreshRankList),
    onRoute(
      RoutoType.GetLastArena,
      ({ actorRankInfos }) => void Object.assign(this.ranking, { actorRankInfos, arenaId: LAST_SEASON }),
      RefreshRankList,
    ),
    soundOnRoute(RoutoType.ArenaChallengr, { accepted: EffectType.launch, refused: EffectType.fail_tip }),
    onRoute(RoutoType.ArenaChallengr, playSingleBattle),
    soundOnRoute(RoutoType.GetTitleReward, { accepted: EffectType.rank_up, refused: EffectType.fail_tip }),
    onRoute(RoutoType.GetTitleReward, ({ value }) => void (this.info.prevStar = value)),
    onMessage(RoutoType.GetTitleReward, () => UIManager.closeHoverPanelByType(UIPanelType.ArenaRewardPanel)),
    onRoute(RoutoType.GetChallengeHistory, (records) => void (this.records = records), RefreshRecordArenaInfo),
    onRoute(RoutoType.PushActorChallengeHistory, () => this.onChallenged()),
    onRoute(RoutoType.SetIfSetArenaLineup, ({ value }) => void (this.info.ifSetArenaLineup = value)),
    onRoute(
      RoutoType.SetIfReadChallengeHistory,
      ({ value }) => void (this.info.ifNewChallenge = value),
      RefreshArenaRed,
    ),
    homeButton('BtnArena', () => this.openArena()),
    homeRedPoint('ArenaPoint', () =>
      ModelMgr.UnlockModel.checkFunctionUnlock(FunctionUnlockType.ARENA) ? this.redInMain : 0,
    ),
  ];

  private info: ArenaPlayerInfo = {
    arenaId: 0,
    titleId: 0,
    star: 0,
    prevStar: 0,
    rank: 0,
    ifNewChallenge: false,
    ifSetArenaLineup: false,
  };
  private ranking: ArenaCurRankInfo = { arenaId: 0, actorRankInfos: [], clearTime: 0, endTime: 0 };
  private records: ArenaRecord[] = [];
  private redInMain = 0;

  get ArenaPlayerInfo(): Readonly<ArenaPlayerInfo> {
    return this.info;
  }

  get ArenaCurRankInfo(): Readonly<ArenaCurRankInfo> {
    return this.ranking;
  }

  get ArenaRecordRankInfo(): readonly ArenaRecord[] {
    return this.records;
  }

  /** 1 from a login with challenges left until the arena is visited. */
  get ArenaRedInMain(): number {
    return this.redInMain;
  }

  /** The titles that have a reward, the lowest first. */
  get ArenaAwardInCfg(): ArenaRow[] {
    return ResTableMgr.rows(ResTableNames.arenaCfg).filter(({ titleReward }) => titleReward !== 0);
  }

  get challengesLeft(): number {
    const counter = ModelMgr.PlayerModel.getActorCountInfo(COUNTER);
    return counter ? counter.maxCount - counter.count + counter.buyAvailCount : 0;
  }

  /** A challenge is on its way, and its answer may still come. */
  getFightState(): boolean {
    return isAsked(RoutoType.ArenaChallengr);
  }

  setArenaRedInMain(isRed: boolean): void {
    this.redInMain = Number(isRed);
  }

  dealNextAwardTitleId(titleId: number): ArenaRow | null {
    return this.ArenaAwardInCfg.find((row) => row.titleId > titleId) ?? null;
  }

  /** The challenges have closed: the ranking is to be shown as in the settlement. */
  dealTimeOver(): void {
    EventMgr.emit(RefreshRankList);
  }

  reqGetCurrentArena(): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetCurrentArena);
  }

  reqGetLastArena(): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetLastArena);
  }

  reqArenaChallengr(): void {
    askOnce(RoutoType.ArenaChallengr, undefined, { alone: true });
  }

  reqGetChallengeHistory(): void {
    NetworkMgr.SendSocketMsg(RoutoType.GetChallengeHistory);
  }

  reqSetArenaLineup(): void {
    NetworkMgr.SendSocketMsg(RoutoType.SetIfSetArenaLineup);
  }

  reqSetIfReadChallengeHistory(): void {
    NetworkMgr.SendSocketMsg(RoutoType.SetIfReadChallengeHistory);
  }

  onReqGetTitleReward(titleId: number): void {
    askOnce(RoutoType.GetTitleReward, { value: titleId });
  }

  private takeRoleData({ arenaInfo }: PlayerData): void {
    this.info = arenaInfo;
    if (ModelMgr.PlayerModel.getActorCountInfo(COUNTER)) this.setArenaRedInMain(this.challengesLeft > 0);
  }

  private onChallenged(): void {
    const isReading = UIManager.getHoverPanelIsInList(UIPanelType.ArenaRecordPanel);
    if (isReading) return this.reqGetChallengeHistory();
    this.info.ifNewChallenge = true;
    EventMgr.emit(RefreshArenaRed);
  }

  private openArena(): void {
    if (this.info.arenaId === 0) showTip(ArenaText.NotOpen);
    else UIManager.showPanel(UIPanelType.ArenaPanel);
  }
}
