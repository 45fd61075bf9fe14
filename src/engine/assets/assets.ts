import { Texture } from 'pixi.js';
import { platform } from '../platform';
import type { TiledMapAsset, TiledMapData } from '../widgets/TiledMap';
import { AssetKind } from './AssetKind';
import { pictureMemory } from './pictureMemory';
import { Sheet, type SheetData } from './Sheet';

async function readSheet(path: string): Promise<Sheet> {
  const [data, source] = await Promise.all([
    platform().readJson<SheetData>(`${path}.json`),
    pictureMemory.read(`${path}.webp`),
  ]);
  return new Sheet(source, data);
}

async function readTiledMap(path: string): Promise<TiledMapAsset> {
  const data = await platform().readJson<TiledMapData>(`${path}.json`);
  return { data, sheets: await Promise.all(data.sheets.map((part) => sheet.fetch(part))) };
}

const readPicture = async (path: string) => new Texture({ source: await pictureMemory.read(`${path}.webp`) });

const sheet = new AssetKind(readSheet, ({ source }) => pictureMemory.release(source));

export const assets = {
  json: new AssetKind<unknown>((path) => platform().readJson(`${path}.json`)),
  picture: new AssetKind(readPicture, ({ source }) => pictureMemory.release(source)),
  sheet,
  sound: new AssetKind((path) => platform().speaker.loadEffect(`${path}.webm`)),
  tiledMap: new AssetKind(readTiledMap),
};

/** Finds "Goods/icon_1", the frame `icon_1` of the atlas at "Atlas/Goods"; `null` when there is no such frame. */
export function loadFrame(frame: string, callback: (texture: Texture | null) => void): void {
  const slash = frame.lastIndexOf('/');
  const name = frame.slice(slash + 1);
  if (slash < 0 || name === '') return callback(null);
  sheet.load(`Atlas/${frame.slice(0, slash)}`, (_error, atlas) => callback(atlas?.frame(name) ?? null));
}
