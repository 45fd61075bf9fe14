import { Animation, Layout, type Node } from '@/engine';
import type { RewardInfo } from '@/goods/messages';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { log } from '@/runtime/log';
import { ResCache } from '@/runtime/ResCache';
import { getCommonGoodsInfo } from '@/runtime/rules/goods';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { goodsLook, type GoodsRow } from '@/ui/goods';
import { grid, popIn } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';

export const REWARD_BOX_WIDTH = 960;

const PER_PAGE = 10;
const PER_LINE = 5;
const STAGGER = 0.06;

/** Shows valuable rewards, ten at a time. */
export class RewardInfoPanel extends UIPanelBase<readonly RewardInfo[]> {
  goodsBox!: GoodsRow;
  effects!: Node;
  raysEffect!: Node;
  frameEffect!: Node;
  titleEffect!: Node;
  private rest: readonly RewardInfo[] = [];

  protected override onShow(rewards: readonly RewardInfo[]): void {
    const page = rewards.slice(0, PER_PAGE).map(({ type, id, num }) => getCommonGoodsInfo(type, id, num));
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
    this.playEffect('gongxihuode_huodekuang', this.frameEffect);
    this.playEffect('gongxihuode_lvdong', this.raysEffect);
    this.playEffect('gongxihuode_zi', this.titleEffect, () => this.reveal());
  }

  onclickBtnClose(): void {
    this.close();
    if (this.rest.length > 0) UIManager.showHoverPanel(UIPanelType.RewardInfoPanel, this.rest);
  }

  protected override onDestroy(): void {
    EventMgr.emit(CustomEvents.CommonGotReward, this.rest);
  }

  private playEffect(name: string, host: Node, onAnswer?: () => void): void {
    ResCache.LoadPrefab(`./Prefabs/UIEffect/${name}`, (error, effect) => {
      if (!this.isValid) return;
      if (error) log.error(error);
      if (effect) host.addChild(effect.instantiate().node).requireComponent(Animation).play();
      onAnswer?.();
    });
  }

  private reveal(): void {
    this.effects.active = this.goodsBox.node.visible = true;
    this.goodsBox.icons.forEach(({ node }, index) => popIn(node, index * STAGGER));
  }
}
