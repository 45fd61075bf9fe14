/*
 * Builds the payment popup with the goods' name, the price and a pay key; the panel fills both
 * labels.
 */
import { prefab } from '@/engine';
import { PayPanel } from '@/activity/recharge/PayPanel';
import { RechargeText } from '@/activity/recharge/RechargeText';
import { caption } from '@/runtime/text';
import { Body, Check, grid, HoverFrame, KeyLine, Name, PrimaryButton, Value, Well } from '@/ui/kit';

/**
 * The one way to pay is ticked and can't be changed, and the panel gets no ref to it. A second way
 * would need one, plus a choice. Closing and paying both go through the panel's own handlers.
 */
export default prefab(PayPanel, (panel) => (
  <HoverFrame width={480} height={424} title={caption(RechargeText.Pay)} onClose={() => panel.onclickBtnClose()}>
    <Well left={grid.padding} right={grid.padding} top={92} height={88}>
      <Name ref={(label) => (panel.nameLabel = label)} left={20} />
      <Value ref={(label) => (panel.price = label)} tone="warm" right={20} />
    </Well>
    <Body text={caption(RechargeText.ChooseWay)} tone="muted" left={grid.padding} top={204} />
    <Check
      text={caption(RechargeText.WeChat)}
      isChecked
      interactable={false}
      left={grid.padding}
      top={244}
      height={64}
    />
    <KeyLine>
      <PrimaryButton name="BtnPay" text={caption(RechargeText.PayNow)} onClick={() => panel.onclickBtnPay()} />
    </KeyLine>
  </HoverFrame>
));
