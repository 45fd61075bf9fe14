/*
 * Drives the military rank panel and its world-view badge through a simulated client and server,
 * and compares what the screen reads with what was sent. `inRankPanel` is the usual way in: it
 * grants exploit, opens the panel and confirms the greeting if there is one. The tests then tap
 * boxes and arrows, sit through battles or push server messages, and check labels, red points and
 * requests. The exact figures rest on the configured ranks, so a change to those tables moves
 * them.
 */
import { expect, it } from 'vitest';
import { RootPanelType } from '@/runtime/config/ClientEnum';
import { ResourceId, SupplyType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Encode } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { DAY_MS } from '@server/core';
import { enterHome } from '@testing/enterHome';
import { sitThroughBattle } from '@testing/features/warRoom';
import { ChosenRank } from './ChosenRank';
import { MilitaryRankPanel } from './MilitaryRankPanel';

/**
 * The amount is added to what the player already has: 800 and then 8800 make 9600.
 */
const earn = (exploit: number) => `give resource ${ResourceId.EXPLOIT} ${exploit}`;

/** Past the greeting of a promotion. */
async function inRankPanel(exploit: number) {
  const { client, player } = await enterHome({ commands: ['open 5', earn(exploit)] });
  await client.tap('BtnMilitaryRank');
  // The first rank ends at 8800, so from there on a promotion greeting covers the panel and has to
  // be confirmed. With less there is no such button to tap.
  if (exploit >= 8800) await client.tap('确 定');
  const node = await client.see('MilitaryRankPanel');
  const [chosen] = node.getComponentsInChildren(ChosenRank);
  if (!chosen) throw new Error('The panel has no plate of ranks');
  return { client, player, chosen, panel: node.requireComponent(MilitaryRankPanel) };
}

// The first row leaves out `open 5`, so the feature is locked and the badge stays hidden even in
// the world view. In the second, the text is the rank's name followed by the red point's count.
it.each([
  { commands: [earn(8800)], inWorld: null },
  { commands: ['open 5', earn(8800)], inWorld: '中士 3' },
])('after $commands the badge says $inWorld in the world view, and never shows aboard', async (row) => {
  const { client, home } = await enterHome(row);
  expect(client.read('MilitaryRankUICtrl')).toBeNull();
  home.switchRootPanel(RootPanelType.WorldPanel);
  expect(client.read('MilitaryRankUICtrl')).toBe(row.inWorld);
});

// The first and the last rank. 8800 - 800 leaves the 8000 still to earn, while the last rank names
// no next one and shows its daily loss instead.
it.each([
  [800, '功勋 800/8800 再获得 8000 功勋，即可晋升中士', '动力学 +1 能量学 +1 灵能学 +1 指挥学 +1', '#f2fbff'],
  [560_000, '功勋 560000/600000 每日 -5000 已是舰队的最高军衔', /指挥学 \+25 攻击 \+10% 防御 \+10%$/, '#fffdf4'],
])('with %i exploit the panel says %s', async (exploit, progress, bonuses, color) => {
  const { client, panel } = await inRankPanel(exploit);
  expect([client.read('Progress'), panel.badge.LabRank.color]).toEqual([progress, color]);
  // A string needs only to occur in the text, while the pattern's `$` also fixes where the last
  // rank's bonuses end.
  expect(client.read('Bonuses')).toMatch(bonuses);
  // At either end of the ranks there is one arrow only; the filter drops the one that is not
  // found.
  expect([client.find('BtnLast'), client.find('BtnNext')].filter(Boolean)).toHaveLength(1);
});

it('a promotion greets the player once, and its appraisal stays through a box and a new visit', async () => {
  const { client } = await inRankPanel(29_800);
  const appraisal = client.read('Appraisal');
  await client.tap('BtnBox');
  await client.tap('确 定');
  await client.turnClock(DAY_MS);
  await client.tap('BtnBack');
  await client.tap('BtnMilitaryRank');
  // Gives a second greeting time to appear, so that its absence means something.
  await client.play(0.5);
  expect(client.find('MilitaryRankLevelupPanel')).toBeUndefined();
  // Two visits, but a single report that the promotion was seen.
  expect(client.sent(RoutoType.SetMilitaryRankUpgradeRead)).toEqual([{ value: true }]);
  expect(client.texts(await client.see('Appraisal')).join(' ')).toBe(appraisal);
});

