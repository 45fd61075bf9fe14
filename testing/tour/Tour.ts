import type { Point } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { enumMembers } from '@/runtime/rules/enums';
import type { Sight, Target } from './look';

/** A touch, or a drag by a share of the window. */
type Gesture = Target | { drag: Target; by: Point };

/** A gesture, or one that is only needed while something is out of sight. */
export type Move = Gesture | { toSee: Target; first: Gesture };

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
const OTHERS = ['MainChatPanel', 'CommonItemTips', 'CommonGoodsTips', 'InteractivePanel', 'ShareMessagePanel'];
const PANELS = [...enumMembers(UIPanelType).flatMap(({ name, value }) => (value === NEWS ? [] : name)), ...OTHERS];
const WAYS_OUT = ['BtnClose', 'BtnCloseChat', 'BtnBack', /^(确\s?[定认]|返回|跳过|关\s?闭|取\s?消)$/];
/** The star map's, which has none in itself. */
const WAY_HOME = '返回星舰';
/** Of closing what lies over each other. */
const MOST_TRIES = 8;

export const panelOf = ({ name }: Stop): string => name.replace(/-.*/, '');

export const stopsOf = (stops: readonly Stop[]): Stop[] => stops.flatMap((stop) => [stop, ...stopsOf(stop.beyond)]);

/** What is done at a stop. Whoever is not there any more says so, and must have gone back to the end of `trail`. */
export type Look = (stop: Stop, trail: readonly Stop[]) => Promise<'left' | void>;

/** Goes by touch from stop to stop, and back to where it began. */
export class Tour {
  /** The panels that were open at the stops on the way here, and on the home screen. */
  private readonly panels = new Map<Stop | undefined, readonly string[]>();

  constructor(
    private readonly traveller: Traveller,
    private readonly look: Look,
    /** Hears why a stop was not reached or not left. The tour goes on with the next. */
    private readonly onMissed = (_stop: Stop, error: unknown): void => {
      throw error;
    },
  ) {}

  /** `trail` leads from the home screen to where these begin. */
  async visit(stops: readonly Stop[], trail: readonly Stop[] = []): Promise<void> {
    if (trail.length === 0) this.panels.set(undefined, await this.openPanels());
    for (const stop of stops) {
      try {
        // A way back may have led further.
        if (trail.length > 0 && !(await this.canSee(trail.at(-1)))) await this.goTo(trail);
        await this.come(stop);
        if ((await this.look(stop, trail)) === 'left') continue;
        await this.visit(stop.beyond, [...trail, stop]);
        await this.quit(stop, trail);
      } catch (error) {
        this.onMissed(stop, error);
        await this.goTo(trail);
      }
    }
  }

  /** To the trail's end, from the last of its stops that can still be seen. */
  async goTo(trail: readonly Stop[]): Promise<void> {
    let reached = trail.length;
    while (reached > 0 && !(await this.canSee(trail[reached - 1]))) reached--;
    await this.leave(this.panels.get(trail[reached - 1]) ?? []);
    for (const stop of trail.slice(reached)) {
      await this.come(stop);
      await this.traveller.settle();
    }
  }

  /** A panel, or else the way back from a part of one. */
  async canSee(stop: Stop | undefined): Promise<boolean> {
    const [exit] = stop?.exit ?? [];
    if (exit) return (await this.traveller.all(exit)).length > 0;
    const open = await this.openPanels();
    return this.panels.get(stop)?.every((name) => open.includes(name)) ?? false;
  }

  private async come(stop: Stop): Promise<void> {
    for (const move of stop.road) await this.make(move);
    await this.traveller.see(panelOf(stop));
    this.panels.set(stop, await this.openPanels());
  }

  async make(move: Move): Promise<void> {
    const { traveller } = this;
    if (typeof move === 'string' || Array.isArray(move) || move instanceof RegExp) return traveller.tap(move);
    if ('drag' in move) return traveller.drag(move.drag, move.by);
    await traveller.settle();
    if ((await traveller.all(move.toSee)).length === 0) await this.make(move.first);
  }

  /** From the stop back to the end of the trail. */
  async quit(stop: Stop, trail: readonly Stop[]): Promise<void> {
    if (stop.exit) for (const target of stop.exit) await this.traveller.tap(target);
    else await this.leave(this.panels.get(trail.at(-1)) ?? []);
  }

  /** Closes what has opened since, with whatever lies over it. */
  private async leave(before: readonly string[]): Promise<void> {
    const kept = [...before, ...(this.panels.get(undefined) ?? [])];
    for (let tries = 0; tries < MOST_TRIES; tries++) {
      const top = (await this.openPanels()).findLast((name) => !kept.includes(name));
      if (!top) return;
      const way = await this.wayOutOf(top);
      if (way) await this.traveller.tap(way);
      else await this.traveller.tapAside();
      await this.traveller.settle();
    }
    throw new Error(`There is no way from ${(await this.openPanels()).join(', ')} back to ${before.join(', ')}`);
  }

  private async wayOutOf(panel: string): Promise<Target | undefined> {
    for (const way of [...WAYS_OUT.map((clue) => [panel, clue]), WAY_HOME]) {
      if ((await this.traveller.all(way)).some(({ covered }) => !covered)) return way;
    }
    return undefined;
  }

  /** From the lowest to the topmost. */
  openPanels(): Promise<string[]> {
    return this.traveller.pickOut(PANELS);
  }
}
