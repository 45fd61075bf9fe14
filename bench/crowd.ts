import { setTimeout as wait } from 'node:timers/promises';
import {
  AuctionSearchType,
  ChatChannelType,
  ChatMsgType,
  FacilityType,
  LineupType,
  RankType,
  RecruitType,
} from '@/runtime/config/CommonEnum';
import type { RequestBody, RequestRoute } from '@/runtime/net/Messages';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { HOME_FORTRESS } from '@/world/rules/holdings';
import { Refusal } from '@server/core/Refusal';
import type { Payload } from '@server/core/registries';
import { ServerProcess } from '@testing/ServerProcess';
import { TestLink } from '@testing/TestLink';
import type { Scene } from './measures';
import { figure, median, quantile } from './table';

const PEOPLE = 200;
const MOST_MS = 50;
const ROUNDS = 2;
/** Of one person, between two requests. */
const MEAN_PAUSE_MS = 2000;

const HERO = 1001;
const COMMANDS = ['level 30', 'crew', 'facility 202 5', 'facility 303', 'give resource 3 100000'];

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

async function join({ url }: ServerProcess): Promise<TestLink> {
  const wishes = new URLSearchParams(COMMANDS.map((command) => ['run', command]));
  const response = await fetch(`${url}devPlayer?${wishes}`, { method: 'POST' });
  const { uid, token } = await response.json();
  const link = await TestLink.open(url);
  await link.request(RoutoType.AccountLogin, { uid, token });
  await link.request(RoutoType.ActorLogin, { value: uid });
  return link;
}

/** Milliseconds until the reply, and whether it was a refusal. */
async function time(deed: Deed, link: TestLink): Promise<{ ms: number; refused: boolean }> {
  const start = performance.now();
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
      for (const deed of deeds.splice(Math.random() * deeds.length, 1)) replies.push(await time(deed, link));
      link.received.length = 0;
    }
  }
  return replies;
}

/** Real links to a server in a process of its own. */
export const crowd: Scene = {
  name: `server: a crowd of ${PEOPLE}, 99 of 100 replies`,
  async run() {
    const server = new ServerProcess(['--no-client', '--dev-players']);
    try {
      await server.start();
      const links: TestLink[] = [];
      while (links.length < PEOPLE) links.push(await join(server));
      const replies = (await Promise.all(links.map(play))).flat();
      const times = replies.map(({ ms }) => ms);
      const refused = replies.filter((reply) => reply.refused).length / replies.length;
      const note = `half within ${figure(median(times))} ms; ${Math.round(refused * 100)} % refused`;
      return [{ measure: this.name, unit: 'ms', ours: quantile(times, 0.99), aim: { most: MOST_MS }, note }];
    } finally {
      await server.dispose();
    }
  },
};
