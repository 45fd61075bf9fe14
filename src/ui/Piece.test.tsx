import { expect, it } from 'vitest';
import { prefab } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { EventMgr } from '@/runtime/EventMgr';
import { mount } from '@testing/mount';
import { TestClient } from '@testing/TestClient';
import { Piece } from './Piece';

class Sum extends Piece {
  readonly drawn: number[] = [];
  protected override readonly refreshOn = [CustomEvents.UpdateProperty];
  private value = 0;

  show(value: number): void {
    this.value = value;
    this.redraw();
    this.node.active = true;
  }

  protected override refresh(): void {
    this.drawn.push(this.value);
  }
}

it('a piece is drawn once for each news, and out of view not before it comes back', async () => {
  await TestClient.start();
  const sum = mount(Sum, prefab(Sum, () => <node active={false} />).instantiate().node);
  sum.show(1);
  sum.show(2);
  EventMgr.emit(CustomEvents.UpdateProperty);
  expect(sum.drawn).toEqual([1, 2, 2]);

  sum.node.active = false;
  EventMgr.emit(CustomEvents.UpdateProperty);
  expect(sum.drawn).toEqual([1, 2, 2]);
  sum.show(3);
  expect(sum.drawn).toEqual([1, 2, 2, 3]);
});
