import type { PlayerState } from '@/player/messages';
import type { TechnologyPanelTabType } from '@/runtime/config/ClientEnum';
import type { TreePiece, TreePieceKind } from '@/starship/rules/research';

/** The id of a facility or a technology → the level that it must have. */
export type LevelsAsked = Readonly<Record<string, string>>;

/** What it takes to reach a level, and what the technology does there. */
export interface TechLevelRow {
  /** Seconds, before the research speed. */
  takeTime: number;
  energy: number;
  alloy: number;
  preposeFacility: LevelsAsked;
  preposeTechnology: LevelsAsked;
  /** The text id of an effect's name → its value as shown. All levels of a technology have the same keys. */
  basicProperty: Readonly<Record<string, string>>;
  /** What those effects add to the ship's properties. */
  props: Readonly<PlayerState['props']>;
}

export interface TechRow {
  technologyId: number;
  /** Text ids. */
  name: number;
  description: number;
  /** `resourceCfg` ids of frames in the atlas `Technology`. */
  icon: number;
  selIcon: number;
  maxLv: number;
  /** By level, from 1. */
  techLevelCfg: Readonly<Record<string, TechLevelRow>>;
}

/** Where a technology's tile stands. Groups, rows and columns count from 1. */
export interface TechPlace {
  type: TechnologyPanelTabType;
  /** The technology id. */
  key: number;
  group: number;
  row: number;
  col: number;
  /** The `techLineCfg` ids of what is drawn for it in its box. */
  show: readonly string[];
}

/** A tab of the tree. */
export interface TechUIRow {
  key: TechnologyPanelTabType;
  /** A text id. */
  name: number;
  /** By technology id. */
  techShowCfg: Readonly<Record<string, TechPlace>>;
}

export interface TechLineRow {
  key: number;
  type: TreePieceKind;
  lineId: TreePiece;
  /** It is lit when all these technologies have their levels. */
  unlock: LevelsAsked;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    techCfg: TechRow;
    techUICfg: TechUIRow;
    techLineCfg: TechLineRow;
  }
}
