import { describe, expect, test } from 'vitest';
import { Button, centreOf, type Node } from '@/engine';
import { finger } from '@/engine/headless';
import { FunctionUnlockType as F, type FacilityType } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { RoutoType } from '@/runtime/net/RoutoType';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { StarshipError } from '@/starship/rules/StarshipError';
import { CommonDialogBox } from '@/ui/dialog/CommonDialogBox';
import { askToConfirm } from '@/ui/dialog/confirm';
import { UIManager } from '@/ui/UIManager';
import { UIText } from '@/ui/UIText';
import { loadContent } from '@content/load';
import { enterEmptyBattle } from '@testing/features/emptyBattle';
import { findAll } from '@testing/screen';
import { TestClient } from '@testing/TestClient';
import { GuidePanel } from './GuidePanel';
import { GuideTarget } from './GuideTarget';
import { ClickIncidentType } from './rules/guideEnums';

/** Outside of every dialog. */
const ASIDE = { x: 8, y: 375 };

const isKey = (node: Node) => node.getComponent(Button) !== null;

type Act = (client: TestClient) => Promise<unknown>;

/** What the player does by himself: at the steps that leave the screen to him, or before others can be done. */
type Deeds = Partial<Record<number, Act>>;

/** The keys that the line calls by name, though the next touch may not press them. */
function namedInVain(client: TestClient, { step, DialogPart1 }: GuidePanel): string[] {
  if (!step || step.clickIncident === ClickIncidentType.Blank) return [];
  const line = client.texts(DialogPart1.node).join();
  const names = [...line.matchAll(/“(.+?)”/g)].map(([, name = '']) => name);
  return names.filter((name) => {
    const keys = findAll(name, UIManager.uiPanelManager.node).flatMap(({ lineage }) => lineage.filter(isKey));
    const lit = new GuideTarget(step.target).keys;
    return keys.length > 0 && !keys.some((key) => lit.includes(key));
  });
}

/** Does what the guide says until its group has ended, and returns the steps seen. */
async function follow(client: TestClient, deeds: Deeds = {}): Promise<number[]> {
  const seen: number[] = [];
  const panel = (await client.see('GuidePanel')).requireComponent(GuidePanel);
  const ended = client.record(CustomEvents.FinishedGuide);
  while (!ended.length) {
    const { id = 0, clickIncident, target } = panel.step ?? {};
    seen.push(id);
    if (clickIncident !== ClickIncidentType.Blank) await deeds[id]?.(client);
    if (target) await client.until(() => panel.content.visible, `the target of step ${id}, ${target}`);
    await client.play(3);
    expect(namedInVain(client, panel), `what step ${id} asks for`).toEqual([]);
    if (clickIncident === ClickIncidentType.Blank) {
      await deeds[id]?.(client);
    } else {
      await client.tap(clickIncident === ClickIncidentType.SwallowTouches ? 'Light' : 'DialogPart1');
    }
    await client.until(() => ended.length > 0 || panel.step?.id !== id, `the end of step ${id}`);
  }
  return seen;
}

const tap =
  (...targets: string[]): Act =>
  async (client) => {
    for (const target of targets) await client.tap(target);
  };

const unlock =
  (id: F): Act =>
  async (client) => {
    client.server.console.run(`open ${id}`);
    await client.see('FunctionUnlockPanel');
  };

const build =
  (facility: FacilityType): Act =>
  async (client) => {
    client.server.console.run(`facility ${facility}`);
    await client.see('FunctionUnlockPanel');
  };

const beforeDungeon = (number: string) => tap('BtnDungeonPanel', number);

const fight =
  (number: string): Act =>
  async (client) => {
    await beforeDungeon(number)(client);
    await client.tap('BtnFight');
    await client.tap('BtnSettle');
  };

const outgrowDock: Act = async (client) => {
  client.server.switches.refuse(RoutoType.Upgrade, StarshipError.FortressOutgrown);
  await tap('舰桥', '升级')(client);
};

