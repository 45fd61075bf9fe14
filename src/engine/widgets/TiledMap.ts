import { Container, Sprite as PixiSprite, type TextureSource } from 'pixi.js';
import { pictureMemory, type Viewer } from '../assets/pictureMemory';
import type { Sheet } from '../assets/Sheet';
import { Component } from '../core/Component';
import { Node } from '../core/Node';

export interface TiledMapData {
  columns: number;
  rows: number;
  tileWidth: number;
  tileHeight: number;
  /** The paths of the sheets that hold the frames. */
  sheets: string[];
  /** Frame names, row by row from the top. */
  layers: { name: string; tiles: (string | null)[] }[];
  /** What stands on the tiles, placed from the map's lower left corner. */
  objects?: { frame: string; x: number; y: number; scale?: number; flip?: boolean }[];
}

export interface TiledMapAsset {
  data: TiledMapData;
  sheets: Sheet[];
}

/**
 * Draws a map of tiles beneath the node's children; the node takes the map's size. Of a map with several sheets, each
 * frame shows one more: all at once would reach the graphics card in a single long frame.
 */
export class TiledMap extends Component implements Viewer {
  private readonly ground = new Node('Ground');
  private readonly pieces = new Container<PixiSprite>({ isRenderGroup: true });
  private shown: TiledMapAsset | null = null;
  /** The sheets of the map while it is in view. */
  private viewed: TextureSource[] = [];
  /** Those that have been drawn and not gone away since. */
  private drawn: TextureSource[] = [];

  get map(): TiledMapAsset | null {
    return this.shown;
  }

  set map(map: TiledMapAsset | null) {
    if (map === this.shown) return;
    this.shown = map;
    this.drawn = [];
    for (const piece of this.pieces.removeChildren()) piece.destroy();
    if (map) this.lay(map);
    this.view(this.isRunning ? map : null);
  }

  /** The next frame draws what has come. */
  onPixelsBack(): void {}

  override lateUpdate(): void {
    const next = this.viewed.find((source) => !this.drawn.includes(source) && !pictureMemory.isAway(source));
    if (next) this.draw([...this.drawn, next]);
  }

  protected override onAttach(): void {
    this.ground.zIndex = Number.MIN_SAFE_INTEGER;
    this.ground.insets = { left: 0, bottom: 0 };
    this.ground.view.addChild(this.pieces);
    this.node.addChild(this.ground);
  }

  protected override onEnable(): void {
    this.view(this.shown);
  }

  protected override onDisable(): void {
    this.view(null);
  }

  protected override onDestroy(): void {
    this.map = null;
    this.pieces.disableRenderGroup();
  }

  private view(map: TiledMapAsset | null): void {
    const sources = map?.sheets.map((sheet) => sheet.source) ?? [];
    for (const source of this.viewed) if (!sources.includes(source)) pictureMemory.turn(this, source, null);
    for (const source of sources) if (!this.viewed.includes(source)) pictureMemory.turn(this, null, source);
    this.viewed = sources;
    this.draw(this.drawn.filter((source) => !pictureMemory.isAway(source)));
    this.lateUpdate();
  }

  private draw(sheets: TextureSource[]): void {
    this.drawn = sheets;
    for (const piece of this.pieces.children) piece.visible = sheets.includes(piece.texture.source);
  }

  private lay({ data, sheets }: TiledMapAsset): void {
    const { columns, rows, tileWidth, tileHeight } = data;
    const frameNamed = (name: string) => sheets.map((sheet) => sheet.frame(name)).find(Boolean);
    for (const { tiles } of data.layers) {
      tiles.forEach((frame, index) => {
        const texture = frame && frameNamed(frame);
        if (!texture) return;
        const [x, y] = [(index % columns) * tileWidth, (Math.floor(index / columns) - rows) * tileHeight];
        this.pieces.addChild(new PixiSprite({ texture, x, y, anchor: 0, width: tileWidth, height: tileHeight }));
      });
    }
    for (const { frame, x, y, scale = 1, flip } of data.objects ?? []) {
      const texture = frameNamed(frame);
      if (!texture) continue;
      const anchor = texture.defaultAnchor ?? 0.5;
      this.pieces.addChild(
        new PixiSprite({ texture, x, y: -y, anchor, scale: { x: flip ? -scale : scale, y: scale } }),
      );
    }
    this.node.fitContent(columns * tileWidth, rows * tileHeight);
  }
}
