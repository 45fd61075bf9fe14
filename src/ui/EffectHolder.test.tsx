/*
 * Checks on a mounted holder that asking again for a running effect doesn't restart it, and that
 * asking for null hides it.
 */
import { expect, it } from 'vitest';
import { mount } from '@testing/mount';
import { TestClient } from '@testing/TestClient';
import { EffectHolder, EffectView } from './EffectHolder';
import { UIEffect } from './UIEffect';

it('keeps a looping effect in its motion when the screen around it is drawn again', async () => {
  const client = await TestClient.start();
  const holder = mount(EffectHolder, <EffectView />);
  // Read afresh at each call, because the effect's node exists only after loading.
  const glow = () => holder.node.children[0]?.children[0]?.opacity;
  holder.keepPlaying(UIEffect.WelfareWaits);
  await client.settle();
  await client.play(1);
  const before = glow();
  expect(before).toBeGreaterThan(100);
  holder.keepPlaying(UIEffect.WelfareWaits);
  // A restart would have set the opacity back.
  expect(glow()).toBe(before);
  holder.keepPlaying(null);
  expect(holder.node.children[0]?.active).toBe(false);
});