interface Case {
  group: number;
  steps: number;
  commands?: string[];
  begin: Act;
  deeds?: Deeds;
}

const settle: Act = async (client) => {
  await client.tap('BtnSettle');
};

const CASES: Case[] = [
  { group: 103, steps: 5, commands: ['give equip 10001'], begin: async () => {}, deeds: { 10305: tap('BtnBack') } },
  { group: 104, steps: 3, begin: tap('BtnRecruit') },
  {
    group: 106,
    steps: 2,
    commands: ['facility 201', 'level 3', 'road 103'],
    begin: async (client) => {
      await fight('1-4')(client);
      await client.tap('返回');
      await client.tap('BtnBack');
      await client.tap('Barracks');
    },
  },
  {
    group: 107,
    steps: 6,
    commands: ['road 111', 'crew 5'],
    begin: beforeDungeon('1-11'),
    deeds: { 10706: (client) => client.drag('LineupItem', 'Cell1') },
  },
  { group: 109, steps: 5, begin: unlock(F.RESOURCE_COLLECT) },
  { group: 110, steps: 3, commands: ['open 2'], begin: tap('BtnArena'), deeds: { 11003: tap('BtnBack') } },
  { group: 111, steps: 5, begin: unlock(F.LEGION), deeds: { 11105: async () => finger.tap(ASIDE) } },
  // A key of the lode reaches into the light around the fortress.
  {
    group: 112,
    steps: 10,
    begin: unlock(F.WORLD),
    deeds: {
      11207: async (client) => {
        const { x, y, width, height } = (await client.see('BtnCheck')).worldBox;
        finger.tap({ x: x + width - 8, y: y + height / 2 });
      },
    },
  },
  { group: 113, steps: 4, commands: ['road 101'], begin: tap('BtnTroops') },
  { group: 114, steps: 4, commands: ['campaign 2', 'level 10', 'open 8'], begin: tap('BtnHandle', 'BtnCampaign') },
  {
    group: 115,
    steps: 4,
    commands: ['campaign 2', 'level 10', 'open 8', 'crew 5'],
    begin: tap('BtnHandle', 'BtnCampaign', 'BtnStart'),
  },
  // Whoever only taps on, with his thumb on the key that costs, starts nothing.
  {
    group: 116,
    steps: 9,
    begin: build(202),
    deeds: { 11609: async (client) => finger.tap(await client.see('BtnTraining')) },
  },
  { group: 117, steps: 2, begin: build(304) },
  { group: 118, steps: 3, commands: ['road 104', 'crew 5', 'exp 2000000'], begin: fight('1-5') },
  { group: 119, steps: 2, commands: ['road 104'], begin: beforeDungeon('1-5'), deeds: { 11902: tap('BtnBack') } },
  { group: 120, steps: 2, commands: ['road 105'], begin: beforeDungeon('1-6') },
  { group: 122, steps: 5, commands: ['facility 302', 'open 11'], begin: tap('BtnExplore') },
  {
    group: 123,
    steps: 7,
    commands: ['facility 202', 'open 13'],
    begin: tap('BtnTroops', 'ArmyItem', '基因优化'),
    deeds: { 12307: tap('替换', 'BtnBack') },
  },
  { group: 124, steps: 3, commands: ['road 116', 'crew 5'], begin: beforeDungeon('1-16') },
  { group: 125, steps: 3, commands: ['open 5'], begin: tap('BtnMilitaryRank') },
  {
    group: 1001,
    steps: 4,
    commands: ['open 4', 'give resource 5 90000', 'give resource 6 90000'],
    begin: outgrowDock,
    deeds: { 100104: tap('BtnBack') },
  },
];

const leg = (first: number, count: number) => Array.from({ length: count }, (_, index) => first + index);

const place =
  (cell: string): Act =>
  (client) =>
    client.drag('LineupItem', cell);

