import { BattleUITeam } from '@/battle/ui/BattleUITeam';
import { HudFrame } from '@/battle/ui/HudFrame';
import { TeamBoard } from '@/battle/ui/TeamSide';
import { prefab } from '@/engine';

export default prefab(BattleUITeam, (hud) => (
  <HudFrame hud={hud}>
    <TeamBoard hud={hud} />
  </HudFrame>
));
