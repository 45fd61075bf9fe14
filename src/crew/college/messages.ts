import type { HeroGene, HeroInfo } from '@/player/messages';
import type { HeroTrainCell, HeroTrainWay } from '@/runtime/config/CommonEnum';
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

declare module '@/player/messages' {
  interface PlayerData {
    /** By seat; an empty seat has no entry. */
    heroTrainInfos: Record<number, HeroTrainInfo>;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    PutHeroOnTrainingCell: { request: { heroId: number; cell: HeroTrainCell }; reply: HeroTrainInfo };
    /** `value` is the seat. */
    RemoveTrainCellHero: { request: { value: number }; reply: { value: number } };
    TrainHero: { request: { heroId: number; trainWay: HeroTrainWay }; reply: HeroTrainInfo };
    PushHeroTrainInfo: { push: HeroTrainInfo };

    // `value` is the hero.
    MCImmediateTrain: { request: { value: number }; reply: HeroTrainInfo };
    GenerateGeneGroup: { request: { value: number }; reply: HeroGene };
    ReplaceGeneGroup: { request: { value: number }; reply: HeroGene };
    SetToHistoryGeneGroup: { request: { value: number }; reply: HeroGene };
    UpgradeGeneLevel: { request: { value: number }; reply: HeroInfo };
    PushHeroGeneGroup: { push: HeroGene };
  }
}
