import { CampaignText } from '@/campaign/CampaignText';
import { CampPart } from '@/campaign/record/CampaignRecordCampPart';
import { CampaignRecordPanel } from '@/campaign/record/CampaignRecordPanel';
import { PersonalPart } from '@/campaign/record/CampaignRecordPersonalPart';
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { grid, HoverFrame, Tabs, TopTab } from '@/ui/kit';

const PART = { left: grid.padding, right: grid.padding, top: 160, bottom: grid.padding };

export default prefab(CampaignRecordPanel, (panel) => (
  <HoverFrame width={960} height={630} title={caption(CampaignText.Record)} onClose={() => panel.close()}>
    <Tabs left={grid.padding} top={grid.popupHead} onSelect={(tab) => panel.onToggleChanged(tab)}>
      <TopTab text={caption(CampaignText.ByLegion)} isChecked />
      <TopTab text={caption(CampaignText.ByPerson)} />
    </Tabs>
    <CampPart ref={(part) => (panel.campPart = part)} {...PART} />
    <PersonalPart ref={(part) => (panel.personalPart = part)} {...PART} />
  </HoverFrame>
));
