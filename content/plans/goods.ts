import { item, material, type Triple } from '@content/goods/notation';

const good =
  (make: typeof item, id: number) =>
  (num = 1): Triple =>
    make(id, num);

// What plans pay, by name.

export const armourPlate = good(item, 123);
export const jumpFuel = good(item, 127);
export const volunteers = good(item, 131);
export const coffee = good(item, 133);
export const hotMeal = good(item, 134);
export const blankOrders = good(item, 135);
export const gemSafe = good(item, 137);
export const heirloom = good(item, 138);
export const landingMedal = good(item, 139);
export const huntersMedal = good(item, 140);
export const overtime = good(item, 153);
export const warrant = good(item, 155);
export const parcel = good(item, 202);
export const expeditionBox = good(item, 204);
export const privateStock = good(item, 205);
export const weaponBox = good(item, 207);
export const armourBox = good(item, 208);
export const partsBox = good(item, 209);
export const eliteLocker = good(item, 210);
export const salvage = good(item, 212);
export const samples = good(item, 213);
export const rations = good(item, 214);
export const serumOfChoice = good(item, 215);
export const captainsKey = good(item, 218);
export const dutyRoster = good(item, 219);
export const toolkit = good(item, 221);
export const repairBox = good(item, 116);
export const geneMaps = good(material, 101);
export const memoryChips = good(material, 114);
export const stabilisers = good(material, 1009);
