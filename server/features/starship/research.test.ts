/*
 * Drives research through a test server and a joined player: requests go over the player's link,
 * while commands set the scene and stored data is read back directly. The cases cover the whole
 * course of a research, the strength it gives, cancelling and hurrying, and the refusals. Each
 * starts from a new server and player, so levels and means never carry over.
 */
import { afterEach, beforeEach, expect, it } from 'vitest';
import { endBonuses } from '@testing/features/endBonuses';
import { TestPlayer } from '@testing/TestPlayer';
import { standingClock, TestServer } from '@testing/TestServer';
import { InteriorType, PropType, ResourceId } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import type { TechnologyInfo } from '@/starship/research/messages';
import { StarshipError } from '@/starship/rules/StarshipError';
import { GeneralError, type Player } from '@server/core';
import { PlayerError } from '@server/features/player/PlayerError';
import { technologyInfo } from './research';
import { ResearchError } from './ResearchError';

let server: TestServer;
let player: TestPlayer;

beforeEach(async () => {
  // With a standing clock, time moves only when a test turns it, so durations can be compared
  // exactly.
  server = await TestServer.start({ realTime: standingClock });
  endBonuses(server);
  player = await TestPlayer.join(server);
});
afterEach(() => server.dispose());

/**
 * Keeps the player's starting means from deciding a case that is about conditions.
 */
const RICH = ['give resource 5 900000', 'give resource 6 900000'];

const run = (...commands: string[]) => server.command(player.uid, ...commands);
const stored = <T>(read: (player: Player) => T) => server.withPlayer(player.uid, (ctx) => read(ctx.player));
const alloy = () => stored(({ resources }) => resources[ResourceId.ALLOY].cur);

/**
 * Reads the record back from the server after the request, so a refusal shows up as a rejected
 * promise before anything is read.
 */
async function research(id: number): Promise<TechnologyInfo> {
  await player.request(RoutoType.ResearchTechonlogy, { value: id });
  return server.withPlayer(player.uid, (ctx) => technologyInfo(ctx, id));
}

it('a research is paid at once, runs at the ship’s speed and takes effect at its end, also while the player is away', async () => {
  // Level 10 brings the higher speed: 75 s / 1.1 is 68.2 s, and the 69 s expected is that rounded
  // up.
  run('facility 301 10');
  const before = alloy();
  const { level, queueInfo } = await research(1001);
  // 75 seconds, a tenth faster.
  expect([level, queueInfo.endTime - queueInfo.startTime, before - alloy()]).toEqual([0, 69_000, 530]);

  // The link closes before the clock turns, so the research ends while nobody is connected. The
  // turn is exactly its length.
  await player.link.close();
  server.switches.turnClock(69_000);
  const { technologyInfos, props } = await player.reconnect();
  expect(technologyInfos?.[1001]).toMatchObject({ level: 1, queueInfo: { endTime: 0 } });
  expect(props[InteriorType.ENERGY_OUT_PUT_SPEED]).toBe(400);
});

it('a technology of war strengthens the crew by its present level alone', () => {
  const attack = () => stored(({ heroInfos }) => heroInfos[1005]?.mainProps[PropType.KINETIC_ATTACK] ?? 0);
  const bare = attack();
  // The first command sets level 4 and the second, without a level, adds one. The tenth expected
  // is that of level 5 alone; the levels below must not add to it.
  run('technology 1003 4', 'technology 1003');
  expect(attack()).toBe(Math.round(bare * 1.1));
});

it('a cancel gives four fifths back and frees the slot; gems end the next one at once', async () => {
  run('facility 301');
  const before = alloy();
  await player.request(RoutoType.Cancel, { value: (await research(1001)).queueInfo.queueId });
  // Of the 530 paid, 424 come back and 106 are lost.
  expect(before - alloy()).toBe(106);

  // This start succeeds only because the cancel freed the single slot.
  const { queueId } = (await research(2001)).queueInfo;
  await player.request(RoutoType.ImmediateCompletion, { queueId, useParticle: false });
  // Exactly two messages: one from the cancel, with the level still 0, and one from the finish.
  // Starting a research pushes none.
  expect(player.link.bodiesOf(RoutoType.PushTechonlogyChange)).toMatchObject([
    { technologyId: 1001, level: 0, queueInfo: { endTime: 0 } },
    { technologyId: 2001, level: 1, queueInfo: { endTime: 0 } },
  ]);
});

// Each row gives the title, the commands that set the scene, the technology asked for and the
// status code expected. The rows on conditions raise some requirements and leave one out.
it.each([
  ['without the research room', [], 1001, ResearchError.ConditionMissing],
  [
    'without the branch’s laboratory',
    ['facility 301 9', 'facility 307 9', 'technology 1001', ...RICH],
    1002,
    ResearchError.ConditionMissing,
  ],
  [
    'with one of two technologies above',
    ['facility 301 9', 'facility 306 9', 'technology 1002', ...RICH],
    1004,
    ResearchError.ConditionMissing,
  ],
  ['without the means', ['facility 301 9', 'facility 306 9', 'technology 1001 4'], 1001, PlayerError.NotEnough],
  ['at the top level', ['facility 301 60', 'technology 1001 5'], 1001, StarshipError.AtTopLevel],
  ['that does not exist', ['facility 301'], 1013, GeneralError.NotFound],
])('a research %s is refused', async (_, commands, id, statusCode) => {
  run(...commands);
  await expect(research(id)).rejects.toMatchObject({ statusCode });
});

it('one research runs at a time', async () => {
  run('facility 301');
  await research(1001);
  // `Busy` comes from the research's own check, which runs before the general one for a free slot.
  await expect(research(2001)).rejects.toMatchObject({ statusCode: ResearchError.Busy });
});
