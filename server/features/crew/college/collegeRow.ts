import type { MilitaryCollegeRow } from '@/crew/college/tables';
import { FacilityType } from '@/runtime/config/CommonEnum';
import { refuse, type PlayerStep } from '@server/core';
import { facilityLevel } from '@server/features/starship/facilities';
import { CollegeError } from './CollegeError';

/** The row of a level, by default of the college's present one. Refuses while there is no college. */
export const collegeRow = (
  ctx: PlayerStep,
  level = facilityLevel(ctx, FacilityType.MILITARY_ACADEMY),
): MilitaryCollegeRow => ctx.tables.militaryCollegeCfg[level] ?? refuse(CollegeError.NotBuilt);
