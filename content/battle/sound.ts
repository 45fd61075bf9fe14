/*
 * Wraps a sound's name as the list of ids that rows hold.
 */
import type { SoundList } from '@/battle/tables';
import { EffectType } from '@/runtime/config/SoundEnum';

export type SoundName = keyof typeof EffectType;

/**
 * Without a name the list is empty.
 */
export const sound = (name?: SoundName): SoundList => (name ? [EffectType[name]] : []);
