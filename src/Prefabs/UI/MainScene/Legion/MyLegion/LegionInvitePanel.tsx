/*
 * Builds the popup for inviting players to a legion. A search goes to LegionModel, clearing goes
 * to the panel, and the panel switches between the result list and two hints: how to search, and
 * nobody found.
 */
import { prefab } from '@/engine';
import { LegionText } from '@/legion/LegionText';
import { legionInviteItemPrefab } from '@/legion/manage/LegionInviteItem';
import { LegionInvitePanel } from '@/legion/manage/LegionInvitePanel';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { SearchLineView } from '@/ui/controls';
import { EmptyHint, grid, HoverFrame } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

/**
 * Both hints sit at the same spot, so they must not be active together; the nobody-found one
 * starts inactive. Clearing passes null to showFound to tell "no search" from an empty result.
 */
export default prefab(LegionInvitePanel, (panel) => (
  <HoverFrame width={960} height={624} title={caption(LegionText.InviteTitle)} onClose={() => panel.close()}>
    <SearchLineView
      hint={caption(LegionText.PlayerHint)}
      left={grid.padding}
      right={grid.padding}
      top={grid.popupHead}
      onSearch={(text) => ModelMgr.LegionModel.onReqMsgLegionActorSearchh(text)}
      onClean={() => panel.showFound(null)}
    />
    <ScrollList
      ref={(list) => (panel.list = list)}
      row={legionInviteItemPrefab}
      space={2}
      left={grid.padding}
      right={grid.padding}
      top={168}
      bottom={grid.margin}
    />
    <EmptyHint ref={(hint) => (panel.prompt = hint)} text={caption(LegionText.HowToFind)} y={-64} />
    <EmptyHint ref={(hint) => (panel.emptyHint = hint)} text={caption(LegionText.NobodyFound)} y={-64} active={false} />
  </HoverFrame>
));
