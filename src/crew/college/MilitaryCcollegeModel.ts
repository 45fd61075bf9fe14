import { completionPrice, isTraining, wholeSeat } from '@/crew/rules/training';
import type { HeroInfo, PropMap, SentHeroGene } from '@/player/messages';
import { TrainingSeatState } from '@/runtime/config/ClientEnum';
import { FacilityType, HeroQuality, HeroTrainCell } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { EffectType } from '@/runtime/config/SoundEnum';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { IModel } from '@/runtime/Models';
import { askOnce } from '@/runtime/net/askOnce';
import type { RequestBody } from '@/runtime/net/Messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { storeRecord } from '@/runtime/rules/records';
import { soundOnRoute } from '@/runtime/sound/soundOnRoute';
import { showTip } from '@/runtime/text';
import { onEvent, onRoute } from '@/runtime/wiring';
import { homeSlot } from '@/ui/home/HomePlaces';
import { CollegeText } from './CollegeText';
import type { HeroTrainInfo, SentSeat } from './messages';

type Seats = Record<number, HeroTrainInfo>;

declare module '@/runtime/Models' {
  interface Models {
    MilitaryCcollegeModel: MilitaryCcollegeModel;
  }
}

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    TrainHero: HeroTrainInfo;
    MCImmediateTrain: HeroTrainInfo;
  }
}

const TRAINING_SOUNDS = { accepted: EffectType.gene_training, refused: EffectType.fail_tip };

/** The training seats, and all that is asked of the military college. */
export class MilitaryCcollegeModel implements IModel {
  readonly wiring = [
    onEvent(CustomEvents.GetRoleData, ({ heroTrainInfos }) => this.replaceSeats(Object.values(heroTrainInfos ?? {}))),
    homeSlot('MilitaryCcollegeStateBar', 'UI/MainScene/MilitaryCcollege/MilitaryCcollegeStateBar'),

    soundOnRoute(RoutoType.TrainHero, TRAINING_SOUNDS),
    soundOnRoute(RoutoType.MCImmediateTrain, TRAINING_SOUNDS),
    onRoute(RoutoType.PutHeroOnTrainingCell, (seat) => this.updateTrainingInfo(seat)),
    onRoute(RoutoType.RemoveTrainCellHero, ({ value }) => this.removeTrainingInfo(value)),
    onRoute(RoutoType.TrainHero, (seat) => this.updateTrainingInfo(seat), CustomEvents.TrainHero),
    onRoute(RoutoType.MCImmediateTrain, (seat) => this.updateTrainingInfo(seat), CustomEvents.MCImmediateTrain),
    onRoute(RoutoType.PushHeroTrainInfo, (seat) => this.updateTrainingInfo(seat)),

    soundOnRoute(RoutoType.SetToHistoryGeneGroup, { accepted: EffectType.success_tip }),
    soundOnRoute(RoutoType.UpgradeGeneLevel, { accepted: EffectType.gene_optimization, refused: EffectType.fail_tip }),
    onRoute(RoutoType.GenerateGeneGroup, (gene) => {
      this.declined.delete(gene.heroId);
      this.storeGene(gene);
    }),
    onRoute(RoutoType.ReplaceGeneGroup, (gene) => this.storeGene(gene)),
    onRoute(RoutoType.SetToHistoryGeneGroup, (gene) => this.storeGene(gene)),
    onRoute(
      RoutoType.UpgradeGeneLevel,
      (hero) => {
        ModelMgr.PlayerModel.storeHero(hero);
        showTip(CollegeText.BreachDone);
      },
      CustomEvents.MCEventOptimizationNorAttr,
    ),
    onRoute(RoutoType.PushHeroGeneGroup, () => {}),
  ];

  private seats: Seats = {};
  /** Whose drawn group the player has declined. The server isn't told: its next one takes the place of this one. */
  private readonly declined = new Set<number>();
  private putSeat = HeroTrainCell.NONE;
  private visitHeroId = 0;

  get HeroTrainInfos(): Readonly<Seats> {
    return this.seats;
  }

  /** 1 at least, also before the college is built. */
  get collegeLevel(): number {
    return Math.max(ModelMgr.ConsoleModel.getFacilityLevelByID(FacilityType.MILITARY_ACADEMY), 1);
  }

  checkHeroTraining(heroId: number): boolean {
    return Object.values(this.seats).some((seat) => seat.heroId === heroId && isTraining(seat));
  }

