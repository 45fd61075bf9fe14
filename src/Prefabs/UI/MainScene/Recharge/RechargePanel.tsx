/*
 * Lays out the gem pack screen: a full-screen frame with a resource bar and one scroll list, which
 * the panel fills through its list field.
 */
import { prefab } from '@/engine';
import { PACK_WIDTH, rechargeItemPrefab } from '@/activity/recharge/RechargeItem';
import type { GemPack } from '@/activity/recharge/RechargeModel';
import { RechargePanel } from '@/activity/recharge/RechargePanel';
import { RechargeText } from '@/activity/recharge/RechargeText';
import { caption } from '@/runtime/text';
import { FullFrame, grid } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';

/**
 * PACK_WIDTH comes from the module of the pack card itself, so the list's stretching threshold
 * follows the card when its size changes. One grid gap separates packs in both directions.
 */
export default prefab(RechargePanel, (panel) => (
  <FullFrame
    picture="Places/room-trade"
    title={caption(RechargeText.GemPacks)}
    onBack={() => panel.close()}
    head={<ResourceBar screen="RechargePanel" />}
  >
    <ScrollList<GemPack>
      ref={(list) => (panel.list = list)}
      name="Packs"
      row={rechargeItemPrefab}
      fill
      multiLine="fit"
      stretchFrom={PACK_WIDTH}
      multiLineSpace={grid.gap}
      space={grid.gap}
    />
  </FullFrame>
));
