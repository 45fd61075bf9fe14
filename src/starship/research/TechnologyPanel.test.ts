/*
 * Plays the research screens through a client and a test server: the tree with its tiles and
 * lines, the detail, the strip, and the bars on the ship. `openTree` enters the game with prepared
 * levels, opens the panel and returns readers for its parts; the cases then tap keys by their
 * Chinese captions and compare the texts shown. The last two cases skip the panel and watch the
 * bars on the ship.
 */
import { describe, expect, it } from 'vitest';
import { centreOf, Sprite } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RoutoType } from '@/runtime/net/RoutoType';
import { UIManager } from '@/ui/UIManager';
import { startConscription } from '@server/features/starship/conscription';
import { startResearch } from '@server/features/starship/research';
import { enterHome } from '@testing/enterHome';
import { findAll } from '@testing/screen';
import { Technology } from './Technology';
import { TechnologyBox } from './TechnologyBox';

/**
 * Must equal the `lit` colour in `TechnologyBox`, or `litLines` finds nothing. Joints don't show
 * up in it, as they turn grey instead of changing colour.
 */
const LIT = '#75fcea';

async function openTree(commands: string[], technologyId?: number, researched?: number) {
  const game = await enterHome({ commands: ['activity 1 close', ...commands], panels: [UIPanelType.ConsolePanel] });
  const { client, onServer } = game;
  // Pushed before the panel opens, so the panel has to find the research already running.
  if (researched) await onServer((ctx) => ctx.push(RoutoType.PushTechonlogyChange, startResearch(ctx, researched)));
  UIManager.showPanel(UIPanelType.TechnologyPanel, technologyId);
  const panel = await client.see('TechnologyPanel');
  await client.play(0.5);
  const tile = (id: number) => {
    // Searches the tiles of the panel by id, hidden ones included only if the engine's search
    // returns them.
    const found = panel.getComponentsInChildren(Technology).find((one) => one.technologyId === id);
    if (!found) throw new Error(`No tile shows ${id}`);
    return found;
  };
  const partOf = (name: string) => client.find(name, panel);
  /** The lines of the box in which the technology stands. */
  const litLines = (id: number) =>
    tile(id)
      .node.parent?.requireComponent(TechnologyBox)
      .node.children.filter((piece) => piece.getComponent(Sprite)?.color === LIT)
      .map(({ name }) => name);
  return { ...game, panel, tile, litLines, partOf, detail: () => client.texts(partOf('TechnologyDetail')).join(' ') };
}

describe('the tree', () => {
  it('tells reached, possible and closed apart', async () => {
    const { client, tile } = await openTree([
      'facility 301 2',
      'facility 306 2',
      'technology 1001',
      'technology 1003 5',
    ]);
    // Boils a tile down to its second text and its mark: `lock`, the last two characters of the
    // arrow's frame, or false when neither is shown. A finished technology gives `5/5` and false.
    const lookOf = (id: number) => {
      const { lock, arrow, node } = tile(id);
      return [client.texts(node)[1], lock.active ? 'lock' : arrow.node.active && arrow.frame.slice(-2)];
    };
    expect([1001, 1002, 1003, 1004].map(lookOf)).toEqual([
      ['1/5', '02'],
      ['0/5', '01'],
      ['5/5', false],
      [undefined, 'lock'],
    ]);
  });

  it('lights a way with its technology, and two joined ways with both', async () => {
    const { litLines, run } = await openTree(['facility 301']);
    // With neither 1002 nor 1003 researched, no line of their storey is lit.
    expect(litLines(1002)).toEqual([]);
    await run('technology 1003');
    expect(litLines(1002)).toEqual(['RightStem', 'RightBar']);
    await run('technology 1002');
    // The drop below the bar asks for both technologies, so it lights only now, while the stem and
    // bar of 1003 were lit by that one alone.
    expect(litLines(1002)).toEqual(['LeftStem', 'LeftBar', 'RightStem', 'RightBar', 'MiddleDrop']);
  });

  it.each([undefined, 1001])(
    'opens at a technology, and begins every other tab at its top, while %s is researched',
    async (researched) => {
      const { client, tile, detail, partOf } = await openTree(['facility 301'], 2008, researched);
      // A part that is not found falls through to `tile(0)`, which throws for want of such a tile,
      // so a wrong name fails loudly.
      const middleOf = (name: string) => centreOf((partOf(name) ?? tile(0).node).worldBox).y;
      expect([detail(), tile(2008).isSelected()]).toEqual([expect.stringContaining('复眼义体'), true]);
      // The technology asked for is scrolled to the middle of the tree, with the strip shown or
      // hidden.
      expect(centreOf(tile(2008).node.worldBox).y).toBeCloseTo(middleOf('Tree'));

      await client.tap('信息');
      // The other tab starts at its own first technology, and the one shown before is gone from
      // the screen.
      expect([detail(), client.find('复眼义体')]).toEqual([expect.stringContaining('并行计算'), undefined]);
      await client.tap(tile(3002).node);
      // A second tap on the tab that is already open must not throw away the tile picked in it.
      await client.tap('信息');
      expect(detail()).toContain('工程调度');
    },
  );

  it('opens as usual at a technology that it does not have', async () => {
    const { detail } = await openTree(['facility 301'], 77);
    // The name of technology 1001, on which the panel also opens when no id is given.
    expect(detail()).toContain('高压输电');
  });
});

