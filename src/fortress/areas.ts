/*
 * Gives each fortress area its texts, and picks its ground and music from the fortress's table
 * row.
 */
import { FortressViewType } from '@/runtime/config/ClientEnum';
import { MapAffiliationType } from '@/runtime/config/CommonEnum';
import { FortressText } from './FortressText';
import type { FortressInside } from './tables';

const { LiveArea, AlloyArea, EnergyArea, Monster } = FortressViewType;

/**
 * Both resource areas spread this in, so a change here reaches the two of them.
 */
const collecting = { help: FortressText.AboutCollecting, back: FortressText.BackToShip };

export const AREA_TEXTS = {
  [LiveArea]: { name: FortressText.Houses, help: FortressText.AboutHouses, back: FortressText.Back },
  [AlloyArea]: { name: FortressText.AlloyArea, ...collecting },
  [EnergyArea]: { name: FortressText.EnergyArea, ...collecting },
  [Monster]: { name: FortressText.MonsterArea, help: FortressText.AboutHunting, back: FortressText.Back },
};

export const isResourceArea = (area: FortressViewType): boolean => area === AlloyArea || area === EnergyArea;

/**
 * The holder matters only for the living area: AlloyArea held by MONSTER still gets resAreaBg,
 * while LiveArea gets liveZergAreaBg. The two resource areas share one ground and one piece of
 * music.
 */
export function sceneryOf(fortress: FortressInside, area: FortressViewType, holder: MapAffiliationType) {
  if (isResourceArea(area)) return { ground: fortress.resAreaBg, music: fortress.collectionAreaBgm };
  if (area === Monster) return { ground: fortress.monsterAreaBg, music: fortress.monsterAreaBgm };
  return holder === MapAffiliationType.MONSTER
    ? { ground: fortress.liveZergAreaBg, music: fortress.zergAreaBgm }
    : { ground: fortress.liveAreaBg, music: fortress.humanAreaBgm };
}
