/*
 * Lays out the territory popup: a fortress picture with the legion fund yield beneath it on the
 * left, and a scrolling list of territory bars on the right. The panel writes the yield into its
 * label and fills the bars through the refs it is given here.
 */
import { prefab, Sprite } from '@/engine';
import { legionTerritoryBarPrefab } from '@/legion/work/LegionTerritoryBar';
import { LegionTerritoryPanel } from '@/legion/work/LegionTerritoryPanel';
import { WorkText } from '@/legion/work/WorkText';
import { caption } from '@/runtime/text';
import { AboutButton } from '@/ui/AboutButton';
import { Caption, Column, grid, HoverFrame, Row, ScrollArea, sway, Value } from '@/ui/kit';
import { PlainList } from '@/ui/list';

/**
 * Sets the left column's width and also pushes the scroll area to the right, so both move together
 * when it changes. The fortress picture repeats 264 as a literal and doesn't follow.
 */
const YIELD_WIDTH = 264;

/**
 * The picture's node is 280 high for a picture of 264, which leaves 16 spare for its swaying.
 */
export default prefab(LegionTerritoryPanel, (panel) => (
  <HoverFrame
    width={960}
    height={560}
    title={caption(WorkText.Territory)}
    besideTitle={<AboutButton text={WorkText.AboutTerritory} />}
    onClose={() => panel.close()}
  >
    <Column left={grid.padding} width={YIELD_WIDTH} top={96}>
      <node width={YIELD_WIDTH} height={280}>
        <Sprite picture="Places/map-fortress-human" width={264} height={264} with={sway('y', 6, -4, 4)} />
      </node>
      <Caption text={caption(WorkText.Fund)} />
      <Row>
        <Sprite frame="Goods/item_legion_fund" width={44} height={44} />
        <Value ref={(label) => (panel.LabYield = label)} tone="light" />
      </Row>
    </Column>
    <ScrollArea left={grid.padding + YIELD_WIDTH + grid.gap} right={grid.padding} top={96} bottom={grid.padding}>
      <PlainList
        ref={(list) => (panel.bars = list)}
        row={legionTerritoryBarPrefab}
        gap={12}
        align="stretch"
        left={0}
        right={0}
      />
    </ScrollArea>
  </HoverFrame>
));
