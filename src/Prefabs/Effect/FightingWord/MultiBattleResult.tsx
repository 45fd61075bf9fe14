import { MultiBattleResult } from '@/battle/team/MultiBattleResult';
import { prefab, Sprite } from '@/engine';
import { HEAVY_OUTLINE, Title } from '@/ui/kit';

const OVER_THE_SQUAD = 64;

export default prefab(MultiBattleResult, (marker) => (
  <node>
    <node y={OVER_THE_SQUAD}>
      <Sprite frame="BattleUI/BattleUI_ui_mingzi_di03" width={300} height={52} />
      <Sprite frame="BattleUI/duelWon" width={72} height={72} x={-78} y={2} />
      <Title ref={(label) => (marker.label = label)} tone="warm" outline={HEAVY_OUTLINE} x={30} />
    </node>
  </node>
));
