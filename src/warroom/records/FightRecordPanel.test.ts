/*
 * Opens the panel of fight records through the UIManager and checks its order, its marks, the
 * spreading of teams and the way to a replay. Two tests feed it made-up victories through the
 * GetDungeonHistorys event; the last uses the records that opening dungeon 101 brings. Rows are
 * found by their position on screen, so a place in these tests is what the player sees.
 */
import { expect, it } from 'vitest';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { caption } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import type { DungeonHistoryInfo } from '@/warroom/messages';
import { WarRoomText } from '@/warroom/WarRoomText';
import { onTheRoad, partsOf } from '@testing/features/warRoom';
import { FightRecordItem } from './FightRecordItem';
import { FightRecordPanel } from './FightRecordPanel';

const actor = (uid: number) => ({ uid, name: `舰长${uid}`, level: 3, headId: 1001 });

/** The last of the fighters leads. */
function victory(time: number, uids: number[], first = false): DungeonHistoryInfo {
  // The time is also the video id, so two victories with the same time would share one.
  return { videoId: time, first, time, actors: uids.map(actor), leaderUid: uids.at(-1) ?? 0 };
}

/**
 * y grows upwards, so sorting by falling y puts the top row first, whatever the order of the
 * nodes.
 */
const rows = () => partsOf(FightRecordItem).toSorted((a, b) => b.node.y - a.node.y);

async function open(dungeonId: number) {
  const road = await onTheRoad();
  UIManager.showHoverPanel(UIPanelType.FightRecordPanel, dungeonId);
  const panel = (await road.client.see('FightRecordPanel')).requireComponent(FightRecordPanel);
  await road.client.settle();
  return { ...road, panel };
}

const arrive = (...historys: DungeonHistoryInfo[]) => EventMgr.emit(CustomEvents.GetDungeonHistorys, { historys });

it('lists the first clear, then the newest, and marks only the player’s own single fights', async () => {
  const { client, player, panel } = await open(2017);
  expect(client.texts(panel.node)).toContain(caption(WarRoomText.NoRecords));
  // Sent out of order on purpose. Time 1 is the first clear and leads, then follow 4, 3 and 2. The
  // player fought in both 4 and 3, but 4 was a team's fight, so only 3 gets the own ground.
  arrive(victory(2, [902]), victory(1, [901], true), victory(4, [player.uid, 904]), victory(3, [player.uid]));
  expect(panel.emptyTip.active).toBe(false);
  expect(
    rows().map((row) => [
      row.ImgMedal.frame.slice(-2),
      row.ground.frame === 'Kit/row-own',
      ...client.texts(row.node).slice(0, 2),
    ]),
  ).toEqual([
    ['03', false, '舰长901', '首通'],
    ['02', false, '舰长904', '队长'],
    ['01', true, `舰长${player.uid}`, 'Lv.3'],
    ['', false, '4', '舰长902'],
  ]);
});

it('spreads one team at a time under its row, also the last row of a long list', async () => {
  const { client, panel } = await open(2017);
  // Times fall from 20 to 10, so the rows keep the order of the array. Each team is led by its
  // second actor: 900 in the top row, 910 in the last.
  arrive(...Array.from({ length: 11 }, (_, index) => victory(20 - index, [800 + index, 900 + index])));
  const { spread, list } = panel;
  const toggle = (place: number) => client.tap('BtnHandle', rows().at(place)?.node);

  await toggle(0);
  expect(client.texts(spread.node)).toEqual(['舰长800', 'Lv.3', '舰长900', 'Lv.3', '队长']);
  list.scrollView.scrollTo({ y: Infinity });
  await toggle(-1);
  // The spread team needs room behind the last row, so the end of the list now lies further down
  // than before the tap.
  list.scrollView.scrollTo({ y: Infinity });
  const block = spread.node.worldBox;
  expect(client.texts(spread.node)).toContain('舰长910');
  // The top of the block meets the bottom of the last row, and its own bottom meets that of the
  // list, so the team is wholly in view.
  expect(block.y + block.height).toBeCloseTo(rows().at(-1)?.node.worldBox.y ?? NaN);
  expect(block.y).toBeCloseTo(list.node.worldBox.y);
  // Opening the last team must have closed the first.
  expect(list.getDataList().filter(({ data }) => data.IsOpen)).toHaveLength(1);

  await toggle(-1);
  expect([spread.node.active, list.behind]).toEqual([false, 0]);
});

it('closes for the replay of a record', async () => {
  const { client, panel } = await open(101);
  const [first] = rows();
  // Read before the tap, as the panel is gone once the scene has changed.
  const videoId = first?.record?.ServerData.videoId;
  await client.tap('BtnCheck', first?.node);
  await client.until(() => !SceneMgr.IsMainScene());
  expect([panel.isValid, client.sent(RoutoType.GetVideo)]).toEqual([false, [{ value: videoId }]]);
});
