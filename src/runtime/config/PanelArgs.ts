import type { UIPanelType } from './UIPanelType';

/**
 * Panel type → its argument. Each panel declares its own by declaration merging, `[UIPanelType.X]: XData`, with
 * `| undefined` where it may be left out. All others take none.
 */
export interface PanelArgs {}

export type PanelArg<T extends UIPanelType = UIPanelType> = T extends keyof PanelArgs ? PanelArgs[T] : undefined;

export type HoverPanelParams<T extends UIPanelType> =
  undefined extends PanelArg<T> ? [argument?: PanelArg<T>] : [argument: PanelArg<T>];

export type FullPanelParams<T extends UIPanelType> =
  undefined extends PanelArg<T>
    ? [argument?: PanelArg<T>, replaceTop?: boolean]
    : [argument: PanelArg<T>, replaceTop?: boolean];