describe('the detail', () => {
  it('lists the conditions, and leads to a missing technology or facility', async () => {
    const { client, detail, opened } = await openTree(['facility 301 5', 'facility 306 3', 'technology 1002'], 1004);
    // Rows come with the highest id first, technologies before facilities. Unmet ones end in a key
    // that leads there, met ones in a note, so two such keys are on screen.
    expect(detail()).toMatch(
      /电磁加速 1级 （0\/1） 前往 超导电容 1级 （1\/1） 已达成 物理实验室 5级 （3\/5） 前往 科研中心 5级 （5\/5） 已达成/,
    );
    // The second key belongs to facility 306, the first to the missing technology.
    await client.tap(findAll('前往')[1] ?? '');
    expect(opened).toEqual([[UIPanelType.ConsolePanel, 306]]);

    UIManager.closePanel(UIPanelType.ConsolePanel);
    await client.tap(findAll('前往')[0] ?? '');
    // Following a technology stays in the panel and shows that technology in the detail.
    expect(detail()).toMatch(/^电磁加速 0\/5 .* 动能攻击 0 \+2%/);
  });

  it('starts a research, which runs in tile, detail, strip and bar until its end', async () => {
    const { client, tile, detail, partOf, litLines } = await openTree(['facility 301']);
    await client.tap('研究');
    // The same end time is read in three places. The seconds may tick between start and reading,
    // so the patterns leave the last digit open.
    expect([client.texts(tile(1001).node).at(-1), detail(), client.texts(partOf('ResearchStrip')).join(' ')]).toEqual([
      expect.stringMatching(/00:01:1\d/),
      expect.stringMatching(/研究中 00:01:1\d 取消 立即完成 1$/),
      expect.stringMatching(/^高压输电 Lv\. 1 00:01:1\d 加速$/),
    ]);

    // In milliseconds: 75 seconds carry the clock past the end of a research that showed a minute
    // and some ten seconds.
    await client.turnClock(75_000);
    expect([tile(1001).levelLabel.text, tile(1001).levelUp.active, partOf('ResearchStrip')]).toEqual([
      '1/5',
      true,
      undefined,
    ]);
    // The research of 1001 lights the lines of its own storey without the panel being reopened.
    expect(litLines(1001)).toHaveLength(5);
    await client.tap('BtnBack');
    await client.see('MainUI');
    expect(client.read('TechnologyStateBar')).toBe('空闲');
  });

  it('names a lack of means before a research that runs, and sends nothing', async () => {
    const { client } = await openTree(['facility 301 9', 'facility 306 9', 'technology 1001 4'], 2001);
    // Starts 2001, so a research runs during both later attempts.
    await client.tap('研究');
    for (const tab of ['物理', '信息']) {
      await client.tap(tab);
      await client.tap('研究');
    }
    // The physics tab stands at 1001, whose fifth level is too dear, so the lack is named although
    // 2001 runs. The next tab's technology is affordable and gets the waiting time instead.
    expect(client.tips).toEqual(['合金或能源不足', expect.stringMatching(/正在研究，还要 \d\d:\d\d:\d\d/)]);
    // The one request is that of 2001; both refusals happen on the client.
    expect(client.sent(RoutoType.ResearchTechonlogy)).toEqual([{ value: 2001 }]);
  });

  it.each([
    ['取消', '0/5'],
    ['立即完成', '1/5'],
    ['加速', '1/5'],
  ])('%s asks first, and leaves the level at %s', async (key, level) => {
    const { client, tile, partOf } = await openTree(['facility 301']);
    await client.tap('研究');
    await client.tap(key);
    // The strip is still there before the confirmation, so the tap alone neither cancelled nor
    // finished anything.
    expect(partOf('ResearchStrip')).toBeDefined();
    await client.tap('确定');
    expect([tile(1001).levelLabel.text, partOf('ResearchStrip')]).toEqual([level, undefined]);
  });

  it('has nothing to offer at the top level', async () => {
    const { detail } = await openTree(['facility 301', 'technology 1009 5'], 1009);
    // The pattern ends with the notice, so no cost, key or condition may follow it.
    expect(detail()).toMatch(/建造速度 \+15% 合金产量 \+10% 这项科技已研究到最高等级$/);
  });
});

it('the bar on the ship counts down, and finishes the research for gems', async () => {
  const { client, onServer } = await enterHome({ commands: ['activity 1 close', 'facility 301'] });
  // Started on the server and pushed, as the research panel isn't open here.
  await onServer((ctx) => ctx.push(RoutoType.PushTechonlogyChange, startResearch(ctx, 1001)));
  expect(client.read('TechnologyStateBar')).toMatch(/00:01:1\d/);
  await client.tap('BtnFinish');
  await client.tap('确定');
  expect(client.read('TechnologyStateBar')).toBe('空闲');
});

it('the bars on the ship catch up with what began and ended while the link was down', async () => {
  const { client, player, onServer } = await enterHome({ commands: ['facility 301', 'facility 201'] });
  const bars = () => ['TechnologyStateBar', 'BarracksStateBar'].map((name) => client.read(name));
  async function loseLink(meanwhile: () => unknown): Promise<void> {
    // Recording begins before the link drops, so a quick reconnect can't be missed.
    const logins = client.record(CustomEvents.RoleDataTaken);
    client.server.switches.dropLinks(player.uid);
    await meanwhile();
    // Waits for the new role data, the only way in which the client can learn what happened
    // meanwhile.
    await client.until(() => logins.length > 0, 'the reconnect');
  }
  // Both jobs start without a push, so the bars have to take them from the role data.
  await loseLink(() => onServer((ctx) => [startResearch(ctx, 1001), startConscription(ctx, 10)]));
  expect(bars()).toEqual([expect.stringMatching(/00:01:/), expect.stringMatching(/00:0[45]:/)]);
  // 300 seconds outlast both jobs, which end while the client is cut off.
  await loseLink(() => client.server.switches.turnClock(300_000));
  expect(bars()).toEqual(['空闲', '空闲']);
});
