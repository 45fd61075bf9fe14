/*
 * Runs the insects that nest in the fortresses: which ones live, what a fight against one does,
 * and how far the legions have got. The tables give a nest's resting state and the stored wounds
 * only what departs from it, so no wound means an unhurt insect. An attack checks the nest, pays
 * through `sally`, fights, and after a victory lands one blow in `strike`, which rewrites the
 * wound and, at a kill, schedules `nestRefills`. That due work deletes the wound, which brings the
 * insect back. Both push the nest to whoever is looking at the fortress.
 */
import * as v from 'valibot';
import type { BattleRecord } from '@/battle/messages';
import type {
  AboriginesInfo,
  BattleRefusal,
  FortressPlace,
  FortressStatistics,
  MonsterAttackList,
  PagePlace,
} from '@/fortress/messages';
import { BLOW } from '@/fortress/rules/durability';
import { NOBODY } from '@/fortress/rules/pages';
import { evolveLevelOf, isAt, nestsOf } from '@/fortress/rules/places';
import type { AboriginesGroundRow } from '@/fortress/tables';
import {
  BattleType,
  FortressAborigineType,
  FortressMonsterType,
  MailReportType,
  MarqueeTemplateId,
  PropType,
  WinLevel,
} from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { textOf } from '@/runtime/rules/lookUps';
import { removeFirst, required } from '@/runtime/rules/records';
import { monsterArmy, type Army } from '@server/battle/armies';
import { emptyBody, feature, handle, integer, type PlayerStep, type Step } from '@server/core';
import { fightBattle } from '@server/features/battle/fightBattle';
import { findLegion } from '@server/features/legion/legions';
import { reportBattle } from '@server/features/social/mail/reports';
import { marquee } from '@server/features/social/notices/notices';
import { FortressError } from './FortressError';
import { fortressRow, isInfested, placeBody, pushToOnlookers } from './onlookers';
import { sally, spoilsOf } from './sorties';

/** Only a nest whose insect is hurt or dead has one. */
interface Wound extends PagePlace {
  /**
   * Falls by `BLOW` with each victory and stops at 0, where the insect is dead.
   */
  durability: number;
  /** When the next insect comes; 0 while this one lives. */
  refreshTime: number;
  /** Of the commander who has struck the last blow. */
  legionId: number;
}

interface Infestation {
  wounds: Wound[];
  /** The durability that each legion has taken from the insects, by its id. */
  contributions: Record<string, number>;
}

declare module '@server/core/registries' {
  interface Records {
    /** By fortress. */
    infestations: Infestation;
  }
  interface WorldDues {
    nestRefills: FortressPlace;
  }
  interface Deeds {
    /** A victory over an insect among the houses. */
    beatIntruder: { fortressId: number; aboriginesId: number; exploit: number };
  }
}

/**
 * Shares from the fortress table are parts of this, so 2,500 stands for a quarter.
 */
const WHOLE = 10_000;
const LISTED = 6;
/**
 * Drops drawn for one victory.
 */
const DRAWS = 2;

function infestationOf(step: Step, fortressId: number): Infestation {
  const records = step.records('infestations');
  // A fortress nobody has touched gets an empty record on first use, even if it is only read.
  // Callers change `wounds` and `contributions` in place, so they must hold the stored record and
  // not a copy.
  return records.get(fortressId) ?? records.set(fortressId, { wounds: [], contributions: {} });
}

const insectOf = ({ tables }: Step, { aboriginesGroupId }: AboriginesGroundRow) =>
  required(tables.fortressAboriginesGroupCfg[aboriginesGroupId], `insect ${aboriginesGroupId}`);

