import { prefab } from '@/engine';
import { REWARD_BOX_WIDTH, RewardInfoPanel } from '@/goods/backpack/RewardInfoPanel';
import { caption } from '@/runtime/text';
import { GoodsRowView } from '@/ui/goods';
import { Column, grid, Night, PrimaryButton, Veil } from '@/ui/kit';
import { UIText } from '@/ui/UIText';

export default prefab(RewardInfoPanel, (panel) => (
  <node fill>
    <Night share={0.5} />
    <Veil ref={(veil) => (panel.TouchLayer = veil.node)} />
    <Column
      ref={(box) => (panel.CutscenesNode = box)}
      width={REWARD_BOX_WIDTH}
      y={-40}
      gap={68}
      paddingY={grid.padding}
    >
      <node ref={(node) => (panel.effects = node)} fill active={false}>
        <node ref={(node) => (panel.raysEffect = node)} top={-48} scale={2.4} />
        <node ref={(node) => (panel.frameEffect = node)} fill />
        <node ref={(node) => (panel.titleEffect = node)} top={-60} />
      </node>
      <GoodsRowView
        ref={(row) => (panel.goodsBox = row)}
        direction="grid"
        size={grid.cell}
        showName
        gap={64}
        lineGap={56}
        paddingY={grid.gap}
        visible={false}
      />
      <PrimaryButton text={caption(UIText.Done)} width={280} onClick={() => panel.onclickBtnClose()} />
    </Column>
  </node>
));
