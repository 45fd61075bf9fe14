/*
 * Plays through the ranking panel with a client that has entered the home screen, and compares the
 * texts on screen. The cases share `inRankPanel`, which opens the panel and returns readers for
 * its rows; boards come by tapping tabs or by pushes from the test's server.
 */
import { expect, it } from 'vitest';
import { RankType } from '@/runtime/config/CommonEnum';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { oneTo } from '@/runtime/rules/lists';
import { enterHome } from '@testing/enterHome';
import { RankPanel } from './RankPanel';

async function inRankPanel(commands: string[] = []) {
  const { client } = await enterHome({ name: 'Vega', commands });
  await client.tap('BtnRankingList');
  const panel = (await client.see('RankPanel')).requireComponent(RankPanel);
  // A function, as is `own`, so that each call reads the texts as they are after the latest tap or
  // push.
  const rows = () => panel.list.rows.map(({ node }) => client.texts(node).join(' '));
  return { client, panel, rows, own: () => client.texts(panel.ownRow.node).join(' ') };
}

it("each board has its columns and the player's own row, and a name opens its commander's card", async () => {
  const { client, panel, rows, own } = await inRankPanel();
  expect(panel.list.getDataList()).toHaveLength(100);
  // The third row starts with the name because a medal replaces its number; the fourth starts with
  // "4".
  expect([rows()[2], rows()[3], own()]).toEqual([
    expect.stringMatching(/^\S+ 60 2029-12-\d\d$/),
    expect.stringMatching(/^4 \S+ 60 /),
    expect.stringMatching(/^未上榜 Vega 1 20\d\d-\d\d-\d\d$/),
  ]);

  await client.tap('军功榜');
  expect([client.texts(client.find('Headings')), own()]).toEqual([
    ['名次', '指挥官', '军衔', '功勋'],
    '未上榜 Vega 下士 0',
  ]);
  // The pattern is tied to the end of the text, since a legion's tag may stand before the name.
  const name = ModelMgr.RankModel.RankDatas.rankList[0]?.param1 ?? '';
  await client.tap(new RegExp(`${name}$`));
  expect(client.texts(await client.see('InteractivePanel')).join()).toContain(name);
});

it.each([
  [[], '[尚未加入军团]'],
  [['legion found VEG'], '31 [VEG]Legion VEG 1 Vega'],
])('after %j the board of legions ends with %s', async (commands, ownRow) => {
  const { client, panel } = await inRankPanel(commands);
  await client.tap('军团榜');
  // A refresh turns on either the own row or the notice, so both are read together. A string given
  // to `toMatch` is sought literally, brackets included.
  expect([panel.ownRow.node, panel.noInformation].flatMap((node) => client.texts(node)).join(' ')).toMatch(ownRow);
});

it("the panel takes only its tab's board, lists a hundred at most, and shows names as they stand", async () => {
  const { client, panel, rows } = await inRankPanel();
  // Sends a board of the given length and returns how many rows the panel lists afterwards. The
  // player takes the last place, so the first row is another's.
  async function push(type: RankType, length: number) {
    const row = { uid: 1, legionCode: '<u>', param1: '<b>{0}', param2: 9, param3: 0, badgeId: 0 };
    const rankList = oneTo(length).map((rank) => ({ ...row, rank }));
    client.server.switches.push(RoutoType.PushRankingUpdate, { type, rankList, myRank: length });
    await client.play();
    return panel.list.getDataList().length;
  }
  // 150 rows are cut to 100. The five of the other board change nothing while the level tab is
  // open, so the count stays at 100.
  expect([await push(RankType.ACTOR_LEVEL, 150), await push(RankType.ACTOR_MILITARY_RANK, 5)]).toEqual([100, 100]);
  expect([await push(RankType.ACTOR_LEVEL, 30), rows()[0]]).toEqual([30, expect.stringMatching(/^\[<u>]<b>\{0} 9 /)]);
});
