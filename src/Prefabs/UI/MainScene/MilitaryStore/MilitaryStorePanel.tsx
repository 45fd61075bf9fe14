import { HeroFigureView } from '@/crew/HeroFigure';
import { prefab } from '@/engine';
import { CARD, militaryStoreItemPrefab } from '@/goods/store/MilitaryStoreItem';
import { MilitaryStorePanel } from '@/goods/store/MilitaryStorePanel';
import type { Supply } from '@/goods/store/rules/supplies';
import { StoreText } from '@/goods/store/StoreText';
import { caption } from '@/runtime/text';
import { Caption, FullFrame, grid, HelpButtonView, Paragraph, Plate, Row, Sign } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { CountdownView } from '@/ui/time';

const CLERK = { heroId: 1002, width: 320 };
const CARD_GAP = 12;

export default prefab(MilitaryStorePanel, (panel) => (
  <FullFrame
    picture="Places/room-trade"
    title={caption(StoreText.Store)}
    onBack={() => panel.close()}
    besideTitle={<HelpButtonView jumpId={401} />}
    head={<ResourceBar screen="MilitaryStorePanel" />}
    stage={
      <HeroFigureView
        ref={(figure) => figure.show(CLERK.heroId)}
        left={grid.margin}
        width={CLERK.width}
        height={660}
        bottom={0}
      />
    }
  >
    <Plate left={0} bottom={0} width={CLERK.width} height={104}>
      <Paragraph text={caption(StoreText.Greeting)} left={20} right={20} />
    </Plate>
    <Row right={0} top={0} height={36}>
      <Sign sign="time" size={28} tone="muted" />
      <Caption text={caption(StoreText.RenewedIn)} tone="soft" />
      <CountdownView ref={(view) => (panel.timeLeft = view)} onFinished={() => panel.onOfferEnded()} />
    </Row>
    <ScrollList<Supply>
      ref={(list) => (panel.list = list)}
      name="Offer"
      row={militaryStoreItemPrefab}
      left={CLERK.width + grid.margin}
      right={0}
      top={50}
      bottom={0}
      multiLine="fit"
      stretchFrom={CARD.width}
      multiLineSpace={CARD_GAP}
      space={CARD_GAP}
    />
  </FullFrame>
));
