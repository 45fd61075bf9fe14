/*
 * Builds a ranking by person from the tables alone. `rankComrades` takes the sorted rows of a
 * group and gives each the form of a line sent by the server. The sorting works on the filtered
 * copy, so the table keeps its order.
 */
import type { ActorStatistic, Named } from '@/campaign/messages';
import type { CampaignNpcRow } from '@/campaign/tables';
import type { AllTables } from '@/runtime/config/Tables';
import { textOf } from '@/runtime/rules/lookUps';

type Tables = Pick<AllTables, 'campaignNpcCfg' | 'npcLegionCfg' | 'textCfg'>;

/** The invented commanders of a group, the best first. */
export const comradesOf = (tables: Tables, group: number): CampaignNpcRow[] =>
  Object.values(tables.campaignNpcCfg)
    .filter((row) => row.group === group)
    .sort((a, b) => b.contribution - a.contribution);

/**
 * With an unknown legion the code is looked up under text id 0 instead of failing.
 */
export const nameOfComrade = (tables: Tables, { npcLegion, npcName }: CampaignNpcRow): Named => ({
  codeName: textOf(tables, tables.npcLegionCfg[npcLegion]?.codeName ?? 0),
  name: textOf(tables, npcName),
});

/** One whose legion is unknown leaves his place empty. */
export const rankComrades = (tables: Tables, group: number): ActorStatistic[] =>
  comradesOf(tables, group).flatMap((row, index) => {
    // The index was taken before anyone is dropped, so ranks are not closed up: if the second of
    // four has no legion row, 1, 3 and 4 remain.
    const deeds = { occupyNum: row.captureBlock, contribution: row.contribution };
    return tables.npcLegionCfg[row.npcLegion]
      ? { rank: index + 1, uid: 0, ...nameOfComrade(tables, row), ...deeds }
      : [];
  });
