import { LocationSetType } from '@/runtime/config/ClientEnum';
import type { AllTables } from '@/runtime/config/Tables';
import type { CampaignRow } from '@/campaign/tables';

export const MAX_STARS = 5;
export const MAX_TACTICS = 3;
export const FALLEN_PER_TACTIC = 3;

// In percent of the whole force.
export const FULL = 100;
export const SUPPLY = 50;
export const TREATMENT = 30;
export const SACRIFICE = 20;
export const RAID = 8;
/** Of a battle's losses, these stay away; the others are back for the next. */
export const WEAR = 60;

export const blockLocations = ({ locationSetCfg }: Pick<AllTables, 'locationSetCfg'>) =>
  locationSetCfg.filter(({ id }) => id === LocationSetType.Campaign);

/** Of a victory after so many actions. */
export const starsAfter = ({ assessmentParameter }: CampaignRow, actions: number): number =>
  1 + assessmentParameter.filter((most) => actions <= most).length;

/** The most actions after which a victory still earns so many stars. */
export const actionsFor = ({ assessmentParameter }: CampaignRow, stars: number): number | undefined =>
  assessmentParameter[stars - 2];