  analysisSeatState(seat: HeroTrainInfo | undefined): TrainingSeatState {
    if (!seat) return TrainingSeatState.Empty;
    return this.checkHeroTraining(seat.heroId) ? TrainingSeatState.Working : TrainingSeatState.Employ;
  }

  /** The seat for which the roster chooses a hero. */
  setPutCrewSeatID(cell: HeroTrainCell): void {
    this.putSeat = cell;
  }

  getPutCrewSeatID(): HeroTrainCell {
    return this.putSeat;
  }

  /** The hero whom the gene tabs choose first. */
  setVisitHeroId(heroId: number): void {
    this.visitHeroId = heroId;
  }

  gettVisitHeroId(): number {
    return this.visitHeroId;
  }

  /** A frame of the common atlas. */
  getHeroTypeBgIcon(quality: number): string {
    return `Common_bg_xiao_touxiang_dikuang_0${quality >= HeroQuality.NORMAL && quality <= HeroQuality.LEGEND ? quality : 1}`;
  }

  /** The row with its prices as goods. Level 0 is the college's present one. */
  getMCConfigByLevel(level = 0) {
    const row = ResTableMgr.row(ResTableNames.militaryCollegeCfg, level || this.collegeLevel);
    return {
      heroExp: 0,
      heroExpAssemble: 1,
      ...row,
      cost: paresGameGoods(row?.cost),
      costAssemble: paresGameGoods(row?.costAssemble),
      completeCost: paresGameGoods(row?.completeCost),
    };
  }

  /** By the college's present level, whatever it was when the training began. */
  reckonCostForCompleteTraining(secondsLeft: number): CommonGoodsInfo | undefined {
    const [hourly] = this.getMCConfigByLevel().completeCost;
    return hourly && completionPrice(hourly, secondsLeft);
  }

  updateTrainingInfo(sent: SentSeat): HeroTrainInfo {
    const seat = wholeSeat(sent);
    storeRecord(this.seats, seat.cell, seat);
    EventMgr.emit(CustomEvents.MCEventPushHeroTrainInfo);
    return seat;
  }

  removeTrainingInfo(cell: number): void {
    delete this.seats[cell];
    EventMgr.emit(CustomEvents.MCEventPushHeroTrainInfo);
  }

  onReqMsgPutHeroOnTrainingCell(request: RequestBody<typeof RoutoType.PutHeroOnTrainingCell>): void {
    askOnce(RoutoType.PutHeroOnTrainingCell, request);
  }

  onReqMsgRemoveTrainCellHero(cell: HeroTrainCell): void {
    askOnce(RoutoType.RemoveTrainCellHero, { value: cell });
  }

  onReqMsgTrainHero(request: RequestBody<typeof RoutoType.TrainHero>): void {
    askOnce(RoutoType.TrainHero, request);
  }

  onReqMsgMCImmediateTrain(heroId: number): void {
    askOnce(RoutoType.MCImmediateTrain, { value: heroId });
  }

  /** Tells whether it was sent: a second one would be paid for, and replace a group that nobody has seen. */
  onReqMsgGenerateGeneGroup(heroId: number): boolean {
    return askOnce(RoutoType.GenerateGeneGroup, { value: heroId });
  }

  declineGenes(heroId: number): void {
    this.declined.add(heroId);
  }

  /** The drawn group that the player may still take or leave. */
  offeredGenes({ heroId, heroGene }: HeroInfo): PropMap {
    return this.declined.has(heroId) ? {} : heroGene.reservedGroup;
  }

  onReqMsgReplaceGeneGroup(heroId: number): void {
    askOnce(RoutoType.ReplaceGeneGroup, { value: heroId });
  }

  onReqMsgSetToHistoryGeneGroup(heroId: number): void {
    askOnce(RoutoType.SetToHistoryGeneGroup, { value: heroId });
  }

  onReqMsgUpgradeGeneLevel(heroId: number): void {
    askOnce(RoutoType.UpgradeGeneLevel, { value: heroId });
  }

  /** A training may have ended while the link was lost. */
  private replaceSeats(seats: readonly SentSeat[]): void {
    this.seats = Object.fromEntries(seats.map((seat) => [seat.cell, wholeSeat(seat)]));
    EventMgr.emit(CustomEvents.MCEventPushHeroTrainInfo);
  }

  private storeGene(gene: SentHeroGene): void {
    if (!ModelMgr.PlayerModel.storeGene(gene)) return;
    EventMgr.emit(CustomEvents.MCEventOptimizationNorAttr);
    EventMgr.emit(CustomEvents.MCEventOptimizationStreAttr);
  }
}
