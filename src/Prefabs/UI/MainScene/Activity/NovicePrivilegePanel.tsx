/*
 * Builds the window that explains a new player's privileges. The left side holds a picture, the
 * explanation and the time left, and the right side a table comparing each effect during and after
 * the novice period. Only the countdown and the table rows come from the panel; the rest is fixed.
 */
import { prefab, Sprite } from '@/engine';
import { ActivityText } from '@/activity/ActivityText';
import { COLUMNS, noviceBonusPrefab } from '@/activity/novice/NoviceProItem';
import { NovicePrivilegePanel } from '@/activity/novice/NovicePrivilegePanel';
import { caption } from '@/runtime/text';
import { Body, Caption, Column, grid, HoverFrame, palette, Row, sway, Well } from '@/ui/kit';
import { PlainList } from '@/ui/list';
import { CountdownView } from '@/ui/time';

/**
 * Shown in this order, one line each.
 */
const { NoviceAbout1, NoviceAbout2, NoviceAbout3, NoviceAbout4 } = ActivityText;
/**
 * Width of the table on the right, from which the left side is measured.
 */
const TABLE = 472;

/**
 * The left part ends at TABLE plus two paddings: one between the table and the window's edge, one
 * between the two parts. The glow is listed before the picture so that it lies behind it, and at
 * 300 it is larger than the picture's 200 and shines out around it. The table heads take their
 * places from COLUMNS, which comes from the same module as the rows. Heads and list must keep the
 * same side margins, or the heads would no longer stand over their columns. The list starts at 56,
 * which is 8 below the heads (16 + 32).
 */
export default prefab(NovicePrivilegePanel, (panel) => (
  <HoverFrame width={960} height={520} title={caption(ActivityText.NoviceTitle)} onClose={() => panel.close()}>
    <node left={grid.padding} right={TABLE + 2 * grid.padding} top={96} bottom={grid.padding}>
      <node top={0} width={180} height={180}>
        <Sprite
          frame="Lights/glow"
          color={palette.light}
          width={300}
          height={300}
          blend="add"
          with={sway('opacity', 4, 60, 120)}
        />
        <Sprite picture="Atlas/BigTextures/BigTexture_Activity_xinshou" width={200} height={200} fit="contain" />
      </node>
      <Column left={0} bottom={0} align="start" gap={6}>
        {[NoviceAbout1, NoviceAbout2, NoviceAbout3, NoviceAbout4].map((text) => (
          <Body text={caption(text)} tone="soft" />
        ))}
        <node height={4} />
        <Row>
          <Body text={caption(ActivityText.NoviceEnds)} tone="soft" />
          <CountdownView ref={(time) => (panel.timeLeft = time)} />
        </Row>
      </Column>
    </node>
    <Well right={grid.padding} width={TABLE} top={96} bottom={grid.padding}>
      <node left={grid.margin} right={grid.margin} top={16} height={32}>
        <Caption text={caption(ActivityText.Effect)} left={COLUMNS.name} />
        <Caption text={caption(ActivityText.AsNovice)} right={COLUMNS.asNovice} />
        <Caption text={caption(ActivityText.Afterwards)} right={COLUMNS.afterwards} />
      </node>
      <PlainList
        ref={(list) => (panel.bonuses = list)}
        row={noviceBonusPrefab}
        gap={0}
        align="stretch"
        left={grid.margin}
        right={grid.margin}
        top={56}
      />
    </Well>
  </HoverFrame>
));
