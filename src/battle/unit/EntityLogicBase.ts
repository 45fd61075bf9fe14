import type { SpriteInfo } from '@/battle/messages';
import type { Component } from '@/engine';
import { PropType } from '@/runtime/config/CommonEnum';
import type { EntityType } from './EntityTypeDefine';

/** A unit of a battle. It is there from the start; its view comes when the prefab has loaded. */
export abstract class EntityLogicBase<View extends Component = Component> {
  abstract readonly entityType: EntityType;
  private view?: View;

  constructor(private readonly cachedData: SpriteInfo) {}

  protected abstract initView(view: View): void;

  /** The very object inside the live record: whoever reads the record sees the unit's changes at once. */
  GetCachedData(): SpriteInfo {
    return this.cachedData;
  }

  getSpriteId(): number {
    return this.cachedData[PropType.SPRITE_ID];
  }

  GetView(): View | undefined {
    return this.view;
  }

  CreateView(view: View): void {
    if (this.view) return;
    this.view = view;
    this.initView(view);
  }

  DestoryView(): void {
    this.view?.node.destroy();
    this.view = undefined;
  }
}
