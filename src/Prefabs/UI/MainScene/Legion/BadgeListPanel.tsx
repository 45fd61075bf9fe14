/*
 * Builds the badge picker: a grid of badges and an Ok key. The panel holds the list, and the
 * choice takes effect through onBtnEventConfirm, while the frame's close goes to close.
 */
import { prefab } from '@/engine';
import { badgeListItemPrefab } from '@/legion/founding/BadgeListItem';
import { BadgeListPanel } from '@/legion/founding/BadgeListPanel';
import { LegionText } from '@/legion/LegionText';
import { caption } from '@/runtime/text';
import { grid, HoverFrame, KeyLine, PrimaryButton } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { UIText } from '@/ui/UIText';

/**
 * Only Ok leads to the confirm method, so closing the frame must not be relied on to apply a
 * choice.
 */
export default prefab(BadgeListPanel, (panel) => (
  <HoverFrame width={640} height={448} title={caption(LegionText.Badges)} onClose={() => panel.close()}>
    <PlainList
      ref={(list) => (panel.list = list)}
      row={badgeListItemPrefab}
      direction="grid"
      gap={14}
      left={grid.padding}
      right={grid.padding}
      top={100}
    />
    <KeyLine>
      <PrimaryButton text={caption(UIText.Ok)} onClick={() => panel.onBtnEventConfirm()} />
    </KeyLine>
  </HoverFrame>
));
