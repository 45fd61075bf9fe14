/*
 * Checks the assembled facility tables as a player would meet them. The tables are loaded once and
 * shared by the tests, which read them without changing them. One test climbs through the upgrades
 * to prove that no prerequisite or price blocks the way, one pins the pace of the ship's own
 * levels, and one looks for upgrades that would show no gain.
 */
import { expect, it } from 'vitest';
import { baseProps } from '@/player/rules/economy';
import { FacilityType, InteriorType } from '@/runtime/config/CommonEnum';
import { DAY, MINUTE } from '@/runtime/rules/time';
import { prerequisitesOf } from '@/starship/rules/upgrades';
import type { FacilityLevelRow } from '@/starship/tables';
import { loadContent } from '@content/load';
import { facilitiesAboard } from '@server/features/starship/facilities';

const tables = await loadContent();
const aboard = facilitiesAboard({ tables });
const shipLevels = tables.facilityCfg[FacilityType.STAR_SHIP]?.facilityUpCfg ?? {};

it('can be climbed to the last level of everything, on what the store holds', () => {
  const levels: Record<number, number> = { [FacilityType.STAR_SHIP]: 1 };
  const levelOf = (id: number) => levels[id] ?? 0;
  const storeRows = tables.facilityCfg[FacilityType.RESOURCE_STORE]?.facilityUpCfg;
  // The base capacity is taken at player level 1 throughout, even once the ship has climbed, so
  // the store has to provide the growth.
  const room = () =>
    (baseProps(tables, 1)[InteriorType.CAPACITY] ?? 0) +
    (storeRows?.[levelOf(FacilityType.RESOURCE_STORE)]?.props[InteriorType.CAPACITY] ?? 0);
  // Past the last level next is undefined, which ends that facility's climb. Alloy and energy are
  // each held against the same capacity, so comparing the dearer of the two is enough.
  const canStart = (next: FacilityLevelRow | undefined) =>
    next &&
    Math.max(next.alloy, next.energy) <= room() &&
    prerequisitesOf(next).every(({ facilityId, level }) => levelOf(facilityId) >= level);
  const nextToRise = () => aboard.find(({ key, facilityUpCfg }) => canStart(facilityUpCfg[levelOf(key) + 1]));

  // Taking the first facility that can rise is enough, whatever the order: levels never fall, so a
  // prerequisite once met stays met. A deadlock ends the loop early and shows up below as a level
  // short of maxLv.
  for (let rising = nextToRise(); rising; rising = nextToRise()) levels[rising.key] = levelOf(rising.key) + 1;
  expect(levels).toEqual(Object.fromEntries(aboard.map(({ key, maxLv }) => [key, maxLv])));
});

it('lets the ship begin with minutes and end with days', () => {
  expect(shipLevels[2]).toMatchObject({ takeTime: 140, energy: 6000, alloy: 15_000, prepositionId: {} });
  expect(shipLevels[5]?.takeTime).toBeLessThan(20 * MINUTE);
  expect(shipLevels[60]?.takeTime).toBeGreaterThan(2 * DAY);
});

it('has no level that changes nothing', () => {
  // Joins the shown values of a level and compares them with the level before, so one changing
  // line is enough. Level 1 is compared with an empty string, which also catches a facility that
  // shows nothing at all.
  const idle = aboard.flatMap(({ key, facilityUpCfg }) =>
    Object.values(facilityUpCfg)
      .map(({ basicProperty }) => Object.values(basicProperty).join())
      .flatMap((shown, index, all) => (shown === (all[index - 1] ?? '') ? `${key} at ${index + 1}` : [])),
  );
  expect(idle).toEqual([]);
});
