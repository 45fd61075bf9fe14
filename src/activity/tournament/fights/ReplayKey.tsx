import type { Props } from '@/engine';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { caption } from '@/runtime/text';
import { SecondaryButton, type Key } from '@/ui/kit';

/** In a fight's row. */
export const ReplayKey = (props: Props<Key>) => (
  <SecondaryButton sign="play" text={caption(TournamentText.Replay)} textSize={22} width={136} height={56} {...props} />
);
