/*
 * Sparks for a strengthening that changed nothing: few, muted, with a nearly still ring.
 */
import { sparkEffect } from '@/goods/equipment/sparkEffect';
import { palette } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';

export default sparkEffect(UIEffect.StrengthenStayed, {
  color: palette.muted,
  count: 10,
  size: 22,
  spread: 34,
  lift: -30,
  ring: [0.9, 1],
  flash: 16,
});
