import { join } from 'node:path';
import type { CDPSession, Page, Request, ViewportSize } from '@playwright/test';
import type { InspectableCanvas, Point } from '@/engine';
import { returningPlayer, type PlayerOptions } from '@testing/returningPlayer';
import type { TestPlayer } from '@testing/TestPlayer';
import type { TestServer } from '@testing/TestServer';
import { look, pickOut, type Sight, type Target } from '@testing/tour/look';
import type { Traveller } from '@testing/tour/Tour';
import { NOTCH, WINDOWS } from './browser';
import { drawOnRequest } from './drawOnRequest';
import { lookFirst } from './lookFirst';

const SCREENSHOTS = join(import.meta.dirname, '../screenshots');
const PATIENCE_MS = 30_000;
const SPLASH_SECONDS = 6.5;
const AUTO_LOGIN_SECONDS = 2;
/** Longer than any line of the guide takes. */
const LINE_SECONDS = 4;
const DRAG_STEPS = 8;
/** Outside of every dialog. */
const ASIDE = { x: 8, y: 200 };

/** Plays the game as a person does: finds things by what they say or are called, and touches them once they rest. */
export class Game implements Traveller {
  private readonly loading = new Set<Request>();
  private readonly device: Promise<CDPSession>;

  constructor(
    readonly page: Page,
    private readonly origin: string,
  ) {
    this.device = page.context().newCDPSession(page);
    // tsx wraps inner functions in this helper, also those that are sent to the page.
    void page.addInitScript('globalThis.__name = (target) => target');
    void page.addInitScript(drawOnRequest);
    void page.addInitScript(lookFirst);
    page.on('request', (request) => request.resourceType() !== 'media' && this.loading.add(request));
    page.on('requestfinished', (request) => this.loading.delete(request));
    page.on('requestfailed', (request) => this.loading.delete(request));
    page.on('framenavigated', () => this.loading.clear());
  }

  /** Opens a page and waits until the engine shows something. */
  async open(address = '/'): Promise<void> {
    await this.fitNotch();
    await this.page.goto(new URL(address, this.origin).href);
    await this.started();
  }

  /** To one of `WINDOWS`, with its notch. */
  async resize(window: ViewportSize): Promise<void> {
    await this.page.setViewportSize(window);
    await this.fitNotch();
  }

  /** Opens the game and lets the splash pass at once. */
  async start(): Promise<void> {
    await this.open();
    await this.skip(SPLASH_SECONDS);
  }

  /** Makes a returning player, whose account this phone has saved. */
  async remember(server: TestServer, options?: PlayerOptions): Promise<TestPlayer> {
    const { player, savedAccounts } = await returningPlayer(server, options);
    await this.page.addInitScript((saved) => (localStorage.loginedAccountKey ??= saved), savedAccounts);
    return player;
  }

  /** Takes a returning player along the login road to the main scene. */
  async enter(server: TestServer, options?: PlayerOptions): Promise<TestPlayer> {
    const player = await this.remember(server, options);
    await this.start();
    await this.logIn(options);
    return player;
  }

  /** From the notices to the start screen's key, with the account that the device has saved. */
  async signIn({ certified = true }: PlayerOptions = {}): Promise<void> {
    await this.tap(['NoticePanel', 'BtnClose']);
    await this.see('AutoLoginingPanel');
    await this.skip(AUTO_LOGIN_SECONDS);
    if (!certified) await this.tap('以后再说');
    await this.see('BtnEnter');
  }

  /** On to the main scene. */
  async logIn(options?: PlayerOptions): Promise<void> {
    await this.signIn(options);
    await this.tap('BtnEnter');
    await this.gone('LoginPanel');
  }

  /** Leaves the story, or whatever else the guide has begun. */
  async skipGuide(): Promise<void> {
    await this.tap(['SkipPart', 'BtnSkip']);
    await this.tap(['GuideManager', 'BtnConfirm']);
    await this.gone('SkipPart');
  }

  async hearGuide(): Promise<void> {
    await this.see('GuidePanel');
    await this.skip(LINE_SECONDS);
  }

  /**
   * Hears the guide's line out, then touches what its hand points at, or else the line itself. `onHeard` may look at the
   * step before it ends.
   */
  async followGuide(onHeard?: () => Promise<unknown>): Promise<void> {
    await this.hearGuide();
    await onHeard?.();
    const [hand, voice] = [await this.all('OperationHand'), await this.all('DialogPart1')];
    await this.tap(hand[0] ? 'Light' : voice[0] ? 'DialogPart1' : 'GuidePanel');
  }

  /** Does what makes the game restart, and lets the new splash pass. */
  async restartBy(cause: () => Promise<unknown>): Promise<void> {
    await Promise.all([this.page.waitForEvent('load', { timeout: PATIENCE_MS }), cause()]);
    await this.started();
    await this.skip(SPLASH_SECONDS);
  }

