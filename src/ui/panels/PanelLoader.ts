import { Component, type Node, type Prefab } from '@/engine';
import { ResCache } from '@/runtime/assets/ResCache';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { log } from '@/runtime/log';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { showTip } from '@/runtime/text';
import { GetUIPanelDef } from '@/ui/UIPanelDef';
import { UIText } from '@/ui/UIText';

const RETRY_SECONDS = 3;

/** Nothing on screen lets the player ask for one of these again, and nothing goes on without it. */
const ONLY_WAYS_ON = [
  UIPanelType.CommonDialogBox,
  UIPanelType.UpdatingPanel,
  UIPanelType.NoticePanel,
  UIPanelType.BindPanelPanel,
  UIPanelType.MainUI,
].map((type) => GetUIPanelDef(type)?.path);

/** Brings the panels' prefabs, and keeps touches away meanwhile. */
export class PanelLoader extends Component {
  touchBlock!: Node;

  pathOf(type: UIPanelType): string | undefined {
    const path = GetUIPanelDef(type)?.path;
    if (path === undefined) log.error(`There is no panel of type ${type}`);
    return path;
  }

  /**
   * Answers `wait` seconds after the prefab has come, without one if it failed, and never after a scene switch.
   * A panel that is the only way on is asked for until it comes.
   */
  fetch(path: string, wait: number, answer: (prefab?: Prefab) => void): void {
    const scene = SceneMgr.GetCurrentScene();
    const finish = (error: Error | null, prefab?: Prefab) => {
      if (!this.isValid) return;
      this.touchBlock.active = false;
      if (scene !== SceneMgr.GetCurrentScene()) return ResCache.ReleasePrefab(path);
      if (!error) return answer(prefab);
      log.error(error);
      showTip(UIText.PanelFailed);
      if (!ONLY_WAYS_ON.includes(path)) return answer();
      this.scheduleOnce(() => scene === SceneMgr.GetCurrentScene() && this.fetch(path, wait, answer), RETRY_SECONDS);
    };
    this.touchBlock.active = true;
    ResCache.LoadPrefab(path, (error, prefab) => {
      if (wait > 0) this.scheduleOnce(() => finish(error, prefab), wait);
      else finish(error, prefab);
    });
  }

  protected override onLoad(): void {
    // The box that tells of a lost server must not have to come from that server.
    const dialog = GetUIPanelDef(UIPanelType.CommonDialogBox)?.path;
    if (dialog) ResCache.LoadPrefab(dialog, () => {});
  }
}
