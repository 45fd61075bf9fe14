import { BattleCamp, MailTemplateId, MapCampType, OutBattleSkillType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { Dice } from '@/runtime/rules/Dice';
import { pickOne, sumOf } from '@/runtime/rules/lists';
import { termsOf } from '@/war/rules/terms';
import { WarText } from '@/war/WarText';
import { troopsOf } from '@server/battle/armies';
import { feature, type Step } from '@server/core';
import { findLegion, isLedByBot } from '@server/features/legion/legions';
import { isBot } from '@server/features/people/bots';
import { sendLetter } from '@server/features/social/mail/letters';
import { tip } from '@server/features/social/notices/notices';
import { isProtected, mapItem, pushItem } from '@server/features/world/items';
import { fightOut } from './battle';
import { armiesOf } from './forces';
import { callAllToArms, tellEngagement } from './news';
import { conquer, placeName, refund } from './outcome';
import { changeRanks, enlist, summonBots } from './ranks';
import { allWars, CAMPS, isCampWar, isReady, newSide, peopleAtWar, peopleOn, timesOf, type War } from './wars';

declare module '@server/core/registries' {
  interface WorldDues {
    /** Both by the war's id. */
    warGathers: number;
    warIsFought: number;
  }
}

const { LEFT, RIGHT } = BattleCamp;

/** The levels to which a bot who leads a legion raises its skill. */
const BOT_SKILL_LEVELS = 3;

interface Declaration extends Pick<War, 'kind' | 'itemId' | 'founderUid'> {
  /** The attacker; none in a camp war. */
  legionId?: number;
  /** When it was made, if that was before now. */
  at?: number;
}

/** Whether it may be declared has been checked, and its price taken. The founder of a camp war is its first member. */
export function openWar(step: Step, { legionId = 0, at = step.now, ...declared }: Declaration): War {
  const { Wait, Ready } = termsOf(step.tables, declared.kind);
  const warId = step.nextId('war');
  const war = step.records('wars').set(warId, {
    ...declared,
    warId,
    gathersAt: at + Wait,
    battleAt: at + Wait + Ready,
    sides: [newSide(legionId), newSide(mapItem(step, declared.itemId).legionId)],
    skills: {},
  });
  if (isCampWar(war)) enlist(step, war, LEFT, war.founderUid, at);
  if (isReady(step, war)) gather(step, war);
  else step.schedule(war.gathersAt, 'warGathers', warId);
  step.schedule(war.battleAt, 'warIsFought', warId);
  pushItem(step, war.itemId);
  callAllToArms(step);
  return war;
}

function muster(step: Step, war: War, camp: BattleCamp, from: number): void {
  summonBots(step, war, camp, from);
  const side = war.sides[camp];
  const legion = findLegion(step, side.legionId);
  if (!legion || !isLedByBot(legion)) return;
  const dice = new Dice(war.warId + legion.legionId);
  const skills = step.tables.outBattleSkillCfg.filter(
    ({ type, level }) => type === OutBattleSkillType.LEGION_WAR && level <= BOT_SKILL_LEVELS,
  );
  const { id: skillId, level } = pickOne(skills, () => dice.next());
  side.skill = { skillId, level };
}

function gather(step: Step, war: War): void {
  for (const camp of CAMPS) muster(step, war, camp, war.gathersAt);
  for (const uid of peopleAtWar(war)) tellEngagement(step.player(uid), war);
  callAllToArms(step);
}

/** Whoever has seen the battle needs no `news`. */
function sendHome(step: Step, war: War, camp: BattleCamp, news?: WarText): void {
  const uids = peopleOn(war.sides[camp]);
  for (const uid of uids) tellEngagement(step.player(uid));
  if (!news) return;
  step.pushTo(uids, isCampWar(war) ? RoutoType.CloseCampWarBattle : RoutoType.CloseLodeWarBattle, undefined);
  tip(step, uids, news);
}

/** Takes it off the map. What follows from it comes after, and finds it gone. */
function closeWar(step: Step, war: War, news: readonly WarText[] = [WarText.CalledOff, WarText.CalledOff]): void {
  step.records('wars').delete(war.warId);
  for (const due of ['warGathers', 'someoneArrives', 'warIsFought'] as const) step.cancel(due, war.warId);
  for (const camp of CAMPS) sendHome(step, war, camp, news[camp]);
  pushItem(step, war.itemId);
  callAllToArms(step);
}

/** A person is in it, or has paid for his legion to fight it. */
const concernsPeople = (war: War) => peopleAtWar(war).length > 0 || !(isCampWar(war) || isBot(war.founderUid));

/** Among bots nothing is fought out: the larger force wins a legion war, and they leave the posts for people to take. */
function decide(step: Step, war: War): void {
  const [attack = 0, defence = 0] = CAMPS.map((camp) => sumOf(armiesOf(step, war, camp), troopsOf));
  const fought = attack > 0 && defence > 0 && concernsPeople(war);
  const won = fought ? fightOut(step, war) : !isCampWar(war) && attack > defence;
  const { WonUnopposed, LostUnarmed } = WarText;
  const verdict = attack > 0 ? [WonUnopposed, LostUnarmed] : [LostUnarmed, WonUnopposed];
  closeWar(step, war, fought ? [] : verdict);
  if (won) conquer(step, war);
  if (attack === 0)
    sendLetter(step, war.founderUid, MailTemplateId.CANCEL_LEGION_WAR, { params: [placeName(step, war.itemId)] });
}

/** A war goes on against whoever holds the place now, if he may be attacked. */
function followHolder(step: Step, war: War): void {
  const item = mapItem(step, war.itemId);
  const isWon = isCampWar(war) ? item.camp === MapCampType.HUMEN : item.legionId === war.sides[LEFT].legionId;
  if (isWon || isProtected(step, item)) {
    closeWar(step, war);
    return refund(step, war);
  }
  sendHome(step, war, RIGHT, WarText.CalledOff);
  war.sides[RIGHT] = newSide(item.legionId);
  if (isReady(step, war)) muster(step, war, RIGHT, step.now);
  changeRanks(step, war);
  callAllToArms(step);
  for (const uid of new Set([war.founderUid, ...peopleAtWar(war)]))
    sendLetter(step, uid, MailTemplateId.LODE_CHANGE, { params: [placeName(step, war.itemId)] });
}

const byId = (run: (step: Step, war: War) => void) => (step: Step, warId: number) => {
  const war = step.records('wars').get(warId);
  if (war) run(step, war);
};

export default feature({
  pendingWars: (step) =>
    allWars(step).map((war) => ({
      warId: war.warId,
      itemId: war.itemId,
      legionId: war.sides[LEFT].legionId,
      battleTime: war.battleAt,
      ...timesOf(step, war),
    })),
  world: {
    due: { warGathers: byId(gather), warIsFought: byId(decide) },
    on: {
      itemChangedHands(step, { id }) {
        for (const war of allWars(step)) if (war.itemId === id) followHolder(step, war);
      },
      legionDissolved(step, { legionId }) {
        for (const war of allWars(step)) if (war.sides[LEFT].legionId === legionId) closeWar(step, war);
      },
    },
  },
});
