import { Component, element, prefab, type Label, type Node } from '@/engine';
import type { EquipInfo } from '@/goods/messages';
import type { ItemRow } from '@/goods/tables';
import { ItemBatchOperationType } from '@/runtime/config/ClientEnum';
import {
  ChatMsgType,
  EquipStatus,
  ItemEffectType,
  ItemSaleType,
  ItemUseType,
  RewardType,
} from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EffectType } from '@/runtime/config/SoundEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { paresGameGoods, type CommonGoodsInfo, type GoodsTriple } from '@/runtime/rules/goods';
import { SoundManager } from '@/runtime/sound/SoundManager';
import { caption, showTip } from '@/runtime/text';
import { onEvent, whileEnabled } from '@/runtime/wiring';
import {
  EquipPropertiesView,
  GoodsHeadlineView,
  goodsIconAndNumPrefab,
  priceLinePrefab,
  type EquipProperties,
  type GoodsHeadline,
} from '@/ui/goods';
import {
  Caption,
  Column,
  Details,
  grid,
  KeyLine,
  Paragraph,
  PrimaryButton,
  Row,
  SecondaryButton,
  SignButton,
  type Key,
} from '@/ui/kit';
import { PlainList, type TemplateList } from '@/ui/list';
import { UIManager } from '@/ui/UIManager';
import { BackpackText } from './BackpackText';
import { countOf, goodsOf, isPiece, pieceRow, type BackpackEntry, type ItemStack } from './entries';

const isLevelReached = ({ useLevel }: ItemRow) => ModelMgr.PlayerModel.getPlayerLevel() >= useLevel;

/** The details of the chosen entry, and all that can be done with it. */
export class BackpackPanelRightPart extends Component {
  content!: Node;
  headline!: GoodsHeadline;
  desc!: Label;
  properties!: EquipProperties;
  yieldsPart!: Node;
  yields!: TemplateList<CommonGoodsInfo>;
  costsPart!: Node;
  costs!: TemplateList<CommonGoodsInfo>;
  btnShare!: Node;
  btnRecovery!: Key;
  btnBatchUse!: Key;
  btnUse!: Key;
  btnUnlock!: Key;
  private stack: ItemStack | null = null;
  private piece: EquipInfo | null = null;

  protected override onLoad(): void {
    whileEnabled(
      this,
      onEvent(CustomEvents.UpdateProperty, () => this.piece && this.drawPiece(this.piece)),
    );
  }

  refresh(entry?: BackpackEntry): void {
    this.stack = entry && !isPiece(entry) ? entry : null;
    this.piece = entry && isPiece(entry) ? entry : null;
    this.content.active = entry !== undefined;
    this.properties.node.active = this.piece !== null;
    this.btnShare.active = this.piece !== null && UIManager.CommonTipsManager.canShare;
    if (entry) this.headline.show(goodsOf(entry), countOf(entry));
    if (this.stack) this.drawStack(this.stack);
    if (this.piece) this.drawPiece(this.piece);
  }

  onClickUse(): void {
    const stack = this.usableStack();
    if (!stack) return;
    if (stack.cfg.effectType !== ItemEffectType.SELECT_REWARD_BOX) ModelMgr.BackpackModel.reqUseItems(stack.uuid, 1);
    else UIManager.showHoverPanel(UIPanelType.ItemChoosePanel, { itemOrEquipDatas: stack });
  }

  onClickBatchUse(): void {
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
    if (!this.piece) return;
    const Value = { uuid: this.piece.equipUuid, rewardType: RewardType.EQUIP };
    UIManager.CommonTipsManager.showShareMessagePanel({ Data: { Type: ChatMsgType.ITEM_SHARE, Value } });
  }

  private drawStack({ cfg }: ItemStack): void {
    const isMultiple = cfg.ifUse === ItemUseType.MULTIPLE_USE;
    const isUsable = cfg.ifUse !== ItemUseType.CAN_NOT_USE;
    const isRecyclable = !isUsable && cfg.saleType !== ItemSaleType.CAN_NOT_SALE;
    this.desc.text = caption(cfg.desc);
    this.drawTerms(isRecyclable ? cfg.recoveryRewards : '', '');
    // Grey, not closed: a touch tells why.
    this.btnUse.node.gray = this.btnBatchUse.node.gray = !isLevelReached(cfg);
    this.btnUse.text = caption(isMultiple ? BackpackText.UseOne : BackpackText.Use);
    this.showKeys(isUsable && this.btnUse, isMultiple && this.btnBatchUse, isRecyclable && this.btnRecovery);
  }

  private drawPiece(piece: EquipInfo): void {
    const row = pieceRow(piece);
    if (!row) return;
    const isUnidentified = piece.status === EquipStatus.ORIGINAL;
    this.desc.text = caption(row.describe);
    this.properties.show(row, piece.mainProp, piece);
    this.drawTerms('', isUnidentified ? row.evaluateCost : '');
    this.showKeys(isUnidentified && this.btnUnlock, row.saleType !== ItemSaleType.CAN_NOT_SALE && this.btnRecovery);
  }

  private drawTerms(yields: GoodsTriple, costs: GoodsTriple): void {
    this.yields.fill(paresGameGoods(yields));
    this.costs.fill(paresGameGoods(costs));
    this.yieldsPart.active = yields !== '';
    this.costsPart.active = costs !== '';
  }

  private showKeys(...shown: (Key | false)[]): void {
    for (const key of [this.btnRecovery, this.btnBatchUse, this.btnUse, this.btnUnlock]) {
      key.node.active = shown.includes(key);
    }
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
const ABOVE_KEYS = { left: INSET, bottom: INSET + grid.keyHeight + 20, gap: grid.gap };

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
        <Row ref={(node) => (pane.yieldsPart = node)} {...ABOVE_KEYS}>
          <Caption text={caption(BackpackText.UnitYield)} />
          <PlainList ref={(list) => (pane.yields = list)} row={goodsIconAndNumPrefab} direction="row" gap={grid.gap} />
        </Row>
        <Row ref={(node) => (pane.costsPart = node)} {...ABOVE_KEYS}>
          <Caption text={caption(BackpackText.IdentifyCost)} />
          <PlainList ref={(list) => (pane.costs = list)} row={priceLinePrefab} direction="row" gap={grid.gap} />
        </Row>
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
          <PrimaryButton ref={(key) => (pane.btnUse = key)} onClick={() => pane.onClickUse()} />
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
