import type { Node } from '@/engine';
import type { GuideManager } from '@/login/guide/GuideManager';
import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import type { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import type { FullPanelParams, HoverPanelParams } from '@/runtime/config/PanelArgs';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import type { SceneType } from '@/runtime/scenes/SceneDefine';
import { caption, captionTitle, richCaption, showTip } from '@/runtime/text';
import { HorizontalAlign } from './dialog/CommonDialogBoxData';
import type { PanelRecord } from './panels/PanelRecord';
import type { UIPanelManager } from './panels/UIPanelManager';
import type { ReconnectManager } from './reconnect/ReconnectManager';
import type { CommonTipsManager } from './tips/CommonTipsManager';
import type { AnyPanel } from './UIPanelBase';
import { UIText } from './UIText';

/** The way to every panel and tip. It knows its parts by type alone, so that any of them may import it. */
class UserInterface {
  // Set by `createUIRoot`.
  node!: Node;
  uiPanelManager!: UIPanelManager;
  CommonTipsManager!: CommonTipsManager;
  ReconnectManager!: ReconnectManager;
  GuideManager!: GuideManager;

  /** Ignored, argument included, while that type is on top. */
  showPanel<T extends UIPanelType>(type: T, ...[argument, replaceTop]: FullPanelParams<NoInfer<T>>): void {
    const { full } = this.uiPanelManager;
    this.uiPanelManager.open(type, () => full.push(type, argument, replaceTop));
  }

  /** A panel that is not on top is only hidden, and comes back in its turn. */
  closePanel(panel: AnyPanel | UIPanelType): void {
    this.closePanelByType(typeof panel === 'number' ? panel : panel.getPanelType());
  }

  closePanelByType(type: UIPanelType): void {
    this.uiPanelManager.full.pop(type);
  }

  /**
   * Ignored, argument included, while a hover panel of that type is in view. One that a battle has hidden comes back as
   * it was if it is asked for with the same argument.
   */
  showHoverPanel<T extends UIPanelType>(type: T, ...[argument]: HoverPanelParams<NoInfer<T>>): void {
    const { hover } = this.uiPanelManager;
    this.uiPanelManager.open(type, () => hover.show(type, argument));
  }

  closeHoverPanel(node: Node): void {
    const { hover } = this.uiPanelManager;
    hover.close(hover.hoverPanelList.find((record) => record.Node === node));
  }

  closeHoverPanelByType(type: UIPanelType): void {
    const { hover } = this.uiPanelManager;
    hover.close(hover.find(type));
  }

  toHomePanel(): void {
    this.uiPanelManager.toHomePanel();
  }

  closeAllPanels(): void {
    this.uiPanelManager.closeAllPanels();
  }

  cleanUpNotMainScenePanel(newScene: SceneType): void {
    this.CommonTipsManager.leaveScene();
    this.uiPanelManager.cleanUpNotMainScenePanel(newScene);
  }

  /** For what opens by itself and is no panel: now, or when the battle that is under way is over. */
  whenInMainScene(act: () => void): void {
    this.uiPanelManager.open(UIPanelType.None, act);
  }

  /** The main scene is back: opens what has waited for it. */
  showWaiting(): void {
    this.uiPanelManager.showWaiting();
  }

  isMainUILoaded(): boolean {
    return this.uiPanelManager.isInPanelStack(UIPanelType.MainUI);
  }

  isTopPanel(type: UIPanelType): boolean {
    return this.uiPanelManager.isTopPanel(type);
  }

  getPanelNodeInList(type: UIPanelType): Node | null {
    return this.uiPanelManager.getPanelInList(type);
  }

  /** One that is in view. */
  getHoverPanelIsInList(type: UIPanelType): PanelRecord | null {
    const record = this.uiPanelManager.hover.find(type);
    return record?.Node.active ? record : null;
  }

  /** Whether the function is still closed to the player, who is then told why. 0 and none stand for no lock. */
  isPanelLocking(functionId: FunctionUnlockType | 0 | undefined, tellWhy = true): boolean {
    if (!functionId || !Number.isInteger(functionId)) return false;
    const { UnlockModel } = ModelMgr;
    if (UnlockModel.checkFunctionUnlock(functionId)) return false;
    const isReady = UnlockModel.CacheUnlockData.includes(functionId);
    const condition = ResTableMgr.row(ResTableNames.functionUnlockCfg, functionId)?.text ?? 0;
    if (tellWhy) this.showTextCfgTips(isReady ? UIText.OpensAtHome : condition);
    return true;
  }

  showHelpHoverPanel(textId: number): void {
    if (caption(textId) === '') return;
    this.showHoverPanel(UIPanelType.CommonDialogBox, {
      Type: CommonDialogBoxType.CommonTips,
      Title: captionTitle(textId),
      Content: {
        Text: richCaption(textId),
        HorizontalAlign: HorizontalAlign.Left,
        HideBtnConfirm: true,
        HideBtnCancel: true,
        ViewShowAll: true,
      },
    });
  }

  showTextCfgTips(textId: number, values: readonly (string | number)[] = []): void {
    if (caption(textId) !== '') showTip(textId, ...values);
  }

  /** Keeps touches from the panels while an answer is awaited. The mask stays until all have lifted what they got. */
  showCommonMaskPanel(): () => void {
    const { commonMaskNode, maskHolders } = this.uiPanelManager;
    const lift = () => {
      if (maskHolders.delete(lift) && commonMaskNode.isValid) commonMaskNode.active = maskHolders.size > 0;
    };
    maskHolders.add(lift);
    commonMaskNode.active = true;
    return lift;
  }

  /** Whoever still waits. */
  hideCommonMaskPanel(): void {
    for (const lift of this.uiPanelManager.maskHolders) lift();
  }

  setGray(node: Node, gray: boolean): void {
    node.gray = gray;
  }

  setSwallowTouches(node: Node, swallow: boolean): void {
    node.swallowTouches = swallow;
  }
}

export const UIManager = new UserInterface();