  /** Runs the game's own time forward without drawing. The server's clock is turned on the server. */
  async skip(seconds: number): Promise<void> {
    await this.page.locator('canvas').evaluate(async ({ engine }: InspectableCanvas, seconds) => {
      for (let passed = 0; passed < seconds; passed += 0.05) {
        engine?.director.tick(0.05);
        await Promise.resolve();
      }
    }, seconds);
  }

  /** Waits until the thing is in sight, moving or not. */
  see(target: Target): Promise<Sight> {
    return this.until(`${String(target)} is not in sight`, async () => (await this.all(target))[0]);
  }

  async gone(target: Target): Promise<void> {
    await this.until(`${String(target)} is still there`, async () => (await this.all(target)).length === 0);
  }

  /** Everything that fits at this moment, without waiting. */
  all(target: Target): Promise<Sight[]> {
    return this.page.evaluate(look, [target].flat());
  }

  pickOut(names: string[]): Promise<string[]> {
    return this.page.evaluate(pickOut, names);
  }

  /** What is written on a thing and its parts. */
  async read(target: Target): Promise<string> {
    return (await this.see(target)).texts.join(' ');
  }

  /** `nth` counts those that fit and lie open to a finger, as one reads. */
  async tap(target: Target, nth?: number): Promise<void> {
    const { x, y } = await this.atRest(target, nth);
    await this.page.touchscreen.tap(x, y);
  }

  tapAside(): Promise<void> {
    return this.page.touchscreen.tap(ASIDE.x, ASIDE.y);
  }

  /** Drags onto another thing, or by a share of the window: `{ x: 0, y: -0.5 }` is half its height upwards. */
  async drag(target: Target, to: Target | Point): Promise<void> {
    const from = await this.atRest(target);
    const { width = 0, height = 0 } = this.page.viewportSize() ?? {};
    const isShare = typeof to === 'object' && 'x' in to;
    const end = isShare ? { x: from.x + to.x * width, y: from.y + to.y * height } : await this.see(to);
    const device = await this.device;
    for (let step = 0; step <= DRAG_STEPS; step++) {
      const share = step / DRAG_STEPS;
      const touchPoints = [{ x: from.x + (end.x - from.x) * share, y: from.y + (end.y - from.y) * share }];
      await device.send('Input.dispatchTouchEvent', { type: step === 0 ? 'touchStart' : 'touchMove', touchPoints });
    }
    await device.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
  }

  /** Replaces the text of an edit box, found by its name or its placeholder, and leaves the box. */
  async type(target: Target, text: string): Promise<void> {
    await this.tap(target);
    const field = this.page.locator('input, textarea');
    await field.fill(text, { timeout: PATIENCE_MS });
    await field.blur();
  }

  /** Waits until pictures and glyphs have arrived and fades have ended. */
  async settle(): Promise<void> {
    await this.until('The page is still loading', async () => {
      if (this.loading.size > 0) return false;
      await this.nextFrame();
      // A picture that has arrived may still be being decoded.
      const unanswered = await this.page
        .locator('canvas')
        .evaluate(({ engine }: InspectableCanvas) => engine?.AssetKind.allLoading.length);
      return this.loading.size === 0 && !unanswered;
    });
    await this.skip(0.4);
  }

  /** Keeps `e2e/screenshots/<name>.png` of the settled screen. */
  async shot(name: string): Promise<string> {
    await this.settle();
    await this.page.evaluate(async () => {
      window.isDrawing = true;
      await new Promise(requestAnimationFrame);
      window.isDrawing = false;
    });
    const path = join(SCREENSHOTS, `${name}.png`);
    await this.page.screenshot({ path });
    return path;
  }

  private async fitNotch(): Promise<void> {
    const insets = this.page.viewportSize()?.width === WINDOWS['20x9'].width ? NOTCH : {};
    await (await this.device).send('Emulation.setSafeAreaInsetsOverride', { insets });
  }

  private async started(): Promise<void> {
    await this.page.waitForFunction(
      () => document.querySelector<InspectableCanvas>('canvas')?.engine?.director.root.children.length,
      undefined,
      { timeout: PATIENCE_MS },
    );
  }

  private atRest(target: Target, nth?: number): Promise<Sight> {
    let before: Sight | undefined;
    return this.until(`${String(target)} is out of sight, covered or moving`, async () => {
      const open = (await this.all(target)).filter((sight) => !sight.covered);
      const now = nth === undefined ? open[0] : open.sort((a, b) => Math.round(a.y - b.y) || a.x - b.x)[nth];
      const rests = now && before && Math.hypot(now.x - before.x, now.y - before.y) < 0.25;
      before = now;
      return rests && now;
    });
  }

  private async until<T>(complaint: string, attempt: () => Promise<T | false | undefined>): Promise<T> {
    for (const end = Date.now() + PATIENCE_MS; Date.now() < end; await this.nextFrame()) {
      const result = await attempt();
      if (result) return result;
    }
    const [screen] = await this.all([]);
    throw new Error(`${complaint}. The screen says: ${screen?.texts.join(' | ')}`);
  }

  private async nextFrame(): Promise<void> {
    await this.page.evaluate(
      () => new Promise((resolve) => requestAnimationFrame(() => requestAnimationFrame(resolve))),
    );
  }
}
