/*
 * Builds a small window that shows the goods of a daily offer, with title and goods supplied by
 * the panel.
 */
import { prefab } from '@/engine';
import { RechargeText } from '@/activity/recharge/RechargeText';
import { WelfareAwardPanel } from '@/activity/recharge/WelfareAwardPanel';
import { caption } from '@/runtime/text';
import { GoodsRowView } from '@/ui/goods';
import { Body, grid, HoverFrame, KeyLine, PrimaryButton } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/**
 * The frame's close key and the confirm key call the same handler, so confirming does nothing
 * beyond closing; keep it that way or give the key a handler of its own.
 */
export default prefab(WelfareAwardPanel, (panel) => (
  <HoverFrame
    width={640}
    height={420}
    titleRef={(label) => (panel.title = label)}
    onClose={() => panel.onBtnEventClosed()}
  >
    <Body text={caption(RechargeText.AboutDailyGoods)} tone="soft" left={grid.padding} top={92} />
    <GoodsRowView ref={(row) => (panel.goodsBox = row)} size={96} showName top={144} />
    <KeyLine>
      <PrimaryButton name="BtnConfirm" text={caption(UIText.Done)} onClick={() => panel.onBtnEventClosed()} />
    </KeyLine>
  </HoverFrame>
));
