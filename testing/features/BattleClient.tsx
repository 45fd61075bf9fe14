import { EffectHandleContainer } from '@/battle/effect/EffectHandleContainer';
import type { ActionRecord, AnyBattleRecord, BattleRecord, EffectRecord, HitRecord } from '@/battle/messages';
import { isTeamRecord } from '@/battle/rules/teams';
import { currentBattle } from '@/battle/scene/currentBattle';
import { SceneBattleLogicMulti } from '@/battle/scene/SceneBattleLogicMulti';
import { SceneBattleLogicSingle } from '@/battle/scene/SceneBattleLogicSingle';
import type { BuffRow, EffectRow, SkillRow } from '@/battle/tables';
import type { ArmyLogic } from '@/battle/unit/ArmyLogic';
import { prefab, type Node } from '@/engine';
import { GAME_PARTS } from '@/launch/launch';
import { BattlEffectType, PropType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { required } from '@/runtime/rules/records';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { Effect } from '@content/battle/effects';
import { loadContent } from '@content/load';
import { standIns } from '@testing/standIns';
import { TestClient } from '@testing/TestClient';
import { withoutLogin } from '@testing/withoutLogin';
import { sampleBattle } from './battles';

export const tables = await loadContent();

/** Sprite ids on the drill ground, by figure count. They stand in the cells 1 to 5. */
export const LEFT = { 1: 101, 2: 102, 4: 103, 8: 104, 13: 105 } as const;
export const RIGHT = { 1: 201, 2: 202, 4: 203, 8: 204, 13: 205 } as const;
export const FULL_TROOPS = 1000;
const DRILL_ARMY = [1023, 1014, 1010, 1004, 1013];

/** Two equal camps that play the given rounds and nothing else. */
export function drillGround(...rounds: ActionRecord[][]): BattleRecord {
  const record = sampleBattle(tables, { left: DRILL_ARMY, right: DRILL_ARMY });
  const { campInfos } = record.battleReport;
  for (const unit of [...campInfos[0].spriteInfoList, ...campInfos[1].spriteInfoList])
    unit[PropType.TROOPS] = unit[PropType.TROOPS_MAX] = FULL_TROOPS;
  Object.assign(record.battleReport, { beforeList: [], roundList: rounds.map((actionList) => ({ actionList })) });
  return record;
}

/** By default a hit without art that leaves its target with `troops`. */
export const hit = (targeterId: number, troops: number, more?: Partial<HitRecord>): HitRecord => ({
  battleffectType: BattlEffectType.COMMON_EFFECT,
  effectId: Effect.Unseen,
  srcSpriteId: LEFT[1],
  targeterId,
  targetPropMap: { [PropType.TROOPS]: troops },
  effectValueMap: { [PropType.TROOPS]: troops - FULL_TROOPS },
  ...more,
});

/** Further rows, each as its id and what sets it apart from a row that shows nothing. */
interface Fixtures {
  effects?: Record<number, Partial<EffectRow>>;
  skills?: Record<number, Partial<SkillRow>>;
  buffs?: Record<number, Partial<BuffRow>>;
}

function tablesWith({ effects = {}, skills = {}, buffs = {} }: Fixtures) {
  const rows = <Row extends object>(plain: Row | undefined, changes: Record<number, Partial<Row>>) =>
    Object.fromEntries(Object.entries(changes).map(([id, change]) => [id, { ...plain, ...change }]));
  const plainSkill = Object.values(tables.skillCfg).find((skill) => skill.actionPostfix === '');
  const buffRows = Object.entries(rows(tables.buffCfg[0], buffs)).map(([id, row]) => ({ ...row, buffId: Number(id) }));
  return {
    effectCfg: { ...tables.effectCfg, ...rows(tables.effectCfg[Effect.Unseen], effects) },
    skillCfg: { ...tables.skillCfg, ...rows(plainSkill, skills) },
    buffCfg: [...tables.buffCfg, ...buffRows],
  };
}

class BlankPanel extends UIPanelBase {}

/** A client for the playback alone: its panels are blank, so the test asks for the start and the end itself. */
export class BattleClient {
  private constructor(readonly client: TestClient) {}

  static async start(fixtures: Fixtures = {}): Promise<BattleClient> {
    const blank = prefab(BlankPanel, () => <node fill />);
    const { BattleUI, BattleUITeam, SettlePanel, MainUI } = UIPanelType;
    const parts = {
      ...withoutLogin,
      prefabs: {
        ...GAME_PARTS.prefabs,
        ...standIns([BattleUI, blank], [BattleUITeam, blank], [SettlePanel, blank], [MainUI, blank]),
      },
    };
    const client = await TestClient.start({ parts, tables: tablesWith(fixtures) });
    await client.until(() => UIManager.node.active, 'the panel layers');
    return new BattleClient(client);
  }

  get battle(): SceneBattleLogicSingle {
    const battle = currentBattle();
    if (battle instanceof SceneBattleLogicSingle) return battle;
    throw new Error('No single battle is on screen');
  }

  get teamBattle(): SceneBattleLogicMulti {
    const battle = currentBattle();
    if (battle instanceof SceneBattleLogicMulti) return battle;
    throw new Error('No team battle is on screen');
  }

  unit(spriteId: number): ArmyLogic {
    return required(this.battle.getPlayerMgr().getLogicBySpriteId(spriteId), `unit ${spriteId}`);
  }

  troopsOf(spriteId: number): number {
    return this.unit(spriteId).GetCachedData()[PropType.TROOPS];
  }

  nodeOf(spriteId: number): Node {
    return required(this.unit(spriteId).GetView(), `view of ${spriteId}`).node;
  }

  /** In the order of drawing. */
  figuresOf(spriteId: number): Node[] {
    return (
      this.nodeOf(spriteId)
        .find('models')
        ?.children.filter((figure) => figure.active) ?? []
    );
  }

  /** The running nodes of an effect prefab. */
  art(name: string): Node[] {
    return this.battle.layers.node.findAll((node) => node.name === name && node.activeInHierarchy);
  }

  /** Switches to the battle, and lets one frame pass. */
  async enter(data: AnyBattleRecord): Promise<void> {
    const scene = isTeamRecord(data) ? SceneType.SceneTypeBattleMulti : SceneType.SceneTypeBattleSingle;
    SceneMgr.SwitchScene(scene, true, { data });
    await this.client.play();
  }

  /** Plays the battle up to where its HUD would show the start flag. */
  async open(data: AnyBattleRecord = drillGround()): Promise<void> {
    await this.enter(data);
    const hud = isTeamRecord(data) ? UIPanelType.BattleUITeam : UIPanelType.BattleUI;
    await this.client.until(() => UIManager.isTopPanel(hud), 'the HUD', 60);
  }

  /** Starts the effects and waits for their art. No frame passes. The result counts the times they were done. */
  async playEffects(...records: EffectRecord[]): Promise<{ done: number }> {
    const result = { done: 0 };
    new EffectHandleContainer(this.battle, () => result.done++).play(records);
    await this.client.settle();
    return result;
  }

  /** Plays the effects to their end. */
  async apply(...records: EffectRecord[]): Promise<void> {
    const playing = await this.playEffects(...records);
    await this.client.until(() => playing.done, 'the end of the effects');
  }
}
