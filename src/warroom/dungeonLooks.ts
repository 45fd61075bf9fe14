import { ResTableMgr } from '@/runtime/ResTableMgr';
import { insectPicture } from '@/ui/tools/insectPicture';
import type { DungeonData } from './WarRoomModel';

export const enemyPictureOf = ({ Config }: DungeonData): string =>
  insectPicture(ResTableMgr.GetResourceNameByID(Config.icon));

/** Where the dungeon stands on its chapter's page. */
export const placeOf = ({ Config: { coordinate } }: DungeonData) => ({
  x: Number(coordinate[0]),
  y: Number(coordinate[1]),
});
