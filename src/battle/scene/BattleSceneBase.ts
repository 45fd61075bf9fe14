import type { AnyBattleRecord } from '@/battle/messages';
import { endingOf } from '@/battle/ui/outcome';
import { ResCache } from '@/runtime/assets/ResCache';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RuntimeText } from '@/runtime/RuntimeText';
import { IScene } from '@/runtime/scenes/IScene';
import { SceneType, type SceneSwitchParam } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { showTip } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent, whileAlive } from '@/runtime/wiring';
import { keptNews } from '@/ui/tips/keptNews';
import { UIManager } from '@/ui/UIManager';
import { GetUIPanelDef } from '@/ui/UIPanelDef';
import { BattleScene } from './BattleScene';
import { BATTLE_SETTINGS, dungeonOf, type BattleSetting } from './battleSettings';
import { Fsm, StateName, type EnteredState } from './Fsm';
import type { SceneBattleLogicBase } from './SceneBattleLogicBase';

/** What both kinds of battle share: the setting, the flow from loading to the result, and the way out. */
export abstract class BattleSceneBase<Logic extends SceneBattleLogicBase = SceneBattleLogicBase> extends IScene {
  private battleData?: AnyBattleRecord;
  private sceneBattleLogic?: Logic;
  private fsm?: Fsm;
  private sceneBgName?: string;
  /** Requests that came too early, and are repeated every frame until the flow takes them. */
  private readonly awaitedStates = new Set<EnteredState>();
  private isAbandoned = false;
  /** The player is about to be led home, whatever still appears here. */
  private isLinkLost = false;

  /** Nothing for a record of the other kind. */
  protected abstract createBattleLogic(record: AnyBattleRecord, layers: BattleScene): Logic | undefined;

  override init(sceneFileName: string): void {
    super.init(sceneFileName);
    ModelMgr.BroastMessageModel.setBroastMessageState(false);
  }

  override setParamExt({ data, isAgain }: SceneSwitchParam = {}): void {
    this.battleData = data;
    const ending = data && !isAgain && endingOf(data);
    // For home, if the player is thrown out before he has seen the result.
    if (ending) keptNews.keep(ending);
  }

  override runSceneOver(): void {
    const record = this.battleData;
    const setting = record && BATTLE_SETTINGS[record.battleReport.battleType];
    if (!record || !setting) return this.abandon();
    const layers = this.root.requireComponent(BattleScene);
    this.sceneBattleLogic = this.createBattleLogic(record, layers);
    if (!this.sceneBattleLogic) return this.abandon();
    whileAlive(
      layers,
      onEvent(CustomEvents.OnSocketClose, () => (this.isLinkLost = true)),
    );
    this.fsm = this.createFsm(record, setting, layers);
    this.sceneBattleLogic.init();
    this.setSceneBgFrame(layers, setting.background(record));
    SoundManager.playSceneMusicByID(setting.music);
    this.sceneBattleLogic.initSceneRes();
    super.runSceneOver();
  }

  override OnUpdate(dt: number): void {
    this.sceneBattleLogic?.update(dt);
    for (const state of this.awaitedStates) this.insistOn(state);
  }

  override unInit(): void {
    super.unInit();
    this.sceneBattleLogic?.unInitSceneRes();
    this.sceneBattleLogic?.unInit();
    this.sceneBattleLogic = this.fsm = undefined;
    this.root.destroy();
    if (this.sceneBgName) ResCache.ReleaseBigTexture(this.sceneBgName);
    // Not every screen to which a battle leads back has music of its own.
    SoundManager.stopSceneMusic();
    // At a restart the models have gone first.
    ModelMgr.BroastMessageModel?.setBroastMessageState(true);
  }

  /** Nothing before the scene has loaded, and after it is left. */
  getSceneBattleLogic(): Logic | undefined {
    return this.sceneBattleLogic;
  }

  goReadyState(): void {
    this.fsm?.tryTo(StateName.Ready);
  }

  goEffectBeforeBuffState(): void {
    this.fsm?.tryTo(StateName.BeforeBuff);
  }

  goShowUIState(): void {
    this.insistOn(StateName.UI);
  }

  goStartBattleState(): void {
    this.fsm?.tryTo(StateName.Battling);
  }

  goBattleEndState(): void {
    this.insistOn(StateName.BattleResult);
  }

  isBattleEndState(): boolean {
    return this.fsm?.state === StateName.BattleResult;
  }

  /** Leads home from a battle that cannot go on. */
  abandon(): void {
    if (this.isAbandoned || this.isUnInited) return;
    this.isAbandoned = true;
    showTip(RuntimeText.SceneFailed);
    SceneMgr.SwitchScene(SceneType.SceneTypeMain);
  }

  private insistOn(state: EnteredState): void {
    if (this.fsm?.tryTo(state)) this.awaitedStates.delete(state);
    else this.awaitedStates.add(state);
  }

  private createFsm(record: AnyBattleRecord, setting: BattleSetting, layers: BattleScene): Fsm {
    return new Fsm({
      [StateName.Ready]: () => {
        layers.wait.active = false;
        EventMgr.emit(CustomEvents.ToReadyState);
      },
      [StateName.BeforeBuff]: () => EventMgr.emit(CustomEvents.ToBeforeBuffState),
      [StateName.UI]: () => {
        EventMgr.emit(CustomEvents.ToShowUIState);
        layers.wait.active = true;
        this.withPanel(setting.hud, () => {
          layers.wait.active = false;
          UIManager.showPanel(setting.hud);
        });
      },
      [StateName.Battling]: () => EventMgr.emit(CustomEvents.ToStartBattleState),
      [StateName.BattleResult]: () => {
        TimeMgr.setTimeScale(1);
        EventMgr.emit(CustomEvents.ToBattleEndState);
        this.endBattle(record, setting);
      },
    });
  }

  private endBattle(record: AnyBattleRecord, { result }: BattleSetting): void {
    if (record.isPlayback) return SceneMgr.SwitchScene(SceneType.SceneTypeMain);
    const { battleType } = record.battleReport;
    EventMgr.emit(CustomEvents.BattleEndToGuide, { battleType, isPlayback: false, extraParams: dungeonOf(record) });
    this.withPanel(result, () => {
      this.sceneBattleLogic?.layers.clearField();
      UIManager.showPanel(result, record);
      if (!this.isLinkLost) keptNews.drop();
    });
  }

  /** The battle's panels hold its only buttons: without one of them the player would be stuck here. */
  private withPanel(type: UIPanelType, open: () => void): void {
    ResCache.LoadPrefab(GetUIPanelDef(type)?.path ?? '', (_error, prefab) => (prefab ? open() : this.abandon()));
  }

  private setSceneBgFrame({ Bg }: BattleScene, name: string | undefined): void {
    if (!name) return;
    const path = (this.sceneBgName = `Scene/${name}`);
    ResCache.LoadBigTexture(path, (_error, texture) => {
      if (texture && Bg.isValid) Bg.texture = texture;
    });
  }
}
