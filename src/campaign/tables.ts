import type { CroplandType, SpecialType, SpecialUnitsType, TacticType } from '@/runtime/config/CommonEnum';
import type { CampaignRecordInfo } from './messages';

export interface CampaignRow {
  id: number;
  /** Text ids. */
  campaignName: number;
  briefing: number;
  /** Picture ids: of the list, and of its fortress. */
  campaignIcon: number;
  look: number;
  /** On the world map. */
  position: readonly [x: string, y: string];
  /** Stamina. */
  costMilitaryOrders: number;
  recommendationLevel: number;
  /** The instance's tiled map. */
  AreaBg: string;
  /** An `npcLegionCfg` id. */
  monsterLegion: number;
  supplyTimes: number;
  /** Drop ids, by stars from 0. */
  reward: readonly string[];
  bgm: number;
  /** The most actions that two, three, four and five stars allow. */
  assessmentParameter: readonly number[];

  // Only the server reads these.
  /** In seconds. */
  timeLimit: number;
  actionLimit: number;
  initialBlockGroup: number;
  initialTactic: readonly number[];
  /** `campaignUnitCfg` ids: what hatches here, and what lies where a unit feigns death. */
  larvaUnit: number;
  corpseUnit: number;
  /** The group of `campaignNpcCfg` that fights here, and the one of its rows who hands out the first tactics. */
  npcGroup: number;
  npcMentor: number;
  /** How the campaign stood before any person came. */
  defaultLog: CampaignLog;
}

export type CampaignLog = Pick<
  CampaignRecordInfo,
  'useTime' | 'joinActors' | 'humanTotalDead' | 'monsterTotalDead' | 'kernelFailNum'
>;

export interface CampaignUnitRow {
  id: number;
  type: CroplandType;
  /** A text id. */
  name: number;
  /** 0 for a corpse. */
  monsterArmyId: number;
  heroExp: number;
  /** The battle's background. */
  scene: string;
  specialUnitType: SpecialUnitsType | 0;
  isShowHpPart: 0 | 1;
  unitCharacteristic: number;
  /** A frame of the atlas `Fortress`. */
  picture: string;
  /** For the server: the percent with which it takes the field. */
  initialTroop: number;
}

export interface CampaignTacticRow {
  id: number;
  /** A text id: the title is the tactic's name. */
  tacticText: number;
  tacticIcon: number;
  tacticType: TacticType;
  /** Rounds, or for a stronger attack the id of its buff in battle. */
  tacticParameter: number;
  buffText: number;
  /** For the server: how long it lasts; 0 for one that acts at once. */
  rounds: number;
}

export interface CharacteristicRow {
  id: number;
  /** A text id with a title. */
  characteristicText: number;
  characteristicIcon: number;
  characteristicType: SpecialType;
  /** Rounds or percent, as its text says. */
  characteristicParameter: number;
  /** A text id with a title, for those that show among the buffs; otherwise 0. */
  buffText: number;
}

export interface CampaignNpcRow {
  id: number;
  group: number;
  npcLegion: number;
  /** For the server: that legion's badge. */
  badgeId: number;
  /** A text id. */
  npcName: number;
  captureBlock: number;
  contribution: number;
}

/** A unit on the field as an instance begins. */
export interface CampaignBlockRow {
  id: number;
  group: number;
  /** The block's id. */
  sequenceNumber: number;
  unitId: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    campaignListCfg: CampaignRow;
    campaignUnitCfg: CampaignUnitRow;
    campaignTacticCfg: CampaignTacticRow;
    campaignCharacteristicCfg: CharacteristicRow;
    campaignNpcCfg: CampaignNpcRow;
    campaignBlockCfg: CampaignBlockRow;
  }
}
