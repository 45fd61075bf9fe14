import type { PlayerState } from '@/player/messages';
import type {
  LegionAuthType,
  LegionPositionType,
  LegionTaskIntegralType,
  LegionTrackType,
  MapAffiliationType,
} from '@/runtime/config/CommonEnum';

export interface LegionPositionRow {
  positionType: LegionPositionType;
  /** A text id. */
  name: number;
  color: string;
  /** A picture id. */
  icon: number;
  /** The positions that its holder may give. */
  appointableIds: readonly LegionPositionType[];
  auths: readonly LegionAuthType[];
  /** What its holder adds to an exploration's chance, in ten-thousandths, and how often a day. */
  supportSuccessRate: number;
  supportTimes: number;
}

export interface LegionLevelRow {
  level: number;
  /** The experience that fills it. */
  exp: number;
  memberNum: number;
  deputyNum: number;
  commanderNum: number;
  eliteNum: number;
  /** Seconds from the order to dissolve until the legion's end. */
  countDown: number;
  /** Text ids of what the level brings. */
  upgradeNotes: readonly number[];
}

export interface LegionBadgeRow {
  badgeId: number;
  /** A picture id. */
  icon: string;
  /** Text id of the slogan that comes with it. */
  manifesto: number;
  /** Whose legions wear it. */
  type: MapAffiliationType;
}

export interface LegionTrackRow {
  trackId: LegionTrackType;
  /** A text id. */
  textFormat: string;
}

export interface LegionAuthsRow {
  authsId: LegionAuthType;
  /** Its place in the table of authorities. */
  index: number;
  text: number;
}

export interface LegionTechRow {
  technologyId: number;
  /** Text ids. */
  name: number;
  description: number;
  initLevel: number;
  maxLv: number;
  /** A picture id. */
  icon: number;
}

export interface LegionTechUpRow {
  /** The technology's id × 100 + the level. */
  id: number;
  technologyId: number;
  level: number;
  /** -1 at the top level. */
  nextLevelNeedLegionFund: number;
  nextLevelNeedLegionLevel: number;
  /** One property, whose key is also its name's text id → its value, such as "30" or "2.5%". */
  basicProperty: Record<number, string>;
  /** For the server: what it adds to every member's properties. */
  props: PlayerState['props'];
}

export interface LegionTaskSourceRow {
  id: number;
  conditions: LegionTaskIntegralType;
  /** The points for doing it once. */
  integral: number;
  /** A text id. */
  tips: number;
  integralMax: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    legionPositionCfg: LegionPositionRow;
    legionLevelCfg: LegionLevelRow;
    legionBadgeCfg: LegionBadgeRow;
    legionTrackCfg: LegionTrackRow;
    legionAuthsCfg: LegionAuthsRow;
    legionTechCfg: LegionTechRow;
    legionTechUpCfg: LegionTechUpRow;
    legionTaskSourceCfg: LegionTaskSourceRow;
  }
}
