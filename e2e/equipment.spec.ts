/*
 * Leads two pieces of equipment through comparison, wearing, exchange and strengthening in one
 * session. The piece that wins the comparison is handed from the first hero to another and then
 * improved in the equipment room. That room is granted by a command midway, so the last step first
 * returns home to meet its announcement.
 */
import { test } from './support/test';

const TAB = 'HeroEquipView';
const CARBINE = '登陆卡宾枪';
const SMG = '“急雨”冲锋枪';

test('a new player compares, wears, hands over and strengthens', async ({ game, server }) => {
  const player = await game.enter(server, { commands: ['road 101'] });
  // Works on whichever piece the unworn card shows; the card's disappearance tells that the piece
  // is on.
  const identifyAndWear = async () => {
    await game.tap(['UnwornCard', '鉴定']);
    await game.tap(['UnwornCard', 'BtnWear']);
    await game.gone('UnwornCard');
  };

  await test.step('the better of two', async () => {
    await game.tap('BtnTroops');
    await game.tap('ArmyItem');
    await game.tap(['HeroDetailPanel', '装备']);
    await game.tap([TAB, SMG]);
    await identifyAndWear();
    await game.shot('equipment-tab');
    await game.tap([TAB, CARBINE]);
    // The submachine gun is worn by now, so this sets it beside the carbine. The unworn card stays
    // the carbine's, which is why wearing it next puts the carbine on.
    await game.tap([TAB, SMG]);
    await game.shot('equipment-compare');
    await identifyAndWear();
    await game.see(['HeroWearingEquip', CARBINE]);
  });

  await test.step('all of it to the recruit', async () => {
    await game.tap([TAB, '交换']);
    await game.see(['EquipExchangePanel', '装备交换']);
    await game.shot('equipment-exchange');
    await game.tap('BtnExchange');
    await game.gone(['HeroWearingEquip', CARBINE]);
    await game.tap('BtnRight');
    // Found on the neighbouring hero, the carbine has changed hands and not just been taken off.
    await game.tap(['HeroWearingEquip', CARBINE]);
  });

  await test.step('as far as the room allows', async () => {
    server.command(player.uid, 'facility 304');
    await game.tap(['HeroDetailPanel', 'BtnBack']);
    await game.tap(['ArmyPanel', 'BtnBack']);
    // The announcement covers the home screen and must be dismissed before the room can be
    // entered.
    await game.tap('FunctionUnlockPanel');
    await game.gone('FunctionUnlockPanel');
    await game.tap('EquipmentRoom');
    await game.see(['PieceFacts', CARBINE]);
    await game.shot('equipment-room');
    await game.tap('BtnStrengthen');
    await game.see(['PieceFacts', `${CARBINE}+1`]);
    // One level is as far as the room goes: the second try has to be refused for the room's own
    // level.
    await game.tap('BtnStrengthen');
    await game.see('装备舱等级不足');
  });
});
