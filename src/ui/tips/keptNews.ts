import { trustMarkup, type Markup } from '@/engine';
import { ownStorage } from '@/ui/ownStorage';

const KEY = 'keptNews';

/** News that outlives a lost link, and the page too, until the player has been told. */
export const keptNews = {
  keep: (text: Markup): void => ownStorage.setItem(KEY, text),
  drop: (): void => ownStorage.removeItem(KEY),
  read(): Markup | undefined {
    const text = ownStorage.getItem(KEY);
    return text ? trustMarkup(text) : undefined;
  },
};
