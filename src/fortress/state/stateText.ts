import type { Deadline } from '@/fortress/Deadline';
import { caption } from '@/runtime/text';
import type { UIText } from '@/ui/UIText';

/** Keeps a state's words current. One without an end is told without a time. */
export function followState(clock: Deadline, text: UIText, endTime: number, write: (words: string) => void): void {
  clock.follow(endTime, (left) => write(caption(text, endTime > 0 ? left : '').trim()));
}