it('what a battle brings is there when he comes back, with the greeting', async () => {
  const { client, player } = await inRankPanel(800);
  // The exploit arrives during the battle, while the panel is out of sight: 800 + 8800 = 9600,
  // which is past 8800 and short of 14600.
  await sitThroughBattle(client, async () => void client.server.command(player.uid, earn(8800)));
  expect(client.read('Progress')).toMatch(/^功勋 9600\/14600/);
  // The name is sought inside the greeting, because the panel beneath shows it too.
  await client.see('中士', await client.see('MilitaryRankLevelupPanel'));

  // The greeting that the next battle hides is for the rank that he has by then.
  await sitThroughBattle(client, async () => void client.server.command(player.uid, earn(8800)));
  // 9600 + 8800 = 18400 passes 14600, so the greeting names the rank after that.
  await client.see('上士', await client.see('MilitaryRankLevelupPanel'));
});

it('the arrows say on which side a box waits; a box opens once and then tells what it held', async () => {
  const { client, chosen } = await inRankPanel(8800);
  // `activeInHierarchy` also counts a point as off when the arrow that holds it is hidden.
  const points = () => [chosen.lastPoint, chosen.boxPoint, chosen.nextPoint].map(({ node }) => node.activeInHierarchy);
  expect([points(), chosen.LabTitleReward.text]).toEqual([[true, true, false], '当前军衔补给']);
  await client.tap('BtnLast');
  expect([points(), chosen.LabTitleReward.text]).toEqual([[false, true, true], '下士军衔补给']);
  expect(client.find('每天可领取一次')).toBeUndefined();

  await client.tap('BtnBox');
  await client.tap('确 定', await client.see('RewardInfoPanel'));
  // The box of the lower rank is empty now, so only the point towards the current rank is left.
  // Claiming showed the reward, not the detail panel.
  expect([points(), client.find('MilitaryRankRewardDetailPanel')]).toEqual([[false, false, true], undefined]);
  await client.tap('BtnBox');
  expect(client.texts(await client.see('MilitaryRankRewardDetailPanel'))).toContain('下士');
  // The second tap on the box sent no request, and the one red point left is the current rank's
  // own box.
  expect([client.sent(RoutoType.TakeSupply).length, ModelMgr.MilitaryRankModel.getTotalRedPointNum()]).toEqual([1, 1]);
});

it('a box that is not said to be claimed can be, also after another of its rank', async () => {
  const { client, chosen } = await inRankPanel(0);
  const [daily, upgrade] = [SupplyType.DAILY, SupplyType.MILITARY_RANK_UPGRADE];
  // Takes `ifNew` out of the record, since the server may leave it out while it is false.
  const { supplies: _, ifNew: _unsaid, ...record } = ModelMgr.MilitaryRankModel.MilitaryRankData;
  // The claimed upgrade box comes first and the daily one has no `reward` field. The tap must pass
  // over the first and read the missing field as unclaimed.
  client.server.switches.push(RoutoType.PushMilitaryRankInfo, {
    ...record,
    supplies: [
      { type: upgrade, militaryRank: 1, reward: true },
      { type: daily, militaryRank: 1 },
    ],
  });
  await client.play();
  await client.tap('BtnBox');
  await client.tap('确 定', await client.see('RewardInfoPanel'));
  expect([client.sent(RoutoType.TakeSupply), chosen.boxPoint.node.active]).toEqual([
    [{ type: daily, militaryRank: 1 }],
    false,
  ]);
});

it("the model keeps the exploit box's score and its highest stage", async () => {
  const { client } = await enterHome();
  const model = ModelMgr.MilitaryRankModel;
  const changes = client.record(CustomEvents.BattleExploitChanged);
  expect(model.getMaxRewardBattleExploitId()).toBe(0);
  client.server.switches.push(RoutoType.PushMonsterExploit, { value: 700 });
  // This message is typed as a reply, not a push, so it goes out as an encoded frame. Stage 2
  // precedes 1 to show that the highest counts, not the last.
  client.server.switches.sendFrame(Encode(RoutoType.TakeMonsterExploitReward, { rewardBattleExploit: [2, 1] }));
  await client.play();
  // Each of the two messages raised one change event.
  expect([model.getBattleExploit(), model.getMaxRewardBattleExploitId(), changes.length]).toEqual([700, 2, 2]);
});
