import { describe, expect, it, onTestFinished } from 'vitest';
import { ActorCountType, BuffType, CroplandType, ResourceId, SpecialType } from '@/runtime/config/CommonEnum';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { Encode } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { HOUR_MS } from '@/runtime/rules/time';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';
import { characteristicId } from '@content/campaign/characteristics';
import { corpseId } from '@content/campaign/units';
import type { PlayerStep } from '@server/core';
import { Battlefield } from '@server/features/campaign/Battlefield';
import { campaignRow } from '@server/features/campaign/campaigns';
import { counterOf } from '@server/features/player/counters';
import { giveGoods, takePrice } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { fieldVeterans } from '@testing/features/campaign';
import { leaveBattle } from '@testing/features/warRoom';
import { findAll } from '@testing/screen';
import { TestClient } from '@testing/TestClient';
import { standingClock, TestServer } from '@testing/TestServer';
import type { CampaignInstance } from './messages';
import { ratioText, soldiersText, useTimeText } from './record/figures';

/** A player who wins the first campaign's battles, on the page of the newest of so many campaigns. */
async function onPage(unlocked = 1) {
  const server = await TestServer.start({ realTime: standingClock });
  onTestFinished(() => server.dispose());
  const client = await TestClient.create({ server });
  const player = await client.remember({ commands: ['level 15', 'crew 4', `campaign ${unlocked}`] });
  server.withPlayer(player.uid, fieldVeterans);
  await client.restart();
  await client.logIn();
  await client.tap('更多');
  await client.see('CampaignRedPoint');
  await client.tap('BtnCampaign');
  await client.see('CampaignPanel');
  await client.play();
  return {
    client,
    server,
    have: (id: ResourceId) => ModelMgr.PlayerModel.getActorResource(id).cur,
    async onServer(work: (ctx: PlayerStep) => void) {
      server.withPlayer(player.uid, work);
      await client.play();
    },
  };
}

async function onField() {
  const page = await onPage();
  const { client } = page;
  await client.tap('开始战役');
  await client.see('CampaignInstancePanel');
  return {
    ...page,
    change: (change: (instance: CampaignInstance) => void) =>
      page.onServer((ctx) => {
        const instance = ctx.player.expedition?.instance ?? expect.fail('no instance');
        change(instance);
        ctx.push(RoutoType.PushCampaignInstanceChanged, instance);
      }),
    async attack(block: number) {
      await client.tap('Unit', await client.see(`Block${block}`));
      await client.tap('BtnAttack');
    },
  };
}

