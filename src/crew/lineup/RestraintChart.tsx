/*
 * Draws a closable chart of which troop type beats which, read from the restraint table each time
 * it renders. Each pair that passes the filter becomes one line, with the stronger type on the
 * left and the beaten one on the right. The last line is written by hand for LOGISTIC_TROOPS and
 * holds a caption where the others show a second type. A touch on the veil runs the same onClose
 * as the frame.
 */
import { Sprite } from '@/engine';
import { SoldierType } from '@/runtime/config/CommonEnum';
import { ResTableNames } from '@/runtime/config/ResTableNames';
import { ResTableMgr } from '@/runtime/ResTableMgr';
import { caption } from '@/runtime/text';
import { soldierTypeName, soldierTypeSign } from '@/ui/hero';
import { Body, Column, grid, HoverFrame, Name, Paragraph, Row, Sign, Well, type BoxProps } from '@/ui/kit';
import { RestraintMark } from './cellLayout';
import { LineupText } from './LineupText';

const Troops = ({ type, ...props }: BoxProps & { type: SoldierType }) => (
  <Row gap={12} {...props}>
    <Sprite frame={soldierTypeSign(type)} width={48} height={48} />
    <Name text={soldierTypeName(type)} bold />
  </Row>
);

const Line = (props: BoxProps) => (
  <node width={576} height={grid.rowHeight}>
    <Well fill />
    <node fill {...props} />
  </node>
);

/** Who beats whom, one line a pair. */
export function RestraintChart({ onClose, ...props }: BoxProps & { onClose: () => void }) {
  // Rows are directed: a factor of 1.5 gives a line, while 1 or 0.8 is dropped. restraintOf in
  // units.ts uses the same threshold for a win, so change both together.
  const wins = ResTableMgr.rows(ResTableNames.armsRestrainCfg).filter(({ armsRestrain }) => armsRestrain > 1);
  return (
    <node name="RestraintChart" fill {...props}>
      <HoverFrame
        title={caption(LineupText.ChartTitle)}
        width={640}
        height={520}
        onClose={onClose}
        veilRef={(veil) => veil.on('touchend', onClose)}
      >
        <Column top={92} gap={6}>
          {wins.map(({ type1, type2 }) => (
            <Line>
              <Troops type={type1} x={-190} />
              <Row gap={8}>
                <RestraintMark wins />
                <Sign sign="next" tone="good" />
              </Row>
              <Troops type={type2} x={190} />
            </Line>
          ))}
          <Line>
            <Troops type={SoldierType.LOGISTIC_TROOPS} x={-190} />
            <Body text={caption(LineupText.NoRestraint)} tone="soft" />
          </Line>
        </Column>
        <Paragraph text={caption(LineupText.ChartRule)} left={grid.padding} right={grid.padding} bottom={28} />
      </HoverFrame>
    </node>
  );
}
