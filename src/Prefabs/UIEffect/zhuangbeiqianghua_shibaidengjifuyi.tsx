import { sparkEffect } from '@/goods/equipment/sparkEffect';
import { palette } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';

export default sparkEffect(UIEffect.StrengthenFell, {
  color: palette.alert,
  count: 14,
  size: 11,
  spread: 52,
  lift: -90,
  outline: 0.4,
});
