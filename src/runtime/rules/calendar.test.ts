import { expect, it } from 'vitest';
import { dayStart, weekStart } from './calendar';

const inChina = (time: string) => Date.parse(`2030-01-${time}+08:00`);

// The 7th is a Monday.
it.each([
  ['07T05:00:00', '07T05:00:00', '07T05:00:00'],
  ['09T23:00:00', '09T05:00:00', '07T05:00:00'],
  ['14T04:59:59', '13T05:00:00', '07T05:00:00'],
])('%s lies in the day from %s and the week from %s', (time, day, week) => {
  expect([dayStart(inChina(time)), weekStart(inChina(time))]).toEqual([inChina(day), inChina(week)]);
});
