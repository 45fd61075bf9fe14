/*
 * Presents how an ended instance went and asks for its reward as soon as it is shown. onShow turns
 * win into one of two outcomes that drive the fanfare and the flag, while stars, actions and goods
 * come straight from the CloseInfo. Closing emits CampaignResultClosed, on which
 * CampaignInstancePanel relies to know that it should leave the field.
 */
import { CampaignText } from '@/campaign/CampaignText';
import type { CloseInfo } from '@/campaign/messages';
import { MAX_STARS } from '@/campaign/rules/field';
import type { Label, Node } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import type { StarRow } from '@/ui/controls';
import { goodsOfReward, type GoodsRow } from '@/ui/goods';
import { palette, popIn } from '@/ui/kit';
import type { OutcomeFlag } from '@/ui/result/OutcomeFlag';
import { DEFEAT, VICTORY } from '@/ui/result/outcomes';
import { playFanfare } from '@/ui/result/playFanfare';
import { UIPanelBase } from '@/ui/UIPanelBase';

declare module '@/runtime/config/PanelArgs' {
  interface PanelArgs {
    [UIPanelType.CampaginResultPanel]: CloseInfo;
  }
}

/**
 * Multiplied by the star's index, so the first three stars get 0, 0.18 and 0.36 and appear one
 * after the other.
 */
const SECONDS_PER_STAR = 0.18;

/** How an instance has ended. Opening it claims the reward. */
export class CampaginResultPanel extends UIPanelBase<CloseInfo> {
  rays!: Node;
  flag!: OutcomeFlag;
  stars!: StarRow;
  verdict!: Label;
  target!: Label;
  rewards!: GoodsRow;

  protected override onShow({ star, win, actionTime, maxActionTime, rewards }: CloseInfo): void {
    const outcome = win ? VICTORY : DEFEAT;
    ModelMgr.CampaignModel.reqSendCampaignReward();
    playFanfare(outcome);
    this.rays.active = win;
    this.flag.show(outcome);
    this.stars.show(star);
    this.stars.stars.forEach(({ node }, index) => popIn(node, index * SECONDS_PER_STAR));
    // The full star count is tested before win, so a plain win is worded only when stars are
    // missing.
    this.verdict.text = caption(
      star === MAX_STARS ? CampaignText.WonWithAllStars : win ? CampaignText.Won : CampaignText.Lost,
    );
    this.target.text = caption(CampaignText.TargetLine, actionTime, maxActionTime);
    this.target.color = win ? palette.good : palette.alert;
    this.rewards.fill(rewards.map(goodsOfReward));
    this.rewards.revealInTurn();
  }

  onBtnEventClosed(): void {
    // CampaignInstancePanel sets isResultClosed on this event and reads it in onPanelReDisplay, so
    // the event has to go out before close().
    EventMgr.emit(CustomEvents.CampaignResultClosed);
    this.close();
  }
}
