import { expect, it } from 'vitest';
import type { Goal } from '@/player/goals';
import { FortressViewType, RootPanelType } from '@/runtime/config/ClientEnum';
import { FunctionUnlockType, RecruitType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { enumValues } from '@/runtime/rules/enums';
import { GetUIPanelTypeByName } from '@/ui/UIPanelDef';
import { UIManager } from '@/ui/UIManager';
import { loadContent } from '@content/load';
import { enterHome } from '@testing/enterHome';

const P = UIPanelType;
const LINKED = [
  P.ArenaPanel,
  P.AuctionPanel,
  P.CampaignPanel,
  P.ConsolePanel,
  P.ExchangePanel,
  P.FortressPanel,
  P.LegionPanel,
  P.MilitaryCcollegePanel,
  P.RecruitPanel,
  P.StrategyPanel,
  P.TechnologyPanel,
  P.WarRoomPanel,
];

it('each link opens its screen with what that takes, or says why it is closed', async () => {
  const { client, home, opened, run } = await enterHome({ panels: LINKED });
  const follow = async (skipId: number | string) => {
    opened.length = client.tips.length = 0;
    ModelMgr.TaskModel.onGotoPanel(skipId);
    await client.play(0.2);
    return opened.length > 0 ? opened[0] : (client.tips[0] ?? home.getRootPanelType());
  };
  const { StarshipPanel, WorldPanel } = RootPanelType;

  expect(await follow(1)).toBe('星舰达到6级后开放');
  expect(await follow(13)).toBe('星舰达到2级后开放');
  const functions = enumValues(FunctionUnlockType).filter(Boolean);
  await run(...functions.map((id) => `open ${id}`));
  for (const id of functions) ModelMgr.UnlockModel.updateFunctionUnlock(id);

  const plans = Object.values(ResTableMgr.tables.mainPlanCfg);
  const planThatAsksFor = (kind: Goal['kind']) => plans.find(({ goal }) => goal?.kind === kind)?.skipId ?? '';
  const links: [skipId: number | string, outcome: unknown][] = [
    ['', StarshipPanel],
    ['0', StarshipPanel],
    [999, StarshipPanel],
    [1, [P.ArenaPanel, undefined]],
    [3, [P.AuctionPanel, undefined]],
    [8, [P.ExchangePanel, undefined]],
    [10, [P.FortressPanel, { fortressId: 101, area: FortressViewType.EnergyArea }]],
    [11, [P.LegionPanel, undefined]],
    [14, WorldPanel],
    [13, '入口就在主界面上'],
    [133, WorldPanel],
    [16, [P.MilitaryCcollegePanel, 2]],
    [19, '暂未开放'],
    [20, [P.RecruitPanel, RecruitType.RANDOM]],
    ['21', [P.TechnologyPanel, 1001]],
    [101, [P.ConsolePanel, undefined]],
    [102, [P.ConsolePanel, 1]],
    ['201', [P.WarRoomPanel, undefined]],
    [202, [P.WarRoomPanel, 101]],
    [planThatAsksFor('hunts'), [P.FortressPanel, { fortressId: 101, area: FortressViewType.Monster }]],
    [planThatAsksFor('campaigns'), [P.CampaignPanel, expect.anything()]],
    [planThatAsksFor('strategyEvents'), [P.StrategyPanel, undefined]],
  ];
  for (const [skipId, outcome] of links) {
    expect([skipId, await follow(skipId)]).toEqual([skipId, outcome]);
    if (Array.isArray(outcome)) UIManager.toHomePanel();
    await client.play();
  }
});

it('every link names a panel that exists', async () => {
  const rows = Object.values((await loadContent()).skipCfg);
  expect(rows.filter(({ skipPanel }) => skipPanel && GetUIPanelTypeByName(skipPanel) === null)).toEqual([]);
});
