import { director, startBrowser } from '@/engine';
import { listenForDeveloperKeys } from '@/launch/developerKeys';
import { GAME_PARTS, launch, type GameParts } from '@/launch/launch';
import { loadFonts } from '@/launch/loadFonts';
import { ModelMgr } from '@/runtime/ModelMgr';
import { NetworkMgr } from '@/runtime/net/NetworkMgr';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { GameMgr } from '@/runtime/start/GameMgr';
import { readSettings } from '@/runtime/start/settings';
import { UIManager } from '@/ui/UIManager';
import { withoutLogin } from '@testing/withoutLogin';

interface DevClientOptions {
  /** Logs in as a new player, on whom these commands of the server's console have run: `['level 20', 'crew']`. */
  player?: string[];
  /** Goes on to the main scene, which opens the home screen. */
  mainScene?: boolean;
  /** Stand-ins, laid over the game's own. */
  prefabs?: GameParts['prefabs'];
}

async function until(condition: () => boolean): Promise<void> {
  while (!condition()) await new Promise<void>((resolve) => director.afterNextDraw(resolve));
}

async function logIn(commands: string[]): Promise<void> {
  const query = new URLSearchParams(commands.map((command) => ['run', command]));
  const response = await fetch(`/devPlayer?${query}`, { method: 'POST' });
  if (!response.ok) throw new Error(await response.text());
  const { uid, token }: { uid: number; token: string } = await response.json();
  NetworkMgr.connectWithIpAndPort(`ws://${location.hostname}`, location.port);
  await until(() => NetworkMgr.isConnectedStatus());
  const { LoginModel } = ModelMgr;
  LoginModel.uid = uid;
  LoginModel.finalToken = token;
  await new Promise<void>((resolve) => LoginModel.reAccountLogin(resolve));
}

/** Starts the real client for a dev page: managers, models and panel layers, but no splash and no login road. */
export async function startDevClient({ player, mainScene, prefabs }: DevClientOptions = {}): Promise<void> {
  await startBrowser(document.body);
  await loadFonts();
  launch(readSettings(location.origin), () => location.reload(), {
    ...GAME_PARTS,
    prefabs: { ...GAME_PARTS.prefabs, ...prefabs },
    ...withoutLogin,
  });
  await until(() => GameMgr.isReady && UIManager.node.active);
  if (player) await logIn(player);
  listenForDeveloperKeys();
  if (!mainScene) return;
  SceneMgr.SwitchScene(SceneType.SceneTypeMain);
  await until(() => SceneMgr.IsMainScene());
}
