import { Phase, phaseOf } from '@/activity/tournament/rules/course';
import { heroIdsOf } from '@/player/rules/lineup';
import { BattleType, LineupType, TournamentStageType } from '@/runtime/config/CommonEnum';
import { Dice } from '@/runtime/rules/Dice';
import { playerArmy, type Army } from '@server/battle/armies';
import type { PlayerStep, Step } from '@server/core';
import { recordBattle } from '@server/features/battle/records';
import { ownedHero } from '@server/features/crew/heroes';
import { greatestMight, mightOf } from '@server/features/crew/might';
import { botArmy, isBot, peopleOf, type Crew } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { fighterNamed, type Bout, type Fighter as Contender, type Tournament } from './bouts';

const LEADER_CELL = 2;
const WORST_FORM = 0.6;
/** With this, neither the stronger nor the weaker of two bots wins more than half of their fights. */
const LEVELLING = 0.9;

/** Of his might. Who brings less may want to lose. */
const LEAST_EFFORT = 0.7;

/** With full troops, whatever his other battles have cost. One who has fielded nobody sends his first officer. */
export function restedArmy({ player, tables }: PlayerStep): Army {
  const rested = Object.values(player.heroInfos).map((hero) => ({ ...hero, troops: hero.troopsMax }));
  const lineup = [LineupType.TOURNAMENT, LineupType.NORMAL]
    .map((id) => player.lineupInfos[id])
    .find((one) => one && heroIdsOf(one).length > 0);
  const cells = lineup?.cells ?? { [LEADER_CELL]: rested[0]?.heroId ?? 0 };
  return playerArmy(tables, player.basicInfo, cells, Object.fromEntries(rested.map((hero) => [hero.heroId, hero])));
}

function crewIn({ crew, form = 1 }: Contender): Crew | undefined {
  if (!crew) return undefined;
  const heroLevel = Math.max(1, Math.round(crew.heroLevel * form));
  return { size: crew.size, heroLevel, grooming: crew.grooming * form };
}

/** The time for lineups is over: people may take sides now, so nobody changes his army before the fight. */
export function standReady(step: Step, tournament: Tournament, { uids }: Bout): void {
  for (const ctx of peopleOf({ uids }).map((uid) => step.player(uid))) {
    const { uid } = ctx.player;
    const contender = fighterNamed(tournament, uid);
    const army = step.records('tournamentArmies').set(uid, restedArmy(ctx));
    contender.might = Math.max(contender.might ?? 0, greatestMight(ctx));
    const heroes = army.fighters.map(({ hero }) => ownedHero(ctx, hero.heroId));
    contender.holdsBack = mightOf(heroes) < LEAST_EFFORT * contender.might;
  }
}

function armyOfPerson(step: Step, { detailStage }: Tournament, uid: number): Army {
  const stands = [Phase.Ready, Phase.Fight, Phase.End].some((phase) => phase === phaseOf(detailStage));
  return (stands && step.records('tournamentArmies').get(uid)) || restedArmy(step.player(uid));
}

/** Nobody dies in the tournament. */
export function armyAt(step: Step, tournament: Tournament, uid: number): Army {
  const crew = () => crewIn(fighterNamed(tournament, uid));
  const army = isBot(uid) ? botArmy(step, cardOf(step, uid), crew()) : armyOfPerson(step, tournament, uid);
  return { ...army, deadRate: 0 };
}

/**
 * What each side brings of its best. It is new each time, and nobody sees it before. In the knock-out two bots come as
 * equals, since a support of the stronger one would be safe.
 */
function drawForms(tournament: Tournament, { stage, place, uids }: Bout): void {
  const dice = new Dice(tournament.endTime / 1000 + place);
  const fighters = uids.map((uid) => fighterNamed(tournament, uid));
  const areEqual = stage > TournamentStageType.AUDITION && uids.every(isBot);
  const weakest = Math.min(...fighters.map(({ troops }) => troops));
  for (const fighter of fighters)
    fighter.form = dice.between(WORST_FORM, 1) * (areEqual ? (weakest / fighter.troops) ** LEVELLING : 1);
}

/** Fights the bout's next fight. Its outcome is not out yet. */
export function fight(step: Step, tournament: Tournament, bout: Bout): void {
  drawForms(tournament, bout);
  const [left, right] = bout.uids.map((uid) => armyAt(step, tournament, uid)) as [Army, Army];
  const setup = { left, right, battleType: BattleType.TOURNAMENT };
  const record = recordBattle(step, setup, () => ({ heroRewardInfos: [], rewards: [] }));
  const { battleUuid: videoId, result: winLevel } = record.battleReport;
  const kills: [number, number] = [record.defTroopsResult.hurtSoldier, record.atkTroopsResult.hurtSoldier];
  bout.fights.push({ videoId, winLevel, time: tournament.endTime, kills, settled: false });
}
