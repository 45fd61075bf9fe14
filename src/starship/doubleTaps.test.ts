import { expect, it } from 'vitest';
import { GemCostTipType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { enterHome } from '@testing/enterHome';
import type { TestClient } from '@testing/TestClient';

const { ConsolePanel, FacilityBuildQueuePanel, TechnologyPanel, BarracksPanel, DiscoveryPanel } = UIPanelType;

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
  sends: keyof typeof RoutoType | null;
}

it.each<Row>([
  { tapped: '升级', on: ConsolePanel, sends: 'Upgrade' },
  { tapped: '粒子加速', on: ConsolePanel, after: build(1), sends: 'ImmediateCompletion' },
  { tapped: '加速', on: FacilityBuildQueuePanel, after: build(102, 302), sends: 'ImmediateCompletion' },
  { tapped: '解锁', on: FacilityBuildQueuePanel, sends: 'BuyQueue' },
  { tapped: '解锁', on: FacilityBuildQueuePanel, asks: true, sends: null },
  { tapped: '前往', on: FacilityBuildQueuePanel, sends: null },
  { tapped: '研究', on: TechnologyPanel, sends: 'ResearchTechonlogy' },
  {
    tapped: '立即完成',
    on: TechnologyPanel,
    after: (client) => client.tap('研究'),
    sends: 'ImmediateCompletion',
  },
  { tapped: '加速', on: TechnologyPanel, after: (client) => client.tap('研究'), sends: 'ImmediateCompletion' },
  { tapped: 'BtnConscript', on: BarracksPanel, sends: 'StartConscription' },
  { tapped: 'BtnTake', on: BarracksPanel, sends: 'RecruitFreeTroop' },
  { tapped: 'BtnExplore', on: DiscoveryPanel, sends: null },
])('$tapped, tapped twice, sends $sends', async ({ tapped, on, after, asks = false, sends }) => {
  const { client } = await enterHome({ commands: [...MEANS, ...ROOMS] });
  const { FACILITY_TECHNOLOGY_UPGRADE, EXTRA_FACILITY_QUEUE } = GemCostTipType;
  ModelMgr.SettingModel.onReqSetGemCostTips({ [FACILITY_TECHNOLOGY_UPGRADE]: asks, [EXTRA_FACILITY_QUEUE]: asks });
  if (on === FacilityBuildQueuePanel) UIManager.showHoverPanel(on);
  else UIManager.showPanel(on);
  await client.play(0.5);
  await after?.(client);
  await client.play(0.5);
  const before = client.traffic.deeds.length;
  await client.tapTwice(tapped);
  await client.play(0.5);
  expect(client.traffic.deeds.slice(before).map(({ route }) => route)).toEqual(sends ? [RoutoType[sends]] : []);
  expect(client.find('CommonDialogBox') !== undefined).toBe(asks);
});
