/*
 * Plays one campaign from its briefing page to the result and on to the next campaign. Four moves
 * on the field make up the run: three battles and one strike by a tactic. Battles go through a
 * helper that sits them out, whereas the strike clears its block on the spot. The last check reads
 * the stars from the server's own record of the player, not from the screen.
 */
import { fieldVeterans } from '@testing/features/campaign';
import type { Game } from './support/Game';
import { expect, test } from './support/test';

/**
 * Starts at the field and ends there: opens the block's unit, attacks, skips ahead four seconds at
 * a time until the result appears, and returns.
 */
async function attack(game: Game, block: number): Promise<void> {
  await game.tap([`Block${block}`, 'Unit']);
  await game.tap('BtnAttack');
  await game.see('BattleUI');
  while ((await game.all('SettlePanel')).length === 0) await game.skip(4);
  await game.tap(['SettlePanel', '返回']);
}

test('the first campaign, from its page to five stars and the next one', async ({ game, server }) => {
  const { uid } = await game.remember(server, { commands: ['level 15', 'crew 4', 'event 10201'] });
  // The veterans join the player on the server before the game starts, so the campaign finds them
  // from the first login.
  server.withPlayer(uid, fieldVeterans);
  await game.start();
  await game.logIn();

  await test.step('the page, its rewards and its record', async () => {
    await game.tap('更多');
    await game.tap('BtnCampaign');
    await game.see(['Briefing', '青岚登陆']);
    await game.shot('campaign');
    await game.tap('各星级奖励');
    await game.shot('campaign-rewards');
    await game.tap(['CampaignAwardPanel', 'BtnClose']);
    await game.tap('详情');
    await game.shot('campaign-record');
    await game.tap(['CampaignRecordPanel', '个人']);
    await game.shot('campaign-record-people');
    await game.tap(['CampaignRecordPanel', 'BtnClose']);
  });

  await test.step('a blast takes two larvae with it, and brings a fourth tactic', async () => {
    await game.tap('开始战役');
    await game.see('Block4');
    await game.shot('campaign-field');
    await game.tap(['Block4', 'Unit']);
    await game.shot('campaign-block');
    await game.tap(['CampaignMonsterDetailPanel', 'BtnClose']);
    await attack(game, 4);
    // The battle has brought a choice of tactics; one of those held is tapped before the choice is
    // confirmed.
    await game.tap(['Held', '战地抢修']);
    await game.shot('campaign-choice');
    await game.tap('确定');
  });

  await test.step('a strike, and supplies after it', async () => {
    await game.tap(['Tactics', '决死突击']);
    await game.shot('campaign-tactic');
    await game.tap('使用');
    // Using the tactic has left a buff, whose tip is opened and closed again before the next block
    // is tapped.
    await game.tap(['Buffs', 'CampaignBuffItem']);
    await game.shot('campaign-buff');
    await game.tap(['TacticOrCharacteristicTips', 'BtnClose']);
    await game.tap(['Block12', 'Unit']);
    // Not done with `attack`, which would wait for a battle screen: with the tactic in force the
    // block simply becomes empty.
    await game.tap('BtnAttack');
    await game.see(['Block12', 'Empty']);
    await game.shot('campaign-struck');
    await game.tap('BtnSupply');
    await game.tap('确 定');
    // Supplies must fill the troops up again before the two battles that follow.
    await game.see(['Troops', '100%']);
  });

  await test.step('the last battle leads to the result, and that to the next campaign', async () => {
    await attack(game, 9);
    await attack(game, 1);
    // The fourth action: blocks 4, 12, 9 and 1 were each taken with one, the strike included.
    await game.see(/行动 4\//);
    await game.skip(2);
    await game.shot('campaign-result');
    await game.tap('确定');
    // The campaign button may already be in view; the menu is opened just when it isn't, since
    // another tap could close it.
    if ((await game.all('BtnCampaign')).length === 0) await game.tap('更多');
    await game.tap('BtnCampaign');
    await game.tap('全部战役');
    await game.see(['CampaignListPanel', 'Unread']);
    await game.shot('campaign-list');
    await game.tap(['CampaignListPanel', '望舒麦收']);
    await game.see(['Briefing', '望舒麦收']);
    // Five stars must have reached the stored player too, under campaign 1.
    expect(server.withPlayer(uid, ({ player }) => player.campaigns[1]?.passStar)).toBe(5);
  });
});
