/*
 * Lays out the full-screen result of a recruit pull: a row for the cards with a section for random
 * or limited pulls beneath it. The card row is empty here and both sections start inactive in the
 * same place, so the panel has to add the cards and activate the section that fits. The root node
 * goes to the panel as TouchLayer without a tap handler, which leaves reacting to taps to the
 * panel.
 */
import { LimitedPullView } from '@/crew/recruit/LimitedPull';
import { RandomPullsView } from '@/crew/recruit/RandomPulls';
import { RecruitText } from '@/crew/recruit/RecruitText';
import { RecruitGetCrewPanel } from '@/crew/recruit/result/RecruitGetCrewPanel';
import { SMALL_CARD } from '@/crew/recruit/result/RecruitSmallCardItem';
import { Sparks } from '@/crew/recruit/result/Sparks';
import { component, prefab, TouchArea } from '@/engine';
import { caption } from '@/runtime/text';
import { Backdrop, Caption, grid, HEAVY_OUTLINE, Night, palette, Row, Title } from '@/ui/kit';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { HoldsNews } from '@/ui/tips/HoldsNews';

/** The narrowest window leaves room for a finger on every side of it. */
const CONTENT = { width: 1080, height: 484, y: -70 };

/**
 * The backdrop lies outside the stage node, so hiding or moving the stage leaves the darkened room
 * standing. The content box is 484 high around y -70 and so reaches down to -312, which puts the
 * hint at -332 just beneath it.
 */
export default prefab(RecruitGetCrewPanel, (panel) => (
  <TouchArea ref={(area) => (panel.TouchLayer = area.node)} fill with={component(HoldsNews)}>
    <Night />
    <Backdrop picture="Places/room-sleepers" />
    <Night share={0.4} />
    <node ref={(stage) => (panel.stage = stage)} fill>
      <Sparks sparkRef={(spark) => (spark.color = palette.warm)} scale={1.4} opacity={150} />
      <node ref={(box) => (panel.CutscenesNode = box)} {...CONTENT}>
        <Row ref={(box) => (panel.cardBox = box)} name="Cards" top={0} height={SMALL_CARD.height} gap={grid.margin} />
        <RandomPullsView ref={(part) => (panel.randomPart = part)} bottom={0} active={false} />
        <LimitedPullView ref={(part) => (panel.limitedPart = part)} bottom={0} active={false} />
      </node>
      {/* Toasts about converted heroes pass above the cards. */}
      <Row left={grid.margin} top={12} height={64}>
        <Title text={caption(RecruitText.ResultTitle)} outline={HEAVY_OUTLINE} />
      </Row>
      <Caption
        ref={(hint) => (panel.leaveHint = hint.node)}
        text={caption(RecruitText.TapToGoOn)}
        tone="soft"
        y={-332}
      />
      <ResourceBar screen="RecruitPanel" />
    </node>
  </TouchArea>
));
