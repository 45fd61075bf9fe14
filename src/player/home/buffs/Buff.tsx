import { Component, component, Layout, prefab, Sprite, type Label } from '@/engine';
import type { BuffInfo } from '@/player/messages';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { UIPanelType } from '@/runtime/config/UIPanelType';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { TimeMgr } from '@/runtime/TimeMgr';
import { Amount, Pressable } from '@/ui/kit';
import { CountdownComponent } from '@/ui/time';
import { UIManager } from '@/ui/UIManager';

/** A buff's icon, beside the largest unit of the time it has left. */
class Buff extends Component {
  icon!: Sprite;
  time!: Label;
  countdown!: CountdownComponent;
  private propertyId = 0;

  setData({ propertyId, endTime }: BuffInfo): void {
    this.propertyId = propertyId;
    this.icon.frame = `Property/${ResTableMgr.row(ResTableNames.propertyCfg, propertyId)?.icon ?? ''}`;
    this.time.node.active = endTime > 0;
    this.countdown.drawUntil(endTime, (seconds) => (this.time.text = TimeMgr.getTimeSnapStr(seconds)));
  }

  onclickBuffItem(): void {
    UIManager.showHoverPanel(UIPanelType.BuffDetailPanel, {
      propertyId: this.propertyId,
      worldPos: this.node.toWorld(),
    });
  }
}

export const buffPrefab = prefab(Buff, (buff) => (
  <Pressable
    height={40}
    with={[
      component(Layout, { gap: 4, paddingX: 6 }),
      component(CountdownComponent, { ref: (countdown) => (buff.countdown = countdown) }),
    ]}
    onClick={() => buff.onclickBuffItem()}
  >
    <Sprite ref={(icon) => (buff.icon = icon)} width={32} height={32} fit="contain" />
    <Amount ref={(label) => (buff.time = label)} tone="light" />
  </Pressable>
));
