/*
 * Checks that two quick taps on a button do its deed once, or not at all where the tap should send
 * nothing. Each row names the target, the way to it and the expected route. All rows share one
 * prepared player, and only the requests sent after arriving at the target are compared.
 */
import { expect, it } from 'vitest';
import { FortressViewType } from '@/runtime/config/ClientEnum';
import { GemCostTipType, MapItemType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { inWorld } from '@testing/features/world';
import { RANK_5 } from '@testing/features/wars';

type World = Awaited<ReturnType<typeof inWorld>>;

/**
 * The setup conquers the first lode for the player's legion but not the second, so one can be
 * given up and the other attacked.
 */
const [OWN_LODE, OTHER_LODE, POST] = [201, 202, 300];

/**
 * Waits for the first cell before tapping, as the cells exist only once the panel is drawn.
 */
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

/**
 * Two marks are set so that one is left after a deletion: a second tap could otherwise find
 * nothing to delete, and the test would prove little.
 */
async function markTwoPlaces({ client }: World): Promise<void> {
  for (const id of [101, 102]) ModelMgr.WorldModel.onReqMsgWorldAddMapTag(MapItemType.MAP_FORTRESS, id);
  // Lets the answers arrive, so that both marks are known when the list opens.
  await client.play();
  await client.tap('BtnMarks');
}

interface Row {
  tapped: string;
  /** The way there. */
  after: (world: World) => unknown;
  /**
   * Null means that the taps may not send any deed.
   */
  sends: keyof typeof RoutoType | null;
}

it.each<Row>([
  { tapped: 'BtnMark', after: ({ select }) => select(101), sends: 'WorldAddMapTag' },
  { tapped: 'BtnDelete', after: markTwoPlaces, sends: 'WorldRemoveMapTag' },
  { tapped: '放弃矿脉', after: atLode(OWN_LODE, '查看'), sends: 'WorldGiveUpLode' },
  { tapped: '宣战', after: atLode(OTHER_LODE, '占领'), sends: 'LegionWarCreateWar' },
  {
    tapped: '发起战争',
    after: () => UIManager.showHoverPanel(UIPanelType.OccupyPostPanel, POST),
    sends: 'PostWarCreateWar',
  },
  { tapped: 'Cell7', after: inFortress(FortressViewType.AlloyArea), sends: null },
  { tapped: 'Cell8', after: inFortress(FortressViewType.Monster), sends: null },
  {
    tapped: 'BtnBox',
    // The reward box needs something to give, so the server is told of a beaten intruder first.
    after: ({ onServer }) =>
      onServer((ctx) => ctx.emit('deed', { kind: 'beatIntruder', fortressId: 101, aboriginesId: 1, exploit: 100_000 })),
    sends: 'TakeMonsterExploitReward',
  },
  {
    tapped: '开始战役',
    after: () => ModelMgr.CampaignModel.onclickBtnCampaign(),
    sends: 'CreateCampaignInstance',
  },
])('$tapped, tapped twice, sends $sends', async ({ tapped, after, sends }) => {
  const world = await inWorld('level 15', 'campaign 1', 'road 410', 'legion found', `conquer ${OWN_LODE}`, RANK_5);
  const { client } = world;
  // With the question about gems switched off, declaring a war sends its request directly;
  // otherwise the taps would end at a dialog.
  ModelMgr.SettingModel.onReqSetGemCostTips({ [GemCostTipType.CREATE_MULTI_BATTLE_WAR]: false });
  await after(world);
  await client.play(0.5);
  // Counted after a short pause, so that requests from the way there are left out.
  const before = client.traffic.deeds.length;
  await client.tapTwice(tapped);
  await client.play(0.5);
  // The list is compared as a whole: a second request of the same route fails the test just like a
  // foreign one.
  expect(client.traffic.deeds.slice(before).map(({ route }) => route)).toEqual(sends ? [RoutoType[sends]] : []);
  expect(client.find('CommonDialogBox')).toBeUndefined();
});
