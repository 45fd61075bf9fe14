import { centreOf, contains, DESIGN_SIZE, director, type Node, type Point } from '@/engine';
import { finger } from '@/engine/headless';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';
import type { Draw } from '@testing/Draw';
import { Lookout } from '@testing/Lookout';
import { isReachable, shownTexts } from '@testing/screen';
import type { TestClient } from '@testing/TestClient';

const WORDS = ['', '长夜', '12', '99999999', '<b>{0}</b>', '😀'.repeat(40)];
const TURNS_MS = [1000, 60_000, 3_600_000, 20_000_000, 86_400_000];
const LATE_MS = 200;
const STEPS_HOME = 60;
const TRAIL_LENGTH = 16;
/** Leads to the login, and so out of this game. */
const WAY_OUT = '切换账号';
/** What a player finds when he wants to leave, the surest first. */
const EXITS = ['BtnClose', 'BtnBack', 'BtnReturn', 'BtnCancel', 'BtnSettle'];

/** Touches whatever the screen offers, mostly what it has touched least, while clock, answers and link play tricks. */
export class RestlessPlayer {
  private readonly trail: string[] = [];
  private readonly touched = new Map<string, number>();
  private readonly lookout: Lookout;
  private readonly tricks: readonly (() => void)[];

  constructor(
    private readonly client: TestClient,
    private readonly draw: Draw,
  ) {
    const { server } = client;
    this.lookout = new Lookout(client, () => `after ${this.trail.slice(-TRAIL_LENGTH).join(' > ')}`);
    const routes = server.options.features.flatMap((feature) => feature.routes ?? []);
    this.tricks = [
      () => server.switches.turnClock(this.did('clock', draw.pick(TURNS_MS))),
      () => server.switches.delay(this.did('late', draw.pick(routes).route), LATE_MS),
      () => server.switches.delay(this.did('late', draw.pick(routes).route), LATE_MS),
      () => server.switches.dropLinks(this.did('drop', undefined)),
    ];
  }

  /** Each with the touches that led there. */
  get findings(): readonly string[] {
    return this.lookout.findings;
  }

  async act(): Promise<void> {
    const { client, draw } = this;
    const chance = draw.int(0, 99);
    await this.lookout.during(async () => {
      if (chance < 91) this.touchSomething();
      else if (chance < 94) finger.drag(this.somewhere(), this.somewhere());
      else draw.pick(this.tricks)();
      await client.play(draw.pick([0, 0.2, 0.6, chance === 0 ? 10 : 1]));
    });
  }

  /** Leaves whatever is open, as a player would. Without a way to do so, that is a finding. */
  async goHome(): Promise<void> {
    for (let step = 0; step < STEPS_HOME; step++) {
      if (isHome()) return;
      await this.lookout.during(async () => {
        const exit = this.touchable().findLast((node) => EXITS.includes(node.name));
        // A question may bring him back to where he was, so at times he takes another way.
        if (exit && this.draw.int(0, 3) > 0) finger.tap(exit);
        else this.touchSomething();
        await this.client.play(1);
      });
    }
    this.lookout.note(`There is no way home from: ${shownTexts().join(' | ')}`);
  }

  private touchSomething(): void {
    const { draw } = this;
    const nodes = this.touchable();
    if (nodes.length === 0) return;
    const timesTouched = (node: Node) => this.touched.get(keyOf(node)) ?? 0;
    const least = Math.min(...nodes.map(timesTouched));
    const node = draw.pick(draw.int(0, 2) > 0 ? nodes.filter((other) => timesTouched(other) === least) : nodes);
    this.touched.set(keyOf(node), timesTouched(node) + 1);
    this.did('touch', keyOf(node));
    // A popup closes by a touch outside it, and what covers the screen often has something else in its middle.
    finger.tap(nodes.length === 1 || node.width > DESIGN_SIZE.width / 2 ? this.somewhere() : node);
    if (draw.int(0, 5) === 0) finger.tapAgain();
    if (this.client.platform.isEditing) this.client.platform.type(draw.pick(WORDS));
  }

  private touchable(): Node[] {
    return director.root.findAll(
      (node) =>
        node.activeInHierarchy &&
        node.hears('touchstart') &&
        contains(director.root.worldBox, centreOf(node.worldBox)) &&
        isReachable(node) &&
        !shownTexts(node).includes(WAY_OUT),
    );
  }

  private somewhere(): Point {
    return { x: this.draw.int(0, DESIGN_SIZE.width - 1), y: this.draw.int(0, DESIGN_SIZE.height - 1) };
  }

  private did<T>(what: string, detail: T): T {
    this.trail.push(`${what} ${String(detail)}`);
    return detail;
  }
}

const isHome = () =>
  SceneMgr.IsMainScene() &&
  UIManager.isTopPanel(UIPanelType.MainUI) &&
  UIManager.uiPanelManager.hover.top === undefined;

/** A row of a list counts as the others of its kind; what is written on a key tells it from its neighbours. */
function keyOf(node: Node): string {
  const panel = node.lineage.find(({ name }) => name !== node.name && /(Panel|UI)$/.test(name));
  const words = /^(Tab|Key|Btn)/.test(node.name) ? shownTexts(node).join('').replace(/\d/g, '') : '';
  return `${panel?.name ?? ''}/${node.name}${words}`;
}