test('group 11 leads from the home screen to the second dungeon, past an officer put in another’s place', async () => {
  const { client } = await TestClient.enter({ commands: ['guide 11'] });
  const placeBoth: Act = async (client) => {
    await tap('BtnGoto')(client);
    await place('Cell1')(client);
    await tap('BtnBack')(client);
  };
  const seen = await follow(client, { 1112: settle, 1603: place('Cell2'), 1606: placeBoth });
  expect(seen).toEqual([
    ...leg(1101, 12),
    ...leg(1201, 6),
    ...leg(1301, 8),
    ...leg(1401, 9),
    ...leg(1501, 4),
    ...leg(1601, 11),
  ]);
});

test.each(CASES)('group $group leads to its end', async ({ group, steps, commands = [], begin, deeds }) => {
  const { client } = await TestClient.enter({ commands: [`guide ${group}`, ...commands] });
  await begin(client);
  expect(await follow(client, deeds)).toEqual(Array.from({ length: steps }, (_, index) => group * 100 + index + 1));
});

const stepNow = () => UIManager.GuideManager.node.requireComponent(GuidePanel).step?.id;

describe('before a fight the guide only advises', () => {
  test.each([
    { number: '1-5', other: '1-6', group: 119, road: 104 },
    { number: '1-6', other: '1-7', group: 120, road: 105 },
    { number: '1-11', other: '1-12', group: 107, road: 111 },
    { number: '1-16', other: '1-15', group: 124, road: 116 },
  ])('who comes to $number to fight may do so, and hears no more of it', async ({ number, other, group, road }) => {
    const { client } = await TestClient.enter({ commands: [`guide ${group}`, `road ${road}`, 'crew 5'] });
    await beforeDungeon(number)(client);
    await client.see('GuidePanel');
    await client.play(0.5);
    finger.tap(await client.see('BtnFight'));
    for (const key of ['BtnSettle', '返回', other]) {
      await client.tap(key);
      expect(UIManager.GuideManager.IsGuiding).toBe(false);
    }
  });

  test('no second half of a double tap begins it', async () => {
    const { client } = await TestClient.enter({ commands: ['guide 119', 'road 104', 'crew 5'] });
    await beforeDungeon('1-4')(client);
    const place = centreOf((await client.see('BtnFight')).worldBox);
    await client.tap('BtnClose');
    await client.play(1);
    // What opens the start panel, such as a plan's key, may lie there.
    finger.tap(place);
    EventMgr.emit(CustomEvents.SelectedWarRoomMapItem, 105);
    await client.play(0.2);
    finger.tap(place);
    await client.play(1);
    expect([SceneMgr.isInBattle, stepNow()]).toEqual([false, 11901]);
  });

  test('a touch beside its panel leads a line on, also on another dungeon', async () => {
    const { client } = await TestClient.enter({ commands: ['guide 124', 'road 116', 'crew 5'] });
    await beforeDungeon('1-16')(client);
    await client.see('GuidePanel');
    await client.play(3);
    finger.tap(await client.see('1-15'));
    await client.play(1);
    expect([stepNow(), client.read('StartFightPanel')]).toEqual([12402, expect.stringContaining('1-16')]);
  });

  test('a touch on its words presses nothing beneath them', async () => {
    const { client } = await TestClient.enter({ commands: ['guide 124', 'road 116', 'crew 5'] });
    await beforeDungeon('1-16')(client);
    for (const step of [12402, 12403, 12403]) {
      await client.play(3);
      await client.tap('DialogPart1');
      await client.play(1);
      expect([stepNow(), client.read('StartFightPanel')]).toEqual([step, expect.stringContaining('1-16')]);
    }
  });

  test('whoever arranges his officers already hears no more of how to', async () => {
    const { client } = await TestClient.enter({ commands: ['guide 107', 'road 111', 'crew 5'] });
    await beforeDungeon('1-11')(client);
    for (const key of ['BtnFormation', 'DialogPart1', 'DialogPart1', 'BtnEdit']) {
      await client.tap(key);
      await client.play(1);
    }
    expect(stepNow()).toBe(10705);
    await client.drag('阿伦', 'Cell1');
    await client.play(1);
    expect(UIManager.GuideManager.IsGuiding).toBe(false);
  });

  test('what comes by itself meanwhile, a reward or a battle, is no answer', async () => {
    const { client } = await TestClient.enter({ commands: ['guide 120', 'road 105', 'crew 5'] });
    await beforeDungeon('1-6')(client);
    await client.see('GuidePanel');
    UIManager.showHoverPanel(UIPanelType.RewardInfoPanel, []);
    await client.tap('BtnDone');
    const leave = await enterEmptyBattle(client);
    await leave();
    await client.see('StartFightPanel');
    expect(await follow(client)).toEqual([12001, 12002]);
  });
});

