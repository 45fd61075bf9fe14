/*
 * Runs errands in the game with each deciding button tapped twice, and checks that the second tap
 * adds no request. An errand is an entry of one table: how to prepare the player, what to open,
 * what to tap, which requests go out and which panel is left. The single test at the end walks
 * through an entry in that order, and the helpers above the table supply openers and preparations.
 */
import { expect, it } from 'vitest';
import type { PlanInfo } from '@/plans/messages';
import { TaskViewType } from '@/runtime/config/ClientEnum';
import {
  ActorCountType,
  GemCostTipType,
  HeroTrainCell,
  HeroTrainWay,
  PlanStatusType,
  PlanType,
  RecruitType,
} from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { enumValues } from '@/runtime/rules/enums';
import { CollegeTab } from '@/ui/home/CollegeTab';
import { UIManager } from '@/ui/UIManager';
import { counterOf } from '@server/features/player/counters';
import { enterHome } from '@testing/enterHome';
import { fixLuck } from '@testing/features/recruiting';
import { findAll, type Target } from '@testing/screen';
import type { TestClient } from '@testing/TestClient';

const [OFFICER, ALLOY_INGOT] = [1005, 122];

interface Errand {
  /**
   * Run on entering, after the commands that the test gives to every player.
   */
  commands?: string[];
  /**
   * Runs once the player is home and before `open`; a promise is waited for.
   */
  prepare?(client: TestClient): unknown;
  open?(): void;
  /** What he looks at on the way. */
  way?: Target[];
  /** Each of these is tapped twice. */
  twice: Target[];
  /**
   * Narrows the search to one part of the screen, for a target whose name may occur elsewhere too.
   */
  within?: Target;
  /** All that it costs, starts or moves. */
  sends: (keyof typeof RoutoType)[];
  /** What he has before him in the end. */
  leaves: keyof typeof UIPanelType;
}

/**
 * This opener and the next two give back a function, as the table is built before there is a
 * screen to show a panel on.
 */
const college = (tab: CollegeTab) => () => UIManager.showPanel(UIPanelType.MilitaryCcollegePanel, tab);
const plans = (tab?: TaskViewType) => () => UIManager.showPanel(UIPanelType.TaskPanel, tab);
const recruitment = (tab: RecruitType) => () => UIManager.showPanel(UIPanelType.RecruitPanel, tab);

/**
 * Waits after the request, so that the officer has his seat when the panel opens.
 */
function seat(client: TestClient): Promise<void> {
  ModelMgr.MilitaryCcollegeModel.onReqMsgPutHeroOnTrainingCell({ heroId: OFFICER, cell: HeroTrainCell.ONE });
  return client.play();
}

/**
 * The request for training is sent but not awaited here; the test's pause after `open` gives it
 * time, and only later requests are counted.
 */
async function train(client: TestClient): Promise<void> {
  await seat(client);
  ModelMgr.MilitaryCcollegeModel.onReqMsgTrainHero({ heroId: OFFICER, trainWay: HeroTrainWay.NORMAL });
}

/** The main plans are one that leads to this screen. */
function planThatLeadsTo(skipId: number): void {
  // The table keeps `skipId` as text, hence the conversion.
  const row = Object.values(ResTableMgr.tables.mainPlanCfg).find((plan) => plan.skipId === String(skipId));
  const plan = (planId: number): PlanInfo => ({
    planId,
    planType: PlanType.MAIN_PLAN,
    planStatus: PlanStatusType.QUEST_NOT_ACHIEVE,
    value: 0,
    configValue: 1,
    position: 0,
  });
  // Set straight into the model, without asking the server. Both plans stand at 0 of 1 and are not
  // achieved, so there is something to go to and no reward to take.
  ModelMgr.TaskModel.initTaskData([plan(row?.planId ?? 0), plan(10103)], [], []);
  plans()();
}

