/*
 * Sets up the military store on the shared store frame, with supplies as its goods. The panel gets
 * the shelf list to fill and the countdown to start; when the countdown finishes, it calls back
 * into the panel through onOfferEnded.
 */
import { prefab } from '@/engine';
import { militaryStoreItemPrefab } from '@/goods/store/MilitaryStoreItem';
import { MilitaryStorePanel } from '@/goods/store/MilitaryStorePanel';
import type { Supply } from '@/goods/store/rules/supplies';
import { StoreText } from '@/goods/store/StoreText';
import { caption } from '@/runtime/text';
import { StoreFrame } from '@/ui/goods/StoreFrame';
import { Caption, HelpButtonView, Row, Sign } from '@/ui/kit';
import { ResourceBar } from '@/ui/resources/PropertyUI';
import { CountdownView } from '@/ui/time';

/**
 * Id of the clerk that the store frame is to show.
 */
const CLERK = 1002;

/**
 * Supply types the frame's goods, so the card prefab and the shelf list have to work with that
 * same type.
 */
export default prefab(MilitaryStorePanel, (panel) => (
  <StoreFrame<Supply>
    picture="Places/room-trade"
    title={caption(StoreText.Store)}
    onBack={() => panel.close()}
    besideTitle={<HelpButtonView jumpId={401} />}
    head={<ResourceBar screen="MilitaryStorePanel" />}
    clerk={CLERK}
    greeting={caption(StoreText.Greeting)}
    card={militaryStoreItemPrefab}
    shelfRef={(list) => (panel.list = list)}
  >
    <Row right={0} top={0} height={36}>
      <Sign sign="time" size={28} tone="muted" />
      <Caption text={caption(StoreText.RenewedIn)} tone="soft" />
      <CountdownView ref={(view) => (panel.timeLeft = view)} onFinished={() => panel.onOfferEnded()} />
    </Row>
  </StoreFrame>
));
