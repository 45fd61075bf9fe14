import type { PanelArg } from '@/runtime/config/PanelArgs';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { setup } from '@/runtime/start/setup';
import { IScene } from './IScene';
import { SceneType, type SceneSwitchParam } from './SceneDefine';

/** The scene in which every screen is a panel. */
export class MainScene extends IScene {
  readonly eSceneType = SceneType.SceneTypeMain;
  private openUiType = UIPanelType.None;
  private openUiParams: PanelArg;

  override setParamExt(param?: SceneSwitchParam): void {
    this.openUiType = param?.openUiType ?? UIPanelType.None;
    this.openUiParams = param?.openUiParams;
  }

  override runSceneOver(): void {
    super.runSceneOver();
    const panels = setup.hosts?.UIManager;
    if (this.openUiType !== UIPanelType.None) panels?.showPanel(this.openUiType, this.openUiParams);
    else if (!panels?.isMainUILoaded()) panels?.showPanel(UIPanelType.MainUI);
    panels?.showWaiting();
    ModelMgr.TaskModel.showMainPlanCompleteTips();
    ModelMgr.FortressModel.checkCollectSelect();
  }
}
