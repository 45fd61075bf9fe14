import { BattleText } from '@/battle/BattleText';
import { ArenaTitleView } from '@/battle/ui/ArenaTitle';
import { LeftStrength, RightStrength } from '@/battle/ui/CampStrength';
import { RECRUIT_PICTURE, RecruitNewsView } from '@/battle/ui/RecruitNews';
import { ResultKeys } from '@/battle/ui/ResultKeys';
import { SettlePanel } from '@/battle/ui/SettlePanel';
import { DESIGN_SIZE, prefab, type Children, type Node, type Ref } from '@/engine';
import { caption } from '@/runtime/text';
import { Stars } from '@/ui/controls';
import { EffectView } from '@/ui/EffectHolder';
import { GoodsRowView } from '@/ui/goods';
import { Caption, Column, grid, Name, Plate, Row, Sign, Veil } from '@/ui/kit';
import { FacilityShortcuts } from '@/ui/result/FacilityShortcuts';
import { OutcomeFlagView } from '@/ui/result/OutcomeFlag';
import { UIText } from '@/ui/UIText';

const GAINS_ROOM = DESIGN_SIZE.width - 2 * grid.margin;

const Gain = ({ title, children, ref }: Ref<Node> & { title: number; children: Children }) => (
  <Column ref={ref} align="start">
    <Caption text={caption(title)} />
    {children}
  </Column>
);

/** A recruit's picture pushes the gains aside as far as it must. */
function keepInRoom(gains: Node, panel: SettlePanel): void {
  gains.on('resize', () => {
    const taken = panel.recruitNews.node.active ? RECRUIT_PICTURE.width - grid.margin : 0;
    gains.scale = Math.min(1, (GAINS_ROOM - taken) / gains.width);
    gains.x = Math.max(0, (gains.width * gains.scale - GAINS_ROOM) / 2 + taken);
  });
}

export default prefab(SettlePanel, (panel) => (
  <Veil>
    <EffectView ref={(rays) => (panel.rays = rays)} y={256} scale={3} />
    <OutcomeFlagView ref={(flag) => (panel.flag = flag)} y={262} opacity={0} />
    <node ref={(node) => (panel.winPart = node)} y={130}>
      <Stars ref={(stars) => (panel.stars = stars)} name="Stars" starSize={64} />
      <EffectView ref={(burst) => (panel.starAppear = burst)} scale={0.8} />
    </node>
    <RecruitNewsView
      ref={(news) => (panel.recruitNews = news)}
      x={(RECRUIT_PICTURE.width - DESIGN_SIZE.width) / 2}
      bottom={-grid.margin}
    />
    <Row y={52} gap={32}>
      <LeftStrength name="LeftCamp" ref={(camp) => (panel.left = camp)} width={420} />
      <Sign sign="war" tone="muted" size={40} />
      <RightStrength name="RightCamp" ref={(camp) => (panel.right = camp)} width={420} />
    </Row>
    <Row
      ref={(row) => keepInRoom((panel.gainsPart = row), panel)}
      y={-124}
      gap={48}
      paddingX={grid.padding}
      paddingY={grid.gap}
      align="start"
    >
      <Plate fill />
      <ArenaTitleView ref={(title) => (panel.arenaTitle = title)} />
      <Gain ref={(part) => (panel.heroesPart = part)} title={BattleText.Experience}>
        <Row ref={(row) => (panel.heroes = row)} />
      </Gain>
      <Gain ref={(part) => (panel.goodsPart = part)} title={BattleText.Rewards}>
        <GoodsRowView ref={(goods) => (panel.goods = goods)} size={grid.cell} showName />
      </Gain>
      <Gain ref={(part) => (panel.notWinPart = part)} title={UIText.WaysToGrow}>
        <FacilityShortcuts captions={[BattleText.ToEquipmentRoom, UIText.OptimizeGenes, BattleText.ToTraining]} />
      </Gain>
    </Row>
    <Name ref={(label) => (panel.advice = label)} y={130} />
    <ResultKeys panel={panel} />
  </Veil>
));
