/*
 * Makes the gleam behind the welfare button, in the warm colour.
 */
import { gleamEffect } from '@/activity/bar/gleam';
import { palette } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';

export default gleamEffect(UIEffect.WelfareWaits, palette.warm);
