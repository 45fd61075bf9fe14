import { Component, type Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { onEvent, whileAlive } from '@/runtime/wiring';
import type { FullPanels } from './FullPanels';
import type { HoverPanels } from './HoverPanels';
import type { PanelRecord } from './PanelRecord';

/** What opens in the midst of a battle: its own, and what a touch in it asks for. */
const BATTLE_PANELS = [
  UIPanelType.BattleUI,
  UIPanelType.BattleUILegion,
  UIPanelType.BattleUITeam,
  UIPanelType.SettlePanel,
  UIPanelType.MutilSettlePanel,
  UIPanelType.CommonDialogBox,
  UIPanelType.HeroDetailPanel,
];

/** They show what the player has got, which a lost link doesn't take back. */
const GAIN_PANELS = [UIPanelType.RecruitGetCrewPanel, UIPanelType.RewardInfoPanel, UIPanelType.RechargeRewardPanel];

/** The two layers of panels, and the rules that concern both. */
export class UIPanelManager extends Component {
  full!: FullPanels;
  hover!: HoverPanels;
  commonMaskNode!: Node;
  /** For each who holds the mask, his way to lift it. */
  readonly maskHolders = new Set<() => void>();
  private awaitingMainScene: { type: UIPanelType; open: () => void }[] = [];

  protected override onLoad(): void {
    // What else was to open then may no longer be so when the player is back.
    whileAlive(
      this,
      onEvent(CustomEvents.OnSocketClose, () => {
        this.awaitingMainScene = this.awaitingMainScene.filter(({ type }) => GAIN_PANELS.includes(type));
      }),
    );
  }

  get panelNode(): Node {
    return this.full.node;
  }

  get hoverPanelNode(): Node {
    return this.hover.node;
  }

  getPanelInList(type: UIPanelType): Node | null {
    return this.full.find(type)?.Node ?? null;
  }

  isInPanelStack(type: UIPanelType): boolean {
    return this.full.panelStack.includes(type);
  }

  /** Of the full panels it answers for the one loaded last, which need not be the top of the stack. */
  isTopPanel(type: UIPanelType): boolean {
    return (this.hover.top ?? this.full.panelList.at(-1))?.UIPanelType === type;
  }

  /** The pop-up or else the screen that the player looks at. */
  get foremost(): PanelRecord | undefined {
    return this.hover.top ?? this.full.find(this.full.top);
  }

  /** A battle is covered by nothing but its own: whatever else opens meanwhile waits for the main scene. */
  open(type: UIPanelType, open: () => void): void {
    if (SceneMgr.isInBattle && !BATTLE_PANELS.includes(type)) this.awaitingMainScene.push({ type, open });
    else open();
  }

  /** Another battle may follow at once. */
  showWaiting(): void {
    for (const { type, open } of this.awaitingMainScene.splice(0)) this.open(type, open);
  }

  /** Only the battle itself leads out of a battle. */
  toHomePanel(): void {
    if (SceneMgr.isInBattle || this.full.loadingPanelType === UIPanelType.MainUI) return;
    this.closeAllPanels();
    this.full.push(UIPanelType.MainUI);
  }

  closeAllPanels(): void {
    this.hover.clear();
    this.full.clear();
  }

  cleanUpNotMainScenePanel(newScene: SceneType): void {
    const toMainScene = newScene === SceneType.SceneTypeMain;
    this.full.leaveScene(toMainScene);
    this.hover.leaveScene(toMainScene);
    if (toMainScene) this.full.redisplay();
  }
}