/** Where the insects rule, the plot of a dead one belongs to the victor's legion until the next comes. */
function nestInfo(step: Step, fortressId: number, nest: AboriginesGroundRow): AboriginesInfo {
  const { aboriginesId, evolvePoint, durability } = insectOf(step, nest);
  const wound = infestationOf(step, fortressId).wounds.find(isAt(nest));
  // 0 covers both an unhurt insect and one that is hurt but alive.
  const refreshTime = wound?.refreshTime ?? 0;
  const place = { ...NOBODY, abotigineType: FortressAborigineType.MONSTER, page: nest.page, index: nest.index };
  // In a fortress of the humans a dead insect falls through to the last return instead: it keeps
  // its id and shows a `defenseValue` of 0 along with the time of the next one.
  if (wound && refreshTime > 0 && isInfested(step, fortressId)) {
    const legionName = findLegion(step, wound.legionId)?.name ?? '';
    return { ...place, refreshTime, protectEndTime: refreshTime, legionId: wound.legionId, legionName };
  }
  // With `??` the 0 of a dead insect stays 0; `||` would show it at full durability.
  const defenseValue = wound?.durability ?? durability;
  return { ...place, aboriginesId, evolvePoint, refreshTime, defenseValue, defenseMaxValue: durability };
}

export const nestInfos = (step: Step, fortressId: number): AboriginesInfo[] =>
  nestsOf(step.tables, fortressId).map((nest) => nestInfo(step, fortressId, nest));

/**
 * Reads the nest afresh from the record, so a caller has to store its change first. A place that
 * is no nest pushes nothing.
 */
function pushNest(step: Step, { fortressId, ...place }: FortressPlace): void {
  const aboriginesInfo = nestInfos(step, fortressId).find(isAt(place));
  if (aboriginesInfo) pushToOnlookers(step, fortressId, RoutoType.PushAborigineRefresh, { fortressId, aboriginesInfo });
}

/** Of the player's own fortress, the weakest first. */
function attackList({ step, tables, player }: PlayerStep): MonsterAttackList {
  const { fortressId } = player.fortressInfo;
  // The dead are dropped before the cut, so they take up none of the listed places.
  const monsterInfos = nestInfos(step, fortressId)
    .filter(({ refreshTime }) => refreshTime === 0)
    .sort((a, b) => a.evolvePoint - b.evolvePoint)
    .slice(0, LISTED)
    .map(({ aboriginesId, evolvePoint, page, index }) => {
      return { aboriginesId, evolvePoint, evolveLevel: evolveLevelOf(tables, evolvePoint), page, index };
    });
  return { fortressId, monsterInfos };
}

/** In ten-thousandths: how much sooner and stronger the insects come where they rule. */
function advantagesIn(step: Step, fortressId: number) {
  return isInfested(step, fortressId) ? fortressRow(step, fortressId) : { zergRefresh: 0, zergBuff: 0 };
}

/**
 * Raises the troops of every fighter by a share in ten-thousandths: 150 troops with a share of
 * 2,000 become 150 × 1.2 = 180. The given army stays as it was, since fighters and props are
 * copied.
 */
function reinforced(army: Army, share: number): Army {
  const fighters = army.fighters.map((fighter) => {
    const troops = Math.round(fighter.troops * (1 + share / WHOLE));
    // The maximum moves with the count, or a fighter would enter the battle above its own limit.
    return { ...fighter, troops, props: { ...fighter.props, [PropType.TROOPS_MAX]: troops } };
  });
  return { ...army, fighters };
}

function strike({ step, tables, player, now }: PlayerStep, fortressId: number, nest: AboriginesGroundRow): void {
  const { page, index } = nest;
  const { legionId } = player.basicInfo;
  const { durability: whole, monsterArmyId } = insectOf(step, nest);
  const { wounds, contributions } = infestationOf(step, fortressId);
  // The first blow starts from the table's durability, later ones from the wound. A blow bigger
  // than what is left ends at 0.
  const durability = Math.max(0, (wounds.find(isAt(nest))?.durability ?? whole) - BLOW);
  // The share divides the waiting time: with a `zergRefresh` of 2,500, a wait of 1,000 becomes
  // 1,000 / 1.25 = 800.
  const away = Math.round(nest.refreshTime / (1 + advantagesIn(step, fortressId).zergRefresh / WHOLE));
  const refreshTime = durability > 0 ? 0 : now + away;
  // A nest has at most one wound. The new one replaces the old and carries the latest striker's
  // legion, whoever did the earlier damage.
  removeFirst(wounds, isAt(nest));
  wounds.push({ page, index, durability, refreshTime, legionId });
  // The full `BLOW` counts even if less durability was left. A player without a legion has the id
  // 0 and adds to no sum.
  if (legionId !== 0) contributions[legionId] = (contributions[legionId] ?? 0) + BLOW;
  pushNest(step, { fortressId, page, index });
  if (durability > 0) return;

  // The same time as in the wound, so the nest refills just when the announced wait is over.
  step.schedule(refreshTime, 'nestRefills', { fortressId, page, index });
  const army = tables.monsterArmyCfg[monsterArmyId];
  if (army?.type !== FortressMonsterType.BOSS) return;
  const [place, monster] = [textOf(tables, fortressRow(step, fortressId).name), textOf(tables, army.name)];
  marquee(step, MarqueeTemplateId.FORTRESS_ABORIGINES_MONSTER_DEAD, { name: player.name, place, monster });
}

