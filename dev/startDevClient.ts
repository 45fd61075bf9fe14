import { director, startBrowser } from '@/engine';
import { listenForDeveloperKeys } from '@/launch/developerKeys';
import { GAME_PARTS, launch, type GameParts } from '@/launch/launch';
import { loadFonts } from '@/launch/loadFonts';
import { GameMgr } from '@/runtime/GameMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import type { Route, ServerBody } from '@/runtime/net/Messages';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { readSettings } from '@/runtime/settings';
import { onRoute } from '@/runtime/wiring';
import { UIManager } from '@/ui/UIManager';

interface DevClientOptions {
  /** Logs in as a new player, on whom these commands of the server's console have run: `['level 20', 'crew']`. */
  player?: string[];
  /** Goes on to the main scene, which opens the home screen. */
  mainScene?: boolean;
  /** Stand-ins, laid over the game's own. */
  prefabs?: GameParts['prefabs'];
  models?: GameParts['models'];
}

async function until(condition: () => boolean): Promise<void> {
  while (!condition()) await new Promise<void>((resolve) => director.afterNextDraw(resolve));
}

function next<R extends Route>(route: R): Promise<ServerBody<R>> {
  return new Promise((resolve) => {
    const stop = onRoute(route, (body) => {
      stop();
      resolve(body);
    })();
  });
}

async function logIn(commands: string[]): Promise<void> {
  const query = new URLSearchParams(commands.map((command) => ['run', command]));
  const response = await fetch(`/devPlayer?${query}`, { method: 'POST' });
  if (!response.ok) throw new Error(await response.text());
  const { uid, token }: { uid: number; token: string } = await response.json();
  NetworkMgr.connect(location.origin.replace('http', 'ws'));
  await until(() => NetworkMgr.isConnectedStatus());
  NetworkMgr.SendSocketMsg(RoutoType.AccountLogin, { uid, token });
  await next(RoutoType.AccountLogin);
  NetworkMgr.SendSocketMsg(RoutoType.ActorLogin, { value: uid });
  ModelMgr.PlayerModel.setPlayerData(await next(RoutoType.ActorLogin));
}

/** Starts the real client for a dev page: managers, models and panel layers, but no splash and no login road. */
export async function startDevClient({ player, mainScene, prefabs, models }: DevClientOptions = {}): Promise<void> {
  await startBrowser(document.body);
  await loadFonts();
  const allModels = { ...GAME_PARTS.models, ...models };
  launch(readSettings(location.origin), () => location.reload(), {
    ...GAME_PARTS,
    prefabs: { ...GAME_PARTS.prefabs, ...prefabs },
    models: Object.fromEntries(Object.entries(allModels).filter(([name]) => name !== 'LoginModel')),
    createHosts: () => ({ ...GAME_PARTS.createHosts(), LoginPanel: undefined }),
  });
  await until(() => GameMgr.isReady && UIManager.node.active);
  if (player) await logIn(player);
  // It comes last, or it would open the notices and take the login over.
  ModelMgr.setModelClasses(allModels);
  ModelMgr.createModel('LoginModel');
  listenForDeveloperKeys();
  if (!mainScene) return;
  SceneMgr.SwitchScene(SceneType.SceneTypeMain);
  await until(() => SceneMgr.IsMainScene());
}
