import { expect, it } from 'vitest';
import { FortressViewType } from '@/runtime/config/ClientEnum';
import { GemCostTipType, MapItemType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { inWorld } from '@testing/features/world';
import { RANK_5 } from '@testing/features/wars';

/** All that costs, begins or gives up something out there. */
const DEEDS = {
  mark: RoutoType.WorldAddMapTag,
  unmark: RoutoType.WorldRemoveMapTag,
  giveUpLode: RoutoType.WorldGiveUpLode,
  declareWar: RoutoType.LegionWarCreateWar,
  startCampWar: RoutoType.PostWarCreateWar,
  move: RoutoType.EnterFortress,
  collect: RoutoType.CollectBattle,
  hunt: RoutoType.FortressMonsterBattle,
  claimExploit: RoutoType.TakeMonsterExploitReward,
  startCampaign: RoutoType.CreateCampaignInstance,
  fight: RoutoType.StartCampaignFight,
} as const;

type World = Awaited<ReturnType<typeof inWorld>>;

const [OWN_LODE, OTHER_LODE, POST] = [201, 202, 300];

const inFortress =
  (area: FortressViewType, ...taps: string[]) =>
  async ({ client }: World) => {
    UIManager.showPanel(UIPanelType.FortressPanel, { fortressId: 102, area });
    await client.see('Cell1');
    for (const target of taps) await client.tap(target);
  };

const atLode =
  (id: number, key: string) =>
  async ({ client, select }: World) => {
    await select(id);
    await client.tap(key);
  };

async function markTwoPlaces({ client }: World): Promise<void> {
  for (const id of [101, 102]) ModelMgr.WorldModel.onReqMsgWorldAddMapTag(MapItemType.MAP_FORTRESS, id);
  await client.play();
  await client.tap('BtnMarks');
}

interface Row {
  tapped: string;
  /** The way there. */
  after: (world: World) => unknown;
  /** The deeds in all. */
  does: (keyof typeof DEEDS)[];
}

it.each<Row>([
  { tapped: 'BtnMark', after: ({ select }) => select(101), does: ['mark'] },
  { tapped: 'BtnDelete', after: markTwoPlaces, does: ['mark', 'mark', 'unmark'] },
  { tapped: '放弃矿脉', after: atLode(OWN_LODE, '查看'), does: ['giveUpLode'] },
  { tapped: '宣战', after: atLode(OTHER_LODE, '占领'), does: ['declareWar'] },
  {
    tapped: '发起战争',
    after: () => UIManager.showHoverPanel(UIPanelType.OccupyPostPanel, POST),
    does: ['startCampWar'],
  },
  { tapped: 'Cell7', after: inFortress(FortressViewType.AlloyArea), does: [] },
  { tapped: 'Cell8', after: inFortress(FortressViewType.Monster), does: [] },
  {
    tapped: 'BtnBox',
    after: ({ onServer }) =>
      onServer((ctx) => ctx.emit('deed', { kind: 'beatIntruder', fortressId: 101, aboriginesId: 1, exploit: 100_000 })),
    does: ['claimExploit'],
  },
  {
    tapped: '开始战役',
    after: () => ModelMgr.CampaignModel.onclickBtnCampaign(),
    does: ['startCampaign'],
  },
])('$tapped, tapped twice, does $does', async ({ tapped, after, does }) => {
  const world = await inWorld('level 15', 'campaign 1', 'road 410', 'legion found', `conquer ${OWN_LODE}`, RANK_5);
  const { client } = world;
  ModelMgr.SettingModel.onReqSetGemCostTips({ [GemCostTipType.CREATE_MULTI_BATTLE_WAR]: false });
  await after(world);
  await client.play(0.5);
  await client.tapTwice(tapped);
  await client.play(0.5);
  const done = Object.entries(DEEDS).flatMap(([deed, route]) => client.sent(route).map(() => deed));
  expect([done.sort(), client.find('CommonDialogBox')]).toEqual([does.toSorted(), undefined]);
});
