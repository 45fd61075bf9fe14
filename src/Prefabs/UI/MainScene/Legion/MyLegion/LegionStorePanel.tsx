/*
 * Sets up the legion store by configuring the shared StoreFrame, which draws the clerk, greeting
 * and shelf. The panel receives the shelf's list and supplies the goods.
 */
import { prefab } from '@/engine';
import { LegionTopBar } from '@/legion/LegionTopInfoBar';
import { legionStoreItemPrefab, type LegionStoreGoodsData } from '@/legion/work/LegionStoreItem';
import { LegionStorePanel } from '@/legion/work/LegionStorePanel';
import { WorkText } from '@/legion/work/WorkText';
import { caption } from '@/runtime/text';
import { StoreFrame } from '@/ui/goods/StoreFrame';
import { AboutButton } from '@/ui/AboutButton';

const QUARTERMASTER = 1037;

/**
 * The type argument ties the shelf to LegionStoreGoodsData, the data that the card prefab takes.
 */
export default prefab(LegionStorePanel, (panel) => (
  <StoreFrame<LegionStoreGoodsData>
    picture="Places/room-hangar"
    title={caption(WorkText.Store)}
    onBack={() => panel.close()}
    besideTitle={<AboutButton text={WorkText.AboutStore} />}
    head={<LegionTopBar />}
    clerk={QUARTERMASTER}
    greeting={caption(WorkText.StoreTips)}
    card={legionStoreItemPrefab}
    shelfRef={(list) => (panel.list = list)}
  />
));
