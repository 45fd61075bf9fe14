/*
 * Turns the name of an interface effect into a prefab that plays its frame sheet. One loader
 * serves the whole table: it looks the name up, fetches the sheet and wraps it. A new effect needs
 * an entry here as well as its sheet.
 */
import { assets, Prefab, sheetAnimation } from '@/engine';
import { UIEffect } from '@/ui/UIEffect';

/** Prefab name → its frame sheet under `Sheets/effects`. */
const SHEETS: Partial<Record<string, string>> = {
  [UIEffect.Identify]: 'identify',
  [UIEffect.RewardRays]: 'rewardRays',
  [UIEffect.QualityWhite]: 'qualityWhite',
  [UIEffect.QualityBlue]: 'qualityBlue',
  [UIEffect.QualityPurple]: 'qualityPurple',
  [UIEffect.QualityGold]: 'qualityGold',
  [UIEffect.RewardBurst]: 'rewardBurst',
  [UIEffect.HeroPlaced]: 'heroPlaced',
  [UIEffect.CardRare]: 'cardRare',
  [UIEffect.CardEpic]: 'cardEpic',
  [UIEffect.CardLegend]: 'cardLegend',
  [UIEffect.ValuesRisen]: 'valuesRisen',
  [UIEffect.Optimise]: 'optimise',
  [UIEffect.NumbersRise]: 'numbersRise',
  [UIEffect.SpecialTraining]: 'specialTraining',
  [UIEffect.StarBurst]: 'starBurst',
  [UIEffect.Explosion]: 'bigExplosion',
  [UIEffect.LevelUp]: 'levelUp',
};

/** The effects of the interface: an `Animation` each, which its host plays. */
export default async function effectPrefab(name: string): Promise<Prefab> {
  // The table is partial, so a name without an entry gives undefined and is refused before
  // anything is fetched.
  const sheetName = SHEETS[name];
  if (!sheetName) throw new Error(`There is no effect ${name}`);
  // Fetched before the prefab exists, since its factory is synchronous and cannot wait.
  const sheet = await assets.sheet.fetch(`Sheets/effects/${sheetName}`);
  return new Prefab(name, () => sheetAnimation(sheet));
}
