/*
 * Builds a window that lists the tournament's rewards by place, with a short note above the list.
 */
import { prefab } from '@/engine';
import { rewardItemPrefab } from '@/activity/tournament/rewards/PersonalCompetitionPreRewardItem';
import { PersonalCompetitionPreRewardPanel } from '@/activity/tournament/rewards/PersonalCompetitionPreRewardPanel';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { caption } from '@/runtime/text';
import { Caption, grid } from '@/ui/kit';
import { ListFrame } from '@/ui/list';

/**
 * The ref yields the list, not the window, so the panel can fill it directly. The note at 76 has
 * to fit in the 36 left before the list begins at 112.
 */
export default prefab(PersonalCompetitionPreRewardPanel, (panel) => (
  <ListFrame
    width={960}
    height={640}
    title={caption(TournamentText.RewardsTitle)}
    onClose={() => panel.onBtnEventClosed()}

    ref={(list) => (panel.rewards = list)}
    row={rewardItemPrefab}
    top={112}
  >
    <Caption text={caption(TournamentText.RewardsTips)} tone="soft" left={grid.padding} top={76} />
  </ListFrame>
));
