/*
 * Builds the campaign award popup, a plain list of rows made by awardItemPrefab.
 */
import { awardItemPrefab } from '@/campaign/page/CampaignAwardItem';
import { CampaignAwardPanel } from '@/campaign/page/CampaignAwardPanel';
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { grid, HoverFrame } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

/**
 * The list starts at grid.popupHead to clear the title, and the panel receives it as rows.
 */
export default prefab(CampaignAwardPanel, (panel) => (
  <HoverFrame width={960} height={648} title={caption(UIText.Rewards)} onClose={() => panel.close()}>
    <PlainList ref={(list) => (panel.rows = list)} name="Awards" row={awardItemPrefab} gap={2} top={grid.popupHead} />
  </HoverFrame>
));
