import { expect, test, vi } from 'vitest';
import { MemoryStore } from '../MemoryStore';
import { RoomyStore } from './RoomyStore';

test('a value that finds no room holds until it is saved after all, or removed', () => {
  const lasting = new MemoryStore();
  const store = new RoomyStore(lasting);
  const values = () => [store.getItem('volume'), lasting.getItem('volume')];
  const setWhileFull = (value: string) => {
    vi.spyOn(lasting, 'setItem').mockImplementationOnce(() => {
      throw new DOMException('Full', 'QuotaExceededError');
    });
    store.setItem('volume', value);
  };

  store.setItem('volume', '1');
  setWhileFull('2');
  expect(values()).toEqual(['2', '1']);
  store.setItem('volume', '3');
  expect(values()).toEqual(['3', '3']);
  setWhileFull('4');
  store.removeItem('volume');
  expect(values()).toEqual([null, null]);
});
