import { expect, it } from 'vitest';
import { RoutoType } from '@/runtime/net/RoutoType';
import { Lookout } from '@testing/Lookout';
import { TestClient } from '@testing/TestClient';

/** What another server may leave out of a login, in the player's state, his plans and his crew. */
const OPTIONAL = [
  ...['basicInfo', 'statics', 'battleIdInfo', 'fortressInfo', 'resources', 'integrals', 'props', 'functionIds'],
  ...['actorCountInfos', 'actorCdInfos', 'heroInfos', 'lineupInfos', 'exchange', 'takeOff', 'gemCostTips'],
  ...['heroTrainInfos', 'recruitInfo', 'mainPlans', 'secondaryPlans', 'dailyPlans'],
];

const SCREENS = [
  'BtnTroops',
  '布阵',
  'BtnBack',
  'BtnBack',
  '任务',
  'BtnBack',
  '招募',
  '军衔招募',
  '限时招募',
  'BtnBack',
];

it('a login without the player’s own records still leads to every screen that shows them', async () => {
  const client = await TestClient.create({
    rewrite: (route, body) =>
      route === RoutoType.ActorLogin
        ? Object.fromEntries(Object.entries(Object(body)).filter(([field]) => !OPTIONAL.includes(field)))
        : body,
  });
  let place = 'the login';
  const lookout = new Lookout(client, () => place);
  await client.remember();
  await client.restart();
  await lookout.during(() => client.logIn());
  for (place of SCREENS) await lookout.during(() => client.tap(place));
  await client.see('MainUI');
  expect(lookout.findings).toEqual([]);
});
