import { BattleText } from '@/battle/BattleText';
import { LeftStrength, RightStrength } from '@/battle/ui/CampStrength';
import { MutilSettlePanel } from '@/battle/ui/MutilSettlePanel';
import { MEMBER_COLUMNS, settleMemberPrefab } from '@/battle/ui/MutiSettleMember';
import { ResultKeys } from '@/battle/ui/ResultKeys';
import { prefab, ScrollView } from '@/engine';
import { caption } from '@/runtime/text';
import { EffectView } from '@/ui/EffectHolder';
import { GoodsRowView } from '@/ui/goods';
import { Body, Caption, Divider, EmptyHint, grid, Plate, Row, Sign, Value, Veil } from '@/ui/kit';
import { ScrollList } from '@/ui/list';
import { OutcomeFlagView } from '@/ui/result/OutcomeFlag';

const HEIGHT = 444;
const SIDE = { width: 344, padding: 24 };

export default prefab(MutilSettlePanel, (panel) => (
  <Veil>
    <node y={308} scale={0.68}>
      <EffectView ref={(rays) => (panel.rays = rays)} scale={3} />
      <OutcomeFlagView ref={(flag) => (panel.flag = flag)} opacity={0} />
    </node>
    <Row y={220} gap={32}>
      <LeftStrength name="LeftCamp" ref={(camp) => (panel.left = camp)} width={480} />
      <Sign sign="war" tone="muted" size={40} />
      <RightStrength name="RightCamp" ref={(camp) => (panel.right = camp)} width={480} />
    </Row>
    <Row y={-42} gap={grid.gap}>
      <Plate width={926} height={HEIGHT}>
        <Caption text={caption(BattleText.Member)} left={MEMBER_COLUMNS.head} top={10} />
        <Caption text={caption(BattleText.Wins)} left={MEMBER_COLUMNS.wins} top={10} />
        <Caption text={caption(BattleText.Experience)} left={MEMBER_COLUMNS.heroes} top={10} />
        <ScrollList
          name="Members"
          ref={(list) => (panel.members = list)}
          row={settleMemberPrefab}
          needShowNum={4}
          fill
          top={46}
          bottom={2}
        />
      </Plate>
      <Plate width={SIDE.width} height={HEIGHT}>
        <Caption text={caption(BattleText.Loss)} left={SIDE.padding} top={10} />
        <Body ref={(label) => (panel.deadDes = label)} left={SIDE.padding} top={54} />
        <Value name="Loss" ref={(label) => (panel.deadCount = label)} tone="enemy" right={SIDE.padding} top={46} />
        <Divider left={SIDE.padding} right={SIDE.padding} top={106} />
        <Caption text={caption(BattleText.Rewards)} left={SIDE.padding} top={120} />
        <ScrollView left={SIDE.padding} right={SIDE.padding} top={160} bottom={grid.gap}>
          <GoodsRowView
            ref={(goods) => (panel.goods = goods)}
            direction="grid"
            justify="start"
            left={0}
            right={0}
            top={0}
          />
        </ScrollView>
        <EmptyHint ref={(hint) => (panel.noGoods = hint)} labelRef={(label) => (panel.whyNoGoods = label)} y={-72} />
      </Plate>
    </Row>
    <ResultKeys panel={panel} />
  </Veil>
));
