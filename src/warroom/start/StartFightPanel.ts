/*
 * Shows one dungeon's title, enemy, rules, rewards and cost, and leads on to the fight, the
 * lineup, the drops or the records. `show` keeps the dungeon in `shown`, and drawing and most of
 * the buttons read it from there through `dungeon`, so `show` has to come first. Turning the node
 * on also runs `onEnable`, which refreshes the lineup hints. The close button only emits an event;
 * the panel is hidden when `closed` is called.
 */
import type { Label, Node } from '@/engine';
import { DropAwardType, DungeonStateType } from '@/runtime/config/ClientEnum';
import { LineupType, ParticipateType, ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption } from '@/runtime/text';
import { onEvent } from '@/runtime/wiring';
import { GameTools } from '@/ui/GameTools';
import { priceIn, type GoodsRow, type PriceLine } from '@/ui/goods';
import { fadeContent, type Key, type RedPoint } from '@/ui/kit';
import { showTipAt } from '@/ui/tips/showTipAt';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import type { DungeonData } from '@/warroom/WarRoomModel';
import { WarRoomText } from '@/warroom/WarRoomText';
import type { EnemyLine } from './EnemyLine';
import type { SpecialRules } from './SpecialRules';

const REWARD_SLOTS = 4;

const player = () => ModelMgr.PlayerModel;
const model = () => ModelMgr.WarRoomModel;

/** What a dungeon holds and costs, and the way into it. The war-room panel shows and hides it in place. */
export class StartFightPanel extends UIPanelBase {
  LabTitle!: Label;
  enemy!: EnemyLine;
  LabDescribe!: Label;
  rules!: SpecialRules;
  rewards!: GoodsRow;
  cost!: PriceLine;
  formationPoint!: RedPoint;
  benchHint!: Node;
  BtnFight!: Key;
  content!: Node;
  /**
   * Null until `show` first finds its dungeon. `closed` leaves it set, so the last dungeon can
   * still be read while the panel is hidden.
   */
  private shown: DungeonData | null = null;

  protected override readonly wiring = [onEvent(CustomEvents.UpdateProperty, () => this.drawCost())];

  get dungeon(): DungeonData {
    if (!this.shown) throw new Error('The start panel has no dungeon before it is shown');
    return this.shown;
  }

  protected override onEnable(): void {
    // The arena's and the tournament's editors leave their own in use.
    player().setUsingLineupId(LineupType.NORMAL);
    // Asked only after the normal lineup is in use, as the answer depends on the lineup chosen.
    // The red point takes the same answer as a count, 1 or 0.
    this.benchHint.active = player().canLineupHero();
    this.formationPoint.count = Number(this.benchHint.active);
    this.drawCost();
  }

  /**
   * An id without data leaves the panel as it was.
   */
  show(dungeonId: number): void {
    const dungeon = model().getDungeonDataByDungeonID(dungeonId);
    if (!dungeon) return;
    // Has to run before the node is turned on, while `active` still tells the two cases apart: a
    // hidden panel fades in as a whole, an open one only changes its content.
    fadeContent(this.node.active ? this.content : this.node);
    // Set before the node is turned on, because `onEnable` draws the cost and `dungeon` throws
    // while there is none.
    this.shown = dungeon;
    this.node.active = true;
    this.setGuideValue({ DungeonID: dungeonId, ParticipationType: dungeon.Config.participation });
    this.refresh();
    this.notifyPanelShow();
    SoundManager.playEffectByID(EffectType.open_2);
  }

  closed(): void {
    this.notifyPanelClosed();
    this.node.active = false;
    SoundManager.playEffectByID(EffectType.close_2);
  }

  protected override refresh(): void {
    const { serialNumber, name, describe, buffDes, participation } = this.dungeon.Config;
    // Trimming removes the leading space that an empty serial number would leave.
    this.LabTitle.text = `${serialNumber} ${caption(name)}`.trim();
    this.enemy.load(this.dungeon);
    this.LabDescribe.text = caption(describe);
    this.rules.show(buffDes);
    this.drawRewards();
    this.drawCost();
    this.BtnFight.text = caption(participation === ParticipateType.MULTI ? WarRoomText.FormTeam : UIText.Fight);
  }

  onclickBtnCost(): void {
    const icon = this.cost.icon.node;
    showTipAt(UIText.AboutCost, icon.toWorld({ x: icon.width / 2, y: 0 }));
  }

  onBtnEventClosed(): void {
    EventMgr.emit(CustomEvents.ClosedStartFightPanel);
  }

  onBtnEventPreview(): void {
    const { State, Config } = this.dungeon;
    UIManager.showHoverPanel(UIPanelType.AwardPreviewPanel, {
      IsPass: State === DungeonStateType.Complete,
      DropData: {
        [DropAwardType.First]: Config.dropFirst,
        [DropAwardType.Normal]: Config.drop,
        [DropAwardType.Ramdom]: Config.dropRandom,
      },
    });
  }

  onBtnEventFormation(): void {
    UIManager.showPanel(UIPanelType.LineUpPanel, { dungeonId: this.dungeon.Config.dungeonId });
  }

  onBtnEventRecord(): void {
    UIManager.showHoverPanel(UIPanelType.FightRecordPanel, this.dungeon.Config.dungeonId);
  }

  onBtnEventFight(): void {
    const { Config } = this.dungeon;
    // The lock is tested first, so a locked engine leads to its clean-up and the dungeon is not
    // checked at all. Otherwise a dungeon that may be fought is set out for, and a refused one
    // only gives the failure sound.
    if (player().getActorResource(ResourceId.ENGINE_LOAD).lock) GameTools.onCleanupEngineLoad();
    else if (model().checkAllowFightByDungeonID(Config.dungeonId)) ModelMgr.DungeonModel.setOut(Config);
    else SoundManager.playEffectByID(EffectType.fail_tip);
  }

  private drawRewards(): void {
    const { dungeonId, rewardShow, firstSign } = this.dungeon.Config;
    // Goods are paired with their signs before filtering, because `firstSign` goes by the place in
    // `rewardShow`. With signs 1, 0, 0 a completed dungeon keeps the second and third goods, both
    // unmarked. Cutting to the slots comes last, so goods that drop out make room for later ones.
    const rewards = paresGameGoods(rewardShow)
      .map((goods, index) => ({ goods, isFirst: firstSign[index] === '1' }))
      .filter(({ isFirst }) => !isFirst || !model().isCompleteDungeon(dungeonId))
      .slice(0, REWARD_SLOTS);
    this.rewards.fill(rewards.map(({ goods }) => goods));
    // An icon without a reward at its index gets no mark either, since a missing entry compares as
    // false.
    this.rewards.icons.forEach((icon, index) => icon.setShowFirstKill(rewards[index]?.isFirst === true));
  }

  private drawCost(): void {
    // A dungeon without a cost shows a price of 0 in stamina. This also runs whenever
    // `UpdateProperty` is emitted, so the line keeps up with what the player has.
    this.cost.setData(this.dungeon.Config.cost ?? priceIn(ResourceId.PHYSICAL, 0));
  }
}
