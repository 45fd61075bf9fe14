import { EnumActivityID } from '@/runtime/config/ClientEnum';
import { orderRun } from '@server/features/activity/activities';
import type { TestServer } from '@testing/TestServer';

const YEARS_IN_HOURS = 100_000;

/** Takes away what a new player or the day adds to everybody's properties, for tests that count exactly. */
export const endBonuses = (server: TestServer): void =>
  server.game.step((step) => {
    for (const id of [EnumActivityID.NovicePrivileges, EnumActivityID.DailyBuff])
      orderRun(step, id, false, YEARS_IN_HOURS);
  });
