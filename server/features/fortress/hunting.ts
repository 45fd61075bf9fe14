/*
 * Runs the monsters that live on fixed places of each fortress and are fought by one player or by
 * a team. Only hurt or missing monsters are stored, and a fresh one is worked out from the tables.
 * A fight passes `approach`, which checks and charges, then the battle, which calls `bag` for the
 * spoils, and after a victory `wound`. Every change of a monster goes through `update`, which
 * stores it, schedules what comes next and tells the onlookers. The scheduled `monsterMoves` then
 * empties the place or brings a new monster.
 */
import type { BattleRecord } from '@/battle/messages';
import type { FortressPlace, MonsterInfo } from '@/fortress/messages';
import { FLIGHT_MINUTES } from '@/fortress/rules/durability';
import { isAt, monsterPlacesOf } from '@/fortress/rules/places';
import type { MonsterGroundRow, MonsterGroupRow } from '@/fortress/tables';
import {
  BattleParticipationType,
  BattleType,
  MarqueeTemplateId,
  WinLevel,
  type FortressMonsterType,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { textOf } from '@/runtime/rules/lookUps';
import { removeFirst, required } from '@/runtime/rules/records';
import { MINUTE_MS } from '@/runtime/rules/time';
import type { MonsterCellTarget } from '@/team/messages';
import { monsterArmy, monsterTeam } from '@server/battle/armies';
import { feature, GeneralError, handle, refuse, type PlayerStep, type Step } from '@server/core';
import { fightBattle, type Spoils } from '@server/features/battle/fightBattle';
import { fightTeamBattle, type FoughtTeamBattle, type Party } from '@server/features/battle/fightTeamBattle';
import { announceFinds } from '@server/features/social/notices/notices';
import { FortressError } from './FortressError';
import { fortressRow, isInfested, placeBody, pushToOnlookers } from './onlookers';
import { sally, spoilsOf } from './sorties';

declare module '@server/core/registries' {
  interface Records {
    /** By fortress: the places whose monster is hurt or gone. All others have a fresh one. */
    hunted: MonsterInfo[];
  }
  // One due serves both cases. The handler tells them apart by whether a monster stands there when
  // the time comes.
  interface WorldDues {
    /** A hurt monster flees, or a new one comes. */
    monsterMoves: FortressPlace;
  }
  interface WorldHappenings {
    /** It was killed or has fled. */
    teamMonsterGone: MonsterCellTarget;
  }
  interface Deeds {
    /** A victory in a monster area, alone or in a team. */
    hunted: { fortressId: number; monsterType: FortressMonsterType };
  }
}

interface Lair {
  fortressId: number;
  ground: MonsterGroundRow;
  group: MonsterGroupRow;
}

const DRAWS = 3;

/**
 * The list is created and stored at the first request, so callers can change the returned array in
 * place.
 */
function huntedIn(step: Step, fortressId: number): MonsterInfo[] {
  const records = step.records('hunted');
  return records.get(fortressId) ?? records.set(fortressId, []);
}

const lairsOf = ({ tables }: Step, fortressId: number): Lair[] =>
  monsterPlacesOf(tables, fortressId).map((ground) => {
    // A ground that names an unknown group is an error in the tables and fails with the id,
    // instead of leaving out the place.
    const group = required(tables.fortressMonsterGroupCfg[ground.monsterGroupId], `monster ${ground.monsterGroupId}`);
    return { fortressId, ground, group };
  });

const lairAt = (step: Step, place: FortressPlace): Lair =>
  lairsOf(step, place.fortressId).find(({ ground }) => isAt(place)(ground)) ?? refuse(GeneralError.NotFound);

function monsterIn(step: Step, { fortressId, ground, group: { monsterId, attackableCount } }: Lair): MonsterInfo {
  const { page, index } = ground;
  const fresh = { page, index, monsterId, attackableCount, refreshTime: 0, disappearTime: 0 };
  // A stored entry takes precedence, including one with `monsterId` 0 for an empty place. The
  // result may be the stored object itself, so change it through `update`.
  return huntedIn(step, fortressId).find(isAt(ground)) ?? fresh;
}

export const monsterInfos = (step: Step, fortressId: number): MonsterInfo[] =>
  lairsOf(step, fortressId).map((lair) => monsterIn(step, lair));

/** Without a `change` a fresh monster has come. */
function update(step: Step, lair: Lair, change?: Partial<MonsterInfo>): void {
  const { fortressId, ground } = lair;
  // Has to be worked out before the removal below, as `monsterIn` reads the very entry that is
  // removed.
  const changed = change && { ...monsterIn(step, lair), ...change };
  removeFirst(huntedIn(step, fortressId), isAt(ground));
  if (changed) {
    const { page, index, refreshTime, disappearTime } = changed;
    huntedIn(step, fortressId).push(changed);
    // An empty place has a refresh time and a hurt monster only a flight time, so whichever is set
    // decides when the place changes next.
    step.schedule(refreshTime || disappearTime, 'monsterMoves', { fortressId, page, index });
  }
  // Read again after the change: if nothing was stored, this shows the fresh monster.
  pushToOnlookers(step, fortressId, RoutoType.PushMonsterRefresh, { fortressId, monsterInfo: monsterIn(step, lair) });
}

function vacate(step: Step, lair: Lair): void {
  const { fortressId, ground, group } = lair;
  update(step, lair, {
    monsterId: 0,
    attackableCount: 0,
    refreshTime: step.now + ground.refreshTime,
    disappearTime: 0,
  });
  // Only a team's monster can be the target of a team, so others vanish without this event.
  if (group.participation !== BattleParticipationType.TEAM) return;
  const target = { fortressPage: ground.page, fortressIndex: ground.index, monsterForcesId: group.monsterArmyId };
  step.emit('teamMonsterGone', { fortressId, ...target });
}

function wound(step: Step, lair: Lair): void {
  const { attackableCount, disappearTime } = monsterIn(step, lair);
  if (attackableCount <= 1) return vacate(step, lair);
  // The first defeat fixes the time of flight and later ones keep it. With three defeats to take,
  // the monster goes from 3 to 2 and gets its time, then to 1 with the same time, and the next one
  // empties the place.
  const flight = disappearTime || step.now + FLIGHT_MINUTES * MINUTE_MS;
  update(step, lair, { attackableCount: attackableCount - 1, disappearTime: flight });
}

/** Refuses what the player may not fight in this way, and takes what the fight costs. */
function approach(ctx: PlayerStep, place: FortressPlace, participation: BattleParticipationType): Lair {
  const lair = lairAt(ctx.step, place);
  if (isInfested(ctx.step, place.fortressId)) refuse(FortressError.HeldByInsects);
  if (monsterIn(ctx.step, lair).monsterId === 0) refuse(FortressError.InsectIsGone);
  if (lair.group.participation !== participation) {
    refuse(participation === BattleParticipationType.SINGLE ? FortressError.ForTeams : GeneralError.NotAllowed);
  }
  // Comes last because it takes the cost: an attempt refused above costs nothing.
  sally(ctx, place.fortressId, lair.group);
  return lair;
}

function bag(ctx: PlayerStep, { fortressId, group }: Lair, won: boolean): Spoils {
  const spoils = spoilsOf(ctx, group, won, DRAWS);
  const place = textOf(ctx.tables, fortressRow(ctx, fortressId).name);
  announceFinds(ctx, MarqueeTemplateId.FORTRESS_GOT_CHERISH_EQUIP, place, spoils.rewards);
  // Spoils are worked out after a defeat too, but only a victory counts as a deed.
  if (won) ctx.emit('deed', { kind: 'hunted', fortressId, monsterType: group.monsterType });
  return spoils;
}

function hunt(ctx: PlayerStep, site: FortressPlace): BattleRecord {
  const lair = approach(ctx, site, BattleParticipationType.SINGLE);
  const record = fightBattle(ctx, {
    battleType: BattleType.FORTRESS_SINGLE_MONSTER,
    enemy: monsterArmy(ctx.tables, lair.group.monsterArmyId),
    site,
    spoils: (won) => bag(ctx, lair, won),
  });
  // A defeat leaves the monster as it was, without starting its flight.
  if (record.battleReport.result === WinLevel.LEFT_VICTORY) wound(ctx.step, lair);
  return record;
}

/** A team's monster, which costs no orders. Refuses a target that names none. */
export function teamMonsterAt(
  step: Step,
  { fortressId, fortressPage, fortressIndex, monsterForcesId }: MonsterCellTarget,
) {
  const site = { fortressId, page: fortressPage, index: fortressIndex };
  const lair = lairAt(step, site);
  const { participation, monsterArmyId } = lair.group;
  // The place alone is not enough: the army named must also be the one that lives there.
  if (participation !== BattleParticipationType.TEAM || monsterArmyId !== monsterForcesId)
    refuse(GeneralError.NotFound);
  return {
    groundId: lair.ground.id,
    isThere: !isInfested(step, fortressId) && monsterIn(step, lair).monsterId > 0,
    // More than a question: it runs the whole of `approach`, so each call also takes the cost from
    // that player.
    check: (ctx: PlayerStep) => void approach(ctx, site, participation),
    // Makes no check of its own whether the monster is still there, so `check` has to come first.
    fight(party: Party): FoughtTeamBattle {
      const fought = fightTeamBattle(step, {
        battleType: BattleType.FORTRESS_TEAM_MONSTER,
        left: party,
        right: monsterTeam(step.tables, monsterForcesId),
        site,
        // Called with the context of the member concerned, so that finds and deeds are credited to
        // him.
        spoils: (ctx, won) => bag(ctx, lair, won),
      });
      if (fought.record.result === WinLevel.LEFT_VICTORY) wound(step, lair);
      return fought;
    },
  };
}

export default feature({
  routes: [handle(RoutoType.FortressMonsterBattle, placeBody, hunt)],
  world: {
    due: {
      // A hurt monster flees and leaves a place that waits for its refresh. When that is due, the
      // place is empty and gets a fresh monster, and nothing further is scheduled.
      monsterMoves(step, place) {
        const lair = lairAt(step, place);
        if (monsterIn(step, lair).monsterId === 0) update(step, lair);
        else vacate(step, lair);
      },
    },
  },
});
