/*
 * Brings a test player to the home screen and returns the handles a test needs to act on both
 * client and server. The game's parts are laid in layers, its own first, then the caller's, then
 * the blank panels, and the later layer wins. Both helpers change the server first and then let
 * the client play, so that a test can look at the screen once they resolve.
 */
import { Node, prefab } from '@/engine';
import { GAME_PARTS, type GameParts } from '@/launch/launch';
import { MainUI } from '@/player/home/MainUI';
import type { UIPanelType } from '@/runtime/config/UIPanelType';
import { UIPanelBase } from '@/ui/UIPanelBase';
import type { PlayerStep } from '@server/core';
import type { PlayerOptions } from './returningPlayer';
import { standIns } from './standIns';
import { TestClient, type ClientOptions } from './TestClient';

interface HomeOptions extends PlayerOptions, Pick<ClientOptions, 'server' | 'tables'> {
  /** Stand-ins, laid over the game's own. */
  models?: GameParts['models'];
  prefabs?: GameParts['prefabs'];
  /** Blank panels that take the place of these. */
  panels?: UIPanelType[];
}

/** A player on the home screen. `opened` gathers the blank panels that were shown, each with its argument. */
export async function enterHome({ models, prefabs, panels = [], ...options }: HomeOptions = {}) {
  const opened: [UIPanelType, unknown][] = [];
  class BlankPanel extends UIPanelBase<unknown> {
    protected override onShow(argument: unknown): void {
      opened.push([this.getPanelType(), argument]);
    }
  }
  // One prefab serves for all the blanked panels; only the panel type recorded in `onShow` tells
  // them apart.
  const blank = prefab(BlankPanel, () => new Node());
  const parts = {
    models: { ...GAME_PARTS.models, ...models },
    prefabs: {
      ...GAME_PARTS.prefabs,
      ...prefabs,
      ...standIns(...panels.map((type): [UIPanelType, typeof blank] => [type, blank])),
    },
  };
  const { client, player } = await TestClient.enter({ ...options, parts });
  // Needs the real home panel, so `MainUI` cannot be among the blanked ones.
  const home = (await client.see('MainUI')).requireComponent(MainUI);

  async function onServer(work: (ctx: PlayerStep) => void): Promise<void> {
    client.server.withPlayer(player.uid, work);
    await client.play();
  }

  async function run(...commands: string[]): Promise<void> {
    client.server.command(player.uid, ...commands);
    await client.play();
  }

  // `opened` is the live array and goes on growing as further panels are shown.
  return { client, player, home, opened, onServer, run };
}