describe('whoever taps on', () => {
  const tapOn = async (client: TestClient) => {
    for (let taps = 0; taps < 8; taps++) {
      finger.tapAgain();
      await client.play(0.25);
    }
  };

  test('is heard by a line that comes up there, once he has seen it', async () => {
    const { client } = await TestClient.enter({ commands: ['guide 104'] });
    await client.tap('BtnRecruit');
    await client.see('旧舰队的人还睡在休眠舱里。');
    await tapOn(client);
    expect(stepNow()).toBeGreaterThan(10401);
  });

  test.each([
    { dungeon: 102, commands: ['guide 11', 'road 101'], hand: 1611 },
    { dungeon: 112, commands: ['guide 107', 'road 111', 'crew 5'], hand: 10702 },
  ])('means no key that comes beneath it, such as the one that begins dungeon $dungeon', async (road) => {
    const { client } = await TestClient.enter({ tables: await fromStep(1610), commands: road.commands });
    // It lies where the key that begins the fight will be, as a plan's does.
    await client.tap('BtnDungeonPanel');
    EventMgr.emit(CustomEvents.SelectedWarRoomMapItem, road.dungeon);
    await tapOn(client);
    expect([stepNow(), SceneMgr.isInBattle]).toEqual([road.hand, false]);
  });

  test('presses a key that he has only just missed', async () => {
    const { client } = await TestClient.enter({ commands: ['guide 120', 'road 105', 'crew 5'] });
    await beforeDungeon('1-6')(client);
    const { x, y, height } = (await client.see('BtnFight')).worldBox;
    await client.play(0.6);
    finger.tapAgain({ x: x - 8, y: y + height / 2 });
    await client.play(0.3);
    finger.tapAgain({ x: x + 8, y: y + height / 2 });
    await client.see('BtnSettle');
  });
});

describe('who knows what he wants need not hear the guide out', () => {
  test('any officer will do where it shows the first', async () => {
    const { client } = await TestClient.enter({ commands: ['guide 113', 'road 101', 'crew 3'] });
    await client.tap('BtnTroops');
    await client.see('GuidePanel');
    await client.play(0.5);
    const cards = () => client.find('ArmyPanel')?.findAll((node) => node.name === 'ArmyItem');
    finger.tap(await client.until(() => cards()?.[1], 'a second card'));
    await client.see('装备不会自己穿上，到这一页来挑。');
  });

  test('any lode will do where it speaks of them all', async () => {
    const { client } = await TestClient.enter({ commands: ['guide 109'] });
    await unlock(F.RESOURCE_COLLECT)(client);
    await tap('BtnClose', 'Light')(client);
    await client.see('FortressPanel');
    await client.play(0.5);
    finger.tap(await client.see('Cell5'));
    await client.tap('BtnClose', await client.see('FortressResDetailPanel'));
    await client.see('那边还有一片能源区。');
  });

  test('a key counts also where its place is named', async () => {
    const { client } = await TestClient.enter({ commands: ['guide 104'] });
    await client.tap('BtnRecruit');
    await client.see('GuidePanel');
    await client.play(0.5);
    finger.tap(await client.see('招募一次'));
    await client.until(() => !UIManager.GuideManager.IsGuiding, 'the end of the guide');
    await client.see('RecruitGetCrewPanel');
  });

  test('the plan’s line leads him past the steps to its dungeon', async () => {
    const { client } = await TestClient.enter({ tables: await fromStep(1106), commands: ['guide 11'] });
    await client.see('GuidePanel');
    await client.play(0.5);
    finger.tap(await client.see('mainPlanPart'));
    await client.until(() => stepNow() === 1111, 'the step about the fight');
    await client.play(0.5);
    finger.tap(await client.see('BtnFight'));
    await client.see('BtnSettle');
  });
});

