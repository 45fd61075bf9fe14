/*
 * Turns a tournament record into one line of markup: a caption for the current phase, followed by
 * the time until `endTime` in another colour.
 */
import { trustMarkup, type Markup } from '@/engine';
import type { TournamentInfo } from '@/activity/tournament/messages';
import { Phase, phaseOf } from '@/activity/tournament/rules/course';
import { TournamentText } from '@/activity/tournament/TournamentText';
import { caption, colored } from '@/runtime/text';
import { TimeMgr } from '@/runtime/TimeMgr';

/**
 * `Wait` has no entry because its caption comes from the caller, and neither has 0, the time
 * without phases.
 */
const CAPTIONS: Partial<Record<Phase | 0, TournamentText>> = {
  [Phase.Lineup]: TournamentText.Adjusting,
  [Phase.Ready]: TournamentText.Preparing,
  [Phase.Fight]: TournamentText.Fighting,
  [Phase.End]: TournamentText.Settling,
};

const timeLeft = (words: string, timestamp: number): Markup =>
  trustMarkup(colored(words, '#ffffff') + colored(TimeMgr.getTimedurationStrByTimestamp(timestamp), '#41f42e'));

/** What is going on, and for how long. `waiting` names the time until the next stage. */
export function phaseCountdown({ detailStage, endTime }: TournamentInfo, waiting: TournamentText): Markup {
  // A `detailStage` of 23 gives phase 3 and the caption for fighting, while 25 gives `Wait` and
  // takes `waiting`.
  const phase = phaseOf(detailStage);
  return timeLeft(caption(phase === Phase.Wait ? waiting : CAPTIONS[phase]), endTime);
}
