/*
 * Plays legion wars and camp wars from the player's side, with a test client talking to a test
 * server whose clock and luck are controlled. atHome logs a commander in and returns the tools;
 * inRoom builds on it and goes on into the waiting room of a declared war. The tests then change
 * the war on the server or tap through the screens, and check texts, armies, panels and sent
 * requests. Server changes go through onServer, which lets the client catch up before the test
 * continues.
 */
import { describe, expect, it, onTestFinished } from 'vitest';
import { MultiWaitingArmy } from '@/battle/team/MultiWaitingArmy';
import { ProgressBar } from '@/engine';
import { BattleCamp, BattleWarType, MapCampType, ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { Encode } from '@/runtime/net/codec';
import { RoutoType } from '@/runtime/net/RoutoType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { oneTo } from '@/runtime/rules/lists';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { UIManager } from '@/ui/UIManager';
import type { PlayerStep } from '@server/core';
import { botCards } from '@server/features/people/bots';
import { withhold } from '@server/features/player/goods';
import { resourceGoods } from '@server/features/player/resources';
import { openWar } from '@server/features/war/course';
import { changeRanks, enlist, expel } from '@server/features/war/ranks';
import { legionWarInfo } from '@server/features/war/views';
import { namedWar, type War } from '@server/features/war/wars';
import { handOverItem, settleItem } from '@server/features/world/holdings';
import { sampleTeamBattle } from '@testing/features/battles';
import { fieldCrew } from '@testing/features/fieldCrew';
import { leaveBattle } from '@testing/features/warRoom';
import { LEGION_WAIT, RANK_5, READY, VETERAN } from '@testing/features/wars';
import { findAll } from '@testing/screen';
import { TestClient } from '@testing/TestClient';
import { standingClock, TestServer } from '@testing/TestServer';

const [LODE, CORE, POST] = [201, 102, 300];
const ROOM = 'LegionPreparePanel';
const MEMBERS = 'LegionWarMemberListPanel';

async function atHome(...commands: string[]) {
  // An object, so that a test can change the next draw while the server is running; the server
  // reads the value anew each time.
  const luck = { next: 0.1 };
  const server = await TestServer.start({ realTime: standingClock, random: () => luck.next });
  // Registered right after the start, so the server is disposed of even if a later step of the
  // set-up fails.
  onTestFinished(() => server.dispose());
  const client = await TestClient.create({ server });
  const { uid } = await client.remember({ commands: [...VETERAN, ...commands] });
  // The crew is given before the restart and the login, so the client meets it as part of the
  // loaded player.
  server.withPlayer(uid, fieldCrew);
  await client.restart();
  await client.logIn();
  // Cancelled so that this step does not change the world in the middle of a test.
  server.withPlayer(uid, ({ step }) => step.cancel('botsStir'));

  async function onServer<T>(work: (ctx: PlayerStep) => T): Promise<T> {
    const result = server.withPlayer(uid, work);
    // Lets the client handle what the work has sent; without it the checks could see the old
    // screen.
    await client.play();
    return result;
  }

  return {
    client,
    uid,
    luck,
    onServer,
    armies: (layer: string) => findAll('PlayerWaitingPrefab', client.find(layer)),
    /** By the own legion unless another is named. */
    declare: (itemId: number, { ago = 0, legionId = 0 } = {}) =>
      onServer(({ step, player }) => {
        // The default 0 is falsy and falls back to the player's own legion.
        const attacker = { founderUid: uid, legionId: legionId || player.basicInfo.legionId };
        // Dating the war back puts it into a later phase at once: an ago of 100,000 makes it 100
        // seconds old.
        return openWar(step, { kind: BattleWarType.LEGION_WAR, itemId, at: step.now - ago, ...attacker }).warId;
      }),
  };
}

/** In the room of a war that his legion has declared, once its bots have come. */
async function inRoom(commands = ['legion found', 'legion bots 2'], itemId = LODE) {
  const game = await atHome(...commands);
  // Leaves the item with no legion before the war is declared, so that its garrison defends it.
  // For the level 1 lode that is 3 + 3 × 0 = 3 armies.
  await game.onServer(({ step }) => settleItem(step, itemId, { camp: MapCampType.HUMEN, legionId: 0 }));
  // The waiting phase is over and a third of the gathering has passed, which leaves two thirds of
  // it for the test.
  const warId = await game.declare(itemId, { ago: LEGION_WAIT + READY / 3 });
  // Opens the list, joins the war and enters its room.
  for (const target of ['BtnLegionWar', '加入战争', '点击进入战场']) await game.client.tap(target);
  // Armies are drawn from the preview, so seeing one means that the answer has arrived.
  await game.client.see('PlayerWaitingPrefab');
  // Looks the war up by its id on each call instead of holding on to one object.
  const withWar = <T>(work: (ctx: PlayerStep, war: War) => T) =>
    game.onServer((ctx) => work(ctx, namedWar(ctx.step, BattleWarType.LEGION_WAR, warId)));
  return { ...game, warId, withWar };
}

describe('the list of legion wars', () => {
  it('follows a war through its phases, asking once for all rows, and offers the own side alone', async () => {
    const { client, declare } = await atHome('legion found');
    // The other legion's war is declared first, yet the own one is expected at the top of the
    // list.
    await declare(202, { ago: 100_000, legionId: 1 });
    await declare(LODE, { ago: 100_000 });
    await client.tap('BtnLegionWar');
    await client.see('宣战中');
    const [own] = findAll('LegionWarListItem');
    // Nobody can have joined yet, hence 0 of 50. With 100 seconds gone and a third of the bar
    // filled, a little over three minutes remain.
    expect(client.texts(own).join(' ')).toMatch(
      /^\[OWN\]Legion OWN 参与人数： 0\/50 .*归航卫戍军.*拾荒矿带Lv.1 宣战中 00:03:\d\d$/,
    );
    expect(own?.getComponentInChildren(ProgressBar)?.progress).toBeCloseTo(1 / 3, 1);
    // A war that is still waiting has no room to enter, so the tap must open nothing.
    await client.tap('宣战中', own);
    expect(client.find(ROOM)).toBeUndefined();

    // Both wars are now 300 seconds old and change phase together.
    await client.turnClock(200_000);
    await client.see('集结中');
    // One request for opening the list and one for the change of phase, though two rows reached it
    // at the same moment.
    expect(client.sent(RoutoType.LegionWarGetLegionWarList)).toHaveLength(2);
    // Both wars are gathering, but only the one of the player's own legion may be joined.
    expect([findAll('加入战争').length, client.read('AttackerLegion')?.includes('加入战争')]).toEqual([1, false]);
    await client.tap('加入战争', own);
    await client.see('已加入', own);
    expect([findAll('加入战争').length, findAll('我方').length]).toEqual([0, 1]);
  });

  it('shows a notice while it is empty, and no phase for a war that has none', async () => {
    const { client, declare, onServer, uid } = await atHome('legion found');
    UIManager.showHoverPanel(UIPanelType.LegionWarPanel);
    await client.see(/^眼下没有战事/);
    const warId = await declare(LODE);
    const war = await onServer(({ step }) => legionWarInfo(step, namedWar(step, BattleWarType.LEGION_WAR, warId), uid));
    // Sends a real record with its waiting time set to zero, so the row has no phase to show.
    client.server.switches.sendFrame(Encode(RoutoType.LegionWarGetLegionWarList, [{ ...war, waitEndTime: 0 }]));
    await client.see('拾荒矿带Lv.1');
    await client.play(2);
    // Neither the notice, a phase nor a clock may show, and the zero time must not make the list
    // ask again.
    expect([
      client.find(/^眼下|宣战中|集结中|^\d\d:/),
      client.sent(RoutoType.LegionWarGetLegionWarList).length,
    ]).toEqual([undefined, 1]);
  });

  it('leads to a legion’s details and to the place on the map', async () => {
    const { client, declare } = await atHome('legion found');
    await declare(LODE);
    // Recording starts before the taps, or the jump would be missed.
    const jumps = client.record(CustomEvents.GotoTheMapItem);
    await client.tap('BtnLegionWar');
    await client.tap('[卫]归航卫戍军');
    await client.tap('[OWN]Legion OWN');
    await client.see('LegionDetailPanel');
    // The garrison belongs to no legion, so the tap on it asks for nothing and only the second one
    // counts.
    expect(client.sent(RoutoType.LegionDetailInfo)).toHaveLength(1);
    UIManager.closeHoverPanelByType(UIPanelType.LegionDetailPanel);
    await client.tap('拾荒矿带Lv.1');
    expect([jumps, client.find('LegionWarPanel')]).toEqual([[LODE], undefined]);
  });
});

describe('the room', () => {
  it('draws up 25 of a side, mirrored for the defenders, and follows who comes', async () => {
    const { client, armies, withWar } = await inRoom();
    expect([client.read('Attacker'), client.read('Defender')]).toEqual([
      '[OWN]Legion OWN 参战 3/50 人',
      '[卫]归航卫戍军 参战 3/50 人',
    ]);
    // The first place of the left side is (-632, -33); turned through the origin it becomes (632,
    // 33).
    expect(armies('EnemyArmyLayer').map(({ x, y }) => [x, y])).toContainEqual([632, 33]);
    await client.tap('查看');
    await client.see('人数 3/50');
    await withWar(({ step }, war) => {
      // With the three already there, 27 more make 30, which is beyond the 25 places of the
      // formation.
      for (const { uid } of botCards(step).slice(-27)) enlist(step, war, BattleCamp.LEFT, uid);
      changeRanks(step, war);
    });
    await client.see('参战 30/50 人');
    await client.see('人数 30/50');
    // Nine name plates mean the first rank alone. The player's own plate would be a tenth if he
    // stood farther back.
    const named = armies('MineArmyLayer').filter((army) => army.requireComponent(MultiWaitingArmy).plate.node.active);
    expect([armies('MineArmyLayer').length, named.length]).toEqual([25, 9]);
  });

  it('opens for a war whose skills are not named yet', async () => {
    const { client, withWar, uid } = await inRoom();
    await client.tap('BtnBack', client.find(ROOM));
    // Strips both skills from the record, as the server may send it before any has been chosen.
    const {
      skillInfo: _,
      actorSkillInfo: _own,
      ...war
    } = await withWar(({ step }, open) => legionWarInfo(step, open, uid));
    client.server.switches.sendFrame(Encode(RoutoType.LegionWarGetLegionWarList, [war]));
    await client.tap('点击进入战场');
    await client.see('PlayerWaitingPrefab');
    expect([client.read('LegionSkillItem'), client.read('PersonalSkillItem')]).toEqual(['未选择 军团', '未选择 个人']);
  });

  it('takes no notice of another war', async () => {
    const { client, withWar, uid } = await inRoom();
    await withWar((ctx, war) => {
      const info = legionWarInfo(ctx.step, war, uid);
      // The foreign war carries the defender in the place of the attacking side, so a room that
      // took it would show the wrong name.
      ctx.push(RoutoType.PushLegionWarInfo, { ...info, legionWarId: 99, atkWarMember: info.defWarMember });
    });
    await client.play();
    expect(client.read('Attacker')).toMatch(/^\[OWN\]/);
  });

  it('offers a choice first and levels afterwards; an attempt may fail, and the top is told', async () => {
    const { client, luck, warId } = await inRoom();
    const confirm = async () => client.tap('确定', await client.see('CommonDialogBox'));
    await client.tap('PersonalSkillItem');
    // The personal slot offers three skills at level 1, the legion's slot two.
    expect(findAll(/ Lv\.1$/)).toHaveLength(3);
    await client.tap('BtnClose', client.find('ChooseOutBattleSkillView'));
    await client.tap('LegionSkillItem');
    expect(findAll(/ Lv\.1$/)).toHaveLength(2);
    await client.tap('钢铁阵线 Lv.1');
    await client.see('花费 10 蓝晶，激活“钢铁阵线”？');
    await confirm();
    expect(client.sent(RoutoType.OutBattleSkillLevelUp)).toEqual([{ skillId: 2, typeValue: { legionWarId: warId } }]);

    // A draw of 0.99 fails and one of 0.1 succeeds. After the first choice at level 1, nine
    // successes lead to level 10.
    for (const next of [0.99, ...oneTo(9).map(() => 0.1)]) {
      luck.next = next;
      await client.tap('LegionSkillItem');
      await confirm();
    }
    // At the top the tap gives a tip at once, without opening the dialog.
    await client.tap('LegionSkillItem');
    expect(client.tips).toEqual([
      '战术升级成功',
      '升级失败，战术等级不变',
      ...oneTo(9).map(() => '战术升级成功'),
      '战术已达最高等级',
    ]);

    // Leaving and entering again shows that the level is kept outside the panel that was closed.
    await client.tap('BtnBack', client.find(ROOM));
    await client.tap('点击进入战场');
    await client.see(ROOM);
    expect([client.read('LegionSkillItem'), client.read('PersonalSkillItem')]).toEqual(['Lv.10 军团', '未选择 个人']);
  });

  it('asks again when the level that he would pay for has been reached meanwhile', async () => {
    const { client } = await inRoom();
    await client.tap('PersonalSkillItem');
    await client.tap(/ Lv\.1$/);
    await client.tap('确定');
    // Holds back the answer to the raise to level 2, so the slot still believes the skill to be at
    // level 1.
    const release = client.server.switches.hold(RoutoType.OutBattleSkillLevelUp);
    await client.tap('PersonalSkillItem');
    await client.tap('确定');
    await client.tap('PersonalSkillItem');
    const asked = client.read('CommonDialogBox');
    // The slot learns of level 2 only now, while the open dialog still offers that level.
    release();
    await client.play();
    await client.tap('确定');
    expect([asked, client.read('CommonDialogBox')]).toEqual([
      expect.stringContaining('升至2级'),
      expect.stringContaining('升至3级'),
    ]);
    // The choice and the first raise were sent. The outdated confirmation must only lead to a new
    // question.
    expect(client.sent(RoutoType.OutBattleSkillLevelUp)).toHaveLength(2);
  });

  it('lets an officer remove others, whose names show as they were typed', async () => {
    const { client, armies, withWar } = await inRoom();
    await withWar(({ step }, war) => {
      // Renames the second member on the roll to a text with markup and a placeholder, both of
      // which must appear literally.
      const card = botCards(step).find(({ uid }) => uid === war.sides[0].roll[1]?.uid);
      Object.assign(card ?? {}, { name: '<b>{0}</b>' });
      changeRanks(step, war);
    });
    await client.tap('查看');
    await client.see('<b>{0}</b>', await client.see(MEMBERS));
    // Three members wait, but the player's own row has no button.
    expect(findAll('移除')).toHaveLength(2);
    await client.tap('移除');
    await client.see('人数 2/50');
    expect([findAll('移除').length, armies('MineArmyLayer').length, client.read('Attacker')]).toEqual([
      1,
      2,
      '[OWN]Legion OWN 参战 2/50 人',
    ]);
  });

  it('offers a plain member no removal', async () => {
    // Having joined an existing legion, he lacks the right on which the button depends.
    const { client } = await inRoom(['legion join 1']);
    await client.tap('查看');
    // Waits until the list is drawn; otherwise the missing button would prove nothing.
    await client.see(/^人数/);
    expect(client.find('移除')).toBeUndefined();
  });

  type Room = Awaited<ReturnType<typeof inRoom>>;

  // Each case brings the war to an end for the player in a different way, and the room and its
  // member list must both close.
  it.each<[string, (room: Room) => unknown]>([
    ['he is removed', ({ withWar, uid }) => withWar(({ step }, war) => expel(step, war, war.sides[0], uid))],
    [
      'the war is called off',
      async ({ client, onServer }) => {
        await onServer(({ step }) => handOverItem(step, LODE, { camp: MapCampType.HUMEN, legionId: 1 }));
        await client.see('这场战争不再需要你出战');
      },
    ],
    [
      'the battle was fought while the link was lost',
      ({ client }) => {
        client.server.switches.dropLinks();
        // Turns the clock on the server while the link is down, so the client hears nothing of the
        // battle itself.
        client.server.switches.turnClock(READY);
      },
    ],
  ])('closes with its member list when %s', async (_, happen) => {
    const room = await inRoom();
    await room.client.tap('查看');
    await room.client.see(MEMBERS);
    await happen(room);
    await room.client.until(() => !room.client.find(ROOM));
    expect(UIManager.getHoverPanelIsInList(UIPanelType.LegionWarMemberListPanel)).toBeFalsy();
    // The list of wars must stop showing him as joined, too.
    await room.client.until(() => !room.client.find('已加入'));
  });

  it('is found again after a lost link, and closes when he quits', async () => {
    const { client } = await inRoom();
    client.server.switches.dropLinks();
    await client.until(() => !client.find(ROOM));
    // Goes back, enters the same room again and then quits of his own accord.
    for (const target of ['返回', '点击进入战场', '退出战场']) await client.tap(target);
    // Being offered to join again shows that quitting took him off the war.
    await client.see('加入战争');
    expect(client.find(ROOM)).toBeUndefined();
  });

  it.each([
    ['a lode', LODE, (room: Room) => room.client.turnClock(READY)],
    ['a core', CORE, (room: Room) => room.client.turnClock(READY)],
    [
      'two legions',
      LODE,
      ({ client }: Room) =>
        client.server.switches.sendFrame(
          Encode(RoutoType.LegionBattle, sampleTeamBattle(ResTableMgr.tables, { left: [[1005]], right: [[1018]] })),
        ),
    ],
  ])('gives way to the battle for %s, and leaves no member list behind', async (_, itemId, begin) => {
    // Passing undefined keeps the default commands, so only the item differs between the cases.
    const room = await inRoom(undefined, itemId);
    await room.client.tap('查看');
    await room.client.see(MEMBERS);
    // A whole gathering phase is more than enough, since a third of it had passed when the room
    // opened. The third case sends a battle record directly.
    await begin(room);
    await leaveBattle(room.client);
    // Collects the panels that are still listed, so a failure names the one left behind.
    const left = [UIPanelType.LegionPreparePanel, UIPanelType.LegionWarMemberListPanel].filter((type) =>
      UIManager.getHoverPanelIsInList(type),
    );
    expect(left).toEqual([]);
  });
});

describe('a camp war', () => {
  it('is joined from the home screen, has its own room and skill, and plays by itself', async () => {
    const { client } = await atHome();
    await client.tap('BtnPostWar');
    await client.see('断桅哨站Lv.1（1/3）');
    // A level 1 post is defended by 12 + 3 × 0 = 12 armies, which the other side's count repeats.
    expect([findAll('加入').length, client.read('Defender')]).toEqual([
      1,
      expect.stringMatching(/^掠食虫群 参与人数： 12\/50/),
    ]);
    await client.tap('加入');
    await client.tap('点击进入战场');
    await client.see(ROOM);
    // A camp war has no legion skill, so that slot must not be found.
    expect([client.read('Attacker'), client.find('LegionSkillItem')]).toEqual([
      expect.stringMatching(/^人类联军 \d+\/50 人/),
      undefined,
    ]);

    await client.tap('PersonalSkillItem');
    await client.tap('精确制导 Lv.1');
    await client.tap('确定');
    expect(client.sent(RoutoType.OutBattleSkillLevelUp)).toEqual([{ skillId: 6, typeValue: { campWarId: 1 } }]);
    expect(client.read('PersonalSkillItem')).toBe('Lv.1 个人');

    const before = client.read('Attacker');
    // Half of the phase must already bring a change in the attending camp's numbers; the second
    // half starts the battle.
    await client.turnClock(READY / 2);
    expect(client.read('Attacker')).not.toBe(before);
    await client.turnClock(READY / 2);
    await client.until(() => SceneMgr.IsBattleScene());
  });

  it('shows who joins also to a commander who only looks on', async () => {
    const { client, onServer } = await atHome();
    await client.tap('BtnPostWar');
    await client.see('断桅哨站Lv.1（1/3）');
    const before = client.read('Attacker');
    await onServer(({ step }) => {
      const war = namedWar(step, BattleWarType.CAMP_WAR, 1);
      // Nine bots join while the player stays outside, so the change must reach him without his
      // being a member.
      for (const { uid } of botCards(step).slice(-9)) enlist(step, war, BattleCamp.LEFT, uid);
    });
    await client.until(() => client.read('Attacker') !== before);
  });

  // The first two cases start alike, but only the first is short of gems, and its tip shows that
  // gems are reported before rank.
  it.each([
    { lacking: 'gems', postId: 301, commands: [], tip: '蓝晶不足' },
    { lacking: 'rank', postId: 301, commands: [], tip: /^军衔不够/ },
    { lacking: 'insects', postId: 301, commands: [RANK_5], tip: '这座哨站已在人类手中' },
  ])('is not started without $lacking', async ({ lacking, postId, commands, tip }) => {
    const { client, onServer } = await atHome(...commands);
    // Withholds all but 49 gems, one less than the price of 50.
    if (lacking === 'gems')
      await onServer((ctx) =>
        withhold(ctx, [resourceGoods(ResourceId.BLUE_GEM, ctx.player.resources[ResourceId.BLUE_GEM].cur - 49)]),
      );
    UIManager.showHoverPanel(UIPanelType.OccupyPostPanel, postId);
    await client.tap('发起战争');
    // The refusal comes from the client: a tip appears and no request is sent.
    expect([client.tips.at(-1), client.sent(RoutoType.PostWarCreateWar)]).toEqual([expect.stringMatching(tip), []]);
  });

  it('is started at its post after a question, and listed there without a link', async () => {
    const { client } = await atHome(RANK_5);
    UIManager.showHoverPanel(UIPanelType.OccupyPostPanel, POST);
    await client.see('进行中的战争 1/3');
    await client.tap('发起战争');
    await client.see(/^花费 50 蓝晶/);
    await client.tap('确定');
    await client.see('进行中的战争 2/3');
    // Starting the war also joins it, so one row reads as joined. The place needs no link here, as
    // the panel is already that of the post.
    expect([client.tips.at(-1), findAll('已加入').length, client.find('MapItemLink')]).toEqual([
      '宣战成功，战争即将打响',
      1,
      undefined,
    ]);
  });
});
