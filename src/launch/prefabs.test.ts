import { basename } from 'node:path';
import { expect, test } from 'vitest';
import { Component, Prefab } from '@/engine';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { UIPanelBase } from '@/ui/UIPanelBase';
import { GetUIPanelTypeByName } from '@/ui/UIPanelDef';
import { ModelClient } from '@testing/ModelClient';
import { GAME_PARTS } from './launch';

/** They have a row in the panel table, but are parts of other screens. */
const NO_PANELS = [
  UIPanelType.StarshipPanel,
  UIPanelType.WorldPanel,
  UIPanelType.BroastMessagePanel,
  UIPanelType.NewChapterPanel,
  UIPanelType.ChooseArmyView,
];

const unsetMembers = (component: Component) =>
  Object.entries(component).flatMap(([member, value]) =>
    value === undefined ? `${component.constructor.name}.${member} is unset` : [],
  );

function faultsOf(name: string, prefab: Prefab): string[] {
  const root = prefab.instantiate();
  const faults = root.node.getComponentsInChildren(Component).flatMap(unsetMembers);
  if (root.node.name !== name) faults.push(`its root is named ${root.node.name}`);
  const type = GetUIPanelTypeByName(name);
  if (type && !NO_PANELS.includes(type) && !(root instanceof UIPanelBase)) faults.push('it is no panel');
  root.node.destroy();
  return [...new Set(faults)];
}

test('every prefab is named like its file and sets all members of its components', async () => {
  await ModelClient.start();
  const files = Object.entries(GAME_PARTS.prefabs);
  expect(files).not.toEqual([]);
  for (const [file, load] of files) {
    const name = basename(file, '.tsx');
    const { default: found } = await load();
    if (name === 'family') continue;
    expect.soft(faultsOf(name, found instanceof Prefab ? found : await found(name)), file).toEqual([]);
  }
});
