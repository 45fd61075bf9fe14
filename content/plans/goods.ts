import { item, material, type Triple } from '@content/goods/notation';

const good =
  (make: typeof item, id: number) =>
  (num = 1): Triple =>
    make(id, num);

// What plans pay, by name.
export const coffee = good(item, 133);
export const hotMeal = good(item, 134);
export const weaponBox = good(item, 207);
export const armourBox = good(item, 208);
export const partsBox = good(item, 209);
export const geneMaps = good(material, 101);
export const memoryChip = good(material, 114);
