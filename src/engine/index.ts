export type { Texture } from 'pixi.js';
export { AssetKind, type AssetCallback } from './assets/AssetKind';
export { assets, loadFrame } from './assets/assets';
export { pictureMemory } from './assets/pictureMemory';
export type { Sheet } from './assets/Sheet';
export { audio } from './audio';
export { startBrowser, type InspectableCanvas } from './browser/startBrowser';
export type { Settable } from './core/attributes';
export { Component, type ComponentClass, type Lifetime } from './core/Component';
export { director } from './core/director';
export {
  boundsOf,
  centreOf,
  clamp,
  contains,
  directionOf,
  distance,
  lerp,
  rotate,
  shifted,
  type Point,
  type Rect,
  type Size,
} from './core/geometry';
export type { Insets } from './core/insets';
export { Node } from './core/Node';
export { NodePool } from './core/NodePool';
export { prefab, Prefab } from './core/Prefab';
export { Signal, type Unsubscribe } from './core/Signal';
export { DESIGN_SIZE } from './core/viewport';
export { component, element, type Children, type NodeProps, type Props, type Ref } from './jsx-runtime';
export { Animation } from './motion/Animation';
export { frameClip, trackClip, type Clip, type Track } from './motion/Clip';
export { ease, type Easing } from './motion/easing';
export type { Motion } from './motion/Motion';
export * from './motion/motions';
export { sheetAnimation, sheetClips } from './motion/sheetAnimation';
export { stopTweens, tween } from './motion/Tweens';
export { steadyTime, type KeyValueStore, type Sound } from './platform';
export { seal } from './seal';
export { storage } from './storage';
export { fonts } from './text/fonts';
export { Label } from './text/Label';
export { escapeMarkup, trustMarkup, type Markup } from './text/Markup';
export type { Link } from './text/parseMarkup';
export { RichText } from './text/RichText';
export { TextView, type TextAlign } from './text/TextView';
export { QUICK_MS } from './touch/TapSeries';
export type { Touch } from './touch/Touch';
export { TouchArea } from './touch/TouchArea';
export { liesOver, touches } from './touch/touches';
export { Button } from './widgets/Button';
export { EditBox } from './widgets/EditBox';
export { Layout } from './widgets/Layout';
export { Mask } from './widgets/Mask';
export { NineSlice } from './widgets/NineSlice';
export { ProgressBar } from './widgets/ProgressBar';
export { ScrollView } from './widgets/ScrollView';
export { Slider } from './widgets/Slider';
export { Solid } from './widgets/Solid';
export { Sprite } from './widgets/Sprite';
export { TiledMap, type TiledMapAsset } from './widgets/TiledMap';
export { Toggle } from './widgets/Toggle';
export { ToggleGroup } from './widgets/ToggleGroup';
