import { describe, expect, it, vi } from 'vitest';
import { finger } from '@/engine/headless';
import { AccurateGuideType } from '@/runtime/config/ClientEnum';
import { ResourceId } from '@/runtime/config/CommonEnum';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { RoutoType } from '@/runtime/net/RoutoType';
import { HOUR_MS } from '@/runtime/rules/time';
import { TimeMgr } from '@/runtime/TimeMgr';
import { StarshipError } from '@/starship/rules/StarshipError';
import { UIManager } from '@/ui/UIManager';
import { enterHome } from '@testing/enterHome';
import { Facility } from './Facility';

const RICH = ['give resource 5 9000000', 'give resource 6 9000000'];

async function openConsole(commands: string[] = [], facilityId?: number) {
  // An upgrade would bring a word, and its tip.
  const game = await enterHome({ commands: ['activity 701 close', ...commands] });
  const { client } = game;
  UIManager.showPanel(UIPanelType.ConsolePanel, facilityId);
  const panel = await client.see('ConsolePanel');
  await client.play(0.3);
  const tiles = panel.getComponentsInChildren(Facility);
  const tile = (id: number) => tiles.find(({ Key }) => Key === id)?.node;
  return {
    ...game,
    tile,
    says: (name: string) => client.texts(client.find(name, panel)),
    selected: () => tiles.filter((one) => one.isSelected()).map(({ Key }) => Key),
  };
}

describe('the grid', () => {
  it.each([
    [undefined, '资源仓库', [1], '星舰'],
    [304, '装备舱', [304], '装备舱'],
    [305, '资源仓库', [], '星舰'],
  ])('opened at %s begins with %s', async (id, first, marked, inDetail) => {
    const { says, selected } = await openConsole([], id);
    expect([says('Facilities')[0], selected(), says('FacilityDetail')[0]]).toEqual([first, marked, inDetail]);
  });

  it('returns to the ship with every other tab', async () => {
    const { client, says, selected } = await openConsole([], 102);
    await client.tap('军事');
    expect([says('Facilities')[0], selected(), says('FacilityDetail')[0]]).toEqual(['军事学院', [1], '星舰']);
  });

  it('tells ready, waiting, finished and locked tiles apart, also on hidden tabs', async () => {
    const { client, tile, run } = await openConsole(['facility 101', 'facility 103 20']);
    const look = (id: number) => {
      const { levelLabel, arrow, node } = tile(id)?.requireComponent(Facility) ?? expect.unreachable();
      return [levelLabel.node.active && levelLabel.text, arrow.node.active && arrow.frame.slice(-2), node.gray];
    };
    expect([102, 101, 103, 104, 302].map(look)).toEqual([
      ['0/20', '01', false],
      ['1/60', '02', false],
      ['20/20', false, false],
      [false, false, true],
      [false, false, true],
    ]);
    await run('level 2');
    expect([101, 302].map(look)).toEqual([
      ['1/60', '01', false],
      ['0/20', '01', false],
    ]);
    expect([client.find('LevelUp', tile(1))?.name, tile(309)?.active]).toEqual(['LevelUp', false]);
  });
});

describe('the detail', () => {
  it.each([
    [[], ['0', '+14000'], ['合金产量提高2%\n10级时生效'], '建造'],
    [['level 11', 'facility 102 10'], ['+50000', '+54000'], ['合金产量提高2%\n已生效'], '升级'],
    [['facility 102 20'], ['+90000'], ['合金产量提高4%\n已生效'], '已达到最高等级'],
  ])('after %j shows the change to the next level', async (commands, values, extra, last) => {
    const { says } = await openConsole(commands, 102);
    expect([says('Effects').slice(1), says('ExtraEffect').slice(1)]).toEqual([values, extra]);
    expect(says('FacilityDetail').at(-1)).toBe(last);
  });

  it('lists prerequisites from the highest id, and leads to one that is missing', async () => {
    const { client, says, selected } = await openConsole(['level 2', 'facility 101 2']);
    expect(says('Prerequisites').join(' ')).toBe('前置条件 军营 1级 （0/1） 前往 资源仓库 2级 （2/2） 已达成');
    await client.tap('前往');
    expect([selected(), says('Facilities')[0]]).toEqual([[201], '军事学院']);
  });
});

