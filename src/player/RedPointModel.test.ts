import { expect, it } from 'vitest';
import { RedDotType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { setRedDot } from '@server/features/player/redDots';
import { ModelClient } from '@testing/ModelClient';

const { ASK_FRIEND, DAILY_PLAN } = RedDotType;

it('only a dot that is there is cleared, and each change names its type unless it is a fetch', async () => {
  const game = await ModelClient.create();
  const changes = game.client.record(CustomEvents.ChangeRedDot);
  await game.logIn();
  game.withPlayer((ctx) => setRedDot(ctx, DAILY_PLAN, 3));
  await game.client.settle();

  for (const type of [ASK_FRIEND, DAILY_PLAN]) ModelMgr.RedPointModel.setReadRedPoint(type);
  expect(ModelMgr.RedPointModel.getServerRedDotCount(DAILY_PLAN)).toBe(3);
  await game.client.settle();

  expect(game.client.sent(RoutoType.ActorClearRedDot)).toEqual([{ value: DAILY_PLAN }]);
  expect(ModelMgr.RedPointModel.getServerRedDotCount(DAILY_PLAN)).toBe(0);
  expect(changes.map((change) => change.redDotType)).toEqual([undefined, DAILY_PLAN, DAILY_PLAN]);
});
