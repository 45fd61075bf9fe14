import { expect, it } from 'vitest';
import { GemCostTipType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { enterHome } from '@testing/enterHome';
import type { TestClient } from '@testing/TestClient';

const { ConsolePanel, FacilityBuildQueuePanel, TechnologyPanel, BarracksPanel, DiscoveryPanel } = UIPanelType;

/** All that costs or starts something aboard. */
const DEEDS = {
  upgrade: RoutoType.Upgrade,
  finish: RoutoType.ImmediateCompletion,
  cancel: RoutoType.Cancel,
  buySlot: RoutoType.BuyQueue,
  research: RoutoType.ResearchTechonlogy,
  conscript: RoutoType.StartConscription,
  takeTroops: RoutoType.RecruitFreeTroop,
  explore: RoutoType.ExploreTask,
} as const;

const MEANS = [
  'activity 701 close',
  'activity 1 close',
  'give resource 2 5000',
  'give resource 5 9000000',
  'give resource 6 9000000',
];
const ROOMS = [
  'level 5',
  'fortress 102',
  'facility 101 5',
  'facility 102 2',
  'facility 201 4',
  'facility 301',
  'facility 302',
];

const build =
  (...ids: number[]) =>
  async (client: TestClient) => {
    for (const facilityId of ids) {
      ModelMgr.ConsoleModel.onReqMsgStartLevelupFacility({ facilityId, buyQueue: true });
      await client.play();
    }
  };

interface Row {
  tapped: string;
  on:
    | typeof ConsolePanel
    | typeof FacilityBuildQueuePanel
    | typeof TechnologyPanel
    | typeof BarracksPanel
    | typeof DiscoveryPanel;
  /** What is done before. */
  after?: (client: TestClient) => Promise<unknown>;
  /** The player wants to be asked, and still is afterwards. */
  asks?: boolean;
  /** The deeds in all. */
  does: (keyof typeof DEEDS)[];
}

it.each<Row>([
  { tapped: '升级', on: ConsolePanel, does: ['upgrade'] },
  { tapped: '粒子加速', on: ConsolePanel, after: build(1), does: ['upgrade', 'finish'] },
  { tapped: '加速', on: FacilityBuildQueuePanel, after: build(102, 302), does: ['upgrade', 'upgrade', 'finish'] },
  { tapped: '解锁', on: FacilityBuildQueuePanel, does: ['buySlot'] },
  { tapped: '解锁', on: FacilityBuildQueuePanel, asks: true, does: [] },
  { tapped: '前往', on: FacilityBuildQueuePanel, does: [] },
  { tapped: '研究', on: TechnologyPanel, does: ['research'] },
  {
    tapped: '立即完成',
    on: TechnologyPanel,
    after: (client) => client.tap('研究'),
    does: ['finish', 'research'],
  },
  { tapped: '加速', on: TechnologyPanel, after: (client) => client.tap('研究'), does: ['finish', 'research'] },
  { tapped: 'BtnConscript', on: BarracksPanel, does: ['conscript'] },
  { tapped: 'BtnTake', on: BarracksPanel, does: ['takeTroops'] },
  { tapped: 'BtnExplore', on: DiscoveryPanel, does: [] },
])('$tapped, tapped twice does $does (asks: $asks)', async ({ tapped, on, after, asks = false, does }) => {
  const { client } = await enterHome({ commands: [...MEANS, ...ROOMS] });
  const { FACILITY_TECHNOLOGY_UPGRADE, EXTRA_FACILITY_QUEUE } = GemCostTipType;
  ModelMgr.SettingModel.onReqSetGemCostTips({ [FACILITY_TECHNOLOGY_UPGRADE]: asks, [EXTRA_FACILITY_QUEUE]: asks });
  if (on === FacilityBuildQueuePanel) UIManager.showHoverPanel(on);
  else if (on) UIManager.showPanel(on);
  await client.play(0.5);
  await after?.(client);
  await client.play(0.5);
  await client.tapTwice(tapped);
  await client.play(0.5);
  const done = Object.entries(DEEDS).flatMap(([deed, route]) => client.sent(route).map(() => deed));
  expect([done.sort(), client.find('CommonDialogBox') !== undefined]).toEqual([does.toSorted(), asks]);
});
