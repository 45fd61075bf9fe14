import { expect, it } from 'vitest';
import type { Node } from '@/engine';
import { finger } from '@/engine/headless';
import { Check, Switch } from '@/ui/kit';
import { UIManager } from '@/ui/UIManager';
import { ModelClient } from '@testing/ModelClient';
import { mount } from '@testing/mount';
import { FilterPopup, FilterView, qualityFilter } from './FilterPopup';
import { PageKeys } from './PageKeys';
import { QuantityStepper, Stepper } from './QuantityStepper';
import { SortBar, SortBarView } from './SortBar';

it('a filter edits copies, and tells of them on confirm only', async () => {
  const { client } = await ModelClient.start();
  const filter = mount(FilterPopup, <FilterView />);
  const kinds = { title: '种类', options: [{ value: 2, text: '武器' }], chosen: Object.freeze([1, 2]) };
  const confirmed: number[][][] = [];
  for (const taps of [
    ['S级', '取消'],
    ['武器', 'C级', '确定'],
  ]) {
    filter.open([kinds, qualityFilter([4])], (...chosen) => confirmed.push(chosen));
    for (const text of taps) await client.tap(text);
    expect(filter.node.active).toBe(false);
  }
  expect(confirmed).toEqual([[[1], [4, 1]]]);
});

it('a stepper stays between 1 and its maximum, and tells of real changes', async () => {
  const { client } = await ModelClient.start();
  const counts: number[] = [];
  const stepper = mount(QuantityStepper, <Stepper withSlider onChange={(count) => counts.push(count)} />);
  stepper.setRange(10);
  for (const key of ['BtnMinus', 'BtnPlus', 'BtnAll', 'BtnPlus']) await client.tap(key);
  const { x, y, width, height } = stepper.slider.node.worldBox;
  for (const share of [0.55, 0.01]) finger.tap({ x: x + width * share, y: y + height / 2 });
  expect(counts).toEqual([2, 10, 6, 1]);
});

it('each order of a sort bar keeps its own direction', async () => {
  const { client } = await ModelClient.start();
  const changes: string[] = [];
  mount(
    SortBar,
    <SortBarView orders={['等级', '品质']} onChange={(index, direction) => changes.push(`${index}:${direction}`)} />,
  );
  for (const order of ['等级', '品质', '等级', '等级']) await client.tap(order);
  expect(changes).toEqual(['0:-1', '1:1', '0:-1', '0:1']);
});

it.each<[string, string, (onTap: () => void) => Node]>([
  ['a stepper', 'BtnPlus', (onTap) => <Stepper withSlider onChange={onTap} />],
  ['paging', 'BtnNext', (onTap) => <PageKeys boxRef={() => {}} totalRef={() => {}} onStep={onTap} onJump={() => {}} />],
  ['an order of a list', '等级', (onTap) => <SortBarView orders={['等级']} onChange={onTap} />],
  ['a filter', 'S级', (onTap) => <Check text="S级" onToggle={onTap} />],
  ['a switch', 'Sound', (onTap) => <Switch name="Sound" onToggle={onTap} />],
])('five taps a second on %s all count', async (_name, key, control) => {
  const { client } = await ModelClient.start();
  let taps = 0;
  const node = UIManager.uiPanelManager.panelNode.addChild(control(() => taps++));
  node.getComponent(QuantityStepper)?.setRange(10);
  await client.tap(key);
  for (let again = 0; again < 4; again++) {
    await client.play(0.2);
    finger.tapAgain();
  }
  expect(taps).toBe(5);
});
