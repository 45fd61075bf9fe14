/*
 * Builds a page with a line of explanation above a single row of packs, which the view fills.
 */
import { prefab } from '@/engine';
import { RechargeText } from '@/activity/recharge/RechargeText';
import { WelfareApply } from '@/activity/recharge/WelfareApply';
import { welfareApplyItemPrefab } from '@/activity/recharge/WelfareApplyItem';
import { caption } from '@/runtime/text';
import { Body, grid } from '@/ui/kit';
import { PlainList } from '@/ui/list';

/**
 * The inner node starts at 56, below the text, so the list is placed within the remaining space
 * and not the whole page.
 */
export default prefab(WelfareApply, (view) => (
  <node fill>
    <Body text={caption(RechargeText.AboutPacks)} tone="soft" left={0} top={12} />
    <node fill top={56}>
      <PlainList ref={(list) => (view.packs = list)} row={welfareApplyItemPrefab} direction="row" gap={grid.gap} />
    </node>
  </node>
)).named('ApplyView');
