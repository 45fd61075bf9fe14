/*
 * Puts a waiting figure straight under the root, without a battle scene, and checks which soldiers
 * and which plate it ends up with.
 */
import { expect, test } from 'vitest';
import { director } from '@/engine';
import waitingPrefab from '@/Prefabs/Battle/PlayerWaitingPrefab';
import { required } from '@/runtime/rules/records';
import { tables } from '@testing/features/BattleClient';
import { sampleTeamBattle } from '@testing/features/battles';
import { TestClient } from '@testing/TestClient';

test('outside a battle a figure shows the soldiers of its latest member only, and knows the player', async () => {
  const { client, player } = await TestClient.enter();
  // `firstUid` makes the first member the player. The first and the third have the same unit.
  const { campInfos } = sampleTeamBattle(tables, {
    left: [[1023], [1014], [1023]],
    right: [],
    firstUid: player.uid,
  }).battleReport;
  const figure = waitingPrefab.instantiate();
  director.root.addChild(figure.node);
  const show = (index: number) =>
    figure.refreshByMultiBattlePreviewMember(
      { battleMember: required(campInfos[0].battleMembers[index], 'member') },
      true,
    );

  const release = client.assets.hold('Sheets/');
  // All three requests are open at once, and the first asks for the same model as the last. Only
  // the last may draw, or two tanks would stand there.
  for (const index of [0, 1, 0]) show(index);
  release();
  await client.settle();
  const soldiers = [...figure.troopNode.children];
  expect([soldiers.map(({ name }) => name), figure.plate.bg.frame]).toEqual([
    ['walkerTank'],
    expect.stringMatching(/di03$/),
  ]);

  show(2);
  // The model is unchanged, so the soldier stays while the plate changes.
  expect(figure.troopNode.children[0]).toBe(soldiers[0]);
  expect(figure.plate.bg.frame).toMatch(/di01$/);
});
