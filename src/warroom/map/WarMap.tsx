import { Component, component, prefab, TiledMap } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { log } from '@/runtime/log';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { Shade } from '@/ui/kit';
import { CHAPTER_PAGE } from '@/warroom/rules/chapterPage';
import type { ChapterRow } from '@/warroom/tables';

/** Over what lies beyond the page, as wide as a notch. */
const DUSK_WIDTH = 100;

/** One page of the map. It shows one chapter after another. */
export class WarMap extends Component {
  tiles!: TiledMap;
  /** The same ground mirrored, which goes on where the page ends before a notch. */
  beyond!: TiledMap;
  config: ChapterRow | null = null;

  loadConfig(config: ChapterRow): void {
    this.config = config;
    ResCache.LoadTiledMapAsset(ResTableMgr.GetResourceNameByID(config.bg), (error, map) => {
      if (error) log.warn(error);
      if (map && this.isValid && this.config === config) this.tiles.map = this.beyond.map = map;
    });
  }
}

export const warMapPrefab = prefab(WarMap, (page) => (
  <node {...CHAPTER_PAGE} anchorX={0} with={component(TiledMap, { ref: (tiles) => (page.tiles = tiles) })}>
    <TiledMap
      ref={(tiles) => (page.beyond = tiles)}
      {...CHAPTER_PAGE}
      anchorX={0}
      x={2 * CHAPTER_PAGE.width}
      scaleX={-1}
    />
    <Shade side="right" width={DUSK_WIDTH} height={CHAPTER_PAGE.height} anchorX={0} x={CHAPTER_PAGE.width} />
  </node>
));
