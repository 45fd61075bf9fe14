/*
 * Plays a hero's tab and the equipment room against a test server, by taps and drags, and checks
 * the screen, the sounds and the requests sent. start gives each test its own server and client,
 * and openTab and openRoom go on from there to their screen. Time passes through client.play, so
 * whatever takes a while has to be played before it is checked.
 */
import { describe, expect, it, onTestFinished } from 'vitest';
import { finger } from '@/engine/headless';
import { EquipType, RewardType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { required } from '@/runtime/rules/records';
import { caption } from '@/runtime/text';
import { UIManager } from '@/ui/UIManager';
import { equipIdOf } from '@content/goods/armoury';
import { findAll } from '@testing/screen';
import { TestClient } from '@testing/TestClient';
import { TestServer } from '@testing/TestServer';
import { EquipText } from './EquipText';

const [PISTOL, SMG, CARBINE] = ['制式手枪', '脉冲冲锋枪', '登陆卡宾枪'];

/**
 * Finds a piece the player holds by its name. Where he has several of that kind, the first one is
 * taken.
 */
const piece = (name: string) =>
  required(
    ModelMgr.BackpackModel.getEquipmentData().find(({ equipId }) => equipId === equipIdOf(name)),
    name,
  );

async function start(...commands: string[]) {
  // An object, because the server's random function reads `luck` on every call. A test can thus
  // change the outcome after the server has started.
  const dice = { luck: 0 };
  const server = await TestServer.start({ random: () => dice.luck });
  // Registered before the client enters, so that the server is disposed of even if entering fails.
  onTestFinished(() => server.dispose());
  const { client, player } = await TestClient.enter({ server, commands });
  const heroId = required(Object.values(ModelMgr.PlayerModel.getHeroData())[0], 'hero').heroId;
  return { client, player, dice, heroId };
}

describe("a hero's tab", () => {
  async function openTab(...commands: string[]) {
    const game = await start(...commands);
    UIManager.showHoverPanel(UIPanelType.HeroDetailPanel, { heroId: game.heroId });
    await game.client.tap('装备', await game.client.see('HeroDetailPanel'));
    await game.client.see('HeroEquipView');
    return game;
  }

  it('opens a card by tap or long press, but not by scrolling', async () => {
    const { client } = await openTab();
    const cell = await client.see(CARBINE);
    finger.down(cell);
    // The finger moves before the wait. The 0.6 seconds exceed the 0.5 that PiecePress takes for a
    // long press, so a card would open here if scrolling did not call the press off.
    finger.moveBy({ x: 0, y: -40 });
    await client.play(0.6);
    finger.up();
    expect(client.find('UnwornCard')).toBeUndefined();

    await client.play(2);
    finger.down(cell);
    await client.play(0.6);
    expect(client.find('UnwornCard')).toBeDefined();
    // Counted once the card is open. If the release passed for a click, choose would open the card
    // again and play its sound, so an equal count shows that it did not.
    const sounds = client.sounds.length;
    finger.up();
    await client.play();
    expect(client.sounds).toHaveLength(sounds);
  });

  it('identifies and wears a piece, and lays it beside a spare one until the tab is left', async () => {
    const { client } = await openTab('give resource 5 9000');
    await client.tap(CARBINE);
    await client.tap('鉴定');
    await client.tap('BtnWear');
    // The carbine is worn by now, so this tap falls on its slot and opens the worn card. The next
    // one falls on a spare piece and opens the other card beside it.
    await client.tap(CARBINE);
    await client.tap('“教官”胸甲');
    expect(client.read('WornCard')).toMatch(/已装备.*卡宾枪.*卸下/);
    expect(client.read('UnwornCard')).toMatch(/未装备.*胸甲.*鉴定/);

    await client.tap('强化');
    // No room has been granted in this test, so the key answers with a tip and opens no panel.
    expect([client.tips.at(-1), client.find('EquipmentRoomPanel')]).toEqual(['建成装备舱后开放', undefined]);
    // Leaving the tab disables the view, and its onDisable closes both cards.
    await client.tap('详情');
    expect([client.find('WornCard'), client.find('UnwornCard')]).toEqual([undefined, undefined]);
  });

  it('shows a piece in the slot of its kind, also where the server leaves out the empty ones', async () => {
    const { client, player, heroId } = await openTab();
    const hero = required(ModelMgr.PlayerModel.getHeroById(heroId), 'hero');
    const { equipUuid } = piece('防刺背心');
    // The other two kinds are missing from the record altogether, not set to 0.
    const equips = { [EquipType.DEFENSE_MODULE]: equipUuid };
    client.server.switches.push(RoutoType.HeroInfoChange, { ...hero, equips }, { uid: player.uid });
    await client.play();
    const slots = findAll('HeroWearingEquip').flatMap((slot) => client.texts(slot));
    // The slots come in the order of SLOTS. The first and the last are empty and show the name of
    // their kind.
    expect(slots).toEqual(['武器模组', '防刺背心', '工程模组']);
  });

  it('leads from a card to its piece in the room, which no hovering detail covers', async () => {
    const { client } = await openTab('facility 304', 'give resource 5 9000');
    await client.tap(CARBINE);
    await client.tap('鉴定');
    await client.tap('强化');
    await client.tap('BtnStrengthen');
    await client.play(0.7);
    expect(client.read('PieceFacts')).toContain(`${CARBINE}+1`);
  });

  it('clears the counter of new equipment; a lone hero has nobody to swap with', async () => {
    const { client, player } = await openTab();
    await client.tap('详情');
    // Given while the other tab is open, so the new piece is counted until the equipment tab is
    // entered again and its onEnable clears the counter.
    client.server.command(player.uid, `give equip ${equipIdOf(SMG)}`);
    await client.tap('装备', await client.see('HeroDetailPanel'));
    expect(ModelMgr.BackpackModel.getRedpointState(RewardType.EQUIP)).toBe(0);

    await client.tap('交换');
    await client.see(caption(EquipText.NoOtherHero));
    await client.tap('BtnExchange');
    expect(client.sent(RoutoType.ExchangeHeroEquips)).toEqual([]);
  });
});

describe('the equipment room', () => {
  // `level` is where the pieces start: from 1 a success reads +2, from 5 a loss reads +4.
  async function openRoom(level: number) {
    const game = await start('facility 304 6', `strengthen ${level}`, 'give resource 5 90000', 'give resource 6 90000');
    UIManager.showPanel(UIPanelType.EquipmentRoomPanel, piece(PISTOL).equipUuid);
    await game.client.see('Anvil');
    return game;
  }

  it('opens at a piece, asks once, and shows the new level when its cell is out of view', async () => {
    const { client } = await openRoom(1);
    expect(client.read('Entries')).toContain(PISTOL);
    // Moves the piece's cell out of view, so the new level has to reach PieceFacts without the
    // help of that cell.
    await client.drag('Entries', { by: { x: 0, y: -1500 } });
    const release = client.server.switches.hold(RoutoType.EquipStrengthen);
    // The reply is held back, so both taps fall while the first request is still open, and the
    // second must send nothing.
    await client.tap('BtnStrengthen');
    await client.tap('BtnStrengthen');
    release();
    await client.see('强化成功，等级+1');
    // The reply has arrived, yet a tap right after it still sends nothing. Only after the 0.7
    // seconds below does the next tap make a second request.
    await client.tap('BtnStrengthen');
    expect(client.sent(RoutoType.EquipStrengthen)).toHaveLength(1);
    await client.play(0.7);
    expect(client.read('PieceFacts')).toContain(`${PISTOL}+2`);
    await client.tap('BtnStrengthen');
    expect(client.sent(RoutoType.EquipStrengthen)).toHaveLength(2);
  });

  it('asks before a try that the material cannot protect, and tells of the lost level', async () => {
    const { client, player, dice } = await openRoom(5);
    const stack = ModelMgr.BackpackModel.getMaterialData().find(({ itemId }) => itemId === 1009);
    // Hands back any stock first, so that the single unit given next is all there is, too little
    // for the protection.
    if (stack) ModelMgr.BackpackModel.reqRecoveryItem(stack.uuid, stack.num);
    client.server.command(player.uid, 'give equip_material 1009 1');
    // So high a roll makes the try fail, while the 0 from start lets it succeed.
    dice.luck = 0.99;
    await client.tap('Protection');
    await client.tap('BtnStrengthen');
    await client.tap('BtnConfirm');
    await client.see('强化失败，等级-1');
    // The request still carries the player's wish for protection, although the level is lost.
    expect(client.sent(RoutoType.EquipStrengthen)).toMatchObject([{ safety: true }]);
    await client.play(0.7);
    expect([client.read('PieceFacts'), client.find('Protection')]).toEqual([expect.stringContaining('+4'), undefined]);
  });

  it("stops at the room's level with a tip, and at the piece's limit with a note", async () => {
    const { client } = await openRoom(6);
    // Room and piece are both at level 6, so the next step asks for more than the room allows.
    await client.tap('BtnStrengthen');
    expect([client.tips, client.sent(RoutoType.EquipStrengthen)]).toEqual([['装备舱等级不足'], []]);
    await client.drag('Entries', { by: { x: 0, y: 1500 } });
    await client.play(2);
    await client.tap('稳定陀螺');
    await client.see(caption(EquipText.CannotStrengthen));
    // At the piece's own limit the key and the material cells are gone, whereas the room's level
    // leaves the key in place and answers with a tip.
    expect([client.find('BtnStrengthen'), client.find('EquipStrengthItem')]).toEqual([undefined, undefined]);
  });
});
