/*
 * Makes the gleam behind the events button, in violet.
 */
import { gleamEffect } from '@/activity/bar/gleam';
import { UIEffect } from '@/ui/UIEffect';

export default gleamEffect(UIEffect.EventsWait, '#b06cf5');
