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
const HEAD = { width: 40, height: 40, x: 20, y: 20 };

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
        <Solid color={palette.night} opacity={170} width={52} height={22} x={66} y={11} />
        <Sprite name="icon" ref={(sprite) => (hud.icon = sprite)} {...HEAD} />
        <Sprite name="typeBg" ref={(sprite) => (hud.typeBg = sprite)} width={20} height={20} x={51} y={32} />
        <Sprite name="type" ref={(sprite) => (hud.type = sprite)} width={20} height={20} x={53} y={11} />
        <Amount name="level" ref={(label) => (hud.level = label)} anchorX={0} x={65} y={11} />
      </node>
    </node>,
    <FightWordPoint name="fightWordParent" ref={(point) => (hud.fightWordParent = point)} />,
  ];
  for (const part of parts) root.addChild(part);
  return root;
});
