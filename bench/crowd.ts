/*
 * Puts a crowd of logged-in players on one server process and reports the time within which 99 of
 * 100 replies arrive, first undisturbed, then beside floods and a mass joining of a war. Players
 * enter one after another, and their place in the array decides later who goes to war and who is
 * measured again. Each draws his requests at random, one open at a time. The floods stop only at a
 * shared abort signal, so it has to fire before they are awaited.
 */
import { randomBytes } from 'node:crypto';
import { setTimeout as wait } from 'node:timers/promises';
import {
  AuctionSearchType,
  ChatChannelType,
  ChatMsgType,
  FacilityType,
  LegionWarType,
  LineupType,
  RankType,
  RecruitType,
} from '@/runtime/config/CommonEnum';
import { Encode } from '@/runtime/net/codec';
import type { RequestBody, RequestRoute } from '@/runtime/net/Messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { HOME_FORTRESS } from '@/world/rules/holdings';
import { Refusal } from '@server/core/Refusal';
import type { Payload } from '@server/core/registries';
import { MAX_REQUEST_BYTES } from '@server/net/LinkServer';
import { ServerProcess } from '@testing/ServerProcess';
import { TestLink } from '@testing/TestLink';
import type { Scene } from './measures';
import { figure, median, quantile, type Row } from './table';

/**
 * With a mean pause of 2 s, 200 people send somewhat under 100 requests a second, as each also
 * waits for a reply before his next pause.
 */
const PEOPLE = 200;
const ROUNDS = 2;
const MOST_MS = { quiet: 50, troubled: 100 };

/** So many of them are one legion, which all join its war at once. */
const WARRIORS = 50;
const LODE = 201;
const WAIT_FOR_WAR = '5m';
const WAR_BEGINS_AFTER_MS = 5000;

/** What one player sends without a pause: so many requests, or so many of the largest, each 20 ms. */
const PAUSE_MS = 20;
/**
 * From one link at most 20 / 0.02 s = 1000 small requests a second, from another at most 100 of
 * the largest.
 */
const FLOOD = { requests: 20, largest: 2 };

/** Of one person, between two requests. */
const MEAN_PAUSE_MS = 2000;

const HERO = 1001;
const COMMANDS = [
  'level 30',
  'crew',
  'facility 202 5',
  'facility 303',
  'give resource 3 100000',
  'give resource 2 1000',
];

type Deed = (link: TestLink) => Promise<unknown>;

const asks =
  <R extends RequestRoute>(route: R, ...body: Payload<RequestBody<R>>): Deed =>
  (link) =>
    link.request(route, ...body);

/** What everybody does once in a round. */
const deedsOf = (round: number): Deed[] => [
  asks(RoutoType.DungeonBattle, { dungeonId: 100 + round }),
  asks(RoutoType.ArenaChallengr),
  asks(RoutoType.Upgrade, { facilityId: FacilityType.BARRACKS, buyQueue: false }),
  asks(RoutoType.RecruitCrew, { recruitType: RecruitType.RANDOM, number: 1 }),
  asks(RoutoType.LineupCellHero, { lineupId: LineupType.NORMAL, heroId: HERO, cellTo: round }),
  asks(RoutoType.GenerateGeneGroup, { value: HERO }),
  asks(RoutoType.SendMainChatMsg, {
    channel: ChatChannelType.WORLD,
    msgType: ChatMsgType.TEXT,
    content: JSON.stringify({ text: '有人组队吗？' }),
  }),
  asks(RoutoType.GetMainChatHistoryList),
  asks(RoutoType.GetCurrentArena),
  asks(RoutoType.GetRankList, { value: RankType.ACTOR_LEVEL }),
  asks(RoutoType.WorldGetMapInfo),
  asks(RoutoType.GetFortressInfo, { fortressId: HOME_FORTRESS, page: 1 }),
  asks(RoutoType.LegionGetListLegion, { value: 1 }),
  asks(RoutoType.AuctionSearch, {
    searchType: AuctionSearchType.ALL,
    searchName: '',
    equipType: 0,
    materialType: 0,
    minUseLevel: 0,
    maxUseLevel: 0,
    qualityRange: [],
    page: 1,
  }),
  asks(RoutoType.Heartbeat, {}),
];

async function join({ url }: ServerProcess, ...orders: string[]): Promise<{ link: TestLink; legionId: number }> {
  // Each command becomes another `run` parameter, and the query keeps their order: the common ones
  // first, then the player's own, such as `road 410` before `legion found`.
  const wishes = new URLSearchParams([...COMMANDS, ...orders].map((command) => ['run', command]));
  const response = await fetch(`${url}devPlayer?${wishes}`, { method: 'POST' });
  const { uid, token } = await response.json();
  const link = await TestLink.open(url);
  await link.request(RoutoType.AccountLogin, { uid, token });
  const { basicInfo } = await link.request(RoutoType.ActorLogin, { value: uid });
  return { link, legionId: basicInfo?.legionId ?? 0 };
}

