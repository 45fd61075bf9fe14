import type { InspectableCanvas, Point } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import type { Game, Target } from './Game';

/** A touch, or a drag by a share of the window. */
export type Move = Target | { drag: Target; by: Point };

/** A screen to look at, named after the panel that it shows: "EmailPanel", or "EmailPanel-系统" for a part of it. */
export interface Stop {
  name: string;
  /** What is touched one after the other to come here. */
  road: Move[];
  /** What can be seen from here. */
  beyond: Stop[];
  /** What takes one back, where it is not the panel's own way out. */
  exit?: Target[];
}

/** News passes over the screen, and leaves by itself. */
const NEWS = UIPanelType[UIPanelType.BroastMessagePanel];
const PANELS = Object.values(UIPanelType).filter((name) => typeof name === 'string' && name !== NEWS);
const WAYS_OUT = ['BtnClose', 'BtnBack', /^(确\s?[定认]|返回|关\s?闭|取\s?消)$/];
/** Outside of every dialog. */
const CORNER = { x: 8, y: 200 };
/** Of closing what lies over each other. */
const MOST_TRIES = 6;

export const panelOf = ({ name }: Stop): string => name.replace(/-.*/, '');

export const stopsOf = (stops: readonly Stop[]): Stop[] => stops.flatMap((stop) => [stop, ...stopsOf(stop.beyond)]);

/** Goes by touch from stop to stop, and back to where it began. */
export class Tour {
  constructor(
    private readonly game: Game,
    private readonly look: (stop: Stop) => Promise<unknown>,
  ) {}

  async visit(stops: readonly Stop[]): Promise<void> {
    for (const stop of stops) {
      const before = await this.openPanels();
      for (const move of stop.road) await this.make(move);
      await this.game.see(panelOf(stop));
      await this.look(stop);
      await this.visit(stop.beyond);
      if (stop.exit) for (const target of stop.exit) await this.game.tap(target);
      else await this.leave(before);
    }
  }

  private make(move: Move): Promise<void> {
    const isDrag = typeof move === 'object' && 'drag' in move;
    return isDrag ? this.game.drag(move.drag, move.by) : this.game.tap(move);
  }

  /** Closes what has opened since, with whatever lies over it. */
  private async leave(before: readonly string[]): Promise<void> {
    for (let tries = 0; tries < MOST_TRIES; tries++) {
      const top = (await this.openPanels()).findLast((name) => !before.includes(name));
      if (!top) return;
      const way = await this.wayOutOf(top);
      if (way) await this.game.tap(way);
      else await this.game.page.touchscreen.tap(CORNER.x, CORNER.y);
      await this.game.settle();
    }
    throw new Error(`There is no way from ${(await this.openPanels()).join(', ')} back to ${before.join(', ')}`);
  }

  private async wayOutOf(panel: string): Promise<Target | undefined> {
    for (const way of WAYS_OUT) {
      if ((await this.game.all([panel, way])).some(({ covered }) => !covered)) return [panel, way];
    }
    return undefined;
  }

  /** From the lowest to the topmost. */
  private openPanels(): Promise<string[]> {
    return this.game.page
      .locator('canvas')
      .evaluate(
        ({ engine }: InspectableCanvas, panels) =>
          engine?.director.root
            .findAll((node) => panels.includes(node.name) && node.activeInHierarchy)
            .map((node) => node.name) ?? [],
        PANELS,
      );
  }
}
