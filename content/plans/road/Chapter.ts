import type { Triple } from '@content/goods/notation';
import type { Plan } from '@content/plans/notation';

export interface Chapter {
  title: string;
  /** The level that the ship has about then. It sets the stores that each plan pays beside its own goods. */
  ship: number;
  /** For all of its plans together. The screen has room for two. */
  prize: [Triple] | [Triple, Triple];
  plans: Plan[];
}
