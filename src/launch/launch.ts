import { guideManager } from '@/login/guide/GuideManager';
import loginPanel from '@/Prefabs/UI/Login/LoginPanel';
import { prefabLibrary, type PrefabModules } from '@/runtime/assets/prefabLibrary';
import { ModelMgr, type ModelClass } from '@/runtime/ModelMgr';
import type { IScene } from '@/runtime/scenes/IScene';
import { MainScene } from '@/runtime/scenes/MainScene';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr, type SceneClasses } from '@/runtime/scenes/SceneMgr';
import { GameMgr } from '@/runtime/start/GameMgr';
import type { Hosts } from '@/runtime/start/hosts';
import type { GameSettings } from '@/runtime/start/settings';
import { createUIRoot } from '@/ui/createUIRoot';
import { loadGameTools } from '@/ui/GameTools';
import { endScreen } from './endScreen';

type Modules<T> = Record<string, Record<string, T>>;

const exportsOf = <T>(modules: Modules<T>): Record<string, T> =>
  Object.fromEntries(Object.values(modules).flatMap((module) => Object.entries(module)));

/** What the game is made of. The rooms join by the names of their files. */
export interface GameParts {
  models: Record<string, ModelClass>;
  scenes: SceneClasses;
  prefabs: PrefabModules;
  /** Builds what hangs in the launch scene. */
  createHosts(): Omit<Hosts, 'reload' | 'createEndScreen'>;
}

const battleScenes = exportsOf<new () => IScene>(
  import.meta.glob('/src/battle/**/BattleScene{Single,Multi}.ts', { eager: true }),
);

export const GAME_PARTS: GameParts = {
  models: exportsOf<ModelClass>(import.meta.glob('/src/*/**/*Model.ts', { eager: true })),
  scenes: {
    [SceneType.SceneTypeMain]: MainScene,
    [SceneType.SceneTypeBattleSingle]: battleScenes.BattleSceneSingle,
    [SceneType.SceneTypeBattleMulti]: battleScenes.BattleSceneMulti,
  },
  prefabs: import.meta.glob<Awaited<ReturnType<PrefabModules[string]>>>(['/src/Prefabs/**/*.tsx', '!**/*.test.tsx']),
  createHosts: () => ({
    GameTools: loadGameTools(),
    UIManager: createUIRoot(guideManager.instantiate()),
    LoginPanel: loginPanel.instantiate(),
  }),
};

/** Puts the game together on a running engine and starts it. This is the one place that knows every room. */
export function launch(settings: GameSettings, reload: () => void, parts = GAME_PARTS): void {
  prefabLibrary.modules = parts.prefabs;
  ModelMgr.setModelClasses(parts.models);
  SceneMgr.sceneClasses = parts.scenes;
  GameMgr.launch(settings, { ...parts.createHosts(), reload, createEndScreen: () => endScreen(reload) });
}
