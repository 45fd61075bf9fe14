import { component, prefab, TouchArea } from '@/engine';
import { caption } from '@/runtime/text';
import { ShipRise } from '@/starship/bars/ShipRise';
import { StarshipText } from '@/starship/StarshipText';
import { effectRowPrefab } from '@/starship/upgrade/EffectRow';
import { Divider, EventTitle, HEAVY_OUTLINE, Night, SheetEffect, Title } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { HoldsNews } from '@/ui/tips/HoldsNews';

/** Wider than any window, wherever its parent ends. */
const BAND = { width: 2400, height: 340 };
const LEVEL_Y = 36;

export default prefab(ShipRise, (rise) => (
  <node fill with={component(HoldsNews, { ref: (hush) => (rise.hush = hush), enabled: false })}>
    <TouchArea
      ref={(banner) => (rise.banner = banner.node)}
      name="Celebration"
      {...BAND}
      with={component(HoldsNews)}
      onTouchEnd={() => rise.hide()}
    >
      <Night share={0.94} />
      <Divider left={0} right={0} top={0} />
      <Divider left={0} right={0} bottom={0} />
      <SheetEffect sheet="rewardRays" y={LEVEL_Y} scale={1.7} />
      <Title text={caption(StarshipText.ShipRose)} y={124} />
      <EventTitle ref={(label) => (rise.level = label)} y={LEVEL_Y} size={96} outline={HEAVY_OUTLINE} />
      <SheetEffect sheet="rewardBurst" y={LEVEL_Y} scale={2} />
      <PlainList ref={(list) => (rise.gains = list)} row={effectRowPrefab} gap={0} y={-104} />
    </TouchArea>
  </node>
));
