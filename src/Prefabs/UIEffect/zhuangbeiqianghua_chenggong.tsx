import { sparkEffect } from '@/goods/equipment/sparkEffect';
import { palette } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';

export default sparkEffect(UIEffect.StrengthenRose, {
  color: palette.warm,
  count: 22,
  size: 6,
  spread: 64,
  lift: 56,
  outline: 1.7,
});
