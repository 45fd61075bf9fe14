import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { grid, HoverFrame, RichBody } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { legionWarMemberListItemPrefab } from '@/war/room/LegionWarMemberListItem';
import { LegionWarMemberListPanel } from '@/war/room/LegionWarMemberListPanel';
import { WarText } from '@/war/WarText';

export default prefab(LegionWarMemberListPanel, (panel) => (
  <HoverFrame width={640} height={592} title={caption(WarText.MemberList)} onClose={() => panel.close()}>
    <RichBody ref={(text) => (panel.RTCount = text)} tone="soft" right={88} top={28} />
    <ScrollList
      ref={(list) => (panel.list = list)}
      row={legionWarMemberListItemPrefab}
      space={2}
      left={grid.padding}
      right={grid.padding}
      top={88}
      bottom={grid.margin}
    />
  </HoverFrame>
));
