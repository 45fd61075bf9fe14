import type { SentHero, SentHeroGene } from '@/player/messages';
import type { HeroTrainCell, HeroTrainWay } from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';
import type { QueueInfo } from '@/starship/messages';

/** A training seat with the hero on it. */
export interface HeroTrainInfo {
  cell: HeroTrainCell;
  heroId: number;
  /** The college's level when the training began. 0 while none runs, which stands for the present level. */
  level: number;
  /** Of the running or the last training. */
  trainWay: HeroTrainWay;
  /** The experience that the hero has had of that training. */
  expGot: number;
  /** The experience that came with this record. */
  curExpGot: number;
  /** Its `endTime` is 0 while the hero only sits there. */
  queueInfo: QueueInfo;
}

/** The queue may be missing while no training runs. */
export type SentSeat = Sent<HeroTrainInfo, 'queueInfo'>;

declare module '@/player/messages' {
  interface PlayerData {
    /** By seat; an empty seat has no entry. */
    heroTrainInfos?: Record<number, SentSeat>;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    PutHeroOnTrainingCell: { request: { heroId: number; cell: HeroTrainCell }; reply: SentSeat };
    /** `value` is the seat. */
    RemoveTrainCellHero: { request: { value: number }; reply: { value: number } };
    TrainHero: { request: { heroId: number; trainWay: HeroTrainWay }; reply: SentSeat };
    PushHeroTrainInfo: { push: SentSeat };

    // `value` is the hero.
    MCImmediateTrain: { request: { value: number }; reply: SentSeat };
    GenerateGeneGroup: { request: { value: number }; reply: SentHeroGene };
    ReplaceGeneGroup: { request: { value: number }; reply: SentHeroGene };
    SetToHistoryGeneGroup: { request: { value: number }; reply: SentHeroGene };
    UpgradeGeneLevel: { request: { value: number }; reply: SentHero };
    PushHeroGeneGroup: { push: SentHeroGene };
  }
}
