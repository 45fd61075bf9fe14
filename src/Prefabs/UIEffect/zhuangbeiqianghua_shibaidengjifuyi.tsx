/*
 * Sparks for a strengthening that lost ground: alert-coloured, sinking, with a shrinking ring.
 */
import { sparkEffect } from '@/goods/equipment/sparkEffect';
import { palette } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';

export default sparkEffect(UIEffect.StrengthenFell, {
  color: palette.alert,
  count: 24,
  size: 24,
  spread: 52,
  lift: -70,
  ring: [1.8, 0.2],
  flash: 56,
});
