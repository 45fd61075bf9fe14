/*
 * Builds the legion screen with side tabs for info, members and management, and one page for each.
 * Choosing a tab calls the panel's switchTab, and the pages collect in the panel's pages array.
 * Tabs, pages and MyLegionPanelTabType have to keep the same order.
 */
import { prefab } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { LegionTopBar } from '@/legion/LegionTopInfoBar';
import { ManageTabView } from '@/legion/manage/LegionManagePanel';
import { MemberTabView } from '@/legion/members/LegionMemberPanel';
import { MemberManageBar, MemberManageBarView } from '@/legion/members/MemberManageBar';
import { InfoTabView } from '@/legion/own/InfoTabView';
import { MyLegionPanel } from '@/legion/own/MyLegionPanel';
import { ROOM } from '@/legion/parts';
import { MyLegionPanelTabType } from '@/runtime/config/ClientEnum';
import { caption } from '@/runtime/text';
import { FullFrame, grid, HelpButtonView, SideTab, Tabs } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

/**
 * Tab index 2 becomes Info + 2, so the enum values must follow one another from Info. The pages
 * carry no key of their own: their place in the array is the order in which their refs push them.
 */
export default prefab(MyLegionPanel, (panel) => {
  // Made ahead of the frame because the members page needs the MemberManageBar component on this
  // very node. A second view made in place would leave the page steering a bar that isn't on
  // screen.
  const overlay = <MemberManageBarView />;
  return (
    <FullFrame
      picture={ROOM}
      title={caption(UIText.Legion)}
      besideTitle={<HelpButtonView jumpId={9790002} />}
      head={<LegionTopBar />}
      overlay={overlay}
      onBack={() => panel.close()}
    >
      <Tabs
        ref={(tabs) => (panel.tabs = tabs)}
        side
        onSelect={(index) => panel.switchTab(MyLegionPanelTabType.Info + index)}
      >
        <SideTab text={caption(LegionText.InfoTab)} />
        <SideTab name="TabMembers" text={caption(LegionText.MembersTab)} />
        <SideTab
          ref={(tab) => (panel.managePoint = tab.redPoint)}
          name="TabManage"
          text={caption(LegionText.ManageTab)}
        />
      </Tabs>
      <node fill left={grid.besideTabs}>
        <InfoTabView ref={(page) => panel.pages.push(page)} />
        <MemberTabView ref={(page) => panel.pages.push(page)} bar={overlay.requireComponent(MemberManageBar)} />
        <ManageTabView ref={(page) => panel.pages.push(page)} />
      </node>
    </FullFrame>
  );
});
