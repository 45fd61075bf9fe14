/*
 * Shows one legion read-only: badge, title and declaration on top, then level, size and leader,
 * then the notice. Nothing here loads data; the tree only hands its labels to the panel, which
 * fills them.
 */
import { Mask, prefab } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { LegionDetailPanel } from '@/legion/list/LegionDetailPanel';
import { Badge } from '@/legion/parts';
import { caption } from '@/runtime/text';
import { Body, Caption, Column, Fact, grid, HoverFrame, Paragraph, RichBody, Row, Well } from '@/ui/kit';

/**
 * The frame has no title of its own, as the legion's title is a shrinking text limited to 576. The
 * notice hangs from the top of a Mask, so a long one is cut off at the bottom: 200 - 48 - 12
 * leaves 140 units for it.
 */
export default prefab(LegionDetailPanel, (panel) => (
  <HoverFrame
    ref={(box) => (panel.CutscenesNode = box)}
    veilRef={(veil) => (panel.TouchLayer = veil)}
    width={640}
    height={608}
    onClose={() => panel.close()}
  >
    <node left={0} right={0} top={16} height={268}>
      <Column>
        <Badge ref={(badge) => (panel.badge = badge)} size={136} />
        <RichBody ref={(text) => (panel.title = text)} size={30} bold maxWidth={576} overflow="shrink" />
        <Body ref={(label) => (panel.declaration = label)} tone="soft" maxWidth={576} />
      </Column>
    </node>
    <Column top={288} gap={10}>
      <Row gap={48}>
        <Fact text={caption(LegionText.Level)} valueRef={(label) => (panel.level = label)} />
        <Fact text={caption(LegionText.Size)} valueRef={(label) => (panel.size = label)} />
      </Row>
      <Fact text={caption(LegionText.Leader)} valueRef={(label) => (panel.leader = label)} maxWidth={256} />
    </Column>
    <Well name="Notice" left={grid.padding} right={grid.padding} bottom={grid.padding} height={200}>
      <Caption text={caption(LegionText.Notice)} tone="light" left={20} top={14} />
      <Mask left={20} right={20} top={48} bottom={12}>
        <Paragraph ref={(label) => (panel.notice = label)} left={0} right={0} top={0} />
      </Mask>
    </Well>
  </HoverFrame>
));
