/*
 * Builds a wire that plays one of two effects when a reply arrives, chosen by its `ok`; an outcome
 * without an effect stays silent.
 */
import type { EffectType } from '@/runtime/config/SoundEnum';
import type { Route } from '@/runtime/net/Messages';
import { onMessage, type Wire } from '@/runtime/wiring';
import { SoundManager } from './SoundManager';

/** The sound with which a reply arrives. */
export function soundOnRoute(route: Route, sounds: { accepted?: EffectType; refused?: EffectType }): Wire {
  return onMessage(route, ({ ok }) => {
    const effect = ok ? sounds.accepted : sounds.refused;
    if (effect) SoundManager.playEffectByID(effect);
  });
}
