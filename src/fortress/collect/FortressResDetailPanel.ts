/*
 * Shows one resource place and offers the action that fits its collector: collect when it is free,
 * attack when somebody else has it, give up when it is the player's own. The place arrives as the
 * panel's argument, and a matching ResAreaDataChanged event replaces its state through take, which
 * draws again. The getters resInfo and action are worked out at each read, so drawing and key
 * handlers follow the latest state. The table row stays the one from the argument throughout.
 */
import { trustMarkup, type Label, type Markup, type Node, type RichText, type Sprite } from '@/engine';
import type { Deadline } from '@/fortress/Deadline';
import { fact, ordersOwned, WHITE } from '@/fortress/details';
import type { Forces } from '@/fortress/Forces';
import { FortressText } from '@/fortress/FortressText';
import type { FortressResInfo } from '@/fortress/messages';
import type { FortressResourceRow } from '@/fortress/tables';
import { FortressResBuffType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, colored, levelText } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { onEvent } from '@/runtime/wiring';
import { palette, type Key } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { UIText } from '@/ui/UIText';
import { effectRow, hourlyOutput, resourceFrame } from './resources';

export interface ResourceAtPlace {
  resInfo: FortressResInfo;
  fortressResourceCfg: FortressResourceRow;
}

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.FortressResDetailPanel]: ResourceAtPlace;
  }
}

/**
 * Indexed by the action getter, so a further action needs an entry here and a look at the
 * comparisons with 'GiveUp', 'Attack' and 'Collect' below.
 */
const ACTIONS = {
  Collect: { text: FortressText.Collect, ownerColor: WHITE, rank: 'main' },
  Attack: { text: UIText.Attack, ownerColor: palette.alert, rank: 'main' },
  GiveUp: { text: FortressText.GiveUp, ownerColor: palette.good, rank: 'second' },
} as const;

const AFFORDABLE = '#6cf7fa';

const isDoubled = () => ModelMgr.ActivityCollectResModel.isActivityStarted();

/**
 * Free times go before orders: while some are left, the text shows them against their maximum and
 * the orders aren't read. Otherwise it shows owned/cost, and an exact match is enough: 5/5 is
 * affordable, 4/5 turns the first number to the alert colour.
 */
function costText(cost: number): Markup {
  const activity = ModelMgr.ActivityCollectResModel;
  const free = activity.getLeftFreeTime();
  if (free > 0) return colored(caption(FortressText.FreeTimes, free, activity.getMaxFreeTime()), AFFORDABLE);
  const owned = ordersOwned();
  // Joining two pieces of Markup with + gives a plain string, so the result has to be marked as
  // trusted again.
  return trustMarkup(colored(owned, owned >= cost ? AFFORDABLE : palette.alert) + colored(`/${cost}`, WHITE));
}

/** A resource, who collects it, and the way to take it or give it up. */
export class FortressResDetailPanel extends UIPanelBase<ResourceAtPlace> {
  title!: Label;
  icon!: Sprite;
  level!: Label;
  outputLine!: RichText;
  ownerLine!: RichText;
  forces!: Forces;
  timeLine!: RichText;
  effectLine!: RichText;
  costPart!: Node;
  cost!: RichText;
  btnChoose!: Node;
  btnDo!: Key;
  clock!: Deadline;

  protected override readonly wiring = [
    onEvent(CustomEvents.ResAreaDataChanged, ({ type, areaActorIndex }) => {
      // Places of the two resource types share index numbers, so the type must match before the
      // entry is looked up by index.
      const { resType, index } = this.resInfo;
      if (type === resType) this.take(areaActorIndex[index]);
    }),
  ];

  private latest: FortressResInfo | null = null;

  /**
   * The argument counts until the first update arrives. Code that reads cachedParms.resInfo
   * directly would go on showing the old collector.
   */
  private get resInfo(): FortressResInfo {
    return this.latest ?? this.cachedParms.resInfo;
  }

  /**
   * A uid of 0 means that nobody collects here. It is tested first, so isMe is asked about a real
   * collector.
   */
  private get action(): keyof typeof ACTIONS {
    const { uid } = this.resInfo;
    if (uid === 0) return 'Collect';
    return ModelMgr.PlayerModel.isMe(uid) ? 'GiveUp' : 'Attack';
  }

