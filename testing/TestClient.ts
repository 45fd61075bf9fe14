import { basename } from 'node:path';
import { setImmediate as nextTask } from 'node:timers/promises';
import { onTestFinished } from 'vitest';
import { AssetKind, director, type KeyValueStore, type Node, type Point } from '@/engine';
import { finger, FRAME, runFrames, startHeadless, type HeadlessPlatform } from '@/engine/headless';
import { GAME_PARTS, launch, type GameParts } from '@/launch/launch';
import { loginedAccountKey } from '@/login/account/savedAccounts';
import { CustomEvents, type EventId, type EventName, type Payload } from '@/runtime/config/CustomEvents';
import type { TableName } from '@/runtime/config/ResTableNames';
import { EventMgr } from '@/runtime/EventMgr';
import type { RequestRoute } from '@/runtime/net/Messages';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { GameMgr } from '@/runtime/start/GameMgr';
import { readSettings, type GameSettings } from '@/runtime/start/settings';
import { TimeMgr } from '@/runtime/TimeMgr';
import { loadContent } from '@content/load';
import { AssetFaults } from './AssetFaults';
import { returningPlayer, type PlayerOptions } from './returningPlayer';
import { describeTarget, findAll, isReachable, plainText, shownTexts, type Target } from './screen';
import type { TestPlayer } from './TestPlayer';
import { TestServer } from './TestServer';
import { Traffic, type Rewrite } from './Traffic';

export interface ClientOptions {
  /** By default the client gets a server of its own. */
  server?: TestServer;
  settings?: Partial<GameSettings>;
  /** Stand-ins for the game's own models, scenes, prefabs or hosts. */
  parts?: Partial<GameParts>;
  /** Stand-ins for whole tables. */
  tables?: Partial<Record<TableName, object>>;
  /** What the device has stored. */
  storage?: KeyValueStore;
  rewrite?: Rewrite;
}

const WAIT_SECONDS = 20;
const REAL_WAIT_MS = 3000;

const content = await loadContent();

/** Scene music without its ambient sounds, whose random moments would make what a test hears a matter of luck. */
const bgmCfg = Object.fromEntries(
  Object.values(content.bgmCfg).map((row) => [row.id, { ...row, midSoundTime: '[]', stopSoundTime: '[]' }]),
);

/**
 * The real client on the headless engine, against the real server. Game time passes only while a test waits, and
 * stands still while a load or an answer is under way. There is one client at a time; it ends with its test.
 */
export class TestClient {
  /** The system tips so far, as the player reads them. */
  readonly tips: string[] = [];
  readonly assets = new AssetFaults();
  platform: HeadlessPlatform;
  readonly traffic: Traffic;
  private reloadWanted = false;

  private constructor(
    readonly server: TestServer,
    private readonly options: ClientOptions,
  ) {
    this.platform = startHeadless(options.storage);
    this.traffic = new Traffic(options.rewrite);
    const uninstall = this.traffic.install();
    EventMgr.on(
      CustomEvents.ShowSystemTips,
      (tip) => this.tips.push(plainText(typeof tip === 'string' ? tip : tip.content)),
      this,
    );
    onTestFinished(async () => {
      this.stop();
      EventMgr.targetOff(this);
      uninstall();
      if (!options.server) await server.dispose();
    });
  }

  /** A client that is not launched yet, for tests of the start itself. */
  static async create(options: ClientOptions = {}): Promise<TestClient> {
    return new TestClient(options.server ?? (await TestServer.start()), options);
  }

  /** A client past its splash, with all managers ready. */
  static async start(options: ClientOptions = {}): Promise<TestClient> {
    const client = await TestClient.create(options);
    await client.restart();
    return client;
  }

  /** A returning player who has come along the login road to the main scene. */
  static async enter(options: ClientOptions & PlayerOptions = {}): Promise<{ client: TestClient; player: TestPlayer }> {
    const client = await TestClient.create(options);
    const player = await client.remember(options);
    await client.restart();
    await client.logIn(options);
    return { client, player };
  }

  /** Makes a returning player, whose account this device has saved. */
  async remember(options?: PlayerOptions): Promise<TestPlayer> {
    const { player, savedAccounts } = await returningPlayer(this.server, options);
    this.platform.storage.setItem(loginedAccountKey, savedAccounts);
    return player;
  }

  /** From the notices to the main scene, with the account that the device has saved. */
  async logIn({ certified = true }: PlayerOptions = {}): Promise<void> {
    await this.tap('BtnClose', await this.see('NoticePanel'));
    await this.see('AutoLoginingPanel');
    if (!certified) await this.tap('以后再说');
    await this.tap('BtnEnter');
    await this.until(() => SceneMgr.IsMainScene(), 'the main scene');
    await this.play();
  }

  /** Opens the page. */
  launch(): void {
    const { settings, tables, parts } = this.options;
    const game = { ...GAME_PARTS, ...parts };
    for (const [name, table] of Object.entries({ ...content, bgmCfg, ...tables }))
      this.platform.files.set(`Config/${name}.json`, table);
    this.platform.beforeRead = (file) => this.assets.beforeRead(file);
    const prefabs = Object.entries(game.prefabs).map(([file, load]) => [
      file,
      () => this.assets.beforeRead(file).then(load),
    ]);
    const reload = () => (this.reloadWanted = true);
    launch({ ...readSettings(new URL(this.server.url).origin, {}), ...settings }, reload, {
      ...game,
      prefabs: Object.fromEntries(prefabs),
    });
  }

