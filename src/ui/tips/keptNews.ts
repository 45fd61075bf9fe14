import { storage, trustMarkup, type Markup } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';

const key = () => `keptNews ${ModelMgr.PlayerModel.getPlayerData()?.uid}`;

/** News that outlives a lost link, and the page too, until the player has been told. */
export const keptNews = {
  keep: (text: Markup): void => storage.setItem(key(), text),
  drop: (): void => storage.removeItem(key()),
  read(): Markup | undefined {
    const text = storage.getItem(key());
    return text ? trustMarkup(text) : undefined;
  },
};
