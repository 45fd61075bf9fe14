/*
 * Passes a battle record on to `SceneMgr`, under either the single or the multi battle scene type.
 */
import type { AnyBattleRecord } from '@/battle/messages';
import { SceneType } from './SceneDefine';
import { SceneMgr } from './SceneMgr';

export const playSingleBattle = (data: AnyBattleRecord): void =>
  SceneMgr.playBattle(SceneType.SceneTypeBattleSingle, data);

export const playTeamBattle = (data: AnyBattleRecord): void =>
  SceneMgr.playBattle(SceneType.SceneTypeBattleMulti, data);
