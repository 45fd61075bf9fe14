import { storage, type KeyValueStore } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';

const own = (key: string) => `${key} ${ModelMgr.PlayerModel.getPlayerData()?.uid}`;

/** What this device keeps for the player, apart from others who play on it. */
export const ownStorage: KeyValueStore = {
  getItem: (key) => storage.getItem(own(key)),
  setItem: (key, value) => storage.setItem(own(key), value),
  removeItem: (key) => storage.removeItem(own(key)),
};
