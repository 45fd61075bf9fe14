import { prefab } from '@/engine';
import { EquipFilterView } from '@/goods/backpack/ChooseEquipView';
import { CARD, EquipCardView } from '@/goods/equipment/EquipCard';
import { EquipText } from '@/goods/equipment/EquipText';
import { heroEquipItemPrefab, type HeroEquipItemData } from '@/goods/equipment/HeroEquipItem';
import { HeroEquipView } from '@/goods/equipment/HeroEquipView';
import { heroWearingEquipPrefab } from '@/goods/equipment/HeroWearingEquip';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { Chosen, grid, QuietButton, RichBody, Row, SecondaryButton } from '@/ui/kit';
import { PlainList, ScrollList } from '@/ui/list';
import { WidgetText } from '@/ui/WidgetText';

const GAP = 12;
const SMALL_KEY = { textSize: 22, width: 132, height: 56, sound: EffectType.None };
/** The cards lie over the hero, left of the tab. */
const CARDS_FROM = grid.margin + 600 + grid.gap;

export default prefab(HeroEquipView, (view) => (
  <node fill>
    <PlainList ref={(list) => (view.slots = list)} row={heroWearingEquipPrefab} direction="row" gap={GAP} top={0} />
    <node left={0} right={0} top={152} height={56}>
      <RichBody ref={(text) => (view.capacity = text)} tone="muted" left={0} />
      <Row right={0} gap={GAP}>
        <QuietButton {...SMALL_KEY} text={caption(WidgetText.Filter)} onClick={() => view.onclickBtnChoose()}>
          <Chosen ref={(mark) => (view.filterMark = mark.node)} name="FilterMark" active={false} />
        </QuietButton>
        <SecondaryButton {...SMALL_KEY} text={caption(EquipText.Exchange)} onClick={() => view.onclickBtnExchange()} />
      </Row>
    </node>
    <ScrollList<HeroEquipItemData>
      ref={(list) => (view.list = list)}
      name="Spares"
      row={heroEquipItemPrefab}
      emptyText={caption(EquipText.NoSpares)}
      left={0}
      right={0}
      bottom={0}
      top={220}
      multiLine={2}
      multiLineSpace={GAP}
      space={GAP}
    />
    <node ref={(overlay) => (view.overlay = overlay)} fill>
      <EquipCardView
        ref={(card) => (view.wornCard = card)}
        name="WornCard"
        right={CARDS_FROM + CARD.width + 10}
        y={-40}
        active={false}
        onClose={() => view.closeCard(view.wornCard)}
      />
      <EquipCardView
        ref={(card) => (view.unwornCard = card)}
        name="UnwornCard"
        right={CARDS_FROM}
        y={-40}
        active={false}
        onClose={() => view.closeCard(view.unwornCard)}
      />
      <EquipFilterView ref={(filter) => (view.chooseEquipView = filter)} />
    </node>
  </node>
));
