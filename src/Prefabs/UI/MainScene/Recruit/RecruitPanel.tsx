/*
 * Lays out the recruit screen, where side tabs switch between random, fixed and limited offers
 * that share one area. All three views start inactive, so nothing shows until the panel activates
 * one. The red points are pushed in the order of RECRUIT_TABS, so panel.points has to exist
 * beforehand and is indexed from 0.
 */
import { FixedTab } from '@/crew/recruit/offers/FixedRecruitment';
import { limitedItemPrefab, soleOfferPrefab } from '@/crew/recruit/offers/LimitedRecruitIListtem';
import { RandomTab } from '@/crew/recruit/offers/RandomRecruitment';
import { RECRUIT_TABS, RecruitPanel } from '@/crew/recruit/RecruitPanel';
import { RecruitText } from '@/crew/recruit/RecruitText';
import { prefab } from '@/engine';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { EmptyHint, FullFrame, grid, HelpButtonView, SideTab, Tabs } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';

/**
 * switchTab counts from 1, so the first tab, index 0, arrives as 1. The kind of a limited row
 * depends on the number of offers in the model and not on the row: one offer gives Number(true) =
 * 1 and picks soleOfferPrefab, three give 0 and pick limitedItemPrefab.
 */
export default prefab(RecruitPanel, (panel) => (
  <FullFrame
    picture="Places/room-sleepers"
    title={caption(RecruitText.Recruit)}
    onBack={() => panel.close()}
    besideTitle={<HelpButtonView jumpId={1501} />}
    head={<ResourceBar screen="RecruitPanel" />}
  >
    <node fill left={grid.besideTabs}>
      <RandomTab ref={(view) => (panel.randomView = view.node)} fill active={false} />
      <FixedTab ref={(view) => (panel.fixedView = view)} fill active={false} />
      <ScrollList
        ref={(list) => (panel.limitedList = list)}
        name="LimitedOffers"
        row={[limitedItemPrefab, soleOfferPrefab]}
        kindOf={() => Number(ModelMgr.RecruitModel.RecruitInfo.promptRecruitInfos.length === 1)}
        fill
        bottom={-grid.margin}
        space={grid.gap}
        behind={grid.margin}
        active={false}
      />
      <EmptyHint ref={(hint) => (panel.emptyPart = hint)} labelRef={(label) => (panel.LabTips = label)} />
    </node>
    <Tabs ref={(tabs) => (panel.tabs = tabs)} side onSelect={(index) => panel.switchTab(index + 1)}>
      {RECRUIT_TABS.map(({ name }) => (
        <SideTab ref={(tab) => panel.points.push(tab.redPoint)} text={caption(name)} />
      ))}
    </Tabs>
  </FullFrame>
));
