import { TAG_CORNER } from '@/battle/single/field';
import { Node, prefab, Solid, Sprite } from '@/engine';
import { Amount, palette } from '@/ui/kit';
import { ArmyAvatarComponent } from './ArmyAvatarComponent';
import { ArmyHudComponent } from './ArmyHudComponent';
import { ArmyView } from './ArmyView';
import { BuffViewComponent } from './BuffViewComponent';
import { FightWordPoint } from './FightWordPoint';

/** The marks on the ground reach a little beyond the figures. */
const GROUND = { width: 200, height: 140 };
const MARK = { ...GROUND, opacity: 0 };
const HEAD = { width: 48, height: 48, x: 24, y: 24 };
/** In the head's corner, and beside its foot. */
const LETTER = { width: 28, height: 28, x: 46, y: 42 };
const SIGN = { width: 24, height: 24, x: 62, y: 13 };

/** A unit on the field, crew or monster. It faces right; the right camp's layer mirrors it. */
export const unitPrefab = prefab(ArmyView, (view) => {
  const root = new Node();
  const hud = (view.hudComponent = root.addComponent(ArmyHudComponent));
  const avatar = (view.avatarComponent = root.addComponent(ArmyAvatarComponent));
  view.buffViewComponent = root.addComponent(BuffViewComponent);
  const parts = [
    <Sprite name="bg" ref={(sprite) => (hud.cellBg = sprite)} {...GROUND} />,
    <Sprite name="cellLight" ref={(sprite) => (hud.cellLight = sprite)} frame="BattleUI/acting" {...MARK} />,
    <Sprite name="targetMark" ref={(sprite) => (hud.targetMark = sprite)} frame="BattleUI/aimedAt" {...MARK} />,
    <node name="models" ref={(node) => (avatar.avatarParentNode = node)} />,
    <node name="badge" ref={(node) => (hud.badge = node)} opacity={0}>
      <node ref={(node) => (hud.tag = node)} {...TAG_CORNER}>
        <Solid color={palette.night} opacity={220} {...HEAD} />
        <Solid color={palette.night} opacity={170} width={56} height={26} x={76} y={13} />
        <Sprite name="icon" ref={(sprite) => (hud.icon = sprite)} {...HEAD} />
        <Sprite name="typeBg" ref={(sprite) => (hud.typeBg = sprite)} {...LETTER} />
        <Sprite name="type" ref={(sprite) => (hud.type = sprite)} {...SIGN} />
        <Amount name="level" ref={(label) => (hud.level = label)} anchorX={0} x={76} y={13} />
      </node>
    </node>,
    <FightWordPoint name="fightWordParent" ref={(point) => (hud.fightWordParent = point)} />,
  ];
  for (const part of parts) root.addChild(part);
  return root;
});
