/*
 * Brings a player to the world map on a server with a standing clock, and returns tools to act
 * there. Each of them plays the client on after its work, so that the screen has caught up before
 * the test looks at it.
 */
import { onTestFinished } from 'vitest';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import type { PlayerStep } from '@server/core';
import { TestClient } from '@testing/TestClient';
import { standingClock, TestServer } from '@testing/TestServer';

/** A player who looks at the world map, on which the bots start no further wars. */
export async function inWorld(...commands: string[]) {
  const server = await TestServer.start({ realTime: standingClock });
  // Registered before the login, so that the server is disposed of even if a later line throws.
  onTestFinished(() => server.dispose());
  const { client, player } = await TestClient.enter({ server, commands: ['level 2', ...commands] });
  // Cancelled before the map is opened, so that the bots don't change it during the test.
  server.game.step((step) => step.cancel('botsStir'));
  await client.tap('BtnWorld');

  async function onServer(work: (ctx: PlayerStep) => unknown): Promise<void> {
    server.withPlayer(player.uid, work);
    await client.play();
  }

  async function goTo(itemId: number): Promise<void> {
    EventMgr.emit(CustomEvents.GotoTheMapItem, itemId);
    await client.play(0.2);
  }

  return {
    client,
    onServer,
    goTo,

    async run(...lines: string[]): Promise<void> {
      server.command(player.uid, ...lines);
      await client.play();
    },

    // Goes to the item first, then taps its node, which is found by the id in its name.
    async select(itemId: number): Promise<void> {
      await goTo(itemId);
      await client.tap(`MapItem${itemId}`);
      await client.play(0.4);
    },
  };
}