const ERRANDS: Record<string, Errand> = {
  'following a plan to the recruitment': {
    open: () => planThatLeadsTo(20),
    twice: ['BtnGoto'],
    sends: [],
    leaves: 'RecruitPanel',
  },
  'following a plan to the college': {
    prepare: seat,
    open: () => planThatLeadsTo(15),
    twice: ['BtnGoto'],
    sends: [],
    leaves: 'MilitaryCcollegePanel',
  },
  "taking a plan's reward": {
    commands: ['plan 10101'],
    open: plans(),
    twice: ['BtnGet'],
    sends: ['MainPlanReward'],
    leaves: 'TaskPanel',
  },
  "taking a plan's reward at home": {
    commands: ['plan 10101'],
    twice: ['mainPlanPart'],
    sends: ['MainPlanReward'],
    leaves: 'MainUI',
  },
  'taking the first of two side rewards': {
    commands: ['plan 20002', 'plan 20006'],
    open: plans(TaskViewType.SecondaryPlan),
    twice: ['BtnGet'],
    sends: ['SecondaryReward'],
    leaves: 'RewardInfoPanel',
  },
  'swapping a daily plan': {
    commands: ['open 6'],
    open: plans(TaskViewType.DailyPlan),
    twice: ['BtnRefresh'],
    sends: ['RefreshDailyPlan'],
    leaves: 'TaskPanel',
  },
  'buying stamina': { within: 'physical', twice: ['BtnAdd'], sends: ['BuyPhysical'], leaves: 'MainUI' },
  'choosing an officer for a seat': {
    open: college(CollegeTab.Training),
    way: ['Seat1', 'ArmyItem'],
    twice: ['BtnOK'],
    sends: ['PutHeroOnTrainingCell'],
    leaves: 'MilitaryCcollegePanel',
  },
  "going from an officer's page to the training": {
    prepare: seat,
    open: () => UIManager.showPanel(UIPanelType.HeroDetailPanel, { heroId: OFFICER }),
    twice: ['训练'],
    sends: [],
    leaves: 'MilitaryCcollegePanel',
  },
  'training an officer': {
    prepare: seat,
    open: college(CollegeTab.Training),
    twice: ['BtnTraining'],
    sends: ['TrainHero'],
    leaves: 'MilitaryCcollegePanel',
  },
  'ending a training': {
    prepare: train,
    open: college(CollegeTab.Training),
    twice: ['BtnComplete'],
    sends: ['ImmediateCompletion'],
    leaves: 'MilitaryCcollegePanel',
  },
  'training an officer specially': {
    commands: ['give equip_material 114 5'],
    prepare: seat,
    open: college(CollegeTab.Training),
    twice: ['BtnSpecial'],
    sends: ['MCImmediateTrain'],
    leaves: 'MilitaryCcollegePanel',
  },
  'sending an officer away from a seat': {
    prepare: seat,
    open: college(CollegeTab.Training),
    twice: ['BtnDelete'],
    sends: ['RemoveTrainCellHero'],
    leaves: 'MilitaryCcollegePanel',
  },
  'optimising genes and taking them': {
    commands: ['give equip_material 101 50'],
    open: college(CollegeTab.Optimization),
    twice: ['BtnOptimize', 'BtnReplace'],
    sends: ['GenerateGeneGroup', 'ReplaceGeneGroup'],
    leaves: 'MilitaryCcollegePanel',
  },
  'breaking through': {
    commands: ['level 40', 'exp 9000000', 'facility 202 40', 'give equip_material 105 500'],
    open: college(CollegeTab.Breach),
    twice: ['BtnBreach'],
    sends: ['UpgradeGeneLevel'],
    leaves: 'MilitaryCcollegePanel',
  },
  'drawing a card, and another from its page': {
    // Three double taps, but two requests: each `BtnOnce` draws, and `BtnConfirm` sends nothing.
    prepare({ server }) {
      server.withPlayer(ModelMgr.PlayerModel.getMyUid(), (ctx) => {
        // With one draw already counted, neither of these is the player's first.
        counterOf(ctx, ActorCountType.RECRUIT_TOTAL_COUNT).count = 1;
      });
      // Both draws bring the same item, so the pages that follow do not depend on chance.
      fixLuck(server, 101, ALLOY_INGOT, ALLOY_INGOT);
    },
    open: recruitment(RecruitType.RANDOM),
    twice: ['BtnOnce', 'BtnOnce', 'BtnConfirm'],
    sends: ['RecruitCrew', 'RecruitCrew'],
    leaves: 'RecruitGetCrewPanel',
  },
  'drawing from a limited offer': {
    commands: ['open-limited 1'],
    open: recruitment(RecruitType.PROMPT),
    twice: ['BtnPull'],
    sends: ['RecruitCrew'],
    leaves: 'RecruitGetCrewPanel',
  },
};

it.each(Object.entries(ERRANDS))(
  '%s by double taps is done once',
  async (_, { commands = [], prepare, open, way = [], within, twice, sends, leaves }) => {
    const riches = [2, 5, 6].map((id) => `give resource ${id} 900000`);
    const { client } = await enterHome({ commands: ['activity 701 close', 'facility 202', ...riches, ...commands] });
    // No errand has a step for answering a question about gems, so all such tips are turned off.
    ModelMgr.SettingModel.onReqSetGemCostTips(Object.fromEntries(enumValues(GemCostTipType).map((id) => [id, false])));
    await client.play();
    await prepare?.(client);
    // Errands without `open` start on the home screen.
    open?.();
    await client.play(0.5);
    for (const target of way) await client.tap(findAll(target)[0] ?? target);

    // What entering, preparing and opening have sent lies before this mark and does not count.
    const before = client.traffic.deeds.length;
    for (const target of twice) {
      // Looked up anew for each target, as an earlier double tap may have changed the screen.
      const place = within === undefined ? undefined : await client.see(within);
      await client.see(target, place);
      await client.tapTwice(findAll(target, place)[0] ?? target);
      // Lets one double tap run its course, so that the next target can appear.
      await client.play(3);
    }
    const deeds = client.traffic.deeds.slice(before);
    // Compares the whole list in order, so a request sent twice fails: training must give exactly
    // one `TrainHero`.
    expect(deeds.map(({ route }) => route)).toEqual(sends.map((name) => RoutoType[name]));
    expect(client.find(leaves)).toBeDefined();
  },
);
