import { storage } from '@/engine';

/** The player's sound settings with their defaults; each is stored on the device, as JSON, under its name. */
const DEFAULTS = { musicOffOrOn: true, musicVolume: 1, mEffOffOrOn: true, mEffVolume: 1 };

export type SoundSettings = typeof DEFAULTS;

export function readSoundSetting<K extends keyof SoundSettings>(key: K): SoundSettings[K] {
  try {
    const stored = JSON.parse(storage.getItem(key) ?? '');
    return typeof stored === typeof DEFAULTS[key] ? stored : DEFAULTS[key];
  } catch {
    return DEFAULTS[key];
  }
}

export function writeSoundSetting<K extends keyof SoundSettings>(key: K, value: SoundSettings[K]): void {
  storage.setItem(key, JSON.stringify(value));
}
