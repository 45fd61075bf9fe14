import { Layout, type Node } from '@/engine';
import type { RewardInfo } from '@/goods/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { Column, grid, Night, PrimaryButton, Veil } from '@/ui/kit';
import { addEffect, loadEffect, UIEffect } from '@/ui/UIEffect';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import { goodsLook, goodsOfReward } from './goodsLook';
import { GoodsRowView, type GoodsRow } from './GoodsRow';

export const REWARD_BOX_WIDTH = 960;

const PER_PAGE = 10;
const PER_LINE = 5;

/** Shows rewards, ten at a time. */
export abstract class RewardPopup extends UIPanelBase<readonly RewardInfo[]> {
  goodsBox!: GoodsRow;
  effects!: Node;
  raysEffect!: Node;
  frameEffect!: Node;
  titleEffect!: Node;
  /** The panel that shows the next ten. */
  protected abstract readonly sequel: UIPanelType.RewardInfoPanel | UIPanelType.RechargeRewardPanel;
  protected page: readonly RewardInfo[] = [];
  private rest: readonly RewardInfo[] = [];

  protected override onShow(rewards: readonly RewardInfo[]): void {
    this.page = rewards.slice(0, PER_PAGE);
    const page = this.page.map(goodsOfReward);
    const { gap } = this.goodsBox.node.requireComponent(Layout);
    this.rest = rewards.slice(PER_PAGE);
    this.goodsBox.node.width = Math.min(page.length, PER_LINE) * (grid.cell + gap) - gap;
    this.goodsBox.fill(page);
    const { icons } = this.goodsBox;
    page.map(goodsLook).forEach(({ quality }, index) => {
      if (quality > 0) icons[index]?.showEffectByQuality(quality);
    });
    SoundManager.playEffectByID(EffectType.plan_reward);
  }

  protected override start(): void {
    this.playEffect(UIEffect.RewardGround, this.frameEffect);
    this.playEffect(UIEffect.RewardRays, this.raysEffect);
    this.playEffect(UIEffect.RewardTitle, this.titleEffect, () => this.reveal());
  }

  onclickBtnClose(): void {
    this.close();
    if (this.rest.length > 0) UIManager.showHoverPanel(this.sequel, this.rest);
  }

  /** What a battle covers before it was read comes again afterwards. */
  protected override onDisable(): void {
    if (this.isValid && SceneMgr.isInBattle) this.showAgain();
  }

  protected showAgain(): void {
    UIManager.showHoverPanel(this.sequel, this.cachedParms);
  }

  protected override onDestroy(): void {
    EventMgr.emit(CustomEvents.CommonGotReward, this.rest);
  }

  private playEffect(effect: UIEffect, host: Node, onAnswer?: () => void): void {
    loadEffect(effect, (prefab) => {
      if (!this.isValid) return;
      if (prefab) addEffect(prefab, host).play();
      onAnswer?.();
    });
  }

  private reveal(): void {
    this.effects.active = this.goodsBox.node.visible = true;
    this.goodsBox.revealInTurn();
    this.hearTapsOnceSeen();
  }
}

export const RewardPopupView = ({ panel }: { panel: RewardPopup }) => (
  <node fill>
    <Night share={0.5} />
    <Veil ref={(veil) => (panel.TouchLayer = veil.node)} />
    <Column
      ref={(box) => (panel.CutscenesNode = box)}
      width={REWARD_BOX_WIDTH}
      // Toasts pass above the title.
      y={-96}
      gap={68}
      paddingY={grid.padding}
    >
      <node ref={(node) => (panel.effects = node)} fill active={false}>
        <node ref={(node) => (panel.raysEffect = node)} top={-48} scale={2.4} />
        <node ref={(node) => (panel.frameEffect = node)} fill />
        <node ref={(node) => (panel.titleEffect = node)} top={-60} />
      </node>
      <GoodsRowView
        ref={(row) => (panel.goodsBox = row)}
        direction="grid"
        size={grid.cell}
        showName
        gap={64}
        lineGap={56}
        paddingY={grid.gap}
        visible={false}
      />
      <PrimaryButton name="BtnDone" text={caption(UIText.Done)} width={280} onClick={() => panel.onclickBtnClose()} />
    </Column>
  </node>
);
