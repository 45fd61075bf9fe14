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
  /** The path of the sheet that holds the frames. */
  sheet: string;
  /** Frame names, row by row from the top. */
  layers: { name: string; tiles: (string | null)[] }[];
  /** What stands on the tiles, placed from the map's lower left corner. */
  objects?: { frame: string; x: number; y: number; scale?: number; flip?: boolean }[];
}

export interface TiledMapAsset {
  data: TiledMapData;
  sheet: Sheet;
}

/** Draws a map of tiles beneath the node's children; the node takes the map's size. */
export class TiledMap extends Component implements Viewer {
  private readonly ground = new Node('Ground');
  private readonly pieces = new Container({ isRenderGroup: true });
  private shown: TiledMapAsset | null = null;
  private viewed: TextureSource | null = null;

  get map(): TiledMapAsset | null {
    return this.shown;
  }

  set map(map: TiledMapAsset | null) {
    if (map === this.shown) return;
    this.shown = map;
    for (const piece of this.pieces.removeChildren()) piece.destroy();
    if (map) this.lay(map);
    this.view(this.isRunning ? map : null);
  }

  onPixelsBack(): void {
    this.pieces.visible = true;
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
    const source = map?.sheet.source ?? null;
    pictureMemory.turn(this, this.viewed, source);
    this.viewed = source;
    if (source) this.pieces.visible = !pictureMemory.isAway(source);
  }

  private lay({ data, sheet }: TiledMapAsset): void {
    const { columns, rows, tileWidth, tileHeight } = data;
    for (const { tiles } of data.layers) {
      tiles.forEach((frame, index) => {
        const texture = frame && sheet.frame(frame);
        if (!texture) return;
        const [x, y] = [(index % columns) * tileWidth, (Math.floor(index / columns) - rows) * tileHeight];
        this.pieces.addChild(new PixiSprite({ texture, x, y, anchor: 0, width: tileWidth, height: tileHeight }));
      });
    }
    for (const { frame, x, y, scale = 1, flip } of data.objects ?? []) {
      const texture = sheet.frame(frame);
      if (!texture) continue;
      const anchor = texture.defaultAnchor ?? 0.5;
      this.pieces.addChild(
        new PixiSprite({ texture, x, y: -y, anchor, scale: { x: flip ? -scale : scale, y: scale } }),
      );
    }
    this.node.fitContent(columns * tileWidth, rows * tileHeight);
  }
}
