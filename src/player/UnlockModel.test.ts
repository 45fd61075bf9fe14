import { expect, it } from 'vitest';
import { MainUIFacility } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ModelClient } from '@testing/ModelClient';

const { ARENA, LEGION, WORLD, EXPLORE } = FunctionUnlockType;

it('a function stays closed until it is announced or a login lists it, and stays in the queue till then', async () => {
  const game = await ModelClient.start();
  const unlocks = ModelMgr.UnlockModel;
  const open = () => [ARENA, LEGION].filter((id) => unlocks.checkFunctionUnlock(id));
  const pushed = game.client.record(CustomEvents.PushFunctionUnlock);
  const opened = game.client.record(CustomEvents.UpdateFunctionUnlock);
  for (const id of [ARENA, LEGION]) game.client.server.console.run(`open ${id}`);
  await game.client.settle();

  expect([pushed, open()]).toEqual([[ARENA, LEGION], []]);
  expect([undefined, LEGION, WORLD].map((id) => unlocks.getCacheUnlockData(id))).toEqual([ARENA, ARENA, null]);

  unlocks.removeFunctionUnlock(ARENA);
  unlocks.updateFunctionUnlock(ARENA);
  expect([opened, open()]).toEqual([[ARENA], [ARENA]]);

  await game.reconnect();
  expect([open(), unlocks.CacheUnlockData]).toEqual([[ARENA, LEGION], [LEGION]]);
});

it('a facility has its function and two names; the starship has none', async () => {
  await ModelClient.create();
  const unlocks = ModelMgr.UnlockModel;
  expect(unlocks.getFunctionIDByFacilityID(MainUIFacility.DiscoveryRoom)).toBe(EXPLORE);
  expect(unlocks.getFunctionIDByFacilityID(MainUIFacility.Starship)).toBe(0);
  expect(unlocks.getFunctionName(EXPLORE)).toEqual({ Lock: '探索机库', Unlock: '探索' });
  expect(unlocks.getFunctionName(ARENA).Lock).toBe('');
});
