import { SpecialType } from '@/runtime/config/CommonEnum';
import { Tactic } from './tactics';

const { Aid, Feint, Barrage, Salvo, Blink, Wall, LastCharge } = Tactic;

/**
 * The blocks, from the middle of the screen. Those that touch are neighbours:
 *
 *         7       11
 *     3       8       12
 *         4       9
 *     1       5       10
 *         2       6
 */
// prettier-ignore
export const BLOCKS = [
  [-323, -99], [-158, -196], [-316, 86], [-150, -6], [14, -94], [195, -184],
  [-155, 178], [9, 86], [180, 2], [344, -100], [173, 182], [335, 93],
] as const;

interface Field {
  /** A letter of `KINDS` for each block, or a dot. */
  units: string;
  /** The leader's. */
  trait?: SpecialType;
  tactics: Tactic[];
  /** The actions of its best line, which five stars ask for. `balance.test.ts` tells when a change has moved it. */
  par: number;
}

/** The first six bring in the characteristics, one or two at a time. */
// prettier-ignore
export const FIELDS: readonly Field[] = [
  { units: 'wllB....H..Q', tactics: [Aid, Barrage, LastCharge], par: 4 },
  { units: 'l.Hw.lwMB.lQ', tactics: [Aid, Blink], trait: SpecialType.STRONG, par: 6 },
  { units: 'FlB.s.lwHF.Q', tactics: [Barrage, LastCharge], trait: SpecialType.EXPENSIVE, par: 8 },
  { units: 'wJ.GRlsBl.HQ', tactics: [Wall, Blink, LastCharge], trait: SpecialType.CLEAN_TACTIC, par: 8 },
  { units: 'LlBRM.BsF.wQ', tactics: [Salvo, Feint], trait: SpecialType.MEMORY, par: 9 },
  { units: 'AwHlBlF.RMsQ', tactics: [Wall, Aid, LastCharge], trait: SpecialType.RAGE, par: 9 },
  { units: 'H.lBsHGlBRwQ', tactics: [Feint, Barrage, Blink], trait: SpecialType.LATER_BORN, par: 8 },
  { units: 'RAwMlBJsFlGQ', tactics: [Wall, Salvo, LastCharge], trait: SpecialType.REBIRTH, par: 11 },
  { units: 'FBlHR.LBMlJQ', tactics: [Blink, Barrage], trait: SpecialType.LATER_BORN, par: 8 },
  { units: 'JlFBGRBsHLlQ', tactics: [Feint, Salvo, LastCharge], trait: SpecialType.MEMORY, par: 9 },
  { units: 'BRAFMlHGBsFQ', tactics: [Wall, Blink, Aid], trait: SpecialType.EXPENSIVE, par: 11 },
  { units: 'HFBMRAJBGLHQ', tactics: [Feint, Wall, LastCharge], trait: SpecialType.REBIRTH, par: 12 },
];
