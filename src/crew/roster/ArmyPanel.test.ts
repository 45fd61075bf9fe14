/*
 * Runs ArmyPanel in a headless client and checks what a player would see in each of its modes: the
 * own heroes, the catalogue, a recruit pool and the choice for a training seat. `openRoster`
 * prepares the common state, with five owned heroes of whom one is training, and returns helpers
 * that read the list afresh. The tests then tap, hold or drag, and compare the order of ids, the
 * texts on cards and the recorded events. Expected orders depend on the levels, the lineup and the
 * seats set up there.
 */
import { describe, expect, it } from 'vitest';
import { finger } from '@/engine/headless';
import { AmryShowingPanelType } from '@/runtime/config/ClientEnum';
import { HeroTrainCell, HeroTrainWay, LineupType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { ModelMgr } from '@/runtime/ModelMgr';
import { caption } from '@/runtime/text';
import { ArmyItem, heroLook, heroRows, HeroText } from '@/ui/hero';
import { UIManager } from '@/ui/UIManager';
import { WidgetText } from '@/ui/WidgetText';
import { seatHero, startTraining } from '@server/features/crew/college/training';
import { openCollege } from '@testing/features/college';
import { CREW, startCrewClient, STRANGER } from '@testing/features/crewClient';
import { ArmyPanel, type ArmyPanelParam } from './ArmyPanel';
import { RosterText } from './RosterText';

const { normalShield, normalMedic, rareGunner, legendMedic, epicRaider } = CREW;
const { Recruit, Training } = AmryShowingPanelType;
/**
 * The condition that keeps an entry of the recruit pool locked in the test below.
 */
const LOCKED = 503;

async function openRoster(param?: ArmyPanelParam) {
  const crew = await startCrewClient();
  const { client } = crew;
  // Levels 9 and 4 put these two apart from the rest, which the orders by level rely on.
  await crew.changeHero(normalShield, { level: 9 });
  await crew.changeHero(rareGunner, { level: 4 });
  await crew.game.reconnect(() =>
    crew.game.withPlayer((ctx) => {
      // The steps build on one another: the college is open before a hero is seated, and he sits
      // before his training starts.
      openCollege(ctx);
      seatHero(ctx, epicRaider, HeroTrainCell.ONE);
      startTraining(ctx, epicRaider, HeroTrainWay.NORMAL);
    }),
  );
  // The seat that the training choice fills. Seat ONE is already taken by the training hero.
  ModelMgr.MilitaryCcollegeModel.setPutCrewSeatID(HeroTrainCell.THREE);
  // Another lineup than the normal one is in use, while the first test expects the order to follow
  // the normal one.
  ModelMgr.PlayerModel.setUsingLineupId(LineupType.ARENA);
  UIManager.showPanel(UIPanelType.ArmyPanel, param);
  const panel = (await client.see('ArmyPanel')).requireComponent(ArmyPanel);
  // A function and not a list, because rows are reused and sorted anew; cards fetched before a tap
  // may show other heroes after it.
  const cards = () => panel.list.rows.map(({ node }) => node.requireComponent(ArmyItem));
  const cardOf = (heroId: number) => {
    const card = cards().find((each) => each.getData().HeroID === heroId);
    // Only heroes with a row at the moment can be found. Throwing names the missing id, where an
    // undefined card would fail later and less clearly.
    if (!card) throw new Error(`No card shows hero ${heroId}`);
    return card;
  };
  const hold = async (heroId: number, seconds: number) => {
    finger.down(cardOf(heroId).node);
    await client.play(seconds);
    finger.up();
    // Plays on after the release, so that its effects have happened before a test looks.
    await client.play();
  };
  // Read from the data and not from the rows, so it also covers heroes who have no card at the
  // moment.
  const order = () => panel.list.getDataList().map(({ data }) => data.heroId);
  return { ...crew, panel, cards, cardOf, hold, order, textsOf: (heroId: number) => client.texts(cardOf(heroId).node) };
}

describe('the own heroes', () => {
  it('follow the normal lineup in every order, and each toggle keeps its own direction', async () => {
    const { client, order } = await openRoster();
    // legendMedic is left out, since he stays in front in every order.
    const byName = [normalShield, normalMedic, rareGunner, epicRaider].sort(
      (a, b) => (heroRows(a).hero?.nameSort ?? 0) - (heroRows(b).hero?.nameSort ?? 0),
    );
    // The list opens with falling levels: 9, then 4, then the two heroes whose level was not
    // changed.
    expect(order()).toEqual([legendMedic, normalShield, rareGunner, epicRaider, normalMedic]);
    // The first tap on the level toggle reverses it, as it was already in use. Quality starts
    // falling, and a second tap on the name reverses the names. The last tap returns to levels and
    // finds them still rising: changing to another toggle does not reverse it.
    const steps = [
      ['等级', [epicRaider, normalMedic, rareGunner, normalShield]],
      ['品质', [epicRaider, rareGunner, normalShield, normalMedic]],
      ['名称', byName],
      ['名称', byName.toReversed()],
      ['等级', [epicRaider, normalMedic, rareGunner, normalShield]],
    ] as const;
    for (const [toggle, others] of steps) {
      await client.tap(toggle);
      expect(order()).toEqual([legendMedic, ...others]);
    }
  });

  it('are filtered by troops and quality once that is confirmed, and a mark tells of it', async () => {
    const { client, order } = await openRoster();
    const filter = async (key: WidgetText, ...options: string[]) => {
      await client.tap('筛选');
      for (const option of [...options, caption(key)]) await client.tap(option, await client.see('ChooseArmyView'));
      // Sorted, because only who is listed matters here and not the order.
      return {
        heroes: order().sort(),
        marked: !!client.find('FilterMark'),
        empty: !!client.find(caption(HeroText.NoHeroes)),
      };
    };
    const all = { heroes: Object.values(CREW), marked: false, empty: false };
    expect(await filter(WidgetText.FilterCancel, '装甲')).toEqual(all);
    // Confirming with no further tap lists everybody, so the option tapped before the cancel was
    // not kept.
    expect(await filter(WidgetText.FilterConfirm)).toEqual(all);
    // Options start switched on and a tap switches them off. Without 辅助 both medics go, and
    // without A级 epicRaider goes, which leaves two.
    expect(await filter(WidgetText.FilterConfirm, '辅助', 'A级')).toEqual({
      heroes: [normalShield, rareGunner],
      marked: true,
      empty: false,
    });
    // Confirmed choices carry over. With these two troops switched off as well nobody is left, and
    // the empty notice appears.
    expect(await filter(WidgetText.FilterConfirm, '装甲', '火力')).toEqual({ heroes: [], marked: true, empty: true });
    // Tapping all four again switches them back on, and the mark disappears.
    expect(await filter(WidgetText.FilterConfirm, '装甲', '火力', '辅助', 'A级')).toEqual(all);
  });

  it('open their page on a tap, and lose the mark of the new there', async () => {
    const { client, cardOf, textsOf } = await openRoster();
    expect(textsOf(legendMedic)).toContain('已上阵');
    expect(textsOf(rareGunner)).toEqual(['考尔', 'Lv.4', '新']);
    expect(client.find('LineupPoint')).toBeDefined();
    await client.tap(cardOf(rareGunner).node);
    // Moves the page on to the next hero of the list, who after rareGunner is epicRaider. Both
    // have then been seen, so both lose the mark while the other two keep it.
    await client.tap('BtnRight', await client.see('HeroDetailPanel'));
    await client.tap('BtnBack');
    const isNew = (heroId: number) => textsOf(heroId).includes('新');
    expect([normalShield, rareGunner, epicRaider, normalMedic].map(isNew)).toEqual([true, false, false, true]);
  });

  it('open nothing on a long press or a scroll', async () => {
    const { client, hold, cardOf } = await openRoster();
    const [taps, presses] = [
      client.record(CustomEvents.ArmyPanelClickArmy),
      client.record(CustomEvents.ArmyPanelLongPressArmy),
    ];
    // Held for 1.5 seconds it counts as a long press, and the release adds no tap.
    await hold(rareGunner, 1.5);
    await client.drag(cardOf(rareGunner).node, { by: { x: 0, y: 60 } });
    await client.play(1);
    expect([taps.length, presses.length, client.find('HeroDetailPanel')]).toEqual([0, 1, undefined]);
    // At 1.4 seconds it is still a tap, so the limit lies between the two durations.
    await hold(rareGunner, 1.4);
    expect([taps.length, presses.length]).toEqual([1, 1]);
  });
});

describe('the catalogue', () => {
  it('lists everybody with the owned first, and leads back to the own heroes', async () => {
    const { client, order, cards } = await openRoster();
    const closings = client.record(CustomEvents.MCEventClosedArmyPanel);
    await client.tap('图鉴');
    expect([order().length, client.find('等级'), client.find('布阵')]).toEqual([55, undefined, undefined]);
    // Here the highest quality comes first; the tap on the toggle below reverses the owned heroes,
    // who still precede all others.
    expect(order().slice(0, 5)).toEqual([legendMedic, epicRaider, rareGunner, normalShield, normalMedic]);
    await client.tap('品质');
    expect(order().slice(0, 5)).toEqual([normalShield, normalMedic, rareGunner, epicRaider, legendMedic]);
    const marks = cards().map((card) => client.texts(card.node).filter((text) => /未获得|新|已上阵/.test(text)));
    // The slice spans the border: indices 3 and 4 are the last owned heroes, 5 and 6 the first
    // missing ones. Even legendMedic, who is in the lineup, has no mark here.
    expect(marks.slice(3, 7)).toEqual([[], [], ['未获得'], ['未获得']]);

    await client.tap('BtnBack');
    // The first step back only leaves the catalogue. The panel stays open, so no closing is
    // reported, and the former order by level is back.
    expect([order(), closings]).toEqual([[legendMedic, normalShield, rareGunner, epicRaider, normalMedic], []]);
    // Sorting the catalogue must leave no helper field behind in the player's own hero data.
    expect(Object.values(ModelMgr.PlayerModel.getHeroData()).some((hero) => 'sortFirstFlag' in hero)).toBe(false);
    await client.tap('BtnBack');
    // Closed without a choice, the event carries false; the training test at the end expects true.
    expect([client.find('ArmyPanel'), closings]).toEqual([undefined, [false]]);
  });

  it('reuses a few cards for all heroes, and keeps its place while a hero is read', async () => {
    const { client, panel, cards, order } = await openRoster();
    await client.tap('图鉴');
    panel.list.scrollView.scrollTo({ y: Infinity });
    await client.play();
    // Far fewer nodes than the 55 heroes prove that the rows are reused.
    expect(panel.list.content.children.length).toBeLessThan(25);
    // A reused card has to show the hero at its present index, not the one it was first filled
    // with.
    for (const card of cards()) expect(client.texts(card.node)).toContain(heroLook(order()[card.index] ?? 0).name);

    const { offset } = panel.list.scrollView;
    const lastName = heroLook(order().at(-1) ?? 0).name;
    await client.tap(lastName);
    // The last of the catalogue is not owned, and his page opens all the same.
    expect(client.texts(await client.see('HeroDetailPanel'))).toEqual(expect.arrayContaining([lastName, '未获得']));
    await client.tap('BtnBack');
    expect(panel.list.scrollView.offset).toEqual(offset);
  });
});

it('shows a pool without levels: the unlocked first and bare, the locked with the way to get them', async () => {
  // Without further arguments `unlockId` is empty, which makes an entry unlocked. The text is the
  // hint that a locked card shows.
  const entry = (id: number, ...unlockId: number[]) => ({ reward: { id }, unlockId, text: RosterText.Catalogue });
  // The locked entry is passed first, so the expected order can only come from sorting.
  const { order, textsOf } = await openRoster({ type: Recruit, data: [entry(legendMedic, LOCKED), entry(STRANGER)] });
  expect(order()).toEqual([STRANGER, legendMedic]);
  expect(order().map(textsOf)).toEqual([['阿玛妮'], ['图鉴', '韩知夏']]);
});

describe('the choice for a training seat', () => {
  it('is announced with its mode as the guide value', async () => {
    const { client } = await startCrewClient();
    const values: unknown[] = [];
    // Registered before the panel is opened, or its announcement would be missed.
    EventMgr.on(CustomEvents.PanelShow, (panel) => values.push(panel.getGuideValue()), client);
    UIManager.showPanel(UIPanelType.ArmyPanel, { type: Training });
    await client.see('ArmyPanel');
    expect(values).toEqual([Training]);
  });

  it('takes one hero who does not train yet, until the list is drawn again', async () => {
    const { client, panel, cards, cardOf, textsOf } = await openRoster({ type: Training });
    const choice = () => ({
      marked: cards().flatMap((card) => (card.ImgSelected.active ? [card.getData().HeroID] : [])),
      count: panel.trainingCount.plainText.slice(-3),
      closed: panel.trainingOK.closed,
    });
    const nobody = { marked: [], count: '0/1', closed: true };
    expect([choice(), textsOf(epicRaider).at(-1)]).toEqual([nobody, '训练中']);
    await client.tap(cardOf(rareGunner).node);
    expect(choice()).toEqual({ marked: [rareGunner], count: '1/1', closed: false });
    await client.tap(cardOf(epicRaider).node);
    // Tapping a hero in training brings up the tip and also drops the choice made before.
    expect([choice(), client.tips]).toEqual([nobody, [caption(RosterText.AlreadyTraining)]]);
    await client.tap(cardOf(rareGunner).node);
    // Sorting draws the list again, which clears the choice.
    await client.tap('名称');
    expect(choice()).toEqual(nobody);
  });

  it('seats the tapped hero, not the one whom a long press showed, and still after a battle', async () => {
    const { client, panel, cardOf, hold } = await openRoster({ type: Training });
    const closings = client.record(CustomEvents.MCEventClosedArmyPanel);
    await client.tap(cardOf(rareGunner).node);
    // Opens the page of another hero; the choice must remain with rareGunner.
    await hold(normalMedic, 1.5);
    const page = await client.see('HeroDetailPanel');
    expect(client.texts(page)).toEqual(expect.arrayContaining(['陈小满', '已获得']));
    await client.tap('BtnBack', page);
    // Called directly to play the return from a battle, after which the choice must still hold.
    panel.onPanelReDisplay();
    await client.tap(panel.trainingOK.node);
    const seated = ModelMgr.MilitaryCcollegeModel.HeroTrainInfos[HeroTrainCell.THREE]?.heroId;
    // The chosen hero sits in the seat set by `openRoster`, the closing reports true, and the
    // panel is gone.
    expect([seated, closings, panel.isValid]).toEqual([rareGunner, [true], false]);
  });
});
