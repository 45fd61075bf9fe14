import type { Node, Prefab } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIPanelBase, type AnyPanel } from '@/ui/UIPanelBase';

/** A panel that the manager has made, and its hold on node and prefab. */
export class PanelRecord {
  readonly UIPanelType: UIPanelType;
  readonly panel: AnyPanel;
  readonly Node: Node;
  /** Such a panel outlives a battle. All others end with their scene. */
  readonly isOfMainScene = SceneMgr.GetCurrentScene()?.eSceneType === SceneType.SceneTypeMain;

  constructor(
    type: UIPanelType,
    private readonly prefab: Prefab,
  ) {
    const panel = prefab.instantiate();
    if (!(panel instanceof UIPanelBase)) throw new Error(`${prefab.name} is no panel`);
    panel.setPanelType(type);
    this.UIPanelType = type;
    this.panel = panel;
    this.Node = panel.node;
  }

  destroy(): void {
    this.Node.destroy();
    // The next dialog box must open within its request, before a scene switch can drop the load.
    if (this.UIPanelType !== UIPanelType.CommonDialogBox) ResCache.ReleasePrefab(this.prefab);
  }
}
