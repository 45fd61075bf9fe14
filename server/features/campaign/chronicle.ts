/*
 * Keeps a record of each campaign that players share, and turns it into the info that one player
 * is shown. enterFeat writes a player's improved result into the record. campaignInfo reads the
 * record, mixes its veterans with comrades worked out from the tables, ranks them and sums up
 * their legions. The record belongs to the campaign, while Progress belongs to one player, so a
 * feat has to be entered in both. Reading stores nothing: a campaign without a record is answered
 * from its row's default log.
 */
import type { ActorStatistic, CampaignInfo, LegionStatistic } from '@/campaign/messages';
import { comradesOf, nameOfComrade } from '@/campaign/rules/comrades';
import type { CampaignLog, CampaignRow } from '@/campaign/tables';
import { sumOf } from '@/runtime/rules/lists';
import { textOf } from '@/runtime/rules/lookUps';
import { groupBy } from '@/runtime/rules/records';
import type { PlayerStep, Step } from '@server/core';
import { findLegion } from '@server/features/legion/legions';
import { cardOf } from '@server/features/people/people';

/** Somebody's best instance of a campaign. */
type Feat = Pick<ActorStatistic, 'occupyNum' | 'contribution'>;

/** How one player stands with an unlocked campaign. */
export interface Progress {
  read: boolean;
  passStar: number;
  unlockTime: number;
  /** Of his first victory; 0 before it. */
  winTime: number;
  /**
   * Missing until he enters his first feat; enterFeat relies on that to count him once.
   */
  best?: Feat;
}

/** What everybody has done in a campaign. */
interface Chronicle extends CampaignLog {
  /** The best first. */
  veterans: (Feat & { uid: number })[];
}

declare module '@server/core/registries' {
  interface Records {
    /** By campaign, once a person has fought in it. */
    campaignChronicles: Chronicle;
  }
}

/**
 * Limits both the veterans that are stored and the roll that is shown.
 */
const PLACES = 50;
const MVPS = 3;
const LEGIONS = 4;
/**
 * Sent as the rank of a player who is not on the roll, be it for want of a feat or because 50
 * others stand before him.
 */
const UNRANKED = -1;

/**
 * Sorts downwards. The sort is stable, so equals keep the order in which they were put together.
 */
const byContribution = (a: { contribution: number }, b: { contribution: number }) => b.contribution - a.contribution;

/**
 * The spread makes a new object, so counting up the record's fields does not change the row of the
 * table.
 */
const readChronicle = (step: Step, row: CampaignRow): Chronicle =>
  step.records('campaignChronicles').get(row.id) ?? { ...row.defaultLog, veterans: [] };

/** To be changed in place. */
export const chronicleOf = (step: Step, row: CampaignRow): Chronicle =>
  step.records('campaignChronicles').set(row.id, readChronicle(step, row));

export function enterFeat(
  { step, player: { uid } }: PlayerStep,
  row: CampaignRow,
  progress: Progress,
  feat: Feat,
): void {
  // This stores the record even if the feat then turns out to be no better than the old one.
  const chronicle = chronicleOf(step, row);
  // Has to be asked before `best` is set below, or nobody would ever count as new. An equal
  // contribution changes nothing.
  if (!progress.best) chronicle.joinActors++;
  else if (feat.contribution <= progress.best.contribution) return;
  progress.best = feat;
  // His old entry goes first, so that a player stands in the list only once.
  const others = chronicle.veterans.filter((veteran) => veteran.uid !== uid);
  // The new entry is put last before sorting, so on a tie the earlier veteran stays ahead. With 50
  // others in the list, a newcomer who only equals the last of them is cut off again.
  chronicle.veterans = [...others, { uid, ...feat }].sort(byContribution).slice(0, PLACES);
}

/** People and invented comrades, the best first, each with the legion that his deeds count for. */
function rollOf(step: Step, row: CampaignRow, { veterans }: Chronicle) {
  const { tables } = step;
  const comrades = comradesOf(tables, row.npcGroup).map((npc) => ({
    line: { uid: 0, ...nameOfComrade(tables, npc), occupyNum: npc.captureBlock, contribution: npc.contribution },
    legion: { badgeId: npc.badgeId, name: textOf(tables, tables.npcLegionCfg[npc.npcLegion]?.name ?? 0) },
  }));
  // The chronicle holds just uid and numbers; names and legions are looked up on each reading.
  const people = veterans.map((veteran) => {
    const { name, legionCodeName: codeName, legionId } = cardOf(step, veteran.uid);
    return { line: { ...veteran, name, codeName }, legion: findLegion(step, legionId) };
  });
  // Comrades come first in the joined list and therefore win ties against people.
  return [...comrades, ...people].sort((a, b) => byContribution(a.line, b.line)).slice(0, PLACES);
}

/**
 * Only members of the roll count, so deeds below its last place add nothing to a legion. Two
 * members with 900 and 600 give 1500 and beat a lone one with 1200.
 */
function legionsOf(roll: ReturnType<typeof rollOf>): LegionStatistic[] {
  const byLegion = groupBy(roll, ({ line, legion }) => `${line.codeName} ${legion?.name}`);
  const sums = [...byLegion.values()].flatMap((members) => {
    const [{ line, legion } = {}] = members;
    // Those without a legion share groups as well, and such groups are dropped here.
    if (!line || !legion) return [];
    const contribution = sumOf(members, (member) => member.line.contribution);
    return { badgeId: legion.badgeId, codeName: line.codeName, name: legion.name, contribution };
  });
  return sums.sort(byContribution).slice(0, LEGIONS);
}

export function campaignInfo({ step, player }: PlayerStep, row: CampaignRow, progress: Progress): CampaignInfo {
  const chronicle = readChronicle(step, row);
  // The veterans are split off so that the raw list does not travel with the log; they go out as
  // the ranking instead.
  const { veterans, ...log } = chronicle;
  const roll = rollOf(step, row, chronicle);
  // Ranks follow the position, so two equal contributions still get different ranks.
  const ranking = roll.map(({ line }, index) => ({ rank: index + 1, ...line }));
  const legions = legionsOf(roll);
  // True until somebody has entered a feat. The ranking is then sent empty, while the legions and
  // the first three names still come from the comrades.
  const npcUnlock = veterans.length === 0;
  return {
    id: row.id,
    read: progress.read,
    passStar: progress.passStar,
    codeName: legions[0]?.codeName ?? '',
    legionName: legions[0]?.name ?? '',
    badgeId: legions[0]?.badgeId ?? 0,
    list: ranking.slice(0, MVPS).map(({ name, codeName }) => ({ name, codeName })),
    campaignRecordInfo: {
      ...log,
      // For each player, the others were fighting already when he came.
      startTime: progress.unlockTime - row.defaultLog.useTime,
      endTime: progress.winTime,
      legionStatisticInfo: legions,
      myStatisticInfo: {
        rank: ranking.find(({ uid }) => uid === player.uid)?.rank ?? UNRANKED,
        codeName: player.basicInfo.legionCodeName,
        name: player.name,
        ...(progress.best ?? { occupyNum: 0, contribution: 0 }),
      },
      actorStatisticInfo: npcUnlock ? [] : ranking,
      npcUnlock,
      npcGroupId: row.npcGroup,
    },
  };
}
