/*
 * Draws one hero of a list and turns touches on it into events or panels. `refresh` stores the
 * list, the position and the mode, and the other methods look the hero up from these when they are
 * called. A finger going down emits `onGrab` at once, while a finished tap or long press arrives
 * through the button's `onClick`.
 */
import { Component, prefab, Signal, type Touch } from '@/engine';
import { CustomEvents } from '@/runtime/config/CustomEvents';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { EventMgr } from '@/runtime/EventMgr';
import { HoldButton } from '@/ui/kit';
import { UIEffect } from '@/ui/UIEffect';
import { UIManager } from '@/ui/UIManager';
import { HEAD_SIZE, HeroHead, type ArmyHeadItem } from './ArmyHeadItem';
import type { StripHero } from './HeroUtil';

declare module '@/runtime/config/CustomEvents' {
  interface Events {
    ArmyHeadClickArmy: [position: number, heroId: number];
  }
}

/** An entry of the hero strip. A tap opens the hero's details, or in select mode chooses him. */
export class LineupItem extends Component {
  button!: HoldButton;
  head!: ArmyHeadItem;
  /** A finger went down on it. */
  readonly onGrab = new Signal<[touch: Touch, rows: readonly StripHero[], position: number]>();
  private rows: readonly StripHero[] = [];
  private position = 0;
  private selectMode = false;

  protected override onAttach(): void {
    // Rows and position are read when the touch begins, so the listener gets those of the latest
    // `refresh`.
    this.node.on('touchstart', (touch) => this.onGrab.emit(touch, this.rows, this.position));
  }

  refresh(rows: readonly StripHero[], position: number, selectMode = false): void {
    this.rows = rows;
    this.position = position;
    this.selectMode = selectMode;
    const hero = rows[position];
    // A position past the end clears the id, but the head keeps its last drawing.
    this.node.dataId = hero?.heroId ?? null;
    if (hero) this.head.refresh(hero.heroId, hero.level, hero.geneLevel);
  }

  getHeroId(): number {
    // 0 stands for no hero at this position.
    return this.rows[this.position]?.heroId ?? 0;
  }

  setSelect(on: boolean): void {
    this.head.setSelect(on);
  }

  /** Shows that the hero's values have risen. */
  showEffect(): void {
    this.head.effect.play(UIEffect.ValuesRisen);
  }

  select(): void {
    EventMgr.emit(CustomEvents.ArmyHeadClickArmy, [this.position, this.getHeroId()]);
  }

  onclickItem(): void {
    if (!this.selectMode) {
      return UIManager.showPanel(UIPanelType.HeroDetailPanel, { heroDatas: this.rows, curIndex: this.position });
    }
    // In select mode a long press also chooses the hero, then shows his details as a hover panel.
    // `isLongPress` still describes the touch that just ended, since only the next press resets
    // it.
    this.select();
    if (this.button.isLongPress) UIManager.showHoverPanel(UIPanelType.HeroDetailPanel, { heroId: this.getHeroId() });
  }
}

export const lineupItemPrefab = prefab(LineupItem, (entry) => (
  <HoldButton ref={(button) => (entry.button = button)} {...HEAD_SIZE} onClick={() => entry.onclickItem()}>
    <HeroHead ref={(head) => (entry.head = head)} />
  </HoldButton>
));
