import { sparkEffect } from '@/goods/equipment/sparkEffect';
import { palette } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';

export default sparkEffect(UIEffect.StrengthenStayed, {
  color: palette.soft,
  count: 8,
  size: 5,
  spread: 34,
  lift: -30,
  outline: 1,
});
