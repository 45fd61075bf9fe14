import { Component, element, prefab, touches, type Label, type Node } from '@/engine';
import type { EquipInfo } from '@/goods/messages';
import type { ItemRow } from '@/goods/tables';
import { ItemBatchOperationType } from '@/runtime/config/ClientEnum';
import { ItemEffectType, ItemSaleType, ItemUseType } from '@/runtime/config/CommonEnum';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { paresGameGoods, type CommonGoodsInfo } from '@/runtime/rules/goods';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, showTip } from '@/runtime/text';
import {
  EquipPropertiesView,
  GoodsHeadlineView,
  goodsIconAndNumPrefab,
  type EquipProperties,
  type GoodsHeadline,
} from '@/ui/goods';
import {
  Column,
  Details,
  Fact,
  grid,
  KeyLine,
  Paragraph,
  PrimaryButton,
  SecondaryButton,
  SignButton,
  type Key,
} from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { BackpackText } from './BackpackText';
import {
  countOf,
  goodsOf,
  isPiece,
  isUnidentified,
  pieceRow,
  sharePiece,
  type BackpackEntry,
  type ItemStack,
} from './entries';
import { IdentifyCostView, type IdentifyCost } from './IdentifyCost';

const isLevelReached = ({ useLevel }: ItemRow) => ModelMgr.PlayerModel.getPlayerLevel() >= useLevel;

/** The details of the chosen entry, and all that can be done with it. */
export class BackpackPanelRightPart extends Component {
  content!: Node;
  headline!: GoodsHeadline;
  desc!: Label;
  properties!: EquipProperties;
  yieldsPart!: Node;
  yields!: TemplateList<CommonGoodsInfo>;
  identifyCost!: IdentifyCost;
  btnShare!: Node;
  btnRecovery!: Key;
  btnBatchUse!: Key;
  btnUse!: Key;
  btnUnlock!: Key;
  /** The kind of item that is being used up. Whoever taps on doesn't mean the one that takes its place. */
  private usedId = 0;
  private stack: ItemStack | null = null;
  private piece: EquipInfo | null = null;

  refresh(entry?: BackpackEntry): void {
    this.stack = entry && !isPiece(entry) ? entry : null;
    this.piece = entry && isPiece(entry) ? entry : null;
    this.content.active = entry !== undefined;
    this.properties.node.active = this.piece !== null;
    this.btnShare.active = this.piece !== null;
    this.yieldsPart.active = false;
    this.identifyCost.show(this.piece);
    for (const { node } of this.keys) node.dataId = this.stack?.uuid ?? this.piece?.equipUuid ?? null;
    if (entry) this.headline.show(goodsOf(entry), countOf(entry));
    if (this.stack) this.drawStack(this.stack);
    if (this.piece) this.drawPiece(this.piece);
  }

  override update(): void {
    if (!this.btnUse.interactable && touches.isResting) this.endUse();
  }

  endUse(): void {
    this.usedId = 0;
    if (this.stack) this.drawUse(this.stack);
  }

  onClickUse(): void {
    const stack = this.usableStack();
    if (!stack) return;
    if (stack.cfg.effectType !== ItemEffectType.SELECT_REWARD_BOX) {
      this.usedId = stack.itemId;
      ModelMgr.BackpackModel.reqUseItem(stack);
    } else UIManager.showHoverPanel(UIPanelType.ItemChoosePanel, { itemOrEquipDatas: stack });
  }

  onClickBatchUse(): void {
    this.endUse();
    const stack = this.usableStack();
    if (stack) this.askForCount(ItemBatchOperationType.Use, stack);
  }

  onClickRecovery(): void {
    if (this.stack) this.askForCount(ItemBatchOperationType.Recovey, this.stack);
    if (!this.piece) return;
    UIManager.showHoverPanel(UIPanelType.ItemUseOrRecoveyPanel, {
      panelType: ItemBatchOperationType.Recovey,
      itemOrEquipDatas: this.piece,
      isItem: false,
    });
  }

  onClickUnlock(): void {
    if (this.piece) ModelMgr.BackpackModel.reqEquipUnlock(this.btnUnlock.node, this.piece.equipUuid);
  }

  onClickShare(): void {
    if (this.piece) sharePiece(this.piece);
  }

