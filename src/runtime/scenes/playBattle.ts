import type { AnyBattleRecord } from '@/battle/messages';
import { SceneType } from './SceneDefine';
import { SceneMgr } from './SceneMgr';

// Both also take the place of a battle that is being watched.

export const playSingleBattle = (data: AnyBattleRecord): void =>
  SceneMgr.SwitchScene(SceneType.SceneTypeBattleSingle, true, { data });

export const playTeamBattle = (data: AnyBattleRecord): void =>
  SceneMgr.SwitchScene(SceneType.SceneTypeBattleMulti, true, { data });
