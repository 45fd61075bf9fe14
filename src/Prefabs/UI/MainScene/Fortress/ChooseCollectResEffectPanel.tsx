/*
 * Builds the full-screen choice of a collecting effect: a countdown, a row of effect cells and a
 * line of advice.
 */
import { prefab } from '@/engine';
import { effectItemPrefab } from '@/fortress/collect/ChooseCollectResEffectItem';
import { ChooseCollectResEffectPanel } from '@/fortress/collect/ChooseCollectResEffectPanel';
import { FortressText } from '@/fortress/FortressText';
import { caption } from '@/runtime/text';
import { FullFrame, grid, Lead, OUTLINE } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { CountdownComponent } from '@/ui/time';

/**
 * The list and the tip start without content; the panel fills them through these refs, so it can
 * do so once the tree is built. Their offsets of 40 and -230 keep them 270 apart.
 */
export default prefab(ChooseCollectResEffectPanel, (panel) => (
  <FullFrame picture="Places/room-hangar" title={caption(FortressText.ChooseEffect)} onBack={() => panel.close()}>
    <CountdownComponent ref={(clock) => (panel.clock = clock)} />
    <PlainList ref={(list) => (panel.effects = list)} row={effectItemPrefab} direction="row" gap={grid.margin} y={40} />
    <Lead ref={(label) => (panel.tip = label)} outline={OUTLINE} y={-230} />
  </FullFrame>
));
