/*
 * Defines how a place on the map looks for each kind of place and each possible holder. Every pair
 * of kind and holder gets one row with a picture, an icon and a frame, and `looksOf` hands a
 * kind's three row ids to the map rows. Ids are computed from positions, so the order of `KINDS`
 * and `BARS` is part of the data.
 */
import { keyed, pictures } from '@content/define';
import { references, to } from '@content/references';
import { ResTableNames } from '@/runtime/config/ResTableNames';

const FIRST_LOOK = 101;
const PICTURES = 9810000;

/** In the order of `MapAffiliationType`: the garrison, the insects, a legion. */
const BARS = ['jianzhu', 'chongzu', 'renlei'];

/**
 * The garrison and a legion share the human picture of a planet and differ by icon and frame.
 */
const planet = (number: string) => ({
  art: [`fortress_human_${number}`, `fortress_zerg_${number}`, `fortress_human_${number}`],
  icon: ['renlei', 'chongzu02', 'renlei02'],
});
/**
 * An asteroid looks the same whoever holds it; only icon and frame tell the holder.
 */
const asteroid = (ore: string) => ({
  art: BARS.map(() => `lode_${ore}`),
  icon: ['hejing', 'chongzu02', 'renlei02'],
});

const KINDS = {
  alloy: asteroid('alloy'),
  energy: asteroid('energy'),
  post: { art: ['posts_human', 'posts_zerg', 'posts_human'], icon: ['renlei02', 'chongzu02', 'renlei02'] },
  moon: planet('01'),
  earth: planet('04'),
  sand: planet('02'),
  ice: planet('03'),
};

/**
 * Three ids in a row belong to a kind: alloy has 101 to 103, energy 104 to 106. A kind inserted in
 * the middle of `KINDS` shifts the ids of those after it.
 */
const lookId = (kind: string, holder: number) => FIRST_LOOK + BARS.length * Object.keys(KINDS).indexOf(kind) + holder;

export const looksOf = (kind: keyof typeof KINDS): string[] => BARS.map((_, holder) => String(lookId(kind, holder)));

export default [
  ...Object.entries(KINDS).flatMap(([kind, { art, icon }]) =>
    BARS.flatMap((bar, holder) => {
      const id = lookId(kind, holder);
      // Look 114 (earth, held by the insects) gets the pictures 9810114, 9810314 and 9810514. The
      // blocks lie 200 apart, so they don't overlap while look ids span fewer than 200.
      const row = { id, artResources: PICTURES + id, iconResources: PICTURES + 200 + id, frame: PICTURES + 400 + id };
      return [
        keyed(ResTableNames.mapTypeCfg, 'id', [row]),
        pictures({
          [row.artResources]: `WorldMap_${art[holder]}`,
          [row.iconResources]: `WorldMap_icon_${icon[holder]}`,
          [row.frame]: `WorldMap_ui_${bar}`,
        }),
      ];
    }),
  ),
  references(ResTableNames.mapTypeCfg, {
    artResources: to.pictureOf(to.frame('Atlas/WorldMapItem')),
    iconResources: to.pictureOf(to.frame('Atlas/WorldMap')),
    frame: to.pictureOf(to.frame('Atlas/WorldMap')),
  }),
];
