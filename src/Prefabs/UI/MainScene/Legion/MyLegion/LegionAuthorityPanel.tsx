/*
 * Shows which legion position holds which authority, as a table. The position tags form the header
 * and the panel fills the rows below through its list ref.
 */
import { prefab } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import {
  authorityItemPrefab,
  columnOf,
  LegionAuthorityPanel,
  POSITIONS,
  TABLE_WIDTH,
} from '@/legion/members/LegionAuthorityPanel';
import { PositionTagView } from '@/legion/members/PositionTag';
import { caption } from '@/runtime/text';
import { Caption, HoverFrame } from '@/ui/kit';
import { PlainList } from '@/ui/list';

/**
 * columnOf gives each tag its x within TABLE_WIDTH. The header ends at 80 + 52 = 132, exactly
 * where the rows begin.
 */
export default prefab(LegionAuthorityPanel, (panel) => (
  <HoverFrame width={960} height={688} title={caption(LegionText.Authorities)} onClose={() => panel.close()}>
    <node width={TABLE_WIDTH} height={52} top={80}>
      <Caption text={caption(LegionText.Authority)} left={20} />
      {POSITIONS.map((position) => (
        <PositionTagView shown={position} x={columnOf(position)} />
      ))}
    </node>
    <PlainList ref={(list) => (panel.rows = list)} row={authorityItemPrefab} gap={1} top={132} />
  </HoverFrame>
));
