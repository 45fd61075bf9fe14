import { Animation, Node, Prefab, prefab, Solid, Sprite } from '@/engine';
import { Amount, palette } from '@/ui/kit';
import { ArmyAvatarComponent } from './ArmyAvatarComponent';
import { ArmyHudComponent } from './ArmyHudComponent';
import { ArmyView } from './ArmyView';
import { BuffViewComponent } from './BuffViewComponent';
import { FightWordPoint } from './FightWordPoint';

const CELL = { width: 168, height: 124 };
/** It juts out of the cell's lower left corner, where it covers the least. */
const HEAD = { width: 36, height: 36, x: 6, y: 18 };
const EDGE = 3;
const EDGES = [
  { left: 0, right: 0, top: 0, height: EDGE },
  { left: 0, right: 0, bottom: 0, height: EDGE },
  { top: 0, bottom: 0, left: 0, width: EDGE },
  { top: 0, bottom: 0, right: 0, width: EDGE },
];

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
    <Solid name="cellLight" ref={(solid) => (hud.cellLight = solid)} {...CELL} blend="add" opacity={0} />,
    <node name="targetMark" ref={(node) => (hud.targetMark = node)} {...CELL} opacity={0}>
      {EDGES.map((edge) => (
        <Solid {...edge} />
      ))}
    </node>,
    <node name="models" ref={(node) => (avatar.avatarParentNode = node)} />,
    <node name="badge" ref={(node) => (hud.badge = node)} opacity={0}>
      <Sprite name="typeBg" ref={(sprite) => (hud.typeBg = sprite)} width={24} height={24} anchorY={1} />
      <node x={-CELL.width / 2} y={-CELL.height / 2}>
        <Solid color={palette.night} opacity={220} {...HEAD} />
        <Sprite name="icon" ref={(sprite) => (hud.icon = sprite)} {...HEAD} />
        <Solid color={palette.night} opacity={200} width={22} height={22} x={-1} y={47} />
        <Sprite name="type" ref={(sprite) => (hud.type = sprite)} width={20} height={20} x={-1} y={47} />
        <Amount name="level" ref={(label) => (hud.level = label)} anchorX={0} x={25} y={13} />
      </node>
    </node>,
    <FightWordPoint name="fightWordParent" ref={(point) => (hud.fightWordParent = point)} />,
  ];
  for (const part of parts) root.addChild(part);
  return root;
});