  /** Closes the page. What the device has stored stays. */
  stop(): void {
    GameMgr.tearDown();
    this.reloadWanted = false;
    this.platform = startHeadless(this.platform.storage);
  }

  async restart(): Promise<void> {
    this.stop();
    this.launch();
    await this.until(() => GameMgr.isReady, 'the start');
    await this.settle();
  }

  /** Opens the game link, without a login. */
  async connect(): Promise<void> {
    NetworkMgr.connectWithIpAndPort(`ws://${new URL(this.server.url).hostname}`, this.server.port);
    await this.until(() => NetworkMgr.isConnectedStatus(), 'the link');
  }

  // Time

  /** Waits for all loads, answers and pushes that are under way and not held. No frame passes. */
  async settle(): Promise<void> {
    this.traffic.flush();
    await this.idle();
  }

  /** Lets time pass, one frame by default, also for the server. For hours, turn the clock. */
  async play(seconds = FRAME): Promise<void> {
    await this.settle();
    for (let frames = Math.max(1, Math.round(seconds / FRAME)); frames > 0; frames--) {
      runFrames();
      await this.idle();
    }
    await this.settle();
  }

  /** Runs frames until the condition gives something truthy, and returns that. */
  async until<T>(condition: () => T, what = String(condition), seconds = WAIT_SECONDS): Promise<NonNullable<T>> {
    const began = performance.now();
    await this.settle();
    for (let played = 0; ; played += FRAME) {
      const result = condition();
      if (result) return result;
      if (played > seconds && performance.now() - began > REAL_WAIT_MS) {
        throw new Error(
          `Waited in vain for ${what}.\nOn screen: ${shownTexts().join(' | ')}\nTips: ${this.tips.join(' | ')}`,
        );
      }
      // Once the game time is used up, only what takes real time can still come, such as the end of a socket.
      if (played <= seconds) runFrames();
      await this.idle();
    }
  }

  /** Moves the server's clock, and the client's with it. */
  async turnClock(ms: number): Promise<void> {
    this.server.switches.turnClock(ms);
    TimeMgr.beat();
    await this.play();
  }

  // Eyes and ears

  /** The topmost shown node of that name or text, now. */
  find(target: Target, within?: Node): Node | undefined {
    return findAll(target, within).at(-1);
  }

  /** Waits until it is shown. */
  see(target: Target, within?: Node): Promise<Node> {
    return this.until(() => this.find(target, within), describeTarget(target));
  }

  texts(within?: Node): string[] {
    return shownTexts(within);
  }

  /** What is written on a thing and its parts, in one line; null while it is not shown. */
  read(target: Target, within?: Node): string | null {
    const node = this.find(target, within);
    return node ? shownTexts(node).join(' ') : null;
  }

  /** The effects and tracks played since the launch, by name. */
  get sounds(): string[] {
    return this.platform.speaker.plays.map((play) => basename(play.file, '.webm'));
  }

  /** The bodies that the client has sent under a route. */
  sent(route: RequestRoute): unknown[] {
    return this.traffic.sent.filter((request) => request.route === route).map((request) => request.body);
  }

  /** A list that gathers the payloads of an event from now on. */
  record<N extends EventName>(event: EventId<N>): Payload<N>[] {
    const payloads: Payload<N>[] = [];
    EventMgr.on(event, (payload) => payloads.push(payload), this);
    return payloads;
  }

  // Hands: each waits until nothing covers its target. To touch blindly, use the engine's `finger`.

  async tap(target: Target, within?: Node): Promise<void> {
    finger.tap(await this.reach(target, within));
    await this.play();
  }

  /** As people do on a phone: the second tap comes before anybody can have seen what the first has done. */
  async tapTwice(target: Target, within?: Node, gap = 0.15): Promise<void> {
    finger.tap(await this.reach(target, within));
    await this.play(gap);
    finger.tapAgain();
    await this.play();
  }

  async drag(target: Target, to: Target | { by: Point }, within?: Node): Promise<void> {
    finger.down(await this.reach(target, within));
    if (typeof to === 'object' && 'by' in to) finger.moveBy(to.by);
    else finger.moveTo(await this.see(to));
    finger.up();
    await this.play();
  }

  /** Taps an edit box, found by its name, text or placeholder, and replaces its text. */
  async type(target: Target, text: string, within?: Node): Promise<void> {
    await this.tap(target, within);
    this.platform.type(text);
    await this.play();
  }

  private reach(target: Target, within = director.root): Promise<Node> {
    return this.until(() => findAll(target, within).findLast(isReachable), `a way to touch ${describeTarget(target)}`);
  }

  private async idle(): Promise<void> {
    const isBusy = () => this.traffic.isBusy || AssetKind.allLoading.some((path) => !this.assets.isHeld(path));
    // Twice in a row, because an answer takes a moment to reach the code that asks for the next thing.
    for (let quiet = 0; quiet < 2; quiet = isBusy() ? 0 : quiet + 1) {
      await nextTask();
      if (!this.reloadWanted) continue;
      this.stop();
      this.launch();
    }
  }
}
