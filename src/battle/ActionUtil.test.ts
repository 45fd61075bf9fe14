import { expect, test } from 'vitest';
import { LifeFormType } from '@/runtime/config/CommonEnum';
import { getSoldierDamageBuffData } from './ActionUtil';

const { BIOLOGICAL, MECHANIES } = LifeFormType;

test.each([
  [BIOLOGICAL, 2, 0.9, 0, ''],
  [BIOLOGICAL, 2, 0.875, 0, 'Eff_OrganismDamageBuff1'],
  [BIOLOGICAL, 2, 0.7, 0, 'Eff_OrganismDamageBuff2'],
  [MECHANIES, 2, 0.1, 1, 'Eff_MachineDamageBuff3'],
  [MECHANIES, 2, 0.5, -1, ''],
  [MECHANIES, 4, 0.6, 1, 'Eff_MachineDamageBuff1'],
  [MECHANIES, 4, 0.2, 3, ''],
  [MECHANIES, 4, 0, -1, ''],
  [MECHANIES, 4, 1.1, -1, ''],
  [MECHANIES, 8, 0.51, -1, ''],
])('life form %i with %i figures at %f: figure %i smokes with "%s"', (life, figures, ratio, index, name) => {
  expect(getSoldierDamageBuffData(life, figures, ratio)).toEqual({ curDamageIndex: index, curDamageEffectName: name });
});
