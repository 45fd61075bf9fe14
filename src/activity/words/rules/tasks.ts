import type { HeldWord } from '@/activity/words/messages';
import type { WordCollectTaskRow } from '@/activity/words/tables';

export const TASKS_A_DAY = 3;
export const GIFTS_A_DAY = 10;

type Task = Pick<WordCollectTaskRow, 'goodsDemand'>;

/** In the order of the sentence. */
export const demandOf = (task?: Task): number[] => task?.goodsDemand.map(Number) ?? [];

/** Those of which none is held. */
export const lackingWords = (task: Task, items: Readonly<Record<number, HeldWord>>): number[] =>
  demandOf(task).filter((id) => !items[id]);
