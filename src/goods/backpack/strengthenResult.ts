/*
 * Turns a change of level into one of three outcomes, plays its sound and gives back what the
 * views need to show it.
 */
import { EffectType } from '@/runtime/config/SoundEnum';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { BackpackText } from './BackpackText';

export enum StrengthenShowType {
  Rose = 1,
  Stayed = 2,
  Fell = 3,
}

export interface EquipStrengthenResult {
  text: string;
  isSuccess: boolean;
  showType: StrengthenShowType;
}

const { Rose, Stayed, Fell } = StrengthenShowType;

const OUTCOMES = {
  [Rose]: { text: BackpackText.StrengthenRose, sound: EffectType.enhancement_success },
  [Stayed]: { text: BackpackText.StrengthenStayed, sound: EffectType.enhancement_fail },
  [Fell]: { text: BackpackText.StrengthenFell, sound: EffectType.enhancement_relegation },
};

/** Plays the outcome's sound and returns its words. */
export function announceStrengthening(levelsGained: number): EquipStrengthenResult {
  // A gain of 1 gives `Rose`, 0 gives `Stayed` and -1 gives `Fell`. Only the sign counts, so a
  // fall of 3 reads like a fall of 1.
  const showType = levelsGained > 0 ? Rose : levelsGained < 0 ? Fell : Stayed;
  const { text, sound } = OUTCOMES[showType];
  SoundManager.playEffectByID(sound);
  return { text: caption(text), isSuccess: showType === Rose, showType };
}
