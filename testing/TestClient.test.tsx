import { expect, test } from 'vitest';
import { Button, component, director, EditBox, Label, TouchArea, type Node } from '@/engine';
import { fakeHosts } from './FakeHosts';
import { TestClient } from './TestClient';

test('a tap waits until nothing covers its target; typing and dragging are real touches', async () => {
  const client = await TestClient.start({ parts: { ...fakeHosts(), models: {} } });
  const happened: unknown[] = [];
  const cover: Node = <TouchArea fill ref={(area) => area.scheduleOnce(() => area.node.destroy(), 2)} />;
  director.root.addChild(
    <node fill>
      <Label y={200} text="Go" with={component(Button, { onClick: () => happened.push(cover.isValid) })} />
      <EditBox y={100} width={200} height={50} placeholder="Name" onChange={(text) => happened.push(text)} />
      <TouchArea name="Pad" y={-200} width={100} height={100} onTouchEnd={(touch) => happened.push(touch.location.x)} />
      {cover}
    </node>,
  );
  await client.tap('Go');
  await client.type('Name', 'Ada');
  await client.drag('Pad', { by: { x: 33, y: 0 } });
  expect(happened).toEqual([false, 'Ada', 700]);
});
