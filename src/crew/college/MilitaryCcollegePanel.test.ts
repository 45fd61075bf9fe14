import { describe, expect, it } from 'vitest';
import { byScience } from '@/crew/rules/heroProps';
import { RichText } from '@/engine';
import { finger } from '@/engine/headless';
import { HeroTrainCell, HeroTrainWay, PropType, ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ModelMgr } from '@/runtime/ModelMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { caption } from '@/runtime/text';
import { connect, onEvent } from '@/runtime/wiring';
import { ArmyItem } from '@/ui/hero';
import { CollegeTab } from '@/ui/home/CollegeTab';
import { UIManager } from '@/ui/UIManager';
import { WidgetText } from '@/ui/WidgetText';
import type { PlayerStep } from '@server/core';
import { seatHero, startTraining } from '@server/features/crew/college/training';
import { enterHome } from '@testing/enterHome';
import { openCollege } from '@testing/features/college';
import { CREW, startCrewClient } from '@testing/features/crewClient';
import { CollegeText } from './CollegeText';
import { MilitaryCcollegePanel } from './MilitaryCcollegePanel';

const { rareGunner, legendMedic, epicRaider } = CREW;
const { ONE, TWO, THREE } = HeroTrainCell;
const holding = (...texts: string[]) => expect.arrayContaining(texts);

interface Situation {
  /** The college's. */
  level?: number;
  visitor?: number;
  prepare?: (ctx: PlayerStep) => unknown;
}

async function open(tab: CollegeTab, { level = 1, visitor = 0, prepare }: Situation = {}) {
  const crew = await startCrewClient();
  const { game, client } = crew;
  // An optimisation would bring a word, and its tip.
  client.server.command(ModelMgr.PlayerModel.getMyUid(), 'activity 701 close');
  await game.reconnect(() =>
    game.withPlayer((ctx) => {
      openCollege(ctx, level);
      prepare?.(ctx);
    }),
  );
  ModelMgr.MilitaryCcollegeModel.setVisitHeroId(visitor);
  UIManager.showPanel(UIPanelType.MilitaryCcollegePanel, tab);
  const panel = (await client.see('MilitaryCcollegePanel')).requireComponent(MilitaryCcollegePanel);
  await client.play(0.3);
  async function run(...commands: string[]) {
    client.server.command(ModelMgr.PlayerModel.getMyUid(), ...commands);
    await client.play();
  }
  return { ...crew, panel, run };
}

function train(ctx: PlayerStep, heroId: number, cell: HeroTrainCell): void {
  seatHero(ctx, heroId, cell);
  startTraining(ctx, heroId, HeroTrainWay.NORMAL);
}

it('is announced with its tab as guide value, and forgets its visitor when it is left', async () => {
  const { client } = await startCrewClient();
  const announced: unknown[] = [];
  const stop = connect([onEvent(CustomEvents.PanelShow, (panel) => announced.push(panel.getGuideValue()))]);
  ModelMgr.MilitaryCcollegeModel.setVisitHeroId(epicRaider);
  UIManager.showPanel(UIPanelType.MilitaryCcollegePanel, CollegeTab.Optimization);
  const panel = (await client.see('MilitaryCcollegePanel')).requireComponent(MilitaryCcollegePanel);
  stop();
  expect([announced, panel.optimization.heroName.text]).toEqual([[2], '黑泽隼']);
  await client.tap('基因突破');
  expect([panel.getGuideValue(), panel.help.jumpId, panel.breach.heroName.text]).toEqual([2, 503, '黑泽隼']);
  await client.tap('BtnBack');
  expect(ModelMgr.MilitaryCcollegeModel.gettVisitHeroId()).toBe(0);
});