function attack(ctx: PlayerStep, { fortressId, page, index }: FortressPlace): BattleRecord | BattleRefusal {
  const { step, tables } = ctx;
  // `fortressRow` refuses an unknown fortress before its nests are searched.
  const nest = nestsOf(tables, fortressRow(ctx, fortressId).id).find(isAt({ page, index }));
  if (!nest) return { errorCode: FortressError.NoInsect };
  // Checked before `sally`, so a player whose list is out of date pays nothing and gets a fresh
  // one.
  if (nestInfo(step, fortressId, nest).refreshTime > 0) {
    ctx.push(RoutoType.PushMonsterAttackList, attackList(ctx));
    return { errorCode: FortressError.InsectIsGone };
  }
  const insect = insectOf(step, nest);
  // The price is taken before the fight, and a defeat does not give it back.
  sally(ctx, fortressId, insect);
  const record = fightBattle(ctx, {
    battleType: BattleType.FORTRESS_ABORIGINES,
    enemy: reinforced(monsterArmy(tables, insect.monsterArmyId), advantagesIn(step, fortressId).zergBuff),
    site: { fortressId, page, index },
    spoils: (won) => spoilsOf(ctx, insect, won, DRAWS),
  });
  reportBattle(step, record, {
    reportType: MailReportType.FORTRESS_ABORIGINES_BATTLE,
    address: 0,
    attacker: { uid: ctx.player.uid },
    defender: { armyId: insect.monsterArmyId },
  });
  // The player fights on the left. After any other result the nest keeps its durability and no
  // deed is told.
  if (record.battleReport.result !== WinLevel.LEFT_VICTORY) return record;
  strike(ctx, fortressId, nest);
  ctx.emit('deed', { kind: 'beatIntruder', fortressId, aboriginesId: insect.aboriginesId, exploit: insect.exploit });
  // Follows `strike`, so an insect that has just died is already off the list. The list is that of
  // the player's own fortress, even if he fought in another.
  ctx.push(RoutoType.PushMonsterAttackList, attackList(ctx));
  return record;
}

function statisticsOf(step: Step, fortressId: number): FortressStatistics {
  const { wounds, contributions } = infestationOf(step, fortressId);
  const cleared = wounds.filter(({ refreshTime }) => refreshTime > 0);
  const statisticsInfos = Object.entries(contributions).flatMap(([id, contribution]) => {
    const legion = findLegion(step, Number(id));
    // A legion that can no longer be found gets no row, though its kills still count in `cleard`.
    if (!legion) return [];
    const { legionId, badgeId, codeName, name } = legion;
    const occupyNum = cleared.filter((wound) => wound.legionId === legionId).length;
    return { legionId, badgeId, codeName, name, contribution, occupyNum };
  });
  statisticsInfos.sort((a, b) => b.contribution - a.contribution);
  return { cleard: cleared.length, total: nestsOf(step.tables, fortressId).length, statisticsInfos };
}

export default feature({
  routes: [
    handle(RoutoType.FortressBattle, v.object({ ...placeBody.entries, ifFromMonsterList: v.boolean() }), attack),
    handle(RoutoType.GetMonsterAttackList, emptyBody, attackList),
    handle(RoutoType.GetFortressStatistics, v.object({ Value: integer }), (ctx, { Value }) =>
      statisticsOf(ctx.step, fortressRow(ctx, Value).id),
    ),
  ],
  world: {
    due: {
      // A nest without a wound is whole, so deleting the wound is the entire refill. It precedes
      // the push, which reads the record.
      nestRefills(step, place) {
        removeFirst(infestationOf(step, place.fortressId).wounds, isAt(place));
        pushNest(step, place);
      },
    },
  },
});