  private drawStack(stack: ItemStack): void {
    const { cfg } = stack;
    const isMultiple = cfg.ifUse === ItemUseType.MULTIPLE_USE;
    const isUsable = cfg.ifUse !== ItemUseType.CAN_NOT_USE;
    const isRecyclable = !isUsable && cfg.saleType !== ItemSaleType.CAN_NOT_SALE;
    this.desc.text = caption(cfg.desc);
    this.yields.fill(paresGameGoods(cfg.recoveryRewards));
    this.yieldsPart.active = isRecyclable;
    this.drawUse(stack);
    this.btnUse.text = caption(isMultiple ? BackpackText.UseOne : BackpackText.Use);
    this.showKeys(isUsable && this.btnUse, isMultiple && this.btnBatchUse, isRecyclable && this.btnRecovery);
  }

  private drawUse({ itemId, cfg }: ItemStack): void {
    const isClosed = this.usedId !== 0 && this.usedId !== itemId;
    for (const key of [this.btnUse, this.btnBatchUse]) {
      key.interactable = !isClosed;
      // With a level too low it is grey, but not closed: a touch tells why.
      key.node.gray = isClosed || !isLevelReached(cfg);
    }
  }

  private drawPiece(piece: EquipInfo): void {
    const row = pieceRow(piece);
    if (!row) return;
    this.desc.text = caption(row.describe);
    this.properties.show(row, piece.mainProp, piece);
    this.showKeys(
      isUnidentified(piece) && this.btnUnlock,
      row.saleType !== ItemSaleType.CAN_NOT_SALE && this.btnRecovery,
    );
  }

  private get keys(): Key[] {
    return [this.btnRecovery, this.btnBatchUse, this.btnUse, this.btnUnlock];
  }

  private showKeys(...shown: (Key | false)[]): void {
    for (const key of this.keys) key.node.active = shown.includes(key);
  }

  /** Tells the player when their level is too low for it. */
  private usableStack(): ItemStack | null {
    if (!this.stack || isLevelReached(this.stack.cfg)) return this.stack;
    showTip(BackpackText.LevelTooLow);
    SoundManager.playEffectByID(EffectType.fail_tip);
    return null;
  }

  private askForCount(panelType: ItemBatchOperationType.Use | ItemBatchOperationType.Recovey, stack: ItemStack): void {
    UIManager.showHoverPanel(UIPanelType.ItemUseOrRecoveyPanel, {
      panelType,
      itemOrEquipDatas: stack,
      isItem: true,
      maxBatchTime: stack.num,
    });
  }
}

const INSET = grid.margin;
const WIDTH = grid.details - 2 * INSET;
const ABOVE_KEYS = { left: INSET, bottom: INSET + grid.keyHeight + 20 };

export const RightPartView = element(
  prefab(BackpackPanelRightPart, (pane) => (
    <Details>
      <node ref={(node) => (pane.content = node)} fill>
        <Column left={INSET} top={INSET} gap={20} align="start">
          <GoodsHeadlineView ref={(headline) => (pane.headline = headline)} look="details" nameWidth={226} />
          <Paragraph ref={(label) => (pane.desc = label)} width={WIDTH} />
          <EquipPropertiesView ref={(block) => (pane.properties = block)} width={WIDTH} />
        </Column>
        <SignButton
          ref={(key) => (pane.btnShare = key.node)}
          name="BtnShare"
          sign="share"
          tone="soft"
          right={8}
          top={88}
          onClick={() => pane.onClickShare()}
        />
        <Fact ref={(node) => (pane.yieldsPart = node)} {...ABOVE_KEYS} text={caption(BackpackText.UnitYield)}>
          <PlainList ref={(list) => (pane.yields = list)} row={goodsIconAndNumPrefab} direction="row" gap={grid.gap} />
        </Fact>
        <IdentifyCostView ref={(cost) => (pane.identifyCost = cost)} {...ABOVE_KEYS} />
        <KeyLine left={INSET} right={INSET} widest={WIDTH}>
          <SecondaryButton
            ref={(key) => (pane.btnRecovery = key)}
            text={caption(BackpackText.Recycle)}
            onClick={() => pane.onClickRecovery()}
          />
          <SecondaryButton
            ref={(key) => (pane.btnBatchUse = key)}
            text={caption(BackpackText.UseMany)}
            onClick={() => pane.onClickBatchUse()}
          />
          <PrimaryButton ref={(key) => (pane.btnUse = key)} name="BtnUse" onClick={() => pane.onClickUse()} />
          <PrimaryButton
            ref={(key) => (pane.btnUnlock = key)}
            text={caption(BackpackText.Identify)}
            onClick={() => pane.onClickUnlock()}
          />
        </KeyLine>
      </node>
    </Details>
  )),
);