  protected override refresh(): void {
    const { resInfo } = this;
    const { fortressResourceCfg: resource } = this.cachedParms;
    const { ownerColor } = ACTIONS[this.action];
    this.title.text = caption(resource.name);
    this.icon.frame = resourceFrame(resource);
    this.level.text = levelText(resource.level);
    this.outputLine.text = fact(FortressText.OutputIs, colored(hourlyOutput(resource), WHITE));
    // The operator is || because an empty name must fall back to the caption too.
    const owner = resInfo.actorName || caption(FortressText.NoCollector);
    this.ownerLine.text = fact(FortressText.CollectorIs, colored(owner, ownerColor));
    const isFree = this.action === 'Collect';
    this.forces.node.active = isFree;
    this.forces.show(resource.monsterArmyId, FortressText.GuardsAre);
    this.timeLine.node.active = !isFree;
    // The effect line is drawn from inside the callback because the right to choose an effect runs
    // out with time. No other place calls drawEffect, so a free place as well relies on follow
    // calling back.
    this.clock.follow(resInfo.endTime, (left) => {
      this.timeLine.text = fact(FortressText.TimeLeftIs, colored(left, palette.light));
      this.drawEffect();
    });
    this.drawAction();
  }

  /**
   * Collecting and attacking share one request, which needs the exact place, while giving up needs
   * the resource type alone. The action is read at the click, so a change of collector since the
   * panel opened changes what is sent.
   */
  onClickBtnDo(): void {
    const { resType, page, index } = this.resInfo;
    if (this.action === 'GiveUp') ModelMgr.FortressModel.reqCancelCollect(resType);
    else ModelMgr.FortressModel.reqCollectBattle(resType, page, index);
    this.close();
  }

  onClickBtnChoose(): void {
    // The values are taken out before close, so the choice doesn't depend on what closing does to
    // the panel's state.
    const { fortressResId: resId, resType, index, endTime, selectEndTime } = this.resInfo;
    this.close();
    const choice = { resId, resType, index, collectEndTime: endTime, chooseEndTime: selectEndTime };
    UIManager.showPanel(UIPanelType.ChooseCollectResEffectPanel, choice);
  }

  /** Somebody else may come or go while the player still reads. */
  private take(resInfo: FortressResInfo | undefined): void {
    // An update without an entry for this place keeps the state known so far and just draws again.
    this.latest = resInfo ?? this.latest;
    this.refresh();
  }

  private drawEffect(): void {
    const { buffType, selectEndTime } = this.resInfo;
    const effect = effectRow(buffType);
    const isOwn = this.action === 'GiveUp';
    // The key for choosing needs four things at once: the player's own collection, no effect yet,
    // a running activity, and a selectEndTime that still stands.
    const mayChoose = isOwn && !effect && isDoubled() && TimeMgr.isTimestampAvailable(selectEndTime);
    this.btnChoose.active = mayChoose;
    // An own collection shows the line for an effect or an open choice. Another's shows it during
    // the activity even without an effect.
    this.effectLine.node.active = effect !== undefined || mayChoose || (this.action === 'Attack' && isDoubled());
    const value = mayChoose ? '' : caption(effect?.name ?? FortressText.Choose);
    this.effectLine.text = fact(FortressText.EffectIs, colored(value, WHITE));
  }

  /** A shielded collection only looks closed: the server has the last word. */
  private drawAction(): void {
    const { resInfo } = this;
    const { text, rank } = ACTIONS[this.action];
    const isAttack = this.action === 'Attack';
    // Both flags depend on isAttack. Without that, a player whose own collection has the PROTECT
    // effect would find the give-up key grey and captioned as shielded.
    const isShielded = isAttack && resInfo.buffType === FortressResBuffType.PROTECT;
    const isMate = isAttack && ModelMgr.LegionModel.isMyLegion(resInfo.legionId);
    this.btnDo.configure({ rank, text: caption(isShielded ? FortressText.Shielded : text) });
    this.btnDo.node.gray = isShielded;
    this.btnDo.node.active = !isMate;
    // The price is hidden where there is nothing to pay for: giving up, a shielded collection, or
    // one of a legion mate, whose key is hidden as well.
    this.costPart.active = this.action !== 'GiveUp' && !isShielded && !isMate;
    this.cost.text = costText(this.cachedParms.fortressResourceCfg.costMilitaryOrders);
  }
}