describe('an upgrade', () => {
  it('names energy first when both are short, and sends nothing', async () => {
    const { client } = await openConsole();
    await client.tap('升级');
    expect([client.tips, client.sent(RoutoType.Upgrade)]).toEqual([['能源不足'], []]);
  });

  it('is started once by a double tap, although its first level is done at once', async () => {
    const { client, says } = await openConsole([...RICH, 'level 2'], 101);
    await client.tapTwice('BtnLevelup');
    expect([client.sent(RoutoType.Upgrade).length, says('FacilityDetail')[1]]).toEqual([1, '1/60']);
  });

  it('offers the next slot while all are busy, until none is left', async () => {
    const built = [101, 102, 103, 201].map((id) => `facility ${id}`);
    const { client, tile } = await openConsole([...RICH, 'give resource 2 100', 'level 2', ...built], 101);
    await client.tap('升级');
    for (const [id, price] of [
      [102, 300],
      [103, 800],
    ] as const) {
      await client.tap(tile(id) ?? '');
      await client.tap('升级');
      await client.see(new RegExp(`正在施工，还要 00:\\d\\d:\\d\\d。[^]*用 \\d+ 个粒子[^]*花费 ${price} 蓝晶`));
      await client.tap('确定');
    }
    await client.tap('军事');
    await client.tap('军营', await client.see('Facilities'));
    await client.tap('升级');
    expect(client.sent(RoutoType.Upgrade)).toHaveLength(3);
    expect(client.tips).toEqual([
      '花费300蓝晶，解锁了新的建造队列',
      '花费800蓝晶，解锁了新的建造队列',
      expect.stringMatching(/^建造队列都在忙，\S+还要 00:00:\d\d$/),
    ]);
  });

  it('asks about a slot with a countdown that runs, until the build that holds one is done', async () => {
    const built = [101, 102].map((id) => `facility ${id}`);
    const { client, tile } = await openConsole([...RICH, 'level 2', ...built], 101);
    await client.tap('升级');
    await client.tap(tile(102) ?? '');
    await client.tap('升级');
    const box = await client.see('CommonDialogBox');
    const timeLeft = () => /还要 ([\d:]+)/.exec(client.texts(box).join())?.[1];
    const before = timeLeft();
    await client.play(2);
    expect(timeLeft()).not.toBe(before);

    await client.turnClock(HOUR_MS);
    await client.until(() => !client.find('CommonDialogBox'), 'the end of the question');
    await client.tap('升级');
    expect(client.sent(RoutoType.Upgrade)).toMatchObject([{ buyQueue: false }, { facilityId: 102, buyQueue: false }]);
  });

  it.each([
    [20, ['activity 1 close'], null],
    [20, [], /21级后将失去新手特权/],
    [24, [], /25 级后将失去新兵护航/],
  ])('of a ship of level %i, after %j, warns with %s', async (level, more, warning) => {
    const others = [101, 201, 202, 301].map((id) => `facility ${id} ${level}`);
    const { client } = await openConsole([...RICH, `level ${level}`, 'fortress 106', ...others, ...more]);
    await client.tap('升级');
    if (warning) {
      await client.see(warning);
      expect(client.sent(RoutoType.Upgrade)).toEqual([]);
      await client.tap('确定');
    }
    await client.see('升级中');
  });

  it.each([
    [101, 102, [AccurateGuideType.FortressMigrate]],
    [102, 0, []],
  ])('of a ship too large for fortress %i leads to the world', async (home, mapItem, guides) => {
    const { client } = await openConsole([...RICH, `fortress ${home}`]);
    const [visits, asked] = [client.record(CustomEvents.GotoTheMapItem), client.record(CustomEvents.AccurateGuide)];
    client.server.switches.refuse(RoutoType.Upgrade, StarshipError.FortressOutgrown);
    await client.tap('升级');
    const dialog = await client.see('CommonDialogBox');
    UIManager.GuideManager.onFinishedGuide();
    await client.tap('前往', dialog);
    expect([visits, asked, client.tips]).toEqual([[mapItem], guides, []]);
  });
});

describe('a running upgrade', () => {
  async function startShip() {
    const game = await openConsole(['activity 1 close', ...RICH]);
    await game.client.tap('升级');
    return game;
  }

  it('takes particles while they suffice', async () => {
    const { client, says } = await startShip();
    expect(client.find('BtnFinish')).toBeUndefined();
    await client.tap('粒子加速');
    expect([client.tips, says('ShipLevel'), says('Particles')]).toEqual([
      ['消耗3个粒子，星舰升级完成'],
      ['2'],
      ['粒子', '27/40'],
    ]);
  });

  it.each([{ cur: 2 }, { lock: true }])('takes gems when the particles are %j', async (particles) => {
    const { client, says, onServer } = await startShip();
    await onServer((ctx) => {
      const changed = Object.assign(ctx.player.resources[ResourceId.PARTICLE], particles);
      ctx.push(RoutoType.PushResourceChange, { [ResourceId.PARTICLE]: changed });
    });
    expect(client.find('BtnSuNeng')).toBeUndefined();
    await client.tap('BtnFinish');
    await client.see(/1 蓝晶.*星舰.*2级/);
    await client.tap('确定');
    expect(says('ShipLevel')).toEqual(['2']);
  });

  it('is cancelled after a question', async () => {
    const { client, tile } = await startShip();
    await client.tap('BtnCancel');
    await client.see(/80%/);
    await client.tap('确定');
    await client.see('BtnLevelup');
    expect(client.find('Build', tile(1))).toBeUndefined();
  });

  it('stays at zero with its keys closed, until the server tells of its end', async () => {
    const { client, tile } = await startShip();
    vi.spyOn(TimeMgr, 'gameServerTime', 'get').mockReturnValue(TimeMgr.now() + 141);
    await client.play(1.1);
    for (const key of ['BtnCancel', 'BtnSuNeng']) finger.tap(await client.see(key));
    await client.play();
    const gone = [client.find('BtnLevelup'), client.find('CommonDialogBox'), client.find('Build', tile(1))];
    expect([gone.filter(Boolean), client.sent(RoutoType.ImmediateCompletion)]).toEqual([[], []]);
  });
});
