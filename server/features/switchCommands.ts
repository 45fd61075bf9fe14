import * as v from 'valibot';
import { AccountLoginResultType, KickOffType } from '@/runtime/config/CommonEnum';
import { Encode } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { isAccountPath } from '@server/account/paths';
import { feature, integerArg } from '@server/core';
import type { Command } from '@server/core/feature';
import type { LocalServer } from '@server/LocalServer';

const UNIT_MS = { s: 1000, m: 60_000, h: 3_600_000, d: 86_400_000 };
const LIMITS = {
  off: AccountLoginResultType.NORMAL,
  night: AccountLoginResultType.NIGHT_LIMIT,
  time: AccountLoginResultType.OVER_LIMIT,
} as const;

function choice<Value>(choices: Record<string, Value>, arg = ''): Value {
  const value = Object.hasOwn(choices, arg) ? choices[arg] : undefined;
  if (value === undefined) throw new Error(`"${arg}" is not known here`);
  return value;
}

const durationArg = (arg = '') => choice(UNIT_MS, arg.slice(-1)) * integerArg(arg.slice(0, -1));
const requestArg = (arg = '') => (isAccountPath(arg) ? arg : choice(RoutoType, arg));
const uidArg = (arg?: string) => (arg === undefined ? undefined : integerArg(arg));

const COMMANDS: Record<string, Command<LocalServer>> = {
  players: {
    about: 'list the players, each with the phone number that logs him in',
    run: ({ game, links }) =>
      game
        .step((step) => {
          const uids = step.records('uidByAccountName');
          const phones = new Map(uids.keys().map((phone) => [uids.get(phone), phone]));
          const players = step.records('players').all();
          return players.map(({ uid, name }) => ({ uid, name, phone: phones.get(uid) }));
        })
        .map(({ uid, name, phone }) => `  ${uid}  ${name}${links.of(uid).length > 0 ? '  (online)' : ''}  ${phone}`)
        .join('\n') || 'Nobody has played yet.',
  },
  clock: {
    usage: '[90s|5m|2h|1d]',
    about: 'show the time, or turn it forward for good',
    run(server, by) {
      if (by) server.switches.turnClock(durationArg(by));
      return new Date(server.now()).toISOString();
    },
  },
  drop: {
    usage: '[uid]',
    about: 'cut the link of a player, or of all',
    run: ({ switches }, uid) => switches.dropLinks(uidArg(uid)),
  },
  block: {
    usage: '<30s>',
    about: 'take no new link for a while',
    run: ({ switches }, time) => switches.refuseLinks(durationArg(time)),
  },
  kick: {
    usage: '<reason 1-5> [uid]',
    about: 'send off a player, or all',
    run: ({ switches }, reason, uid) => switches.kick(v.parse(v.enum(KickOffType), integerArg(reason)), uidArg(uid)),
  },
  delay: {
    usage: '<route key|path> <5s>',
    about: 'let the next such request wait',
    run: ({ switches }, request, time) => switches.delay(requestArg(request), durationArg(time)),
  },
  refuse: {
    usage: '<route key|path> <status>',
    about: 'refuse the next such request',
    run: ({ switches }, request, status, ...params) => switches.refuse(requestArg(request), integerArg(status), params),
  },
  push: {
    usage: '<route key> [JSON]',
    about: 'send a message to every link',
    run: ({ switches }, route, ...json) =>
      switches.sendFrame(Encode(choice(RoutoType, route), json.length > 0 ? JSON.parse(json.join(' ')) : undefined)),
  },
  limit: {
    usage: '<night|time|off>',
    about: 'put everybody under the night or playing-time limit',
    run: ({ switches }, limit) => switches.setPlayLimit(choice(LIMITS, limit)),
  },
  platforms: {
    usage: '<on|off>',
    about: 'take logins of outside platforms on trust',
    run({ switches }, state) {
      switches.allowPlatformLogins = choice({ on: true, off: false }, state);
    },
  },
};

export default feature({
  install(server) {
    for (const [name, command] of Object.entries(COMMANDS)) server.console.add(name, command);
  },
});
