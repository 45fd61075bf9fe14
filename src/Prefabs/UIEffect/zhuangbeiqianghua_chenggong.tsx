/*
 * Sparks for a strengthening that rose: many, wide and lifted, with a growing ring.
 */
import { sparkEffect } from '@/goods/equipment/sparkEffect';
import { palette } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';

export default sparkEffect(UIEffect.StrengthenRose, {
  color: palette.warm,
  count: 32,
  size: 26,
  spread: 76,
  lift: 30,
  ring: [0.4, 2.2],
  flash: 96,
});
