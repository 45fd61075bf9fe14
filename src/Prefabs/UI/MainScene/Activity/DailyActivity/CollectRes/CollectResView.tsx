/*
 * Builds the page of the double-collecting event: the stage name, its time and the rules at the
 * top left, the effects and the key that leads to collecting at the bottom. The rules are fixed
 * texts, while the stage, the effects and the free time are written by the view.
 */
import { prefab } from '@/engine';
import { ActivityText } from '@/activity/ActivityText';
import { collectResItemPrefab } from '@/activity/collect/CollectResItem';
import { CollectResView } from '@/activity/collect/CollectResView';
import { BannerView } from '@/activity/panel/Banner';
import { caption, richCaption } from '@/runtime/text';
import { Column, grid, Heading, OUTLINE, PrimaryButton, RichBody, RichParagraph, Row, Tag, Title } from '@/ui/kit';
import { PlainList } from '@/ui/list';

/**
 * Taken out by name so that the layout can map over them; their order in that array is the order
 * on the page.
 */
const { DoubleCollectRule1, DoubleCollectRule2, DoubleCollectRule3 } = ActivityText;

/**
 * The tag is listed before the time text so that it lies beneath it, and its offsets of -12 let it
 * reach 12 beyond the text on both sides. The effects sit one key height plus a gap above the
 * bottom, clear of the row with the key. The view receives key.node instead of the button, which
 * is enough to show or hide it; its text is set here.
 */
export default prefab(CollectResView, (view) => (
  <node fill>
    <BannerView ref={(banner) => (view.ImgBanner = banner)} />
    <Column left={0} top={0} align="start">
      <Title ref={(label) => (view.stageName = label)} size={56} />
      <Row>
        <Tag left={-12} right={-12} bottom={-4} height={36} />
        <RichBody ref={(text) => (view.stageTime = text)} align="left" lineHeight={1.4} outline={OUTLINE} />
      </Row>
      <RichParagraph text={richCaption(ActivityText.DoubleCollectAbout)} tone="text" outline={OUTLINE} />
      <node height={4} />
      <Heading text={caption(ActivityText.DoubleCollectRules)} />
      {[DoubleCollectRule1, DoubleCollectRule2, DoubleCollectRule3].map((rule) => (
        <RichBody text={richCaption(rule)} outline={OUTLINE} />
      ))}
    </Column>
    <PlainList
      ref={(list) => (view.effects = list)}
      row={collectResItemPrefab}
      direction="row"
      gap={grid.gap}
      left={0}
      bottom={grid.keyHeight + grid.gap}
    />
    <Row right={0} bottom={0} gap={grid.margin}>
      <RichBody ref={(text) => (view.freeTime = text)} />
      <PrimaryButton
        ref={(key) => (view.btnGoNode = key.node)}
        name="BtnGo"
        text={caption(ActivityText.GoCollecting)}
        width={240}
        onClick={() => view.onclickBtnGo()}
      />
    </Row>
  </node>
));
