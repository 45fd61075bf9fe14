import { expect, test, vi } from 'vitest';
import { Animation, Node, Prefab } from '@/engine';
import { ParticipateType } from '@/runtime/config/CommonEnum';
import { SceneType } from '@/runtime/scenes/SceneDefine';
import { SceneMgr } from '@/runtime/scenes/SceneMgr';
import { CommonGoods } from '@/ui/goods';
import { fakeHosts } from '@testing/FakeHosts';
import { TestClient } from '@testing/TestClient';
import { PoolMgr } from './PoolMgr';
import { ResCache } from './ResCache';

const figure = (name: string) => new Prefab(name, () => new Node().addComponent(Animation));

const prefabs = {
  '/src/Prefabs/UI/Page.tsx': async () => ({ default: figure('Page') }),
  '/src/Prefabs/ActionPrefab/family.tsx': async () => ({ default: figure }),
  '/src/Prefabs/Ske/family.tsx': async () => ({ default: async (name: string) => figure(name) }),
};

const tables = {
  heroCfg: { 1: { ske: 'ada', skeOffset: ['3', '-4'] }, 2: { ske: 'bo', skeOffset: ['0', '0'] } },
  dungeonCfg: {
    1: { participation: ParticipateType.SINGLE, monsterArmyId: 7 },
    2: { participation: ParticipateType.MULTI, monsterArmyId: 7 },
  },
  monsterArmyCfg: { 7: { armyOutlookSoldierId: 1 } },
  monsterForcesCfg: { 7: { armyOutlookSoldierId: 2 } },
  monsterSoldierCfg: { 1: { modelNum: 5, model: 'drone' }, 2: { modelNum: 2, model: 'queen' } },
};

const start = () => TestClient.start({ tables, parts: { ...fakeHosts(), prefabs } });

test('a prefab that arrives under another scene is cached but not handed over, until it is released', async () => {
  const client = await start();
  const answer = vi.fn();
  const release = client.assets.hold('UI/Page');
  ResCache.LoadPrefab('./Prefabs/UI/Page', answer);
  SceneMgr.SwitchScene(SceneType.SceneTypeMain);
  await client.play();
  release();
  await client.settle();
  ResCache.LoadPrefab('./Prefabs/UI/Page', answer);
  expect(answer.mock.calls).toEqual([
    [null, undefined],
    [null, expect.any(Prefab)],
  ]);

  ResCache.ReleasePrefab(answer.mock.calls[1]?.[1]);
  ResCache.LoadPrefab('./Prefabs/UI/Page', answer);
  expect(answer).toHaveBeenCalledTimes(2);
});

test('a prefab that nobody has written fails to load', async () => {
  const client = await start();
  const answer = vi.fn();
  ResCache.LoadPrefab('./Prefabs/UI/Other', answer);
  await client.settle();
  expect(answer.mock.calls).toEqual([[expect.any(Error), undefined]]);
});

test('the hero asked for last is shown, however late the other comes', async () => {
  const client = await start();
  const parent: Node = (
    <node>
      <node name="old" />
    </node>
  );
  ResCache.LoadHeroSkePrefabByHeroId(1, parent);
  await client.settle();
  ResCache.LoadHeroSkePrefabByHeroId(2, parent);
  ResCache.LoadHeroSkePrefabByHeroId(1, parent);
  ResCache.LoadHeroSkePrefabByHeroId(0, parent);
  await client.settle();
  expect(parent.children.map(({ name, x, y }) => [name, x, y])).toEqual([['ada', 3, -4]]);
});

test('a figure that was given back is handed out again, until the scene changes', async () => {
  const client = await start();
  const taken: Node[] = [];
  const take = () => PoolMgr.getSoldierAvatar('drone', ({ node }) => taken.push(node));
  take();
  const first = await client.until(() => taken[0]);
  PoolMgr.recoverSoldierAvatar(first);
  take();
  take();
  expect(taken.map((node) => node === first)).toEqual([true, true, false]);

  PoolMgr.recoverSoldierAvatar(first);
  SceneMgr.SwitchScene(SceneType.SceneTypeMain);
  await client.play();
  take();
  expect([first.isValid, taken[3]?.isValid]).toEqual([false, true]);
});

test('a goods icon is handed out with its prefab, and at once from then on', async () => {
  const client = await TestClient.start({ parts: { ...fakeHosts(), models: {} } });
  const take = vi.fn();
  PoolMgr.getCommonGoods(take);
  await client.settle();
  PoolMgr.getCommonGoods(take);
  expect(take.mock.calls).toEqual([[expect.any(CommonGoods)], [expect.any(CommonGoods)]]);
});

test("a dungeon's figures come from its army, or from the forces of a team dungeon", async () => {
  await start();
  expect([1, 2, 3].map((id) => Object.values(PoolMgr.getModelNumAndNameByDungeonId(id)))).toEqual([
    [5, 'drone'],
    [2, 'queen'],
    [1, ''],
  ]);
});
