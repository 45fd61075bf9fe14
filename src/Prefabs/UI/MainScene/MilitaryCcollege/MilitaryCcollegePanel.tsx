/*
 * Lays out the college screen with three side tabs and a body for each: training, gene
 * optimization and breach. All three bodies are built at once and lie on top of one another. The
 * panel holds them through refs and learns of a choice by its tab index.
 */
import { BreachTab } from '@/crew/college/BreachPanel';
import { CollegeText } from '@/crew/college/CollegeText';
import { MilitaryCcollegePanel } from '@/crew/college/MilitaryCcollegePanel';
import { OptimizationTab } from '@/crew/college/OptimizationPanel';
import { TrainingTab } from '@/crew/college/TrainingPanel';
import { DetailText } from '@/crew/detail/DetailText';
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { FullFrame, grid, HelpButtonView, SideTab, Tabs } from '@/ui/kit';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { UIText } from '@/ui/UIText';

/**
 * Every body starts inactive, so nothing shows beside the tabs until the panel turns one on.
 */
const BODY = { left: grid.besideTabs, right: 0, top: 0, bottom: 0, active: false };

/**
 * The help button gets no jump id here but is handed to the panel. Leaving goes through
 * onBtnEventClosed rather than a plain close.
 */
export default prefab(MilitaryCcollegePanel, (panel) => (
  <FullFrame
    picture="Places/room-college"
    title={caption(CollegeText.Title)}
    onBack={() => panel.onBtnEventClosed()}
    besideTitle={<HelpButtonView ref={(button) => (panel.help = button)} />}
    head={<ResourceBar screen="MilitaryCcollegePanel" />}
  >
    <Tabs ref={(tabs) => (panel.tabs = tabs)} side onSelect={(index) => panel.onToggleEventSwitchTab(index)}>
      <SideTab text={caption(DetailText.Training)} />
      <SideTab text={caption(UIText.OptimizeGenes)} />
      <SideTab text={caption(CollegeText.Breach)} />
    </Tabs>
    <TrainingTab ref={(body) => (panel.training = body)} {...BODY} />
    <OptimizationTab ref={(body) => (panel.optimization = body)} {...BODY} />
    <BreachTab ref={(body) => (panel.breach = body)} {...BODY} />
  </FullFrame>
));