describe('the training tab', () => {
  it('selects the seat that the roster has filled, and the first occupied one when that is cleared', async () => {
    const { client, panel } = await open(CollegeTab.Training, { prepare: (ctx) => seatHero(ctx, rareGunner, TWO) });
    const selected = () => panel.training.seats.find(({ card }) => card.node.active && card.ImgSelected.active)?.SeatID;
    await client.tap('Seat1');
    await client.tap('取消');
    expect(selected()).toBe(TWO);
    for (const target of ['Seat3', '黑泽隼', caption(WidgetText.FilterConfirm)]) await client.tap(target);
    expect(selected()).toBe(THREE);
    await client.tap('BtnDelete', await client.see('Seat3'));
    expect(selected()).toBe(TWO);
    await client.tap('BtnDelete');
    await client.play(0.3);
    expect([client.find('开始训练'), panel.training.seatRow.y]).toEqual([undefined, 0]);
  });

  it('asks before gems are spent, counts the price down, and shows the risen hero', async () => {
    const { client, panel } = await open(CollegeTab.Training, { prepare: (ctx) => seatHero(ctx, rareGunner, ONE) });
    await client.tap(caption(CollegeText.DoubleWay));
    await client.tap('开始训练');
    await client.see(/5蓝晶/);
    expect(client.sent(RoutoType.TrainHero)).toEqual([]);
    await client.tap('确定');
    expect([client.texts(), client.find('BtnDelete')]).toEqual([holding('训练中', '4600', '40'), undefined]);
    await client.turnClock(190_000);
    await client.see('39', await client.see('BtnComplete'));
    await client.tap('BtnComplete');
    await client.see(/39蓝晶/);
    await client.tap('确定');
    expect(client.texts(panel.training.node)).toEqual(holding('Lv.5', '5/30', '2300', '开始训练'));
  });

  it('tells the share of a cancel, and sends none for a training that has ended meanwhile', async () => {
    const { client } = await open(CollegeTab.Training, { prepare: (ctx) => train(ctx, rareGunner, ONE) });
    await client.turnClock(3_600_000);
    await client.tap('取消');
    await client.see(/60%/);
    await client.turnClock(3_600_000);
    await client.tap('确定');
    expect([client.sent(RoutoType.Cancel), client.texts()]).toEqual([[], holding('开始训练')]);
  });

  it('does not ask to complete without the gems', async () => {
    const { client } = await open(CollegeTab.Training, {
      prepare(ctx) {
        train(ctx, rareGunner, ONE);
        ctx.player.resources[ResourceId.BLUE_GEM].cur = 39;
      },
    });
    await client.tap('BtnComplete');
    expect([client.tips, client.find('确定')]).toEqual([[caption(WidgetText.TooFewGems)], undefined]);
  });

  it('spends no second chip within half a second', async () => {
    const { client } = await open(CollegeTab.Training, { prepare: (ctx) => seatHero(ctx, rareGunner, ONE) });
    await client.tapTwice('特训', undefined, 0.4);
    expect(client.texts(await client.see('MemoryIC'))).toEqual(['1']);
    await client.play(0.5);
    await client.tap('特训');
    expect(client.sent(RoutoType.MCImmediateTrain)).toHaveLength(2);
  });

  it('does not complete a training by the second tap of the double one that starts it', async () => {
    const { client } = await open(CollegeTab.Training, { prepare: (ctx) => seatHero(ctx, rareGunner, ONE) });
    await client.tapTwice('开始训练');
    expect(client.find('CommonDialogBox')).toBeUndefined();
    await client.tap('BtnComplete');
    await client.see(/40蓝晶/);
  });

  it('shows no training that ended while the link was lost', async () => {
    const { client, game } = await open(CollegeTab.Training, { prepare: (ctx) => train(ctx, rareGunner, ONE) });
    await game.reconnect(() => client.server.switches.turnClock(7_200_000));
    expect([client.find('BtnComplete'), client.texts()]).toEqual([undefined, holding('Lv.4', '开始训练')]);
  });

  it('leaves the roster as it was on the way from there over a hero’s page', async () => {
    const { client } = await enterHome({ commands: ['facility 202'] });
    await client.tap('BtnTroops');
    await client.tap((await client.see('ArmyPanel')).requireComponent(ArmyItem).node);
    for (const target of ['训练', 'Seat1', '取消', 'BtnBack', 'BtnBack']) await client.tap(target);
    expect(client.texts(await client.see('ArmyPanel'))).toEqual(holding('图鉴', '布阵'));
  });
});

describe('the optimisation tab', () => {
  const genes = (curGroup: number, reservedGroup = {}, historyGroup = {}) => ({
    heroGene: { heroId: legendMedic, curGroup: byScience(() => curGroup), reservedGroup, historyGroup },
    mainProps: byScience(() => 120),
  });
  const { KINETIC_SCIENCE, ENERGY_SCIENCE } = PropType;
  const MIXED = { ...byScience(() => 5), [KINETIC_SCIENCE]: 8, [ENERGY_SCIENCE]: -2 };

  it('compares the waiting group, and keeps the old one without a word to the server', async () => {
    const { client, panel, changeHero } = await open(CollegeTab.Optimization);
    await changeHero(legendMedic, genes(5, MIXED));
    expect(client.texts(panel.optimization.values.node).slice(0, 12)).toEqual(
      [
        ['动力学', '125', '/132', '125+3'],
        ['能量学', '125', '/132', '125-7'],
        ['灵能学', '125', '/132', '125+0'],
      ].flat(),
    );
    await client.tap(caption(CollegeText.Keep));
    // He gains experience or troops, and the server still has the group.
    await changeHero(legendMedic, { level: 12 });
    expect([client.find('125+3'), client.find('替换'), client.sent(RoutoType.ReplaceGeneGroup)]).toEqual([
      undefined,
      undefined,
      [],
    ]);
  });

  it('pays once for a double tap, which takes no group unseen, and names what is short', async () => {
    const { client, panel } = await open(CollegeTab.Optimization);
    const key = await client.see('BtnOptimize');
    const risen = client.record(CustomEvents.ArmyHeadPropUp);
    await client.tapTwice(key);
    expect([client.texts(panel.optimization.consumption.node), risen]).toEqual([['5/5'], []]);
    await client.tapTwice('替换');
    expect([risen, client.find('替换')]).toEqual([[legendMedic], undefined]);
    for (const target of ['BtnOptimize', caption(CollegeText.Keep), 'BtnOptimize']) await client.tap(target);
    expect([key.gray, client.tips]).toEqual([true, ['基因图谱不足']]);
    expect(client.sent(RoutoType.GenerateGeneGroup)).toHaveLength(2);
  });

  it.each([
    { level: 1, bonus: 12, warning: /升级军事学院/ },
    { level: 60, bonus: 200, warning: /已臻完美/ },
  ])('warns at the cap of level $level', async ({ level, bonus, warning }) => {
    const { client, changeHero } = await open(CollegeTab.Optimization, { level });
    await changeHero(legendMedic, genes(bonus));
    await client.tap('BtnOptimize');
    await client.see(warning);
    expect(client.sent(RoutoType.GenerateGeneGroup)).toEqual([]);
    await client.tap('确定');
    await client.see('替换');
  });

  it('shows the best group before it restores it', async () => {
    const { client, changeHero } = await open(CollegeTab.Optimization);
    await changeHero(legendMedic, genes(0, {}, MIXED));
    await client.tap('恢复');
    const box = await client.see('MiliCollegeDialogBox');
    expect(client.texts(box).join(' ')).toMatch(/动力学 \d+\+8 能量学 \d+-2 灵能学 \d+\+5/);
    await client.tap('确定');
    expect(ModelMgr.PlayerModel.getHeroById(legendMedic)?.heroGene.curGroup).toEqual(MIXED);
  });
});

