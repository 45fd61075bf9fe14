/*
 * Builds a small popup with a buff's icon, name and description, inside a full-size touch area
 * that closes the panel when a touch ends.
 */
import { component, Layout, prefab, Sprite, TouchArea } from '@/engine';
import { BuffDetailPanel } from '@/player/home/buffs/BuffDetailPanel';
import { Entrance, Heading, Paragraph, Popup, Row } from '@/ui/kit';

/**
 * The box has no fixed height, as its column layout stacks the content. The paragraph's 312 is the
 * box width of 360 less the 24 padding on either side; change them together.
 */
export default prefab(BuffDetailPanel, (panel) => (
  <TouchArea fill onTouchEnd={() => panel.close()}>
    <Popup
      ref={(box) => (panel.box = box)}
      name="Content"
      width={360}
      with={[
        component(Layout, { direction: 'column', align: 'start', gap: 8, paddingX: 24, paddingY: 20 }),
        component(Entrance, { kind: 'pop' }),
      ]}
    >
      <Row gap={12}>
        <Sprite ref={(icon) => (panel.icon = icon)} width={40} height={40} fit="contain" />
        <Heading ref={(label) => (panel.nameLabel = label)} />
      </Row>
      <Paragraph ref={(label) => (panel.description = label)} width={312} />
    </Popup>
  </TouchArea>
));
