/*
 * Shows a full-screen announcement of a newly unlocked function: a darkened floor with rays and a
 * title, and the function's icon above it. The floor enters through Entrance, while the icon has
 * its own animation clip that the panel holds and can start itself. A press anywhere on the floor
 * goes to onBtnEventClosed.
 */
import { Animation, component, ease, prefab, Sprite, TouchArea, trackClip } from '@/engine';
import { FunctionUnlockPanel } from '@/player/home/unlock/FunctionUnlockPanel';
import { HomeText } from '@/player/home/HomeText';
import { EffectType } from '@/runtime/config/SoundEnum';
import { caption } from '@/runtime/text';
import { Caption, Entrance, EventTitle, Night, Pressable, SheetEffect } from '@/ui/kit';
import { HoldsNews } from '@/ui/tips/HoldsNews';

/**
 * The rays and the icon have different parents, but both parents fill the same area, so one y
 * keeps them concentric.
 */
const ICON = { y: 70, size: 200 };

// prettier-ignore
const iconShow = trackClip('show', [{ property: 'scale', keys: [[0, 0.3], [0.4, 1]], easing: ease.cubicOut }]);

/**
 * The icon stays outside Floor so that the panel can handle it apart from the rest.
 */
export default prefab(FunctionUnlockPanel, (panel) => (
  <TouchArea fill with={component(HoldsNews)}>
    <node ref={(floor) => (panel.Floor = floor)} name="Floor" fill with={component(Entrance)}>
      <Night share={0.82} />
      <SheetEffect sheet="rewardRays" y={ICON.y} scale={2.6} />
      <EventTitle ref={(title) => (panel.title = title)} y={-110} />
      <Caption text={caption(HomeText.TouchToGoOn)} tone="soft" y={-190} />
      <Pressable name="BtnClose" fill sound={EffectType.None} onClick={() => panel.onBtnEventClosed()} />
    </node>
    <Sprite
      ref={(icon) => (panel.icon = icon)}
      name="Icon"
      y={ICON.y}
      width={ICON.size}
      height={ICON.size}
      with={component(Animation, { clips: [iconShow], ref: (animation) => (panel.iconShow = animation) })}
    />
  </TouchArea>
));
