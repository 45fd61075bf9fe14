import type { HeroRecruitInfo, RewardInfo } from '@/goods/messages';
import type { RecruitType } from '@/runtime/config/CommonEnum';
import type { Sent } from '@/runtime/rules/bodies';

/** A limited offer that is open. */
export interface PromptRecruitInfo {
  type: RecruitType.PROMPT;
  number: number;
  /** The pulls made so far. */
  count: number;
  maxCount: number;
  closeTime: number;
}

export interface RecruitInfo {
  /** 1 under the number of each fixed offer that was taken. */
  fixRecruit: Record<number, number>;
  promptRecruitInfos: PromptRecruitInfo[];
  /** The numbers of the limited offers that have ended. */
  promptClosed: number[];
}

export interface RecruitResult {
  type: RecruitType;
  number: number;
  /** The cards, in the order of drawing. */
  heroRecruitInfos: HeroRecruitInfo[];
}

/** A hero who was granted comes from no offer, and his goods follow him. */
export interface GrantedHero extends Omit<RecruitResult, 'number'> {
  rewardList: RewardInfo[];
}

declare module '@/player/messages' {
  interface PlayerData {
    recruitInfo?: Partial<RecruitInfo>;
  }
}

declare module '@/runtime/net/Messages' {
  interface Messages {
    RecruitCrew: {
      request: { recruitType: RecruitType; number: number };
      reply: Sent<RecruitResult, 'heroRecruitInfos'>;
    };
    PushPromptRecruitOpen: { push: PromptRecruitInfo };
    PushPromptRecruitClose: { push: { number: number } };
    pushPromptRecruitChange: { push: PromptRecruitInfo };
  }
}
