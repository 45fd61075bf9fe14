import type { LegionTechnologyInfo } from '@/legion/messages';
import type { LegionTechUpRow } from '@/legion/tables';
import { LegionAuthType, LegionTrackType } from '@/runtime/config/CommonEnum';
import { RoutoType } from '@/runtime/net/RoutoType';
import { textOf } from '@/runtime/rules/lookUps';
import { feature, GeneralError, handle, refuse, valueBody, type PlayerStep, type Step } from '@server/core';
import type { WorldHappenings } from '@server/core/registries';
import {
  addLegionExp,
  addTrack,
  allLegions,
  changeFund,
  isLedByBot,
  legionOf,
  peopleIn,
  pushToLegion,
  requireAuthority,
  type Legion,
} from '@server/features/legion/legions';
import { isBot } from '@server/features/people/bots';
import { cardOf } from '@server/features/people/people';
import { refreshProps } from '@server/features/player/props';
import { collectRevenues } from './revenues';
import { WorkError } from './WorkError';

declare module '@server/features/legion/Legion' {
  interface Legion {
    /** Technology id → level, for those that have one. */
    technologies?: Record<number, number>;
  }
}

declare module '@server/core/registries' {
  interface Deeds {
    researchedForLegion: LegionTechnologyInfo;
  }
}

/** For each unit of the fund that is spent on research. */
const EXP_PER_FUND = 0.5;

/** The row of the level that the technology has. */
const rowOf = ({ tables }: Step, legion: Legion, technologyId: number): LegionTechUpRow =>
  tables.legionTechUpCfg[technologyId * 100 + (legion.technologies?.[technologyId] ?? 0)] ??
  refuse(GeneralError.NotFound);

const rowsOf = (step: Step, legion: Legion): LegionTechUpRow[] =>
  Object.values(step.tables.legionTechCfg).map(({ technologyId }) => rowOf(step, legion, technologyId));

const isAtTop = (row: LegionTechUpRow) => row.nextLevelNeedLegionFund < 0;

function research(step: Step, legion: Legion, technologyId: number, uid: number): LegionTechnologyInfo {
  const { name } = step.tables.legionTechCfg[technologyId] ?? refuse(GeneralError.NotFound);
  const row = rowOf(step, legion, technologyId);
  if (isAtTop(row)) refuse(WorkError.AtTopLevel);
  if (legion.level < row.nextLevelNeedLegionLevel) refuse(WorkError.LegionTooLow, row.nextLevelNeedLegionLevel);
  changeFund(step, legion, -row.nextLevelNeedLegionFund);
  const raised = { technologyId, level: row.level + 1 };
  legion.technologies = { ...legion.technologies, [technologyId]: raised.level };
  pushToLegion(step, legion, RoutoType.LegionPushTechnologyInfo, raised);
  addTrack(step, legion, LegionTrackType.LEGION_TECHNOLOGY_UPGRADE, [
    cardOf(step, uid).name,
    textOf(step.tables, name),
    raised.level,
  ]);
  addLegionExp(step, legion, Math.round(EXP_PER_FUND * row.nextLevelNeedLegionFund));
  for (const uid of peopleIn(legion)) refreshProps(step.player(uid));
  return raised;
}

/** As a bot who leads does once a day: the cheapest that the fund allows. */
export function researchThriftily(step: Step, legion: Legion): void {
  const [cheapest] = rowsOf(step, legion)
    .filter((row) => !isAtTop(row) && row.nextLevelNeedLegionLevel <= legion.level)
    .sort((a, b) => a.nextLevelNeedLegionFund - b.nextLevelNeedLegionFund);
  if (cheapest && cheapest.nextLevelNeedLegionFund <= legion.fund)
    research(step, legion, cheapest.technologyId, legion.leaderUid);
}

/** The bots' legions have a past: a level of each technology for every level that the legion has had it. */
function researchInThePast(step: Step, legion: Legion): void {
  const pastLevels = rowsOf(step, legion).map((row) => [
    row.technologyId,
    Math.max(0, legion.level + 1 - row.nextLevelNeedLegionLevel),
  ]);
  legion.technologies = Object.fromEntries(pastLevels);
}

function upgrade(ctx: PlayerStep, technologyId: number): LegionTechnologyInfo {
  const legion = requireAuthority(ctx, LegionAuthType.LEGION_TECHNOLOGY_RESEARCH);
  collectRevenues(ctx.step, legion);
  const raised = research(ctx.step, legion, technologyId, ctx.player.uid);
  ctx.emit('deed', { kind: 'researchedForLegion', ...raised });
  return raised;
}

function refreshMember(step: Step, { uid }: WorldHappenings['legionJoined']): void {
  if (!isBot(uid)) refreshProps(step.player(uid));
}

export default feature({
  legionData: ({ step }, legion) => ({
    technologies: Object.fromEntries(
      rowsOf(step, legion).map(({ technologyId, level }) => [technologyId, { technologyId, level }]),
    ),
  }),
  props({ step, player }) {
    const legion = legionOf(step, player.uid);
    return legion
      ? rowsOf(step, legion)
          .filter(({ level }) => level > 0)
          .map(({ props }) => props)
      : [];
  },
  routes: [handle(RoutoType.LegionTechnologyUpgrade, valueBody, (ctx, { value }) => upgrade(ctx, value))],
  world: {
    seed: {
      legionTechnologies(step) {
        for (const legion of allLegions(step).filter(isLedByBot)) researchInThePast(step, legion);
      },
    },
    on: { legionJoined: refreshMember, legionLeft: refreshMember },
  },
});
