import type { Point } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { enumMembers } from '@/runtime/rules/enums';
import type { Sight, Target } from './look';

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

/** Whoever makes the tour: his hands and eyes, in a browser or without one. */
export interface Traveller {
  /** Waits until the thing is in sight. */
  see(target: Target): Promise<unknown>;
  /** Everything that fits at this moment. */
  all(target: Target): Promise<Sight[]>;
  /** Which nodes of these names are there, from the lowest to the topmost. */
  pickOut(names: string[]): Promise<string[]>;
  /** Waits until the thing lies open to a finger and rests. */
  tap(target: Target): Promise<void>;
  /** By a share of the window. */
  drag(target: Target, by: Point): Promise<void>;
  /** Touches the window at its edge, outside of every dialog. */
  tapAside(): Promise<void>;
  /** Waits until everything has come and rests. */
  settle(): Promise<void>;
}

/** News passes over the screen, and leaves by itself. */
const NEWS = UIPanelType.BroastMessagePanel;
const PANELS = enumMembers(UIPanelType).flatMap(({ name, value }) => (value === NEWS ? [] : name));
const WAYS_OUT = ['BtnClose', 'BtnBack', /^(确\s?[定认]|返回|关\s?闭|取\s?消)$/];
/** Of closing what lies over each other. */
const MOST_TRIES = 6;

export const panelOf = ({ name }: Stop): string => name.replace(/-.*/, '');

export const stopsOf = (stops: readonly Stop[]): Stop[] => stops.flatMap((stop) => [stop, ...stopsOf(stop.beyond)]);

/** Goes by touch from stop to stop, and back to where it began. */
export class Tour {
  constructor(
    private readonly traveller: Traveller,
    private readonly look: (stop: Stop) => Promise<unknown>,
    /** Hears why a stop was not reached or not left. The tour goes on with the next. */
    private readonly onMissed = (_stop: Stop, error: unknown): void => {
      throw error;
    },
  ) {}

  async visit(stops: readonly Stop[]): Promise<void> {
    const start = await this.openPanels();
    for (const stop of stops) {
      const before = await this.openPanels();
      try {
        await this.call(stop);
        if (stop.exit) for (const target of stop.exit) await this.traveller.tap(target);
        else await this.leave(before);
      } catch (error) {
        this.onMissed(stop, error);
        await this.leave(before);
      }
    }
    await this.leave(start);
  }

  private async call(stop: Stop): Promise<void> {
    for (const move of stop.road) await this.make(move);
    await this.traveller.see(panelOf(stop));
    await this.look(stop);
    await this.visit(stop.beyond);
  }

  private make(move: Move): Promise<void> {
    const isDrag = typeof move === 'object' && 'drag' in move;
    return isDrag ? this.traveller.drag(move.drag, move.by) : this.traveller.tap(move);
  }

  /** Closes what has opened since, with whatever lies over it. */
  private async leave(before: readonly string[]): Promise<void> {
    for (let tries = 0; tries < MOST_TRIES; tries++) {
      const top = (await this.openPanels()).findLast((name) => !before.includes(name));
      if (!top) return;
      const way = await this.wayOutOf(top);
      if (way) await this.traveller.tap(way);
      else await this.traveller.tapAside();
      await this.traveller.settle();
    }
    throw new Error(`There is no way from ${(await this.openPanels()).join(', ')} back to ${before.join(', ')}`);
  }

  private async wayOutOf(panel: string): Promise<Target | undefined> {
    for (const way of WAYS_OUT) {
      if ((await this.traveller.all([panel, way])).some(({ covered }) => !covered)) return [panel, way];
    }
    return undefined;
  }

  /** From the lowest to the topmost. */
  private openPanels(): Promise<string[]> {
    return this.traveller.pickOut(PANELS);
  }
}
