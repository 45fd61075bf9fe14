/*
 * Emits `newDay` once a day, for players and for the world, each from a repeating due of its own.
 * The first falls on the start of the day after seeding, the others follow DAY_MS apart.
 */
import { DAY_MS, dayStart, feature } from '@server/core';

declare module '@server/core/registries' {
  interface Dues {
    dayEnds: undefined;
  }
  interface WorldDues {
    dayEnds: undefined;
  }
  interface Happenings {
    /** The daily reset. The world has heard it already. */
    newDay: undefined;
  }
  interface WorldHappenings {
    newDay: undefined;
  }
}

export default feature({
  seed: { days: (ctx) => ctx.repeat(dayStart(ctx.now) + DAY_MS, DAY_MS, 'dayEnds') },
  due: { dayEnds: (ctx) => ctx.emit('newDay') },
  world: {
    seed: { days: (step) => step.repeat(dayStart(step.now) + DAY_MS, DAY_MS, 'dayEnds') },
    due: { dayEnds: (step) => step.emit('newDay') },
  },
});
