import { CampaignText } from '@/campaign/CampaignText';
import { listItemPrefab } from '@/campaign/page/CampaignListItem';
import { CampaignListPanel } from '@/campaign/page/CampaignListPanel';
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { grid } from '@/ui/kit';
import { ListFrame } from '@/ui/list';

export default prefab(CampaignListPanel, (panel) => (
  <ListFrame
    width={1264}
    height={584}
    title={caption(CampaignText.AllCampaigns)}
    onClose={() => panel.close()}
    ref={(list) => (panel.list = list)}
    row={listItemPrefab}
    multiLine={4}
    multiLineSpace={grid.gap}
    space={grid.gap}
  />
));
