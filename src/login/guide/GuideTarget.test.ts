import { expect, it } from 'vitest';
import { enterHome } from '@testing/enterHome';
import { GuideTarget } from './GuideTarget';

it('has around it what the same popup says, and nothing that the popup hides', async () => {
  const { client } = await enterHome();
  await client.tap('BtnDungeonPanel');
  const chat = await client.see('BtnChat');
  await client.tap('1-1');
  await client.see('StartFightPanel');
  const { neighbours } = new GuideTarget('StartFightPanel/BtnFight');
  expect(neighbours).toContain(client.find('BtnCost'));
  expect(neighbours).not.toContain(chat);
});