describe('the page', () => {
  it('opens at the newest campaign, steps through the unlocked ones, and is remembered', async () => {
    const { client } = await onPage(3);
    const arrows = () => ['BtnLeft', 'BtnRight'].filter((name) => client.find(name));
    expect([client.read('Place'), arrows(), client.find('Map')?.position]).toEqual([
      '赤沙要塞',
      ['BtnLeft'],
      { x: -1476, y: -536 },
    ]);
    await client.tap('全部战役');
    const list = await client.see('CampaignListPanel');
    expect([findAll('Lock', list).length, findAll('Unread', list).length]).toEqual([9, 2]);
    await client.tap('天枢解围');
    expect(client.find('CampaignPanel')).toBeDefined();
    await client.tap('青岚登陆', list);
    await client.play(0.5);
    expect([client.read('Place'), arrows(), client.find('Map')?.position]).toEqual([
      '青岚要塞',
      ['BtnRight'],
      { x: -1173, y: -914 },
    ]);
    await client.tap('BtnRight');
    await client.tap('BtnBack');
    expect(ModelMgr.CampaignModel.getRedpointState()).toBe(0);
    ModelMgr.CampaignModel.onclickBtnCampaign();
    await client.see('望舒麦收');
    expect(client.sent(RoutoType.ReadCampaign)).toEqual([{ value: 3 }, { value: 1 }, { value: 2 }]);
  });

  it('asks once to be marked as read, whatever the server goes on sending', async () => {
    const { client } = await onPage();
    client.server.switches.sendFrame(
      Encode(RoutoType.GetCampaignList, { list: [{ id: 1, read: false, passStar: 4 }] }),
    );
    await client.play();
    expect([client.read('Place'), client.sent(RoutoType.ReadCampaign).length]).toEqual(['青岚要塞', 1]);
  });

  it('shows rewards by stars, and the record with the invented comrades', async () => {
    const { client } = await onPage();
    await client.tap('各星级奖励');
    expect(
      findAll('CampaignAwardItem', await client.see('CampaignAwardPanel')).map((row) => client.texts(row).length),
    ).toEqual([2, 2, 3, 4, 5]);
    await client.tap('BtnClose');
    await client.tap('详情');
    await client.see('CampaignRecordPanel');
    expect(client.read('CampaignRecordPanel')).toMatch(
      /告捷 - 鏖战时长 18小时 .* 交换比 3\.83 .*\[征\]第三远征舰队\n\d+ 点贡献/,
    );
    await client.tap('个人');
    expect(client.read('Places')).toMatch(/^\[征\]沈望舒 12 1800 .* 4 \[卫\]白鸿/);
    expect(client.read('OwnPlace')).toMatch(/^未上榜/);
    expect([useTimeText(90_001_000), useTimeText(3_599_999), soldiersText(999), ratioText(5, 0)]).toEqual([
      '1天1小时',
      '0小时',
      '0.10万',
      '-',
    ]);
  });

  it('reads the stamina at the tap', async () => {
    const { client, onServer, have } = await onPage();
    await onServer((ctx) => takePrice(ctx, [resourceGoods(ResourceId.PHYSICAL, have(ResourceId.PHYSICAL) - 2)]));
    await client.tap('开始战役');
    await client.see('CommonDialogBox');
    expect([client.read('Cost'), client.sent(RoutoType.CreateCampaignInstance)]).toEqual(['3/2', []]);
    UIManager.closeHoverPanelByType(UIPanelType.CommonDialogBox);
    await onServer((ctx) => giveGoods(ctx, [resourceGoods(ResourceId.PHYSICAL, 1)]));
    expect(client.read('Cost')).toBe('3/3');
    await client.tap('开始战役');
    await client.see('CampaignInstancePanel');
  });

  it('gives way to its campaign also when the player has gone on before the answer', async () => {
    const { client } = await onPage();
    const release = client.server.switches.hold(RoutoType.CreateCampaignInstance);
    await client.tap('开始战役');
    await client.tap('布阵');
    await client.see('LineUpPanel');
    release();
    await client.see('CampaignInstancePanel');
    for (const screen of ['CampaignInstancePanel', 'LineUpPanel'])
      await client.tap('BtnBack', await client.see(screen));
    await client.see('BtnBag');
  });

  it('stays after a refusal, unless the server names an instance', async () => {
    const { client, onServer } = await onPage();
    await onServer((ctx) => (counterOf(ctx, ActorCountType.CAMPAIGN_COUNT).count = 3));
    await client.tap('开始战役');
    await client.see(/次数已用完/);
    await client.play(0.1);
    expect(UIManager.isTopPanel(UIPanelType.CampaignPanel)).toBe(true);
    await onServer(
      (ctx) =>
        (ctx.player.expedition = Battlefield.open(ctx.tables, campaignRow(ctx, 1), ctx.now, ctx.random).expedition),
    );
    await client.tap('开始战役');
    await client.see('CampaignInstancePanel');
  });
});

