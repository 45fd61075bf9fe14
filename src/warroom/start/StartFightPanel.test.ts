/*
 * Runs the start panel in a client against a server and checks what it shows and where its buttons
 * lead. `offer` puts a player on the road, opens the war room at a dungeon and hands back the
 * panel with the road's helpers. The tests then call `show` to change the dungeon in place, or tap
 * buttons as a player would. Goods and lineups are changed on the server's side through
 * `withPlayer`.
 */
import { expect, it } from 'vitest';
import { LineupType, ResourceId } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { caption } from '@/runtime/text';
import { palette } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { WarRoomText } from '@/warroom/WarRoomText';
import { placeHero } from '@server/features/crew/lineups';
import { takePrice } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { onTheRoad, partsOf } from '@testing/features/warRoom';
import { AwardPreviewItem } from './AwardPreviewItem';
import { StartFightPanel } from './StartFightPanel';

/**
 * `marked` is awaited before the panel is looked for, and the road's helpers are spread into the
 * result so that a test can take just those it needs.
 */
async function offer(dungeonId: number, through?: number) {
  const road = await onTheRoad(through);
  UIManager.showPanel(UIPanelType.WarRoomPanel, dungeonId);
  await road.marked();
  return { ...road, panel: (await road.client.see('StartFightPanel')).requireComponent(StartFightPanel) };
}

it('marks the rewards of the first clear until it is won, and shows as many rules as there are', async () => {
  const { client, panel } = await offer(101, 217);
  const shown = (dungeonId: number) => {
    panel.show(dungeonId);
    const firsts = panel.rewards.icons.map((icon) => icon.FirstKill.node.active);
    return { firsts, rules: client.texts(panel.rules.node).length, key: panel.BtnFight.text };
  };
  const [fight, team] = [caption(UIText.Fight), caption(WarRoomText.FormTeam)];
  // One panel shows the four dungeons in turn, so the rows also prove that no mark or rule stays
  // from the dungeon before. 301 and 218 are still to be won and mark their first goods. For 217
  // and 101 the goods of the first clear are left out altogether, which is why no mark remains.
  expect([301, 218, 217, 101].map(shown)).toEqual([
    { firsts: [true, false, false], rules: 0, key: fight },
    { firsts: [true, false, false, false], rules: 1, key: team },
    { firsts: [false, false], rules: 2, key: fight },
    { firsts: [false, false], rules: 0, key: fight },
  ]);
});

it("names each kind of the enemy's troops once, and of a team's enemy the one that stands for it", async () => {
  const { client, panel } = await offer(101, 217);
  const kinds = (dungeonId: number) => {
    panel.show(dungeonId);
    // The first two texts are the leader's name and the level; what follows are the names of the
    // kinds.
    return client.texts(panel.enemy.node).slice(2);
  };
  expect([102, 103, 105, 218].map(kinds)).toEqual([
    ['突击', '装甲'],
    ['火力', '装甲'],
    ['火力', '装甲', '突击'],
    [expect.any(String)],
  ]);
});

// A fight costs 1 and the player starts with 60, so taking 60 leaves "1/0" in red. The tap on the
// fight button still goes through: the panel closes and 101 is noted as the last battle, while a
// dialog tells of the refusal.
it('shows the cost in red once the stamina is gone, and leaves the refusal to the server', async () => {
  const { client, panel, withPlayer } = await offer(101);
  expect([panel.cost.amounts.plainText, panel.cost.amounts.text.includes(palette.alert)]).toEqual(['1/60', false]);
  withPlayer((ctx) => takePrice(ctx, [resourceGoods(ResourceId.PHYSICAL, 60)]));
  await client.play();
  expect([panel.cost.amounts.plainText, panel.cost.amounts.text.includes(palette.alert)]).toEqual(['1/0', true]);
  await client.tap('BtnFight');
  await client.see('CommonDialogBox');
  expect([panel.node.active, ModelMgr.WarRoomModel.LastBattleDungeonID]).toEqual([false, 101]);
});

it('points to the lineup while a hero could be fielded', async () => {
  const { client, panel, withPlayer } = await offer(102, 101);
  const signs = () => [panel.formationPoint.node, panel.benchHint].map((node) => node.activeInHierarchy);
  expect(signs()).toEqual([true, true]);
  await client.tap('BtnFormation');
  const editor = await client.see('LineUpPanel');
  withPlayer((ctx) => ctx.push(RoutoType.PushUpdateLineup, placeHero(ctx, 1, 1008, 1)));
  await client.tap('BtnBack', editor);
  expect([panel.node.activeInHierarchy, ...signs()]).toEqual([true, false, false]);

  // Closing first matters, since only a hidden panel is enabled again by `show`. `onEnable` then
  // puts the normal lineup back in use before it asks whether a hero could be fielded; otherwise
  // the question would go to the tournament's lineup.
  panel.closed();
  ModelMgr.PlayerModel.setUsingLineupId(LineupType.TOURNAMENT);
  panel.show(102);
  expect(signs(), 'after a look at an empty lineup').toEqual([false, false]);
});

it('asks for no fight that is used up, locked by the engine, or meant for a team', async () => {
  const { client, panel } = await offer(101, 217);
  // 99 fights use up the limit of 101, so the tap plays the failure sound and leaves the panel
  // open.
  client.server.switches.push(RoutoType.PushDungeonCount, { 101: 99 });
  await client.tap('BtnFight');
  expect([panel.node.active, client.sounds.includes('fail_tip')]).toEqual([true, true]);

  panel.show(218);
  await client.tap('BtnFight');
  await client.tap('BtnClose', await client.see('TeamListPanel'));
  // The single tip comes from the used-up dungeon; the team dungeon opened its list of teams
  // without adding one.
  expect(client.tips).toEqual([caption(UIText.NoFightsLeft)]);

  panel.show(301);
  // 301 is open to fight, so the engine's lock alone stands in the way here, and it is tested
  // before the dungeon is.
  Object.assign(ModelMgr.PlayerModel.getActorResource(ResourceId.ENGINE_LOAD), { lock: true });
  await client.tap('BtnFight');
  await client.see('CommonDialogBox');
  expect(client.sent(RoutoType.DungeonBattle)).toEqual([]);
});

it.each([
  [101, true],
  [102, false],
])('previews the drops of %i in three groups, the first received: %s', async (dungeonId, received) => {
  const { client } = await offer(dungeonId, 101);
  await client.tap(caption(WarRoomText.Preview));
  await client.see('AwardPreviewPanel');
  // Only the first group follows the dungeon's state: 101 has been passed and 102 has not, while
  // normal and random drops are unmarked in both cases.
  const groups = partsOf(AwardPreviewItem).map(({ LabTitle, goods }) => [
    LabTitle.text,
    goods.icons.map(({ ImgGet }) => ImgGet.active),
  ]);
  expect(groups).toEqual([
    [caption(WarRoomText.FirstDrops), [received]],
    [caption(WarRoomText.NormalDrops), [false, false]],
    [caption(WarRoomText.RandomDrops), [false, false, false, false]],
  ]);
});
