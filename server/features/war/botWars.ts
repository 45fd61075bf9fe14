import { BattleCamp, BattleWarType, MapItemType } from '@/runtime/config/CommonEnum';
import { Dice } from '@/runtime/rules/Dice';
import { pickOne } from '@/runtime/rules/lists';
import { HOUR_MS, MINUTE_MS } from '@/runtime/rules/time';
import { termsOf } from '@/war/rules/terms';
import { feature, type PlayerStep, type Step } from '@server/core';
import { allLegions, isLedByBot, peopleIn, type Legion } from '@server/features/legion/legions';
import { onlineUids } from '@server/features/people/presence';
import { mapItems, type MapItem } from '@server/features/world/items';
import { objectionAt } from './campWars';
import { openWar } from './course';
import { volunteersFor } from './forces';
import { objectionTo } from './legionWars';
import { knowsTheWorld } from './news';
import { allWars, isReady, rowOfItem } from './wars';

declare module '@server/core/registries' {
  interface WorldDues {
    botsStir: undefined;
  }
}

const { LEGION_WAR, CAMP_WAR } = BattleWarType;

/** In milliseconds. Less than a camp war gathers for, so that the next one is open before the last is fought. */
const STIR_EVERY = 7 * MINUTE_MS;
/** How long a war that is found under way has been gathering. */
const HEAD_START = 2 * MINUTE_MS;
/** How long the bots leave a legion in peace with a lode. */
const TRUCE = 3 * HOUR_MS;
/** At each stir, in ten-thousandths: that a legion with a person online declares a war, and that any other does. */
const WARLIKE = { attended: 4000, other: 2500 };

/** For the nearest post that has no war yet. While none can be joined, one is found under way. */
function startCampWar(step: Step, dice: Dice): void {
  const wars = allWars(step, CAMP_WAR);
  const post = Object.values(step.tables.mapPostsCfg)
    .filter((row) => !objectionAt(step, row) && !wars.some(({ itemId }) => itemId === row.id))
    .sort((a, b) => a.level - b.level)[0];
  if (!post) return;
  const founder = pickOne(volunteersFor(step, post.id, dice), () => dice.next());
  const ago = wars.some((war) => isReady(step, war)) ? 0 : termsOf(step.tables, CAMP_WAR).Wait + HEAD_START;
  openWar(step, { kind: CAMP_WAR, itemId: post.id, founderUid: founder.uid, at: step.now - ago });
}

/** For the richest lode that it may attack and that is at peace. The poorest are left to legions with people in them. */
export function declareLodeWar(step: Step, legion: Legion): void {
  const wars = allWars(step, LEGION_WAR);
  if (wars.some(({ sides }) => sides[BattleCamp.LEFT].legionId === legion.legionId)) return;
  const leastLevel = peopleIn(legion).length > 0 ? 1 : 2;
  const isFairGame = ({ id, legionId, since }: MapItem) =>
    rowOfItem(step, id).level >= leastLevel &&
    !wars.some(({ itemId }) => itemId === id) &&
    (legionId === 0 || step.now >= since + TRUCE);
  const [lode] = mapItems(step, MapItemType.MAP_LODE)
    .filter((item) => isFairGame(item) && !objectionTo(step, legion, item.id))
    .sort((a, b) => rowOfItem(step, b.id).level - rowOfItem(step, a.id).level);
  if (lode)
    openWar(step, { kind: LEGION_WAR, itemId: lode.id, founderUid: legion.leaderUid, legionId: legion.legionId });
}

function declareLodeWars(step: Step, dice: Dice): void {
  const online = onlineUids(step);
  const legions = allLegions(step).filter(isLedByBot);
  const attended = legions.filter((legion) => peopleIn(legion).some((uid) => online.includes(uid)));
  for (const legion of attended) if (dice.chance(WARLIKE.attended)) declareLodeWar(step, legion);
  if (legions.length > 0 && dice.chance(WARLIKE.other))
    declareLodeWar(
      step,
      pickOne(legions, () => dice.next()),
    );
}

/** Not the step's: no player's luck hangs on what the bots do. */
const diceFor = (step: Step) => new Dice(step.nextId('botsStir'));

/** Only while somebody is there to see it. Time that is being caught up with has passed in peace. */
function stir(step: Step): void {
  if (!onlineUids(step).some((uid) => knowsTheWorld(step.player(uid)))) return;
  if (step.horizon > step.now + STIR_EVERY) return step.schedule(step.horizon, 'botsStir');
  const dice = diceFor(step);
  startCampWar(step, dice);
  declareLodeWars(step, dice);
  step.schedule(step.now + STIR_EVERY, 'botsStir');
}

function wake(ctx: PlayerStep): void {
  const { step, player } = ctx;
  if (!knowsTheWorld(ctx) || !step.isInGame(player.uid) || step.dueTime('botsStir') !== undefined) return;
  startCampWar(step, diceFor(step));
  step.schedule(step.now + STIR_EVERY, 'botsStir');
}

export default feature({ on: { login: wake, functionOpened: wake }, world: { due: { botsStir: stir } } });
