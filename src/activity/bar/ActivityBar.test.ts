/*
 * Plays through the life of the activity bars against a running server, reading them as text.
 */
import { expect, it } from 'vitest';
import { enterHome } from '@testing/enterHome';

it('the bars show what is open, count down to the next end, and lose what closes, also while the link is lost', async () => {
  const { client, player, run } = await enterHome();
  expect([client.read('ActivityBar_specail'), client.read('ActivityBar_normal')]).toEqual([
    expect.stringMatching(/^新手特权 1[34]天\d+时 启航福利$/),
    expect.stringMatching(/^福利 1 活动 \d$/),
  ]);
  // 30 hours read as 1天6时, or 1天5时 once a moment has passed. Below a day, the clock form appears.
  await run('activity 1 open 30');
  expect(client.read('ActivityBar_specail')).toMatch(/^新手特权 1天[56]时 启航福利$/);
  await run('activity 1 open 20');
  expect(client.read('ActivityBar_specail')).toMatch(/^新手特权 (20:00:00|19:59:\d\d) 启航福利$/);

  // The link drops first, so the bar can only learn of the close after reconnecting.
  client.server.switches.dropLinks(player.uid);
  client.server.command(player.uid, 'activity 2 close');
  await client.until(() => client.read('ActivityBar_specail')?.endsWith('启航福利') === false, 'the way back');
  await run('activity 1 close');
  expect(client.read('ActivityBar_specail')).toBe('');
});
