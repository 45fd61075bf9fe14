import type { Props } from '@/engine';
import { caption } from '@/runtime/text';
import { SecondaryButton, type Key } from '@/ui/kit';
import { TournamentText } from './TournamentText';

/** In a fight's row. */
export const ReplayKey = (props: Props<Key>) => (
  <SecondaryButton sign="play" text={caption(TournamentText.Replay)} textSize={22} width={136} height={56} {...props} />
);