describe('the field', () => {
  it('keeps the outcome of a battle for the return, and then asks which tactics to keep', async () => {
    const { client, attack } = await onField();
    const field = await client.see('CampaignInstancePanel');
    const bomb = await client.see('Unit', await client.see('Block4'));
    await attack(4);
    await client.until(() => !SceneMgr.IsMainScene(), 'the battle');
    expect([bomb.active, UIManager.getHoverPanelIsInList(UIPanelType.CampaignTacticChoicePanel)]).toEqual([true, null]);
    await leaveBattle(client);
    await client.see('CampaignTacticChoicePanel');
    expect([findAll('Unit', field).length, client.read('Block9'), client.read('Standing')]).toEqual([
      3,
      'Lv.18孵化虫 2',
      expect.stringContaining('行动 1/14'),
    ]);

    await client.tap('确定');
    await client.see('请先勾选要放弃的战术');
    for (const name of ['炮火引导', '决死突击']) await client.tap(name, client.find('Held'));
    await client.see(/战术 1\/1$/);
    await client.tap('确定');
    await client.play();
    expect(client.sent(RoutoType.ChoiceCampaignTactic)).toEqual([{ values: [1, 3, 4] }]);
    expect(findAll('CampaignTacticItem')).toHaveLength(3);
  });

  it('draws corpses, spent characteristics and buffs, and hides what it is not told of', async () => {
    const { client, change } = await onField();
    const specialId = characteristicId(SpecialType.LATER_REBIRTH);
    await change((instance) => {
      const [first, , , bomb, empty] = instance.croplandList;
      if (!first || !bomb || !empty) return;
      const corpse = { ...first, type: CroplandType.CORPSE, unitId: corpseId(1), specialId, time: 3 };
      instance.croplandList = [corpse, { ...bomb, time: -1 }, empty];
      instance.star = 1;
      instance.buffList = [
        { buffType: BuffType.OUT_SKILL, id: 1, time: 2 },
        { buffType: BuffType.SPECIAL, id: characteristicId(SpecialType.RAGE), time: 0 },
      ];
    });
    expect(findAll(/^Lv\.|^休眠/).length + findAll('Empty').length).toBe(3);
    expect([client.read('Block1'), client.find('Characteristic', client.find('Block4'))?.gray]).toEqual([
      '休眠硬壳 3',
      true,
    ]);
    expect(client.read('Standing')).toContain('14 次行动内获胜可得 1 星');
    expect(findAll('CampaignBuffItem')).toHaveLength(1);
    await client.tap('CampaignBuffItem');
    expect(client.read('TacticOrCharacteristicTips')).toMatch(/^狂暴 营地正遭袭击.*。$/);
    await client.tap('BtnClose');
    await client.tap('休眠硬壳');
    await client.see(/^假死:/);
    expect(client.find('BtnAttack')).toBeUndefined();
  });

  it('supplies as often as the campaign allows', async () => {
    const { client, change } = await onField();
    await change((instance) => Object.assign(instance, { troop: 35, supplyedTimes: 2 }));
    await client.tap('BtnSupply');
    await client.see(/还剩 1 次/);
    await client.tap('确 定');
    await client.play();
    expect(client.read('Troops')).toBe('兵力 85%');
    await client.tap('BtnSupply');
    await client.see('本场战役的补给已用完');
    expect(client.sent(RoutoType.SupplyCampaign)).toHaveLength(1);
  });

  it('lets a last strike explode before the result, which leads on to the page', async () => {
    const { client, change, attack } = await onField();
    await change((instance) => (instance.croplandList = instance.croplandList.slice(0, 1)));
    await client.tap('决死突击');
    await client.tap('使用');
    await attack(1);
    await client.see('Empty');
    await client.play(0.3);
    expect(client.sounds.join()).toContain('hit_2');
    expect(client.find('CampaginResultPanel')).toBeUndefined();
    await client.see('CampaginResultPanel');
    expect(client.read('CampaginResultPanel')).toMatch(/胜利 .* 行动 1\/14/);
    await client.tap('确定');
    await client.see('BtnRight', await client.see('CampaignPanel'));
    expect(UIManager.getPanelNodeInList(UIPanelType.CampaignInstancePanel)).toBeNull();
  });
});

describe('an end', () => {
  type Field = Awaited<ReturnType<typeof onField>>;

  async function quit({ client }: Field) {
    await client.tap('退出');
    await client.tap('确 定');
  }

  async function runOutAtABlock({ client, server }: Field) {
    await client.tap('Unit');
    await client.see('CampaignMonsterDetailPanel');
    server.switches.turnClock(HOUR_MS);
  }

  async function runOutInBattle({ client, server, attack }: Field) {
    await attack(1);
    await client.until(() => !SceneMgr.IsMainScene(), 'the battle');
    server.switches.turnClock(HOUR_MS);
    await client.play(0.2);
    expect(client.sent(RoutoType.SendCampaignReward)).toEqual([]);
    await leaveBattle(client);
  }

  async function runOutWithoutLink({ client, server }: Field) {
    server.switches.dropLinks();
    server.switches.turnClock(HOUR_MS);
    await client.until(() => ModelMgr.CampaignModel.getCurInstance()?.closeInfo, 'the next list');
    ModelMgr.CampaignModel.onclickBtnCampaign();
  }

  it.each([
    ['by quitting', quit, 'CampaignPanel'],
    ['by time', runOutAtABlock, 'CampaignPanel'],
    ['by time during a battle', runOutInBattle, 'BtnBag'],
    ['by time while the link is lost', runOutWithoutLink, 'BtnBag'],
  ])('%s shows the defeat, and is paid once', async (_, end, after) => {
    const field = await onField();
    const { client } = field;
    await end(field);
    await client.see('CampaginResultPanel');
    expect(client.read('CampaginResultPanel')).toMatch(/失败 .* 1500/);
    await client.tap('确定');
    await client.see(after);
    expect([client.sent(RoutoType.SendCampaignReward).length, ModelMgr.CampaignModel.getCurInstance()]).toEqual([
      1,
      undefined,
    ]);
  });

  it('offers the way to a facility that is not built yet', async () => {
    const field = await onField();
    await quit(field);
    await field.client.tap('装备强化');
    await field.client.tap('确定', await field.client.see('CommonDialogBox'));
    await field.client.see('ConsolePanel');
  });
});
