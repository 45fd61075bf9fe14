/*
 * Builds the view of one lineup cell for either side and connects it to LineupedHeroItem.
 * cellPrefab picks the artwork and the direction from isLeft, and its refs hand the nodes to the
 * cell, which can then fill and toggle them. Touches go the other way, from CellTouch to methods
 * of the same cell. The light, the unit and both restraint marks start inactive, so a fresh cell
 * shows just its tile.
 */
import { component, NineSlice, prefab, Solid, Sprite, type NodeProps, type Ref, type Node } from '@/engine';
import { caption } from '@/runtime/text';
import { EffectView } from '@/ui/EffectHolder';
import { Amount, Caption, Chosen, palette, Row, Sign } from '@/ui/kit';
import { CellTouch } from './CellTouch';
import { LineupedHeroItem } from './LineupedHeroItem';
import { LineupText } from './LineupText';
import { SoldierFigures } from './SoldierFigures';

/**
 * One size serves the tile, the light, the unit and the holder of the marks, so that these layers
 * cover each other exactly.
 */
export const TILE = { width: 168, height: 124 };
const FIGURE_SCALE = 0.7;

const OWN = { tile: 'Kit/tile', frame: 'Common/Common_ui_lansekuang', name: 'Common/Common_bg_xiaotouxiang_di' };
const ENEMY = {
  tile: 'Kit/tile-enemy',
  frame: 'Common/Common_ui_hongsekuang',
  name: 'Common/Common_bg_xiaotouxiang_di1',
};

/** Says in word, colour and arrow whether troops beat those they face. */
export function RestraintMark({ wins, ...props }: NodeProps & Ref<Node> & { wins: boolean }) {
  const tone = wins ? 'night' : 'text';
  // One "down" sign serves both results: it is turned by 180 degrees for a win and left as it is
  // for a loss.
  return (
    <Row name={wins ? 'RestrainWin' : 'RestrainLost'} height={28} gap={-2} paddingX={2} {...props}>
      <Solid fill color={wins ? palette.good : palette.alert} />
      <Sign sign="down" size={28} tone={tone} angle={wins ? 180 : 0} />
      <Caption text={caption(wins ? LineupText.Restrains : LineupText.IsRestrained)} tone={tone} bold />
      <node width={8} />
    </Row>
  );
}

/** The two sides mirror each other: badges stand on the outside, and the figures face inwards. */
export const cellPrefab = (isLeft: boolean) =>
  prefab(LineupedHeroItem, (cell) => {
    const look = isLeft ? OWN : ENEMY;
    // This factor mirrors positions as well as pictures: the badge stands at x -66 on the left
    // side and 66 on the right, the level at 68 and -68. The labels are moved but not given a
    // negative scaleX, which would turn their text into mirror writing.
    const facing = isLeft ? 1 : -1;
    cell.isLeft = isLeft;
    const touch = component(CellTouch, {
      onGrab: () => cell.grab(),
      onTap: () => cell.onclickItem(),
      onDrag: (location) => cell.carry(location),
      onDrop: (location) => cell.drop(location),
      onLetGo: () => cell.letGo(),
    });
    return (
      <node with={touch}>
        <Sprite ref={(tile) => (cell.frame = tile.node)} frame={look.tile} {...TILE} scaleX={facing}>
          <NineSlice frame={look.frame} fill />
        </Sprite>
        <node name="Light" ref={(light) => (cell.light = light)} {...TILE} active={false}>
          <Sprite frame={look.tile} fill blend="add" />
          <Chosen />
        </node>
        <node name="Unit" ref={(content) => (cell.content = content)} {...TILE} active={false}>
          <SoldierFigures
            name="Figures"
            ref={(figures) => (cell.figures = figures)}
            y={-8}
            scaleX={facing * FIGURE_SCALE}
            scaleY={FIGURE_SCALE}
          />
          <NineSlice frame={look.name} left={0} right={0} bottom={1} height={30}>
            <Sprite ref={(badge) => (cell.badge = badge)} x={-66 * facing} y={2} width={28} height={28} />
            <Amount ref={(label) => (cell.heroName = label)} x={2 * facing} y={2} maxWidth={102} overflow="shrink" />
            <Amount ref={(label) => (cell.level = label)} x={68 * facing} y={2} tone="soft" bold={false} />
          </NineSlice>
        </node>
        <node {...TILE}>
          <RestraintMark wins ref={(mark) => (cell.restrainWin = mark)} left={-6} top={-8} active={false} />
          <RestraintMark wins={false} ref={(mark) => (cell.restrainLost = mark)} left={-6} top={-8} active={false} />
        </node>
        <EffectView name="PlacingEffect" ref={(effect) => (cell.effect = effect)} y={-16} />
      </node>
    );
  });