/** The first of them leads a legion, and the next are its members. */
async function gather(server: ServerProcess): Promise<TestLink[]> {
  const { link: leader, legionId } = await join(server, 'road 410', 'legion found');
  const links = [leader];
  // The members' command names the legion's id, so the founder has to be logged in first. Entries
  // 0 to 49 become the legion, which the slices in `run` rely on.
  while (links.length < WARRIORS) links.push((await join(server, `legion join ${legionId}`)).link);
  while (links.length < PEOPLE) links.push((await join(server)).link);
  return links;
}

/** Milliseconds until the reply, and whether it was a refusal. */
async function time(deed: Deed, link: TestLink): Promise<{ ms: number; refused: boolean }> {
  const start = performance.now();
  // Both outcomes resolve, so a refusal doesn't end the player's run, and its time counts like
  // that of any other reply.
  const refused = await deed(link).then(
    () => false,
    (error: unknown) => error instanceof Refusal,
  );
  return { ms: performance.now() - start, refused };
}

async function play(link: TestLink) {
  const replies = [];
  for (const deeds of oneTo(ROUNDS).map(deedsOf)) {
    // Each in an order of his own.
    while (deeds.length > 0) {
      await wait(Math.random() * 2 * MEAN_PAUSE_MS);
      // `splice` cuts the fraction off the index: with 15 deeds left, 14.7 takes the last one. It
      // also removes the deed from this player's own list, so each is sent once a round.
      for (const deed of deeds.splice(Math.random() * deeds.length, 1)) replies.push(await time(deed, link));
      link.received.length = 0;
    }
  }
  return replies;
}

async function measure(name: string, links: readonly TestLink[], most: number): Promise<Row> {
  const replies = (await Promise.all(links.map(play))).flat();
  const times = replies.map(({ ms }) => ms);
  const refused = replies.filter((reply) => reply.refused).length / replies.length;
  const note = `half within ${figure(median(times))} ms; ${Math.round(refused * 100)} % refused`;
  // In the quiet phase 200 players with 2 rounds of 15 deeds give 6000 times, so about 60 may lie
  // above the limit.
  return { measure: name, unit: 'ms', ours: quantile(times, 0.99), aim: { most }, note };
}

async function flood(server: ServerProcess, frame: Uint8Array, count: number, end: AbortSignal): Promise<void> {
  const { link } = await join(server);
  // The signal is looked at once a pause, so the loop ends about 20 ms after the abort. The frames
  // go straight to the socket, and no reply is awaited.
  while (!end.aborted) {
    for (const _ of oneTo(count)) link.socket.send(frame);
    await wait(PAUSE_MS);
    link.received.length = 0;
  }
  link.socket.terminate();
}

/** The id of a war that they may join. */
async function declareWar(server: ServerProcess, [leader]: readonly TestLink[]): Promise<number> {
  await leader?.request(RoutoType.LegionWarCreateWar, { warType: LegionWarType.LODE, typeValue: { itemId: LODE } });
  server.type(`clock ${WAIT_FOR_WAR}`);
  await server.read(/T([\d:.]+)Z/);
  // Asked for only after the clock was moved and a time was read from the server's output. An
  // empty list gives the id 0.
  const [war] = (await leader?.request(RoutoType.LegionWarGetLegionWarList)) ?? [];
  return war?.legionWarId ?? 0;
}

async function joinWar(warriors: readonly TestLink[], value: number): Promise<void> {
  // The measured players need about a minute for their 30 pauses of 2 s, so the joining falls into
  // the midst of their requests.
  await wait(WAR_BEGINS_AFTER_MS);
  await Promise.all(warriors.map((link) => link.request(RoutoType.LegionWarJoinWar, { value })));
}

/** Real links to a server in a process of its own. */
export const crowd: Scene = {
  name: `server: a crowd of ${PEOPLE}, 99 of 100 replies`,
  async run() {
    const server = new ServerProcess(['--no-client', '--dev-players']);
    const end = new AbortController();
    try {
      await server.start();
      const links = await gather(server);
      const quiet = await measure(this.name, links, MOST_MS.quiet);
      // Hex writes each byte as two characters, so half of the limit in bytes makes a word of the
      // full limit.
      const largest = Encode(RoutoType.MaskwordCheck, {
        words: { 0: randomBytes(MAX_REQUEST_BYTES / 2).toString('hex') },
      });
      const warriors = links.slice(0, WARRIORS);
      const war = await declareWar(server, warriors);
      const troubles = [
        flood(server, Encode(RoutoType.GetMainChatHistoryList), FLOOD.requests, end.signal),
        flood(server, largest, FLOOD.largest, end.signal),
        joinWar(warriors, war),
      ];
      const name = `server: the same, beside a flood, the largest frames and ${WARRIORS} who join a war`;
      const troubled = await measure(name, links.slice(WARRIORS), MOST_MS.troubled);
      end.abort();
      await Promise.all(troubles);
      return [quiet, troubled];
    } finally {
      // If a step above throws, the floods would otherwise go on sending. After a normal run this
      // second abort does nothing.
      end.abort();
      await server.dispose();
    }
  },
};