describe('the breakthrough tab', () => {
  it('leads from what is missing to the new cap', async () => {
    const { client, panel, changeHero, run } = await open(CollegeTab.Breach, { level: 40, visitor: epicRaider });
    const risen = client.record(CustomEvents.ArmyHeadPropUp);
    const { conditions, consumption, presentValues, actionKey } = panel.breach;
    expect(conditions.node.getComponentsInChildren(RichText).map(({ text }) => text)).toEqual([
      '<color=#F0354A>30</color>',
      '<color=#42F430>30</color>',
    ]);
    await client.tap('BtnBreach');
    await changeHero(epicRaider, { level: 30 });
    await run('give equip_material 104 15');
    expect([client.texts(consumption.node), actionKey.node.gray]).toEqual([['15/20'], true]);
    await client.tap('BtnBreach');
    await run('give equip_material 104 10');
    await client.tapTwice('BtnBreach');
    expect(client.tips).toEqual(['船员达到30级后才能突破', '精纯基因液不足', caption(CollegeText.BreachDone)]);
    expect([client.texts(presentValues.node), risen]).toEqual([
      ['等级上限', '35', '船员等级', '30', '士兵等级', '11'],
      [epicRaider],
    ]);

    await changeHero(epicRaider, { geneLevel: 7 });
    expect([client.find('BtnBreach'), client.texts()]).toEqual([undefined, holding(caption(CollegeText.TopGeneLevel))]);
  });

  it('keeps its hero while another tab chooses one', async () => {
    const { client, panel } = await open(CollegeTab.Breach, { visitor: epicRaider });
    const chosen = panel.breach.heroName.text;
    await client.tap('基因优化');
    await client.tap('LineupItem', panel.optimization.node);
    await client.tap('基因突破');
    expect(panel.breach.heroName.text).toBe(chosen);
  });

  it('is redrawn on coming back, and takes no late gene reply for a breakthrough', async () => {
    const { client, panel, changeHero } = await open(CollegeTab.Breach);
    await client.tap('基因优化');
    await changeHero(legendMedic, { level: 12 });
    finger.tap(await client.see('BtnOptimize'));
    panel.onToggleEventSwitchTab(2);
    expect([panel.breach.heroLevel.text, client.texts(panel.breach.strip.node)]).toEqual(['Lv.12', holding('12')]);
    await client.play();
    expect([client.sent(RoutoType.GenerateGeneGroup).length, client.tips]).toEqual([1, []]);
  });
});

it('counts on the ship to the training that ends first, and rests when all have ended', async () => {
  const { client, player, run } = await enterHome({ commands: [`give hero ${rareGunner}`] });
  const bar = () => client.read('MilitaryCcollegeStateBar');
  async function whileAway(work: (ctx: PlayerStep) => void, ms: number) {
    const logins = client.record(CustomEvents.RoleDataTaken);
    client.server.switches.dropLinks();
    client.server.withPlayer(player.uid, work);
    client.server.switches.turnClock(ms);
    await client.until(() => logins.length, 'the client to come back');
    await run();
  }
  expect(bar()).toBe('');
  await whileAway((ctx) => {
    openCollege(ctx);
    train(ctx, legendMedic, THREE);
  }, 1_830_000);
  await whileAway((ctx) => train(ctx, rareGunner, ONE), 0);
  expect(bar()).toMatch(/^01:29:/);
  await whileAway(() => {}, 7_200_000);
  expect(bar()).toBe('空闲');
});
