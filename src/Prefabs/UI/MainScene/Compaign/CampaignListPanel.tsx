import { CampaignText } from '@/campaign/CampaignText';
import { listItemPrefab } from '@/campaign/page/CampaignListItem';
import { CampaignListPanel } from '@/campaign/page/CampaignListPanel';
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { grid, HoverFrame } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

export default prefab(CampaignListPanel, (panel) => (
  <HoverFrame width={1264} height={584} title={caption(CampaignText.AllCampaigns)} onClose={() => panel.close()}>
    <ScrollList
      ref={(list) => (panel.list = list)}
      row={listItemPrefab}
      multiLine={4}
      multiLineSpace={grid.gap}
      space={grid.gap}
      left={grid.padding}
      right={grid.padding}
      top={88}
      bottom={grid.margin}
    />
  </HoverFrame>
));
