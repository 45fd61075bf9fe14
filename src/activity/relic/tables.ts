import type { ExpeditionCardSkillType, ExpeditionEventType, HeroQuality } from '@/runtime/config/CommonEnum';

export interface ExpeditionCardRow {
  id: number;
  name: number;
  /** What it brings to an exploration. */
  initStar: number;
  quality: HeroQuality;
  /** The hero whose picture it bears. */
  draw: number;
  description: number;

  // For the server alone.
  skillType: ExpeditionCardSkillType;
  /** How often in a hundred the skill works, and how strongly. */
  parameter: readonly [chance: number, strength: number];
  /** How often it works in one exploration; 0 for any number of times. */
  maxNum: number;
  weight: number;
}

export interface ExpeditionEventRow {
  eventId: number;
  eventType: ExpeditionEventType;
  /** Text ids: the line of the report, and the name of the insect or the find. */
  description: number;
  monsterName: number;
  starGot: number;
  starCost: number;

  // For the server alone.
  /** "[[dropId, weight], …]" */
  drop: string;
  weight: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    expeditionCardCfg: ExpeditionCardRow;
    expeditionEventCfg: ExpeditionEventRow;
  }
}
