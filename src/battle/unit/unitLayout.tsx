import { Animation, Node, Prefab, prefab, Solid, Sprite } from '@/engine';
import { Amount, palette } from '@/ui/kit';
import { ArmyAvatarComponent } from './ArmyAvatarComponent';
import { ArmyHudComponent } from './ArmyHudComponent';
import { ArmyView } from './ArmyView';
import { BuffViewComponent } from './BuffViewComponent';
import { FightWordPoint } from './FightWordPoint';

const CELL = { width: 168, height: 124 };

/** Needs no asset. */
const plainFigure = new Prefab('PlainFigure', () => {
  const figure = (
    <node>
      <node name="shadowParent" />
      <Solid color={palette.muted} width={16} height={26} y={13} />
      <Solid color={palette.soft} width={10} height={10} y={33} />
    </node>
  );
  return figure.addComponent(Animation);
});

const shadowTemplate = () => <Sprite frame="Kit/shadow" width={170} height={64} />;

/** A unit on the field, crew or monster. It faces right; the right camp's layer mirrors it. */
export const unitPrefab = prefab(ArmyView, (view) => {
  const root = new Node();
  const hud = (view.hudComponent = root.addComponent(ArmyHudComponent));
  const avatar = (view.avatarComponent = root.addComponent(ArmyAvatarComponent, { plainFigure, shadowTemplate }));
  view.buffViewComponent = root.addComponent(BuffViewComponent);
  const parts = [
    <Sprite name="bg" ref={(sprite) => (hud.cellBg = sprite)} {...CELL} />,
    <Solid ref={(solid) => (hud.cellLight = solid)} {...CELL} blend="add" opacity={0} />,
    <node name="models" ref={(node) => (avatar.avatarParentNode = node)} />,
    <node name="badge" ref={(node) => (hud.badge = node)} opacity={0}>
      <Solid color={palette.night} opacity={200} width={72} height={22} x={2} />
      <Solid color={palette.night} opacity={220} width={38} height={38} x={-53} y={8} />
      <Sprite name="icon" ref={(sprite) => (hud.icon = sprite)} width={38} height={38} x={-53} y={8} />
      <Sprite name="type" ref={(sprite) => (hud.type = sprite)} width={20} height={20} x={-22} />
      <Sprite name="typeBg" ref={(sprite) => (hud.typeBg = sprite)} width={22} height={22} />
      <Amount name="level" ref={(label) => (hud.level = label)} x={24} />
    </node>,
    <FightWordPoint name="fightWordParent" ref={(point) => (hud.fightWordParent = point)} />,
  ];
  for (const part of parts) root.addChild(part);
  return root;
});
