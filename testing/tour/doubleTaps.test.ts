import { expect, it } from 'vitest';
import type { Point } from '@/engine';
import { finger } from '@/engine/headless';
import { Dice } from '@/runtime/rules/Dice';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import type { Player } from '@server/core/registries';
import { drawFrom } from '@testing/Draw';
import { TestClient } from '@testing/TestClient';
import { standingClock, TestServer } from '@testing/TestServer';
import { HeadlessTraveller } from './HeadlessTraveller';
import type { Sight, Target } from './look';
import { VETERAN, VETERANS_ROADS } from './roads';
import { Tour } from './Tour';

/** All that can be spent, lost or taken up. */
function holdingsOf({ resources, itemInfos, equips, actorCountInfos, runningQueues }: Player): Map<string, number> {
  return new Map([
    ...Object.entries(resources).map(([id, { cur }]): [string, number] => [`resource ${id}`, cur]),
    ...Object.values(itemInfos).map(({ itemId, num }): [string, number] => [`item ${itemId}`, num]),
    ...Object.keys(equips).map((id): [string, number] => [`equipment ${id}`, 1]),
    ...Object.entries(actorCountInfos).map(([type, uses]): [string, number] => [
      `uses of ${type}`,
      -(uses?.count ?? 0),
    ]),
    ['free queues', -Object.keys(runningQueues).length],
  ]);
}

/** The keys that spend, start or give something away. */
const DEEDS = /加速|立即|解锁|招募.次|升\s?级|领\s?取|补领|鉴定|修理|购买|进攻|报名|同意|拒绝|回收|开始|加入|恢复/;
const QUESTION = 'CommonDialogBox';

/** Keeps an account of what each of his doings has spent, started and lost on the server. */
class Accountant extends HeadlessTraveller {
  readonly entries: string[] = [];
  private readonly dice = new Dice(1);
  private readonly draw = drawFrom(() => this.dice.next());

  constructor(
    client: TestClient,
    private readonly uid: number,
    private readonly tapsTwice: boolean,
  ) {
    super(client);
  }

  override tap(target: Target): Promise<void> {
    return this.account(String(target), () => super.tap(target));
  }

  /** Presses a key and says yes to what it asks. */
  press(place: string, key: Sight): Promise<void> {
    return this.account(`${place} > ${nameOf(key)}`, async () => {
      await this.tapAt(key);
      await this.settle();
      const [yes] = (await this.all([QUESTION, /^(确\s?[定认]|购\s?买|支\s?付)$/])).filter(({ covered }) => !covered);
      if (yes) await this.tapAt(yes);
      // Some keys play their effect before they act.
      await this.client.play(2);
      if (!SceneMgr.IsMainScene()) await this.tap('跳过');
    });
  }

  protected override async touch(place: Point): Promise<void> {
    await super.touch(place);
    if (!this.tapsTwice) return;
    await this.client.play(this.draw.int(5, 30) / 100);
    finger.tapAgain();
    await this.client.play();
  }

  private async account(deed: string, work: () => Promise<void>): Promise<void> {
    const before = this.holdings();
    await work();
    const after = this.holdings();
    for (const [what, amount] of before) {
      const less = amount - (after.get(what) ?? 0);
      if (less > 0) this.entries.push(`${deed}: ${less} of ${what}`);
    }
  }

  private holdings(): Map<string, number> {
    return this.client.server.withPlayer(this.uid, ({ player }) => holdingsOf(player));
  }
}

const nameOf = ({ texts }: Sight) => texts.join(' ').replace(/\d/g, '');

async function accountsOfTour(tapsTwice: boolean) {
  const dice = new Dice(1);
  const server = await TestServer.start({ random: () => dice.next(), realTime: standingClock });
  const { client, player } = await TestClient.enter({ ...VETERAN, server });
  const traveller = new Accountant(client, player.uid, tapsTwice);
  await traveller.see('StarshipPanel');
  const pressed = new Set<string>();
  const tour: Tour = new Tour(
    traveller,
    async (stop, trail) => {
      const isNew = (key: Sight) => !key.covered && DEEDS.test(nameOf(key)) && !pressed.has(nameOf(key));
      for (;;) {
        await traveller.settle();
        const key = (await traveller.all('Key')).find(isNew);
        if (!key) return;
        pressed.add(nameOf(key));
        await traveller.press(stop.name, key);
        await tour.goTo([...trail, stop]);
      }
    },
    () => {},
  );
  for (const stops of Object.values(VETERANS_ROADS)) await tour.visit(stops);
  client.stop();
  await server.dispose();
  return traveller.entries;
}

it('whoever taps everything twice spends, starts and loses no more than with single taps', async () => {
  const once = await accountsOfTour(false);
  expect(await accountsOfTour(true)).toEqual(once);
}, 600_000);