/** The tables of a guide whose group 11 begins with this step. */
async function fromStep(first: number) {
  const { guideContentCfg, guideCfg } = await loadContent();
  const steps = Object.entries(guideContentCfg).filter(([, step]) => step.guideGroupId !== 11 || step.guideId >= first);
  const guideNum = steps.filter(([, step]) => step.guideGroupId === 11).length;
  return {
    guideContentCfg: Object.fromEntries(steps),
    guideCfg: { ...guideCfg, 11: { ...guideCfg[11], guideNum } },
  };
}

describe('what is told of another screen waits for it', () => {
  const LINE = '新阶段的第一件：让科菲上阵。';

  /** At home, where the plan's line claims what the task panel does. The guide goes on at the first popup of rewards. */
  async function claimAtHome(...keys: string[]) {
    const commands = ['guide 11', 'road 101', 'facility 102'];
    const { client } = await TestClient.enter({ tables: await fromStep(1504), commands });
    await tap(...keys)(client);
    return client;
  }

  test('also after a double tap on the way there', async () => {
    const client = await claimAtHome('mainPlanPart', 'mainPlanPart', 'mainPlanPart', 'Light');
    await client.play(3);
    expect([stepNow(), client.find('DialogPart1')]).toEqual([1601, undefined]);
    await client.tapTwice('BtnTask');
    await client.see(LINE);
  });

  test('and for the plan of which it speaks', async () => {
    const client = await claimAtHome('mainPlanPart', 'mainPlanPart');
    // Such as a letter's, before he has claimed what the stage pays.
    UIManager.showHoverPanel(UIPanelType.RewardInfoPanel, []);
    await tap('Light', 'BtnTask')(client);
    await client.play(3);
    expect([stepNow(), client.find('DialogPart1')]).toEqual([1601, undefined]);
    await tap('BtnGetChapter', 'BtnDone')(client);
    await client.see(LINE);
  });

  test('in every group, but for a part that the screen lacks', async () => {
    const { guideCfg, guideContentCfg, guideApertureCfg } = await loadContent();
    const isTold = ({ expressionId, trigger }: (typeof guideContentCfg)[number]) => {
      const { clickIncident, target } = guideApertureCfg[expressionId] ?? {};
      return trigger === '' && target && clickIncident === ClickIncidentType.GotoNextStep;
    };
    // All of them in a row, at home.
    const steps = Object.entries(guideContentCfg)
      .filter(([id, step]) => id === '1101' || isTold(step))
      .map(([id, step]) => [id, { ...step, guideGroupId: 11, time: 0.1 }]);
    const tables = {
      guideContentCfg: Object.fromEntries(steps),
      guideCfg: { 11: { ...guideCfg[11], guideNum: steps.length } },
      guideApertureCfg: { ...guideApertureCfg, 1302: { ...guideApertureCfg[1302], target: 'MainUI/Nothing' } },
    };
    const { client } = await TestClient.enter({ tables, commands: ['guide 11'] });
    const said = new Set<number | undefined>();
    await client.until(() => {
      if (client.find('DialogPart1')) said.add(stepNow());
      return !UIManager.GuideManager.IsGuiding;
    });
    expect([...said]).toEqual([1101, 1302]);
  });
});

