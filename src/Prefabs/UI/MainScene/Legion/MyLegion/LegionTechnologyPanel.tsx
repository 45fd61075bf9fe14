/*
 * Lays out the legion technology screen: a scrolling grid of cards on the left and a detail view
 * for the chosen one. The panel receives the list and the detail view through refs and has to keep
 * the two in step.
 */
import { prefab } from '@/engine';
import { LegionTopBar } from '@/legion/LegionTopInfoBar';
import { LegionTechnologyDetailView } from '@/legion/work/LegionTechnologyDetail';
import { legionTechnologyItemPrefab, TECHNOLOGY_CARD, type TechnologyRow } from '@/legion/work/LegionTechnologyItem';
import { LegionTechnologyPanel } from '@/legion/work/LegionTechnologyPanel';
import { WorkText } from '@/legion/work/WorkText';
import { caption } from '@/runtime/text';
import { AboutButton } from '@/ui/AboutButton';
import { FullFrame, grid } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

/** Room for the light around the chosen card. */
const RIM = 4;
/**
 * Used both between cards in a line and between lines, so the grid is evenly spaced.
 */
const CARD_GAP = 15;

/**
 * The list's box reaches 4 past its area on the sides, and the same 4 comes back as padding
 * inside. The cards thus stay at the area's edge while the light around them has room; change RIM
 * in one place only, or they shift.
 */
export default prefab(LegionTechnologyPanel, (panel) => (
  <FullFrame
    picture="Places/room-laboratory"
    title={caption(WorkText.Technology)}
    onBack={() => panel.close()}
    besideTitle={<AboutButton text={WorkText.AboutTechnology} />}
    head={<LegionTopBar />}
  >
    <ScrollList<TechnologyRow>
      ref={(list) => (panel.list = list)}
      name="Technologies"
      row={legionTechnologyItemPrefab}
      left={-RIM}
      right={grid.details + grid.gap - RIM}
      top={-RIM}
      bottom={-RIM}
      front={RIM}
      behind={RIM}
      multiLine="fit"
      multiLineFront={RIM}
      stretchFrom={TECHNOLOGY_CARD.width}
      multiLineSpace={CARD_GAP}
      space={CARD_GAP}
    />
    <LegionTechnologyDetailView ref={(detail) => (panel.detail = detail)} />
  </FullFrame>
));
