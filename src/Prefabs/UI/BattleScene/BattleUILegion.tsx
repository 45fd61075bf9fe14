import { BattleUILegion } from '@/battle/ui/BattleUILegion';
import { HudFrame } from '@/battle/ui/HudFrame';
import { TeamBoard } from '@/battle/ui/TeamSide';
import { prefab } from '@/engine';

export default prefab(BattleUILegion, (hud) => (
  <HudFrame hud={hud}>
    <TeamBoard hud={hud} />
  </HudFrame>
));
