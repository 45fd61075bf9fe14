import { Layout, type Node } from '@/engine';
import type { RewardInfo } from '@/goods/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { goodsLook, goodsOfReward, type GoodsRow } from '@/ui/goods';
import { grid } from '@/ui/kit';
import { addEffect, loadEffect, UIEffect } from '@/ui/UIEffect';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';

export const REWARD_BOX_WIDTH = 960;

const PER_PAGE = 10;
const PER_LINE = 5;

/** Shows valuable rewards, ten at a time. */
export class RewardInfoPanel extends UIPanelBase<readonly RewardInfo[]> {
  goodsBox!: GoodsRow;
  effects!: Node;
  raysEffect!: Node;
  frameEffect!: Node;
  titleEffect!: Node;
  private rest: readonly RewardInfo[] = [];

  protected override onShow(rewards: readonly RewardInfo[]): void {
    const page = rewards.slice(0, PER_PAGE).map(goodsOfReward);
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
    if (this.rest.length > 0) UIManager.showHoverPanel(UIPanelType.RewardInfoPanel, this.rest);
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
  }
}
