import type { Node, Prefab } from '@/engine';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResCache } from '@/runtime/ResCache';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIPanelBase, type AnyPanel } from '@/ui/UIPanelBase';

/** A panel that the manager has made, and its hold on node and prefab. */
export class PanelRecord {
  readonly panel: AnyPanel;
  readonly Node: Node;
  /** Such a panel outlives a battle. All others end with their scene. */
  readonly isOfMainScene = SceneMgr.GetCurrentScene()?.eSceneType === SceneType.SceneTypeMain;

  constructor(
    readonly UIPanelType: UIPanelType,
    private readonly prefab: Prefab,
  ) {
    const panel = prefab.instantiate();
    if (!(panel instanceof UIPanelBase)) throw new Error(`${prefab.name} is no panel`);
    panel.setPanelType(UIPanelType);
    this.panel = panel;
    this.Node = panel.node;
  }

  destroy(): void {
    this.Node.destroy();
    ResCache.ReleasePrefab(this.prefab);
  }
}
