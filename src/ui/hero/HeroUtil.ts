import type { LeaderRow, PictureRegion } from '@/crew/tables';
import type { Point, Rect, Sprite } from '@/engine';
import type { HeroInfo } from '@/player/messages';
import { ResCache } from '@/runtime/assets/ResCache';
import type { AmryShowingPanelType, HeroSortViewType } from '@/runtime/config/ClientEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';

/** A record of the player's, or as little as an id: the tables give the rest. */
export type ShownHero = Pick<HeroInfo, 'heroId'> & Partial<HeroInfo>;

/** One hero, or a list to page through. */
export type HeroDetailPanelParam = { showingPanelType?: AmryShowingPanelType } & (
  { heroId: number } | { heroDatas: readonly ShownHero[]; curIndex: number }
);

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.HeroDetailPanel]: HeroDetailPanelParam;
  }
}

export type SortDirection = 1 | -1;

/** Quality and name order are read from the hero's row, so a player's record can be sorted as it is. */
export interface SortableHero {
  heroId: number;
  level: number;
  /** Puts the hero ahead of all who lack it. */
  sortFirstFlag?: boolean;
}

export interface StripHero extends SortableHero {
  geneLevel: number;
}

export interface HeroSortViewParam {
  type: HeroSortViewType;
  data: readonly StripHero[];
  touchStartCb?: (horizontal: boolean, rows: readonly StripHero[], position: number) => void;
  touchMoveCb?: (location: Point) => void;
  /** Every end of a drag. Without a location the touch was cancelled, and nobody is to be moved. */
  touchCancelCb?: (location: Point | null, heroId: number) => void;
}

/** The lower number comes first. */
type SortKey = (hero: SortableHero) => number;

const rowOf = (heroId: number) => ResTableMgr.row(ResTableNames.heroCfg, heroId);

const byQuality: SortKey = ({ heroId }) => -(rowOf(heroId)?.quality ?? 0);
const byLevel: SortKey = ({ level }) => -level;
const byName: SortKey = ({ heroId }) => rowOf(heroId)?.nameSort ?? 0;
const byId: SortKey = ({ heroId }) => heroId;

const byStanding: SortKey = ({ heroId, sortFirstFlag }) => {
  if (sortFirstFlag) return 0;
  return ModelMgr.PlayerModel.isLineupedHeroId(heroId) ? 1 : 2;
};

function comparing(main: SortKey, dir: SortDirection, ...leading: SortKey[]) {
  const keys: SortKey[] = [...leading, (hero) => dir * main(hero), byQuality, byLevel, byName, byId];
  return (a: SortableHero, b: SortableHero) => keys.reduce((order, key) => order || key(a) - key(b), 0);
}

const heroSort =
  (main: SortKey) =>
  (dir: SortDirection, heroes: SortableHero[]): void =>
    void heroes.sort(comparing(main, dir, byStanding));

const idSort =
  (main: SortKey) =>
  (dir: SortDirection, heroIds: readonly number[]): number[] =>
    heroIds
      .map((heroId) => ({ heroId, level: 0 }))
      .sort(comparing(main, dir))
      .map(({ heroId }) => heroId);

// In place: the flagged heroes first, then those of the lineup in use.
export const sortLv = heroSort(byLevel);
export const sortQuality = heroSort(byQuality);
export const sortNameIndex = heroSort(byName);

// Into a new list, by the heroes' rows alone.
export const sortQualityByHeroId = idSort(byQuality);
export const sortNameIndexByHeroId = idSort(byName);

const wantedCards = new WeakMap<Sprite, number>();

function turn({ node }: Sprite, flip: boolean): void {
  node.scaleX = flip ? -1 : 1;
  node.scaleY = 1;
}

// Head and card are cut from the big picture when the art is made, so a list of heads loads one atlas.

/** Shows the hero's square portrait; an unknown hero leaves the sprite empty. */
export function setHeroIconAddress(heroId: number, sprite: Sprite, flip = false): void {
  const hero = rowOf(heroId);
  wantedCards.delete(sprite);
  sprite.frame = hero ? `HeroHead/${hero.battleHead}` : '';
  if (hero) turn(sprite, flip);
}

/** Shows the hero's half-body card. The picture before it stays until this one has arrived. */
export function setHeroCardAddress(heroId: number, sprite: Sprite, flip = false): void {
  const hero = rowOf(heroId);
  if (!hero) return;
  turn(sprite, flip);
  wantedCards.set(sprite, heroId);
  ResCache.LoadBigTexture(`HeroCard/${hero.draw}`, (_error, texture) => {
    if (sprite.isValid && wantedCards.get(sprite) === heroId) sprite.texture = texture ?? null;
  });
}

/** The path of a hero's big picture. */
export const heroPicture = ({ draw }: Pick<LeaderRow, 'draw'>): string => `Atlas/BigTextures/HeroDraw/${draw}`;

export function getRect(region: PictureRegion): Rect {
  const [x = 0, y = 0, width = 0, height = 0] = region.map((text) => Number.parseInt(text, 10));
  return { x, y, width, height };
}

/** The argument of the hero strip. Only a lineup has use for the drags. */
export const getHeroSortViewParam = (
  type: HeroSortViewType,
  data: readonly StripHero[],
  touchStartCb?: HeroSortViewParam['touchStartCb'],
  touchMoveCb?: HeroSortViewParam['touchMoveCb'],
  touchCancelCb?: HeroSortViewParam['touchCancelCb'],
): HeroSortViewParam => ({ type, data, touchStartCb, touchMoveCb, touchCancelCb });

export const getHeroDetailPanelParam = (heroIds: readonly number[]): { heroId: number }[] =>
  heroIds.map((heroId) => ({ heroId }));
