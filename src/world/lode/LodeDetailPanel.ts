/*
 * Shows one lode and, depending on how it was opened, lets the player give it up or declare a war
 * for it. The panel draws from two sources: `refresh` uses the table row and what `WorldModel`
 * knows of the holder, while the attackers and the end of the holding come with the server's
 * answer to `askServer`. That answer arrives as an event and runs `drawInfo`, which refreshes the
 * rest too. Deeds that change the lode lead to a new question.
 */
import type { Label, Node, RichText, Sprite } from '@/engine';
import { GemCostTipType, LegionAuthType, LegionWarType, RewardType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { paresGameGoods } from '@/runtime/rules/goods';
import { caption, levelText, showTip } from '@/runtime/text';
import { onAnyEvent, onEvent } from '@/runtime/wiring';
import { askToSpendGems } from '@/ui/dialog/confirm';
import { goodsLook, keyPrice, ownedCount } from '@/ui/goods';
import type { Key } from '@/ui/kit';
import type { ShortScrollContent } from '@/ui/list';
import { convertToCommonFrameString } from '@/ui/player';
import type { CountdownLabel } from '@/ui/time';
import { frames } from '@/ui/tools/frames';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import { askAgainAfterCountdowns } from '@/ui/war/WarPhase';
import type { LodeAttacker, LodeInfo } from '@/world/messages';
import { hourlyYield } from '@/world/rules/holdings';
import { WorldText } from '@/world/WorldText';

/**
 * `Check` can offer giving the lode up, `Occupy` declaring a war; the two buttons never appear
 * together.
 */
export enum EnumPanelType {
  Check = 0,
  Occupy = 1,
}

interface LodeDetail {
  LodeID: number;
  Type: EnumPanelType;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.LodeDetailPanel]: LodeDetail;
  }
}

/** A lode with its holder, its yield and the legions that are after it; to look at, or to declare a war for. */
export class LodeDetailPanel extends UIPanelBase<LodeDetail> {
  LabTitle!: Label;
  picture!: Sprite;
  LabOwner!: RichText;
  LabLevel!: Label;
  yieldIcon!: Sprite;
  LabYield!: Label;
  timeLeft!: CountdownLabel;
  LabLimit!: Label;
  attackers!: ShortScrollContent<LodeAttacker>;
  LabTips!: Node;
  BtnOccupy!: Key;
  BtnGiveup!: Key;

  /**
   * Giving up and declaring do not change the panel by themselves: their events only make it ask
   * again, and the answer redraws it.
   */
  protected override readonly wiring = [
    askAgainAfterCountdowns(this, () => this.askServer()),
    onEvent(CustomEvents.WorldGetLodeInfo, (info) => this.drawInfo(info)),
    onAnyEvent([CustomEvents.WorldGiveUpLode, CustomEvents.LegionWarCreateWar], () => this.askServer()),
  ];

  private get lode() {
    return ResTableMgr.row(ResTableNames.mapLodeCfg, this.cachedParms.LodeID);
  }

  /**
   * Nothing is returned; the answer comes as `WorldGetLodeInfo`.
   */
  protected override askServer(): void {
    ModelMgr.WorldModel.onReqMsgWorldGetLodeInfo(this.cachedParms.LodeID);
  }

  protected override refresh(): void {
    const {
      lode,
      cachedParms: { LodeID, Type },
    } = this;
    const holder = ModelMgr.WorldModel.getMapItemDataByID(LodeID)?.ServerData;
    // Without a table row, or before the map has told of the lode, nothing is drawn.
    if (!lode || !holder) return;
    const legion = ModelMgr.LegionModel;
    // Decides both the yield shown and whether giving up is offered.
    const isOurs = legion.isMyLegion(holder.affiliationLegionId);
    this.LabTitle.text = caption(lode.name) + levelText(lode.level);
    this.picture.frame = frames.getSpriteFrameOfWorldMapItem(LodeID);
    this.LabOwner.text = convertToCommonFrameString(holder.affiliationLegionName, holder.codeName);
    this.LabLevel.text = String(lode.level);
    this.yieldIcon.frame = frames.getSpriteFrameOfGoods(RewardType.RESOURCE, lode.resourceId);
    this.LabYield.text = `${hourlyYield(lode, isOurs)}/h`;
    this.LabLimit.text = caption(WorldText.LegionLevelNeeded, lode.minLegionLevel);
    // Shown to every member of the holding legion, as the authority is checked only at the tap.
    // The button for a war, in contrast, is hidden from those without the authority.
    this.BtnGiveup.node.active = Type === EnumPanelType.Check && isOurs;
    this.BtnOccupy.node.active =
      Type === EnumPanelType.Occupy && legion.getMyAuthByType(LegionAuthType.CREATE_LEGION_BATTLE);
    const [cost] = paresGameGoods(lode.cost);
    if (cost) this.BtnOccupy.price = keyPrice(cost);
  }

  /**
   * The checks run in a fixed order: first the price, then the legion's level, then the question
   * whether to spend the gems. The player is told only the first obstacle.
   */
  onBtnEventOccupy(): void {
    const { lode } = this;
    const [cost] = paresGameGoods(lode?.cost);
    if (!lode || !cost) return;
    const legion = ModelMgr.LegionModel;
    const { name } = goodsLook(cost);
    // Having exactly the price is enough: with a price of 100, 99 is refused and 100 passes.
    if (cost.num > ownedCount(cost)) return showTip(UIText.TooLittleOf, name);
    // A player without a legion counts as level 0.
    if ((legion.MyLegionData?.level ?? 0) < lode.minLegionLevel) return showTip(WorldText.LegionTooLow);
    askToSpendGems(GemCostTipType.CREATE_MULTI_BATTLE_WAR, {
      text: WorldText.DeclareOnLode,
      values: [cost.num, name],
      // The request waits for the confirmation; cancelling sends nothing.
      onConfirm: () => legion.onReqMsgLegionWarCreateWar(LegionWarType.LODE, { itemId: lode.id }),
    });
  }

  /**
   * A member without the authority gets a tip, and no request is sent.
   */
  onBtnEventGiveup(): void {
    if (!ModelMgr.LegionModel.getMyAuthByType(LegionAuthType.GIVE_UP_LODE)) showTip(UIText.NoAuthority);
    else ModelMgr.WorldModel.onReqMsgWorldGiveUpLode(this.cachedParms.LodeID);
  }

  /**
   * Only announces that the holder's time has run out; the event is the same for whoever listens
   * to it.
   */
  onTenureOver(): void {
    EventMgr.emit(CustomEvents.LegionWarCountdwonOver);
  }

  private drawInfo({ affiliationEndTime, attackers }: LodeInfo): void {
    // Repeated here because the holder may have changed since the panel was opened.
    this.refresh();
    this.timeLeft.countTo(affiliationEndTime);
    this.attackers.fill(attackers);
    // Attackers are matched with the own legion by code name.
    const hasDeclared = attackers.some(({ codeName }) => codeName === ModelMgr.LegionModel.MyLegionData?.codeName);
    // Once the own legion has declared a war, the button steps back in rank but is not hidden.
    this.BtnOccupy.rank = hasDeclared ? 'quiet' : 'main';
    this.LabTips.active = attackers.length === 0;
  }
}
