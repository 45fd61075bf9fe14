import { UIPanelType } from '@/runtime/config/UIPanelType';
import { UIPanelDef } from '@/ui/UIPanelDef';
import { NEWCOMERS_ROAD, VETERAN, VETERANS_ROADS } from '@testing/tour/roads';
import { panelOf, stopsOf, Tour, type Stop } from '@testing/tour/Tour';
import { WINDOWS } from './support/browser';
import { expect, test } from './support/test';

/** Panels that this round leaves out, by the reason. */
const LEFT_OUT: Record<string, (keyof typeof UIPanelType)[]> = {
  'the way in, which the tests of the login show': [
    'UpdatingPanel',
    'ThirdLoginPanel',
    'MobileRegisterPanel',
    'AgreementPanel',
    'CertificationPanel',
    'ChooseServerPanel',
    'SetNamePanel',
    'BindPanelPanel',
    'ChoosePlayerPanel',
    'AutoLoginingPanel',
    'NoticePanel',
  ],
  'they come with an event of the game, and the test of its feature waits for that': [
    'NewChapterPanel',
    'FunctionUnlockPanel',
    'RecruitGetCrewPanel',
    'RecruitHeroShowPanel',
    'ArenaRewardPanel',
    'BroastMessagePanel',
    'CampaginResultPanel',
    'CampaignTacticChoicePanel',
    'ChooseCollectResEffectPanel',
    'CollectWordExchangePanel',
    'DiscoverySurePanel',
    'CommonRewardPreviewPanel',
    'EquipDetailPanel',
    'FortressLiveCeilDetailPanel',
    'FortressMonsterDetailPanel',
    'FortressStatisticsPanel',
    'MiliCollegeDialogBox',
    'MonsterHeroDetailPanel',
    'OccupyPostPanel',
    'RechargeRewardPanel',
    'SharedReportPanel',
    'StrategyRewardDetailPanel',
  ],
  'nothing opens them: a tip or another panel does their work': [
    'ActivityCentrePanel',
    'FortressOperateCenterPanel',
    'RechargePanel',
    'SkillDetailPanel',
  ],
  'they belong to wars, team battles and the tournament, whose tests turn the clock to them': [
    'BattleUILegion',
    'BattleUITeam',
    'MutilSettlePanel',
    'LegionPreparePanel',
    'LegionWarMemberListPanel',
    'CompetitionTablePanel',
    'PersonalCompetitionRecordPanel',
    'PersonalCompetitionHistoryPanel',
  ],
};

/** `SHAPE=4x3 npm run e2e -- veteran` takes the pictures in the other one. */
const shape = process.env.SHAPE === '4x3' ? '4x3' : '20x9';
test.use({ viewport: WINDOWS[shape] });

/** Values that nobody formatted. */
const SLIPS = /undefined|NaN|\[object/;

const lookAround = test.extend<{ tour: Tour }>({
  async tour({ game }, use) {
    const complaints: string[] = [];
    game.page.on('console', (message) => message.type() === 'error' && complaints.push(message.text()));
    const look = async ({ name }: Stop) => {
      await game.shot(`panels-${shape}/${name}`);
      const [screen] = await game.all([]);
      const slips = screen?.texts.filter((text) => SLIPS.test(text)) ?? [];
      if (slips.length > 0) throw new Error(`${name} says ${slips.join(' | ')}`);
    };
    await use(new Tour(game, look));
    expect(complaints).toEqual([]);
  },
});

for (const [name, stops] of Object.entries(VETERANS_ROADS)) {
  lookAround(`a veteran looks around: ${name}`, async ({ game, server, tour }) => {
    await game.enter(server, VETERAN);
    await game.see('StarshipPanel');
    await tour.visit(stops);
  });
}

lookAround('a newcomer looks for company', async ({ game, server, tour }) => {
  await game.enter(server, { name: '长庚', commands: ['level 8'] });
  await game.see('StarshipPanel');
  await tour.visit(NEWCOMERS_ROAD);
});

test('no panel is forgotten', () => {
  const seen = stopsOf([...Object.values(VETERANS_ROADS).flat(), ...NEWCOMERS_ROAD]).map(panelOf);
  // The ship lies behind the home screen, and is in every picture of it.
  const all = Object.keys(UIPanelDef).map((type) => UIPanelType[Number(type)] ?? type);
  const unseen = all.filter((name) => name !== 'StarshipPanel' && !seen.includes(name));
  expect(unseen.sort()).toEqual(Object.values(LEFT_OUT).flat().sort());
});
