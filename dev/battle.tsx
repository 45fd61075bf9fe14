/*
 * Starts a battle between two armies read from the settings form, without playing up to it. The
 * texts for left and right are parsed into army specs, a sample battle is computed from them, and
 * the matching battle scene shows it. A ";" on either side selects the team battle.
 */
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { sampleBattle, sampleTeamBattle, type ArmySpec } from '@testing/features/battles';
import { settingsForm } from './settingsForm';
import { startDevClient } from './startDevClient';

const { left, right, level, type, seed } = settingsForm(
  { left: '1001,1023,1018,0,1044,0,1004,0,1002', right: '216', level: '20', type: '', seed: '1' },
  'An army is a monsterArmyCfg id, or hero ids by cell with 0 for an empty one: "1001,0,1002". ' +
    'A team is several armies with ";" between them. The type is a BattleType, by default a dungeon.',
);

/**
 * The comma decides the meaning: "216" is a monster army, "1001,0,1002" a list of heroes by cell.
 * A lone hero needs a trailing comma, as "1001," becomes 1001 and 0.
 */
const armySpec = (text: string): ArmySpec => (text.includes(',') ? text.split(',').map(Number) : Number(text));
const teamSpec = (text: string) => text.split(';').map(armySpec);

await startDevClient({ player: [] });
const { tables } = ResTableMgr;
/**
 * An empty type turns into 0 and then `undefined`, which leaves the choice to the sample battle's
 * default.
 */
const setup = { level: Number(level), battleType: Number(type) || undefined, seed: Number(seed) };
// One ";" is enough to make both sides teams; the side without it becomes a team of one army.
if (`${left}${right}`.includes(';')) {
  const firstUid = ModelMgr.PlayerModel.getMyUid();
  const data = sampleTeamBattle(tables, { ...setup, left: teamSpec(left), right: teamSpec(right), firstUid });
  SceneMgr.SwitchScene(SceneType.SceneTypeBattleMulti, true, { data });
} else {
  const data = sampleBattle(tables, { ...setup, left: armySpec(left), right: armySpec(right) });
  SceneMgr.SwitchScene(SceneType.SceneTypeBattleSingle, true, { data });
}
