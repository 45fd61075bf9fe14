/*
 * Holds the three fixed outcomes, each joining a title, a tone, a sound and two picture names, so
 * that views and the fanfare can take one object instead of choosing by result.
 */
import { EffectType } from '@/runtime/config/SoundEnum';
import type { Tone } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/** How a battle or a campaign ended for the player. `flag` and `word` are big pictures. */
export interface Outcome {
  isVictory: boolean;
  title: UIText;
  tone: Tone;
  flag: string;
  word: string;
  sound: EffectType;
}

/**
 * Adds the common prefix: 'shengli' becomes `BigTexture_ui_CommandRoom_bg_shengli`.
 */
const pictures = (flag: string, word: string) => ({
  flag: `BigTexture_ui_CommandRoom_bg_${flag}`,
  word: `BigTexture_ui_CommandRoom_bg_${word}`,
});

export const VICTORY: Outcome = {
  isVictory: true,
  title: UIText.Victory,
  tone: 'warm',
  sound: EffectType.battle_win,
  ...pictures('shengli', 'wenzi01'),
};

export const DEFEAT: Outcome = {
  isVictory: false,
  title: UIText.Defeat,
  tone: 'alert',
  sound: EffectType.battle_lose,
  ...pictures('shibai', 'wenzi02'),
};

/**
 * A draw is no victory either, so `isVictory` alone cannot tell it from a defeat.
 */
export const DRAW: Outcome = {
  isVictory: false,
  title: UIText.Draw,
  tone: 'glow',
  sound: EffectType.battle_draw,
  ...pictures('pingju', 'wenzi03'),
};
