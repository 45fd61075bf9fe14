import type { FacilityType } from '@/runtime/config/CommonEnum';
import type { GoodsTriple } from '@/runtime/rules/goods';

export interface MilitaryCollegeRow {
  facilityId: FacilityType;
  level: number;
  /** What one normal training gives. */
  heroExp: number;
  /** The price of any training: energy, then alloy. */
  cost: GoodsTriple;
  /** What the second way costs on top, and by how much it multiplies the experience. */
  costAssemble: GoodsTriple;
  heroExpAssemble: number;
  geneLevelLimit: number;
  /** The bounds of a new gene bonus, as texts "[[science, bound], …]". */
  geneOptimizeMax: string;
  geneOptimizeMin: string;
  /** The price of skipping one hour of a training. */
  completeCost: GoodsTriple;
}

export interface GeneOptimizeRow {
  /** Which optimisation of the day. The last row holds for all later ones. */
  num: number;
  cost: GoodsTriple;
}

/** A training that is cancelled between these shares of its time gives that share of its price back; all in percent. */
export interface ReturnProportionRow {
  cancelLower: number;
  cancelUpper: number;
  returnProportion: number;
}

declare module '@/runtime/config/Tables' {
  interface Tables {
    militaryCollegeCfg: MilitaryCollegeRow;
    geneOptimizeCfg: GeneOptimizeRow;
    returnProportionCfg: ReturnProportionRow;
  }
}
