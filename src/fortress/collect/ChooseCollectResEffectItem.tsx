/*
 * Shows one collecting effect as a card and, on a click, asks the player to confirm it. setData
 * fills the card and keeps the offer; onclickItem builds the dialog from it, with a text worked
 * out for the collection at hand. Confirming sends the choice and closes the panel around the
 * card.
 */
import { Component, escapeMarkup, prefab, Sprite, type Label, type Markup } from '@/engine';
import type { CollectChoice } from '@/fortress/FortressModel';
import { FortressText } from '@/fortress/FortressText';
import { savedMs, speedFactor, yieldFactor } from '@/fortress/rules/collecting';
import type { ResourceReserveRow } from '@/fortress/tables';
import { CommonDialogBoxType } from '@/runtime/config/ClientEnum';
import { FortressResBuffType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption, richCaption } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';
import { grid, Paragraph, Plate, Pressable, Value } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { effectFrame, hourlyOutput, resourceRow } from './resources';

export interface EffectOffer {
  effect: ResourceReserveRow;
  outData: CollectChoice;
}

/** What the effect would make of this collection. */
function offerText({ effect, outData: { resId, collectEndTime } }: EffectOffer): Markup {
  const resource = resourceRow(resId);
  // Without a table row nothing can be worked out, so the text stays empty.
  if (!resource) return escapeMarkup('');
  if (effect.id === FortressResBuffType.SPEED_PROMOTE) {
    // The time saved is taken off the end before the duration is formatted: an end at 7,200,000
    // with 1,800,000 saved is counted to 5,400,000.
    const left = TimeMgr.getTimedurationStrByTimestamp(collectEndTime - savedMs(effect, resource));
    return richCaption(effect.textidCalcu, speedFactor(effect), left);
  }
  // Effects other than these two have a text without values.
  if (effect.id !== FortressResBuffType.REWARD_PROMOTE) return richCaption(effect.textidCalcu);
  return richCaption(effect.textidCalcu, yieldFactor(effect), hourlyOutput(resource, yieldFactor(effect)));
}

class ChooseCollectResEffectItem extends Component {
  icon!: Sprite;
  nameLabel!: Label;
  description!: Label;
  /**
   * Null until setData has run; a click before that does nothing.
   */
  private offer: EffectOffer | null = null;

  setData(offer: EffectOffer): void {
    this.offer = offer;
    this.icon.frame = effectFrame(offer.effect);
    this.nameLabel.text = caption(offer.effect.name);
    this.description.text = caption(offer.effect.textidDscr);
  }

  onclickItem(): void {
    // The dialog's handler keeps this offer, so confirming sends what was clicked even if the card
    // is filled anew meanwhile.
    const { offer } = this;
    if (!offer) return;
    UIManager.showHoverPanel(UIPanelType.CommonDialogBox, {
      Type: CommonDialogBoxType.CommonTips,
      Title: caption(offer.effect.name),
      Content: {
        Text: offerText(offer),
        BtnCancelName: caption(FortressText.ThinkAgain),
        ConfirmEvent() {
          ModelMgr.FortressModel.reqSelectCollectBuff(offer.outData.resType, offer.effect.id);
          // Closes at once, without waiting for the server's answer.
          UIManager.closePanelByType(UIPanelType.ChooseCollectResEffectPanel);
        },
      },
    });
  }
}

export const effectItemPrefab = prefab(ChooseCollectResEffectItem, (item) => (
  <Pressable width={340} height={420} onClick={() => item.onclickItem()}>
    <Plate fill />
    <Sprite ref={(sprite) => (item.icon = sprite)} top={48} width={160} height={160} fit="contain" />
    <Value ref={(label) => (item.nameLabel = label)} top={232} />
    <Paragraph ref={(label) => (item.description = label)} left={grid.padding} right={grid.padding} top={296} />
  </Pressable>
));
