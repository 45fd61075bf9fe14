/*
 * Builds the war member list popup from the shared list frame.
 */
import { prefab } from '@/engine';
import { caption } from '@/runtime/text';
import { RichBody } from '@/ui/kit';
import { ListFrame } from '@/ui/list';
import { legionWarMemberListItemPrefab } from '@/war/room/LegionWarMemberListItem';
import { LegionWarMemberListPanel } from '@/war/room/LegionWarMemberListPanel';
import { WarText } from '@/war/WarText';

/**
 * The frame's own ref yields the list, so the panel fills rows through it. The count in the top
 * right corner is a separate rich text that the panel must set itself.
 */
export default prefab(LegionWarMemberListPanel, (panel) => (
  <ListFrame
    width={640}
    height={592}
    title={caption(WarText.MemberList)}
    onClose={() => panel.close()}
    ref={(list) => (panel.list = list)}
    row={legionWarMemberListItemPrefab}
  >
    <RichBody ref={(text) => (panel.RTCount = text)} tone="soft" right={88} top={28} />
  </ListFrame>
));
