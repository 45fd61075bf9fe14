/*
 * Builds the popup for pass rewards left behind, with a list of goods and two keys. One text id
 * supplies both the title, through captionTitle, and the paragraph, through caption.
 */
import { prefab } from '@/engine';
import { caption, captionTitle } from '@/runtime/text';
import { PassCheckRewardPanel } from '@/strategy/pass/PassCheckRewardPanel';
import { PassText } from '@/strategy/pass/PassText';
import { commonGoodsPrefab } from '@/ui/goods';
import { grid, HoverFrame, KeyLine, Paragraph, PrimaryButton, SecondaryButton } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

/**
 * Keeps the paragraph and the goods list to the same side edges.
 */
const ACROSS = { left: grid.padding, right: grid.padding };

/**
 * The list gets 560 - 168 - 120 = 272 of height. Goods of 92 with 12 between them fit in two full
 * lines (196), and a third needs scrolling. The panel is given the keys' nodes, not the button
 * components.
 */
export default prefab(PassCheckRewardPanel, (panel) => (
  <HoverFrame width={640} height={560} title={captionTitle(PassText.Behind)} onClose={() => panel.close()}>
    <Paragraph text={caption(PassText.Behind)} {...ACROSS} top={grid.popupHead} />
    <ScrollList
      ref={(list) => (panel.goods = list)}
      name="Goods"
      row={commonGoodsPrefab.with({ size: 92 })}
      emptyText={caption(PassText.NothingBehind)}
      multiLine="fit"
      multiLineSpace={12}
      space={12}
      {...ACROSS}
      top={168}
      bottom={120}
    />
    <KeyLine>
      <SecondaryButton
        ref={({ node }) => (panel.BtnStrategy = node)}
        text={caption(PassText.SeeStrategy)}
        onClick={() => panel.onClickStrategy()}
      />
      <PrimaryButton
        ref={({ node }) => (panel.BtnReward = node)}
        text={caption(PassText.TakeBehind)}
        onClick={() => panel.onClickReward()}
      />
    </KeyLine>
  </HoverFrame>
));
