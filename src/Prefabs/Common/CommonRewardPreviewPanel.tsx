import { prefab } from '@/engine';
import { GoodsRowView } from '@/ui/goods';
import { CommonRewardPreviewPanel } from '@/ui/goods/CommonRewardPreviewPanel';
import { grid, HoverFrame, ScrollArea } from '@/ui/kit';

export default prefab(CommonRewardPreviewPanel, (panel) => (
  <HoverFrame width={640} height={376} titleRef={(label) => (panel.titleName = label)} onClose={() => panel.close()}>
    <ScrollArea left={grid.gap} right={grid.gap} top={80} bottom={grid.gap}>
      <GoodsRowView
        ref={(row) => (panel.goodsParent = row)}
        direction="grid"
        width={608}
        size={112}
        showName
        gap={32}
        paddingX={32}
        paddingY={36}
      />
    </ScrollArea>
  </HoverFrame>
));
