/*
 * Builds the exchange store page, where goods are offered for tournament points. A fixed head
 * shows the point balance and the time left, and a scrolling list below it shows the offers. The
 * view fills the balance, the countdown and the list, while icon, captions and background are
 * settled here.
 */
import { prefab, Sprite } from '@/engine';
import { BannerView } from '@/activity/panel/Banner';
import { exchangeItemPrefab, type ExchangeEntry } from '@/activity/store/ActivityExchangeStoreItem';
import { ActivityExchangeStorePanel } from '@/activity/store/ActivityExchangeStorePanel';
import { ExchangeText } from '@/activity/store/ExchangeText';
import { IntegralType, RewardType } from '@/runtime/config/CommonEnum';
import { caption } from '@/runtime/text';
import { goodsLook, SHELF_CARD } from '@/ui/goods';
import { Body, grid, Heading, OUTLINE, Row, SignButton } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { CountdownView } from '@/ui/time';

/**
 * The list starts 8 below the head, at 64 + 8 = 72.
 */
const HEAD_HEIGHT = 64;
/**
 * Used between lines as well as between cards of a line, so the grid stays even.
 */
const CARD_GAP = 12;

/** The arena, so dim that the goods stand out. */
const GROUND = { picture: 'Places/activity-tournament', color: '#5d6b6e' };

/**
 * Serves here just to look up the icon; the amount comes from the view through its points label.
 */
const POINTS = { type: RewardType.ACTIVITY_INTEGRAL, id: IntegralType.TOURNAMENT };

/**
 * Here the banner is configured at once in its ref and not stored on the view, since its picture
 * does not depend on the activity. The list reaches grid.margin past the bottom edge and passes
 * the same margin as behind, so the two values belong together.
 */
export default prefab(ActivityExchangeStorePanel, (view) => (
  <node fill>
    <BannerView ref={(banner) => banner.configure(GROUND)} />
    <node left={0} right={0} top={0} height={HEAD_HEIGHT}>
      <Row left={0} gap={12}>
        <Sprite frame={goodsLook(POINTS).frame} width={40} height={40} fit="contain" />
        <Body text={caption(ExchangeText.Points)} tone="soft" outline={OUTLINE} />
        <Heading ref={(label) => (view.points = label)} outline={OUTLINE} />
        <SignButton name="BtnHelp" sign="help" tone="soft" onClick={() => view.onBtnEventHelp()} />
      </Row>
      <Row right={0}>
        <Body text={caption(ExchangeText.OpenFor)} tone="soft" outline={OUTLINE} />
        <CountdownView ref={(time) => (view.timeLeft = time)} />
      </Row>
    </node>
    <ScrollList<ExchangeEntry>
      ref={(list) => (view.offer = list)}
      name="Offer"
      row={exchangeItemPrefab}
      fill
      top={HEAD_HEIGHT + 8}
      bottom={-grid.margin}
      behind={grid.margin}
      multiLine="fit"
      stretchFrom={SHELF_CARD.width}
      multiLineSpace={CARD_GAP}
      space={CARD_GAP}
    />
  </node>
));
