import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { sampleBattle, type ArmySpec } from '@testing/battles';
import { settingsForm } from './settingsForm';
import { startDevClient } from './startDevClient';

const { left, right, level, type, seed } = settingsForm(
  { left: '1001,1023,1018,0,1044,0,1004,0,1002', right: '216', level: '20', type: '1', seed: '1' },
  'An army is a monsterArmyCfg id, or hero ids by cell with 0 for an empty one: "1001,0,1002"',
);

const armySpec = (text: string): ArmySpec => (text.includes(',') ? text.split(',').map(Number) : Number(text));

await startDevClient({ player: [] });
const data = sampleBattle(ResTableMgr.tables, {
  left: armySpec(left),
  right: armySpec(right),
  level: Number(level),
  battleType: Number(type),
  seed: Number(seed),
});
SceneMgr.SwitchScene(SceneType.SceneTypeBattleSingle, true, { data });
