import { prefab } from '@/engine';
import { rewardItemPrefab } from '@/activity/tournament/rewards/PersonalCompetitionPreRewardItem';
import { PersonalCompetitionPreRewardPanel } from '@/activity/tournament/rewards/PersonalCompetitionPreRewardPanel';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { caption } from '@/runtime/text';
import { Caption, grid, HoverFrame } from '@/ui/kit';
import { ScrollList } from '@/ui/list';

export default prefab(PersonalCompetitionPreRewardPanel, (panel) => (
  <HoverFrame
    width={960}
    height={640}
    title={caption(TournamentText.RewardsTitle)}
    onClose={() => panel.onBtnEventClosed()}
  >
    <Caption text={caption(TournamentText.RewardsTips)} tone="soft" left={grid.padding} top={76} />
    <ScrollList
      ref={(list) => (panel.rewards = list)}
      row={rewardItemPrefab}
      space={2}
      left={grid.padding}
      right={grid.padding}
      top={112}
      bottom={grid.margin}
    />
  </HoverFrame>
));
