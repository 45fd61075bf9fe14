import { createAccount, drawSecret, openSession } from './account/accounts';
import { OPEN_SERVER } from './account/gameServers';
import type { Step } from './core';
import { runCommand } from './core/runCommand';
import { claimName, randomName } from './features/login/names';
import { openEarnedFunctions } from './features/player/functions';
import type { LocalServer } from './LocalServer';
import { addressOf, isThisMachine, sendJson, sendText } from './net/http';

function createDevPlayer(step: Step, commandLines: string[]): { uid: number; token: string } {
  const account = createAccount(step, `dev:${drawSecret()}`);
  const { uid } = account;
  account.serverIds = [OPEN_SERVER.serverId];
  step.createPlayer(uid, claimName(step, randomName(step), uid));
  const ctx = step.player(uid);
  const [firstHero] = Object.values(step.tables.initialHeroCfg);
  if (firstHero) ctx.emit('firstHeroChosen', firstHero.heroId);

  for (const line of ['guide off', ...commandLines]) {
    runCommand(ctx, line);
    // Else they would wait for his login, and be announced one by one.
    openEarnedFunctions(ctx);
  }
  return { uid, token: openSession(account) };
}

/**
 * Lets a dev page have a new player without a phone code: `POST /devPlayer?run=level+20&run=crew`. The commands touch
 * that player alone. Since anybody can then make a rich one, only the dev server and the tests switch it on, and only
 * this machine is answered.
 */
export function serveDevPlayers(server: LocalServer): void {
  server.addHttpRoute((request, response, path) => {
    if (request.method !== 'POST' || path !== '/devPlayer' || !isThisMachine(addressOf(request))) return false;
    const commandLines = new URL(request.url ?? '', server.url).searchParams.getAll('run');
    try {
      sendJson(
        response,
        server.game.step((step) => createDevPlayer(step, commandLines)),
      );
    } catch (error) {
      sendText(response, 400, String(error));
    }
    return true;
  });
}