/** Off his way: the guide wants an officer placed, and he has gone home instead. */
async function goAstray(...groups: number[]) {
  const commands = ['road 101', ...groups.map((group) => `guide ${group}`)];
  const { client } = await TestClient.enter({ tables: await fromStep(1603), commands });
  UIManager.showPanel(UIPanelType.LineUpPanel);
  await client.see('SkipPart');
  await client.play(3);
  await client.tap('BtnBack');
  return client;
}

describe('who leaves the screen that a step is about', () => {
  test('may decline every question but the one that she wants confirmed, however late that comes', async () => {
    const { client } = await TestClient.enter({
      commands: ['guide 1001', 'open 4', 'give resource 5 90000', 'give resource 6 90000'],
    });
    const declineAnother = async (meanwhile = () => {}) => {
      askToConfirm({ text: UIText.Owned, onConfirm: () => {} });
      meanwhile();
      await client.play(3);
      finger.tap(await client.see('BtnCancel'));
      await client.until(() => !client.find('CommonDialogBox'));
    };
    const release = client.traffic.hold();
    await outgrowDock(client);
    await declineAnother(release);
    await client.tap('BtnBack');
    await outgrowDock(client);
    await client.see('SkipPart');
    UIManager.node.getComponentsInChildren(CommonDialogBox).forEach((box) => box.onWayBack());
    await client.play(1);
    await declineAnother();
  });

  test('has new functions announced, and is led on from where he does what was wanted', async () => {
    const client = await goAstray(11);
    expect(client.find('SkipPart')).toBeUndefined();
    await unlock(F.ARENA)(client);
    await client.tap('BtnClose');

    UIManager.showPanel(UIPanelType.LineUpPanel);
    await place('Cell2')(client);
    await client.see('他就位了。往后来了新人，也在这里排。');
    await client.play(3);
    await tap('GuidePanel', 'Light', 'BtnDungeonPanel', '1-2')(client);
    expect(await follow(client)).toEqual([1610, 1611]);
  });

  test.each([
    ['after her line', true, []],
    ['before she has ended', false, []],
    ['though another lesson has come between', true, ['BtnRecruit', 'DialogPart1', 'DialogPart1', 'Light']],
  ])('finds no hand there again that he has followed %s', async (_, hearsLine, others) => {
    const client = await goAstray(11, 104);
    const openLineup = async () => {
      UIManager.showPanel(UIPanelType.LineUpPanel);
      await client.see('LineupItem');
    };
    await openLineup();
    await place('Cell2')(client);
    await client.play(3);
    if (hearsLine) await client.tap('DialogPart1');
    await client.play(1);
    finger.tap(await client.see('BtnBack'));
    for (const key of others) {
      await client.play(3);
      await client.tap(key);
    }
    await client.play(3);
    UIManager.toHomePanel();
    await openLineup();
    await client.play(1);
    expect([stepNow(), client.find('SkipPart')]).toEqual([1605, undefined]);
  });

  /** He has the first officer woken instead, of which another group speaks. */
  async function recruit() {
    const client = await goAstray(11, 104);
    await client.tap('BtnRecruit');
    await client.see('旧舰队的人还睡在休眠舱里。');
    return client;
  }

  test('hears of what he does instead, and then the rest of what he left', async () => {
    const client = await recruit();
    expect(await follow(client)).toEqual([10401, 10402, 10403]);
    UIManager.toHomePanel();
    UIManager.showPanel(UIPanelType.LineUpPanel);
    await client.see('火箭筒打得远，站后面就好。\n按住科菲，往右拖进空格子。');
    await place('Cell2')(client);
    await client.see('他就位了。往后来了新人，也在这里排。');
  });

  test('is free of both after a lost link', async () => {
    const client = await recruit();
    client.server.switches.dropLinks();
    await client.until(() => !UIManager.GuideManager.IsGuiding, 'the end of the guide');
    UIManager.showPanel(UIPanelType.LineUpPanel);
    await client.see('LineupItem');
    expect(UIManager.GuideManager.IsGuiding).toBe(false);
  });
});
