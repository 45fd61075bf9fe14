import { prefab } from '@/engine';
import { equipExchangeItemPrefab, type EquipExchangeItemData } from '@/goods/equipment/EquipExchangeItem';
import { EquipExchangePanel } from '@/goods/equipment/EquipExchangePanel';
import { EquipText } from '@/goods/equipment/EquipText';
import { OutfitView } from '@/goods/equipment/Outfit';
import { caption } from '@/runtime/text';
import { HeroListBarView } from '@/ui/hero';
import { Caption, Column, grid, HoverFrame, PrimaryButton } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

const SIDE = 280;

export default prefab(EquipExchangePanel, (panel) => (
  <HoverFrame title="装备交换" width={960} height={600} onClose={() => panel.close()}>
    <HeroListBarView
      ref={(bar) => (panel.bar = bar)}
      left={grid.padding}
      top={grid.popupHead}
      onChange={() => panel.onListChanged()}
    />
    <ScrollList<EquipExchangeItemData>
      ref={(list) => (panel.list = list)}
      name="Heroes"
      row={equipExchangeItemPrefab}
      emptyText={caption(EquipText.NoOtherHero)}
      left={grid.padding}
      right={SIDE + 2 * grid.padding}
      top={160}
      bottom={grid.margin}
      multiLine={5}
      multiLineFront={4}
      multiLineSpace={22}
      space={12}
    />
    <Column right={grid.padding} top={grid.popupHead} gap={grid.gap}>
      <OutfitView ref={(outfit) => (panel.sourceOutfit = outfit)} />
      <Caption text={caption(EquipText.ExchangeHint)} tone="light" />
      <OutfitView ref={(outfit) => (panel.targetOutfit = outfit)} />
    </Column>
    <PrimaryButton
      ref={(key) => (panel.btnExchange = key)}
      name="BtnExchange"
      text={caption(EquipText.Exchange)}
      width={SIDE}
      right={grid.padding}
      bottom={grid.margin}
      onClick={() => panel.onclickBtnExchange()}
    />
  </HoverFrame>
));
