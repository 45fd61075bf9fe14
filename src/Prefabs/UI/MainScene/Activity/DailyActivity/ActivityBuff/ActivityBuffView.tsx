/*
 * Builds the page of an activity that grants a bonus: banner and head, a description below them,
 * and the bonus itself at the bottom left. The view receives the labels and writes the texts.
 */
import { prefab } from '@/engine';
import { ActivityText } from '@/activity/ActivityText';
import { ActivityBuffView } from '@/activity/buff/ActivityBuffView';
import { ActivityHeadView } from '@/activity/panel/ActivityHead';
import { BannerView } from '@/activity/panel/Banner';
import { caption } from '@/runtime/text';
import { Body, Column, EventTitle, grid, HEAVY_OUTLINE, HeroName, OUTLINE, RichParagraph, Row } from '@/ui/kit';

/**
 * The bonus column is handed over whole as startNode, so caption, name and value can be shown or
 * hidden in one step. The description is 480 wide and wraps within that.
 */
export default prefab(ActivityBuffView, (view) => (
  <node fill>
    <BannerView ref={(banner) => (view.ImgBanner = banner)} />
    <ActivityHeadView ref={(head) => (view.head = head)} />
    <RichParagraph ref={(text) => (view.des = text)} left={0} top={176} width={480} tone="text" outline={OUTLINE} />
    <Column ref={(part) => (view.startNode = part)} name="Bonus" left={0} bottom={grid.padding} align="start" gap={0}>
      <Body text={caption(ActivityText.Bonus)} tone="soft" />
      <Row gap={grid.margin}>
        <HeroName ref={(label) => (view.buffInfo = label)} outline={HEAVY_OUTLINE} />
        <EventTitle ref={(label) => (view.buffValue = label)} tone="light" outline={HEAVY_OUTLINE} />
      </Row>
    </Column>
  </node>
));
